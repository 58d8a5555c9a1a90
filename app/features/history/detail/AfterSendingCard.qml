import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.History
import Palindorvex.Message

// The result of an edit or a deletion on each messenger.
Rectangle {
    id: root

    required property afterSending row
    required property var lines
    property string icon
    property string note
    property color tint
    default property alias content: column.data

    implicitHeight: column.height + 32
    radius: 16
    color: Qt.tint(Theme.surfaceContainerHighest, Theme.alpha(tint, Theme.dark ? 20 : 14))
    border.color: Theme.alpha(tint, 60)

    Column {
        id: column
        x: 16
        y: 16
        width: parent.width - 32
        spacing: 14

        Item {
            width: parent.width
            height: Math.max(20, title.height)

            AppIcon {
                id: sign
                anchors { left: parent.left; verticalCenter: parent.verticalCenter }
                icon: root.icon
                color: root.tint
            }
            Label {
                id: title
                anchors {
                    left: sign.right
                    leftMargin: 10
                    right: time.left
                    rightMargin: 8
                    verticalCenter: parent.verticalCenter
                }
                text: root.row.title
                font: Theme.font(14, 700)
                color: Theme.readable(root.tint)
                wrapMode: Text.Wrap
                Accessible.role: Accessible.Heading
                Accessible.name: text
            }
            Label {
                id: time
                anchors { right: parent.right; verticalCenter: parent.verticalCenter }
                text: root.row.time
                font: Theme.font(12, 600)
                color: Theme.onSurfaceVariant
            }
        }
        OutcomeLines {
            width: parent.width
            visible: root.lines.length > 0
            lines: root.lines
        }
        Label {
            width: parent.width
            visible: !!text
            text: root.note
            font: Theme.bodySmall
            color: Theme.onSurfaceVariant
            lineHeight: 1.2
            wrapMode: Text.Wrap
        }
    }
}
