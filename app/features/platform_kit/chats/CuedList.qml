import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit

// The chats that were found, with a "More below" button at the lower edge until the last one is in sight.
Item {
    id: root

    required property AccountChatPicker picker
    property color accent

    // The height of what its owner places over the beginning of the list, and scrolls with it.
    property real above

    readonly property real scrolled: view.contentY - view.originY
    readonly property real end: view.originY + view.contentHeight + view.bottomMargin
    readonly property real restBelow: end - view.contentY - view.height

    function showBeginning() { view.positionViewAtBeginning(); }

    ListView {
        id: view
        objectName: "account-list"
        anchors.fill: parent
        clip: true
        spacing: 8
        header: Item {
            implicitHeight: root.above
            // A header that gets higher grows upwards, out of sight.
            onHeightChanged: if (!view.moving && view.contentY <= 0) root.showBeginning()
        }
        bottomMargin: 64
        currentIndex: -1
        keyNavigationEnabled: false
        reuseItems: true
        model: root.picker.chats
        delegate: PlatformDiscoveredChatItem {
            transform: Translate { x: 12 }
            width: view.width - 24
            busy: root.picker.isAdding
            onAdded: root.picker.pick(row.value)
        }
        ScrollBar.vertical: ScrollBar { policy: ScrollBar.AlwaysOn }
        PullToRefresh {
            view: view
            busy: root.picker.isRefreshing
            onRefresh: root.picker.refresh()
        }
    }
    RowsGuard {
        anchors.fill: view
        rows: root.picker.chats
    }
    Rectangle {
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
        height: 76
        opacity: root.restBelow > 24 ? 1 : 0
        visible: opacity
        gradient: Gradient {
            GradientStop { position: 0; color: Theme.alpha(Theme.surface, 0) }
            GradientStop { position: 1; color: Theme.surface }
        }

        Behavior on opacity {
            NumberAnimation { duration: Theme.duration(200) }
        }
        // The button is for the mouse: with the keyboard, the list scrolls along with Tab.
        Button {
            objectName: "account-list-more"
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 12 }
            implicitHeight: 36
            radius: height / 2
            focusPolicy: Qt.NoFocus
            icon { name: "arrow_downward_rounded"; width: 16 }
            text: App.text("پایین تر هم هست", "More below")
            onClicked: scrolling.start()
        }
    }
    NumberAnimation {
        id: scrolling
        target: view
        property: "contentY"
        to: view.contentY + Math.min(0.75 * view.height, root.restBelow)
        duration: Theme.duration(380)
        easing.type: Easing.OutCubic
    }
}
