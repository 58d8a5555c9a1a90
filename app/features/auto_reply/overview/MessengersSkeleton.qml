import QtQuick
import Palindorvex.Core

// The outline of MessengerGrid while the messengers load.
LoadingSkeleton {
    implicitHeight: column.height

    Column {
        id: column
        width: parent.width
        spacing: 16

        SkeletonBox { anchors.left: parent.left; width: Math.min(280, parent.width); height: 16 }
        RaisedCard {
            width: parent.width
            SkeletonWords { tile: 52; lines: [230, 190, 120] }
        }
        SkeletonBox { anchors.left: parent.left; width: 150; height: 18 }
        Grid {
            id: grid
            width: parent.width
            columns: width >= 880 ? 3 : width >= 540 ? 2 : 1
            spacing: 12

            Repeater {
                model: 6

                Card {
                    width: (grid.width - (grid.columns - 1) * 12) / grid.columns
                    SkeletonWords { tile: 44; lineHeight: 10; lines: [110, 80] }
                }
            }
        }
    }
}
