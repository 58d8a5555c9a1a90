import QtQuick
import Palindorvex.Core

// Cards come in one after the other, each rising into its place:
//
//     Card { id: card; transform: Entrance { item: card; place: index } }
Translate {
    id: root

    required property Item item
    property int place
    property bool active: true
    property real progress: 1

    readonly property Binding fading: Binding {
        target: root.item
        property: "opacity"
        value: root.progress
        when: root.progress < 1
    }

    y: 14 * (1 - progress)

    SoftAnimation on progress {
        running: root.active && !Theme.reducedMotion
        // Otherwise whatever still comes in when `active` ends stays half seen.
        alwaysRunToEnd: true
        from: 0
        to: 1
        duration: 380 + 90 * Math.min(root.place, 8)
    }
}
