import QtQuick
import Palindorvex.Core
import Palindorvex.Rooms

// A photo.
PictureFrame {
    id: root

    ratio: 0.75
    address: Files.row(row.message).address

    PictureTile {
        objectName: "photo-" + root.row.id
        address: root.address
        media: root.media
        // As large as one gets in a wide window.
        room: Qt.size(612, 459)
    }
}
