import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Pickers
import Palindorvex.AutoReply

// Shows what a person sees of the rule: in a chat, or under their comment.
Rectangle {
    id: root

    required property AutoReplyForm form

    readonly property string question: App.text("سلام، قیمتش چنده؟", "Hi, how much is it?")
    readonly property string person: App.text("زووی", "Zuvi")

    objectName: "auto-reply-preview"
    implicitHeight: view.height + 32
    radius: 16
    color: Theme.surface
    border.width: 1
    border.color: Theme.outline

    Loader {
        id: view
        x: 16
        y: 16
        width: parent.width - 32
        sourceComponent: root.form.isForComments ? comment : chat
    }
    Component {
        id: chat

        Column {
            spacing: 10

            TourBubble {
                anchors.left: parent.left
                maximumWidth: Math.min(280, parent.width - 24)
                text: root.question
            }
            ReplyBubble {
                objectName: "auto-reply-preview-reply"
                anchors.right: parent.right
                isVivid: true
                maximumLines: 30
                maximumWidth: Math.min(300, parent.width - 24)
                text: root.form.preview || "…"
            }
        }
    }
    Component {
        id: comment

        Column {
            spacing: 12

            Item {
                width: parent.width
                height: Math.max(36, words.height)
                opacity: root.form.hidesComment ? 0.45 : 1

                Rectangle {
                    id: face
                    anchors.left: parent.left
                    width: 36
                    height: 36
                    radius: 18
                    color: Theme.primaryContainer

                    Label {
                        anchors.centerIn: parent
                        text: root.person[0]
                        font: Theme.font(14, 800)
                        color: Theme.onPrimaryContainer
                        Accessible.ignored: true
                    }
                }
                Column {
                    id: words
                    anchors { left: face.right; leftMargin: 10; right: parent.right }

                    Label {
                        width: parent.width
                        text: root.person
                        font: Theme.font(13, 800)
                    }
                    Label {
                        width: parent.width
                        text: root.question
                        font: Theme.font(13)
                        wrapMode: Text.Wrap
                    }
                }
            }
            Item {
                x: LayoutMirroring.enabled ? 0 : 32
                width: parent.width - 32
                height: Math.max(24, answer.height)
                visible: root.form.hasReply && root.form.preview

                AutoReplyMark {
                    id: mark
                    anchors.left: parent.left
                    size: 24
                }
                Label {
                    id: answer
                    objectName: "auto-reply-preview-reply"
                    anchors { left: mark.right; leftMargin: 10; right: parent.right }
                    text: root.form.preview
                    font: Theme.font(13)
                    wrapMode: Text.Wrap
                }
            }
        }
    }
}
