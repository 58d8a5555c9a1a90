import QtQuick
import Palindorvex.Core

// An icon on a round ground of its own colour.
Rectangle {
    id: root

    property string icon
    property color tint: Theme.primary
    property real size: 52

    implicitWidth: size
    implicitHeight: size
    radius: size / 2
    color: Theme.alpha(tint, Theme.dark ? 30 : 20)

    AppIcon {
        anchors.centerIn: parent
        icon: root.icon
        size: root.size / 2
        color: root.tint
    }
}
