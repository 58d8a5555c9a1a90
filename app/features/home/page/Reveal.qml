import QtQuick
import Palindorvex.Core

// Rises a little when the page opens, one slot after the other.
Item {
    id: root

    property int slot
    default property alias content: place.data

    // From 0, away, to 1, in place.
    property real progress: Theme.reducedMotion ? 1 : 0

    implicitHeight: place.childrenRect.height

    SequentialAnimation {
        running: !Theme.reducedMotion

        PauseAnimation {
            duration: 84 * root.slot
        }
        SoftAnimation {
            target: root
            property: "progress"
            to: 1
            duration: 385
        }
    }
    Item {
        id: place
        y: 0.03 * root.height * (1 - root.progress)
        width: root.width
        height: childrenRect.height
    }
}
