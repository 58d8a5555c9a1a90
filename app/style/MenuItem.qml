import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core

T.MenuItem {
    id: control

    // Set for an action that deletes something, which is shown in red.
    property bool destructive

    readonly property color ink: !enabled ? Theme.alpha(Theme.onSurface, 97) : destructive ? Theme.error : Theme.onSurface

    implicitWidth: Math.max(168, implicitContentWidth + leftPadding + rightPadding)
    implicitHeight: visible ? 40 : 0
    horizontalPadding: 12
    spacing: 12
    font: Theme.bodyMedium
    icon.width: 20
    icon.height: 20
    icon.color: destructive ? ink : Theme.alpha(Theme.onSurface, enabled ? 180 : 97)

    contentItem: RowContent {
        control: control
        color: control.ink
        endSpace: control.checkable || control.subMenu ? 28 : 0
    }
    indicator: AppIcon {
        x: control.mirrored ? control.leftPadding : control.width - width - control.rightPadding
        anchors.verticalCenter: parent ? parent.verticalCenter : undefined
        visible: control.checkable && control.checked
        icon: visible ? "check" : ""
        size: 18
        color: Theme.primary
    }
    arrow: AppIcon {
        x: control.mirrored ? control.leftPadding : control.width - width - control.rightPadding
        anchors.verticalCenter: parent ? parent.verticalCenter : undefined
        visible: control.subMenu
        icon: visible ? "chevron_right_rounded" : ""
        size: 20
    }
    background: Rectangle {
        radius: 8
        color: control.highlighted ? Theme.alpha(control.destructive ? Theme.error : Theme.primary, 18) : "transparent"

        Ink {
            anchors.fill: parent
            control: control
            color: control.ink
            radius: parent.radius
            hoverAlpha: 0
        }
    }
}
