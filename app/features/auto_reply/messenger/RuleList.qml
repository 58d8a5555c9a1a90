import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.AutoReply

// The cards of a messenger's rules, below titles that name the event that they answer.
Column {
    id: root

    required property AutoReplyController replies

    property real ruleToDelete

    spacing: 12

    Repeater {
        model: root.replies.rules

        Column {
            id: entry

            required property autoReplyRuleRow row
            required property int index

            width: root.width
            spacing: 12
            transform: Entrance { place: entry.index + 1 }

            Row {
                anchors.left: parent.left
                topPadding: entry.index ? 12 : 0
                visible: entry.row.section
                spacing: 8

                AppIcon {
                    anchors.verticalCenter: title.verticalCenter
                    icon: entry.row.sectionIcon
                    size: 18
                    color: Theme.primary
                }
                Label {
                    id: title
                    text: entry.row.section
                    font: Theme.font(15, 900)
                    Accessible.role: Accessible.Heading
                    Accessible.name: text
                }
                Chip {
                    anchors.verticalCenter: title.verticalCenter
                    text: entry.row.sectionCount
                    color: Theme.surfaceContainerHigh
                    ink: Theme.onSurfaceVariant
                }
            }
            ReplyRule {
                width: parent.width
                row: entry.row
                onClicked: root.replies.startEdit(row.id)
                onTurned: isOn => root.replies.turn(row.id, isOn)
                onRemoved: {
                    root.ruleToDelete = row.id;
                    removal.open();
                }
            }
        }
    }
    RowsGuard {
        parent: root.parent
        anchors.fill: parent
        rows: root.replies.rules
    }
    OnDemand {
        id: removal

        ConfirmDialog {
            icon: "trash"
            title: App.text("این پاسخ خودکار حذف بشه؟", "Delete this auto reply?")
            message: App.text("از همین الان دیگه جواب نمی‌ده.", "It stops answering right away.")
            confirmText: App.text("حذف", "Delete")
            cancelText: App.text("نگهش دار", "Keep it")
            onAccepted: root.replies.remove(root.ruleToDelete)
        }
    }
}
