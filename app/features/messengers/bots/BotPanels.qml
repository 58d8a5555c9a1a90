import QtQuick
import Palindorvex.Core
import Palindorvex.PlatformKit
import Palindorvex.Messengers

// The page of a linked bot: a panel for the bot itself, and its chats.
PlatformWorkspace {
    id: root

    required property BotPage page

    panel: BotPanel {
        page: root.page
        tasks: root.tasks
    }

    PlatformSetupFeedback {
        width: parent.width
        visible: root.page.isNew
        isSuccessful: true
        text: App.text("اتصال با موفقیت برقرار شد. حالا چت‌های خود را مدیریت کنید.",
                       "Connected successfully. You can now manage your chats.")
    }
}
