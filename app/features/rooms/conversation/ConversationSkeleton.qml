import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// Stands for the messages of a room while they are being loaded.
Item {
    id: root

    clip: true
    Accessible.role: Accessible.StaticText
    Accessible.name: App.text("در حال بارگذاری…", "Loading…")

    Skeleton {
        anchors.fill: parent

        Column {
            // Placed by the size of the page, since a Skeleton is only as large as what is in it.
            x: (root.width - width) / 2
            y: root.height - height - 16
            width: Math.min(root.width, 900) - 36
            spacing: 16

            Item {
                width: parent.width
                height: 22

                SkeletonBox { anchors.centerIn: parent; width: 64; height: 22; radius: 10 }
            }
            Repeater {
                model: [{ share: 0.7, height: 86 }, { share: 0.5, height: 58 }, { share: 0.78, height: 86 },
                        { share: 0.45, height: 58 }, { share: 0.62, height: 58 }]

                Item {
                    id: message

                    required property var modelData

                    anchors.left: parent.left
                    width: Math.min(620, modelData.share * parent.width)
                    height: modelData.height + 20

                    Rectangle {
                        id: bubble
                        width: parent.width
                        height: message.modelData.height
                        radius: 18
                        color: Theme.surfaceContainerHighest
                        border.width: 1
                        border.color: Theme.alpha(Theme.outline, 50)

                        SkeletonBox { x: 14; y: 14; width: parent.width - 28; height: 11 }
                        SkeletonBox {
                            anchors { left: parent.left; leftMargin: 14 }
                            y: 36
                            visible: message.modelData.height > 60
                            width: 0.6 * (parent.width - 28)
                            height: 11
                        }
                        SkeletonBox {
                            anchors { right: parent.right; rightMargin: 14 }
                            y: parent.height - 19
                            width: 36
                            height: 9
                        }
                    }
                    SkeletonBox { anchors.left: parent.left; y: bubble.height + 4; width: 34; height: 16 }
                    SkeletonBox {
                        anchors { left: parent.left; leftMargin: 40 }
                        y: bubble.height + 4
                        width: 34
                        height: 16
                    }
                }
            }
        }
    }
}
