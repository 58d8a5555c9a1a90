import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// A button with an arrow behind its text.
Button {
    id: root

    font: Theme.font(14, 800)

    contentItem: Item {
        implicitWidth: label.implicitWidth + (root.text ? 8 : 0) + arrow.width
        implicitHeight: 20

        Label {
            id: label
            anchors { left: parent.left; verticalCenter: parent.verticalCenter }
            width: Math.min(Math.ceil(implicitWidth), parent.width - arrow.width - 8)
            text: root.text
            font: root.font
            color: root.ink
            elide: Text.ElideRight
        }
        AppIcon {
            id: arrow
            anchors { right: parent.right; verticalCenter: parent.verticalCenter }
            icon: "arrow_forward_rounded"
            size: 18
            color: root.ink
        }
    }
}
