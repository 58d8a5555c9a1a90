import QtQuick
import Palindorvex.Core
import Palindorvex.Notifications

// What stands in place of the list while there is none.
Loader {
    id: root

    required property NotificationsController feed

    active: feed.view !== NotificationsController.List
    visible: active
    sourceComponent: [loading, failed, nothingUnread, empty][feed.view]

    Component {
        id: loading
        NotificationsSkeleton { }
    }
    Component {
        id: failed
        Item {
            implicitHeight: childrenRect.height + 64

            ErrorState {
                anchors.horizontalCenter: parent.horizontalCenter
                y: 32
                title: App.text("اعلان‌ها دریافت نشد", "Couldn't load notifications")
                text: App.text("اینترنتت رو چک کن و دوباره امتحان کن.", "Check your internet and try again.")
                onRetry: root.feed.retry()
            }
        }
    }
    Component {
        id: nothingUnread
        Item {
            implicitHeight: childrenRect.height + 64

            EmptyState {
                anchors.horizontalCenter: parent.horizontalCenter
                y: 32
                icon: "done_all_rounded"
                title: App.text("همه رو خوندی", "Nothing unread")
                text: App.text("اعلان خوانده‌نشده‌ای نداری.", "You have no unread notifications.")
                action: App.text("دیدن همه", "Show all")
                onTriggered: root.feed.unreadOnly = false
            }
        }
    }
    Component {
        id: empty
        Item {
            implicitHeight: childrenRect.height + 64

            EmptyState {
                anchors.horizontalCenter: parent.horizontalCenter
                y: 32
                icon: "bell"
                title: App.text("هنوز اعلانی نداری", "No notifications yet")
                text: App.text("خبرهای ارسال‌ها و پیام‌رسان‌هات اینجا دیده می‌شه.", "News about your sends and messengers shows up here.")
            }
        }
    }
}
