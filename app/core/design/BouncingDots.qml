import QtQuick
import Palindorvex.Core

// Three bouncing dots, which say that something is on its way.
Row {
    id: root

    property color color: Theme.primary
    property real size: 10
    property real phase: 0

    spacing: size * 0.7

    NumberAnimation on phase {
        running: root.visible && !Theme.reducedMotion
        from: 0
        to: 1
        duration: 1400
        loops: Animation.Infinite
    }
    Repeater {
        model: 3

        Rectangle {
            required property int index
            width: root.size
            height: root.size
            radius: root.size / 2
            color: root.color
            scale: Theme.reducedMotion ? 1 : 0.55 + 0.45 * Math.sin(2 * Math.PI * (root.phase - index * 0.16))
        }
    }
}
