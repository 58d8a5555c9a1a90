import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.Notifications
import Palindorvex.Style

// The button that opens what a notification leads to. It is lighter than a
// Button, since a list makes many at once.
T.AbstractButton {
    id: root

    required property notificationRow row

    implicitWidth: implicitContentWidth + leftPadding + rightPadding
    implicitHeight: 36
    horizontalPadding: 12
    spacing: 8
    font: Theme.font(12, 700)
    icon.name: row.actionIcon
    icon.width: 16
    icon.height: 16
    icon.color: Theme.onSecondaryContainer
    text: row.action

    contentItem: ButtonContent {
        control: root
        color: Theme.onSecondaryContainer
    }
    background: Rectangle {
        radius: 10
        color: Theme.alpha(Theme.primary, 26)

        Ink {
            anchors.fill: parent
            control: root
            color: Theme.primary
            radius: parent.radius
        }
    }
}
