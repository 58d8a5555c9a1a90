import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.History

// One message of the history. A press opens it.
CardButton {
    id: root

    required property historyRow row

    objectName: "message-" + row.id
    text: row.spoken
    padding: 14

    contentItem: Item {
        implicitHeight: Math.max(tile.height, words.height)

        IconTile {
            id: tile
            anchors.left: parent.left
            icon: root.row.kindIcon
            size: 40
            color: Theme.primaryContainer
            ToolTip.text: root.row.kind
            ToolTip.visible: overTile.hovered
            ToolTip.delay: 500

            HoverHandler {
                id: overTile
            }
        }
        Column {
            id: words
            anchors { left: tile.right; leftMargin: 12; right: arrow.left; rightMargin: 4 }
            spacing: 6

            Item {
                width: parent.width
                height: preview.height

                Label {
                    id: preview
                    anchors {
                        left: parent.left
                        right: edited.visible ? edited.left : time.left
                        rightMargin: 10
                    }
                    text: root.row.preview
                    isWritten: true
                    font.pixelSize: 14
                    font.weight: 600
                    font.italic: root.row.isTextless
                    font.strikeout: root.row.isStruck
                    color: root.row.isTextless ? Theme.onSurfaceVariant : Theme.onSurface
                    wrapMode: Text.Wrap
                    maximumLineCount: 2
                    elide: Text.ElideRight
                }
                AppIcon {
                    id: edited
                    anchors { right: time.left; rightMargin: 6; verticalCenter: time.verticalCenter }
                    visible: !!root.row.edited
                    icon: root.row.hasEditFailed ? "edit_off_outlined" : "edit"
                    size: 14
                    color: root.row.hasEditFailed ? "#B45309" : Theme.onSurfaceVariant
                    ToolTip.text: root.row.edited
                    ToolTip.visible: overEdited.hovered
                    ToolTip.delay: 300

                    HoverHandler {
                        id: overEdited
                    }
                }
                Label {
                    id: time
                    anchors.right: parent.right
                    y: 2
                    text: root.row.time
                    font: Theme.font(12, 600)
                    color: Theme.onSurfaceVariant
                }
            }
            Row {
                anchors.left: parent.left
                visible: !!root.row.plan
                spacing: 6

                AppIcon {
                    anchors.verticalCenter: parent.verticalCenter
                    icon: "schedule_send_outlined"
                    size: 16
                    color: Theme.tertiary
                }
                Label {
                    text: root.row.plan
                    font: Theme.font(12, 600)
                    color: Theme.tertiary
                }
            }
            Flow {
                width: parent.width
                spacing: 8

                StatePill {
                    text: root.row.outcome
                    icon: root.row.isRemoved ? "delete_sweep_outlined" : MessageColors.stateIcons[root.row.state]
                    tint: root.row.isRemoved ? Theme.onSurfaceVariant : MessageColors.states[root.row.state]
                }
                PlatformBadges {
                    badges: root.row.signs
                    more: root.row.more
                    colors: MessageColors.badges
                    marks: MessageColors.badgeMarks
                    size: 24
                }
            }
        }
        AppIcon {
            id: arrow
            anchors { right: parent.right; verticalCenter: parent.verticalCenter }
            icon: "chevron_right_rounded"
            size: 20
            color: Theme.onSurfaceVariant
        }
    }
}
