import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core

T.Slider {
    id: control

    readonly property color accent: Shown.enabled ? Theme.primary : Theme.alpha(Theme.onSurface, 97)

    implicitWidth: horizontal ? 200 : 40
    implicitHeight: horizontal ? 40 : 200
    padding: 10

    background: Rectangle {
        x: control.horizontal ? control.leftPadding : (control.width - width) / 2
        y: control.horizontal ? (control.height - height) / 2 : control.topPadding
        width: control.horizontal ? control.availableWidth : 4
        height: control.horizontal ? 4 : control.availableHeight
        radius: 2
        color: Theme.alpha(control.accent, 40)

        Rectangle {
            anchors { left: parent.left; bottom: parent.bottom }
            width: control.horizontal ? control.position * parent.width : 4
            height: control.horizontal ? 4 : control.position * parent.height
            radius: 2
            color: control.accent
        }
    }
    handle: Rectangle {
        x: control.horizontal ? control.leftPadding + control.visualPosition * (control.availableWidth - width) : (control.width - width) / 2
        y: control.horizontal ? (control.height - height) / 2 : control.topPadding + control.visualPosition * (control.availableHeight - height)
        width: 20
        height: 20
        radius: 10
        color: control.Shown.enabled ? Theme.primary : Theme.onSurfaceVariant
        border.width: 3
        border.color: Theme.surfaceContainerHighest

        Ink {
            anchors { fill: parent; margins: -8 }
            control: control
            color: Theme.primary
            radius: width / 2
            ringDistance: -6
        }
    }
}
