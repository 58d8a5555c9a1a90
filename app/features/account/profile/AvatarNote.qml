import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// The line below the profile picture: how to change it, or a chip that says what became of the new one.
Rectangle {
    id: root

    required property string text
    required property string icon
    required property color tone
    required property bool isChip

    readonly property real iconSpace: isChip ? 22 : 0

    implicitWidth: words.implicitWidth + iconSpace + 24
    implicitHeight: words.height + 10
    radius: height / 2
    color: isChip ? Theme.alpha(tone, Theme.dark ? 36 : 24) : "transparent"

    AppIcon {
        anchors { left: parent.left; leftMargin: 12; verticalCenter: parent.verticalCenter }
        visible: root.isChip
        icon: root.icon
        size: 16
        color: root.tone
    }
    Label {
        id: words
        anchors {
            left: parent.left
            leftMargin: 12 + root.iconSpace
            right: parent.right
            rightMargin: 12
            verticalCenter: parent.verticalCenter
        }
        text: root.text
        font: Theme.font(12, root.isChip ? 700 : 400)
        color: root.isChip ? Theme.readable(root.tone) : Theme.onSurfaceVariant
        elide: Text.ElideRight
        Accessible.role: root.isChip ? Accessible.AlertMessage : Accessible.StaticText
    }
}
