import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// The title of a card, with an icon before it.
Item {
    id: root

    property alias icon: tile.icon
    property alias text: label.text
    // What stands at the end of the row, such as a button.
    default property alias trailing: place.data

    width: parent?.width ?? 0
    implicitHeight: 36

    IconTile {
        id: tile
        anchors { left: parent.left; verticalCenter: parent.verticalCenter }
        size: 36
    }
    Label {
        id: label
        anchors { left: tile.right; leftMargin: 12; right: place.left; rightMargin: 8; verticalCenter: parent.verticalCenter }
        font: Theme.font(15, 900)
        elide: Text.ElideRight
        Accessible.role: Accessible.Heading
        Accessible.name: text
    }
    Row {
        id: place
        anchors { right: parent.right; verticalCenter: parent.verticalCenter }
    }
}
