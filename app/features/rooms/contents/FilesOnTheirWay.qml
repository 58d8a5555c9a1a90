import QtQuick
import Palindorvex.Core
import Palindorvex.Rooms

// Stands for the files of a message that is still on its way to the service.
Item {
    id: root

    required property bubbleRow row

    implicitWidth: line.width + 24
    implicitHeight: 30

    Row {
        id: line
        anchors { left: parent.left; leftMargin: 12; bottom: parent.bottom }
        spacing: 6

        ProgressRing {
            anchors.verticalCenter: parent.verticalCenter
            visible: root.row.state === DeliveryStates.Sending
            width: 14
            height: 14
            spinning: visible
            stroke: 1.6
            color: ChatTokens.accent
        }
        AppIcon {
            anchors.verticalCenter: parent.verticalCenter
            icon: "attach_file_rounded"
            size: 16
            color: ChatTokens.accent
        }
        ChatLabel {
            look: ChatTokens.caption
            text: App.text("پیوست", "Attachment")
        }
    }
}
