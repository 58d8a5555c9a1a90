import QtQuick
import Palindorvex.Core
import Palindorvex.PlatformKit

// The grey shapes of a messenger's page while it loads: PlatformWorkspaceLoading { width: parent.width }
PlatformWorkspaceColumns {
    id: root

    Accessible.role: Accessible.StaticText
    Accessible.name: App.text("در حال بارگذاری", "Loading your workspace")

    side: PlatformSurface {
        padding: 18

        Skeleton {
            width: parent.width
            implicitHeight: account.height

            Column {
                id: account
                width: parent.width
                spacing: 18

                Item {
                    width: parent.width
                    height: 44

                    SkeletonBox { id: face; anchors.left: parent.left; width: 44; height: 44; radius: 12 }
                    SkeletonBox { anchors { left: face.right; leftMargin: 12 } y: 5; width: 120; height: 15 }
                    SkeletonBox { anchors { left: face.right; leftMargin: 12 } y: 27; width: 80; height: 11 }
                    SkeletonBox {
                        anchors { right: parent.right; verticalCenter: parent.verticalCenter }
                        width: 20
                        height: 20
                        circle: true
                    }
                }
                Repeater {
                    model: [
                        { words: 170, ending: 20, high: 20 },
                        { words: 110, ending: 52, high: 30 },
                        { words: 90, ending: 36, high: 11 }
                    ]

                    Item {
                        required property var modelData

                        width: account.width
                        height: modelData.high

                        SkeletonBox {
                            anchors { left: parent.left; verticalCenter: parent.verticalCenter }
                            width: 18
                            height: 18
                            radius: 5
                        }
                        SkeletonBox {
                            anchors {
                                left: parent.left
                                leftMargin: 26
                                verticalCenter: parent.verticalCenter
                            }
                            width: parent.modelData.words
                            height: 13
                        }
                        SkeletonBox {
                            anchors { right: parent.right; verticalCenter: parent.verticalCenter }
                            width: parent.modelData.ending
                            height: parent.modelData.high
                            radius: height / 2
                        }
                    }
                }
            }
        }
    }
    main: PlatformSurface {
        padding: 18

        Skeleton {
            width: parent.width
            implicitHeight: chats.height

            Column {
                id: chats
                width: parent.width
                spacing: 22

                Item {
                    width: parent.width
                    height: 46

                    SkeletonBox {
                        id: heading
                        anchors { left: parent.left; verticalCenter: parent.verticalCenter }
                        width: 70
                        height: 18
                    }
                    SkeletonBox {
                        anchors { left: heading.right; leftMargin: 8; verticalCenter: parent.verticalCenter }
                        width: 14
                        height: 12
                    }
                    SkeletonBox { id: add; anchors.right: parent.right; width: 120; height: 46; radius: 12 }
                    SkeletonBox {
                        anchors { right: add.left; rightMargin: 14; verticalCenter: parent.verticalCenter }
                        width: 22
                        height: 22
                        circle: true
                    }
                }
                Repeater {
                    model: 3

                    Item {
                        width: chats.width
                        height: 36

                        SkeletonBox {
                            id: picture
                            anchors.left: parent.left
                            width: 36
                            height: 36
                            radius: 10
                        }
                        SkeletonBox {
                            anchors { left: picture.right; leftMargin: 10 }
                            y: 2
                            width: 130
                            height: 14
                        }
                        SkeletonBox {
                            anchors { left: picture.right; leftMargin: 10 }
                            y: 23
                            width: Math.min(170, parent.width - 120)
                            height: 11
                        }
                        SkeletonBox {
                            anchors {
                                right: parent.right
                                rightMargin: 6
                                verticalCenter: parent.verticalCenter
                            }
                            width: 22
                            height: 22
                            radius: 6
                        }
                        SkeletonBox {
                            anchors {
                                right: parent.right
                                rightMargin: 46
                                verticalCenter: parent.verticalCenter
                            }
                            width: 22
                            height: 22
                            radius: 6
                        }
                    }
                }
            }
        }
    }
    limits: Item {
        implicitHeight: card.height + 16

        PlatformSurface {
            id: card
            y: 16
            width: parent.width
            padding: 18

            Skeleton {
                width: parent.width
                implicitHeight: sizes.height

                Column {
                    id: sizes
                    width: parent.width
                    spacing: 12

                    Item {
                        width: parent.width
                        height: 18

                        SkeletonBox { anchors.left: parent.left; width: 18; height: 18; radius: 5 }
                        SkeletonBox {
                            anchors {
                                left: parent.left
                                leftMargin: 26
                                verticalCenter: parent.verticalCenter
                            }
                            width: 80
                            height: 15
                        }
                    }
                    Repeater {
                        model: 2

                        Item {
                            width: sizes.width
                            height: 30

                            SkeletonBox { anchors.left: parent.left; width: 30; height: 30; radius: 9 }
                            SkeletonBox {
                                anchors {
                                    left: parent.left
                                    leftMargin: 40
                                    verticalCenter: parent.verticalCenter
                                }
                                width: 110
                                height: 13
                            }
                            SkeletonBox {
                                anchors { right: parent.right; verticalCenter: parent.verticalCenter }
                                width: 70
                                height: 13
                            }
                        }
                    }
                    SkeletonBox { height: 11 }
                    SkeletonBox { anchors.left: parent.left; width: 0.6 * parent.width; height: 11 }
                }
            }
        }
    }
}
