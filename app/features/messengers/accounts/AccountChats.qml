import QtQuick
import Palindorvex.Core
import Palindorvex.PlatformKit
import Palindorvex.Messengers

// The saved chats of an account. More can be added while the account is connected.
SavedChatsPanel {
    id: root

    required property accountState account
    required property MessengerTasks tasks

    messenger: tasks.messenger
    task: tasks.task
    isBusy: tasks.isBusy
    canAdd: account.isConnected
    warning: account.isConnected ? "" : App.text("چت‌های شما محفوظ‌اند. برای افزودن چت جدید، ابتدا اتصال را برقرار کنید.",
                                                 "Your saved chats are safe. Restore the connection before adding new chats.")
    onRefresh: tasks.refreshChats()
    onAdd: Router.goNamed(messenger + "-add-chat")
    onRemove: id => tasks.removeChat(id)
}
