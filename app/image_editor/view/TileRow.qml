import QtQuick
import Palindorvex.Core

// Tiles side by side: in the middle when they fit, to be pushed along when they don't.
Flickable {
    id: root

    default property alias tiles: row.data
    property alias spacing: row.spacing
    property real verticalPadding: 0

    width: parent.width
    implicitHeight: row.height + 2 * verticalPadding
    contentWidth: Math.max(width, row.width + 24)
    // The first tile stands at the right.
    contentX: contentWidth - width
    boundsBehavior: Flickable.StopAtBounds
    clip: contentWidth > width

    // A mouse wheel pushes them too.
    WheelHandler {
        onWheel: event => root.flick((event.angleDelta.y + event.angleDelta.x) * 6, 0)
    }
    Row {
        id: row
        y: root.verticalPadding
        anchors.horizontalCenter: parent.horizontalCenter
        spacing: 4
    }
}
