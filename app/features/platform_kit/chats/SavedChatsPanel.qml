import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Platform
import Palindorvex.PlatformKit

// The main panel of a messenger's page: the chats that are saved for the messenger, with a search, filters, and
// buttons to add, change and remove chats. The page does what the panel's signals ask for.
//
//     SavedChatsPanel {
//         messenger: "telegram"
//         task: tasks.task                             // of a MessengerTasks
//         isBusy: tasks.isBusy
//         onRefresh: tasks.refreshChats()
//         onAdd: Router.goNamed("telegram-add-chat")
//         onRemove: id => tasks.removeChat(id)
//     }
//
// Items that are written into the panel stand above the chats.
PlatformSurface {
    id: root

    required property string messenger
    readonly property alias saved: saved
    // The messenger's detail, whose chats are shown.
    property var detail: known.platform
    property string task
    property bool isBusy
    property bool canAdd: true
    // What stands between the user and new chats, such as a lost connection.
    property string warning

    property string title: App.text("چت‌ها", "Chats")
    property string refreshText: App.text("به‌روزرسانی چت‌ها", "Refresh chats")
    // The label of the button that adds a chat. There is no such button when it is empty.
    property string addText: App.text("افزودن چت", "Add a chat")
    property string searchText: App.text("جستجو در چت‌های ذخیره‌شده…", "Search saved chats…")
    property string emptyTitle: App.text("اولین چت را اضافه کنید", "Your first chat starts here")
    property string emptyText: App.text("«افزودن چت» را بزنید و کانال، گروه یا کاربر موردنظرتان را اضافه کنید.",
                                        "Press Add a chat to add a channel, group or person.")
    // What the question before a removal says is lost with the chat; empty for the usual words.
    property string removeText
    property string count: saved.count
    property bool canSign: saved.canSign
    // Whether the chats are shown, or only the items above them.
    property bool hasChats: true
    default property alias introduction: place.data

    signal refresh
    signal add
    // The id is a real, as it may be too long for an int.
    signal remove(real id)
    // The signature and replacements of a chat were saved.
    signal edited

    // Opens the signature and replacements of a chat.
    function edit(chat) { extras.make().edit(messenger, chat); }

    objectName: messenger + "-saved-chats"
    padding: 18

    MessengerDetail {
        id: known
        messenger: root.messenger
    }
    SavedChats {
        id: saved
        detail: root.detail
    }
    Column {
        id: column
        width: parent.width
        spacing: 12

        Item {
            width: parent.width
            height: 48

            Label {
                id: heading
                anchors { left: parent.left; verticalCenter: parent.verticalCenter }
                text: root.title
                font: Theme.font(16, 800)
                Accessible.role: Accessible.Heading
                Accessible.name: text + " " + root.count
            }
            Label {
                anchors { left: heading.right; leftMargin: 8; verticalCenter: parent.verticalCenter }
                text: root.count
                font: Theme.font(13)
                color: Theme.onSurfaceVariant
                Accessible.ignored: true
            }
            Row {
                anchors { right: parent.right; verticalCenter: parent.verticalCenter }
                spacing: 4

                ToolButton {
                    objectName: root.messenger + "-refresh-chats"
                    implicitWidth: 48
                    implicitHeight: 48
                    icon.name: "refresh"
                    text: root.refreshText
                    busy: root.task === "refresh-chats"
                    enabled: !root.isBusy
                    onClicked: root.refresh()
                }
                Button {
                    objectName: root.messenger + "-add-chat"
                    anchors.verticalCenter: parent.verticalCenter
                    visible: root.addText
                    enabled: root.canAdd && !root.isBusy
                    icon.name: "add_rounded"
                    text: root.addText
                    onClicked: root.add()
                }
            }
        }
        Label {
            objectName: root.messenger + "-chats-preserved"
            width: parent.width
            visible: text
            text: root.warning
            font: Theme.font(12)
            color: PlatformDesign.warning
            lineHeight: 1.2
            wrapMode: Text.Wrap
        }
        PlatformSignatureTip {
            width: parent.width
            visible: root.canSign && openness
        }
        Column {
            id: place
            width: parent.width
            visible: children.length
            spacing: 12
        }
        Column {
            width: parent.width
            visible: root.hasChats && saved.isSearchable
            spacing: 10

            SearchField {
                objectName: root.messenger + "-search-chats"
                width: parent.width
                placeholderText: root.searchText
                onTextChanged: saved.search = text
            }
            Flow {
                width: parent.width
                spacing: 8

                Repeater {
                    model: saved.filters
                    ChoiceChip {
                        required property chatFilter row

                        objectName: root.messenger + "-chats-" + row.type
                        text: row.label
                        checkable: false
                        checked: row.type === saved.type
                        onClicked: saved.type = row.type
                    }
                }
            }
        }
        PlatformChatsEmpty {
            width: parent.width
            visible: root.hasChats && (saved.isEmpty || saved.hasNoMatch)
            title: saved.isEmpty ? root.emptyTitle : App.text("چیزی یافت نشد!", "Nothing found!")
            text: saved.isEmpty ? root.emptyText
                                : App.text("نام یا نوع دیگری از چت را امتحان کنید.", "Try another name or chat type.")
        }
        PlatformPagedChatList {
            objectName: root.messenger + "-chat-pages"
            width: parent.width
            chats: saved.rows
            resetKey: saved.type + saved.search
            delegate: PlatformManagedChatRow {
                id: entry
                width: column.width
                messenger: root.messenger
                busy: root.isBusy
                onSettings: root.edit(row.chat)

                DestroyChatButton {
                    objectName: root.messenger + "-chat-delete-" + entry.row.id
                    chatType: entry.row.chat.type
                    chatTitle: entry.row.chat.title
                    busy: root.task === "remove-" + entry.row.id
                    enabled: !root.isBusy
                    onConfirmed: root.remove(entry.row.id)

                    Binding on warning {
                        when: root.removeText
                        value: root.removeText
                    }
                }
            }
        }
    }
    OnDemand {
        id: extras

        ChatExtrasBottomSheet {
            onAccepted: root.edited()
        }
    }
}
