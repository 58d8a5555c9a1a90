import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit

PlatformSurface {
    id: root

    // Whether the list of an earlier load still stands below.
    property bool hasList

    signal retry

    Connections {
        target: Outage
        enabled: root.visible && root.enabled
        function onEnded() { root.retry() }
    }
    Column {
        width: parent.width
        spacing: 6

        Label {
            width: parent.width
            text: App.text("فهرست شبکه‌های اجتماعی دریافت نشد", "Could not load social networks")
            font: Theme.font(15, 800)
            color: PlatformDesign.error
            wrapMode: Text.Wrap
            Accessible.role: Accessible.AlertMessage
            Accessible.name: text
        }
        Label {
            width: parent.width
            text: root.hasList ? App.text("فهرست قبلی نمایش داده می‌شود. برای دریافت وضعیت تازه، دوباره تلاش کنید.", "Showing the previous list. Try again to get the latest status.")
                               : App.text("اتصال اینترنت را بررسی کنید و دوباره تلاش کنید.", "Check your internet connection and try again.")
            font: Theme.font(13)
            color: Theme.onSurfaceVariant
            lineHeight: 1.15
            wrapMode: Text.Wrap
        }
        Button {
            anchors.left: parent.left
            anchors.leftMargin: -12
            flat: true
            icon.name: "refresh"
            text: App.text("تلاش مجدد", "Try again")
            onClicked: root.retry()
        }
    }
}
