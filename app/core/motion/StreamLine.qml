import QtQuick
import Palindorvex.Core

// A vertical line down which a pulse runs. At a progress of 0 or 1, the pulse is out of sight.
Item {
    id: root

    property color color: Theme.primary
    property color track: Theme.outlineVariant
    property real progress: 0

    readonly property real end: (height + 9) * progress

    implicitWidth: 10

    Rectangle {
        anchors.horizontalCenter: parent.horizontalCenter
        width: 2
        height: root.height
        radius: 1
        color: root.track
    }
    Rectangle {
        anchors.horizontalCenter: parent.horizontalCenter
        y: Math.max(0, root.end - 9)
        width: 2.4
        height: Math.min(root.height, root.end) - y
        radius: 1.2
        visible: height > 0
        color: root.color

        SoftShadow {
            anchors { fill: parent; leftMargin: -1.8; rightMargin: -1.8 }
            z: -1
            blur: 4.3
            offset: 0
            color: Theme.alpha(root.color, 90)
        }
    }
}
