import QtQuick
import Palindorvex.Core

LoadingSkeleton {
    id: root

    implicitHeight: column.height

    Column {
        id: column
        width: parent.width
        spacing: 8

        Item {
            width: parent.width
            height: 32

            SkeletonBox {
                anchors { left: parent.left; leftMargin: 4 }
                y: 20
                width: 60
                height: 12
            }
        }
        Repeater {
            // The lengths of the two lines on each card, as shares of the width.
            model: [[0.7, 0.9], [0.5, 0.75], [0.8, 0.6], [0.6, 0.85], [0.45, 0.7], [0.75, 0.8]]

            Card {
                id: card

                required property var modelData

                width: root.width

                SkeletonBox {
                    id: badge
                    anchors.left: parent.left
                    width: 44
                    height: 44
                    radius: 12
                }
                Column {
                    anchors { left: badge.right; leftMargin: 12; right: parent.right }
                    spacing: 8

                    SkeletonBox { anchors.left: parent.left; width: 90; height: 10 }
                    SkeletonBox { anchors.left: parent.left; width: parent.width * card.modelData[0]; height: 14 }
                    SkeletonBox { anchors.left: parent.left; width: parent.width * card.modelData[1]; height: 10 }
                }
            }
        }
    }
}
