import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// A hint about what the user chooses, with an icon before it.
Item {
    id: root

    property alias text: label.text

    width: parent?.width ?? 0
    implicitHeight: label.height

    AppIcon {
        anchors { left: parent.left; top: parent.top; topMargin: 1 }
        icon: "info"
        size: 15
        color: Theme.primary
    }
    Label {
        id: label
        anchors { left: parent.left; leftMargin: 22; right: parent.right }
        font: Theme.font(12)
        color: Theme.onSurfaceVariant
        lineHeight: 1.25
        wrapMode: Text.Wrap
    }
}
