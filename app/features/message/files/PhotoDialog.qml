import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.Message

// A picture alone, to be looked at closely: the wheel and two fingers make it larger, a pull down closes it.
T.Popup {
    id: root

    required property url source
    property bool isMoving

    objectName: "photo-dialog"
    parent: T.Overlay.overlay
    width: parent?.width ?? 0
    height: parent?.height ?? 0
    modal: true
    focus: true
    closePolicy: T.Popup.CloseOnEscape

    enter: Transition {
        NumberAnimation { property: "opacity"; from: 0; to: 1; duration: Theme.duration(200) }
    }
    exit: Transition {
        NumberAnimation { property: "opacity"; from: 1; to: 0; duration: Theme.duration(150) }
    }
    background: Rectangle {
        color: "#E6000000"
    }
    // Each time it starts with the whole picture.
    contentItem: Loader {
        active: root.visible
        sourceComponent: Item {
            Flickable {
                id: view

                readonly property real zoom: contentWidth / width

                function bounded(zoom: real): real { return Math.max(1, Math.min(5, zoom)) }
                // The point of the picture stays where it is on the screen.
                function enlarge(zoom: real, point: point) { resizeContent(width * zoom, height * zoom, point) }

                objectName: "photo-view"
                anchors.fill: parent
                flickableDirection: Flickable.HorizontalAndVerticalFlick
                onWidthChanged: enlarge(1, Qt.point(0, 0))
                onHeightChanged: enlarge(1, Qt.point(0, 0))
                onVerticalOvershootChanged: if (dragging && zoom === 1 && verticalOvershoot < -40) root.close()

                MessagePicture {
                    width: view.contentWidth
                    height: view.contentHeight
                    source: root.source
                    isMoving: root.isMoving
                    brokenIcon: "error_outline_rounded"
                    brokenColor: "white"
                    waitingColor: "white"

                    WheelHandler {
                        onWheel: event => [view.enlarge(view.bounded(view.zoom * Math.pow(1.25, event.angleDelta.y / 120)), point.position), view.returnToBounds()]
                    }
                    PinchHandler {
                        property real startZoom

                        target: null
                        onActiveChanged: active ? startZoom = view.zoom : view.returnToBounds()
                        onActiveScaleChanged: if (active) view.enlarge(view.bounded(startZoom * activeScale), centroid.position)
                    }
                }
            }
            // Keeps the button in sight over a bright picture.
            Rectangle {
                anchors.fill: close
                radius: width / 2
                color: "#80000000"
            }
            ToolButton {
                id: close
                objectName: "photo-close"
                LayoutMirroring.enabled: false
                anchors { left: parent.left; top: parent.top; margins: 16 }
                icon.name: "close"
                icon.color: "white"
                text: App.text("بستن", "Close")
                onClicked: root.close()
            }
        }
    }
}
