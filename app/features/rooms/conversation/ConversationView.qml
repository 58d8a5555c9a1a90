import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.ImageEditor
import Palindorvex.Message
import Palindorvex.Rooms

// An open room: its header, its messages, and the composer.
FocusScope {
    id: root

    required property RoomController room
    property alias header: header

    readonly property PagedModel messages: room.messages.list
    // The greatest width of the messages and of the composer.
    readonly property real widest: ChatTokens.isWide(Window.width) ? 900 : width
    readonly property bool isEmpty: list.count === 0
    readonly property bool hasOldRows: messages.hasOldRows
    // Whether the list shows only some kinds of messages: the room may have others while the list is empty.
    readonly property bool isFiltered: !["mine", ""].includes(room.messages.kind)

    function write() { writing.write(); }

    SkeletonHold {
        id: hold
        isWaiting: root.isEmpty && (root.messages.loading.isRunning || !root.messages.loading.isLoaded && !root.messages.loading.error)
    }
    // The messages of another kind are shown from the newest one on.
    onHasOldRowsChanged: {
        if (hasOldRows)
            return;
        // The list may have lost its rows and got the new ones within one frame, and would keep its place.
        list.forceLayout();
        list.showNewest();
    }
    // Pauses voice messages when another page covers the room, since nobody could stop them there.
    onVisibleChanged: if (!visible) room.media.pause()

    RoomHeader {
        id: header
        width: parent.width
        room: root.room
        widest: root.widest
    }
    MessageKindFilter {
        id: kinds
        anchors { top: header.bottom; horizontalCenter: parent.horizontalCenter }
        width: Math.min(parent.width, root.widest)
        selected: root.room.messages.kind
        onPicked: kind => root.room.messages.show(kind)
    }
    Item {
        id: area
        anchors { top: kinds.bottom; bottom: bars.top; left: parent.left; right: parent.right }

        DottedGround {
            anchors.fill: parent
            color: Theme.alpha(Theme.onSurface, 12)
        }
        MessageList {
            id: list
            width: parent.width
            // While the page is being made, its parts are higher than itself. A list with a height below 0 would
            // begin above its newest message.
            height: Math.max(0, parent.height)
            // The notices float over the messages. Above the oldest one there is room for them.
            topMargin: 12 + (notices.height && notices.height + 8)
            widestRow: root.widest
            clip: true
            opacity: hold.isHolding ? 0 : 1
            enabled: !viewers.isOpen && !actions.isOpen && !hold.isHolding && !root.hasOldRows
            Shown.keepsLook: true
            room: root.room
            onMenuWanted: (row, bubble) => actions.show(row, bubble)
            onDetailWanted: (row, messenger) => row.isPending || fares.make().show(row, messenger)
        }
        Loader {
            anchors.fill: parent
            active: root.isEmpty || hold.hasSkeleton
            sourceComponent: hold.hasSkeleton ? loading : root.messages.loading.error ? failed : empty
        }
        Column {
            id: notices
            anchors { top: parent.top; topMargin: 8; horizontalCenter: parent.horizontalCenter }
            width: Math.min(parent.width - 24, 560)
            spacing: 8

            Notice {
                width: parent.width
                visible: !root.isEmpty && root.messages.loading.error && !root.messages.loading.isRunning
                kind: Notice.Warning
                // An opaque colour, since the dots of the background lie below the notice.
                color: Qt.tint(Theme.surface, Theme.alpha(tone, 26))
                text: root.messages.isGrowing ? App.text("پیام‌های قدیمی‌تر دریافت نشد", "Couldn't load older messages")
                                              : App.text("پیام‌ها تازه نشد", "Couldn't refresh the messages")
                action: App.text("تلاش مجدد", "Try again")
                onTriggered: root.messages.isGrowing ? root.messages.loadMore() : root.messages.refresh()
            }
            DeliveryStatusRefresh {
                width: parent.width
                floating: true
                chatRoomId: root.room.room.id
                messages: root.room.messages.underWay
            }
        }
        NewestButton {
            anchors {
                right: list.right
                rightMargin: 12 + (list.width - list.rowWidth) / 2
                bottom: parent.bottom
                bottomMargin: 12
            }
            isShown: list.below > 300 && area.height > height
            onClicked: list.glideToNewest()
        }
    }
    FileDropTarget {
        anchors.fill: area
        listening: root.room.composer.attachments.isEmpty && !writing.isLarge && !writing.isRecording
        margin: 8
        label: App.text("رها کن تا ضمیمه بشه", "Drop to attach")
        onFiles: files => root.room.composer.attachments.drop(files)
        onOversize: someLeftOut => Toasts.showWarning(someLeftOut
            ? App.text("برخی فایل‌ها بزرگ‌تر از ۵۰ مگابایت بودند", "Some files were over 50 MB")
            : App.text("حجم فایل نباید بیش از ۵۰ مگابایت باشد", "Files can be up to 50 MB"))
    }
    // The bars above the composer. In a low window they scroll, rather than cover the header.
    Flickable {
        id: bars
        anchors { bottom: writing.top; horizontalCenter: parent.horizontalCenter }
        width: Math.min(parent.width, root.widest) - 24
        height: Math.max(0, Math.min(contentHeight, writing.y - kinds.y - kinds.height))
        contentHeight: parts.height && parts.height + 6
        clip: height < parts.height
        interactive: height < contentHeight
        boundsBehavior: Flickable.StopAtBounds
        ScrollBar.vertical: ScrollBar { }

        // The messages glide away for a new bar, which is in its place at once.
        Behavior on contentHeight { SoftAnimation { } }
        ComposerBars {
            id: parts
            anchors { bottom: parent.bottom; bottomMargin: 6 }
            width: bars.width
            composer: root.room.composer
            onScheduleWanted: schedule.open()
            onPollWanted: writing.writePoll()
        }
    }
    Composer {
        id: writing
        anchors.bottom: parent.bottom
        width: parent.width
        focus: true
        composer: root.room.composer
        widest: root.widest
        onScheduleWanted: schedule.open()
    }
    Binding {
        target: root.room.composer
        property: "isHeld"
        value: !root.visible || writing.isCovered || (schedule.made?.visible ?? false)
    }
    OnDemand {
        id: schedule

        SendTimeSheet {
            composer: root.room.composer
            onClosed: writing.resume()
        }
    }
    MessageActions {
        id: actions
        room: root.room
        onWritingWanted: writing.write()
    }
    OnDemand {
        id: fares

        MessengerSheet {
            room: root.room
        }
    }
    // The image editor, made when the first picture is edited.
    Loader {
        id: pictures
        active: false
        sourceComponent: ImageEditor { editing: root.room.composer.attachments.imageEditing }

        Connections {
            target: root.room.composer.attachments.imageEditing
            function onPhaseChanged() { pictures.active = true; }
        }
    }
    Viewers {
        id: viewers
        media: root.room.media
    }
    DeliveryStatusMonitor {
        chatRoomId: root.room.room.id
        messages: root.room.messages.underWay
    }
    Shortcut {
        enabled: root.visible && root.enabled
        sequences: [StandardKey.Refresh]
        onActivated: root.room.refresh()
    }
    // Loads again when an outage has ended. Without messages, the ErrorState in their place does so itself.
    Connections {
        target: Outage
        enabled: !root.isEmpty && root.messages.loading.error
        function onEnded() { root.room.refresh(); }
    }
    Connections {
        target: root.room.composer
        function onSent() { list.glideToNewest(); }
    }

    Component {
        id: loading
        ConversationSkeleton { }
    }
    Component {
        id: failed
        Item {
            ErrorState {
                anchors.centerIn: parent
                title: App.text("پیام‌ها دریافت نشد", "Couldn't load the messages")
                text: root.messages.loading.error
                onRetry: root.messages.refresh()
            }
        }
    }
    Component {
        id: empty
        Item {
            EmptyState {
                anchors.centerIn: parent
                icon: "assets/icons/chatroom.svg"
                title: root.isFiltered ? App.text("پیامی از این نوع نیست", "No messages of this kind") : App.text("هنوز پیامی نیست", "No messages yet")
                text: root.isFiltered ? App.text("بقیه‌ی پیام‌ها را با «همه» ببینید", "Choose “All” to see the others")
                                      : App.text("اولین پیام را بنویسید تا چت آغاز شود", "Write the first one to start the conversation")
            }
        }
    }
}
