import QtQuick
import QtQuick.Controls
import Palindorvex.Core

TextField {
    id: root

    icon: "search"
    placeholderText: App.text("جستجو", "Search")
    inputMethodHints: Qt.ImhNoPredictiveText
    Accessible.searchEdit: true
    Keys.onEscapePressed: event => event.accepted = root.length > 0 && (root.clear(), true)

    trailing: ToolButton {
        visible: root.length
        icon.name: "close"
        icon.width: 18
        text: App.text("پاک کردن", "Clear")
        onClicked: root.clear()
    }
}
