import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit

// The page of a linked messenger: a panel about the account or the bot, and the chats. Items that are written into
// the workspace stand above both.
//
//     PlatformWorkspace { tasks: root.tasks; panel: AccountPanel { … }; chats: AccountChats { … } }
Flickable {
    id: root

    required property MessengerTasks tasks
    required property Component panel
    required property Component chats
    default property alias news: news.data

    // Unclipped, panels that are scrolled away would lie over the toolbar and take its presses.
    clip: true
    contentHeight: column.height
    bottomMargin: PageInsets.bottom

    // A toast tells why something was refused: a notice above the panels would push away what was pressed.
    Connections {
        target: root.tasks
        function onRefused(reason) { Toasts.showError(SetupTexts.display(reason)) }
    }
    Column {
        id: column
        x: Theme.side(Window.width, root.width)
        width: parent.width - 2 * x
        topPadding: 12
        bottomPadding: 32
        spacing: 16

        Column {
            id: news
            width: parent.width
        }
        PlatformWorkspaceColumns {
            width: parent.width
            messenger: root.tasks.messenger
            side: root.panel
            main: root.chats
        }
    }
    ScrollBar.vertical: ScrollBar { }
    PullToRefresh {
        view: root
        busy: root.tasks.task === "refresh-chats"
        onRefresh: root.tasks.refreshChats()
    }
}
