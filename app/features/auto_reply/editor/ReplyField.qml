import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.AutoReply

// The text of a reply, in which a place can stand for the person's name.
Column {
    id: root

    required property AutoReplyForm form

    spacing: 4

    TextArea {
        id: field

        readonly property int longest: 1000

        objectName: "auto-reply-text"
        width: parent.width
        label: App.text("متن جواب", "Your reply")
        // For the button below, which takes the keyboard.
        persistentSelection: true
        text: root.form.reply
        onTextChanged: length > longest ? remove(longest, length) : root.form.reply = text
        Component.onCompleted: cursorPosition = length
    }
    Label {
        width: parent.width
        topPadding: 4
        text: App.text("به‌جای %1 اسم مخاطب میاد.", "%1 becomes the person’s name.").arg(App.leftToRight("{name}"))
        font: Theme.bodySmall
        color: Theme.onSurfaceVariant
        wrapMode: Text.Wrap
    }
    Button {
        objectName: "auto-reply-insert-name"
        anchors.left: parent.left
        flat: true
        icon.name: "user"
        text: App.text("گذاشتن اسم مخاطب", "Add their name")
        onClicked: [field.cursorPosition = root.form.insertName(field.selectionStart, field.selectionEnd), field.forceActiveFocus()]
    }
}
