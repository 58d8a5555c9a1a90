import QtQuick
import Palindorvex.Core

// The ground of a part of a page that stands out from it: as a Card, with a soft shadow.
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
