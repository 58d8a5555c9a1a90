import QtQuick
import Palindorvex.Core

// A picture with round corners that fills its place; cheap enough for every row of a list.
//
//     RoundImage { width: 40; height: 40; radius: 20; source: Pictures.stored(row.picture) }
Item {
    id: root

    property alias source: picture.source
    property real radius
    readonly property int status: picture.status

    Image {
        id: picture
        anchors.fill: parent
        visible: false
        sourceSize: Qt.size(Math.ceil(root.width * Screen.devicePixelRatio), Math.ceil(root.height * Screen.devicePixelRatio))
        fillMode: Image.PreserveAspectCrop
        autoTransform: true
        asynchronous: true
    }
    RoundCut {
        anchors.fill: parent
        visible: picture.status === Image.Ready
        source: picture
        radius: root.radius
        crop: Qt.vector2d(root.width / picture.paintedWidth, root.height / picture.paintedHeight)
    }
}
