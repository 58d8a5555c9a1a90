import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Home

// The card that shows how many of the last week's messages arrived, and why the others didn't.
FeedCard {
    id: root

    required property deliveryRow row

    readonly property bool isBroad: width - 40 >= 360
    readonly property bool hasSends: row.tone >= 0

    Column {
        width: parent.width
        spacing: 16

        FeedHeader {
            width: parent.width
            icon: "activity"
            tint: Theme.success
            title: App.text("وضعیت رسیدن پیام‌ها", "Delivery")
            subtitle: App.text("۷ روز اخیر", "Last 7 days")
        }
        Item {
            width: parent.width
            height: root.isBroad ? Math.max(summary.height, bars.height) : summary.height + 16 + bars.height

            Column {
                id: summary
                y: root.isBroad ? parent.height - height : 0
                anchors.left: parent.left
                width: root.isBroad ? 150 : parent.width
                spacing: 2

                Label {
                    width: parent.width
                    text: root.row.rate
                    font: Theme.font(36, 800)
                    color: root.hasSends ? Theme.readable(FeedColors.tones[root.row.tone].accent) : Theme.onSurfaceVariant
                }
                Label {
                    width: parent.width
                    text: root.row.caption
                    font: Theme.bodySmall
                    color: Theme.onSurfaceVariant
                    wrapMode: Text.Wrap
                }
                Label {
                    width: parent.width
                    visible: text
                    text: root.row.counts
                    font: Theme.font(12, 700)
                    wrapMode: Text.Wrap
                }
            }
            WeekBars {
                id: bars
                anchors { right: parent.right; bottom: parent.bottom }
                width: root.isBroad ? parent.width - 166 : parent.width
                days: root.row.days
            }
        }
        DeliveryReasons {
            width: parent.width
            visible: root.hasSends
            row: root.row
        }
    }
}
