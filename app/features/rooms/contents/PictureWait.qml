import QtQuick
import Palindorvex.Core

// Stands for a picture that is still being loaded.
Skeleton {
    id: root

    property real progress

    SkeletonBox {
        anchors.fill: parent
        radius: 14
    }
    ProgressRing {
        anchors.centerIn: parent
        width: Math.min(34, parent.height / 2)
        height: width
        stroke: 2
        value: root.progress
        spinning: !root.progress
        color: Theme.alpha(Theme.onSurface, 180)
        trackColor: Theme.alpha(Theme.onSurface, 30)
    }
}
