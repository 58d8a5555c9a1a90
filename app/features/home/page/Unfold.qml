import QtQuick
import Palindorvex.Core

// A card that comes and goes without a jump, with the gap below it.
Item {
    id: root

    property bool isOpen
    default property alias content: place.data

    property real openness: isOpen ? 1 : 0

    implicitHeight: place.height * openness
    opacity: openness
    visible: openness > 0
    clip: openness < 1

    Behavior on openness {
        NumberAnimation {
            duration: Theme.duration(280)
            easing.type: Easing.OutCubic
        }
    }
    Column {
        id: place
        width: parent.width
        bottomPadding: 16
    }
}
