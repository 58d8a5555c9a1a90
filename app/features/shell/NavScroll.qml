import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// Holds destinations that may need more height than the window has. What the keyboard reaches comes into sight.
Flickable {
    id: root

    boundsBehavior: Flickable.StopAtBounds
    clip: true
    ScrollBar.vertical: ScrollBar {
        opacity: pointer.hovered ? 1 : 0
    }

    FocusScroll { flickable: root }
    HoverHandler {
        id: pointer
    }
}
