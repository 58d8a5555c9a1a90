import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.AutoReply

// All messengers, below a card that says how many replies are on in all.
Column {
    id: root

    required property AutoReplyController replies

    spacing: 16

    Label {
        width: parent.width
        text: App.text("پاسخ خودکار هر پیام‌رسان جدا تنظیم می‌شه.", "Each messenger's auto replies are set up on their own.")
        color: Theme.onSurfaceVariant
        wrapMode: Text.Wrap
    }
    RepliesCard {
        id: summary
        width: parent.width
        isOn: root.replies.active > 0
        title: App.text("به پیام‌های اکانت‌هات خودکار جواب بده", "Answer messages to your accounts automatically")
        text: root.replies.summary
        meter: root.replies.meter
        sample: root.replies.sampleReply
        transform: Entrance { }
    }
    Label {
        width: parent.width
        topPadding: 8
        text: App.text("یه پیام‌رسان انتخاب کن", "Pick a messenger")
        font: Theme.font(16, 900)
        Accessible.role: Accessible.Heading
        Accessible.name: text
    }
    Grid {
        id: grid

        readonly property real cellWidth: (width - (columns - 1) * spacing) / columns

        width: parent.width
        columns: width >= 880 ? 3 : width >= 540 ? 2 : 1
        spacing: 12

        Repeater {
            model: root.replies.messengers

            ReplyMessenger {
                id: tile
                width: grid.cellWidth
                transform: Entrance { place: tile.index + 1 }
                onClicked: row.isReady ? Router.goNamed("autoReplyPlatform", { platform: row.platform }) : Toasts.showWarning(row.soon)
            }
        }
    }
}
