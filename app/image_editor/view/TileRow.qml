import QtQuick
import Palindorvex.ImageEditor

// Tiles side by side, from right to left: in the middle when they fit, else in a row that scrolls.
Item {
    id: root

    default property alias tiles: row.data
    property alias spacing: row.spacing
    property real verticalPadding: 0

    width: parent.width
    implicitHeight: row.height + 2 * verticalPadding

    Flickable {
        id: strip

        anchors.fill: parent
        contentWidth: Math.max(width, row.width + 24)
        // The first tile stands at the right.
        contentX: contentWidth - width
        boundsBehavior: Flickable.StopAtBounds
        clip: contentWidth > width

        Row {
            id: row
            y: root.verticalPadding
            anchors.horizontalCenter: parent.horizontalCenter
            spacing: 4
        }
        // The mouse wheel scrolls the tiles, too.
        WheelHandler {
            onWheel: event => strip.flick((event.angleDelta.y + event.angleDelta.x) * 6, 0)
        }
    }
    Rectangle {
        anchors { right: parent.right; top: parent.top; bottom: parent.bottom }
        width: 44
        visible: strip.contentX > 1
        color: EditorColors.bar

        EditorButton {
            anchors.centerIn: parent
            icon.name: "chevron_right_rounded"
            text: "بیشتر"
            onClicked: strip.flick(1600, 0)
        }
    }
}
