import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Compose
import Palindorvex.Message

// Shows which message the next one answers; hidden while it answers none.
Rectangle {
    id: root

    required property MessageController messages

    implicitHeight: 56
    visible: target.isChosen
    radius: 12
    color: Theme.alpha(Theme.primary, 8)
    objectName: "reply-bar"

    ReplyTarget {
        id: target
        messages: root.messages
    }
    // The coloured edge is on the left in both reading directions.
    Item {
        LayoutMirroring.enabled: false
        anchors { left: parent.left; top: parent.top; bottom: parent.bottom }
        width: 3
        clip: true

        Rectangle {
            width: 24
            height: parent.height
            radius: 12
            color: Theme.primary
        }
    }
    AppIcon {
        id: kind
        anchors { left: parent.left; leftMargin: 14; verticalCenter: parent.verticalCenter }
        visible: target.message.hasFile
        icon: target.message.icon
        size: 20
        color: Theme.primary
    }
    Column {
        anchors {
            left: kind.visible ? kind.right : parent.left
            leftMargin: kind.visible ? 10 : 14
            right: clear.left
            rightMargin: 4
            verticalCenter: parent.verticalCenter
        }

        Label {
            width: parent.width
            text: App.text("در پاسخ به پیام", "Replying to a message")
            font: Theme.font(12, 700)
            color: Theme.primary
            elide: Text.ElideRight
        }
        Label {
            width: parent.width
            text: target.message.text
            isWritten: true
            font: Theme.bodySmall
            elide: Text.ElideRight
        }
    }
    ToolButton {
        id: clear
        objectName: "reply-clear"
        anchors { right: parent.right; rightMargin: 8; verticalCenter: parent.verticalCenter }
        icon.name: "close"
        icon.width: 18
        text: App.text("حذف", "Remove")
        onClicked: root.messages.clearReply()
    }
}
