import QtQuick
import Palindorvex.Core

Skeleton {
    id: root

    Column {
        width: root.width
        spacing: 8

        Repeater {
            model: 6

            Card {
                width: root.width

                SkeletonBox {
                    id: picture
                    anchors.left: parent.left
                    width: 42
                    height: 42
                    radius: 12
                }
                Column {
                    anchors { left: picture.right; leftMargin: 12; right: parent.right }
                    spacing: 10

                    SkeletonBox { anchors.left: parent.left; width: 0.5 * parent.width; height: 14 }
                    SkeletonBox { anchors.left: parent.left; width: 0.3 * parent.width; height: 11 }
                }
            }
        }
    }
}
