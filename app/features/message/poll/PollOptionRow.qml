import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Message

Item {
    id: root

    required property pollOption row
    required property int index
    property bool canRemove
    readonly property Item field: input

    signal written(string text)
    signal removed()
    // The user has pressed the enter key in the option.
    signal entered()

    function edit() { input.forceActiveFocus(); }

    implicitHeight: input.height

    Rectangle {
        id: badge
        anchors { left: parent.left; verticalCenter: parent.verticalCenter }
        width: 28
        height: 28
        radius: 14
        color: Theme.alpha(ChatTokens.accent, 22)

        Label {
            anchors.centerIn: parent
            text: root.row.number
            font: Theme.font(13, 800)
            color: ChatTokens.accent
        }
    }
    TextField {
        id: input
        objectName: "poll-option-" + root.index
        anchors {
            left: badge.right
            leftMargin: 10
            right: parent.right
            rightMargin: root.canRemove ? remove.width + 2 : 0
        }
        topPadding: 11
        bottomPadding: 11
        font: Theme.bodyMedium
        placeholderText: App.text("گزینه ", "Option ") + root.row.number
        text: root.row.text
        onTextChanged: root.written(text)
        Keys.onReturnPressed: event => event.modifiers & ~Qt.KeypadModifier ? event.accepted = false : root.entered()
        Keys.onEnterPressed: event => event.modifiers & ~Qt.KeypadModifier ? event.accepted = false : root.entered()

        trailing: ChatLabel {
            visible: text
            rightPadding: 8
            look: ChatTokens.meta
            text: limit.counter
        }

        CharacterLimit {
            id: limit
            field: input
            most: 100
        }
    }
    ToolButton {
        id: remove
        objectName: "poll-remove-option-" + root.index
        anchors { right: parent.right; rightMargin: -4; verticalCenter: parent.verticalCenter }
        visible: root.canRemove
        icon.name: "remove_circle_outline_rounded"
        icon.width: 20
        icon.height: 20
        icon.color: Theme.alpha(Theme.onSurface, 130)
        text: App.text("حذف گزینه", "Remove option")
        onClicked: root.removed()
    }
}
