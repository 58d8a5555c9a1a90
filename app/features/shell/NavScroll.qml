import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// Holds destinations that may need more height than the window has.
Flickable {
    id: root

    boundsBehavior: Flickable.StopAtBounds
    clip: true
    ScrollBar.vertical: ScrollBar {
        opacity: pointer.hovered ? 1 : 0
    }

    HoverHandler {
        id: pointer
    }
}
