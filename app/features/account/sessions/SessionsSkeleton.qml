import QtQuick
import Palindorvex.Core

LoadingSkeleton {
    id: root

    implicitHeight: column.height

    Column {
        id: column
        width: parent.width

        Repeater {
            model: 2

            Item {
                width: column.width
                height: 68

                SkeletonBox {
                    id: tile
                    anchors { left: parent.left; leftMargin: 12; verticalCenter: parent.verticalCenter }
                    width: 42
                    height: 42
                    radius: 12
                }
                SkeletonBox {
                    anchors { left: tile.right; leftMargin: 12 }
                    y: 16
                    width: 120
                    height: 14
                    radius: 7
                }
                SkeletonBox {
                    anchors { left: tile.right; leftMargin: 12 }
                    y: 40
                    width: 180
                    height: 12
                    radius: 6
                }
            }
        }
    }
}
