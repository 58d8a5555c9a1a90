import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core

// The box with a tick, for check boxes and rows that can be ticked.
Rectangle {
    id: root

    required property T.AbstractButton control
    property int checkState: control.checked ? Qt.Checked : Qt.Unchecked

    readonly property bool filled: checkState !== Qt.Unchecked

    implicitWidth: 20
    implicitHeight: 20
    radius: 6
    color: !filled ? "transparent" : control.Shown.enabled ? Theme.primary : Theme.alpha(Theme.onSurface, 60)
    border.width: 1.6
    border.color: !control.Shown.enabled ? Theme.outline : filled ? Theme.primary : Theme.alpha(Theme.onSurfaceVariant, 150)

    AppIcon {
        anchors.centerIn: parent
        icon: root.checkState === Qt.PartiallyChecked ? "remove_rounded" : "check_rounded"
        size: 16
        color: Theme.onPrimary
        scale: root.filled ? 1 : 0

        Behavior on scale {
            enabled: root.visible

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
