import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Notifications

// The line above a notification's title: the messenger or the kind, and when the notification came.
Row {
    id: root

    required property notificationRow row

    spacing: 8

    Label {
        width: Math.min(implicitWidth, root.width - time.width - root.spacing)
        text: root.row.label
        font: Theme.font(11, 800)
        color: Theme.readable(Theme.dark ? root.row.darkAccent : root.row.lightAccent)
        elide: Text.ElideRight
    }
    Label {
        id: time
        text: root.row.time
        font: Theme.labelSmall
        color: Theme.onSurfaceVariant
    }
}
