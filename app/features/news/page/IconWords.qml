import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// A short text with its icon. A text that is wider than maximumWidth is cut.
Item {
    id: root

    property string icon
    property string text
    property real maximumWidth: Infinity

    implicitWidth: label.width + 28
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
