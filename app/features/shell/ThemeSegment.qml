import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core

T.AbstractButton {
    id: root

    readonly property color ink: checked ? Theme.primary : Theme.onSurfaceVariant

    Accessible.role: Accessible.RadioButton
    Accessible.checkable: true
    Accessible.checked: checked

    contentItem: Item {
        Row {
            anchors.centerIn: parent
            spacing: 6

            AppIcon {
                anchors.verticalCenter: parent.verticalCenter
                icon: root.icon.name
                size: 16
                color: root.ink
            }
            Text {
                anchors.verticalCenter: parent.verticalCenter
                text: root.text
                font: Theme.font(12, 600)
                color: root.ink
            }
        }
    }
    background: Rectangle {
        radius: 9
        color: root.checked ? Theme.primaryContainer : "transparent"

        Ink {
            anchors.fill: parent
            control: root
            color: Theme.primary
            radius: parent.radius
            ringDistance: -1
        }
    }
}
