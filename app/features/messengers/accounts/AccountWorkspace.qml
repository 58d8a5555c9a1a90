import QtQuick
import Palindorvex.PlatformKit
import Palindorvex.Messengers

// The page of a linked account: a panel for the account itself, and its chats:
//
//     AccountWorkspace { messenger: "splus"; account: page.account; onReconnectWanted: … }
//
// A messenger with further settings gives a `panel` or `chats` of its own.
PlatformWorkspace {
    id: root

    property string messenger
    required property accountState account

    signal reconnectWanted

    tasks: MessengerTasks { messenger: root.messenger }
    panel: AccountPanel {
        account: root.account
        tasks: root.tasks
        // An Eitaa account goes on receiving while sending is off, so nothing has to be confirmed.
        asksToPause: root.messenger !== "eitaa_account"
        onReconnectWanted: root.reconnectWanted()
    }
    chats: AccountChats {
        account: root.account
        tasks: root.tasks
    }
}
