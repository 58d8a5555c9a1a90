import QtQuick
import Palindorvex.Core

// One icon, by the names that Icons knows. Line icons and glyphs take the theme's icon colour unless they are
// given another; drawings named by their path keep their own colours until they are given one.
Item {
    id: root

    property string icon
    property real size: 20
    property color color

    readonly property bool ownColors: !color.valid && icon.startsWith("assets/")
    readonly property color tint: color.valid ? color : Qt.alpha(Theme.onSurface, 180 / 255)

    implicitWidth: size
    implicitHeight: size
    Accessible.ignored: true

    Image {
        readonly property int pixels: Math.round(root.size * Theme.dotsPerPixel)

        anchors.fill: parent
        source: root.ownColors ? Icons.source(root.icon) : Icons.source(root.icon, root.tint)
        sourceSize: Qt.size(pixels, pixels)
        mirror: root.LayoutMirroring.enabled && Icons.directional(root.icon)
    }
}
