import QtQuick
import Palindorvex.Core

// A Card with a soft shadow, for a part of a page that stands out.
Card {
    id: root

    padding: 20
    radius: 20

    SoftShadow {
        parent: root
        anchors.fill: parent
        z: -1
        visible: !Theme.dark
        blur: 24
        offset: 8
        color: "#0F101426"
    }
}
