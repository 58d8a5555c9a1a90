import QtQuick
import Palindorvex.Core
import Palindorvex.Message

// The picture of a message, in motion when it has several frames.
Item {
    id: root

    required property url source
    property bool isMoving
    property int fillMode: Image.PreserveAspectFit
    // The size to which the picture is decoded; by default its own.
    property size sourceSize
    property string brokenIcon: "broken_image_outlined"
    property color brokenColor: Theme.error
    property color waitingColor: Theme.primary

    readonly property bool isReady: view.item?.isReady ?? false
    readonly property bool hasFailed: view.item?.hasFailed ?? false

    function loadAgain() {
        view.active = false;
        view.active = true;
    }

    Loader {
        id: view
        anchors.fill: parent
        sourceComponent: root.isMoving ? moving : still
    }

    Component {
        id: still
        MediaImage {
            address: root.source
            fillMode: root.fillMode
            sourceSize: root.sourceSize
            loadingView: waiting
            errorView: broken
        }
    }
    Component {
        id: moving
        AnimatedImage {
            id: film

            readonly property bool isReady: status === Image.Ready
            readonly property bool hasFailed: status === Image.Error

            source: Pictures.media(root.source)
            fillMode: root.fillMode
            // Qt would keep every frame, which takes gigabytes. Without them, it can't play again what has stopped.
            cache: false
            paused: !sight.isMoving

            SilentFilm {
                id: sight
                anchors.fill: parent
            }
            PictureReload { picture: film }
            Loader {
                anchors.fill: parent
                sourceComponent: film.status === Image.Ready ? null : film.status === Image.Loading ? waiting : broken
            }
        }
    }
    Component {
        id: waiting
        Item {
            BouncingDots { anchors.centerIn: parent; color: root.waitingColor }
        }
    }
    Component {
        id: broken
        Item {
            AppIcon { anchors.centerIn: parent; icon: root.brokenIcon; size: 40; color: root.brokenColor }
        }
    }
}
