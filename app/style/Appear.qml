import QtQuick
import Palindorvex.Core

// The transition with which a popup opens. The popup keeps its size meanwhile, because Qt keeps it within the
// window by that size.
Transition {
    NumberAnimation { property: "opacity"; from: 0; to: 1; duration: Theme.duration(150) }
}
