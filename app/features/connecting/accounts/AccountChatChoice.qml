import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit
import Palindorvex.Connecting

// The account's chats of one kind; a press on one of them adds it.
FocusScope {
    id: root

    required property AccountChatAdding adding
    required property string messenger
    property real side

    // A low window hides the title, so that the chats have room.
    Column {
        id: titles
        x: root.side
        width: parent.width - 2 * x
        height: visible ? implicitHeight : 0
        visible: root.height >= 480
        topPadding: 8
        bottomPadding: 8
        spacing: 4

        Label {
            width: parent.width
            text: root.adding.kind.question
            font: Theme.font(20, 900)
            wrapMode: Text.Wrap
            Accessible.role: Accessible.Heading
            Accessible.name: text
        }
        StepLead {
            width: parent.width
            text: App.text("روی هر کدام بزنید تا اضافه شود. اگر نیست، فهرست را دوباره بخوانید.",
                           "Tap one to add it. Not there? Reload the list.")
        }
    }
    ServerDrivenChatTab {
        // ServerDrivenChatTab has margins of 12 itself.
        x: root.side - 12
        anchors { top: titles.bottom; bottom: parent.bottom }
        width: parent.width - 2 * x
        focus: true
        messenger: root.messenger
        chatType: root.adding.kind.type
        label: root.adding.kind.listName
        onAdded: chat => root.adding.finish(chat)
    }
}
