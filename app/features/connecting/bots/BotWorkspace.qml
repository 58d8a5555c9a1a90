import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit
import Palindorvex.Connecting

// The page of a bot on Telegram, Bale or Rubika: the steps to connect it, then what it is used for.
//
//     BotWorkspace { messenger: "telegram" }
FocusScope {
    id: root

    required property string messenger
    // The route on which chats are added; none can be added without it.
    property string addChatRoute: messenger + "-add-chat"

    readonly property BotPage page: App.watch(root, "botPageProvider")
    readonly property MessengerOrder order: MessengerOrder { messenger: root.messenger }
    readonly property bool isWorking: order.isRunning

    function addChat() { Router.goNamed(addChatRoute); }

    Component.onCompleted: page.open(messenger)
    onIsWorkingChanged: page.endWelcome()

    PlatformWorkspaceToolbar {
        id: toolbar
        width: parent.width
        messenger: root.messenger
        title: root.page.texts.title
        status: root.page.headline
        guideLabel: App.text("راهنمای اتصال", "Connection guide")
        videoLabel: root.page.texts.video ? App.text("تماشای آموزش ویدیویی", "Watch setup video") : ""
        onBack: body.item?.goBack?.() || Router.goBack()
        onGuide: StepTexts.openLink(root.page.texts.article)
        onVideo: StepTexts.openLink(root.page.texts.video)
    }
    Loader {
        id: body
        anchors { top: toolbar.bottom; bottom: parent.bottom }
        width: parent.width
        focus: true
        // Whoever used the last one by keyboard goes on in the next.
        onLoaded: item.focus = true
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

        TokenSetupLoading {
            steps: ({ bale: 5, rubika: 4 })[root.messenger] ?? 3
        }
    }
    Component {
        id: failed

        PlatformLoadError {
            messenger: root.messenger
            message: root.page.loadError
            isRetrying: root.page.isLoading
            onRetry: root.page.load()
        }
    }
    Component {
        id: setup

        TokenSetup {
            messenger: root.messenger
            isBusy: root.page.isConnecting
            error: root.page.error
            field: BotTokenField { page: root.page }
            onTokenGiven: root.page.connectBot()
        }
    }
    Component {
        id: welcome

        MessengerConnected {
            platform: root.page.detail
            canAdd: root.addChatRoute
            onAddWanted: [root.page.endWelcome(), root.addChat()]
            onLater: root.page.endWelcome()
        }
    }
    Component {
        id: workspace

        BotPanels {
            page: root.page
            order: root.order
            canAdd: root.addChatRoute
            onAddWanted: root.addChat()
        }
    }
}
