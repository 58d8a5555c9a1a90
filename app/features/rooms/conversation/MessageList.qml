import QtQuick
import QtQuick.Controls
import Qt.labs.qmlmodels
import Palindorvex.Core
import Palindorvex.Rooms

// The messages of a room, the newest at the bottom. Older ones load as the reader scrolls up, and
// new ones don't move what is being read.
ListView {
    id: root

    required property RoomController room
    // The greatest width of a row. The list itself fills the pane, so that
    // the wheel works beside the messages too.
    property real widestRow: width

    readonly property real rowWidth: Math.min(width, widestRow)
    readonly property PagedModel messages: room.messages.list
    // The distance from the visible part of the list to its lower end, in pixels.
    readonly property real below: originY + contentHeight - contentY - height
    readonly property bool isNearOldest: contentY - originY < 2 * height
    readonly property bool wantsMore: isNearOldest && messages.hasMore && !messages.loading.isRunning && !messages.loading.error
    // Whether a popup is open: drags in it would also reach the rows below. Overlay.overlay.visible doesn't tell,
    // as it stays true after a Drawer has closed.
    readonly property bool isCovered: Overlay.overlay?.children.length > 0
    property real highlighted: 0
    property real lastHeight
    // The height of the row of a message on its way that has just been removed: the sent message takes its place.
    property real vacated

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
    // Scrolls smoothly to where `jump` leads. Of a long way, only the end is seen. `jump` is called again at the
    // end, since rows that were made on the way may have moved the goal.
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
    header: Item { implicitHeight: 8 }
    model: room.rows
    // Keeps the newest message in sight when a bar above the composer takes height from
    // the list: a ListView doesn't do that.
    onHeightChanged: {
        // Scrolls no further than the height has changed: while rows are being made, the end of the list isn't
        // known yet. A list that gets higher may already have moved there by itself.
        const change = lastHeight - height;
        if (below < (reading.wasAtNewest() ? Math.max(0, change) : 0) + 1 && below > Math.min(0, change) - 1)
            contentY += below;
        lastHeight = height;
    }
    onWantsMoreChanged: if (wantsMore) messages.loadMore()
    onBelowChanged: reading.follow()

    component Row: MessageRow {
        function appear() {
            if (reading.wasAtNewest() && (row.isPending || root.vacated))
                unfold(row.isPending ? 0 : root.vacated);
            root.vacated = 0;
        }

        transform: Translate { x: (root.width - root.rowWidth) / 2 }
        width: root.rowWidth
        room: root.room
        isCovered: root.isCovered
        isHighlighted: root.highlighted !== 0 && root.highlighted === row.id
        Component.onCompleted: appear()
        ListView.onReused: appear()
        ListView.onRemove: if (row.isPending) root.vacated = height
        onYChanged: reading.follow()
        onMenuWanted: bubble => root.menuWanted(row, bubble)
        onDetailWanted: messenger => root.detailWanted(row, messenger)
        onQuotedPressed: id => root.showMessage(id)
    }
    // The list reuses rows that have scrolled out of sight, each for messages of one kind: making the content of
    // another kind takes longer than a frame.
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
        property real place

        // The way ends at the newest message, whose row may become lower while the list glides.
        onPlaceChanged: root.contentY = Math.min(place, root.contentY + root.below)
        target: gliding
        property: "place"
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
