import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Notifications

// The panel with the latest notifications, which opens below the bell.
Column {
    id: root

    required property NotificationsController feed
    // The greatest height of the panel. A longer list scrolls.
    property real available: 600

    readonly property loadState loading: feed.list.loading

    // The user has pressed a notification, whose id this is, or the button for the whole list, which gives 0.
    signal chosen(double notification)

    Component.onCompleted: feed.list.refresh()

    Connections {
        target: Outage
        enabled: root.loading.error && !root.loading.isRunning
        function onEnded() { root.feed.list.refresh() }
    }

    Item {
        id: heading
        width: parent.width
        height: titles.height + 20

        Column {
            id: titles
            anchors { left: parent.left; leftMargin: 16; right: readAll.left }
            y: 12

            Label {
                width: parent.width
                text: App.text("اعلان‌ها", "Notifications")
                font: Theme.font(16, 800)
                color: Theme.onSurface
                horizontalAlignment: Text.AlignLeft
                Accessible.role: Accessible.Heading
            }
            Label {
                width: parent.width
                visible: root.feed.unreadCount > 0
                text: root.feed.summary
                font: Theme.font(11, 700)
                color: Theme.primary
                horizontalAlignment: Text.AlignLeft
            }
        }
        Button {
            id: readAll
            objectName: "markAllRead"
            anchors { right: parent.right; rightMargin: 8; verticalCenter: titles.verticalCenter }
            visible: root.feed.unreadCount > 0
            implicitHeight: 36
            flat: true
            font: Theme.font(12, 600)
            icon.name: "done_all_rounded"
            icon.width: 16
            icon.height: 16
            text: App.text("همه رو خوندم", "Mark all read")
            onClicked: root.feed.markAllAsRead()
        }
    }
    Divider {
        width: parent.width
    }
    ListView {
        id: rows
        objectName: "latestNotifications"
        width: parent.width
        height: Math.min(contentHeight + 8, root.available - heading.height - ending.height - 2)
        topMargin: 4
        bottomMargin: 4
        visible: count > 0
        clip: true
        boundsBehavior: Flickable.StopAtBounds
        model: root.feed.list
        delegate: PreviewRow {
            width: ListView.view.width
            onClicked: root.chosen(row.id)
        }
        ScrollBar.vertical: ScrollBar { }
    }
    PreviewSkeleton {
        width: parent.width
        visible: rows.count === 0 && root.loading.isRunning
    }
    PreviewNote {
        width: parent.width
        visible: rows.count === 0 && !root.loading.isRunning
        hasFailed: root.loading.error
        onRetry: root.feed.list.refresh()
    }
    Divider {
        width: parent.width
    }
    Item {
        id: ending
        width: parent.width
        height: seeAll.height + 16

        Button {
            id: seeAll
            objectName: "seeAllNotifications"
            anchors.centerIn: parent
            width: parent.width - 16
            flat: true
            text: App.text("دیدن همه‌ی اعلان‌ها", "See all notifications")
            onClicked: root.chosen(0)
        }
    }
}
