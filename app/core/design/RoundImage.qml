import QtQuick
import Palindorvex.Core

// A picture with round corners that fills its place; cheap enough for every row of a list.
//
//     RoundImage { width: 40; height: 40; radius: 20; source: Pictures.stored(row.picture) }
Item {
    id: root

    property alias source: picture.source
    property real radius
    // The size for which the picture is decoded. Give it a fixed one where the item grows and shrinks, or the
    // picture loads anew each time.
    property size room: Qt.size(width, height)

    readonly property int status: picture.status
    readonly property real progress: picture.progress
    // The height of the whole picture for a width of 1; 0 until it is there.
    readonly property real ratio: picture.implicitWidth ? picture.implicitHeight / picture.implicitWidth : 0

    Image {
        id: picture
        anchors.fill: parent
        visible: false
        sourceSize: Qt.size(Math.ceil(root.room.width * Theme.dotsPerPixel), Math.ceil(root.room.height * Theme.dotsPerPixel))
        fillMode: Image.PreserveAspectCrop
        autoTransform: true
        asynchronous: true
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
