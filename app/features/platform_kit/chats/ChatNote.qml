import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// A note about something that the user should know of a chat before they add it.
Rectangle {
    id: root

    property string text
    property string icon: "info_outlined"
    property color ink: Theme.onSurfaceVariant

    implicitHeight: label.height + 16
    visible: text
    radius: 8
    color: Theme.alpha(ink, 10)
    border.width: 1
    border.color: Theme.alpha(ink, 50)

    AppIcon {
        anchors { left: parent.left; leftMargin: 10; top: label.top; topMargin: 2 }
        icon: root.icon
        size: 15
        color: root.ink
    }
    Label {
        id: label
        anchors {
            left: parent.left
            leftMargin: 33
            right: parent.right
            rightMargin: 10
            verticalCenter: parent.verticalCenter
        }
        text: root.text
        font: Theme.font(11)
        color: root.ink
        lineHeight: 1.15
        wrapMode: Text.Wrap
    }
}
