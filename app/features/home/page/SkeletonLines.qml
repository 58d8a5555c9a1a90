import QtQuick
import Palindorvex.Core

// The outline of an icon with lines of text beside it.
Item {
    id: root

    property real tile: 36
    // The width of each line, as a share of the room beside the icon.
    property var lines

    implicitHeight: tile

    SkeletonBox {
        id: icon
        anchors.left: parent.left
        width: root.tile
        height: root.tile
        radius: 12
    }
    Column {
        anchors { left: icon.right; leftMargin: 12; right: parent.right; verticalCenter: icon.verticalCenter }
        spacing: 8

        Repeater {
            model: root.lines

            SkeletonBox {
                required property real modelData

                anchors.left: parent?.left
                width: parent ? parent.width * modelData : 0
                height: 12
            }
        }
    }
}
