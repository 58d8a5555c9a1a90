import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.Message

// Starts and stops a clip.
T.AbstractButton {
    id: root

    required property ClipPlayer player

    objectName: "clip-toggle"
    width: 56
    height: 56
    opacity: player.showsControls ? 1 : 0
    Accessible.name: player.isPlaying ? App.text("توقف", "Pause") : App.text("پخش", "Play")
    onClicked: player.showsControls ? player.toggle() : player.toggleControls()

    Behavior on opacity {
        NumberAnimation { duration: Theme.duration(200) }
    }

    background: Rectangle {
        radius: 28
        color: "#99000000"

        Ink {
            anchors.fill: parent
            control: root
            color: "white"
            radius: 28
        }
    }
    AppIcon {
        anchors.centerIn: parent
        icon: root.player.isPlaying ? "pause_rounded" : "play_arrow_rounded"
        size: 34
        color: "white"
    }
}
