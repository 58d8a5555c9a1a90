import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core

T.AbstractButton {
    id: root

    readonly property color ink: checked ? Theme.onPrimary : hovered ? Theme.primary : Theme.onSurfaceVariant

    implicitHeight: column.height + 28
    Accessible.role: Accessible.RadioButton
    Accessible.checkable: true
    Accessible.checked: checked

    contentItem: Item {
        Column {
            id: column
            anchors.centerIn: parent
            spacing: 8

            AppIcon {
                anchors.horizontalCenter: parent.horizontalCenter
                icon: root.icon.name
                size: 24
                color: root.ink
                scale: root.hovered && !root.checked ? 1.12 : 1

                Behavior on scale {
                    NumberAnimation { duration: Theme.duration(150) }
                }
            }
            Text {
                anchors.horizontalCenter: parent.horizontalCenter
                text: root.text
                font: Theme.font(13, 700)
                color: root.ink
            }
        }
    }
    background: Rectangle {
        radius: 12
        color: root.checked ? Theme.primary : Theme.alpha(Theme.primary, root.hovered ? 20 : 0)

        Behavior on color {
            ColorAnimation { duration: Theme.duration(180) }
        }
        Ink {
            anchors.fill: parent
            control: root
            color: root.ink
            radius: parent.radius
        }
    }
}
