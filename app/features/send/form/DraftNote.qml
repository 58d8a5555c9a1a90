import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// Tells that the message of an earlier visit is back.
Rectangle {
    id: root

    required property string text

    signal discarded
    signal closed

    implicitHeight: 48
    radius: 12
    color: Theme.alpha(Theme.primary, Theme.dark ? 36 : 16)
    border.color: Theme.alpha(Theme.primary, 50)
    Accessible.role: Accessible.AlertMessage
    Accessible.name: words.text

    AppIcon {
        id: mark
        anchors { left: parent.left; leftMargin: 14; verticalCenter: parent.verticalCenter }
        icon: "history_edu_rounded"
        color: Theme.primary
    }
    Label {
        id: words
        anchors { left: mark.right; leftMargin: 10; right: discard.left; rightMargin: 8; verticalCenter: parent.verticalCenter }
        text: root.text
        font: Theme.font(13, 600)
        wrapMode: Text.Wrap
        maximumLineCount: 2
        elide: Text.ElideRight
    }
    Button {
        id: discard
        objectName: "draft-discard"
        anchors { right: close.left; verticalCenter: parent.verticalCenter }
        flat: true
        text: App.text("پاک کن", "Start fresh")
        onClicked: root.discarded()
    }
    ToolButton {
        id: close
        objectName: "draft-close"
        anchors { right: parent.right; rightMargin: 4; verticalCenter: parent.verticalCenter }
        icon.name: "close"
        text: App.text("بستن", "Close")
        onClicked: root.closed()
    }
}
