import QtQuick
import Palindorvex.Core
import Palindorvex.Splash

// Covers the application while it starts, until there is something to see below.
Item {
    id: root

    required property bool isReady

    // Where the user wants less motion, one still picture of the scene is shown for the same time.
    property bool wasStill
    readonly property bool isStillOver: wasStill && isReady

    signal finished

    anchors.fill: parent
    onIsStillOverChanged: finished()
    opacity: 1 - scene.fade

    Rectangle {
        anchors.fill: parent
        color: scene.background
    }
    Item {
        id: decor
        anchors.fill: parent
        opacity: scene.dawn

        Glow {
            readonly property real drifted: drift(scene.time, 0)
            x: 0.92 * root.width - 580 - 40 * drifted
            y: -240 + 30 * drifted
            width: 600
            height: 600
            scale: 1 + 0.08 * drifted
            isFirst: true
            isDark: scene.isDark
        }
        Glow {
            readonly property real drifted: drift(scene.time, 7)
            x: 0.04 * root.width - 30 - 40 * drifted
            y: root.height - 270 + 30 * drifted
            width: 520
            height: 520
            scale: 1 + 0.08 * drifted
            isDark: scene.isDark
        }
        DotGrid {
            anchors.fill: parent
            isDark: scene.isDark
        }
    }
    SplashScene {
        id: scene
        objectName: "splashScene"
        readonly property real side: sideIn(root.width, root.height)
        x: (root.width - width) / 2
        y: (root.height - side) / 2 - 40
        width: side + 80
        height: side + 80 + 110
        transform: Scale {
            origin.x: scene.width / 2
            origin.y: root.height / 2 - scene.y
            xScale: 1 + 0.06 * scene.zoom
            yScale: xScale
        }
        isReady: root.isReady
        onDone: root.finished()
    }
    FrameAnimation {
        running: !Theme.reducedMotion
        onTriggered: scene.advance(elapsedTime)
    }
    Component.onCompleted: if (Theme.reducedMotion) scene.advance(1.5)
    Timer {
        running: Theme.reducedMotion
        interval: 1600
        onTriggered: root.wasStill = true
    }
    // Keeps the mouse from the pages below, which nobody can see yet.
    MouseArea {
        anchors.fill: parent
        hoverEnabled: true
        acceptedButtons: Qt.AllButtons
        onWheel: wheel => wheel.accepted = true
    }
}
