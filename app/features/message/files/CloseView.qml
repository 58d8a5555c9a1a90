import QtQuick
import Palindorvex.Message

// A picture that the wheel and two fingers make larger; then it can be moved about.
Flickable {
    id: root

    required property url source
    property bool isMoving
    property real largest: 5

    readonly property real zoom: contentWidth / width

    signal pulledDown

    function bounded(zoom: real): real { return Math.max(1, Math.min(largest, zoom)) }
    // The point of the picture stays where it is on the screen.
    function enlarge(zoom: real, point: point) { resizeContent(width * zoom, height * zoom, point) }

    flickableDirection: Flickable.HorizontalAndVerticalFlick
    onWidthChanged: enlarge(1, Qt.point(0, 0))
    onHeightChanged: enlarge(1, Qt.point(0, 0))
    onVerticalOvershootChanged: if (dragging && zoom === 1 && verticalOvershoot < -40) pulledDown()

    MessagePicture {
        width: root.contentWidth
        height: root.contentHeight
        source: root.source
        isMoving: root.isMoving
        brokenIcon: "error_outline_rounded"
        brokenColor: "white"
        waitingColor: "white"

        WheelHandler {
            onWheel: event => [root.enlarge(root.bounded(root.zoom * Math.pow(1.25, event.angleDelta.y / 120)), point.position), root.returnToBounds()]
        }
        PinchHandler {
            property real startZoom

            target: null
            onActiveChanged: active ? startZoom = root.zoom : root.returnToBounds()
            onActiveScaleChanged: if (active) root.enlarge(root.bounded(startZoom * activeScale), centroid.position)
        }
    }
}
