import QtQuick
import QtQuick.Controls
import QtQml.Models
import Palindorvex.Core
import Palindorvex.Rooms

// The menu of a message. The page behind it blurs, and the bubble stays, or moves up to make room.
Menu {
    id: root

    property MessageBubble bubble: null
    // The actions that the menu offers, as messageAction.
    property var actions: []
    property bool isByKeyboard
    // Where the bubble stands on the page.
    property rect start
    // How far the bubble has moved from `start` to its place above the menu, from 0 to 1.
    property real way
    readonly property menuPlace place: MessageMenus.place(Qt.size(parent.width, parent.height), start,
                                                          52 * actions.length + 12, mirrored)

    signal picked(string key)

    function show(of: MessageBubble, offered: var) {
        bubble = of;
        actions = offered;
        isByKeyboard = of.visualFocus;
        start = of.mapToItem(null, 0, 0, of.width, of.height);
        open();
    }

    // Whether a press at that place repeats the one that has opened the menu.
    function isFirstPress(place: point): bool {
        return Math.hypot(start.x + bubble.pressX - place.x, start.y + bubble.pressY - place.y) < 12;
    }

    objectName: "message-menu"
    title: bubble?.row.spoken ?? ""
    parent: Overlay.overlay
    x: place.menu.x
    y: place.menu.y
    width: place.menu.width
    height: place.menu.height
    margins: -1
    modal: true
    // The arrow keys begin at the first action, and not where the pointer happens to rest.
    onOpened: if (isByKeyboard) currentIndex = 0
    transformOrigin: mirrored ? Popup.TopRight : Popup.TopLeft
    Overlay.modal: MenuBackdrop {
        bubble: root.bubble
        start: root.start.y
        place: root.place.bubble
        way: root.way
    }

    enter: Transition {
        Way { from: 0; to: 1 }
        NumberAnimation { property: "opacity"; from: 0; to: 1; duration: Theme.duration(150) }
        Motion { property: "scale"; from: 0; to: 1; easing.type: Easing.OutBack }
    }
    exit: Transition {
        Way { from: 1; to: 0 }
        Motion { property: "opacity"; from: 1; to: 0 }
        Motion { property: "scale"; from: 1; to: 0 }
    }
    background: Rectangle {
        radius: 20
        color: Theme.surfaceContainerHighest

        SoftShadow {
            anchors.fill: parent
            z: -1
            blur: 34
            offset: 12
            color: Theme.alpha("black", 70)
        }
        // The menu may open under the pointer. There, the second press of a double click picks nothing.
        MouseArea {
            parent: root.contentItem.parent
            anchors.fill: parent
            z: 1
            visible: pause.running
            onPressed: mouse => mouse.accepted = root.isFirstPress(mapToItem(null, mouse.x, mouse.y))

            Timer {
                id: pause
                running: root.visible && !root.isByKeyboard
                interval: Application.styleHints.mouseDoubleClickInterval
            }
        }
    }

    // Closes the menu when the window changes its size: the bubble then stands elsewhere.
    Connections {
        target: root.parent
        function onWidthChanged() { root.close() }
        function onHeightChanged() { root.close() }
    }
    Instantiator {
        model: root.actions
        onObjectAdded: (index, object) => root.insertItem(index, object)
        onObjectRemoved: (index, object) => root.removeItem(object)

        MenuItem {
            required property messageAction modelData
            required property int index

            objectName: "message-" + modelData.key
            implicitHeight: 52
            hoverEnabled: !root.isByKeyboard
            spacing: 16
            destructive: modelData.isDestructive
            text: modelData.label
            font: Theme.font(15, 600)
            icon.name: modelData.icon
            onTriggered: root.picked(modelData.key)

            Divider {
                visible: parent.destructive && parent.index > 0
                width: parent.width
            }
        }
    }

    component Motion: NumberAnimation {
        duration: Theme.duration(220)
        easing.type: Easing.OutCubic
    }
    component Way: Motion {
        target: root
        property: "way"
    }
}
