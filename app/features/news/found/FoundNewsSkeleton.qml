import QtQuick
import Palindorvex.Core

LoadingSkeleton {
    implicitHeight: cards.height

    Column {
        id: cards
        width: parent.width
        spacing: 8

        Repeater {
            model: 6

            Card {
                width: parent?.width ?? 0
                radius: 20

                Item {
                    width: parent.width
                    height: 52

                    SkeletonBox {
                        id: face
                        anchors.left: parent.left
                        width: 40
                        height: 40
                        radius: 12
                    }
                    SkeletonBox {
                        anchors { left: face.right; leftMargin: 12 }
                        width: 0.6 * parent.width
                        height: 14
                    }
                    SkeletonBox {
                        anchors { left: face.right; leftMargin: 12 }
                        y: 28
                        width: 0.35 * parent.width
                        height: 20
                    }
                }
            }
        }
    }
}
