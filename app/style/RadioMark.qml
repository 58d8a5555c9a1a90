import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core

Rectangle {
    id: root

    required property T.AbstractButton control

    readonly property color ink: !control.Shown.enabled ? Theme.alpha(Theme.onSurface, 60)
                                 : control.checked ? Theme.primary : Theme.alpha(Theme.onSurfaceVariant, 150)

    implicitWidth: 20
    implicitHeight: 20
    radius: 10
    color: "transparent"
    border.width: control.checked ? 2 : 1.6
    border.color: ink

    Rectangle {
        anchors.centerIn: parent
        width: 10
        height: 10
        radius: 5
        color: root.ink
        scale: root.control.checked ? 1 : 0

        Behavior on scale {
            NumberAnimation {
                duration: Theme.duration(150)
                easing.type: Easing.OutCubic
            }
        }
    }
    Ink {
        anchors { fill: parent; margins: -8 }
        // A row shows presses and focus on its whole background, and not here.
        control: root.control.background ? null : root.control
        color: Theme.primary
        radius: width / 2
        splashAlpha: 18
        ringDistance: -3
    }
}
