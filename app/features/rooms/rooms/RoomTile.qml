import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.Rooms

// A room in the list of a narrow window.
T.AbstractButton {
    id: root

    required property int index
    required property roomRow row

    signal held
    signal edited
    signal deleted

    objectName: "room-" + row.id
    implicitHeight: 76
    Accessible.name: row.spoken
    Accessible.description: row.preview
    onPressAndHold: held()

    TapHandler {
        acceptedButtons: Qt.RightButton
        acceptedDevices: PointerDevice.Mouse | PointerDevice.TouchPad | PointerDevice.Stylus
        onTapped: root.held()
    }
    background: Item {
        Divider {
            anchors { left: parent.left; leftMargin: 74; right: parent.right }
            visible: root.index > 0
        }
        Ink {
            anchors { fill: parent; margins: 3 }
            control: root
            color: Theme.primary
            radius: 16
        }
    }
    contentItem: Item {
        RoomAvatar {
            id: face
            anchors { left: parent.left; leftMargin: 14; verticalCenter: parent.verticalCenter }
            title: root.row.title
            address: root.row.avatar
        }
        Column {
            anchors { left: face.right; leftMargin: 12; right: options.left; rightMargin: 4; verticalCenter: parent.verticalCenter }
            spacing: 6

            Item {
                width: parent.width
                height: title.height

                Label {
                    id: title
                    anchors { left: parent.left; right: time.left; rightMargin: time.text ? 8 : 0 }
                    text: root.row.title
                    font: Theme.font(14, 700)
                    elide: Text.ElideRight
                }
                Label {
                    id: time
                    anchors { right: parent.right; verticalCenter: parent.verticalCenter }
                    width: Math.min(implicitWidth, 120)
                    text: root.row.time
                    font: Theme.font(11, 400)
                    color: Theme.onSurfaceVariant
                    elide: Text.ElideRight
                }
            }
            Item {
                width: parent.width
                height: 20

                RoomPreview {
                    anchors { left: parent.left; right: pill.left; rightMargin: pill.visible ? 8 : 0; verticalCenter: parent.verticalCenter }
                    row: root.row
                }
                ChatsPill {
                    id: pill
                    anchors.right: parent.right
                    width: visible ? implicitWidth : 0
                    text: root.row.chats
                }
            }
        }
        RoomOptions {
            id: options
            anchors { right: parent.right; rightMargin: 4; verticalCenter: parent.verticalCenter }
            row: root.row
            onEdited: root.edited()
            onDeleted: root.deleted()
        }
    }
}
