import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.Notifications

// A notification in the panel below the bell.
T.AbstractButton {
    id: root

    required property notificationRow row
    required property int index

    implicitHeight: Math.max(badge.height, texts.height) + 24
    horizontalPadding: 16
    verticalPadding: 12
    Accessible.name: row.spoken

    background: Rectangle {
        color: root.row.isUnread ? Theme.alpha(Theme.primary, 12) : "transparent"

        Divider {
            x: 16
            width: parent.width - 32
            visible: root.index > 0
        }
        Ink {
            anchors.fill: parent
            control: root
            color: Theme.primary
            ringDistance: -2
        }
    }
    contentItem: Item {
        NotificationBadge {
            id: badge
            anchors.left: parent.left
            size: 36
            dotSize: 10
            row: root.row
        }
        Column {
            id: texts
            anchors { left: badge.right; leftMargin: 12; right: parent.right }
            spacing: 2

            NotificationHeadline {
                width: parent.width
                row: root.row
            }
            Label {
                width: parent.width
                text: root.row.title
                textFormat: Text.PlainText
                font: Theme.font(14, root.row.isUnread ? 800 : 600)
                color: Theme.onSurface
                wrapMode: Text.Wrap
                maximumLineCount: 2
                elide: Text.ElideRight
                horizontalAlignment: Text.AlignLeft
            }
            Label {
                width: parent.width
                visible: text
                text: root.row.body
                textFormat: Text.PlainText
                font: Theme.bodySmall
                color: Theme.onSurfaceVariant
                wrapMode: Text.Wrap
                maximumLineCount: 2
                elide: Text.ElideRight
                horizontalAlignment: Text.AlignLeft
            }
        }
    }
}
