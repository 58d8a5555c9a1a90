import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.AutoReply

// What a rule does, beside how a person meets it.
Item {
    id: root

    required property AutoReplyForm form

    readonly property bool isWide: width >= 600

    implicitHeight: isWide ? Math.max(main.height, preview.height) : main.height + 16 + preview.height

    Column {
        id: main
        anchors.left: parent.left
        width: root.isWide ? 0.6 * (parent.width - 16) : parent.width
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
        }
    }
    Column {
        id: preview
        anchors.right: parent.right
        y: root.isWide ? 0 : main.height + 16
        width: root.isWide ? 0.4 * (parent.width - 16) : parent.width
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
