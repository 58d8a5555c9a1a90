import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.Shell

T.AbstractButton {
    id: root

    required property socialLink link

    implicitWidth: 30
    implicitHeight: 30
    text: link.name
    Accessible.role: Accessible.Link
    onClicked: App.openWebPage(link.url)

    ToolTip.text: text
    ToolTip.delay: 500
    ToolTip.visible: hovered && !down

    transform: Translate {
        y: root.hovered ? -2 : 0

        Behavior on y {
            NumberAnimation {
                duration: Theme.duration(150)
                easing.type: Easing.OutCubic
            }
        }
    }
    contentItem: Item {
        AppIcon {
            anchors.centerIn: parent
            icon: root.link.icon
            size: 15
            color: root.hovered ? Theme.primary : Theme.onSurfaceVariant
        }
    }
    background: Rectangle {
        radius: 9
        color: Theme.surfaceContainerHighest
        border.width: 1
        border.color: root.hovered ? Theme.primary : Theme.outline

        Behavior on border.color {
            ColorAnimation {
                duration: Theme.duration(150)
            }
        }
        SoftShadow {
            anchors.fill: parent
            z: -1
            visible: root.hovered && !Theme.dark
            blur: 10
            offset: 3
            color: Theme.alpha(Theme.primary, 40)
        }
        Ink {
            anchors.fill: parent
            control: root
            color: Theme.primary
            radius: parent.radius
            hoverAlpha: 0
        }
    }
}
