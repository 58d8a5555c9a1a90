import QtQuick
import Palindorvex.Core

// A picture that flies from its place on the page into a viewer that fills the window, and back.
RoundImage {
    id: root

    required property RoundImage origin
    // How far the picture has come: at 0 it is in its place on the page, at 1 whole in the middle of the
    // window.
    required property real way
    property real lift

    property rect start: origin.mapToItem(null, Qt.rect(0, 0, origin.width, origin.height))
    readonly property real wholeWidth: Math.min(parent.width, parent.height / (ratio || 1))
    readonly property real wholeHeight: wholeWidth * (ratio || 1)

    function between(start: real, end: real): real { return start + (end - start) * way }

    x: between(start.x, (parent.width - wholeWidth) / 2)
    y: between(start.y, (parent.height - wholeHeight) / 2 + lift)
    width: between(start.width, wholeWidth)
    height: between(start.height, wholeHeight)
    radius: between(origin.radius, 0)
    source: origin.source
    room: origin.room
}
