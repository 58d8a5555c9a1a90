import QtQuick
import Palindorvex.Core

// The background of a panel on a messenger's page. The entries of a list stand on a Card instead.
//
//     PlatformSurface { width: parent.width; padding: 20; Column { width: parent.width; … } }
Card {
    id: root

    radius: 20
    data: SoftShadow {
        anchors.fill: root
        z: -1
        blur: 20
        offset: 6
        color: Theme.alpha("black", 10)
    }
}
