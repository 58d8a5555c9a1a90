import QtQuick
import Palindorvex.Core

// How a popup comes in. It keeps its size meanwhile, by which Qt holds it within the window.
Transition {
    NumberAnimation { property: "opacity"; from: 0; to: 1; duration: Theme.duration(150) }
}
