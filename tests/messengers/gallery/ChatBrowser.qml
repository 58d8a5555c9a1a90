import QtQuick
import Palindorvex.Core
import Palindorvex.PlatformKit
import Palindorvex.Messengers

PlatformChatBrowser {
    id: root

    title: App.text("افزودن چت", "Add Chat")
    subtitle: App.text("چتی را که می‌خواهید به آن پیام بفرستید پیدا کنید.", "Find the chat that you want to send messages to.")
    messenger: "whatsapp"

    ServerDrivenChatTab {
        anchors.fill: parent
        messenger: root.messenger
        chatType: "group"
        label: App.text("گروه‌ها", "Groups")
    }
}
