import QtQuick
import Palindorvex.Core

// Loads a list anew when it is pulled down, or with the keys for it, and turns until that is done.
//
//     ListView { id: list; PullToRefresh { view: list; busy: news.isLoading; onRefresh: news.load() } }
Item {
    id: root

    property bool busy
    required property Flickable view

    // Only a view that moves is pulled: one that gets another height keeps its overshoot until it moves again.
    readonly property real pull: view.moving ? Math.min(1, -view.verticalOvershoot / 72) : 0
    property bool isAsked
    readonly property bool isTurning: isAsked && busy

    signal refresh

    parent: view
    width: view.width
    height: 64
    z: 10
    visible: isTurning || pull > 0

    onRefresh: isAsked = true
    onBusyChanged: if (!busy) isAsked = false

    Connections {
        target: root.view

        function onDraggingChanged() {
            if (!root.view.dragging && root.pull === 1)
                root.refresh();
        }
    }
    Shortcut {
        enabled: root.view.visible && root.view.enabled
        sequences: [StandardKey.Refresh]
        onActivated: root.refresh()
    }
    Rectangle {
        anchors.horizontalCenter: parent.horizontalCenter
        y: root.isTurning ? 16 : 16 * root.pull
        width: 40
        height: 40
        radius: 20
        opacity: root.isTurning ? 1 : root.pull
        color: Theme.surfaceContainerHighest
        border.width: 1
        border.color: Theme.outline

        ProgressRing {
            anchors.centerIn: parent
            width: 20
            height: 20
            stroke: 2.5
            spinning: root.isTurning
            value: root.pull
            color: Theme.primary
        }
    }
}
