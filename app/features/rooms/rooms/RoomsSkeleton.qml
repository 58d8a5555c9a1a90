import QtQuick
import Palindorvex.Core

// Stands for the rooms while they are being loaded.
LoadingSkeleton {
    id: root

    required property int columns

    readonly property real cardWidth: (width - (columns - 1) * 12) / columns

    implicitHeight: columns === 1 ? panel.height : cards.height

    Card {
        id: panel
        width: parent.width
        visible: root.columns === 1
        radius: 20

        Column {
            width: parent.width
            spacing: 30

            Repeater {
                model: 6

                Item {
                    width: parent.width
                    height: 46

                    SkeletonBox { anchors.left: parent.left; width: 46; height: 46; circle: true }
                    SkeletonBox { anchors { left: parent.left; leftMargin: 58 } y: 6; width: 140; height: 12 }
                    SkeletonBox { anchors { left: parent.left; leftMargin: 58 } y: 28; width: Math.min(220, parent.width - 58); height: 10 }
                }
            }
        }
    }
    Flow {
        id: cards
        width: parent.width
        visible: root.columns > 1
        spacing: 12

        Repeater {
            model: root.columns > 1 ? 2 * root.columns : 0

            Card {
                width: root.cardWidth

                Item {
                    width: parent.width
                    height: 116

                    SkeletonBox { anchors.left: parent.left; width: 46; height: 46; circle: true }
                    SkeletonBox { anchors { left: parent.left; leftMargin: 58 } y: 4; width: 120; height: 13 }
                    SkeletonBox { anchors { left: parent.left; leftMargin: 58 } y: 26; width: 50; height: 16 }
                    SkeletonBox { y: 62; width: parent.width; height: 10 }
                    SkeletonBox { anchors.left: parent.left; y: 80; width: 0.6 * parent.width; height: 10 }
                    SkeletonBox { anchors.left: parent.left; y: 104; width: 60; height: 9 }
                }
            }
        }
    }
}
