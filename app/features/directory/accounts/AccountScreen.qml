import QtQuick
import Palindorvex.Core
import Palindorvex.Platform
import Palindorvex.PlatformKit
import Palindorvex.Connecting
import Palindorvex.Directory

// The page of an account of Soroush Plus, Rubika or Eitaa: the steps to connect it, then what it is used for.
FocusScope {
    id: root

    required property string messenger

    readonly property AccountPage page: App.watch(root, "accountPageProvider")
    // The same messenger, by a bot.
    readonly property var bots: ({ splus: "soroush", eitaa_account: "eitaa", rubika_plus: "rubika" })

    Component.onCompleted: page.open(messenger)

    PlatformWorkspaceToolbar {
        id: toolbar
        width: parent.width
        messenger: root.messenger
        status: root.page.headline
        guideLabel: ConnectionGuides.label(root.messenger)
        onBack: body.item?.goBack?.() || Router.goBack()
        onGuide: ConnectionGuides.open(root.messenger)
    }
    Loader {
        id: body
        anchors { top: toolbar.bottom; bottom: parent.bottom }
        width: parent.width
        focus: true
        sourceComponent: [loading, loadingSetup, failed, setup, welcome, workspace][root.page.face]
    }
    Component {
        id: loading

        Item {
            PlatformWorkspaceLoading {
                x: Theme.side(Window.width, parent.width)
                y: 12
                width: parent.width - 2 * x
            }
        }
    }
    Component {
        id: loadingSetup
        PlatformSetupFlowLoading { }
    }
    Component {
        id: failed

        PlatformLoadError {
            messenger: root.messenger
            message: root.page.error
            isRetrying: root.page.isLoading
            canSignIn: true
            onRetry: root.page.load()
            onSignIn: root.page.signInAgain()
        }
    }
    Component {
        id: setup

        AccountSetup {
            messenger: root.messenger
            start: root.page.isSignedOut ? AccountSignIn.AtNumber : AccountSignIn.AtPreparation
            reason: root.page.isSignedOut ? root.page.detail.connection.reason : ""
            onBotWanted: Router.goNamed(root.bots[root.messenger])
        }
    }
    Component {
        id: welcome

        MessengerConnected {
            platform: root.page.detail
            onAddWanted: [root.page.endWelcome(), Router.goNamed(root.messenger + "-add-chat")]
            onLater: root.page.endWelcome()
        }
    }
    Component {
        id: workspace

        AccountWorkspace {
            messenger: root.messenger
            account: root.page.account
        }
    }
}
