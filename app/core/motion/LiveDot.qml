import QtQuick
import Palindorvex.Core

// A dot that pulses while something is at work.
LoopBuilder {
    id: root

    property bool active
    property color color: Theme.success
    property real size: 7

    readonly property real beat: active ? (Math.sin(2 * Math.PI * t) + 1) / 2 : 0

    implicitWidth: 2.2 * size
    implicitHeight: 2.2 * size
    period: 1700
    rounds: 4
    running: active && !reduceMotion

    Rectangle {
        anchors.centerIn: parent
        visible: root.active
        width: root.size + 2 * (root.reduceMotion ? 3 : 2 + 3 * root.beat)
        height: width
        radius: width / 2
        color: Theme.alpha(root.color, 20 + 50 * (1 - root.beat))
    }
    Rectangle {
        anchors.centerIn: parent
        width: root.size
        height: root.size
        radius: root.size / 2
        color: Theme.alpha(root.color, root.active ? 190 + 65 * root.beat : 140)
    }
}
