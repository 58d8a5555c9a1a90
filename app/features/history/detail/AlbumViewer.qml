import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Message

// Shows the files of an album one at a time over the whole window. Arrow keys, buttons and dragging turn to the
// next one.
Viewer {
    id: root

    required property var items
    required property var types

    function show(index) {
        open();
        pages.shown = index;
        pages.positionViewAtIndex(index, ListView.SnapPosition);
        pages.currentIndex = index;
    }
    function turn(steps) { pages.currentIndex = Math.max(0, Math.min(pages.count - 1, pages.currentIndex + steps)); }

    // A white button on a dark disc, which stays visible on every picture.
    component OverButton: ToolButton {
        id: button

        icon.color: "white"
        background: Rectangle {
            radius: width / 2
            color: "#80000000"

            Ink {
                anchors.fill: parent
                control: button
                color: "white"
                radius: parent.radius
            }
        }
    }

    objectName: "albumViewer"
    title: App.text("آلبوم", "Album")
    background: Rectangle {
        color: "black"
    }

    contentItem: FocusScope {
        focus: true
        Keys.onLeftPressed: root.turn(LayoutMirroring.enabled ? 1 : -1)
        Keys.onRightPressed: root.turn(LayoutMirroring.enabled ? -1 : 1)

        ListView {
            id: pages

            property int shown

            function keepShown() { shown = currentIndex; }

            anchors.fill: parent
            orientation: ListView.Horizontal
            snapMode: ListView.SnapOneItem
            highlightRangeMode: ListView.StrictlyEnforceRange
            highlightMoveDuration: Theme.duration(250)
            boundsBehavior: Flickable.StopAtBounds
            keyNavigationEnabled: false
            // The pages are created anew each time the viewer opens, so that no picture is still enlarged.
            model: root.visible ? root.items.length : 0
            interactive: !(currentItem?.item?.zoom > 1)
            // The shown file has to stay when the window's width changes. The view may already have turned to
            // another one when it reports that, so the new place is only taken over afterwards.
            onCurrentIndexChanged: Qt.callLater(keepShown)
            onWidthChanged: {
                forceLayout();
                positionViewAtIndex(shown, ListView.SnapPosition);
                currentIndex = shown;
            }

            delegate: Loader {
                id: page
                required property int index

                readonly property string address: root.items[index]
                readonly property string type: root.types[index]

                width: pages.width
                height: pages.height
                sourceComponent: type === "photo" ? picture : type === "document" ? document : clip

                Component {
                    id: picture

                    CloseView {
                        largest: 4
                        source: page.address
                        onPulledAway: root.close()
                    }
                }
                Component {
                    id: clip

                    Item {
                        Loader {
                            anchors.centerIn: parent
                            width: Math.min(parent.width - 32, 960)
                            // Only the shown page has a player, so that nothing plays out of sight.
                            active: page.index === pages.currentIndex
                            sourceComponent: page.type === "video" ? video : sound
                        }
                        Component {
                            id: video
                            VideoClip { source: page.address }
                        }
                        Component {
                            id: sound

                            // The player's colours are made for a page, and not for the viewer's dark background.
                            Rectangle {
                                implicitHeight: clip.implicitHeight
                                radius: 16
                                color: Theme.surfaceContainerHighest

                                SoundClip {
                                    id: clip
                                    width: parent.width
                                    source: page.address
                                }
                            }
                        }
                    }
                }
                Component {
                    id: document

                    Item {
                        Button {
                            anchors.centerIn: parent
                            icon.name: "open_in_new_rounded"
                            text: App.text("باز کردن فایل", "Open the file")
                            onClicked: App.openWebPage(page.address)
                        }
                    }
                }
            }
        }
        Rectangle {
            width: parent.width
            height: 72
            gradient: Gradient {
                GradientStop { position: 0; color: "#B3000000" }
                GradientStop { position: 1; color: "transparent" }
            }
        }
        OverButton {
            objectName: "closeAlbum"
            anchors { left: parent.left; top: parent.top; margins: 12 }
            icon.name: "close"
            text: App.text("بستن", "Close")
            onClicked: root.close()
        }
        Rectangle {
            anchors { right: parent.right; top: parent.top; margins: 16 }
            width: counter.width + 24
            height: 32
            radius: 16
            color: "#99000000"

            Label {
                id: counter
                objectName: "albumCounter"
                anchors.centerIn: parent
                text: App.leftToRight(App.digits(pages.currentIndex + 1) + " / " + App.digits(pages.count))
                font: Theme.font(13, 700)
                color: "white"
            }
        }
        OverButton {
            objectName: "previousItem"
            anchors { left: parent.left; leftMargin: 12; verticalCenter: parent.verticalCenter }
            visible: pages.currentIndex > 0
            icon.name: "chevron_left_rounded"
            text: App.text("قبلی", "Previous")
            onClicked: root.turn(-1)
        }
        OverButton {
            objectName: "nextItem"
            anchors { right: parent.right; rightMargin: 12; verticalCenter: parent.verticalCenter }
            visible: pages.currentIndex < pages.count - 1
            icon.name: "chevron_right_rounded"
            text: App.text("بعدی", "Next")
            onClicked: root.turn(1)
        }
    }
}
