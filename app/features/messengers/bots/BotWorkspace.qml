import QtQuick
import Palindorvex.Core
import Palindorvex.PlatformKit
import Palindorvex.Connecting
import Palindorvex.Messengers

// The page of a bot on Telegram, Bale or Rubika. It shows the steps to connect a bot, and once there is one, the
// bot and its chats.
//
//     BotWorkspace { messenger: "telegram" }
MessengerScreen {
    id: root

    property Component chats: BotChats {
        page: root.bot
        tasks: root.tasks
        onAdd: root.addChat()
    }

    readonly property BotPage bot: App.watch(root, "botPageProvider")
    readonly property MessengerTasks tasks: MessengerTasks { messenger: root.messenger }
    readonly property bool isWorking: tasks.isRunning

    function addChat() { Router.goNamed(messenger + "-add-chat"); }

    onIsWorkingChanged: bot.endWelcome()

    page: bot
    title: bot.texts.title
    guideLabel: App.text("راهنمای اتصال", "Connection guide")
    videoLabel: bot.texts.video ? App.text("تماشای آموزش ویدیویی", "Watch setup video") : ""
    onGuide: StepTexts.openLink(bot.texts.article)
    onVideo: StepTexts.openLink(bot.texts.video)

    loadingSetup: TokenSetupLoading { messenger: root.messenger }
    setup: TokenSetup {
        messenger: root.messenger
        isBusy: root.bot.isConnecting
        error: root.bot.error
        field: BotTokenField { page: root.bot }
        onTokenGiven: root.bot.connectBot()
    }
    welcome: MessengerConnected {
        platform: root.bot.detail
        onAddWanted: {
            root.bot.endWelcome();
            root.addChat();
        }
        onLater: root.bot.endWelcome()
    }
    workspace: BotPanels {
        page: root.bot
        tasks: root.tasks
        chats: root.chats
    }
}
