import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Compose
import Palindorvex.Editor
import Palindorvex.Message
import Palindorvex.Send

// The first step of the form: the answered message, and the text with its files, or a poll.
Card {
    id: root

    required property SendController send
    required property ComposeForm form
    // The height of the page that is in sight from this card on. The heading, the text and its tools fit into it.
    required property real room

    readonly property Attachments files: send.attachments
    readonly property bool isRoomy: Window.width >= 600

    signal replyWanted
    signal pollWanted

    FileDropTarget {
        width: parent.width
        height: column.height
        listening: root.files.isEmpty && root.send.poll.isEmpty
        label: App.text("رها کن تا ضمیمه بشه", "Drop to attach")
        onFiles: files => root.files.drop(files)
        onOversize: someLeftOut => Toasts.showError(someLeftOut
            ? App.text("بعضی فایل‌ها بیشتر از ۵۰ مگابایت بودن و اضافه نشدن.", "Some files were over 50 MB and were skipped.")
            : App.text("حجم فایل نباید بیشتر از ۵۰ مگابایت باشد.", "Files can be up to 50 MB."))

        Column {
            id: column
            width: parent.width
            spacing: 8

            Item {
                width: parent.width
                height: 40

                StepBadge {
                    id: step
                    anchors { left: parent.left; verticalCenter: parent.verticalCenter }
                    number: 1
                }
                Label {
                    anchors { left: step.right; leftMargin: 10; right: reply.left; verticalCenter: parent.verticalCenter }
                    text: App.text("پیام", "Message")
                    font: Theme.font(16, 700)
                    Accessible.role: Accessible.Heading
                }
                Button {
                    id: reply
                    objectName: "send-reply"
                    anchors { right: parent.right; rightMargin: -8; verticalCenter: parent.verticalCenter }
                    flat: true
                    icon.name: "reply"
                    text: App.text("پاسخ به یک پیام", "Reply to a message")
                    onClicked: root.replyWanted()
                }
            }
            ReplyBar {
                width: parent.width
                messages: root.send.messages
            }
            Loader {
                width: parent.width
                active: !root.send.poll.isEmpty
                visible: active
                sourceComponent: PollCard {
                    poll: root.send.poll
                    onEdited: root.pollWanted()
                    onRemoved: root.send.removePoll()
                }
            }
            Notice {
                width: parent.width
                visible: !root.send.poll.isEmpty && !root.send.editor.empty
                kind: Notice.Warning
                text: App.text("فقط نظرسنجی ارسال می‌شه، نه متنی که نوشتی.", "Only the poll is sent, not the text that you wrote.")
            }
            Column {
                width: parent.width
                visible: root.send.poll.isEmpty
                spacing: 8

                Column {
                    width: parent.width
                    spacing: 12

                    RichTextEditorWidget {
                        objectName: "send-editor"
                        width: parent.width
                        focus: true
                        controller: root.send.editor
                        hint: "متن خود را وارد کنید..."
                        editorHeight: root.isRoomy ? Math.max(110, Math.min(170, root.Window.height - 530)) : 150
                        maxHeight: Math.max(editorHeight, Math.min(root.isRoomy ? 440 : 320, root.room - 109))
                        maxLength: root.form.maximumLength
                        cutsOff: false
                        refinable: true
                        onRefine: root.form.rewrite()
                    }
                    AttachmentArea {
                        width: parent.width
                        files: root.files.files
                        onFileWanted: root.files.pickFile()
                        onPollWanted: root.pollWanted()
                        onRemoved: root.files.clear()
                        onRetried: root.files.uploadAgain()
                        onFileRemoved: index => root.files.removeFile(index)
                        onFileEdited: index => root.files.editFile(index)
                    }
                }
                FileDocToggle {
                    width: parent.width
                    visible: root.form.isFileCompressible
                    value: root.files.forceDocument
                    onPicked: value => root.files.forceDocument = value
                }
            }
        }
    }
}
