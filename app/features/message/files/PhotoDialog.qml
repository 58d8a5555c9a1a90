import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Message

// Shows one picture over the whole window. The wheel, two fingers and a double press make it larger, and a drag
// up or down closes it. When the page names the picture's `origin`, the picture flies from there into the
// window.
Viewer {
    id: root

    property url source
    property bool isMoving
    property RoundImage origin: null
    // Further buttons for the picture, beside the one that closes it.
    property Component actions
    property bool closesAtStart
    property real way: 1

    readonly property real lift: contentItem.item?.lift ?? 0

    function show(wanted: url, moves: bool, place: Item) {
        source = wanted;
        isMoving = moves;
        origin = place;
        open();
    }

    objectName: "photo-dialog"
    title: App.text("عکس", "Photo")
    onClosed: origin = null

    enter: Transition {
        NumberAnimation { target: root; property: "way"; from: 0; to: 1; duration: Theme.duration(320); easing.type: Easing.OutCubic }
        NumberAnimation { property: "opacity"; from: root.origin ? 1 : 0; to: 1; duration: Theme.duration(200) }
    }
    exit: Transition {
        NumberAnimation { target: root; property: "way"; from: 1; to: 0; duration: Theme.duration(220); easing.type: Easing.OutCubic }
        NumberAnimation { property: "opacity"; from: 1; to: root.origin ? 1 : 0; duration: Theme.duration(root.origin ? 220 : 150) }
    }
    background: Rectangle {
        color: "#E6000000"
        opacity: (root.origin ? root.way : 1) * Math.max(0, 1 - Math.abs(root.lift) / 320)
    }
    // The view is made anew each time the dialog opens, so that it starts with the whole picture.
    contentItem: Loader {
        active: root.visible
        sourceComponent: Item {
            property alias lift: view.lift

            // Without this area, the wheel would scroll the page behind the dialog.
            MouseArea {
                anchors.fill: parent
                onWheel: { }
            }
            Loader {
                anchors.fill: parent
                active: root.origin
                visible: root.way < 1 || !view.isReady
                sourceComponent: Item {
                    FlyingPicture {
                        origin: root.origin
                        way: root.way
                        lift: view.lift
                    }
                }
            }
            CloseView {
                id: view
                objectName: "photo-view"
                anchors.fill: parent
                opacity: root.origin && root.way < 1 ? 0 : 1
                source: root.source
                isMoving: root.isMoving
                onPressed: bar.isShown = !bar.isShown
                onPulledAway: root.close()
            }
            ViewerBar {
                id: bar
                LayoutMirroring.enabled: root.closesAtStart && root.mirrored
                width: parent.width
                opacity: isShown ? root.way : 0
                onClosed: root.close()

                Loader { sourceComponent: root.actions }
            }
        }
    }

    // Hides the picture on the page while its copy flies and is shown here.
    Binding {
        target: root.origin
        property: "opacity"
        value: 0
        when: root.visible && root.origin
    }
}
