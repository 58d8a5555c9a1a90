import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.History

// Quotes the message that the shown one answers.
Rectangle {
    id: root

    required property answeredMessage row

    implicitHeight: words.height + 20
    radius: 10
    color: Theme.alpha(Theme.primary, Theme.dark ? 24 : 12)

    Rectangle {
        anchors.left: parent.left
        width: 3
        height: parent.height
        radius: 1.5
        color: Theme.primary
    }
    Column {
        id: words
        anchors {
            left: parent.left
            leftMargin: 14
            right: parent.right
            rightMargin: 12
            verticalCenter: parent.verticalCenter
        }
        spacing: 4

        Label {
            width: parent.width
            text: App.text("در پاسخ به", "In reply to")
            font: Theme.font(11, 700)
            color: Theme.primary
        }
        Item {
            width: parent.width
            height: preview.height

            AppIcon {
                id: sign
                anchors.left: parent.left
                y: 2
                visible: !!root.row.icon
                icon: root.row.icon
                size: 16
                color: Theme.onSurfaceVariant
            }
            Label {
                id: preview
                anchors {
                    left: sign.visible ? sign.right : parent.left
                    leftMargin: sign.visible ? 6 : 0
                    right: parent.right
                }
                text: root.row.text
                isWritten: true
                font.pixelSize: 13
                font.italic: root.row.isNote
                color: root.row.isNote ? Theme.onSurfaceVariant : Theme.onSurface
                wrapMode: Text.Wrap
                maximumLineCount: 2
                elide: Text.ElideRight
            }
        }
    }
}
