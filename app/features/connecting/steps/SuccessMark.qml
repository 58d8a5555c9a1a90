import QtQuick
import Palindorvex.Core
import Palindorvex.PlatformKit

// An animated check mark for something that has worked: SuccessMark { width: parent.width }
Item {
    id: root

    property real pop: 1
    property real burst: 1

    readonly property var confetti: [
        { x: -110, y: -40, size: 9, color: "#22D3EE" }, { x: -80, y: 50, size: 7, color: "#F59E0B" },
        { x: 95, y: -50, size: 10, color: "#818CF8" }, { x: 120, y: 30, size: 7, color: "#22C55E" },
        { x: 60, y: 62, size: 6, color: "#38BDF8" }, { x: -40, y: -66, size: 6, color: "#F472B6" }
    ]

    implicitWidth: 260
    implicitHeight: 150

    SoftAnimation on pop {
        running: !Theme.reducedMotion
        from: 0
        to: 1
        duration: 540
        overshoots: true
    }
    SequentialAnimation on burst {
        running: !Theme.reducedMotion

        PropertyAction { value: 0 }
        PauseAnimation { duration: 225 }
        NumberAnimation { to: 1; duration: 675; easing.type: Easing.OutQuad }
    }
    Repeater {
        model: root.confetti

        Rectangle {
            required property var modelData

            x: root.width / 2 + modelData.x * root.burst - width / 2
            y: root.height / 2 + modelData.y * root.burst - height / 2
            width: modelData.size
            height: width
            radius: width / 2
            color: modelData.color
            opacity: root.burst
        }
    }
    Rectangle {
        anchors.centerIn: parent
        width: 126
        height: 126
        radius: 63
        color: Theme.alpha(PlatformDesign.success, 26)
        scale: 0.6 + 0.4 * root.burst
    }
    Rectangle {
        anchors.centerIn: parent
        width: 92
        height: 92
        radius: 46
        color: PlatformDesign.success
        scale: root.pop

        SoftShadow {
            anchors.fill: parent
            z: -1
            blur: 24
            offset: 8
            color: Theme.alpha(PlatformDesign.success, 85)
        }
        AppIcon {
            anchors.centerIn: parent
            icon: "check_rounded"
            size: 54
            color: Theme.dark ? Theme.surface : "white"
        }
    }
}
