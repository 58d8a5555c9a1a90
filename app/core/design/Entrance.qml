import QtQuick
import Palindorvex.Core

// Cards rise into their places one after the other. They can be seen from the beginning, so that no page opens
// empty:
//
//     Card { transform: Entrance { place: index } }
Translate {
    id: root

    property int place
    property bool active: true
    property real progress: 1

    y: 14 * (1 - progress)

    SoftAnimation on progress {
        running: root.active && !Theme.reducedMotion
        // A card that still rises when `active` becomes false would otherwise stay below its place.
        alwaysRunToEnd: true
        from: 0
        to: 1
        duration: 380 + 90 * Math.min(root.place, 8)
    }
}
