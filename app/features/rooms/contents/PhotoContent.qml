import QtQuick
import Palindorvex.Core
import Palindorvex.Rooms

PictureFrame {
    id: root

    ratio: 0.75
    address: Files.row(row.message).address

    PictureTile {
        objectName: "photo-" + root.row.id
        address: root.address
        media: root.media
        // The size of a photo in a wide window, in pixels.
        room: Qt.size(612, 459)
    }
}
