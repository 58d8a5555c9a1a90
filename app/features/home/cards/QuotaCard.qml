import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Home

// The card that shows how many messages the user may still send.
FeedCard {
    id: root

    required property quotaRow row

    Column {
        width: parent.width
        spacing: 16

        FeedHeader {
            width: parent.width
            icon: "gauge"
            title: App.text("سهمیه‌ی ارسال", "Sending quota")
        }
        Row {
            width: parent.width

            Repeater {
                id: rings
                model: root.row.rings
                delegate: QuotaGauge {
                    width: root.width > 40 ? (root.width - 40) / rings.count : 0
                }
            }
        }
        Row {
            anchors.horizontalCenter: parent.horizontalCenter
            visible: root.row.isDaily
            spacing: 6

            AppIcon {
                anchors.verticalCenter: parent.verticalCenter
                icon: "refresh"
                size: 14
                color: Theme.onSurfaceVariant
            }
            Label {
                id: refill
                width: Math.min(Math.ceil(refillWords.advanceWidth) + 1, root.width - 60)
                text: App.text("هر شب ساعت ۰۰:۰۰ دوباره پر می‌شه", "Refills every night at 00:00")
                font: Theme.bodySmall
                color: Theme.onSurfaceVariant
                wrapMode: Text.Wrap

                // The label can't take its width from its own implicitWidth, which changes while the label is narrower
                // than a word.
                TextMetrics {
                    id: refillWords
                    font: refill.font
                    text: refill.text
                }
            }
        }
    }
}
