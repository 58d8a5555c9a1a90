import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Rooms

// The time of a message and the icon of its delivery state, at the foot of its bubble or over its picture.
Item {
    id: root

    required property bubbleRow row
    property bool overPicture

    readonly property color ink: overPicture ? "white" : Theme.onSurfaceVariant
    readonly property real inset: overPicture ? 7 : 0

    implicitWidth: line.width + 2 * inset
    implicitHeight: overPicture ? 20 : 16

    Rectangle {
        anchors.fill: parent
        visible: root.overPicture
        radius: height / 2
        color: "#6E000000"
    }
    Row {
        id: line
        anchors.centerIn: parent
        spacing: 4

        AppIcon {
            anchors.verticalCenter: parent.verticalCenter
            visible: root.row.isScheduled
            icon: "schedule_send_rounded"
            size: 11
            color: root.overPicture ? "white" : ChatTokens.warning
        }
        Label {
            anchors.verticalCenter: parent.verticalCenter
            text: root.row.isEdited
                  ? "<i>" + App.text("ویرایش‌شده", "Edited") + "</i> " + root.row.time
                  : root.row.time
            textFormat: root.row.isEdited ? Text.StyledText : Text.PlainText
            font: ChatTokens.meta.font
            color: root.ink
            Accessible.ignored: true
        }
        DeliveryTicks {
            anchors.verticalCenter: parent.verticalCenter
            deliveryState: root.row.state
            color: root.overPicture ? "white" : Look.tint(root.row.state)
        }
    }
}
