import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Support

// The messages of a ticket, from the first to the newest, between the ticket's subject and the field
// for a reply.
FocusScope {
    id: root

    required property TicketThread thread
    // The space on both sides of the messages. It is part of their list, so that the mouse wheel works
    // there too.
    required property real side
    // Whether the last refresh has failed, so that the messages may be out of date.
    property bool hasFailed

    TicketBanner {
        id: banner
        x: root.side
        width: parent.width - 2 * x
        thread: root.thread
    }
    Notice {
        id: stale
        anchors { top: banner.bottom; topMargin: 12 }
        x: root.side
        width: parent.width - 2 * x
        visible: root.hasFailed
        kind: Notice.Warning
        text: App.text("تازه‌سازی انجام نشد", "Couldn't refresh")
        action: App.text("تلاش مجدد", "Try again")
        onTriggered: root.thread.refresh()

        Connections {
            target: Outage
            enabled: root.hasFailed
            function onEnded() { root.thread.refresh() }
        }
    }
    Label {
        anchors.centerIn: view
        visible: view.count === 0
        text: App.text("پیامی وجود نداره", "No messages yet")
        color: Theme.onSurfaceVariant
    }
    ListView {
        id: view
        objectName: "messages"

        // The contentY at which the newest message stands at the lower edge. It changes whenever rows change
        // their heights.
        readonly property real end: originY + contentHeight + bottomMargin - height
        property real lastEnd
        property bool isAtEnd: true

        // Scrolls to the newest message.
        function showEnd() {
            ending.to = end;
            ending.restart();
        }
        // Keeps the newest message in sight when rows change their heights. `isAtEnd` follows contentY only
        // while `end` stays the same: otherwise the view moved by itself, not the user.
        function follow() {
            if (end === lastEnd)
                isAtEnd = ending.running || contentY >= end - 2;
            else if (ending.running)
                showEnd();
            else if (isAtEnd)
                contentY = end;
            lastEnd = end;
        }

        anchors {
            top: stale.visible ? stale.bottom : banner.bottom
            topMargin: 8
            left: parent.left
            right: parent.right
            bottom: answer.top
        }
        clip: true
        verticalLayoutDirection: ListView.BottomToTop
        onEndChanged: Qt.callLater(follow)
        onContentYChanged: Qt.callLater(follow)
        onMovementStarted: ending.stop()
        topMargin: 8
        bottomMargin: 12
        cacheBuffer: 1200
        model: root.thread.messages
        delegate: MessageBubble {
            transform: Translate { x: root.side }
            width: view.width - 2 * root.side
            thread: root.thread
        }
        ScrollBar.vertical: ScrollBar { }

        NumberAnimation {
            id: ending
            target: view
            property: "contentY"
            duration: Theme.duration(350)
            easing.type: Easing.OutCubic
        }
        Connections {
            target: root.thread
            function onGrown() { Qt.callLater(view.showEnd) }
        }
        PullToRefresh {
            view: view
            busy: root.thread.loading.isRunning
            onRefresh: root.thread.refresh()
        }
    }
    Column {
        id: answer
        anchors {
            left: parent.left
            right: parent.right
            bottom: parent.bottom
            bottomMargin: PageInsets.bottom + 16
        }
        leftPadding: root.side
        rightPadding: root.side
        spacing: 8

        Notice {
            objectName: "closedNotice"
            width: parent.width - 2 * root.side
            visible: root.thread.isClosed
            icon: "lock"
            text: App.text("این تیکت بسته شده؛ دیگه نمی‌شه پیام فرستاد.",
                "This ticket is closed; no more messages can be sent.")
        }
        ReplyBar {
            width: parent.width - 2 * root.side
            // A reply that was being written when the ticket was closed can still be copied.
            visible: !root.thread.isClosed || root.thread.isWritten
            focus: true
            thread: root.thread
        }
    }
}
