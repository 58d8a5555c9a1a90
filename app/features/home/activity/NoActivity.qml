import QtQuick
import QtQuick.Controls
import Palindorvex.Core

Rectangle {
    radius: 12
    color: Theme.surface
    border.color: Theme.outline

    Column {
        anchors.centerIn: parent
        width: parent.width - 32
        spacing: 2

        AppIcon {
            anchors.horizontalCenter: parent.horizontalCenter
            icon: "insights_rounded"
            size: 32
            color: Theme.alpha(Theme.primary, 150)
        }
        Label {
            width: parent.width
            topPadding: 6
            text: App.text("هنوز پیامی ارسال نشده", "No messages sent yet")
            font: Theme.font(14, 800)
            horizontalAlignment: Text.AlignHCenter
        }
        Label {
            width: parent.width
            text: App.text("وقتی اولین پیامت رو بفرستی، آمارش اینجا نمایش داده می‌شه.", "Once you send your first message, its stats show up here.")
            font: Theme.bodySmall
            color: Theme.onSurfaceVariant
            wrapMode: Text.Wrap
            horizontalAlignment: Text.AlignHCenter
        }
    }
}
