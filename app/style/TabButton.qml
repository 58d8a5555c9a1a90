import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core

T.TabButton {
    id: control

    readonly property color ink: !Shown.enabled ? Theme.alpha(Theme.onSurface, 97) : checked ? Theme.primary : Theme.onSurfaceVariant

    implicitWidth: implicitContentWidth + leftPadding + rightPadding
    implicitHeight: 44
    horizontalPadding: 16
    spacing: 8
    // The current tab has no bolder letters: they would change its width, and the line below the tabs would fly in from
    // beyond the page's edge.
    font: Theme.font(14, 600)
    icon.width: 18
    icon.height: 18
    icon.color: ink

    contentItem: ButtonContent {
        control: control
        color: control.ink
    }
    background: Rectangle {
        radius: 8
        color: "transparent"
        Ink {
            anchors { fill: parent; bottomMargin: 3 }
            control: control
            color: Theme.primary
            radius: parent.radius
            ringDistance: -2
        }
    }
}
