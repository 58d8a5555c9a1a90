import QtQuick
import Palindorvex.Core

// The background of popups, menus and dialogs.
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
