import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.AutoReply

// A message that came in, and what was answered.
Item {
    id: root

    required property autoReplyHistoryRow row

    readonly property color tone: row.isAnswered ? Theme.success : Theme.error

    implicitHeight: texts.height

    AppIcon {
        id: sign
        anchors.left: parent.left
        icon: root.row.isAnswered ? "checkCircle" : "alert"
        size: 18
        color: root.tone
    }
    Column {
        id: texts
        anchors { left: sign.right; leftMargin: 10; right: parent.right }
        spacing: 3

        Item {
            width: parent.width
            height: status.height

            Label {
                id: status
                anchors.left: parent.left
                text: root.row.status
                font: Theme.font(12, 800)
                color: Theme.readable(root.tone)
            }
            Label {
                anchors.right: parent.right
                text: root.row.time
                font: Theme.font(12)
                color: Theme.onSurfaceVariant
            }
        }
        Label {
            width: parent.width
            visible: text
            text: root.row.message
            font: Theme.font(13)
            wrapMode: Text.Wrap
            maximumLineCount: 2
            elide: Text.ElideRight
        }
        Label {
            width: parent.width
            visible: text
            text: root.row.outcome
            isWritten: root.row.isAnswered
            font: Theme.font(13)
            color: root.row.isAnswered ? Theme.primary : Theme.error
            wrapMode: Text.Wrap
            maximumLineCount: root.row.isAnswered ? 2 : 100
            elide: Text.ElideRight
        }
    }
}
