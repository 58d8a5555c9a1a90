import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// A line about one thing that a linked messenger does, with its state or its switch at the end.
//
//     PanelRow { icon: "send"; text: App.text("ارسال پیام", "Send messages"); PlatformSendingToggle { … } }
Item {
    id: root

    property string icon
    property string text
    default property alias ending: place.data

    implicitHeight: Math.max(32, words.height, place.height)

    AppIcon {
        id: sign
        anchors { left: parent.left; verticalCenter: parent.verticalCenter }
        icon: root.icon
        size: 20
        color: Theme.primary
    }
    Label {
        id: words
        anchors {
            left: sign.right
            leftMargin: 10
            right: place.left
            rightMargin: 8
            verticalCenter: parent.verticalCenter
        }
        text: root.text
        font: Theme.font(13, 700)
        wrapMode: Text.Wrap
    }
    Row {
        id: place
        anchors { right: parent.right; verticalCenter: parent.verticalCenter }
    }
}
