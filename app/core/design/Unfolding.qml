import QtQuick
import Palindorvex.Core

// An area that unfolds below the control that opens it. Closed, it takes no room and no keys, and no screen
// reader finds it.
//
//     Unfolding { width: parent.width; isOpen: hours.checked; TimeWheels { … } }
Item {
    id: root

    property bool isOpen
    default property alias content: place.data
    // The gaps above and below the content, which come and go with it.
    property alias topPadding: place.topPadding
    property alias bottomPadding: place.bottomPadding

    property real openness: isOpen ? 1 : 0

    implicitHeight: place.height * openness
    visible: openness > 0
    enabled: isOpen
    Shown.keepsLook: true
    clip: openness < 1

    Behavior on openness {
        SoftAnimation { }
    }
    Column {
        id: place
        width: parent.width
    }
}
