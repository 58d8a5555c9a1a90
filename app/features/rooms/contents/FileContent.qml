import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Rooms

// A file as a row: what it is, its name and its size.
Item {
    id: root

    required property bubbleRow row

    readonly property fileRow file: Files.row(row.message)

    implicitWidth: 42 + 10 + Math.max(name.implicitWidth, details.implicitWidth) + 20
    implicitHeight: 62

    Rectangle {
        id: tile
        anchors { left: parent.left; leftMargin: 10; verticalCenter: parent.verticalCenter }
        width: 42
        height: 42
        radius: 12
        color: Theme.alpha(root.file.color, 28)

        AppIcon {
            anchors.centerIn: parent
            icon: root.file.icon
            size: 21
            color: root.file.color
        }
    }
    Column {
        anchors { left: tile.right; leftMargin: 10; right: parent.right; rightMargin: 10; verticalCenter: parent.verticalCenter }
        spacing: 2

        Label {
            id: name
            width: parent.width
            text: root.file.name
            font: Theme.font(13.5, 700)
            elide: Text.ElideRight
            Accessible.ignored: true
        }
        ChatLabel {
            id: details
            width: parent.width
            look: ChatTokens.caption
            text: root.file.details
            elide: Text.ElideRight
            Accessible.ignored: true
        }
    }
}
