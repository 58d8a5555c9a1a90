import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core

Rectangle {
    id: root

    required property T.AbstractButton control

    readonly property bool on: control.checked
    // The place of the knob, 0 at the left and 1 at the right. A Switch has such a place, because it can be
    // dragged; a SwitchDelegate is only pressed.
    readonly property real position: control.visualPosition ?? (on === control.mirrored ? 0 : 1)

    implicitWidth: 44
    implicitHeight: 26
    radius: 13
    opacity: control.Shown.enabled ? 1 : 0.45
    color: on ? control.accent ?? Theme.primary : Theme.surfaceContainerHigh
    border.width: on ? 0 : 1.6
    border.color: Theme.alpha(Theme.onSurfaceVariant, 110)

    Rectangle {
        readonly property real travel: parent.width - 26

        x: 13 - width / 2 + root.position * travel
        anchors.verticalCenter: parent.verticalCenter
        width: root.on || root.control.down ? 18 : 14
        height: width
        radius: width / 2
        color: root.on ? Theme.onPrimary : Theme.onSurfaceVariant

        Behavior on x {
            enabled: !root.control.down
            NumberAnimation {
                duration: Theme.duration(150)
                easing.type: Easing.OutCubic
            }
        }
        Behavior on width {
            NumberAnimation {
                duration: Theme.duration(150)
            }
        }
    }
    Ink {
        anchors.fill: parent
        // A row shows presses and focus on its whole background, and not here.
        control: root.control.background ? null : root.control
        color: root.on ? Theme.onPrimary : Theme.onSurface
        radius: parent.radius
        splashAlpha: 0
    }
}
