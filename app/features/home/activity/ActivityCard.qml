import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Home

// The card that shows how many messages were sent, by kind and day.
FeedCard {
    id: root

    readonly property ActivityController activity: App.watch(root, "activityProvider")
    readonly property bool isCompact: width - 40 < 460
    readonly property var colors: [Theme.primary, FeedColors.autoSend, Theme.tertiary]

    Connections {
        target: Outage
        enabled: root.activity.hasFailed
        function onEnded() { root.activity.retry() }
    }
    Column {
        width: parent.width
        spacing: 16

        Item {
            width: parent.width
            height: root.isCompact ? heading.height + 12 + periods.height : Math.max(heading.height, periods.height)

            ProgressBar {
                x: -8
                y: -20
                width: parent.width + 16
                height: 3
                visible: root.activity.isLoading
                indeterminate: visible
            }
            FeedHeader {
                id: heading
                anchors { left: parent.left; right: root.isCompact ? parent.right : periods.left; rightMargin: root.isCompact ? 0 : 12 }
                icon: "insights_rounded"
                title: App.text("فعالیت ارسال", "Sending activity")
                subtitle: App.text("پیام‌های ارسال‌شده", "Messages sent")
            }
            PeriodChoice {
                id: periods
                anchors { right: parent.right; bottom: parent.bottom }
                width: root.isCompact ? parent.width : implicitWidth
                enabled: !root.activity.isLoading
                period: root.activity.period
                onPicked: days => root.activity.show(days)
            }
        }
        StatsFailed {
            width: parent.width
            visible: root.activity.hasFailed
            onRetry: root.activity.retry()
        }
        Row {
            width: parent.width
            spacing: 8

            Repeater {
                model: root.activity.totals
                delegate: TotalTile {
                    width: (root.width - 56) / 3
                    enabled: !root.activity.isEmpty
                    checked: Shown.enabled && root.activity.kind === row.kind
                    tint: root.colors[row.kind]
                    onClicked: root.activity.kind = row.kind
                }
            }
        }
        Item {
            width: parent.width
            height: root.isCompact ? 140 : 180
            opacity: root.activity.isLoading ? 0.45 : 1

            Behavior on opacity {
                NumberAnimation { duration: Theme.duration(150) }
            }
            ActivityChart {
                anchors.fill: parent
                visible: root.activity.hasSends
                series: root.activity.series
                tint: root.colors[root.activity.kind]
            }
            Label {
                anchors.centerIn: parent
                width: parent.width
                visible: !root.activity.hasSends && !root.activity.isEmpty
                text: App.text("در این بازه پیامی از این نوع نداشتی", "Nothing of this type in this period")
                font: Theme.bodySmall
                color: Theme.onSurfaceVariant
                wrapMode: Text.Wrap
                horizontalAlignment: Text.AlignHCenter
            }
            NoActivity {
                anchors.fill: parent
                visible: root.activity.isEmpty
            }
        }
    }
}
