import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Home

Column {
    id: root

    required property deliveryRow row

    spacing: 8

    Divider {
        width: parent.width
    }
    Row {
        anchors.left: parent.left
        topPadding: 4
        spacing: 8

        AppIcon {
            anchors.verticalCenter: verdict.verticalCenter
            visible: !root.row.hasFailures
            icon: "checkCircle"
            size: 18
            color: Theme.success
        }
        Label {
            id: verdict
            text: root.row.hasFailures ? App.text("چرا بعضی‌ها نرسیدن", "Why some failed") : App.text("همه‌ی ارسال‌ها رسیدن؛ عالیه!", "Everything arrived. Nice!")
            font: Theme.font(14, 700)
        }
    }
    Repeater {
        model: root.row.failures
        delegate: Item {
            id: failure

            required property var modelData

            width: root.width
            height: reason.height

            AppIcon {
                id: icon
                anchors.left: parent.left
                y: 2
                icon: failure.modelData.isRetryable ? "refresh" : "alert"
                size: 16
                color: failure.modelData.isRetryable ? Theme.warning : FeedColors.danger
            }
            Label {
                id: reason
                anchors { left: icon.right; right: count.left; margins: 8 }
                text: failure.modelData.reason
                font: Theme.bodySmall
                lineHeight: 1.05
                wrapMode: Text.Wrap
            }
            Label {
                id: count
                anchors.right: parent.right
                text: failure.modelData.count
                font: Theme.font(12, 800)
                color: Theme.onSurfaceVariant
            }
        }
    }
}
