import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// A task over the page: it rises from the bottom of a narrow window and stands in the middle of a wide
// one. Its content scrolls when it is higher than the window; a footer stays in sight.
Dialog {
    id: root

    default property alias content: column.content
    property alias contentSpacing: column.spacing

    readonly property bool atBottom: roomWidth < 600
    readonly property real available: roomHeight - (atBottom ? 48 : 2 * margins)
    readonly property real around: implicitHeaderHeight + implicitFooterHeight + topPadding + bottomPadding
    // How far the user has pulled the sheet down by its handle.
    property real pulled
    readonly property real middle: Math.round((roomHeight - height) / 2)
    // Where the upper edge of an open sheet stays while its height changes; -1 until it is laid out.
    property real upperEdge: -1

    maximumWidth: 560
    width: atBottom ? roomWidth : Math.min(maximumWidth, roomWidth - 2 * margins)
    height: Math.min(available, column.implicitHeight + around)
    y: atBottom ? roomHeight - height + pulled : Math.max(margins, Math.min(upperEdge < 0 ? middle : upperEdge, roomHeight - height - margins))
    // Qt keeps a popup with margins within the window, but this sheet can be pulled out of it.
    margins: atBottom ? -1 : 24
    topPadding: title ? 12 : atBottom ? 28 : 24
    onRoomHeightChanged: if (opened) upperEdge = middle
    onClosed: {
        pulled = 0;
        upperEdge = -1;
    }

    // The height isn't read at once: without motion, a sheet counts as open before it has it.
    Timer {
        running: root.opened
        interval: 100
        onTriggered: root.upperEdge = root.middle
    }

    contentItem: DialogColumn {
        id: column
        spacing: 16
    }
    background: Rectangle {
        radius: 20
        color: Theme.surfaceContainerHighest
        border.width: 1
        border.color: Theme.outline

        // At the bottom, only the upper corners are round.
        Rectangle {
            visible: root.atBottom
            anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
            height: 20
            color: parent.color
        }
        Rectangle {
            visible: root.atBottom
            anchors { top: parent.top; topMargin: 10; horizontalCenter: parent.horizontalCenter }
            width: 36
            height: 4
            radius: 2
            color: Theme.alpha(Theme.onSurface, 60)
        }
        Item {
            visible: root.atBottom
            width: parent.width
            height: 32

            DragHandler {
                target: null
                cursorShape: Qt.SizeVerCursor
                onActiveTranslationChanged: if (active) root.pulled = Math.max(0, activeTranslation.y)
                onActiveChanged: if (!active) root.pulled > 80 && root.closePolicy !== Popup.NoAutoClose ? root.close() : release.start()
            }
            NumberAnimation {
                id: release
                target: root
                property: "pulled"
                to: 0
                duration: Theme.duration(150)
                easing.type: Easing.OutCubic
            }
        }
    }

    enter: Transition {
        NumberAnimation { property: "opacity"; from: 0; to: 1; duration: Theme.duration(150) }
        NumberAnimation {
            property: "y"
            from: root.atBottom ? root.roomHeight : root.y + 24
            duration: Theme.duration(250)
            easing.type: Easing.OutCubic
        }
    }
    exit: Transition {
        NumberAnimation { property: "opacity"; from: 1; to: 0; duration: Theme.duration(150) }
    }
}
