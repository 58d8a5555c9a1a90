import QtQuick
import Palindorvex.Core
import Palindorvex.PlatformKit
import Palindorvex.Messengers

// The saved chats of a bot: BotChats { page: root.bot; tasks: root.tasks; onAdd: … }
SavedChatsPanel {
    id: root

    required property BotPage page
    required property MessengerTasks tasks

    messenger: tasks.messenger
    task: tasks.task
    isBusy: tasks.isBusy
    removeText: SetupTexts.display(page.texts.removeChatWarning)
    onRefresh: tasks.refreshChats()
    onRemove: id => tasks.removeChat(id)
}
