import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.AutoReply

// Says how many rules answer, of how many that may, with a bar for it.
Row {
    id: root

    required property autoReplyMeter meter

    anchors.left: parent.left
    visible: meter.text
    spacing: 8

    Rectangle {
        anchors.verticalCenter: parent.verticalCenter
        visible: root.meter.share >= 0
        width: 72
        height: 6
        radius: 3
        color: Theme.outline

        Rectangle {
            anchors.left: parent.left
            width: root.meter.share * parent.width
            height: parent.height
            radius: 3
            color: root.meter.isFull ? "#F59E0B" : Theme.success

            Behavior on width {
                SoftAnimation { }
            }
        }
    }
    Label {
        objectName: "auto-reply-limit"
        anchors.verticalCenter: parent.verticalCenter
        text: root.meter.text
        font: Theme.font(12, 700)
        color: Theme.onSurfaceVariant
    }
}
