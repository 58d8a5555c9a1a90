import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.History

DayButton {
    id: root

    property bool isCompact

    // The cell shows at most two messages, and below them the number of the others.
    readonly property int lines: Math.min(2, Math.floor((height - 34) / 26))
    readonly property int linesAbove: Math.min(2, Math.floor((height - 52) / 26))
    readonly property int mostChips: Math.max(0, row.events.length > lines ? linesAbove : lines)
    readonly property int hidden: row.events.length - mostChips

    ground: row.isPast ? Theme.surfaceContainerHigh : Theme.surfaceContainerHighest
    edge: Theme.outlineVariant
    // The cells share the lines between them.
    rightInset: -1
    bottomInset: -1

    // A low window has room for some of the weeks. It opens with today's.
    IntoSight { visible: root.row.isToday }

    contentItem: Item {
        Rectangle {
            width: parent.width
            height: 2
            visible: root.row.isSelected
            color: Theme.primary
        }
        DayNumber {
            id: number
            anchors { right: parent.right; rightMargin: root.isCompact ? (parent.width - width) / 2 : 4 }
            y: 4
            width: root.isCompact ? 20 : 24
            row: root.row
        }
        Rectangle {
            anchors { left: parent.left; leftMargin: 8; verticalCenter: number.verticalCenter }
            width: 6
            height: 6
            radius: 3
            visible: !root.isCompact && !!root.row.count
            color: root.tint
        }
        CountPill {
            anchors.horizontalCenter: parent.horizontalCenter
            y: 25
            visible: root.isCompact && !!text
            text: root.row.count
            tint: root.tint
        }
        Column {
            // A low cell only has room for the number of messages, beside the dot.
            x: root.height < 52 ? 16 : 4
            y: root.height < 52 ? 6 : 32
            width: parent.width - 2 * x
            visible: !root.isCompact
            spacing: 3

            Repeater {
                model: root.isCompact ? [] : root.row.events.slice(0, root.mostChips)

                EventChip {
                    required property var modelData

                    width: parent?.width ?? 0
                    event: modelData
                }
            }
            CountPill {
                anchors.left: parent.left
                // A cell without room for any message shows the number of all of them, without a plus sign.
                text: !root.mostChips ? root.row.count : root.hidden > 0 ? "+" + root.hidden.toLocaleString(Qt.locale("fa"), "f", 0) : ""
                tint: root.mostChips ? Theme.onSurfaceVariant : root.tint
            }
        }
    }
}
