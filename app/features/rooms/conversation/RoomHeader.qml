import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.Rooms

// The room's picture, title and chats above its conversation. A press on them shows the room's details beside the
// conversation or, in a narrow window, opens the form of the room.
Rectangle {
    id: root

    required property RoomController room
    property real widest: width
    // Whether the window is wide enough for the room's details beside the conversation.
    property bool isWide
    property bool isDetailed

    readonly property chatRoom shown: room.room
    readonly property string chats: App.text(App.digits(shown.chatsCount) + " چت", App.digits(shown.chatsCount) + " chats")
    // The icons of the room's messengers, each once: some messengers share an icon.
    readonly property var signs: Array.from(new Set(shown.messengers.map(key => Messengers.icon(key)))).slice(0, 6)

    function edit() { sheet.make().edit(shown.id); }

    implicitHeight: 60
    color: Theme.surface

    OnDemand {
        id: sheet
        RoomSheet { }
    }
    Divider {
        anchors.bottom: parent.bottom
        width: parent.width
    }
    Item {
        anchors.horizontalCenter: parent.horizontalCenter
        width: Math.min(parent.width, root.widest)
        height: parent.height

        PageBackButton {
            id: back
            anchors { left: parent.left; leftMargin: 4; verticalCenter: parent.verticalCenter }
        }
        T.AbstractButton {
            id: identity
            objectName: "room-identity"
            anchors { left: back.right; right: buttons.left; rightMargin: 4; verticalCenter: parent.verticalCenter }
            height: 52
            Accessible.name: root.shown.title
            Accessible.description: root.chats
            onClicked: root.isWide ? root.isDetailed = !root.isDetailed : root.edit()

            background: Ink {
                control: identity
                color: Theme.primary
                radius: 12
            }
            contentItem: Item {
                RoomAvatar {
                    id: face
                    anchors { left: parent.left; leftMargin: 6; verticalCenter: parent.verticalCenter }
                    size: 40
                    title: root.shown.title
                    address: root.shown.avatar
                }
                Column {
                    anchors { left: face.right; leftMargin: 10; right: parent.right; rightMargin: 6; verticalCenter: parent.verticalCenter }

                    ChatLabel {
                        width: parent.width
                        look: ChatTokens.title
                        text: root.shown.title
                        elide: Text.ElideRight
                        Accessible.role: Accessible.Heading
                        Accessible.name: text
                    }
                    Row {
                        anchors.left: parent.left
                        spacing: 5

                        ChatLabel {
                            look: ChatTokens.caption
                            text: root.chats
                        }
                        Repeater {
                            model: root.signs
                            delegate: AppIcon {
                                required property string modelData
                                anchors.verticalCenter: parent.verticalCenter
                                icon: modelData
                                size: 13
                            }
                        }
                    }
                }
            }
        }
        Row {
            id: buttons
            anchors { right: parent.right; rightMargin: 8; verticalCenter: parent.verticalCenter }

            ToolButton {
                objectName: "room-details-toggle"
                visible: root.isWide
                icon.name: root.isDetailed ? "info_rounded" : "info_outlined"
                icon.color: root.isDetailed ? Theme.primary : Theme.onSurfaceVariant
                text: App.text("جزئیات اتاق", "Room details")
                Accessible.checkable: true
                Accessible.checked: root.isDetailed
                onClicked: root.isDetailed = !root.isDetailed
            }
            ToolButton {
                objectName: "room-edit-open"
                icon.name: "tune_rounded"
                text: App.text("ویرایش اتاق", "Edit room")
                onClicked: root.edit()
            }
        }
    }
}
