import QtQuick
import Palindorvex.Core

// Bars that rise and fall while a sound plays.
Row {
    id: root

    property bool playing
    property int count: 23
    property int period: 1200
    property color color: Theme.primary
    property real phase

    width: 228
    height: 40
    spacing: 3

    SequentialAnimation on phase {
        running: true
        paused: !root.playing || Theme.reducedMotion || !root.visible
        loops: Animation.Infinite

        NumberAnimation { from: 0; to: 1; duration: root.period }
        NumberAnimation { from: 1; to: 0; duration: root.period }
    }
    Repeater {
        model: root.count

        Rectangle {
            required property int index
            readonly property real level: root.playing ? (Math.sin(2 * Math.PI * (root.phase + index / root.count)) + 1) / 2 : 0.15

            anchors.verticalCenter: parent.verticalCenter
            width: (root.width - (root.count - 1) * root.spacing) / root.count
            height: Math.max(4, Math.min(root.height, 8 + 32 * level))
            radius: Math.min(6, width / 2)
            color: Theme.alpha(root.color, root.playing ? 210 : 100)
        }
    }
}
