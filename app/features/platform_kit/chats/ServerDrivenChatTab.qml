import QtQuick
import Palindorvex.Core
import Palindorvex.PlatformKit

// Where the user picks a chat of one kind to add. The chats of "whatsapp", "rubika_plus", "splus" and
// "eitaa_account" come from the service; for any other messenger it shows what to do there. It fills its
// place and scrolls by itself.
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
    // What the chats of this kind are called.
    property string label
    property color accent: Theme.primary

    // For the others: the rows of a guide.
    property string title
    property list<guideRow> steps

    readonly property bool isListed: ["whatsapp", "rubika_plus", "splus", "eitaa_account"].includes(messenger)

    signal added(var chat)
    signal closed

    Loader {
        anchors.fill: parent
        focus: true
        sourceComponent: root.isListed ? chats : guide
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
