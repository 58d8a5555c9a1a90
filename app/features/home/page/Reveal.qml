import QtQuick
import Palindorvex.Core

// Lets its content rise a little when the page opens. The higher the slot, the later it begins.
Item {
    id: root

    property int slot
    default property alias content: place.data

    // How far the content has risen, from 0 to 1.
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
