import QtQuick
import Palindorvex.Core

// How a popup comes in.
Transition {
    NumberAnimation { property: "opacity"; from: 0; to: 1; duration: Theme.duration(150) }
    NumberAnimation { property: "scale"; from: 0.96; to: 1; duration: Theme.duration(200); easing.type: Easing.OutCubic }
}
