import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.AutoReply

// The card with the latest messages and what was answered.
RaisedCard {
    id: root

    required property AutoReplyController replies

    objectName: "auto-reply-recent"

    Column {
        width: parent.width
        spacing: 14

        CardHead {
            icon: "history"
            text: App.text("آخرین جواب‌ها", "Latest answers")

            Button {
                objectName: "auto-reply-history-all"
                visible: root.replies.hasMoreHistory
                flat: true
                text: App.text("همه", "All")
                Accessible.description: App.text("آخرین جواب‌ها", "Latest answers")
                onClicked: all.open()
            }
        }
        Repeater {
            id: rows
            model: root.replies.recent

            LatestAnswer { width: parent?.width ?? 0 }
        }
        ProgressRing {
            anchors.horizontalCenter: parent.horizontalCenter
            width: 24
            height: 24
            visible: root.replies.isHistoryLoading && !rows.count
            spinning: visible
            stroke: 2.5
            color: Theme.primary
        }
        Label {
            objectName: "auto-reply-history-empty"
            width: parent.width
            visible: !rows.count && !root.replies.isHistoryLoading
            text: App.text("پیام‌هایی که جواب داده بشن اینجا میان.", "Messages it answers show up here.")
            font: Theme.font(13)
            color: Theme.onSurfaceVariant
            wrapMode: Text.Wrap
        }
    }
    OnDemand {
        id: all

        Sheet {
            title: App.text("آخرین جواب‌ها", "Latest answers")

            Repeater {
                model: root.replies.history
                LatestAnswer { width: parent?.width ?? 0 }
            }
        }
    }
}
