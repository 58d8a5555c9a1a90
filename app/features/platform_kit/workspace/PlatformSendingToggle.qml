import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// The switch for sending to a messenger. It shows a spinner while the service saves the change. With another
// `text`, it is a switch for something else.
//
//     PlatformSendingToggle { isOn: page.isSending; busy: …; onSwitched: isOn => page.setSending(isOn) }
Item {
    id: root

    property bool isOn
    property bool busy
    property string text: App.text("ارسال پیام", "Send messages")
    property string switchName: "platform-sending-switch"

    signal switched(bool isOn)

    implicitWidth: 60
    implicitHeight: 48

    BusyIndicator {
        objectName: "platform-sending-progress"
        anchors.centerIn: parent
        implicitWidth: 17
        implicitHeight: 17
        stroke: 2
        opacity: root.busy ? 1 : 0
        visible: opacity && !Theme.reducedMotion
        Accessible.role: Accessible.AlertMessage
        Accessible.name: App.text("در حال ذخیره تنظیم ارسال پیام", "Saving sending preference")

        Behavior on opacity {
            NumberAnimation { duration: Theme.duration(160) }
        }
    }
    AppIcon {
        anchors.centerIn: parent
        visible: root.busy && Theme.reducedMotion
        icon: "sync_rounded"
        size: 18
        color: Theme.primary
        Accessible.ignored: false
        Accessible.role: Accessible.AlertMessage
        Accessible.name: App.text("در حال ذخیره تنظیم ارسال پیام", "Saving sending preference")
    }
    Switch {
        objectName: root.switchName
        anchors.centerIn: parent
        padding: 0
        opacity: root.busy ? 0 : 1
        visible: opacity
        enabled: root.enabled && !root.busy
        value: root.isOn
        onPicked: value => root.switched(value)
        Accessible.name: root.text

        Behavior on opacity {
            NumberAnimation { duration: Theme.duration(160) }
        }
    }
}
