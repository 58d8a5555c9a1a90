import QtQuick
import QtMultimedia
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Message

// Plays a video, with a button and a slider for the position.
Item {
    id: root

    property alias source: player.source

    readonly property real ratio: picture.sourceRect.width > 0 ? picture.sourceRect.height / picture.sourceRect.width : 0

    implicitHeight: player.isReady ? Math.max(232, ratio * width) : 232

    ClipPlayer {
        id: player
        videoOutput: picture
    }
    VideoOutput {
        id: picture
        anchors.fill: parent
        visible: player.isReady
    }
    ClipWait {
        player: player
    }
    MouseArea {
        anchors.fill: parent
        enabled: player.isReady
        onClicked: player.toggleControls()
    }
    PlayButton {
        anchors.centerIn: parent
        visible: player.isReady
        player: player
    }
    ClipSlider {
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
        visible: player.isReady
        player: player
    }
}
