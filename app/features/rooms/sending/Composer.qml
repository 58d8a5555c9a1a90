import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Editor
import Palindorvex.Rooms

// Where the next message is written.
FocusScope {
    id: root

    required property RoomComposer composer
    property real widest: width

    implicitHeight: line.height + 16

    Rectangle {
        anchors.fill: parent
        color: Theme.surface
    }
    Shortcut {
        sequences: ["Ctrl+Return", "Ctrl+Enter", "Meta+Return", "Meta+Enter"]
        enabled: field.activeFocus && root.composer.canSend
        onActivated: root.composer.send()
    }
    Divider {
        width: parent.width
    }
    Item {
        id: line
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 8 }
        width: Math.min(parent.width, root.widest) - 24
        height: field.height

        Button {
            id: send
            objectName: "room-send"
            anchors { left: parent.left; bottom: parent.bottom }
            implicitWidth: 46
            implicitHeight: 46
            enabled: root.composer.canSend
            icon.name: "assets/icons/new-message.svg"
            icon.width: 20
            display: AbstractButton.IconOnly
            text: App.text("ارسال", "Send")
            onClicked: root.composer.send()
        }
        Rectangle {
            anchors { left: send.right; leftMargin: 8; right: attach.left; rightMargin: 4; bottom: parent.bottom }
            height: field.height
            radius: 23
            color: Theme.surfaceContainerHighest
            border.width: 1
            border.color: Theme.alpha(Theme.outline, Theme.dark ? 60 : 110)

            RichTextField {
                id: field
                objectName: "room-text"
                width: parent.width
                height: implicitHeight
                focus: true
                padding: 13
                minimumHeight: 46
                maximumHeight: 180
                lineHeight: 1.4
                placeholder: App.text("پیام…", "Message…")
                controller: root.composer.editor
            }
        }
        ToolButton {
            id: attach
            objectName: "room-attach"
            anchors { right: parent.right; bottom: parent.bottom; bottomMargin: 3 }
            icon.name: "attach_file_rounded"
            text: App.text("پیوست", "Attach")
            onClicked: root.composer.attachments.pickFile()
        }
    }
}
