import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Support

// A ticket in the list. A press opens its conversation.
CardButton {
    id: root

    required property ticketRow row

    objectName: "ticket:" + row.id
    text: row.title
    Accessible.name: row.spoken

    contentItem: Column {
        spacing: 8

        Item {
            width: parent.width
            height: 22

            StatusMark {
                id: status
                anchors { left: parent.left; verticalCenter: parent.verticalCenter }
                status: root.row.status
            }
            Label {
                anchors {
                    left: status.right
                    leftMargin: 10
                    right: unread.left
                    rightMargin: 8
                    verticalCenter: parent.verticalCenter
                }
                text: root.row.topic
                font: Theme.bodySmall
                color: Theme.onSurfaceVariant
                elide: Text.ElideRight
            }
            Rectangle {
                id: unread
                anchors { right: onward.left; rightMargin: 6; verticalCenter: parent.verticalCenter }
                visible: root.row.unread
                width: visible ? Math.max(height, count.implicitWidth + 12) : 0
                height: 20
                radius: 10
                color: Theme.primary

                Label {
                    id: count
                    anchors.centerIn: parent
                    text: root.row.unread
                    font: Theme.font(11, 800)
                    color: Theme.onPrimary
                }
            }
            AppIcon {
                id: onward
                anchors { right: parent.right; verticalCenter: parent.verticalCenter }
                icon: "chevron_right_rounded"
                size: 20
                color: Theme.onSurfaceVariant
            }
        }
        Label {
            width: parent.width
            text: root.row.title
            font: Theme.font(15, 800)
            maximumLineCount: 1
            elide: Text.ElideRight
        }
        Label {
            width: parent.width
            visible: text
            text: root.row.lastMessage
            font: Theme.font(13)
            color: Theme.onSurfaceVariant
            lineHeight: 1.1
            wrapMode: Text.Wrap
            maximumLineCount: 2
            elide: Text.ElideRight
        }
        Row {
            anchors.left: parent.left
            spacing: 4

            AppIcon {
                anchors.verticalCenter: parent.verticalCenter
                icon: "clock"
                size: 14
                color: Theme.onSurfaceVariant
            }
            Label {
                anchors.verticalCenter: parent.verticalCenter
                text: root.row.time
                font: Theme.font(11)
                color: Theme.onSurfaceVariant
            }
        }
    }
}
