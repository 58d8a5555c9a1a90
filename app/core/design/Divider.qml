import QtQuick
import Palindorvex.Core

// A fine line; half a pixel where the screen has that.
Rectangle {
    property bool vertical

    readonly property real thickness: Math.max(0.5, 1 / Theme.dotsPerPixel)

    implicitWidth: vertical ? thickness : 100
    implicitHeight: vertical ? 100 : thickness
    color: Theme.outline
}
