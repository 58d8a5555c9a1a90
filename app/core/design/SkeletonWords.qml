import QtQuick
import Palindorvex.Core

// The skeleton of some lines of text, after a box for a picture where `tile` gives its size.
Item {
    id: root

    // The widths of the lines.
    required property var lines
    property real tile
    property real lineHeight: 12
    // The width of a box at the end of the row, such as for a button; 0 for none.
    property real endWidth
    property real endHeight: 26

    width: parent?.width ?? 0
    implicitHeight: Math.max(tile, texts.height, endWidth ? endHeight : 0)

    SkeletonBox {
        anchors { left: parent.left; verticalCenter: parent.verticalCenter }
        width: root.tile
        height: root.tile
        visible: root.tile
        radius: 0.3 * root.tile
    }
    Column {
        id: texts
        anchors { left: parent.left; leftMargin: root.tile ? root.tile + 12 : 0; verticalCenter: parent.verticalCenter }
        spacing: 7

        Repeater {
            model: root.lines

            SkeletonBox {
                required property int index
                required property int modelData

                anchors.left: parent?.left
                width: Math.min(modelData, root.width - texts.anchors.leftMargin - root.endWidth - 12)
                height: root.lineHeight + (index ? 0 : 4)
            }
        }
    }
    SkeletonBox {
        anchors { right: parent.right; verticalCenter: parent.verticalCenter }
        width: root.endWidth
        height: root.endHeight
        visible: root.endWidth
        radius: height / 2
    }
}
