import QtQuick
import QtQuick.Layouts
import Palindorvex.Core
import Palindorvex.PlatformKit
import Palindorvex.Messengers

Item {
    id: root

    required property DirectoryController directory

    implicitHeight: column.height

    Column {
        id: column
        width: parent.width
        spacing: 24

        DirectorySection {
            width: parent.width
            visible: problems.count
            title: App.text("نیاز به توجه", "Needs attention")
            ink: PlatformDesign.error

            Repeater {
                id: problems
                model: root.directory.attention
                AttentionCard { width: root.width }
                onItemRemoved: guard.start()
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
                    onItemRemoved: guard.start()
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
                    onItemRemoved: guard.start()
                }
            }
        }
        UpcomingMessengers {
            width: parent.width
            messengers: root.directory.upcoming
        }
    }
    // When a messenger moves to another section, the rows below it move too. For a moment they take no presses.
    RowsGuard {
        id: guard
        anchors.fill: parent
    }
}
