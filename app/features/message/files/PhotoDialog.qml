import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Message

// A picture alone, to be looked at closely: the wheel, two fingers and a double press make it larger, a drag
// up or down closes it. It flies there from the page when the page names its `origin`.
Viewer {
    id: root

    property url source
    property bool isMoving
    property RoundImage origin: null
    // What can be done with it, beside closing.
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
    // Each time it starts with the whole picture.
    contentItem: Loader {
        active: root.visible
        sourceComponent: Item {
            property alias lift: view.lift

            // Nothing behind it moves along.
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

    // The page's own picture is the one that flies.
    Binding {
        target: root.origin
        property: "opacity"
        value: 0
        when: root.visible && root.origin
    }
}
