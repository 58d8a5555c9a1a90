import QtQuick
import Palindorvex.Core
import Palindorvex.PlatformKit

// Says whether messages go out to a linked messenger, with a switch. The owner does what `switched` asks for.
PanelRow {
    id: root

    required property MessengerTasks tasks
    required property bool isOn
    property bool canSwitch: true

    signal switched(bool isOn)

    icon: "send"
    text: isOn ? App.text("ارسال پیام فعال است", "Sending is enabled") : App.text("ارسال پیام متوقف است", "Sending is paused")

    PlatformSendingToggle {
        objectName: root.tasks.messenger + "-sending"
        isOn: root.isOn
        busy: root.tasks.task === "sending"
        enabled: !root.tasks.isBusy && root.canSwitch
        onSwitched: isOn => root.switched(isOn)
    }
}
