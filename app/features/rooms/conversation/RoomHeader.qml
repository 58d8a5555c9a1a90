import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Rooms

// Whose conversation it is.
Rectangle {
    id: root

    required property RoomController room
    property real widest: width

    implicitHeight: 60
    color: Theme.surface

    Item {
        anchors.horizontalCenter: parent.horizontalCenter
        width: Math.min(parent.width, root.widest)
        height: parent.height

        PageBackButton {
            id: back
            anchors { left: parent.left; leftMargin: 4; verticalCenter: parent.verticalCenter }
        }
        Column {
            anchors { left: back.right; leftMargin: 8; right: parent.right; rightMargin: 16; verticalCenter: parent.verticalCenter }

            ChatLabel {
                width: parent.width
                look: ChatTokens.title
                text: root.room.room.title
                elide: Text.ElideRight
                Accessible.role: Accessible.Heading
                Accessible.name: text
            }
            Row {
                anchors.left: parent.left
                spacing: 5

                ChatLabel {
                    look: ChatTokens.caption
                    text: App.text(App.digits(root.room.room.chatsCount) + " چت", App.digits(root.room.room.chatsCount) + " chats")
                }
                Repeater {
                    model: root.room.room.messengers
                    delegate: AppIcon {
                        required property string modelData
                        icon: Messengers.icon(modelData)
                        size: 13
                    }
                }
            }
        }
    }
    Divider {
        anchors.bottom: parent.bottom
        width: parent.width
    }
}
