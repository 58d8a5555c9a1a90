import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Notifications

// The page of all notifications, newest first, with a heading for each day.
ListPage {
    id: root

    readonly property NotificationsController feed: App.watch(root, "notificationsControllerProvider")

    list: feed.list
    title: App.text("اعلان‌ها", "Notifications")
    subtitle: feed.summary
    keepsSubtitle: true
    isNews: feed.unreadCount > 0
    failure: App.text("اعلان‌ها دریافت نشد", "Couldn't load notifications")
    failureText: App.text("اینترنتت رو چک کن و دوباره امتحان کن.", "Check your internet and try again.")
    skeleton: NotificationsSkeleton { }
    emptyState: feed.unreadOnly ? nothingUnread : nothing

    actions: Button {
        objectName: "markAllRead"
        visible: root.feed.unreadCount > 0
        flat: true
        icon.name: "done_all_rounded"
        text: App.text("همه رو خوندم", "Mark all read")
        onClicked: root.feed.markAllAsRead()
    }
    delegate: ListRow {
        id: entry

        required property notificationRow row

        heading: row.day

        NotificationCard {
            width: parent.width
            row: entry.row
            isWide: root.Window.width >= 760
            onClicked: root.feed.open(row.id) || row.action && Toasts.showError(App.text("این لینک باز نشد.", "This link could not be opened."))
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
    Component {
        id: nothingUnread

        EmptyState {
            icon: "done_all_rounded"
            title: App.text("همه رو خوندی", "Nothing unread")
            text: App.text("اعلان خوانده‌نشده‌ای نداری.", "You have no unread notifications.")
            action: App.text("دیدن همه", "Show all")
            onTriggered: root.feed.unreadOnly = false
        }
    }
    Component {
        id: nothing

        EmptyState {
            icon: "bell"
            title: App.text("هنوز اعلانی نداری", "No notifications yet")
            text: App.text("خبرهای ارسال‌ها و پیام‌رسان‌هات اینجا دیده می‌شه.", "News about your sends and messengers shows up here.")
        }
    }
}
