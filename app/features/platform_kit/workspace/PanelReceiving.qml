import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit

// Says whether messages come in from a linked messenger, or why they never can.
Column {
    id: root

    required property platformStatus status
    required property string onlySends
    required property bool isConnected

    spacing: 14

    PanelRow {
        width: parent.width
        icon: "assets/icons/receive-message.svg"
        text: App.text("دریافت پیام", "Receiving messages")

        Label {
            visible: !root.onlySends
            text: root.status.label
            font: Theme.font(12, 700)
            color: PlatformDesign.tones[root.status.tone]
        }
        PlatformUnsupportedLabel {
            visible: root.onlySends
            reason: root.onlySends
        }
    }
    PanelNote {
        width: parent.width
        visible: !root.isConnected && !root.onlySends
        text: App.text("برای انتقال پیام‌ها، چت موردنظر را در ارسال خودکار، «منبع» انتخاب کنید.",
                       "To forward messages, select the chat as the source in an AutoSend.")
    }
}
