import QtQuick
import Palindorvex.Core

Rectangle {
    id: root

    property string platform
    property bool isSending
    property color dot

    implicitWidth: 42
    implicitHeight: 42
    radius: 12
    color: Theme.surface
    border.color: Theme.outline

    AppIcon {
        anchors.centerIn: parent
        icon: Messengers.icon(root.platform)
        size: 24
        opacity: root.isSending ? 1 : 0.45
    }
    Rectangle {
        anchors { right: parent.right; bottom: parent.bottom; margins: -2 }
        width: 12
        height: 12
        radius: 6
        color: Theme.surfaceContainerHighest

        Rectangle {
            anchors { fill: parent; margins: 2 }
            radius: 4
            color: root.dot
        }
    }
}
