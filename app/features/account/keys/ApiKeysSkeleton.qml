import QtQuick
import Palindorvex.Core

LoadingSkeleton {
    id: root

    implicitHeight: column.height

    Column {
        id: column
        width: parent.width
        spacing: 20

        Card {
            width: parent.width
            padding: 20

            Column {
                width: parent.width
                spacing: 12

                SkeletonBox { anchors.left: parent.left; width: 140; height: 14; radius: 8 }
                SkeletonBox { width: parent.width; height: 48; radius: 12 }
                SkeletonBox { anchors.left: parent.left; width: 180; height: 12; radius: 8 }
                SkeletonBox { anchors.left: parent.left; width: 150; height: 12; radius: 8 }
            }
        }
        Item {
            width: parent.width
            height: 40

            SkeletonBox {
                anchors { left: parent.left; verticalCenter: parent.verticalCenter }
                width: 110
                height: 16
                radius: 8
            }
            SkeletonBox { anchors.right: parent.right; width: 120; height: 40; radius: 12 }
        }
        Repeater {
            model: 2

            Card {
                width: column.width
                padding: 20

                Column {
                    width: parent.width
                    spacing: 14

                    Item {
                        width: parent.width
                        height: 36

                        SkeletonBox { id: tile; anchors.left: parent.left; width: 36; height: 36; radius: 11 }
                        SkeletonBox {
                            anchors { left: tile.right; leftMargin: 12; right: parent.right; verticalCenter: parent.verticalCenter }
                            height: 14
                            radius: 8
                        }
                    }
                    SkeletonBox { anchors.left: parent.left; width: 180; height: 24; radius: 12 }
                    SkeletonBox { anchors.left: parent.left; width: 150; height: 12; radius: 8 }
                }
            }
        }
    }
}
