import QtQuick
import Palindorvex.Core

LoadingSkeleton {
    id: root

    implicitHeight: column.height

    Column {
        id: column
        width: parent.width
        spacing: 8

        Repeater {
            // The widths of the subject and the last message, as shares of the card's width.
            model: [[0.6, 0.9], [0.45, 0.75], [0.7, 0.85]]

            Card {
                id: card

                required property var modelData

                width: root.width

                Column {
                    width: parent.width
                    spacing: 12

                    SkeletonBox { anchors.left: parent.left; width: 120; height: 12 }
                    SkeletonBox { anchors.left: parent.left; width: parent.width * card.modelData[0]; height: 15 }
                    SkeletonBox { anchors.left: parent.left; width: parent.width * card.modelData[1]; height: 12 }
                    SkeletonBox { anchors.left: parent.left; width: 90; height: 10 }
                }
            }
        }
    }
}
