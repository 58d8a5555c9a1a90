import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core

// A list of words, and the field in which the next one is written.
//
//     WordListField { words: rule.words; icon: "tag"; title: …; explanation: …; hint: … }
Column {
    id: root

    required property WordList words
    property string icon
    property string title
    property string explanation
    property string hint
    // The words are signs such as "!post", which run from left to right within Persian text.
    property bool isLeftToRight
    // The field stands above the words, and stays in sight when the list is full.
    property bool beginsWithField
    property alias fieldIcon: field.icon
    // The colour of the words; transparent for the usual one.
    property color tint: "transparent"
    // The beginning of the object names of words that can't be removed.
    property string fixedName: objectName + "-fixed-"
    // The button at the end of the field.
    property T.AbstractButton adder: Button {
        implicitHeight: 34
        flat: true
        icon.name: "plus"
        icon.width: 16
        text: App.text("اضافه کن", "Add")
        Accessible.description: root.title
    }

    function shown(word) { return isLeftToRight ? App.leftToRight(word) : word; }
    // The removed word had the keyboard, which goes to the field.
    function remove(word) {
        words.remove(word);
        field.forceActiveFocus();
    }

    spacing: 10

    Item {
        width: parent.width
        height: head.height
        visible: root.title

        OptionHead {
            id: head
            anchors { left: parent.left; right: count.left; rightMargin: 12 }
            icon: root.icon
            title: root.title
            explanation: root.explanation
        }
        Label {
            id: count
            anchors { right: parent.right; top: parent.top; topMargin: 2 }
            text: root.words.count
            font: Theme.labelSmall
            color: Theme.onSurfaceVariant
        }
    }
    Loader {
        width: parent.width
        visible: active
        active: !root.beginsWithField && root.words.fixedWords.length + root.words.list.length > 0
        sourceComponent: chips
    }
    TextField {
        id: field
        objectName: root.objectName + "-field"
        width: parent.width
        visible: root.words.isOpen || root.beginsWithField
        enabled: root.words.isOpen
        font: Theme.bodyMedium
        maximumLength: root.words.longest
        placeholderText: root.shown(root.hint)
        text: root.words.draft
        error: root.words.error
        trailing: root.adder
        Accessible.name: [root.title, placeholderText].filter(Boolean).join("، ")
        onTextEdited: {
            root.words.draft = text;
            if (root.words.isWordEnded)
                root.words.addDraft();
        }
        onAccepted: root.words.addDraft()
    }
    Loader {
        width: parent.width
        visible: active
        active: root.beginsWithField && root.words.list.length > 0
        sourceComponent: chips
    }
    Binding {
        target: root.adder
        property: "objectName"
        value: root.objectName + "-add"
    }
    Binding {
        target: root.adder
        property: "enabled"
        value: root.words.isOpen
    }
    Connections {
        target: root.adder
        function onClicked() {
            root.words.addDraft();
            field.forceActiveFocus();
        }
    }
    Component {
        id: chips

        Flow {
            spacing: 6

            Repeater {
                model: root.words.fixedWords

                WordChip {
                    required property string modelData

                    objectName: root.fixedName + modelData
                    isFixed: true
                    text: App.leftToRight(modelData)
                }
            }
            Repeater {
                model: root.words.list

                WordChip {
                    required property string modelData

                    text: root.shown(modelData)
                    tint: root.tint
                    isSuggested: root.words.suggested.includes(modelData)
                    onClicked: root.remove(modelData)
                }
            }
        }
    }
}
