import QtQuick
import Palindorvex.Core
import Palindorvex.PlatformKit

// One messenger's page with each of its faces: loading, failed, the steps to connect it, the welcome at their end,
// and then its workspace. If what is shown has a function `goBack()`, the back button calls that first, and
// leaves the page only when it returns false.
//
//     MessengerScreen {
//         messenger: "splus"
//         page: App.watch(this, "accountPageProvider")     // a MessengerPage
//         guideLabel: App.text("راهنمای اتصال", "Connection guide")
//         onGuide: …
//         setup: AccountSetup { … }
//         welcome: MessengerConnected { … }
//         workspace: AccountWorkspace { … }
//     }
FocusScope {
    id: root

    required property string messenger
    required property MessengerPage page
    property alias title: toolbar.title
    property alias guideLabel: toolbar.guideLabel
    property alias videoLabel: toolbar.videoLabel
    // Whether the user can renew an expired sign-in on this page.
    property bool canSignIn
    // Whether a page that failed to load offers another try.
    property bool canRetry: true
    property Component loadingSetup: PlatformSetupFlowLoading { }
    required property Component setup
    required property Component welcome
    required property Component workspace

    signal guide
    signal video

    Component.onCompleted: page.open(messenger)

    PlatformWorkspaceToolbar {
        id: toolbar
        width: parent.width
        messenger: root.messenger
        status: root.page.headline
        onBack: body.item?.goBack?.() || Router.goBack()
        onGuide: root.guide()
        onVideo: root.video()
    }
    InTurn {
        id: body
        anchors { top: toolbar.bottom; bottom: parent.bottom }
        width: parent.width
        focus: true
        content: [null, null, failed, root.setup, root.welcome, root.workspace][root.page.face]
        skeleton: [loading, root.loadingSetup, null, root.loadingSetup, null, loading][root.page.face]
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
        id: failed

        PlatformLoadError {
            messenger: root.messenger
            message: root.page.loadError
            // On a page without a sign-in, "expired" in the message means something else.
            isExpired: root.canSignIn && root.page.isExpired
            isRetrying: root.page.isLoading
            canSignIn: root.canSignIn
            canRetry: root.canRetry
            onRetry: root.page.load()
            onSignIn: root.page.signInAgain()
        }
    }
}
