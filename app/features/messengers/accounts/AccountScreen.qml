import QtQuick
import Palindorvex.Core
import Palindorvex.Platform
import Palindorvex.PlatformKit
import Palindorvex.Connecting
import Palindorvex.Messengers

// The page of an account of Soroush Plus, Rubika or Eitaa. It shows the steps to connect an account, and once
// there is one, the account and its chats.
MessengerScreen {
    id: root

    readonly property AccountPage account: App.watch(root, "accountPageProvider")
    // The same messenger's page for bots, by the key of its accounts.
    readonly property var bots: ({ splus: "soroush", eitaa_account: "eitaa", rubika_plus: "rubika" })

    page: account
    guideLabel: ConnectionGuides.label(messenger)
    canSignIn: true
    onGuide: ConnectionGuides.open(messenger)

    setup: AccountSetup {
        messenger: root.messenger
        start: root.account.isSignedOut ? AccountSignIn.AtNumber : AccountSignIn.AtPreparation
        reason: root.account.isSignedOut ? root.account.detail.connection.reason : ""
        onBotWanted: Router.goNamed(root.bots[root.messenger])
    }
    welcome: MessengerConnected {
        platform: root.account.detail
        onAddWanted: {
            root.account.endWelcome();
            Router.goNamed(root.messenger + "-add-chat");
        }
        onLater: root.account.endWelcome()
    }
    workspace: AccountWorkspace {
        messenger: root.messenger
        account: root.account.account
        onReconnectWanted: Router.goNamed(root.messenger + "-reconnect")
    }
}
