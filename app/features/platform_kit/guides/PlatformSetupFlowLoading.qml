import QtQuick
import Palindorvex.Core

// Stands in the place of the steps that connect a messenger while they are still loading.
Item {
    id: root

    property int steps: 3

    readonly property real side: Math.max(Theme.gutter(width), (width - 560) / 2)

    Accessible.role: Accessible.StaticText
    Accessible.name: App.text("در حال بررسی اتصال", "Checking connection")

    Skeleton {
        x: root.side
        width: parent.width - 2 * root.side

        Row {
            id: strip
            y: 20
            width: parent.width
            spacing: 8

            Repeater {
                model: root.steps

                Column {
                    width: (strip.width - (root.steps - 1) * strip.spacing) / root.steps
                    spacing: 8

                    SkeletonBox { height: 5 }
                    SkeletonBox { anchors.left: parent.left; width: 0.6 * parent.width; height: 12 }
                }
            }
        }
        Column {
            anchors { top: strip.bottom; topMargin: 26 }
            width: parent.width
            spacing: 14

            SkeletonBox { anchors.left: parent.left; width: 80; height: 12 }
            SkeletonBox { anchors.left: parent.left; width: 200; height: 20 }
            SkeletonBox { anchors.left: parent.left; width: 260; height: 12 }

            Repeater {
                model: 3

                Row {
                    width: parent.width
                    spacing: 10

                    SkeletonBox { width: 24; height: 24; circle: true }
                    SkeletonBox { anchors.verticalCenter: parent.verticalCenter; width: parent.width - 34; height: 12 }
                }
            }
            SkeletonBox { height: 48; radius: 12 }
            SkeletonBox { height: 64; radius: 12 }
            SkeletonBox { anchors.horizontalCenter: parent.horizontalCenter; width: 120; height: 14 }
        }
    }
    Skeleton {
        x: root.side
        anchors { bottom: parent.bottom; bottomMargin: 12 }
        width: parent.width - 2 * root.side

        SkeletonBox { height: 50; radius: 12 }
    }
}
