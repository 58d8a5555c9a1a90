import QtQuick
import QtQuick.Layouts
import Palindorvex.Core
import Palindorvex.PlatformKit
import Palindorvex.Messengers

Column {
    id: root

    required property DirectoryController directory

    spacing: 24

    HoverHandler {
        onHoveredChanged: root.directory.isHeld = hovered
    }
    DirectorySection {
        width: parent.width
        visible: problems.count
        title: App.text("نیاز به توجه", "Needs attention")
        ink: PlatformDesign.error

        Repeater {
            id: problems
            model: root.directory.attention
            AttentionCard { width: root.width }
        }
    }
    DirectorySection {
        width: parent.width
        visible: connected.count
        title: App.text("وصل‌شده", "Connected")

        TileGrid {
            id: rows
            width: parent.width
            leastWidth: 340

            Repeater {
                id: connected
                model: root.directory.connected
                ConnectedRow { Layout.preferredWidth: rows.tileWidth; Layout.fillHeight: true }
            }
        }
    }
    DirectorySection {
        width: parent.width
        visible: notConnected.count
        title: App.text("اضافه کن", "Add a messenger")

        TileGrid {
            id: tiles
            width: parent.width
            leastWidth: 230

            Repeater {
                id: notConnected
                model: root.directory.notConnected
                ConnectTile { Layout.preferredWidth: tiles.tileWidth; Layout.fillHeight: true }
            }
        }
    }
    UpcomingMessengers {
        width: parent.width
        messengers: root.directory.upcoming
    }
}
