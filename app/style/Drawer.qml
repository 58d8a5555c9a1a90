import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core

T.Drawer {
    id: control

    readonly property bool sideways: edge === Qt.LeftEdge || edge === Qt.RightEdge

    parent: T.Overlay.overlay
    implicitWidth: contentWidth + leftPadding + rightPadding
    implicitHeight: contentHeight + topPadding + bottomPadding
    font: Theme.bodyMedium

    enter: Transition {
        SmoothedAnimation {
            velocity: Theme.reducedMotion ? -1 : 5
            duration: Theme.duration(250)
        }
    }
    exit: Transition {
        SmoothedAnimation {
            velocity: Theme.reducedMotion ? -1 : 5
            duration: Theme.duration(250)
        }
    }

    background: Rectangle {
        color: Theme.surface

        // A fine line towards the page.
        Rectangle {
            x: control.edge === Qt.LeftEdge ? parent.width - width : 0
            y: control.edge === Qt.TopEdge ? parent.height - height : 0
            width: control.sideways ? 0.5 : parent.width
            height: control.sideways ? parent.height : 0.5
            color: Theme.outline
        }
    }
    T.Overlay.modal: Scrim { }
}
