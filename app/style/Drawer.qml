import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core

T.Drawer {
    id: control

    // The drawer's name for a screen reader.
    property string title
    readonly property bool sideways: edge === Qt.LeftEdge || edge === Qt.RightEdge

    parent: T.Overlay.overlay
    implicitWidth: contentWidth + leftPadding + rightPadding
    implicitHeight: contentHeight + topPadding + bottomPadding
    font: Theme.bodyMedium

    onAboutToShow: contentItem.parent.Accessible.name = title

    enter: Transition {
        NumberAnimation {
            duration: Theme.duration(250)
            easing.type: Easing.OutCubic
        }
    }
    exit: Transition {
        NumberAnimation {
            duration: Theme.duration(250)
            easing.type: Easing.OutCubic
        }
    }

    background: Rectangle {
        color: Theme.surface

        // The line between the drawer and the page.
        Divider {
            vertical: control.sideways
            x: control.edge === Qt.LeftEdge ? parent.width - width : 0
            y: control.edge === Qt.TopEdge ? parent.height - height : 0
            width: vertical ? thickness : parent.width
            height: vertical ? parent.height : thickness
        }
    }
    T.Overlay.modal: Scrim { }
}
