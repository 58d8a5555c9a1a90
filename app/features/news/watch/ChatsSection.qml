import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.News

// The chats that get the news, by messenger.
EditorSection {
    id: root

    required property NewsWatchForm form
    // There may be hundreds of chats: they are made while the form is already there.
    property bool isOpen

    signal messengersWanted

    icon: "channel"
    tint: "#0EA5E9"
    title: App.text("کجا بره؟", "Where to?")
    count: form.chatCount
    isOverfull: form.hasTooManyChats

    Loader {
        width: parent.width
        active: root.isOpen
        asynchronous: true
        sourceComponent: list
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
        flat: true
        icon.name: "plug"
        text: App.text("اتصال پیام‌رسان", "Connect a messenger")
        onClicked: root.messengersWanted()
    }

    Component {
        id: list

        Column {
            Repeater {
                model: root.form.chats

                Column {
                    id: entry

                    required property newsChatRow row

                    width: parent?.width ?? 0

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
        }
    }
}
