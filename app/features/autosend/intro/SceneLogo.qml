import QtQuick
import Palindorvex.Core

// A messenger's logo in a drawing of the introduction; it lights up when a post is there.
Rectangle {
    id: root

    required property string messenger
    required property real size
    property bool isLit

    implicitWidth: size
    implicitHeight: size
    radius: 0.3 * size
    color: Theme.surface
    border.width: isLit ? 1.6 : 1
    border.color: isLit ? Theme.brand : Theme.outline

    Behavior on border.color {
        ColorAnimation { duration: Theme.duration(250) }
    }
    SoftShadow {
        anchors.fill: parent
        z: -1
        blur: 12
        offset: 4
        color: Theme.alpha(Theme.brand, 50)
        opacity: root.isLit ? 1 : 0

        Behavior on opacity {
            SoftAnimation { }
        }
    }
    AppIcon {
        anchors.centerIn: parent
        icon: Messengers.icon(root.messenger)
        size: 0.55 * root.size
    }
}
