import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Rooms

// Stands for a kind of message that this version of the program can't show.
Item {
    id: root

    required property bubbleRow row

    implicitWidth: 56 + Math.max(name.implicitWidth, note.implicitWidth)
    implicitHeight: lines.height + 28

    Rectangle {
        anchors { fill: parent; margins: 4 }
        radius: 14
        color: Theme.alpha(Theme.onSurface, 12)
    }
    AppIcon {
        id: sign
        anchors { left: parent.left; leftMargin: 14; verticalCenter: parent.verticalCenter }
        icon: Specials.kindIcon(root.row.kind)
        size: 18
        color: Theme.alpha(Theme.onSurface, 110)
    }
    Column {
        id: lines
        anchors { left: sign.right; leftMargin: 10; right: parent.right; rightMargin: 14; verticalCenter: parent.verticalCenter }
        spacing: 2

        Label {
            id: name
            width: parent.width
            text: Specials.kindLabel(root.row.kind)
            font: Theme.font(13, 600)
            wrapMode: Text.Wrap
            Accessible.ignored: true
        }
        ChatLabel {
            id: note
            width: parent.width
            look: ChatTokens.meta
            text: App.text("برای دیدن این پیام، برنامه را به‌روز کنید", "Update the application to see this message")
            wrapMode: Text.Wrap
        }
    }
}
