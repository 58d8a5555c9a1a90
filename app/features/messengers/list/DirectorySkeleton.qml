import QtQuick
import QtQuick.Layouts
import Palindorvex.Core
import Palindorvex.Messengers

// The skeleton of the directory while it loads for the first time.
LoadingSkeleton {
    id: root

    readonly property bool isTall: Window.width >= 600

    implicitHeight: column.height

    Column {
        id: column
        width: parent.width
        spacing: 12

        SkeletonBox { anchors.left: parent.left; width: 90; height: 14 }
        TileGrid {
            id: rows
            width: parent.width
            leastWidth: 340

            Repeater {
                model: 4
                RowSkeleton { Layout.preferredWidth: rows.tileWidth }
            }
        }
        Item { width: 1; height: 1 }
        SkeletonBox { anchors.left: parent.left; width: 70; height: 14 }
        TileGrid {
            id: tiles
            width: parent.width
            leastWidth: 230

            Repeater {
                model: 3
                Loader {
                    Layout.preferredWidth: tiles.tileWidth
                    sourceComponent: root.isTall ? tile : row
                }
            }
        }
    }
    Component {
        id: row
        RowSkeleton { ending: 84 }
    }
    Component {
        id: tile

        Card {
            implicitWidth: 230
            implicitHeight: 152

            SkeletonBox { id: logo; anchors.left: parent.left; width: 36; height: 36; radius: 12 }
            SkeletonBox { anchors { left: logo.right; leftMargin: 12 } y: 11; width: 90; height: 14 }
            SkeletonBox { anchors.left: parent.left; y: 48; width: 0.7 * parent.width; height: 11 }
            SkeletonBox { y: parent.height - 40; width: parent.width; height: 40; radius: 12 }
        }
    }
}
