import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// The area in which the destinations scroll when the window is too low for all of them.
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
