import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// Stands in the panel below the bell when there are no notifications, or when they couldn't be loaded.
Column {
    id: root

    property bool hasFailed
    signal retry

    topPadding: 24
    bottomPadding: 24
    spacing: 8

    AppIcon {
        anchors.horizontalCenter: parent.horizontalCenter
        icon: "bell"
        size: 26
        color: Theme.onSurfaceVariant
    }
    Label {
        width: parent.width
        leftPadding: 16
        rightPadding: 16
        text: root.hasFailed ? App.text("اعلان‌ها دریافت نشد", "Couldn't load notifications") : App.text("هنوز اعلانی نداری", "No notifications yet")
        font: Theme.bodyMedium
        color: Theme.onSurfaceVariant
        wrapMode: Text.Wrap
        horizontalAlignment: Text.AlignHCenter
    }
    Button {
        anchors.horizontalCenter: parent.horizontalCenter
        visible: root.hasFailed
        flat: true
        icon.name: "refresh"
        icon.width: 16
        icon.height: 16
        text: App.text("تلاش مجدد", "Try again")
        onClicked: root.retry()
    }
}
