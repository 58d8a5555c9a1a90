import QtQuick
import Palindorvex.Core

// The outline of a running rule.
LoadingSkeleton {
    component Options: RaisedCard {
        id: options

        required property int count

        width: parent.width

        Column {
            width: parent.width
            spacing: 16

            SkeletonBox { anchors.left: parent.left; width: 110; height: 16 }
            Repeater {
                model: options.count
                SkeletonWords { tile: 36; lineHeight: 10; lines: [150, 210, 180]; endWidth: 44 }
            }
        }
    }

    implicitHeight: page.height

    Column {
        id: page
        width: parent.width
        spacing: 16

        RaisedCard {
            width: parent.width
            SkeletonWords { tile: 48; lines: [170, 230]; endWidth: 48; endHeight: 28 }
        }
        TwoColumns {
            id: columns
            width: parent.width

            RaisedCard {
                width: parent.width

                Column {
                    width: parent.width
                    spacing: 16

                    SkeletonWords { tile: 36; lineHeight: 10; lines: [110, 170]; endWidth: 70; endHeight: 24 }
                    Divider { width: parent.width }
                    SkeletonBox { anchors.left: parent.left; width: 70; height: 16 }
                    SkeletonBox { height: 66; radius: 16 }
                    SkeletonBox { anchors.left: parent.left; width: 80; height: 16 }
                    Repeater {
                        model: columns.isWide ? 6 : 4
                        SkeletonBox { x: 46 * !LayoutMirroring.enabled; width: parent.width - 46; height: 52; radius: 12 }
                    }
                    SkeletonBox { height: 58; radius: 12 }
                }
            }
            Options { count: 3 }

            side: [
                Options { count: 3 },
                Options { count: 2 },
                Options { count: 2 }
            ]
        }
    }
}
