import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Shell

// The navigation in a window of medium width.
Rectangle {
    id: root

    implicitWidth: 88
    color: Theme.surfaceContainerHighest

    NavScroll {
        id: view
        anchors { fill: parent; rightMargin: 1 }
        contentHeight: list.height
        Accessible.role: Accessible.PageTabList
        Accessible.name: App.text("ناوبری اصلی", "Main navigation")

        Column {
            id: list
            width: parent.width
            topPadding: 8
            bottomPadding: 8

            Repeater {
                model: Navigation.all

                Column {
                    id: entry

                    required property appDestination modelData
                    required property int index

                    width: list.width

                    Item {
                        width: parent.width
                        height: 13
                        visible: entry.modelData.startsGroup && entry.index > 0

                        Divider {
                            anchors.centerIn: parent
                            width: 40
                        }
                    }
                    BarItem {
                        id: item
                        objectName: "rail-" + entry.modelData.name
                        width: parent.width
                        height: Math.max(60, implicitHeight + 8)
                        horizontalPadding: 8
                        selected: Router.destination === entry.modelData.path
                        maximumLines: 2
                        icon.name: selected ? entry.modelData.selectedIcon : entry.modelData.icon
                        text: entry.modelData.barLabel
                        featureKey: entry.modelData.featureKey
                        onClicked: Router.goNamed(entry.modelData.name)

                        // Beside the rail, where it covers no other destination.
                        ToolTip {
                            x: item.mirrored ? -width - 6 : item.width + 6
                            y: Math.round((item.height - height) / 2)
                            text: entry.modelData.label
                            delay: 600
                            visible: item.hovered && !item.down
                        }

                        // Scrolls the item of the open page into sight.
                        IntoSight {
                            visible: item.selected && view.height
                        }
                    }
                }
            }
        }
    }
    Divider {
        anchors { right: parent.right; top: parent.top; bottom: parent.bottom }
        vertical: true
    }
}
