import QtQuick
import Palindorvex.Core
import Palindorvex.Message

// A picture to be looked at closely. The wheel, two fingers and a double press make it larger, and then it can
// be moved about. While it shows as a whole, the user can drag it up or down to close it.
Flickable {
    id: root

    required property url source
    property bool isMoving
    property real largest: 5

    readonly property real zoom: contentWidth / width
    readonly property alias isReady: picture.isReady
    // How far the user has dragged the whole picture up or down.
    property real lift

    signal pressed
    signal pulledAway

    function bounded(zoom: real): real { return Math.max(1, Math.min(largest, zoom)) }
    // Changes the zoom so that this point of the picture stays where it is on the screen.
    function enlarge(zoom: real, point: point) { resizeContent(width * zoom, height * zoom, point) }
    function drop() { Math.abs(lift) > 110 ? pulledAway() : lift = 0 }

    interactive: zoom > 1
    flickableDirection: Flickable.HorizontalAndVerticalFlick
    onWidthChanged: enlarge(1, Qt.point(0, 0))
    onHeightChanged: enlarge(1, Qt.point(0, 0))

    // This item stays in place while the picture in it is dragged, since the handlers measure from the item in
    // which they stand.
    Item {
        width: root.contentWidth
        height: root.contentHeight

        MessagePicture {
            id: picture
            anchors.fill: parent
            source: root.source
            isMoving: root.isMoving
            brokenIcon: "error_outline_rounded"
            brokenColor: "white"
            waitingColor: "white"
            scale: pinch.active && root.zoom === 1 ? Math.max(0.8, Math.min(1, pinch.activeScale)) : 1
            transform: Translate { y: root.lift }

            Behavior on scale { SoftAnimation { } }
        }
        TapHandler {
            onTapped: root.pressed()
            onDoubleTapped: point => {
                root.enlarge(root.zoom === 1 ? Math.min(3, root.largest) : 1, point.position);
                root.returnToBounds();
            }
        }
        DragHandler {
            target: null
            enabled: root.zoom === 1
            xAxis.enabled: false
            onActiveTranslationChanged: if (active) root.lift = activeTranslation.y
            onActiveChanged: if (!active) root.drop()
        }
        WheelHandler {
            onWheel: event => {
                root.enlarge(root.bounded(root.zoom * Math.pow(1.25, event.angleDelta.y / 120)), point.position);
                root.returnToBounds();
            }
        }
        PinchHandler {
            id: pinch

            property real startZoom

            target: null
            onActiveChanged: active ? startZoom = root.zoom : root.returnToBounds()
            onActiveScaleChanged: if (active) root.enlarge(root.bounded(startZoom * activeScale), centroid.position)
        }
    }
}
