import QtQuick
import Palindorvex.Core

// The sign of a feature, an icon on a coloured ground: FeatureMark { icon: "newspaper" }
GradientBox {
    id: root

    property real size: 46
    property string icon
    // The size of the icon as a share of the whole mark.
    property real share: 0.5
    property color glow: Theme.brand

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
        color: Theme.alpha(root.glow, 44)
    }
    AppIcon {
        anchors.centerIn: parent
        icon: root.icon
        size: root.share * root.size
        color: "white"
    }
}
