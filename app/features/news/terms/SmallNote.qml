import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// A remark in small letters, beside its icon.
Item {
    property alias icon: sign.icon
    property alias text: label.text

    implicitHeight: label.height

    AppIcon {
        id: sign
        anchors.left: parent.left
        y: 3
        size: 14
        color: Theme.onSurfaceVariant
    }
    Label {
        id: label
        anchors { left: sign.right; leftMargin: 6; right: parent.right }
        font: Theme.bodySmall
        color: Theme.onSurfaceVariant
        lineHeight: 1.25
        wrapMode: Text.Wrap
    }
}
