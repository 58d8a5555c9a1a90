import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.AutoReply

// The words that a message must have one of, and the field for the next ones.
Column {
    id: root

    required property AutoReplyForm form

    function add() {
        form.addWord();
        field.forceActiveFocus();
    }
    // The word takes the keyboard with it.
    function remove(word) {
        form.removeWord(word);
        field.forceActiveFocus();
    }

    spacing: 10

    TextField {
        id: field
        objectName: "auto-reply-word-field"
        width: parent.width
        icon: "tag"
        placeholderText: App.text("یه کلمه بنویس", "Type a word")
        text: root.form.word
        onTextEdited: root.form.word = text
        onAccepted: root.form.addWord()

        trailing: Button {
            objectName: "auto-reply-word-add"
            implicitHeight: 34
            tonal: true
            text: App.text("اضافه کن", "Add")
            onClicked: root.add()
        }
    }
    Flow {
        width: parent.width
        visible: root.form.keywords.length > 0
        spacing: 6

        Repeater {
            model: root.form.keywords

            WordChip {
                required property string modelData

                text: modelData
                onClicked: root.remove(modelData)
            }
        }
    }
}
