import QtQuick
import Palindorvex.Core
import Palindorvex.PlatformKit
import Palindorvex.Messengers

// The chats of a bot, on its page: BotChats { page: root.bot; order: root.order; onAdd: … }
SavedChatsPanel {
    id: root

    required property BotPage page
    required property MessengerTasks order
    property bool offersAdding: true

    messenger: order.messenger
    task: order.task
    isBusy: order.isBusy
    removeText: SetupTexts.display(page.texts.removeChatWarning)
    onRefresh: order.refreshChats()
    onRemove: id => order.removeChat(id)

    Binding on addText {
        when: !root.offersAdding
        value: ""
    }
}
