import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Home

// The card with the messages that were sent last, and whether they arrived.
ListCard {
    icon: "history"
    title: App.text("آخرین ارسال‌ها", "Recent sends")

    delegate: FeedRow {
        id: item

        // In a narrow card the messengers stand below the text, which needs the whole width.
        readonly property bool isNarrow: width < 460

        contentItem: Item {
            implicitHeight: Math.max(40, texts.height) + (item.isNarrow ? 34 : 0)

            Divider {
                x: 0
                y: -12
                width: parent.width
            }
            IconTile {
                id: tile
                anchors { left: parent.left; verticalCenter: texts.verticalCenter }
                size: 40
                icon: item.row.icon
                tint: item.row.isAuto ? FeedColors.autoSend : Theme.primary
            }
            Column {
                id: texts
                anchors { left: tile.right; leftMargin: 12; right: parent.right; rightMargin: item.isNarrow ? 0 : sent.width + 8 }
                spacing: 2

                Label {
                    width: parent.width
                    text: item.row.title
                    isWritten: true
                    font: Theme.font(14, 700)
                    maximumLineCount: 1
                    elide: Text.ElideRight
                }
                Label {
                    width: parent.width
                    text: item.row.detail
                    font: Theme.bodySmall
                    color: Theme.onSurfaceVariant
                    elide: Text.ElideRight
                }
            }
            Badges {
                id: sent
                anchors { left: parent.left; leftMargin: item.isNarrow ? tile.width + 12 : parent.width - width }
                y: item.isNarrow ? texts.height + 8 : (texts.height - height) / 2
                row: item.row
            }
        }
    }
}
