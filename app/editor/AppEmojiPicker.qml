import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Editor

// A panel of emoji with categories, the recently used ones, skin tones and a search. Give it a height; it
// fills the width that it gets.
FocusScope {
    id: root

    property color accent: Theme.primary
    // Whether there is a button that deletes, again and again while it is held.
    property bool erasable
    // The radius of the panel's corners.
    property real radius

    readonly property color ink: Theme.alpha(Theme.onSurface, 140)
    property bool searching
    // Who had the keyboard before the search: the text in which somebody writes, or a control of this panel.
    property Item writing

    signal picked(string emoji)
    signal backspace()

    implicitWidth: 320
    implicitHeight: 300
    onPicked: emoji => model.use(emoji)
    onSearchingChanged: {
        if (searching)
            writing = Window.activeFocusItem;
        (searching ? search : writing ? writing : grid).forceActiveFocus();
    }

    EmojiModel {
        id: model
        searched: root.searching ? search.text : ""
    }
    Rectangle {
        anchors.fill: parent
        color: Theme.surface
        radius: root.radius
    }

    EmojiCategories {
        id: categories
        visible: !root.searching
        width: parent.width
        current: model.category
        accent: root.accent
        onChosen: category => model.category = category
    }
    EmojiSearch {
        id: search
        visible: root.searching
        width: parent.width
        height: categories.height
        onClosed: root.searching = false
        onResultsWanted: grid.forceActiveFocus(Qt.TabFocusReason)
    }

    EmojiGrid {
        id: grid
        anchors { top: categories.bottom; bottom: keys.top; left: parent.left; right: parent.right }
        focus: true
        emojis: model
        onPicked: emoji => root.picked(emoji)
    }
    Label {
        visible: model.count === 0
        anchors.centerIn: grid
        width: grid.width - 32
        text: root.searching ? App.text("ایموجی‌ای پیدا نشد", "No emoji found") : "هنوز ایموجی‌ای انتخاب نکرده‌اید"
        font: Theme.font(13)
        color: Theme.onSurfaceVariant
        horizontalAlignment: Text.AlignHCenter
        wrapMode: Text.Wrap
    }

    Item {
        id: keys
        anchors.bottom: parent.bottom
        width: parent.width
        height: 44

        ToolButton {
            objectName: "emojiSearch"
            anchors { left: parent.left; leftMargin: 4; verticalCenter: parent.verticalCenter }
            icon { name: "search_rounded"; width: 20; height: 20; color: root.ink }
            text: "جستجو"
            onClicked: root.searching = !root.searching
        }
        ToolButton {
            id: eraser
            objectName: "emojiBackspace"
            visible: root.erasable
            anchors { right: parent.right; rightMargin: 4; verticalCenter: parent.verticalCenter }
            icon { name: "backspace_outlined"; width: 20; height: 20; color: root.ink }
            Accessible.name: App.text("پاک کردن", "Delete")
            onClicked: root.backspace()
            onPressAndHold: repeating.start()
            onDownChanged: if (!down) repeating.stop()
        }
        Timer {
            id: repeating
            interval: 90
            repeat: true
            onTriggered: root.backspace()
        }
    }
}
