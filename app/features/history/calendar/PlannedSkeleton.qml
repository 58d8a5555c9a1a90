import QtQuick
import Palindorvex.Core

LoadingSkeleton {
    id: root

    required property var lengths

    implicitHeight: column.height

    Column {
        id: column
        width: parent.width
        spacing: 8

        Repeater {
            model: root.lengths

            Column {
                id: entry
                required property real modelData
                required property int index

                width: root.width
                spacing: 12
                topPadding: index % 3 ? 0 : 16

                SkeletonBox {
                    anchors.left: parent.left
                    visible: entry.index % 3 === 0
                    width: 90
                    height: 12
                }
                Card {
                    width: parent.width
                    padding: 14

                    SkeletonBox { id: time; anchors.left: parent.left; y: 10; width: 44; height: 18 }
                    Column {
                        anchors { left: time.right; leftMargin: 24; right: parent.right; rightMargin: 24 }
                        spacing: 12

                        SkeletonBox { anchors.left: parent.left; width: entry.modelData * parent.width; height: 12 }
                        SkeletonBox { anchors.left: parent.left; width: 96; height: 18; radius: 9 }
                    }
                }
            }
        }
    }
}
