import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.Support

// The field for a reply, with its files and the buttons to send and to attach. Enter begins a new
// line.
FocusScope {
    id: root

    required property TicketThread thread

    readonly property bool canSend: thread.hasText && !thread.isClosed

    implicitHeight: column.height

    FileDropTarget {
        anchors.fill: parent
        listening: !root.thread.files.isFull && !root.thread.isClosed
        label: App.text("رها کن تا ضمیمه بشه", "Drop to attach")
        onFiles: files => root.thread.files.drop(files)

        Column {
            id: column
            width: parent.width
            spacing: 8

            AttachFiles {
                width: parent.width
                files: root.thread.files
            }
            Item {
                width: parent.width
                height: Math.max(44, area.height)

                T.AbstractButton {
                    id: send
                    objectName: "sendReply"
                    anchors { left: parent.left; bottom: parent.bottom }
                    width: 44
                    height: 44
                    enabled: !root.thread.isSending && !root.thread.isClosed
                    text: App.text("ارسال", "Send")
                    onClicked: root.thread.send()

                    background: Rectangle {
                        radius: 22
                        color: root.canSend || root.thread.isSending ? Theme.primary
                             : Theme.alpha(Theme.primary, 50)

                        Behavior on color {
                            ColorAnimation { duration: Theme.duration(200) }
                        }
                        SoftShadow {
                            anchors.fill: parent
                            z: -1
                            offset: 3
                            blur: 12
                            opacity: root.canSend ? 1 : 0
                            color: Theme.alpha(Theme.primary, 90)

                            Behavior on opacity {
                                SoftAnimation { duration: 200 }
                            }
                        }
                        Ink {
                            anchors.fill: parent
                            control: send
                            color: Theme.onPrimary
                            radius: 22
                        }
                    }
                    contentItem: Item {
                        AppIcon {
                            anchors.centerIn: parent
                            visible: !root.thread.isSending
                            icon: "send_rounded"
                            size: 20
                            color: Theme.onPrimary
                        }
                        ProgressRing {
                            anchors.centerIn: parent
                            visible: root.thread.isSending
                            width: 20
                            height: 20
                            stroke: 2
                            spinning: visible
                            color: Theme.onPrimary
                        }
                    }
                }
                ScrollingText {
                    id: area
                    anchors {
                        left: send.right
                        leftMargin: 8
                        right: attach.visible ? attach.left : parent.right
                        rightMargin: attach.visible ? 4 : 0
                        bottom: parent.bottom
                    }
                    highest: 130

                    MessageArea {
                        id: field
                        objectName: "reply"
                        focus: true
                        implicitHeight: Math.max(44, contentHeight + topPadding + bottomPadding)
                        topPadding: 11
                        bottomPadding: 11
                        readOnly: root.thread.isClosed
                        placeholderText: App.text("پیام بنویس...", "Write a message...")
                        message: root.thread.reply
                        onTextChanged: root.thread.reply = text
                    }
                }
                ToolButton {
                    id: attach
                    objectName: "attach"
                    anchors { right: parent.right; bottom: parent.bottom; bottomMargin: 2 }
                    visible: !root.thread.files.isFull && !root.thread.isClosed
                    icon.name: "paperclip"
                    text: App.text("پیوست فایل", "Attach file")
                    onClicked: root.thread.files.pick()
                }
            }
        }
    }
}
