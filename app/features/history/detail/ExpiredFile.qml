import QtQuick
import QtQuick.Controls
import Palindorvex.Core

Rectangle {
    implicitHeight: column.height + 40
    radius: 12
    color: Theme.surfaceContainerHigh
    border.color: Theme.outline

    Column {
        id: column
        anchors.verticalCenter: parent.verticalCenter
        x: 16
        width: parent.width - 32
        spacing: 6

        AppIcon {
            anchors.horizontalCenter: parent.horizontalCenter
            icon: "link_off_rounded"
            size: 26
            color: Theme.onSurfaceVariant
        }
        Label {
            width: parent.width
            text: App.text("فایل دیگه در دسترس نیست", "The file is no longer available")
            font: Theme.font(14, 700)
            wrapMode: Text.Wrap
            horizontalAlignment: Text.AlignHCenter
        }
        Label {
            width: parent.width
            text: App.text("فایل‌ها ۳ روز بعد از ارسال از سرور پاک می‌شن.", "Files are removed from the server 3 days after sending.")
            font: Theme.bodySmall
            color: Theme.onSurfaceVariant
            wrapMode: Text.Wrap
            horizontalAlignment: Text.AlignHCenter
        }
    }
}
