import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Support

// The form for a new ticket, with its topic, subject, details and files.
Card {
    id: root

    required property NewTicket ticket

    readonly property bool isSending: ticket.busy.includes("send")

    signal cancelled

    onVisibleChanged: if (visible) subject.forceActiveFocus(Qt.OtherFocusReason)

    FileDropTarget {
        width: parent.width
        height: column.height
        listening: !root.ticket.files.isFull
        label: App.text("رها کن تا ضمیمه بشه", "Drop to attach")
        onFiles: files => root.ticket.files.drop(files)

        Column {
            id: column
            width: parent.width
            spacing: 16

            Row {
                anchors.left: parent.left
                spacing: 10

                IconTile {
                    anchors.verticalCenter: parent.verticalCenter
                    size: 34
                    icon: "chat_bubble_outline_rounded"
                }
                Label {
                    anchors.verticalCenter: parent.verticalCenter
                    text: App.text("ثبت تیکت جدید", "New ticket")
                    font: Theme.font(16, 800)
                    Accessible.role: Accessible.Heading
                    Accessible.name: text
                }
            }
            Part {
                title: App.text("دسته‌بندی", "Category")

                Flow {
                    width: parent.width
                    spacing: 8

                    Repeater {
                        model: root.ticket.topics

                        ChoiceChip {
                            required property ticketTopic modelData

                            objectName: "topic:" + modelData.category
                            checkable: false
                            checked: root.ticket.category === modelData.category
                            icon.name: modelData.icon
                            text: modelData.label
                            onClicked: root.ticket.category = modelData.category
                        }
                    }
                }
            }
            TextField {
                id: subject
                objectName: "subject"
                width: parent.width
                label: App.text("موضوع", "Subject")
                icon: "title_rounded"
                placeholderText: App.text("موضوع مشکل یا سؤالت رو بنویس",
                    "What's the problem or question about?")
                text: root.ticket.subject
                onTextChanged: root.ticket.subject = text
                onAccepted: details.forceActiveFocus(Qt.TabFocusReason)
            }
            ScrollingText {
                width: parent.width
                highest: 220

                MessageArea {
                    id: details
                    objectName: "details"
                    label: App.text("توضیحات", "Details")
                    placeholderText: App.text("مشکل یا سؤالت رو با جزئیات کامل بنویس",
                        "Describe the problem or question in detail")
                    message: root.ticket.details
                    onTextChanged: root.ticket.details = text
                }
            }
            Part {
                title: App.text("پیوست فایل (اختیاری)", "Attachments (optional)")

                AttachFiles {
                    width: parent.width
                    files: root.ticket.files
                }
                Button {
                    objectName: "attach"
                    anchors.left: parent.left
                    visible: !root.ticket.files.isFull
                    outlined: true
                    icon.name: "paperclip"
                    text: root.ticket.files.count ? App.text("افزودن فایل دیگه", "Add another file")
                                                  : App.text("افزودن پیوست", "Add attachment")
                    onClicked: root.ticket.files.pick()
                }
                Label {
                    width: parent.width
                    text: App.text("فرمت‌های مجاز: JPG، PNG، PDF، TXT، ZIP؛ حداکثر ۵ فایل",
                        "Allowed: JPG, PNG, PDF, TXT, ZIP; up to 5 files")
                    font: Theme.bodySmall
                    color: Theme.onSurfaceVariant
                    wrapMode: Text.Wrap
                }
            }
            Item {
                width: parent.width
                height: send.height

                Button {
                    id: send
                    objectName: "sendTicket"
                    anchors { left: parent.left; right: cancel.left; rightMargin: 8 }
                    busy: root.isSending
                    icon.name: "send"
                    text: App.text("ارسال تیکت", "Send ticket")
                    onClicked: root.ticket.send()
                }
                Button {
                    id: cancel
                    objectName: "cancelTicket"
                    anchors.right: parent.right
                    flat: true
                    text: App.text("انصراف", "Cancel")
                    onClicked: root.cancelled()
                }
            }
        }
    }

    component Part: Column {
        property alias title: label.text

        width: parent.width
        spacing: 8

        Label {
            id: label
            width: parent.width
            font: Theme.font(12, 600)
            color: Theme.alpha(Theme.onSurface, 150)
        }
    }
}
