import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Notifications

Column {
    id: root

    required property NotificationsController feed

    spacing: 12

    Item {
        width: parent.width
        height: Math.max(back.height, titles.height)

        PageBackButton {
            id: back
            anchors { left: parent.left; verticalCenter: parent.verticalCenter }
        }
        Column {
            id: titles
            anchors {
                left: back.right
                leftMargin: 4
                right: readAll.visible ? readAll.left : parent.right
                verticalCenter: parent.verticalCenter
            }
            spacing: 2

            Label {
                width: parent.width
                text: App.text("اعلان‌ها", "Notifications")
                font: Theme.font(24, 900)
                color: Theme.onSurface
                elide: Text.ElideRight
                horizontalAlignment: Text.AlignLeft
                Accessible.role: Accessible.Heading
            }
            Label {
                objectName: "unreadSummary"
                width: parent.width
                visible: text
                text: root.feed.summary
                font: Theme.font(12, 600)
                color: root.feed.unreadCount > 0 ? Theme.primary : Theme.onSurfaceVariant
                elide: Text.ElideRight
                horizontalAlignment: Text.AlignLeft
            }
        }
        Button {
            id: readAll
            objectName: "markAllRead"
            anchors { right: parent.right; verticalCenter: parent.verticalCenter }
            visible: root.feed.unreadCount > 0
            flat: true
            icon.name: "done_all_rounded"
            text: App.text("همه رو خوندم", "Mark all read")
            onClicked: root.feed.markAllAsRead()
        }
    }
    Flow {
        width: parent.width
        spacing: 8

        ChoiceChip {
            objectName: "showAll"
            checkable: false
            checked: !root.feed.unreadOnly
            text: App.text("همه", "All")
            onClicked: root.feed.unreadOnly = false
        }
        ChoiceChip {
            objectName: "showUnread"
            checkable: false
            checked: root.feed.unreadOnly
            text: root.feed.unreadLabel
            onClicked: root.feed.unreadOnly = true
        }
    }
}
