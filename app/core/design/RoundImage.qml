import QtQuick
import Palindorvex.Core

// A picture with round corners that fills its place; cheap enough for every row of a list.
//
//     RoundImage { width: 40; height: 40; radius: 20; source: Pictures.stored(row.picture) }
Item {
    id: root

    property url source
    property real radius
    // The size for which the picture is decoded. Give it a fixed one where the item grows and shrinks, or the
    // picture loads anew each time.
    property size room: Qt.size(width, height)

    readonly property int status: picture.status
    readonly property real progress: picture.progress
    // The height of the whole picture for a width of 1; 0 until it is there.
    readonly property real ratio: picture.implicitWidth ? picture.implicitHeight / picture.implicitWidth : 0

    // The service signs the addresses of its files anew in each answer: a picture that is here stays.
    function load() {
        const file = address => address.toString().replace(/[?][^#]*/, "");
        if (picture.status !== Image.Ready || file(source) !== file(picture.source))
            picture.source = source;
    }

    onSourceChanged: load()
    Component.onCompleted: load()

    Image {
        id: picture
        anchors.fill: parent
        visible: false
        sourceSize: Qt.size(Math.ceil(root.room.width * Theme.dotsPerPixel), Math.ceil(root.room.height * Theme.dotsPerPixel))
        fillMode: Image.PreserveAspectCrop
        autoTransform: true
        asynchronous: true
        // The address that it came from may have run out since.
        onStatusChanged: if (status === Image.Error) root.load()
    }
    PictureReload { picture: picture }
    RoundCut {
        anchors.fill: parent
        visible: picture.status === Image.Ready
        source: picture
        radius: root.radius
        crop: Qt.vector2d(root.width / picture.paintedWidth, root.height / picture.paintedHeight)
    }
}
