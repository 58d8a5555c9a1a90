import QtQuick
import Palindorvex.Core

// The outline of the wizard's first step.
LoadingSkeleton {
    id: root

    readonly property bool isWide: width >= 960

    implicitHeight: Math.max(main.height, side.visible ? side.height : 0)

    Column {
        id: main
        anchors { left: parent.left; leftMargin: root.isWide ? 0 : (parent.width - width) / 2 }
        width: root.isWide ? parent.width - 340 : Math.min(760, parent.width)
        spacing: 20

        Item {
            width: parent.width
            height: 30

            Rectangle {
                x: parent.width / 8
                y: 14
                width: 0.75 * parent.width
                height: 2
                color: Theme.outline
            }
            Repeater {
                model: 4

                SkeletonBox {
                    required property int index

                    x: (index + 0.5) * parent.width / 4 - 15
                    width: 30
                    height: 30
                    circle: true
                }
            }
        }
        RaisedCard {
            width: parent.width
            visible: !root.isWide
            SkeletonWords { lines: [190, 230, 200, 220] }
        }
        RaisedCard {
            width: parent.width

            Column {
                width: parent.width
                spacing: 16

                SkeletonWords { tile: 42; lines: [170, 250, 210] }
                SkeletonBox { anchors.left: parent.left; width: 110; height: 14 }
                Grid {
                    id: grid
                    width: parent.width
                    columns: width >= 560 ? 3 : 2
                    spacing: 8

                    Repeater {
                        model: 6
                        SkeletonBox { width: (grid.width - (grid.columns - 1) * 8) / grid.columns; height: 58; radius: 12 }
                    }
                }
                SkeletonBox { anchors.left: parent.left; width: 130; height: 14 }
                Repeater {
                    model: 3
                    SkeletonBox { height: 58; radius: 12 }
                }
                SkeletonBox { anchors.right: parent.right; width: 110; height: 42; radius: 12 }
            }
        }
    }
    Column {
        id: side
        anchors.right: parent.right
        width: 320
        visible: root.isWide
        spacing: 16

        RaisedCard {
            width: parent.width
            SkeletonWords { lines: [190, 230, 200, 220] }
        }
        RaisedCard {
            width: parent.width

            Column {
                width: parent.width
                spacing: 16

                SkeletonBox { anchors.left: parent.left; width: 120; height: 16 }
                Repeater {
                    model: 3
                    SkeletonBox { height: 52; radius: 12 }
                }
            }
        }
    }
}
