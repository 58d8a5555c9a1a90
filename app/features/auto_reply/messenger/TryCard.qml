import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.AutoReply

// The card in which the user tries what a message would be answered. Nothing is sent to anybody.
RaisedCard {
    id: root

    required property AutoReplyTrial trial

    transform: Entrance { place: 1 }

    Column {
        width: parent.width
        spacing: 12

        CardHead {
            icon: "sparkles"
            text: App.text("امتحان کن", "Try it")
        }
        Flow {
            width: parent.width
            spacing: 8

            Repeater {
                model: root.trial.triggers

                ChoiceChip {
                    required property autoReplyTriggerChoice modelData

                    objectName: "auto-reply-try-" + modelData.key
                    checkable: false
                    checked: modelData.isChosen
                    icon.name: modelData.icon
                    text: modelData.title
                    onClicked: root.trial.trigger = modelData.key
                }
            }
        }
        Item {
            width: parent.width
            height: field.height

            TextField {
                id: field
                objectName: "auto-reply-try-text"
                anchors { left: parent.left; right: button.left; rightMargin: 8 }
                placeholderText: App.text("یه پیام نمونه بنویس", "Type a sample message")
                onAccepted: root.trial.submit(text)
            }
            Button {
                id: button
                objectName: "auto-reply-try"
                anchors.right: parent.right
                width: height
                height: field.height
                horizontalPadding: 0
                tonal: true
                busy: root.trial.isRunning
                icon.name: "send"
                Accessible.name: App.text("امتحان کن", "Try it")
                ToolTip.text: Accessible.name
                ToolTip.visible: hovered
                ToolTip.delay: 500
                onClicked: root.trial.submit(field.text)
            }
        }
        Unfolding {
            width: parent.width
            isOpen: root.trial.hasResult

            Column {
                width: parent.width
                spacing: 8

                Label {
                    objectName: root.trial.isMatch ? "auto-reply-try-match" : "auto-reply-try-none"
                    width: parent.width
                    text: root.trial.title
                    font: Theme.font(13, 700)
                    color: root.trial.isMatch ? Theme.onSurface : Theme.onSurfaceVariant
                    wrapMode: Text.Wrap
                    Accessible.role: Accessible.AlertMessage
                    Accessible.name: text
                }
                Item {
                    width: parent.width
                    height: answer.height
                    visible: root.trial.isMatch

                    ReplyBubble {
                        id: answer
                        objectName: "auto-reply-try-reply"
                        anchors.right: parent.right
                        isVivid: true
                        maximumLines: 20
                        maximumWidth: parent.width
                        text: root.trial.reply
                    }
                }
            }
        }
    }
}
