import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// The word "new" on a card. The badge glows a few times and comes to rest.
Rectangle {
    id: root

    property real pulse: Theme.reducedMotion ? 0.6 : 0

    readonly property color orange: "#FF6B35"

    implicitWidth: row.implicitWidth + 14
    implicitHeight: row.implicitHeight + 6
    radius: 8
    color: Theme.alpha(orange, 25 + 30 * pulse)
    border.width: 0.8
    border.color: Theme.alpha(orange, 110 + 80 * pulse)

    SoftShadow {
        anchors { fill: parent; margins: -1 }
        z: -1
        offset: 0
        blur: 10
        opacity: root.pulse
        color: Theme.alpha(root.orange, 70)
    }
    Row {
        id: row
        anchors.centerIn: parent
        spacing: 5

        Rectangle {
            anchors.verticalCenter: parent.verticalCenter
            width: 5
            height: 5
            radius: 2.5
            color: Theme.alpha(root.orange, 160 + 95 * root.pulse)

            SoftShadow {
                anchors { fill: parent; margins: -1 }
                z: -1
                offset: 0
                blur: 5
                opacity: root.pulse
                color: Theme.alpha(root.orange, 130)
            }
        }
        Label {
            text: "جدید"
            font: Theme.font(10, 800)
            color: Theme.readable(root.orange)
        }
    }

    SequentialAnimation {
        running: !Theme.reducedMotion

        SequentialAnimation {
            loops: 4

            NumberAnimation { target: root; property: "pulse"; from: 0; to: 1; duration: 900; easing.type: Easing.InOutQuad }
            NumberAnimation { target: root; property: "pulse"; to: 0; duration: 900; easing.type: Easing.InOutQuad }
        }
        NumberAnimation { target: root; property: "pulse"; to: 0.6; duration: 600 }
    }
}
