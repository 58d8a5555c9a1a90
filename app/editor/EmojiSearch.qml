import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.Style

FocusScope {
    id: root

    property alias text: input.text

    signal closed()
    // The user wants to go on to the emoji that were found, by keyboard.
    signal resultsWanted()

    onVisibleChanged: input.clear()

    ToolButton {
        id: back
        anchors { left: parent.left; leftMargin: 4; verticalCenter: parent.verticalCenter }
        icon { name: "arrow_back_rounded"; width: 20; height: 20; color: Theme.alpha(Theme.onSurface, 140) }
        Accessible.name: App.text("بستن جستجو", "Close the search")
        onClicked: root.closed()
    }
    T.TextField {
        id: input
        objectName: "emojiSearchField"
        anchors { left: back.right; leftMargin: 4; right: parent.right; rightMargin: 12; verticalCenter: parent.verticalCenter }
        height: 40
        focus: true
        font: Theme.font(13)
        color: Theme.onSurface
        selectionColor: Theme.alpha(Theme.primary, 80)
        selectedTextColor: Theme.onSurface
        horizontalAlignment: TextInput.AlignLeft
        verticalAlignment: TextInput.AlignVCenter
        selectByMouse: true
        Accessible.name: placeholder.text
        cursorDelegate: TextCursor {
            field: input
        }
        Keys.onEscapePressed: root.closed()
        Keys.onDownPressed: root.resultsWanted()
        onAccepted: root.resultsWanted()

        Text {
            id: placeholder
            visible: !input.length && !input.preeditText
            anchors.fill: parent
            text: "جستجو به انگلیسی"
            font: input.font
            color: Theme.onSurfaceVariant
            horizontalAlignment: Text.AlignLeft
            verticalAlignment: Text.AlignVCenter
        }
    }
    Divider {
        anchors.bottom: parent.bottom
        width: parent.width
        color: Theme.alpha(Theme.outline, 80)
    }
}
