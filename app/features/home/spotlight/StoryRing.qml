import QtQuick
import Palindorvex.Core

// A ring around the Instagram logo. It turns once while `turn` goes from 0 to 1.
Item {
    id: root

    property real turn

    implicitWidth: 28
    implicitHeight: 28

    ProgressRing {
        anchors.fill: parent
        stroke: 2
        value: 0.72
        rotation: 360 * root.turn
        color: "white"
        trackColor: "#55FFFFFF"
    }
    Rectangle {
        anchors { fill: parent; margins: 4 }
        radius: width / 2
        color: "#DD2A7B"

        AppIcon {
            anchors.centerIn: parent
            icon: "assets/icons/instagram.svg"
            size: 13
            color: "white"
        }
    }
}
