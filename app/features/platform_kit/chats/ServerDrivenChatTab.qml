import QtQuick
import Palindorvex.Core
import Palindorvex.PlatformKit

// Where the user picks a chat of one type to add, from the account's chats that the service lists. For a messenger
// whose chats the service can't list, the page gives the `steps` by which the user adds a chat in the messenger
// itself. The tab fills its place and scrolls by itself.
//
//     ServerDrivenChatTab {
//         anchors.fill: parent
//         messenger: "whatsapp"
//         chatType: "group"                           // "channel", "group" or "private"
//         label: App.text("گروه‌ها", "Groups")
//         onAdded: chat => page.finish(chat)
//     }
FocusScope {
    id: root

    required property string messenger
    required property string chatType
    // What the chats of this type are called.
    property string label
    property color accent: Theme.primary

    // The heading over the steps.
    property string title
    property list<guideRow> steps

    signal added(var chat)
    signal closed

    Loader {
        anchors.fill: parent
        focus: true
        sourceComponent: root.steps.length ? guide : chats
    }
    Component {
        id: chats

        AccountChatList {
            messenger: root.messenger
            chatType: root.chatType
            label: root.label
            accent: root.accent
            onAdded: chat => root.added(chat)
        }
    }
    Component {
        id: guide

        StaticContentView {
            title: root.title
            steps: root.steps
            accent: root.accent
            onClosed: root.closed()
        }
    }
}
