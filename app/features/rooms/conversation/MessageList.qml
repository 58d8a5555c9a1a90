import QtQuick
import QtQuick.Controls
import Qt.labs.qmlmodels
import Palindorvex.Core
import Palindorvex.Rooms

// The conversation, newest below. Older messages come by themselves as the reader nears them, and whoever has
// scrolled up stays there.
ListView {
    id: root

    required property RoomController room
    // The list itself fills the pane, so that the wheel works beside the messages too.
    property real widestRow: width

    readonly property real rowWidth: Math.min(width, widestRow)
    readonly property PagedModel messages: room.messages.list
    // How far the reader is from the newest message.
    readonly property real below: originY + contentHeight - contentY - height
    readonly property bool isNearOldest: contentY - originY < 2 * height
    readonly property bool wantsMore: isNearOldest && messages.hasMore && !messages.loading.isRunning && !messages.loading.error
    // Drags in a popup reach the handlers of what it covers. The overlay itself stays visible for a Drawer.
    readonly property bool isCovered: Overlay.overlay?.children.length > 0
    property real highlighted: 0
    property real lastHeight

    signal menuWanted(row: bubbleRow, bubble: MessageBubble)
    signal detailWanted(row: bubbleRow, messenger: string)

    function showNewest() { positionViewAtBeginning(); }
    function showMessage(id: real) {
        const place = room.placeOf(id);
        if (place < 0) {
            Toasts.showWarning(App.text("پیام هنوز بارگذاری نشده است", "That message hasn't been loaded yet"));
            return;
        }
        glide(() => positionViewAtIndex(place, ListView.Center));
        highlighted = id;
        highlight.restart();
    }
    function glideToNewest() { glide(() => positionViewAtBeginning()); }
    // From afar, only the last of the way is seen. Its end may still move while the rows on the way are made.
    function glide(jump) {
        const before = contentY;
        jump();
        gliding.landing = jump;
        gliding.to = contentY;
        gliding.from = contentY + Math.max(-height, Math.min(height, before - contentY));
        gliding.restart();
    }

    objectName: "conversation"
    verticalLayoutDirection: ListView.BottomToTop
    keyNavigationEnabled: false
    currentIndex: -1
    cacheBuffer: 800
    reuseItems: true
    topMargin: 12
    header: Item { implicitHeight: 8 }
    model: room.rows
    // A bar above the composer must not cover the newest message: at its end, a ListView that gets lower stays.
    onHeightChanged: {
        // Only by what the height has changed: rows that are still being made have no end yet. One that gets
        // higher may have moved there by itself.
        const change = lastHeight - height;
        if (below < (reading.wasAtNewest() ? Math.max(0, change) : 0) + 1 && below > Math.min(0, change) - 1)
            contentY += below;
        lastHeight = height;
    }
    onWantsMoreChanged: if (wantsMore) messages.loadMore()
    onContentYChanged: reading.follow()

    component Row: MessageRow {
        x: (root.width - width) / 2
        width: root.rowWidth
        room: root.room
        isCovered: root.isCovered
        isHighlighted: root.highlighted !== 0 && root.highlighted === row.id
        onYChanged: reading.follow()
        onMenuWanted: bubble => root.menuWanted(row, bubble)
        onDetailWanted: messenger => root.detailWanted(row, messenger)
        onQuotedPressed: id => root.showMessage(id)
    }
    // Rows that have gone are used again, each for one of its kind: to make a content anew takes longer than a
    // picture lasts.
    delegate: DelegateChooser {
        role: "kind"

        DelegateChoice { roleValue: ""; Row { } }
        DelegateChoice { roleValue: "photo"; Row { } }
        DelegateChoice { roleValue: "video"; Row { } }
        DelegateChoice { roleValue: "album"; Row { } }
        DelegateChoice { roleValue: "document"; Row { } }
        DelegateChoice { roleValue: "voice"; Row { } }
        DelegateChoice { roleValue: "poll"; Row { } }
        DelegateChoice { Row { } }
    }
    ScrollBar.vertical: ScrollBar { }

    onMovementStarted: gliding.stop()

    ReadingPlace {
        id: reading
        list: root
    }
    NumberAnimation {
        id: gliding

        property var landing

        target: root
        property: "contentY"
        duration: Theme.duration(320)
        easing.type: Easing.OutCubic
        onFinished: landing()
    }
    Timer {
        id: highlight
        interval: 1100
        onTriggered: root.highlighted = 0
    }
}
