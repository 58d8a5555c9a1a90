import QtQuick
import Palindorvex.Core
import Palindorvex.Shell

// The navigation in a narrow window.
Item {
    id: root

    // The height of the bar itself. Only its round button reaches higher.
    readonly property real coveredHeight: 64
    readonly property real slot: width / 5

    signal moreWanted

    implicitHeight: coveredHeight + 26
    Accessible.role: Accessible.PageTabList
    Accessible.name: App.text("ناوبری اصلی", "Main navigation")

    BarSurface {
        anchors { fill: parent; topMargin: -12 }
        surfaceTop: 38
        color: Theme.surfaceContainerHighest
        outline: Theme.outline
        shadow: Theme.alpha("black", Theme.dark ? 9 : 2)
    }
    // Keeps presses beside the items from the page below the bar.
    MouseArea {
        anchors { fill: parent; topMargin: 26 }
    }
    Row {
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
        height: root.coveredHeight

        BottomBarItem { destination: Navigation.home }
        BottomBarItem { destination: Navigation.chatRooms }
        Item {
            width: root.slot
            height: parent.height

            Text {
                anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 7 }
                text: Navigation.send.barLabel
                font: Navigation.barFont(800)
                color: sendButton.selected ? Theme.primary : Theme.onSurfaceVariant
                Accessible.ignored: true
            }
            TapHandler {
                onTapped: sendButton.clicked()
            }
        }
        BottomBarItem { destination: Navigation.autosend }
        BarItem {
            objectName: "bar-more"
            width: root.slot
            height: parent.height
            selected: Navigation.isBehindMore(Router.destination)
            icon.name: "menu_rounded"
            text: App.text("بیشتر", "More")
            onClicked: root.moreWanted()
        }
    }
    SendButton {
        id: sendButton
        anchors.horizontalCenter: parent.horizontalCenter
        y: 4
    }

    component BottomBarItem: BarItem {
        required property appDestination destination

        objectName: "bar-" + destination.name
        width: root.slot
        height: root.coveredHeight
        selected: Router.destination === destination.path
        icon.name: selected ? destination.selectedIcon : destination.icon
        text: destination.barLabel
        onClicked: Router.goNamed(destination.name)
    }
}
