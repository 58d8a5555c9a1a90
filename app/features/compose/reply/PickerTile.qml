import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Compose

// A sent message that the user can pick to answer it.
CardButton {
    id: root

    required property messagePreview row

    objectName: "reply-" + row.id
    radius: 12
    padding: 12
    Accessible.name: row.text

    contentItem: Item {
        implicitHeight: Math.max(36, texts.height)

        IconTile {
            id: kind
            anchors.left: parent.left
            icon: root.row.icon
            size: 36
        }
        Column {
            id: texts
            anchors { left: kind.right; leftMargin: 12; right: sign.left; rightMargin: 8 }
            spacing: 4

            Label {
                width: parent.width
                text: root.row.text
                isWritten: true
                elide: Text.ElideRight
                wrapMode: Text.Wrap
                maximumLineCount: 2
            }
            Label {
                width: parent.width
                text: root.row.time
                font: Theme.labelSmall
                color: Theme.onSurfaceVariant
            }
        }
        AppIcon {
            id: sign
            anchors { right: parent.right; verticalCenter: parent.verticalCenter }
            icon: "reply"
            size: 18
            color: Theme.alpha(Theme.onSurface, 90)
        }
    }
}
