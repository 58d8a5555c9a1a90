import QtQuick
import Palindorvex.Core

// The ground of everything that floats over the page.
Rectangle {
    id: root

    radius: 12
    color: Theme.surfaceContainerHighest
    border.width: 1
    border.color: Theme.outline

    SoftShadow {
        anchors.fill: parent
        z: -1
        blur: 24
        offset: 8
        color: Theme.alpha("black", Theme.dark ? 110 : 28)
    }
}
