import QtQuick
import Palindorvex.Core
import Palindorvex.PlatformKit
import Palindorvex.Messengers

// The chats of a bot, on its page: BotChats { page: root.bot; tasks: root.tasks; onAdd: … }
SavedChatsPanel {
    id: root

    required property BotPage page
    required property MessengerTasks tasks
    property bool offersAdding: true

    messenger: tasks.messenger
    task: tasks.task
    isBusy: tasks.isBusy
    removeText: SetupTexts.display(page.texts.removeChatWarning)
    onRefresh: tasks.refreshChats()
    onRemove: id => tasks.removeChat(id)

    Binding on addText {
        when: !root.offersAdding
        value: ""
    }
}
