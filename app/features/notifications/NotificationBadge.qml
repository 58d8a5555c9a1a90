import QtQuick
import Palindorvex.Core
import Palindorvex.Notifications

// The icon of a notification's messenger or kind, with a dot while the notification is unread.
IconTile {
    id: root

    required property notificationRow row
    property real dotSize: 12

    messenger: row.messenger
    icon: row.icon
    tint: Theme.dark ? row.darkAccent : row.lightAccent

    Rectangle {
        anchors { left: parent.left; top: parent.top; margins: -root.dotSize / 4 }
        width: root.dotSize
        height: root.dotSize
        radius: root.dotSize / 2
        visible: root.row.isUnread
        color: Theme.primary
        border.width: 2
        border.color: Theme.surfaceContainerHighest
    }
}
