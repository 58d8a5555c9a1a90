import QtQuick
import Palindorvex.Core

// The outline of a messenger's rules.
LoadingSkeleton {
    implicitHeight: column.height

    Column {
        id: column
        width: parent.width
        spacing: 16

        RaisedCard {
            width: parent.width
            SkeletonWords { tile: 52; lines: [170, 230, 120] }
        }
        TwoColumns {
            width: parent.width
            spacing: 12

            SkeletonBox { anchors.left: parent.left; width: 90; height: 18 }
            Repeater {
                model: 3

                RaisedCard {
                    width: parent?.width ?? 0
                    SkeletonWords { lines: [130, 210, 260]; endWidth: 44 }
                }
            }

            side: [
                RaisedCard {
                    width: parent.width
                    SkeletonWords { tile: 36; lines: [110, 190, 160] }
                },
                RaisedCard {
                    width: parent.width
                    SkeletonWords { tile: 36; lines: [120, 200, 180, 150] }
                }
            ]
        }
    }
}
