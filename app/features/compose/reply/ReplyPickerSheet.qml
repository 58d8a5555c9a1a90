import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Compose
import Palindorvex.Message

// The sheet in which the user picks the message that the next one answers.
SheetShell {
    id: root

    required property MessageController messages

    title: App.text("انتخاب پیام برای پاسخ", "Pick a message to reply to")
    icon: "reply"
    contentSpacing: 8

    // The list is made anew each time the sheet opens, so that it starts with the user's own messages.
    Loader {
        width: parent.width
        height: root.room
        active: root.visible
        sourceComponent: Item {
            ReplyPicker {
                id: picker
                messages: root.messages
                Component.onCompleted: load()
            }
            SearchField {
                id: search
                objectName: "reply-search"
                width: parent.width
                placeholderText: App.text("جست و جو", "Search")
                onAccepted: picker.search = text
                onTextChanged: if (!text && picker.search) picker.search = ""
            }
            MessageKindFilter {
                id: kinds
                // The row of kinds reaches to the edges of the sheet.
                x: -root.leftPadding
                anchors.top: search.bottom
                anchors.topMargin: 6
                width: root.width
                clip: true
                leftMargin: root.leftPadding
                rightMargin: root.rightPadding
                selected: picker.kind
                onPicked: kind => picker.kind = kind
            }
            Divider {
                x: -root.leftPadding
                anchors.top: kinds.bottom
                anchors.topMargin: 6
                width: root.width
            }
            ListView {
                id: list
                objectName: "reply-messages"
                x: -root.leftPadding
                anchors { top: kinds.bottom; topMargin: 7; bottom: parent.bottom }
                width: root.width
                topMargin: 12
                bottomMargin: 12
                spacing: 6
                clip: true
                model: picker.rows
                ScrollBar.vertical: ScrollBar { }

                delegate: PickerTile {
                    transform: Translate { x: root.leftPadding }
                    width: list.width - root.leftPadding - root.rightPadding
                    onClicked: {
                        picker.pick(row.id);
                        root.close();
                    }
                }
            }
            BouncingDots {
                anchors.centerIn: list
                visible: picker.isLoading && !picker.count
                color: Theme.alpha(Theme.primary, 160)
            }
            Label {
                anchors.centerIn: list
                visible: !picker.isLoading && !picker.count && !picker.error
                text: App.text("چیزی یافت نشد!", "Nothing found!")
                color: Theme.onSurfaceVariant
            }
            ErrorState {
                anchors.centerIn: list
                visible: !picker.isLoading && !picker.count && picker.error
                title: App.text("پیام‌ها بارگذاری نشد", "Couldn't load your messages")
                text: picker.error
                onRetry: picker.load()
            }
        }
    }
}
