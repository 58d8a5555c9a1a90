import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Compose
import Palindorvex.Message

// Where the user ticks the chats that get the message, on all messengers.
//
//     RecipientsPicker { selection: root.send.selection; attachmentSize: form.fileSize; isVideo: form.isFileVideo }
Card {
    id: root

    required property ChatSelection selection
    // The size of the attachment in bytes; -1 without one.
    property alias attachmentSize: recipients.attachmentSize
    // Whether the attachment goes out as a video.
    property alias isVideo: recipients.isVideo

    signal connectionWanted

    Recipients {
        id: recipients
        selection: root.selection
        search: search.text
        onOtherChatsOffered: guard.start()
    }
    Column {
        width: parent.width

        RecipientsHeader {
            width: parent.width
            recipients: recipients
            isFiltered: Array.from(messengers.children).some(section => section.isFiltered)
        }
        EmptyState {
            anchors.horizontalCenter: parent.horizontalCenter
            topPadding: 24
            bottomPadding: 16
            visible: !recipients.hasChats
            icon: "chats"
            title: App.text("هنوز چتی برای ارسال نداری", "No chats to send to yet")
            text: App.text("یه پیام‌رسان وصل کن و کانال، گروه یا مخاطب اضافه کن.", "Connect a messenger and add a channel, group or contact.")
            action: App.text("اتصال پیام‌رسان جدید", "Connect a messenger")
            actionIcon: "plus"
            onTriggered: root.connectionWanted()
        }
        Item {
            width: parent.width
            height: search.height + 20
            visible: recipients.hasSearch

            SearchField {
                id: search
                objectName: "recipients-search"
                y: 8
                width: parent.width
                placeholderText: App.text("جستجوی چت‌ها", "Search chats")
            }
        }
        Label {
            width: parent.width
            topPadding: 20
            bottomPadding: 20
            visible: text
            text: recipients.emptyText
            color: Theme.onSurfaceVariant
            horizontalAlignment: Text.AlignHCenter
            wrapMode: Text.Wrap
        }
        Item {
            width: parent.width
            height: messengers.height

            Column {
                id: messengers
                width: parent.width

                Repeater {
                    model: recipients.hasChats ? recipients.messengers : null

                    MessengerSection {
                        width: parent.width
                        selection: root.selection
                        search: recipients.search
                        onOpened: open => recipients.setOpen(row.messenger, open)
                        onToggled: recipients.toggleMessenger(row.messenger)
                    }
                }
            }
            RowsGuard {
                id: guard
                objectName: "recipients-guard"
                anchors.fill: parent
            }
        }
    }
}
