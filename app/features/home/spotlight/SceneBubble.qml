import QtQuick
import Palindorvex.Home

// A message in one of the drawings. It pops up from its tail while `entry` goes from 0 to 1 and a
// little beyond.
Item {
    id: root

    property real entry
    // Whether the message is the user's own: its tail then points to the reading end.
    property bool isOwn
    default property alias content: words.data

    readonly property bool isTailLeft: isOwn === LayoutMirroring.enabled

    implicitHeight: words.height + 12
    opacity: Math.max(0, Math.min(1, entry))
    scale: 0.7 + 0.3 * entry
    // While the bubble fades, it is drawn as one layer, or its parts would shine through each other.
    layer.enabled: opacity < 1
    transformOrigin: isTailLeft ? Item.BottomLeft : Item.BottomRight

    Rectangle {
        anchors.fill: parent
        radius: 10
        color: "white"
    }
    Rectangle {
        x: root.isTailLeft ? 0 : parent.width - width
        anchors.bottom: parent.bottom
        width: 12
        height: 12
        radius: 3
        color: "white"
    }
    Column {
        id: words
        x: 7
        y: 6
        width: parent.width - 14
        topPadding: -2
        spacing: 4
    }
}
