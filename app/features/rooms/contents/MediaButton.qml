import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core

// The round button in the middle of a video. Its icon says what a press does,
// and its ring how far the download is.
T.AbstractButton {
    id: root

    required property string sign
    property bool isBusy
    property real progress

    implicitWidth: 58
    implicitHeight: 58

    background: Rectangle {
        radius: width / 2
        color: "#8C000000"
        border { width: 1; color: "#40FFFFFF" }

        Ink {
            anchors.fill: parent
            control: root
            color: "white"
            radius: parent.radius
        }
    }
    contentItem: Item {
        Loader {
            anchors { fill: parent; margins: 9 }
            active: root.isBusy
            sourceComponent: ProgressRing {
                value: root.progress
                spinning: !root.progress
                stroke: 2.5
                color: "white"
                trackColor: "#40FFFFFF"
            }
        }
        AppIcon {
            anchors.centerIn: parent
            icon: root.isBusy ? "close_rounded" : root.sign
            size: root.isBusy ? 20 : 29
            color: "white"
        }
    }
}
