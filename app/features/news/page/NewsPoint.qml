import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// A text that may take several lines, beside its icon.
Item {
    property alias icon: tile.icon
    property alias tint: tile.tint
    property alias text: label.text
    property alias font: label.font
    property alias color: label.color

    implicitHeight: Math.max(tile.height, label.height)

    IconTile {
        id: tile
        anchors.left: parent.left
        size: 30
    }
    Label {
        id: label
        anchors { left: tile.right; leftMargin: 12; right: parent.right }
        y: Math.max(0, (tile.height - height) / 2)
        lineHeight: 1.25
        wrapMode: Text.Wrap
    }
}
