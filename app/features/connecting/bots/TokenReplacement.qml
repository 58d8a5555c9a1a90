import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit
import Palindorvex.Connecting

// A new token for the bot that is linked.
Column {
    id: root

    required property BotPage page

    function write() { field.forceActiveFocus(); }

    spacing: 12

    PlatformSectionTitle {
        width: parent.width
        text: App.text("اتصال ربات", "Connect bot")
        font: Theme.font(16, 800)
    }
    BotNote {
        width: parent.width
        text: SetupTexts.display(App.text(
            "از BotFather برای همین ربات توکن جدید بگیرید. چت‌ها و ارسال‌های خودکار شما حفظ می‌شوند.",
            "Get a new token for this same bot from BotFather. Saved chats and AutoSends will be kept."))
    }
    PlatformSetupFeedback {
        width: parent.width
        visible: text
        text: root.page.error
    }
    BotTokenField {
        id: field
        width: parent.width
        page: root.page
    }
    BotNote {
        width: parent.width
        text: App.text("توکن را در جای امن نگه دارید و با هیچ‌کس به اشتراک نگذارید. هر کسی با این توکن " +
                       "می‌تواند ربات شما را کنترل کند.",
                       "Keep this token private. Anyone with it can control your bot.")
    }
    Button {
        objectName: "replace-bot-token"
        width: parent.width
        busy: root.page.isConnecting
        icon.name: "link_rounded"
        text: busy ? App.text("در حال اتصال ربات…", "Connecting bot…") : App.text("اتصال ربات", "Connect bot")
        onClicked: root.page.connectBot()
    }
}
