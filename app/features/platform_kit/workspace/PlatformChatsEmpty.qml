import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// Stands in the place of a messenger's chats when there are none to show:
// PlatformChatsEmpty { width: parent.width; title: …; text: … }
Column {
    id: root

    property string title
    property string text

    topPadding: 36
    bottomPadding: 36
    leftPadding: 8
    rightPadding: 8
    spacing: 8

    Rectangle {
        anchors.horizontalCenter: parent.horizontalCenter
        width: 62
        height: 62
        radius: 18
        color: Theme.primaryContainer

        AppIcon {
            anchors.centerIn: parent
            icon: "assets/icons/chatroom.svg"
            size: 28
            color: Theme.primary
        }
    }
    Label {
        width: parent.width - 16
        topPadding: 8
        text: root.title
        font: Theme.font(14, 700)
        wrapMode: Text.Wrap
        horizontalAlignment: Text.AlignHCenter
        Accessible.role: Accessible.Heading
    }
    Label {
        width: parent.width - 16
        text: root.text
        font: Theme.font(12)
        color: Theme.onSurfaceVariant
        lineHeight: 1.15
        wrapMode: Text.Wrap
        horizontalAlignment: Text.AlignHCenter
    }
}
