import QtQuick
import Palindorvex.Core
import Palindorvex.Messengers

// The page of the gateway to Eitaa's channels. Users see it as a bot that only sends, and only to channels.
BotWorkspace {
    id: root

    chats: BotChats {
        page: root.bot
        tasks: root.tasks
        title: App.text("کانال‌ها", "Channels")
        refreshText: App.text("به‌روزرسانی کانال‌ها", "Refresh channels")
        addText: App.text("افزودن کانال", "Add channel")
        searchText: App.text("جستجو در کانال‌ها…", "Search channels…")
        emptyTitle: App.text("اولین کانال را اضافه کنید", "Add your first channel")
        emptyText: App.text("«افزودن کانال» را بزنید و مراحل را دنبال کنید.",
                            "Tap Add channel and follow the steps.")
        onAdd: root.addChat()
    }
}
