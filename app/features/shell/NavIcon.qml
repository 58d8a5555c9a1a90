import QtQuick
import Palindorvex.Core
import Palindorvex.Shell

// A destination's icon. The drawings have different margins, and are scaled so that all look equally large.
Item {
    id: root

    property string icon
    property color color
    property real size: 24

    implicitWidth: size
    implicitHeight: size
    Accessible.ignored: true

    Image {
        readonly property size drawing: Navigation.iconSize(root.icon, root.size)

        anchors.centerIn: parent
        width: drawing.width
        height: drawing.height
        source: Icons.source(root.icon, root.color)
        sourceSize: Qt.size(width * Theme.dotsPerPixel, height * Theme.dotsPerPixel)
    }
}
