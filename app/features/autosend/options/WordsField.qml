import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Autosend

// A list of words to which more can be written.
Column {
    id: root

    required property AutosendWords words
    property alias icon: head.icon
    property alias title: head.title
    property alias explanation: head.explanation
    property string hint
    // They are signs such as "!post", which keep their order within Persian words.
    property bool isLeftToRight

    function shown(word) { return isLeftToRight ? App.leftToRight(word) : word; }
    // The word takes the keyboard with it.
    function remove(word) {
        words.remove(word);
        field.forceActiveFocus();
    }

    spacing: 10

    Item {
        width: parent.width
        height: head.height

        OptionHead {
            id: head
            anchors { left: parent.left; right: count.left; rightMargin: 12 }
        }
        Label {
            id: count
            anchors { right: parent.right; top: parent.top; topMargin: 2 }
            text: root.words.count
            font: Theme.labelSmall
            color: Theme.onSurfaceVariant
        }
    }
    Flow {
        width: parent.width
        visible: root.words.fixedWords.length + root.words.list.length > 0
        spacing: 6

        Repeater {
            model: root.words.fixedWords

            WordChip {
                required property string modelData

                objectName: "autosend-fixed-keyword-" + modelData
                isFixed: true
                text: App.leftToRight(modelData)
            }
        }
        Repeater {
            model: root.words.list

            WordChip {
                required property string modelData

                text: root.shown(modelData)
                onClicked: root.remove(modelData)
            }
        }
    }
    TextField {
        id: field
        objectName: root.objectName + "-field"
        width: parent.width
        visible: root.words.canAdd
        topPadding: 10
        bottomPadding: 10
        font: Theme.bodyMedium
        maximumLength: root.words.longest
        placeholderText: root.shown(root.hint)
        text: root.words.draft
        error: root.words.error
        Accessible.name: root.title + "، " + placeholderText
        onTextEdited: {
            root.words.draft = text;
            if (/[,،]/.test(text))
                root.words.addDraft();
        }
        onAccepted: root.words.addDraft()

        trailing: Button {
            implicitHeight: 34
            flat: true
            icon.name: "plus"
            icon.width: 16
            text: App.text("اضافه کن", "Add")
            Accessible.description: root.title
            onClicked: {
                root.words.addDraft();
                field.forceActiveFocus();
            }
        }
    }
}
