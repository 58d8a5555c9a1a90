import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.News

// Gathers words, one by one.
Column {
    id: root

    required property NewsWords words
    property string title
    property string help
    property color tint: Theme.primary

    function add() {
        words.addDraft();
        input.forceActiveFocus();
    }
    // The word takes the keyboard with it.
    function remove(word) {
        words.remove(word);
        input.forceActiveFocus();
    }

    spacing: 8

    Item {
        width: parent.width
        height: heading.height

        Label {
            id: heading
            anchors { left: parent.left; right: counter.left; rightMargin: 8 }
            text: root.title
            font: Theme.font(14, 800)
            wrapMode: Text.Wrap
        }
        Label {
            id: counter
            anchors { right: parent.right; verticalCenter: parent.verticalCenter }
            text: root.words.count
            font: Theme.bodySmall
            color: Theme.onSurfaceVariant
        }
    }
    Label {
        width: parent.width
        text: root.help
        font: Theme.bodySmall
        color: Theme.onSurfaceVariant
        lineHeight: 1.25
        wrapMode: Text.Wrap
    }
    TextField {
        id: input
        objectName: root.objectName + "-input"
        width: parent.width
        enabled: root.words.canAdd
        maximumLength: root.words.longest
        text: root.words.draft
        onTextEdited: root.words.draft = text
        placeholderText: App.text("یه کلمه بنویس، مثلاً بورس", "Type a word, e.g. stocks")
        Accessible.name: root.title + ". " + placeholderText
        onAccepted: root.add()

        trailing: ToolButton {
            objectName: root.objectName + "-add"
            enabled: root.words.canAdd
            icon.name: "plus"
            text: App.text("اضافه کن", "Add")
            onClicked: root.add()
        }
    }
    Flow {
        width: parent.width
        visible: root.words.list.length
        spacing: 6

        Repeater {
            model: root.words.list

            WordTag {
                tint: root.tint
                onRemoved: root.remove(modelData.text)
            }
        }
    }
}
