import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit
import Palindorvex.Connecting

// What a bot is used for, once it is linked: the bot itself, and its chats.
Flickable {
    id: root

    required property BotPage page
    required property MessengerOrder order
    required property Component chats

    readonly property bool isConnecting: page.isConnecting

    // What was refused before says nothing of the new token.
    onIsConnectingChanged: order.refusal = ""

    contentHeight: column.height
    bottomMargin: PageInsets.bottom

    Column {
        id: column
        x: Theme.side(Window.width, root.width)
        width: parent.width - 2 * x
        topPadding: 12
        bottomPadding: 32
        spacing: 16

        PlatformSetupFeedback {
            width: parent.width
            visible: root.page.isNew
            isSuccessful: true
            text: App.text("اتصال با موفقیت برقرار شد. حالا چت‌های خود را مدیریت کنید.",
                           "Connected successfully. You can now manage your chats.")
        }
        OrderRefusal {
            width: parent.width
            order: root.order
            view: root
        }
        PlatformWorkspaceColumns {
            width: parent.width
            messenger: root.order.messenger
            side: BotPanel {
                page: root.page
                order: root.order
            }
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
