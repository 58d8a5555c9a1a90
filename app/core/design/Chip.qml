import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// A short mark on something: a kind, a state, a number. ChoiceChip is the one to press.
Rectangle {
    id: root

    property string text
    property string icon
    property color ink: Theme.onPrimaryContainer

    readonly property real iconSpace: icon ? 18 : 0

    implicitWidth: label.implicitWidth + iconSpace + 16
    implicitHeight: 24
    radius: 8
    color: Theme.primaryContainer

    Row {
        anchors.centerIn: parent
        spacing: 4

        AppIcon {
            anchors.verticalCenter: parent.verticalCenter
            visible: root.icon
            icon: root.icon
            size: 14
            color: root.ink
        }
        Label {
            id: label
            anchors.verticalCenter: parent.verticalCenter
            width: Math.min(Math.ceil(implicitWidth), root.width - root.iconSpace - 16)
            text: root.text
            font: Theme.font(12, 600)
            color: Theme.readable(root.ink)
            elide: Text.ElideRight
        }
    }
}
