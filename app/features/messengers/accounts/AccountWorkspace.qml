import QtQuick
import Palindorvex.PlatformKit
import Palindorvex.Messengers

// What a linked account is used for: the account itself, and its chats.
//
//     AccountWorkspace { messenger: "splus"; account: page.account; onReconnectWanted: … }
//
// An account with more to it brings a panel or chats of its own.
PlatformWorkspace {
    id: root

    property string messenger
    required property accountState account

    signal reconnectWanted

    tasks: MessengerTasks { messenger: root.messenger }
    panel: AccountPanel {
        account: root.account
        tasks: root.tasks
        // An Eitaa account goes on receiving without it.
        asksToPause: root.messenger !== "eitaa_account"
        onReconnectWanted: root.reconnectWanted()
    }
    chats: AccountChats {
        account: root.account
        tasks: root.tasks
    }
}
