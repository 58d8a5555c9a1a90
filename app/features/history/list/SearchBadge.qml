import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// Shows the words that the list is searched for, with a button that ends the search.
Rectangle {
    id: root

    required property string search

    // The badge stays in sight for a moment after the search has ended.
    property string words

    signal cleared

    onSearchChanged: if (search) words = search

    anchors.left: parent?.left
    width: Math.min(parent?.width ?? 0, Math.ceil(label.implicitWidth) + 78)
    implicitHeight: 40
    radius: 10
    color: Theme.primaryContainer

    AppIcon {
        id: sign
        anchors { left: parent.left; leftMargin: 12; verticalCenter: parent.verticalCenter }
        icon: "search"
        size: 16
        color: Theme.onPrimaryContainer
    }
    Label {
        id: label
        anchors {
            left: sign.right
            leftMargin: 8
            right: clear.left
            rightMargin: 2
            verticalCenter: parent.verticalCenter
        }
        text: App.text("نتایج «%1»", "Results for “%1”").arg(root.words)
        font: Theme.font(13, 600)
        color: Theme.onPrimaryContainer
        elide: Text.ElideRight
    }
    ToolButton {
        id: clear
        objectName: "clearSearch"
        anchors { right: parent.right; verticalCenter: parent.verticalCenter }
        icon.name: "close"
        icon.width: 18
        text: App.text("پاک کردن جستجو", "Clear search")
        onClicked: root.cleared()
    }
}
