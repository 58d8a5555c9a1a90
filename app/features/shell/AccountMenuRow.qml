import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core

T.AbstractButton {
    id: root

    property color ink: Theme.onSurface

    implicitHeight: Math.max(44, label.implicitHeight + 16)
    horizontalPadding: 12

    contentItem: Item {
        AppIcon {
            id: picture
            anchors { left: parent.left; verticalCenter: parent.verticalCenter }
            icon: root.icon.name
            size: 20
            color: Qt.colorEqual(root.ink, Theme.onSurface) ? Theme.onSurfaceVariant : root.ink
        }
        ReadingText {
            id: label
            anchors { left: picture.right; leftMargin: 12; right: parent.right; verticalCenter: parent.verticalCenter }
            text: root.text
            font: Theme.font(14, 600)
            color: root.ink
            elide: Text.ElideRight
            horizontalAlignment: Text.AlignLeft
        }
    }
    background: Rectangle {
        radius: 12
        color: Theme.alpha(Theme.primaryContainer, root.hovered ? 140 : 0)

        Ink {
            anchors.fill: parent
            control: root
            color: root.ink
            radius: parent.radius
            hoverAlpha: 0
            ringDistance: -2
        }
    }
}
