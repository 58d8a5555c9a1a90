import QtQuick
import QtMultimedia
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.Message
import Palindorvex.Rooms

// A GIF: a moving picture, or a short video without sound.
PictureFrame {
    id: root

    ratio: 0.75
    address: Files.row(row.message).address
    goneIcon: "gif_box_rounded"

    T.AbstractButton {
        id: place

        readonly property bool hasFailed: view.item?.hasFailed || kind.error

        function loadAgain() { kind.isVideo ? kind.load() : kind.askAgain(); }
        function show() { kind.isVideo ? root.media?.videoWanted(root.address) : root.media?.pictureWanted(null, root.address); }

        objectName: "gif-" + root.row.id
        Accessible.name: App.text("گیف", "GIF") + (hasFailed ? "، " + trouble.text : "")
        onClicked: hasFailed ? loadAgain() : show()

        RoomFile {
            id: kind
            media: root.media
            address: root.address
            asksForKind: true
            onChanged: if (isVideo && !isHere && !isLoading && !error) load()
        }
        SilentFilm {
            id: film
            anchors.fill: parent
            source: kind.isVideo ? kind.source : ""
            output: view.item?.output ?? null
        }
        Loader {
            id: view
            anchors.fill: parent
            sourceComponent: kind.isVideo ? video : kind.isKindKnown ? picture : null
        }
        Loader {
            anchors.fill: parent
            active: !view.item?.isReady && !place.hasFailed
            sourceComponent: PictureWait { }
        }
        Rectangle {
            anchors.fill: parent
            visible: place.hasFailed
            radius: 14
            color: Theme.alpha(Theme.onSurface, 14)

            AppIcon {
                anchors { centerIn: parent; verticalCenterOffset: -12 }
                icon: "gif_box_rounded"
                size: 34
                color: Theme.alpha(Theme.onSurface, 80)
            }
            ChatLabel {
                id: trouble
                anchors { centerIn: parent; verticalCenterOffset: 20 }
                look: ChatTokens.caption
                text: App.text("دریافت نشد؛ تلاش مجدد", "Didn't load. Try again")
                Accessible.ignored: true
            }
        }
        PictureChip {
            anchors { left: parent.left; top: parent.top; margins: 8 }
            text: "GIF"
        }
        Ink {
            anchors.fill: parent
            control: place
            color: "white"
            radius: 14
            ringDistance: -3
        }

        Component {
            id: picture
            Item {
                readonly property bool isReady: still.status === Image.Ready
                readonly property bool hasFailed: still.status === Image.Error
                readonly property Image shown: film.status === Image.Ready ? film : still

                // The picture stands still at first, and moves a moment later: Qt reads a moving picture on the UI
                // thread, which somebody who scrolls past would feel.
                Image {
                    id: still
                    anchors.fill: parent
                    visible: false
                    source: Pictures.stored(root.address)
                    fillMode: Image.PreserveAspectCrop
                    asynchronous: true
                    onSourceChanged: film.source = ""
                }
                PictureReload { picture: still }
                Timer {
                    interval: 400
                    running: still.status === Image.Ready && root.visible && !film.source.toString()
                    onTriggered: film.source = still.source
                }
                AnimatedImage {
                    id: film
                    anchors.fill: parent
                    visible: false
                    fillMode: Image.PreserveAspectCrop
                    // Qt would keep every frame, which takes gigabytes. Without them, it can't play again what has stopped.
                    cache: false
                    paused: !root.visible || !sight.isMoving
                }
                RoundCut {
                    anchors.fill: parent
                    visible: parent.isReady
                    source: parent.shown
                    radius: 14
                    crop: Qt.vector2d(width / parent.shown.paintedWidth, height / parent.shown.paintedHeight)
                }
                SilentFilm {
                    id: sight
                    anchors.fill: parent
                }
            }
        }
        Component {
            id: video
            Rounded {
                property alias output: shown
                readonly property bool isReady: film.isReady

                radius: 14

                VideoOutput {
                    id: shown
                    anchors.fill: parent
                    fillMode: VideoOutput.PreserveAspectCrop
                }
            }
        }
    }
}
