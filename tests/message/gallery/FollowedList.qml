import QtQuick
import Palindorvex.Core
import Palindorvex.Message

// A list of messages as a screen shows it, with both ways to follow their delivery.
Item {
    id: root

    property alias interval: monitor.interval
    required property MessageController messages

    DeliveryStatusMonitor {
        id: monitor
        objectName: "monitor"
        anchors.fill: parent
        messages: root.messages.items
    }
    DeliveryStatusRefresh {
        width: parent.width
        messages: root.messages.items
    }
}
