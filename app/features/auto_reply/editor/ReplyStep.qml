import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.AutoReply

// The form's third step: what the rule does, with a preview beside it.
TwoColumns {
    id: root

    required property AutoReplyForm form

    signal accepted

    enough: 600
    spacing: 12

    Loader {
        width: parent.width
        active: root.form.isForComments
        visible: active
        sourceComponent: comments
    }
    Unfolding {
        width: parent.width
        isOpen: root.form.hasReply

        ReplyField {
            width: parent.width
            form: root.form
        }
    }
    TextField {
        objectName: "auto-reply-name"
        width: parent.width
        label: App.text("اسم این پاسخ", "Name of this auto reply")
        placeholderText: App.text("فقط خودت می‌بینیش", "Only you see it")
        maximumLength: 80
        text: root.form.name
        onTextEdited: root.form.name = text
        onAccepted: root.accepted()
    }

    side: Column {
        width: parent.width
        spacing: 8

        Label {
            width: parent.width
            text: App.text("پیش‌نمایش", "Preview")
            font: Theme.font(14, 900)
            Accessible.role: Accessible.Heading
            Accessible.name: text
        }
        ReplyPreview {
            width: parent.width
            form: root.form
        }
    }
    Component {
        id: comments

        Column {
            ReplyOption {
                objectName: "auto-reply-reply-comment"
                width: parent.width
                icon.name: "reply"
                text: App.text("زیر کامنت جواب بده", "Reply under the comment")
                value: root.form.repliesToComment
                onPicked: value => root.form.repliesToComment = value
            }
            ReplyOption {
                objectName: "auto-reply-hide-comment"
                width: parent.width
                icon.name: "minusCircle"
                text: App.text("کامنت رو پنهان کن", "Hide the comment")
                value: root.form.hidesComment
                onPicked: value => root.form.hidesComment = value
            }
        }
    }
}
