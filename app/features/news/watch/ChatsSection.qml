import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.News

// The section of the watch editor with the chats that get the news, grouped by messenger.
EditorSection {
    id: root

    required property NewsWatchForm form

    signal messengersWanted

    icon: "channel"
    tint: "#0EA5E9"
    title: App.text("کجا بره؟", "Where to?")
    count: form.chatCount
    isOverfull: form.hasTooManyChats

    // There may be hundreds of chats: a list of its own makes only the rows that are in sight.
    InnerList {
        id: list
        objectName: "news-chats"
        width: parent.width
        visible: root.form.hasChats
        currentIndex: -1
        keyNavigationEnabled: false
        model: root.form.chats
        ScrollBar.vertical: ScrollBar {
            policy: list.clip ? ScrollBar.AlwaysOn : ScrollBar.AsNeeded
        }

        delegate: Column {
            id: entry

            required property newsChatRow row

            width: list.width

            Row {
                anchors.left: parent.left
                visible: entry.row.messenger
                topPadding: 8
                bottomPadding: 2
                spacing: 8

                AppIcon {
                    anchors.verticalCenter: parent.verticalCenter
                    icon: entry.row.messenger ? Messengers.icon(entry.row.messenger) : ""
                }
                Label {
                    anchors.verticalCenter: parent.verticalCenter
                    text: Messengers.name(entry.row.messenger)
                    font: Theme.font(14, 800)
                    Accessible.role: Accessible.Heading
                    Accessible.name: text
                }
            }
            TickRow {
                objectName: "news-chat-" + entry.row.id
                width: parent.width
                enabled: entry.row.canSend
                value: entry.row.isChosen
                text: entry.row.title
                explanation: entry.row.canSend ? "" : entry.row.reason
                onPicked: value => root.form.chooseChat(entry.row.id, value)
            }
        }
    }
    Label {
        width: parent.width
        visible: !root.form.hasChats
        text: App.text("هنوز کانالی وصل نکردی.", "You haven't connected a channel yet.")
        color: Theme.onSurfaceVariant
        wrapMode: Text.Wrap
    }
    Button {
        objectName: "news-connect"
        anchors.left: parent.left
        visible: !root.form.hasChats
        enabled: !root.form.isSaving
        flat: true
        icon.name: "plug"
        text: App.text("اتصال پیام‌رسان", "Connect a messenger")
        onClicked: root.messengersWanted()
    }
}
