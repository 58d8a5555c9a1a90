import QtQuick
import QtQuick.Controls
import Palindorvex.Core

Column {
    topPadding: 8
    bottomPadding: 20
    spacing: 2

    AppIcon {
        anchors.horizontalCenter: parent.horizontalCenter
        icon: "hub_rounded"
        size: 32
        color: Theme.alpha(Theme.primary, 150)
    }
    Label {
        width: parent.width
        topPadding: 6
        text: App.text("هنوز پیام‌رسانی وصل نکردی", "No messenger connected yet")
        font: Theme.font(14, 800)
        horizontalAlignment: Text.AlignHCenter
    }
    Label {
        width: parent.width
        bottomPadding: 10
        text: App.text("یکی رو وصل کن تا بتونی پیام بفرستی.", "Connect one to start sending.")
        font: Theme.bodySmall
        color: Theme.onSurfaceVariant
        horizontalAlignment: Text.AlignHCenter
    }
    Button {
        anchors.horizontalCenter: parent.horizontalCenter
        outlined: true
        icon.name: "add_rounded"
        text: App.text("اتصال پیام‌رسان جدید", "Connect a messenger")
        onClicked: Router.goNamed("platforms")
    }
}
