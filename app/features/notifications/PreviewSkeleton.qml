import QtQuick
import Palindorvex.Core

LoadingSkeleton {
    implicitHeight: rows.height

    Column {
        id: rows
        width: parent.width

        Repeater {
            // The length of each title, as a share of the width.
            model: [0.8, 0.6, 0.7]

            Item {
                id: row

                required property real modelData

                width: rows.width
                height: 60

                SkeletonBox {
                    id: badge
                    anchors { left: parent.left; leftMargin: 16 }
                    y: 12
                    width: 36
                    height: 36
                }
                Column {
                    anchors { left: badge.right; leftMargin: 12; right: parent.right; rightMargin: 16 }
                    y: 16
                    spacing: 6

                    SkeletonBox { anchors.left: parent.left; width: 70; height: 9 }
                    SkeletonBox { anchors.left: parent.left; width: parent.width * row.modelData; height: 12 }
                }
            }
        }
    }
}
