import QtQuick
import Palindorvex.Core
import Palindorvex.Rooms

// The icon of a delivery state, such as two ticks for a message that has arrived.
Item {
    id: root

    required property int deliveryState
    property real size: 13
    property color color: tintOf(deliveryState)

    readonly property bool isSending: deliveryState === DeliveryStates.Sending

    function tintOf(deliveryState: int): color { return Look.tint(deliveryState) }

    implicitWidth: size
    implicitHeight: size
    Accessible.ignored: true
    onIsSendingChanged: if (!isSending) arrival.restart()

    AppIcon {
        anchors.fill: parent
        visible: !root.isSending
        icon: ["", "check_rounded", "done_all_rounded", "done_all_rounded", "done_rounded", "error_outline_rounded",
               "schedule_rounded", "block_rounded", "do_not_disturb_on_outlined"][root.deliveryState]
        size: root.size
        color: root.color

        ScaleAnimator on scale {
            id: arrival
            running: false
            from: 0.4
            to: 1
            duration: Theme.duration(220)
            easing.type: Easing.OutBack
        }
    }
    Loader {
        anchors.centerIn: parent
        active: root.isSending
        sourceComponent: ProgressRing {
            width: root.size - 3
            height: width
            spinning: true
            stroke: 1.6
            color: root.color
        }
    }
}
