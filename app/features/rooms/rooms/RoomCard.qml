import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Rooms

// A room in a list of several columns.
CardButton {
    id: root

    required property roomRow row

    signal edited
    signal deleted

    objectName: "room-" + row.id
    Accessible.name: row.spoken
    Accessible.description: row.preview

    contentItem: Item {
        implicitHeight: head.height + preview.height + (time.visible ? time.height + 10 : 0) + 12

        Item {
            id: head
            width: parent.width
            height: 48

            RoomAvatar {
                id: face
                anchors { left: parent.left; verticalCenter: parent.verticalCenter }
                title: root.row.title
                address: root.row.avatar
            }
            Column {
                anchors { left: face.right; leftMargin: 12; right: options.left; rightMargin: 4; verticalCenter: parent.verticalCenter }
                spacing: 4

                Label {
                    width: parent.width
                    text: root.row.title
                    font: Theme.font(15, 800)
                    elide: Text.ElideRight
                }
                ChatsPill {
                    anchors.left: parent.left
                    text: root.row.chats
                }
            }
            RoomOptions {
                id: options
                anchors { right: parent.right; rightMargin: -8; verticalCenter: parent.verticalCenter }
                row: root.row
                onEdited: root.edited()
                onDeleted: root.deleted()
            }
        }
        RoomPreview {
            id: preview
            anchors { top: head.bottom; topMargin: 12 }
            width: parent.width
            row: root.row
            lines: 2
        }
        Label {
            id: time
            anchors { left: parent.left; bottom: parent.bottom }
            width: parent.width
            visible: text
            text: root.row.time
            font: Theme.font(11, 400)
            color: Theme.onSurfaceVariant
            elide: Text.ElideRight
        }
    }
}
