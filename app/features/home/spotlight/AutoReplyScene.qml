import QtQuick
import Palindorvex.Home

// A drawing in which a question comes in and is answered at once.
Item {
    id: root

    property real t

    readonly property real stay: 1 - Beat.at(t, 0.9, 1)

    SceneBubble {
        anchors { left: parent.left; leftMargin: 12 }
        y: 24
        width: 72
        entry: Beat.at(root.t, 0.04, 0.2, Easing.OutBack)
        opacity: Math.min(1, entry) * root.stay

        SceneLine { width: 52; color: "#99334155" }
        SceneLine { width: 36; color: "#B394A3B8" }
    }
    Rectangle {
        anchors { right: parent.right; rightMargin: 12 }
        y: 66
        width: 31
        height: 18
        radius: 9
        opacity: Beat.at(root.t, 0.26, 0.32) * (1 - Beat.at(root.t, 0.46, 0.5)) * root.stay
        color: "#4DFFFFFF"

        Row {
            anchors.centerIn: parent
            spacing: 1.5

            Repeater {
                model: 3

                Rectangle {
                    width: 4
                    height: 4
                    radius: 2
                }
            }
        }
    }
    SceneBubble {
        anchors { right: parent.right; rightMargin: 12; bottom: parent.bottom; bottomMargin: 20 }
        width: 80
        isOwn: true
        entry: Beat.at(root.t, 0.48, 0.64, Easing.OutBack)
        opacity: Math.min(1, entry) * root.stay

        SceneLine { width: 60; color: "#D90D9488" }
        SceneLine { width: 44; color: "#B394A3B8" }
        SceneTicks {
            color: "#0D9488"
            opacity: Beat.at(root.t, 0.66, 0.74)
        }
    }
}
