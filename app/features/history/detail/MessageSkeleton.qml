import QtQuick
import Palindorvex.Core

LoadingSkeleton {
    id: root

    property bool isWide

    implicitHeight: isWide ? 520 : 760

    Card {
        id: summary
        width: parent.width
        height: 132

        SkeletonBox { id: disc; anchors.left: parent.left; width: 48; height: 48; circle: true }
        SkeletonBox { id: state; anchors { left: disc.right; leftMargin: 14 } y: 6; width: 130; height: 16 }
        SkeletonBox { anchors { left: disc.right; leftMargin: 14; top: state.bottom; topMargin: 10 } width: 180; height: 10 }
        Row {
            anchors { left: parent.left; bottom: parent.bottom }
            spacing: 8

            Repeater {
                model: 3
                SkeletonBox { width: 92; height: 30; radius: 10 }
            }
        }
    }
    Card {
        id: words
        anchors { left: parent.left; top: summary.bottom; topMargin: 16 }
        width: root.isWide ? parent.width - 416 : parent.width
        height: 230

        Column {
            width: parent.width
            spacing: 16

            Repeater {
                model: [0.3, 0.95, 0.85, 0.9, 0.5]

                SkeletonBox {
                    required property real modelData

                    anchors.left: parent.left
                    width: modelData * parent.width
                    height: 14
                }
            }
        }
    }
    Card {
        anchors { right: parent.right; top: root.isWide ? summary.bottom : words.bottom; topMargin: 16 }
        width: root.isWide ? 400 : parent.width
        height: 260

        Column {
            width: parent.width
            spacing: 16

            SkeletonBox { anchors.left: parent.left; width: 110; height: 14 }
            SkeletonBox { height: 84; radius: 14 }
            SkeletonBox { height: 84; radius: 14 }
        }
    }
}
