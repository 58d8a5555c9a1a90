import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Support

// The status of a ticket: a dot and a word in the colour of the status.
Item {
    id: root

    required property ticketStatus status

    readonly property color tint: status.isQuiet ? Theme.onSurfaceVariant : status.color

    implicitWidth: label.implicitWidth + 14
    implicitHeight: label.height

    Rectangle {
        anchors { left: parent.left; verticalCenter: parent.verticalCenter }
        width: 8
        height: 8
        radius: 4
        color: root.tint
    }
    Label {
        id: label
        anchors { right: parent.right; verticalCenter: parent.verticalCenter }
        text: root.status.label
        font: Theme.font(12, 700)
        color: Theme.readable(root.tint)
    }
}
