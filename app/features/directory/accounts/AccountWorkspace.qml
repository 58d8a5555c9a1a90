import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit
import Palindorvex.Directory

// What an account of Soroush Plus, Rubika or Eitaa is used for, once it is linked.
Flickable {
    id: root

    required property string messenger
    required property accountState account

    readonly property MessengerOrder order: MessengerOrder { messenger: root.messenger }

    contentHeight: column.height

    Column {
        id: column
        x: Theme.side(Window.width, root.width)
        width: parent.width - 2 * x
        topPadding: 12
        bottomPadding: PageInsets.bottom + 32
        spacing: 16

        OrderRefusal {
            width: parent.width
            order: root.order
            view: root
        }
        PlatformWorkspaceColumns {
            width: parent.width
            messenger: root.messenger
            side: AccountPanel {
                messenger: root.messenger
                account: root.account
                order: root.order
            }
            main: SavedChatsPanel {
                messenger: root.messenger
                task: root.order.task
                isBusy: root.order.isBusy
                canAdd: root.account.isConnected
                warning: root.account.isConnected ? "" : App.text("چت‌های شما محفوظ‌اند. برای افزودن چت جدید، ابتدا اتصال را برقرار کنید.",
                                                                  "Your saved chats are safe. Restore the connection before adding new chats.")
                onRefresh: root.order.refreshChats()
                onAdd: Router.goNamed(root.messenger + "-add-chat")
                onRemove: id => root.order.removeChat(id)
            }
        }
    }
    ScrollBar.vertical: ScrollBar { }
    PullToRefresh {
        view: root
        busy: root.order.task === "refresh-chats"
        onRefresh: root.order.refreshChats()
    }
}
