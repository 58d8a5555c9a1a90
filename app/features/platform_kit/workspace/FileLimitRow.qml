import QtQuick
import QtQuick.Controls
import Palindorvex.Core

Item {
    id: root

    property string icon
    property string label
    property string limit

    implicitHeight: Math.max(30, words.height)
    visible: limit

    IconTile {
        id: tile
        anchors { left: parent.left; verticalCenter: parent.verticalCenter }
        size: 30
        iconSize: 16
        icon: root.icon
    }
    Label {
        id: words
        anchors {
            left: tile.right
            leftMargin: 10
            right: amount.left
            rightMargin: 8
            verticalCenter: parent.verticalCenter
        }
        text: root.label
        font: Theme.font(13)
        wrapMode: Text.Wrap
    }
    Label {
        id: amount
        anchors { right: parent.right; verticalCenter: parent.verticalCenter }
        text: root.limit
        font: Theme.font(13, 800)
    }
}
