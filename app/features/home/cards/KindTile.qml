import QtQuick
import Palindorvex.Core

// An icon on a square ground of its own colour.
Rectangle {
    id: root

    property string icon
    property real iconSize: 18
    property color tint: Theme.primary

    implicitWidth: 36
    implicitHeight: 36
    radius: 12
    color: Theme.alpha(tint, 26)

    AppIcon {
        anchors.centerIn: parent
        icon: root.icon
        size: root.iconSize
        color: root.tint
    }
}
