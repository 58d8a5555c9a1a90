import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// A section of the message's page under its own title.
Rectangle {
    id: root

    property string icon
    property string title
    property alias action: actionPlace.data
    default property alias content: column.data

    implicitHeight: column.y + column.height + 16
    radius: 16
    color: Theme.surfaceContainerHighest
    border.color: Theme.outline

    Item {
        id: head
        x: 16
        width: parent.width - 32
        height: 56

        IconTile {
            id: tile
            anchors { left: parent.left; verticalCenter: parent.verticalCenter }
            icon: root.icon
            size: 32
            iconSize: 18
        }
        Label {
            anchors {
                left: tile.right
                leftMargin: 10
                right: actionPlace.left
                rightMargin: 8
                verticalCenter: parent.verticalCenter
            }
            text: root.title
            font: Theme.font(15, 700)
            elide: Text.ElideRight
            Accessible.role: Accessible.Heading
            Accessible.name: text
        }
        Item {
            id: actionPlace
            anchors { right: parent.right; verticalCenter: parent.verticalCenter }
            width: childrenRect.width
            height: childrenRect.height
        }
    }
    Divider {
        anchors.top: head.bottom
        width: parent.width
    }
    Column {
        id: column
        x: 16
        y: 72
        width: parent.width - 32
        spacing: 12
    }
}
