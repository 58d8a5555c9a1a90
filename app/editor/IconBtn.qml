import QtQuick
import Palindorvex.Core

ToolbarButton {
    id: root

    property string glyph

    contentItem: Item {
        AppIcon {
            anchors.centerIn: parent
            icon: root.glyph
            size: 17
            color: Theme.alpha(Theme.onSurface, 180)
        }
    }
}
