import QtQuick
import QtQuick.Layouts
import Palindorvex.Core

// Places as many tiles side by side as fit, with equal widths, and equal heights in each row. Larger text makes
// them wider.
//
//     TileGrid {
//         id: grid
//         leastWidth: 230
//         Repeater { … Card { Layout.preferredWidth: grid.tileWidth; Layout.fillHeight: true } }
//     }
Item {
    id: root

    property real leastWidth: width
    default property alias tiles: grid.data

    readonly property real least: leastWidth * Math.min(1.6, Math.max(1, Theme.textScale))
    readonly property real tileWidth: (width - (grid.columns - 1) * 12) / grid.columns

    implicitHeight: grid.height

    // The layout has to be as narrow as its tiles, or it would move them apart.
    GridLayout {
        id: grid
        anchors.left: parent.left
        columns: Math.min(4, Math.max(1, Math.floor((root.width + 12) / (root.least + 12))))
        columnSpacing: 12
        rowSpacing: 12
    }
}
