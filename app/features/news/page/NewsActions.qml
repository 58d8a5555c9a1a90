import QtQuick
import QtQuick.Controls
import QtQuick.Layouts
import Palindorvex.Core
import Palindorvex.News

// The buttons for a new watch and for the introduction.
RowLayout {
    id: root

    required property NewsController news

    signal guideWanted

    spacing: 8

    Button {
        objectName: "news-new"
        Layout.fillWidth: true
        busy: root.news.busy.includes("newWatch")
        icon.name: "plus"
        text: App.text("پایش جدید", "New watch")
        onClicked: root.news.newWatch()
    }
    Button {
        objectName: "news-guide"
        outlined: true
        icon.name: "help"
        text: App.text("راهنما", "Guide")
        onClicked: root.guideWanted()
    }
}
