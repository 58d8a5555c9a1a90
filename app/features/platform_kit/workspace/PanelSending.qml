import QtQuick
import Palindorvex.Core
import Palindorvex.PlatformKit

// Whether messages go out to a linked messenger. Its owner switches it.
PanelRow {
    id: root

    required property MessengerTasks order
    required property bool isOn
    property bool canSwitch: true

    signal switched(bool isOn)

    icon: "send"
    text: isOn ? App.text("ارسال پیام فعال است", "Sending is enabled") : App.text("ارسال پیام متوقف است", "Sending is paused")

    PlatformSendingToggle {
        objectName: root.order.messenger + "-sending"
        isOn: root.isOn
        busy: root.order.task === "sending"
        enabled: !root.order.isBusy && root.canSwitch
        onSwitched: isOn => root.switched(isOn)
    }
}
