import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core

// A tile that works as a check box. Whoever uses it changes `isChosen` when it is pressed.
T.AbstractButton {
    id: root

    property bool isChosen

    implicitWidth: 160
    implicitHeight: Math.max(62, implicitContentHeight + topPadding + bottomPadding)
    padding: 10
    Accessible.role: Accessible.CheckBox
    Accessible.checkable: true
    Accessible.checked: isChosen

    background: Rectangle {
        radius: 12
        color: root.isChosen ? Theme.alpha(Theme.primary, 18) : Theme.surfaceContainerHigh
        border.width: root.isChosen ? 1.5 : 1
        border.color: root.isChosen ? Theme.primary : Theme.outline

        Behavior on color {
            ColorAnimation { duration: Theme.duration(150) }
        }
        Behavior on border.color {
            ColorAnimation { duration: Theme.duration(150) }
        }
        Ink {
            anchors.fill: parent
            control: root
            color: Theme.primary
            radius: parent.radius
        }
    }
}
