import QtQuick
import Palindorvex.Core
import Palindorvex.Home

// The outline of the home page while it is loaded for the first time.
Skeleton {
    id: root

    property bool isWide

    readonly property real sideWidth: isWide ? 380 : width

    implicitHeight: page.height
    Accessible.role: Accessible.StaticText
    Accessible.name: App.text("در حال بارگذاری داشبورد", "Loading the dashboard")

    Column {
        id: page
        width: parent.width
        spacing: 16

        SkeletonBox {
            anchors.left: parent.left
            width: 190
            height: 34
        }
        FeedCard {
            width: parent.width

            SkeletonLines {
                width: parent.width
                tile: 48
                lines: [0.45, 0.7]
            }
            SkeletonBox {
                anchors { left: parent.left; leftMargin: 64 }
                y: 64
                width: 150
                height: 44
                radius: 12
            }
        }
        Item {
            width: parent.width
            height: root.isWide ? Math.max(main.height, side.height) : main.height + 16 + side.height

            Column {
                id: main
                anchors.left: parent.left
                width: root.isWide ? parent.width - root.sideWidth - 16 : parent.width
                spacing: 16

                FeedCard {
                    width: parent.width

                    SkeletonLines {
                        width: parent.width
                        lines: [0.3, 0.2]
                    }
                    SkeletonBox {
                        y: 60
                        width: parent.width
                        height: root.isWide ? 260 : 210
                        radius: 12
                    }
                }
                FeedCard {
                    width: parent.width

                    SkeletonLines {
                        width: parent.width
                        lines: [0.35, 0.2]
                    }
                    Row {
                        anchors.right: parent.right
                        y: 60
                        height: 98
                        spacing: 24

                        Repeater {
                            model: [24, 52, 12, 70, 36, 50, 34]

                            SkeletonBox {
                                required property int modelData

                                y: 80 - modelData
                                width: 14
                                height: modelData
                                radius: 5
                            }
                        }
                    }
                }
            }
            Column {
                id: side
                anchors.right: parent.right
                y: root.isWide ? 0 : main.height + 16
                width: root.sideWidth
                spacing: 16

                FeedCard {
                    width: parent.width

                    Column {
                        width: parent.width
                        spacing: 24

                        SkeletonBox { anchors.left: parent.left; width: 130; height: 18 }
                        Repeater {
                            model: 3

                            SkeletonLines {
                                width: parent.width
                                tile: 42
                                lines: [0.35, 0.6]
                            }
                        }
                    }
                }
                FeedCard {
                    width: parent.width

                    SkeletonLines {
                        width: parent.width
                        lines: [0.35]
                    }
                    Row {
                        y: 52
                        width: parent.width

                        Repeater {
                            model: 3

                            Item {
                                width: parent.width / 3
                                height: 110

                                SkeletonBox {
                                    anchors.horizontalCenter: parent.horizontalCenter
                                    width: 72
                                    height: 72
                                    circle: true
                                }
                            }
                        }
                    }
                }
            }
        }
        SkeletonBox {
            anchors.left: parent.left
            width: 130
            height: 18
        }
        Grid {
            id: help
            width: parent.width
            columns: root.isWide ? 4 : 2
            spacing: 12

            Repeater {
                model: 4

                SkeletonBox {
                    width: (root.width - (help.columns - 1) * 12) / help.columns
                    height: 108
                    radius: 16
                }
            }
        }
    }
}
