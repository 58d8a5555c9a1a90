import QtQuick
import Palindorvex.Core

// An icon on a rounded ground of its own colour, or a messenger's logo on that of its brand.
//
//     IconTile { icon: "clock" }
//     IconTile { messenger: row.messenger; size: 36 }
Rectangle {
    id: root

    property string icon
    property string messenger
    property color tint: messenger ? Messengers.color(messenger) : filled ? Theme.brand : Theme.primary
    property real size: 42
    property real iconSize: Math.round((messenger ? 0.56 : 0.48) * size)
    // Whether the icon is white on the full colour, as on something that is to be chosen.
    property bool filled

    implicitWidth: size
    implicitHeight: size
    radius: 0.3 * size
    color: Theme.alpha(tint, Theme.dark ? 36 : 24)

    GradientBox {
        anchors.fill: parent
        visible: root.filled
        radius: root.radius
        from: root.tint
        to: Qt.tint(root.tint, "#59FFFFFF")
    }
    AppIcon {
        anchors.centerIn: parent
        icon: root.messenger ? Messengers.icon(root.messenger) : root.icon
        size: root.iconSize

        // Logos keep their own colours.
        Binding on color {
            when: root.filled || !root.messenger
            value: root.filled ? "white" : root.tint
        }
    }
}
