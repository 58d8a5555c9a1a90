import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.AutoReply

// Says why a messenger's rules can't answer, with a button that leads to where this can be changed.
RaisedCard {
    id: root

    required property autoReplyNotice notice

    objectName: "auto-reply-" + notice.name
    color: notice.isWarning ? Qt.tint(Theme.surfaceContainerHighest, Theme.alpha(ReplyColors.amber, 16)) : Theme.surfaceContainerHighest
    border.color: notice.isWarning ? Theme.alpha(ReplyColors.amber, 110) : Theme.outline
    transform: Entrance { }

    Item {
        width: parent.width
        height: texts.height

        IconTile {
            id: tile
            anchors.left: parent.left
            size: 44
            icon: root.notice.icon
            tint: root.notice.isWarning ? ReplyColors.amber : Theme.primary
        }
        Column {
            id: texts
            anchors { left: tile.right; leftMargin: 16; right: parent.right }
            spacing: 6

            Label {
                width: parent.width
                text: root.notice.title
                font: Theme.font(16, 900)
                wrapMode: Text.Wrap
                Accessible.role: Accessible.Heading
                Accessible.name: text
            }
            Label {
                width: parent.width
                bottomPadding: 8
                text: root.notice.body
                font: Theme.font(13)
                color: Theme.onSurfaceVariant
                lineHeight: 1.25
                wrapMode: Text.Wrap
            }
            Button {
                objectName: "auto-reply-notice-action"
                anchors.left: parent.left
                text: root.notice.action
                onClicked: Router.goNamed(root.notice.route)
            }
        }
    }
}
