import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Notifications

// Opens what the notification leads to. Stands out on read and unread cards alike.
Button {
    id: root

    required property notificationRow row

    implicitHeight: 36
    leftPadding: 12
    rightPadding: 12
    tonal: true
    font: Theme.font(12, 700)
    icon.name: row.actionIcon
    icon.width: 16
    icon.height: 16
    text: row.action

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
