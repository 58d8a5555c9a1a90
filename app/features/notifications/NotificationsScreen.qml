import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Notifications

// All notifications, newest first, under the day on which they came.
FocusScope {
    id: root

    readonly property NotificationsController feed: App.watch(root, "notificationsControllerProvider")
    readonly property real side: Theme.side(Window.width, width)

    ListView {
        id: list

        // The header grows while it is laid out, and a ListView would stay where it began.
        readonly property real headerHeight: headerItem?.height ?? 0
        property bool hasMoved

        onHeaderHeightChanged: if (!hasMoved) positionViewAtBeginning()
        onMovementStarted: hasMoved = true

        objectName: "notifications"
        anchors.fill: parent
        focus: true
        bottomMargin: PageInsets.bottom + 32
        cacheBuffer: 600
        reuseItems: true
        model: root.feed.rows
        onContentYChanged: if (contentY > originY && originY + contentHeight - contentY - height < 400) root.feed.loadMore()

        header: Column {
            width: list.width
            leftPadding: root.side
            rightPadding: root.side
            topPadding: 20

            NotificationsHeader {
                width: list.width - 2 * root.side
                feed: root.feed
            }
            NotificationsNote {
                width: list.width - 2 * root.side
                feed: root.feed
            }
        }
        delegate: Column {
            id: entry

            required property notificationRow row

            x: root.side
            width: list.width - 2 * root.side
            bottomPadding: 8
            // Hidden while it takes its next notification, so that nothing moves into place.
            ListView.onPooled: visible = false
            ListView.onReused: visible = true

            Label {
                width: parent.width
                visible: text
                leftPadding: 4
                rightPadding: 4
                topPadding: 20
                bottomPadding: 8
                text: entry.row.day
                font: Theme.font(14, 800)
                color: Theme.onSurfaceVariant
                horizontalAlignment: Text.AlignLeft
                Accessible.role: Accessible.Heading
            }
            NotificationCard {
                width: parent.width
                row: entry.row
                isWide: root.Window.width >= 760
                onClicked: root.feed.open(entry.row.id)
            }
        }
        footer: Item {
            width: list.width
            height: root.feed.view === NotificationsController.List && root.feed.hasMore ? 56 : 0
            visible: height

            ProgressRing {
                anchors.centerIn: parent
                width: 22
                height: 22
                stroke: 2
                visible: root.feed.isLoading
                spinning: visible
                color: Theme.primary
            }
            Button {
                anchors.centerIn: parent
                visible: !root.feed.isLoading
                flat: true
                icon.name: "expand_more_rounded"
                text: App.text("اعلان‌های قبلی", "Older notifications")
                onClicked: root.feed.loadMore()
            }
        }
        ScrollBar.vertical: ScrollBar { }
        PullToRefresh {
            view: list
            busy: root.feed.isLoading
            onRefresh: root.feed.load()
        }
    }
}
