import QtQuick
import QtMultimedia
import Palindorvex.Core
import Palindorvex.Message

// Shows a GIF that is stored as a video.
Item {
    id: root

    property alias source: film.source

    objectName: "file-film"
    implicitHeight: 232
    Accessible.role: Accessible.Graphic
    Accessible.name: App.text("گیف", "GIF")

    SilentFilm {
        id: film
        anchors.fill: parent
        output: screen
    }
    VideoOutput {
        id: screen
        anchors.fill: parent
        visible: film.isReady
    }
    BouncingDots {
        anchors.centerIn: parent
        visible: !film.isReady && !film.hasFailed
    }
    AppIcon {
        anchors.centerIn: parent
        visible: film.hasFailed
        icon: "broken_image_outlined"
        size: 40
        color: Theme.error
    }
}
