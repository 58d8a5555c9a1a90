import QtQuick
import Palindorvex.Core
import Palindorvex.News

// The outline of NewsPage while it is loaded for the first time.
LoadingSkeleton {
    id: root

    readonly property bool isWide: width >= 760

    implicitHeight: page.height

    component Lines: Column {
        property alias widths: lines.model

        spacing: 7

        Repeater {
            id: lines

            SkeletonBox {
                required property int index
                required property int modelData

                anchors.left: parent?.left
                width: Math.min(modelData, parent?.width ?? 0)
                height: index ? 10 : 14
            }
        }
    }
    component WatchOutline: Card {
        padding: 20
        radius: 20

        Column {
            width: parent.width
            spacing: 16

            Item {
                width: parent.width
                height: 31

                Lines {
                    anchors.left: parent.left
                    width: parent.width - 60
                    widths: [130, 90]
                }
                SkeletonBox {
                    anchors.right: parent.right
                    width: 44
                    height: 26
                    radius: 13
                }
            }
            Row {
                anchors.left: parent.left
                spacing: 6

                Repeater {
                    model: [64, 48, 72]

                    SkeletonBox {
                        required property int modelData

                        width: modelData
                        height: 24
                        radius: 12
                    }
                }
            }
            SkeletonBox {
                anchors.left: parent.left
                width: 180
                height: 14
            }
        }
    }

    Column {
        id: page
        width: parent.width
        spacing: 20

        Item {
            width: parent.width
            height: 40

            Lines {
                anchors { left: parent.left; verticalCenter: parent.verticalCenter }
                width: parent.width - 130
                widths: [110, 280]
            }
            SkeletonBox {
                anchors.right: parent.right
                width: 110
                height: 40
                radius: 12
            }
        }
        Card {
            width: parent.width
            padding: 20
            radius: 20

            Item {
                width: parent.width
                height: 52

                SkeletonBox {
                    id: mark
                    anchors.left: parent.left
                    width: 52
                    height: 52
                    radius: 16
                }
                Lines {
                    anchors {
                        left: mark.right
                        leftMargin: 16
                        right: parent.right
                        verticalCenter: parent.verticalCenter
                    }
                    widths: [160, 240, 120]
                }
            }
        }
        SkeletonBox {
            width: parent.width
            height: 44
            radius: 12
        }
        Grid {
            width: parent.width
            columns: root.isWide ? 2 : 1
            spacing: 16

            Repeater {
                model: 2

                WatchOutline {
                    width: (page.width - (root.isWide ? 16 : 0)) / (root.isWide ? 2 : 1)
                }
            }
        }
    }
}
