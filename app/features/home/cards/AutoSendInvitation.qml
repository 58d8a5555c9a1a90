import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Home

Column {
    id: root

    property string target

    padding: 20
    spacing: 2

    FeedHeader {
        width: root.width - 40
        icon: "autosend"
        tint: FeedColors.autoSend
        title: App.text("ارسال خودکار", "Auto-send")
    }
    Label {
        width: root.width - 40
        topPadding: 10
        text: App.text("بذار خودش بفرسته", "Let it send for you")
        font: Theme.font(14, 800)
    }
    Label {
        width: root.width - 40
        bottomPadding: 10
        text: App.text("یه کانال منبع انتخاب کن تا هر پست تازه‌اش خودکار به همه‌ی مقصدها برسه.", "Pick a source channel and every new post reaches all your destinations.")
        font: Theme.bodySmall
        color: Theme.onSurfaceVariant
        lineHeight: 1.1
        wrapMode: Text.Wrap
    }
    Button {
        anchors { left: parent.left; leftMargin: 20 }
        outlined: true
        icon.name: "plus"
        icon.width: 16
        text: App.text("راه‌اندازی", "Set up")
        onClicked: DashLinks.open(root.target)
    }
}
