import QtQuick
import Palindorvex.Core

// An area that opens below what it belongs to. Closed, it takes no room, no keys, and no words.
//
//     Unfolding { width: parent.width; isOpen: hours.checked; TimeWheels { … } }
Item {
    id: root

    property bool isOpen
    default property alias content: place.data
    // The gap to what follows, which comes and goes with it.
    property alias bottomPadding: place.bottomPadding

    property real openness: isOpen ? 1 : 0

    implicitHeight: place.height * openness
    visible: openness > 0
    enabled: isOpen
    clip: openness < 1

    Behavior on openness {
        SoftAnimation { }
    }
    Column {
        id: place
        width: parent.width
    }
}
