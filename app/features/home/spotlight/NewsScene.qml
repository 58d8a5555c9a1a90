import QtQuick
import Palindorvex.Core
import Palindorvex.Home

// A drawing in which a story with a marked word turns into a post.
Item {
    id: root

    property real t

    readonly property real stay: 1 - Beat.at(t, 0.9, 1)
    readonly property real entry: Beat.at(t, 0.02, 0.2, Easing.OutBack)
    readonly property real move: Beat.at(t, 0.42, 0.66, Easing.InOutCubic)
    readonly property real found: Beat.at(t, 0.22, 0.34)

    Rectangle {
        anchors { left: parent.left; leftMargin: 12 }
        y: 22 + 50 * root.move
        width: 74
        height: 55
        radius: 9
        opacity: Math.min(1, root.entry) * (1 - root.move) * root.stay
        scale: 0.6 + 0.4 * root.entry

        GradientBox {
            id: mark
            anchors { left: parent.left; leftMargin: 7 }
            y: 7
            width: 16
            height: 16
            radius: 5
            from: Theme.brand
            to: "#7287FF"

            AppIcon {
                anchors.centerIn: parent
                icon: "newspaper"
                size: 8
                color: "white"
            }
        }
        Rectangle {
            anchors { left: mark.right; leftMargin: 3 }
            y: 12
            width: 42
            height: 6
            radius: 3
            color: Qt.tint("#E2E8F0", Qt.rgba(253 / 255, 230 / 255, 138 / 255, root.found))

            SceneLine {
                anchors { leftMargin: 4; verticalCenter: parent.verticalCenter }
                width: 34
                color: "#8C334155"
            }
        }
        Column {
            anchors { left: parent.left; right: parent.right; margins: 7 }
            y: 30
            spacing: 4

            SceneLine { width: 56; color: "#B394A3B8" }
            SceneLine { width: 44; color: "#B394A3B8" }
        }
    }
    SceneBubble {
        anchors { left: parent.left; leftMargin: 14; bottom: parent.bottom; bottomMargin: 14 }
        width: 88
        entry: Beat.at(root.t, 0.62, 0.78, Easing.OutBack)
        opacity: Math.min(1, entry) * root.stay

        SceneLine { width: 58; color: "#BF0F172A" }
        SceneLine { width: 70; color: "#B394A3B8" }
        SceneLine { width: 40; color: "#CC2563EB" }
        SceneTicks { color: "#2563EB" }
    }
}
