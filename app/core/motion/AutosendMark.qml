import QtQuick
import Palindorvex.Core

// The sign of AutoSend.
GradientBox {
    property real size: 46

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
        color: "#2C4F46E5"
    }
    AppIcon {
        anchors.centerIn: parent
        icon: "autosend"
        size: 0.48 * parent.size
        color: "white"
    }
}
