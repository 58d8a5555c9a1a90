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
    property bool canAdd

    readonly property bool isConnecting: page.isConnecting

    signal addWanted

    // What was refused before says nothing of the new token.
    onIsConnectingChanged: order.refusal = ""

    contentHeight: column.height

    Column {
        id: column
        x: Theme.side(Window.width, root.width)
        width: parent.width - 2 * x
        topPadding: 12
        bottomPadding: PageInsets.bottom + 32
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
            main: SavedChatsPanel {
                messenger: root.order.messenger
                task: root.order.task
                isBusy: root.order.isBusy
                removeText: SetupTexts.display(root.page.texts.removeChatWarning)

                Binding on addText {
                    when: !root.canAdd
                    value: ""
                }
                onRefresh: root.order.refreshChats()
                onAdd: root.addWanted()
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
