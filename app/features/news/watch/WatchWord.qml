import QtQuick
import Palindorvex.Core

// A word that a watch looks for, or one that rules a story out.
Chip {
    required property string modelData
    property color tint

    width: Math.min(implicitWidth, parent?.width ?? implicitWidth)
    radius: 12
    text: modelData
    ink: tint
    color: Theme.alpha(tint, Theme.dark ? 36 : 24)
}
