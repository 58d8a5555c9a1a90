import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Rooms

// The panel beside a conversation that shows the room's chats.
Rectangle {
    id: root

    required property chatRoom room

    signal editWanted
    signal closed

    objectName: "room-details"
    implicitWidth: 320
    color: Theme.surface

    RoomMembers {
        id: members
        room: root.room
    }
    Divider {
        anchors.left: parent.left
        height: parent.height
        vertical: true
    }
    Item {
        id: header
        width: parent.width
        height: 60

        Label {
            anchors { left: parent.left; leftMargin: 20; right: close.left; verticalCenter: parent.verticalCenter }
            text: App.text("جزئیات اتاق", "Room details")
            font: Theme.font(15, 800)
            Accessible.role: Accessible.Heading
            Accessible.name: text
        }
        ToolButton {
            id: close
            objectName: "room-details-close"
            anchors { right: parent.right; rightMargin: 8; verticalCenter: parent.verticalCenter }
            icon.name: "close"
            text: App.text("بستن", "Close")
            onClicked: root.closed()
        }
        Divider {
            anchors.bottom: parent.bottom
            width: parent.width
        }
    }
    Flickable {
        anchors { top: header.bottom; bottom: parent.bottom; left: parent.left; leftMargin: 1; right: parent.right }
        contentHeight: column.height
        clip: true

        ScrollBar.vertical: ScrollBar { }

        Column {
            id: column
            x: 20
            width: parent.width - 40
            topPadding: 24
            bottomPadding: 24
            spacing: 10

            RoomAvatar {
                anchors.horizontalCenter: parent.horizontalCenter
                size: 76
                title: root.room.title
                address: root.room.avatar
            }
            Label {
                width: parent.width
                text: root.room.title
                font: Theme.font(16, 800)
                horizontalAlignment: Text.AlignHCenter
                wrapMode: Text.Wrap
            }
            Label {
                width: parent.width
                text: App.text(App.digits(root.room.chatsCount) + " چت", App.digits(root.room.chatsCount) + " chats")
                font: Theme.bodySmall
                color: Theme.onSurfaceVariant
                horizontalAlignment: Text.AlignHCenter
            }
            Button {
                objectName: "room-details-edit"
                anchors.horizontalCenter: parent.horizontalCenter
                tonal: true
                icon.name: "tune_rounded"
                text: App.text("ویرایش اتاق", "Edit room")
                onClicked: root.editWanted()
            }
            Label {
                width: parent.width
                topPadding: 12
                text: App.text("چت‌های این اتاق", "Chats in this room")
                font: Theme.font(13, 800)
                color: Theme.onSurfaceVariant
                Accessible.role: Accessible.Heading
                Accessible.name: text
            }
            Label {
                width: parent.width
                visible: members.isEmpty
                text: App.text("هنوز چتی توی این اتاق نیست.", "No chats in this room yet.")
                color: Theme.onSurfaceVariant
                wrapMode: Text.Wrap
            }
            Loader {
                width: parent.width
                active: members.isWaiting
                visible: active
                sourceComponent: LoadingSkeleton {
                    implicitHeight: 164

                    Repeater {
                        model: [140, 110, 160]

                        Item {
                            required property int index
                            required property int modelData

                            y: 56 * index
                            width: parent.width
                            height: 44

                            SkeletonBox { anchors.left: parent.left; width: 18; height: 18; radius: 6 }
                            SkeletonBox { anchors { left: parent.left; leftMargin: 28 } y: 3; width: 70; height: 12 }
                            SkeletonBox { anchors { left: parent.left; leftMargin: 28 } y: 28; width: parent.modelData; height: 10 }
                        }
                    }
                }
            }
            Repeater {
                model: members.isWaiting ? null : members.rows

                MessengerChatsCard {
                    width: parent.width
                }
            }
        }
    }
}
