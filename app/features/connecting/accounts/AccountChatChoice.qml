import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit
import Palindorvex.Connecting

// The account's chats of one kind, of which a press adds one.
FocusScope {
    id: root

    required property AccountChatAdding adding
    required property string messenger
    property real side

    // In a low window, the chats need its place.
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
        // It has margins of its own.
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
