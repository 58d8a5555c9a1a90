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
            height: 36

            SkeletonBox { anchors.left: parent.left; y: 16; width: 72; height: 12 }
        }
        Repeater {
            // The widths of the placeholder texts, as parts of a card's width.
            model: [0.9, 0.6, 0.8, 0.5, 0.75, 0.85, 0.55, 0.7, 0.65, 0.8]

            Card {
                id: card

                required property real modelData

                width: root.width
                padding: 14

                SkeletonBox { id: tile; anchors.left: parent.left; width: 40; height: 40; radius: 12 }
                Column {
                    anchors { left: tile.right; leftMargin: 12; right: time.left; rightMargin: 24 }
                    spacing: 12

                    SkeletonBox { anchors.left: parent.left; width: card.modelData * parent.width; height: 14 }
                    Row {
                        anchors.left: parent.left
                        spacing: 8

                        SkeletonBox { width: 84; height: 20; radius: 10 }
                        SkeletonBox { width: 20; height: 20; circle: true }
                        SkeletonBox { width: 20; height: 20; circle: true }
                    }
                }
                SkeletonBox { id: time; anchors.right: parent.right; width: 36; height: 10 }
            }
        }
    }
}
