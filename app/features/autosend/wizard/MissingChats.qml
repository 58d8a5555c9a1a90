import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// Says what is missing before the user can go on, with a button that leads to the messengers.
Rectangle {
    id: root

    property alias icon: sign.icon
    property alias title: title.text
    property alias text: words.text
    default property alias more: place.data

    signal messengersWanted

    width: parent?.width ?? 0
    implicitHeight: column.height + 32
    radius: 12
    color: Theme.alpha(Theme.tertiary, Theme.dark ? 30 : 18)
    border.width: 1
    border.color: Theme.alpha(Theme.tertiary, 70)

    AppIcon {
        id: sign
        anchors { left: parent.left; leftMargin: 16; top: parent.top; topMargin: 17 }
        size: 20
        color: Theme.tertiary
    }
    Column {
        id: column
        anchors { left: sign.right; leftMargin: 12; right: parent.right; rightMargin: 16 }
        y: 16
        spacing: 10

        Label {
            id: title
            width: parent.width
            visible: text
            font: Theme.font(14, 800)
            wrapMode: Text.Wrap
        }
        Label {
            id: words
            width: parent.width
            font: Theme.font(13)
            lineHeight: 1.25
            wrapMode: Text.Wrap
        }
        Column {
            id: place
            width: parent.width
            visible: children.length
            spacing: 10
        }
        Button {
            objectName: "autosend-to-messengers"
            anchors.left: parent.left
            outlined: true
            icon.name: "add_link_rounded"
            text: App.text("رفتن به پیام‌رسان‌ها", "Go to Messengers")
            onClicked: root.messengersWanted()
        }
    }
}
