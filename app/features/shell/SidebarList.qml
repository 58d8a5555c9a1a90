import QtQuick
import Palindorvex.Core
import Palindorvex.Shell

Column {
    id: root

    // Whether the surrounding Flickable has its size: the open page's tile can be scrolled into sight only then.
    property bool isLaidOut

    signal navigated

    Accessible.role: Accessible.PageTabList
    Accessible.name: App.text("ناوبری اصلی", "Main navigation")

    Repeater {
        model: Navigation.all

        Column {
            id: entry

            required property appDestination modelData

            width: root.width

            SidebarSection {
                width: parent.width
                visible: text
                text: entry.modelData.groupTitle
            }
            SidebarTile {
                id: tile
                width: parent.width
                destination: entry.modelData
                onClicked: {
                    Router.goNamed(destination.name);
                    root.navigated();
                }

                // Scrolls the tile of the open page into sight.
                IntoSight {
                    visible: tile.selected && root.isLaidOut
                }
            }
        }
    }
}
