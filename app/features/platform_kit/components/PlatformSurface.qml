import QtQuick
import Palindorvex.Core

// The ground of a panel on a messenger's page. A Card is for what stands in a list.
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
