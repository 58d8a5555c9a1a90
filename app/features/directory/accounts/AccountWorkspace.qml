import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit
import Palindorvex.Directory

// What a linked account is used for: the account itself, and its chats.
//
//     AccountWorkspace { messenger: "splus"; account: page.account; onReconnectWanted: … }
//
// An account with more to it brings a panel or chats of its own.
Flickable {
    id: root

    property string messenger
    required property accountState account
    property MessengerOrder order: MessengerOrder { messenger: root.messenger }

    property Component panel: AccountPanel {
        account: root.account
        order: root.order
        // An Eitaa account goes on receiving without it.
        asksToPause: root.messenger !== "eitaa_account"
        onReconnectWanted: root.reconnectWanted()
    }
    property Component chats: AccountChats {
        account: root.account
        order: root.order
    }

    signal reconnectWanted

    contentHeight: column.height
    bottomMargin: PageInsets.bottom

    Column {
        id: column
        x: Theme.side(Window.width, root.width)
        width: parent.width - 2 * x
        topPadding: 12
        bottomPadding: 32
        spacing: 16

        OrderRefusal {
            width: parent.width
            order: root.order
            view: root
        }
        PlatformWorkspaceColumns {
            width: parent.width
            messenger: root.order.messenger
            side: root.panel
            main: root.chats
        }
    }
    ScrollBar.vertical: ScrollBar { }
    PullToRefresh {
        view: root
        busy: root.order.task === "refresh-chats"
        onRefresh: root.order.refreshChats()
    }
}
