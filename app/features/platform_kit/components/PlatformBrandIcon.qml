import QtQuick
import Palindorvex.Core

// The logo of a messenger or a network, with its name for a screen reader. IconTile { messenger: … } puts it
// on a ground of its colour.
//
//     PlatformBrandIcon { messenger: "telegram"; size: 28 }
AppIcon {
    id: root

    required property string messenger

    readonly property var ownColors: ({ x: Theme.onSurface, youtube: "#FF0000", aparat: "#ED145B" })

    icon: Messengers.icon(messenger)
    Accessible.ignored: false
    Accessible.role: Accessible.Graphic
    Accessible.name: Messengers.name(messenger)

    // All other logos are drawn in colours of their own.
    Binding on color {
        when: root.messenger in root.ownColors
        value: root.ownColors[root.messenger] ?? "transparent"
    }
}
