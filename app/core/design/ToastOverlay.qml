import QtQuick
import Palindorvex.Core

// The notices at the upper end corner of the window, over everything else, dialogs included. They begin in the
// frame's bar, beside its buttons, and so leave the page's own buttons free.
Item {
    id: root

    ListView {
        id: toasts

        parent: root.Window.contentItem
        z: 2000000
        anchors { right: parent?.right; top: parent?.top; margins: 8; rightMargin: PageInsets.corner + 12 }
        width: Math.min(400, (parent?.width ?? 0) - anchors.rightMargin - 12)
        height: Math.min(contentHeight, (parent?.height ?? 0) - anchors.topMargin)
        spacing: 8
        interactive: false
        model: Toasts
        // The keyboard goes back to the page when the last notice goes.
        onCountChanged: focus = focus && count > 0
        delegate: Toast {
            width: toasts.width
        }

        displaced: Transition {
            NumberAnimation { property: "y"; duration: Theme.duration(200); easing.type: Easing.OutCubic }
        }
        remove: Transition {
            NumberAnimation { property: "opacity"; to: 0; duration: Theme.duration(150) }
        }
    }
}
