import QtQuick
import Palindorvex.Core
import Palindorvex.Message

Item {
    id: root

    property bool splitLong: true
    property string kind
    property var messages: []
    property var extraIds: []

    Column {
        anchors { fill: parent; margins: 16 }
        spacing: 16

        MessageKindFilter {
            width: parent.width
            selected: root.kind
            onPicked: kind => root.kind = kind
        }
        SplitLongToggle {
            width: Math.min(parent.width, 560)
            value: root.splitLong
            onPicked: value => root.splitLong = value
        }
        SplitLongToggle {
            objectName: "refusing"
            width: Math.min(parent.width, 560)
            hasFile: true
            value: false
        }
        DeliveryStatusRefresh {
            width: parent.width
            messages: root.messages
            extraIds: root.extraIds
        }
        DeliveryStatusRefresh {
            width: Math.min(parent.width, 420)
            floating: true
            messages: root.messages
            extraIds: root.extraIds
        }
    }
}
