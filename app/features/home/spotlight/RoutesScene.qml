import QtQuick
import Palindorvex.Core
import Palindorvex.Home

// A drawing of two rules of AutoSend, each of which passes messages on to its own destination.
Item {
    id: root

    property real t

    Repeater {
        model: ["campaign_rounded", "groups_rounded"]

        Item {
            id: route

            required property int index
            required property string modelData

            readonly property real phase: Beat.at((root.t + 0.5 * index) % 1, 0, 1, Easing.InOutQuad)

            y: 22 + 60 * index
            width: root.width
            height: 40

            Rectangle {
                anchors { left: parent.left; leftMargin: 42; right: parent.right; rightMargin: 40 }
                y: 12
                height: 2
                color: "#73FFFFFF"

                Rectangle {
                    anchors { left: parent.left; leftMargin: route.phase * parent.width - 3.4; verticalCenter: parent.verticalCenter }
                    width: 6.8
                    height: 6.8
                    radius: 3.4
                }
            }
            AutosendMark {
                anchors { left: parent.left; leftMargin: 12 }
                size: 26
            }
            Rectangle {
                anchors { left: parent.left; leftMargin: 12 }
                y: 30
                width: 26
                height: 6
                radius: 3
                color: "#8FFFFFFF"
            }
            Rectangle {
                anchors { right: parent.right; rightMargin: 12 }
                y: 1
                width: 24
                height: 24
                radius: 12

                AppIcon {
                    anchors.centerIn: parent
                    icon: route.modelData
                    size: 14
                    color: Theme.brand
                }
            }
        }
    }
}
