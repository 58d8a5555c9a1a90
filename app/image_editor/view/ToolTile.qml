import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.ImageEditor

// A button with an icon over its name, for a tool or for one way of using it.
T.AbstractButton {
    id: control

    property real minimumWidth: 72
    readonly property color color: !enabled ? Qt.alpha(EditorColors.quietInk, 0.4) : checked ? EditorColors.accent : hovered ? EditorColors.ink : EditorColors.quietInk

    implicitWidth: Math.max(minimumWidth, label.implicitWidth + 16)
    implicitHeight: 60
    font: Theme.font(12, 600)
    Accessible.name: text

    contentItem: Item {
        AppIcon {
            anchors.horizontalCenter: parent.horizontalCenter
            y: 9
            visible: icon
            icon: control.icon.name
            size: 22
            color: control.color
        }
        Text {
            id: label
            anchors.horizontalCenter: parent.horizontalCenter
            y: control.icon.name ? 35 : (parent.height - height) / 2
            text: control.text
            textFormat: Text.PlainText
            font: control.font
            color: control.color
        }
    }
    background: Rectangle {
        radius: 12
        color: control.checked ? EditorColors.raised : "transparent"

        Ink {
            anchors.fill: parent
            control: control
            color: control.color
            radius: 12
            ringDistance: -3
        }
    }
}
