import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit
import Palindorvex.Connecting

// Shows that chats were just added, with further content below them.
//
//     ChatAdded { width: parent.width; heading: …; chats: [adding.added]; fallback: kind.title }
Column {
    id: root

    required property string heading
    required property var chats
    // The name to show for a chat without a title.
    required property string fallback
    property color tint: Theme.primary
    // Whether they are a bot's chats; then each one shows what the bot may do there.
    property bool areOfBot
    // Whether the chats registered themselves by /start. Their number is shown then; otherwise the title of the
    // one chat that the user has chosen.
    property bool haveRegistered

    readonly property string title: chats[0]?.title.trim() ?? ""

    topPadding: 24
    bottomPadding: 24
    spacing: 10

    SuccessMark {
        width: parent.width
    }
    Label {
        width: parent.width
        text: root.heading
        font: Theme.font(22, 900)
        horizontalAlignment: Text.AlignHCenter
        wrapMode: Text.Wrap
        Accessible.role: Accessible.AlertMessage
        Accessible.name: text
    }
    Label {
        width: parent.width
        visible: text
        text: root.haveRegistered ? App.text("%1 چت جدید اضافه شد", "%1 new chats added")
                                         .arg(App.digits(root.chats.length))
            : root.title ? SetupTexts.display(App.text("«%1» اضافه شد", "“%1” was added").arg(root.title))
                         : ""
        font: Theme.font(14)
        color: Theme.onSurfaceVariant
        horizontalAlignment: Text.AlignHCenter
        wrapMode: Text.Wrap
    }
    Label {
        width: parent.width
        bottomPadding: 10
        visible: Array.from(root.chats).every(chat => chat.canSend)
        text: App.text("از حالا می توانید به آن پیام بفرستید.", "You can send messages to it from now on.")
        font: Theme.font(13)
        color: Theme.onSurfaceVariant
        horizontalAlignment: Text.AlignHCenter
        wrapMode: Text.Wrap
    }
    Repeater {
        model: root.chats.length

        AddedChat {
            required property int index

            width: root.width
            chat: root.chats[index]
            fallback: root.fallback
            tint: root.tint
            isOfBot: root.areOfBot
        }
    }
}
