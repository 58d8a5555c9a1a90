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

    spacing: 10
    Component.onCompleted: words.clearError()

    Connections {
        target: root.words
        function onBegun() { field.clear() }
    }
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
        // By their number: the keyboard stays where a word was removed.
        Repeater {
            model: root.words.list.length

            WordChip {
                required property int index
                readonly property string word: root.words.list[index] ?? ""

                text: root.shown(word)
                onClicked: root.words.remove(word)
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
        error: root.words.error
        Accessible.name: root.title + "، " + placeholderText
        onTextEdited: [root.words.clearError(), /[,،]/.test(text) && root.words.add(text) && clear()]
        onAccepted: root.words.add(text) && clear()

        trailing: Button {
            implicitHeight: 34
            flat: true
            icon.name: "plus"
            icon.width: 16
            text: App.text("اضافه کن", "Add")
            Accessible.description: root.title
            onClicked: [root.words.add(field.text) && field.clear(), field.forceActiveFocus()]
        }
    }
}
