import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit

// Saved chats, twenty at a time, in a page that scrolls around them. Another search or filter leads
// back to the first page.
//
//     PlatformPagedChatList {
//         id: list
//         width: parent.width
//         chats: page.chats                            // a RowModel
//         resetKey: page.search + page.type
//         delegate: PlatformManagedChatRow { width: list.width; … }
//     }
Column {
    id: root

    required property var chats
    property alias resetKey: pages.resetKey
    required property Component delegate

    readonly property bool isPaged: pages.lastPage > 0

    function turnTo(page: int) { pages.turnTo(page) && (above.takeKeyboard(), pages.showBeginning(root)); }

    ChatPages {
        id: pages
        sourceModel: root.chats
        ready: 5
    }
    // Makes a few rows in each frame, as all rows at once would hold up the page that opens.
    Timer {
        interval: 16
        repeat: true
        running: !pages.isWhole
        onTriggered: pages.ready += 5
    }
    ChatPageControls {
        id: above
        width: parent.width
        visible: root.isPaged
        place: "top"
        pages: pages
        bottomPadding: 8
        onTurned: page => root.turnTo(page)
    }
    Repeater {
        model: pages
        delegate: root.delegate
    }
    ChatPageControls {
        width: parent.width
        visible: root.isPaged
        place: "bottom"
        pages: pages
        topPadding: 12
        onTurned: page => root.turnTo(page)
    }
}
