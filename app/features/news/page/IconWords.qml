import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// A fact in a few words, with its icon. No wider than the maximum.
Item {
    id: root

    property string icon
    property string text
    property real maximumWidth: Infinity
    // Room to the next one.
    property real gap: 10

    implicitWidth: label.width + 18 + gap
    implicitHeight: label.height

    AppIcon {
        id: sign
        anchors { left: parent.left; verticalCenter: parent.verticalCenter }
        icon: root.icon
        size: 14
        color: Theme.onSurfaceVariant
    }
    Label {
        id: label
        anchors { left: sign.right; leftMargin: 4; verticalCenter: parent.verticalCenter }
        width: Math.min(Math.ceil(implicitWidth), root.maximumWidth - 18)
        text: root.text
        font: Theme.bodySmall
        color: Theme.onSurfaceVariant
        elide: Text.ElideRight
    }
}
