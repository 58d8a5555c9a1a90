import QtQuick
import Palindorvex.Core

// The feature's own sign.
GradientBox {
    id: root

    property real size: 52

    implicitWidth: size
    implicitHeight: size
    radius: 0.32 * size
    from: Theme.brand
    to: "#7287FF"

    SoftShadow {
        anchors.fill: parent
        z: -1
        blur: 14
        offset: 6
        color: Theme.alpha(Theme.brand, 44)
    }
    AppIcon {
        anchors.centerIn: parent
        icon: "newspaper"
        size: 0.5 * root.size
        color: "white"
    }
}
