import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Message

// Plays a sound, with a button and a slider for the position.
Item {
    id: root

    property alias source: player.source

    implicitHeight: 232

    ClipPlayer {
        id: player
    }
    ClipWait {
        player: player
    }
    AudioWaves {
        anchors.centerIn: parent
        anchors.verticalCenterOffset: -16
        visible: player.isReady
        opacity: 0.6
        playing: player.isPlaying
    }
    MouseArea {
        anchors.fill: parent
        enabled: player.isReady
        onClicked: player.toggleControls()
    }
    PlayButton {
        anchors.centerIn: parent
        anchors.verticalCenterOffset: -16
        visible: player.isReady
        player: player
    }
    ClipSlider {
        id: slider
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom; bottomMargin: 24; leftMargin: 8; rightMargin: 8 }
        visible: player.isReady
        player: player
    }
    Label {
        anchors { left: parent.left; leftMargin: 18; bottom: parent.bottom; bottomMargin: 12 }
        visible: player.isReady
        text: player.positionLabel
        font: Theme.labelMedium
        color: Theme.onSurfaceVariant
    }
    Label {
        anchors { right: parent.right; rightMargin: 18; bottom: parent.bottom; bottomMargin: 12 }
        visible: player.isReady
        text: player.durationLabel
        font: Theme.labelMedium
        color: Theme.onSurfaceVariant
    }
}
