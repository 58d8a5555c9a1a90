import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Rooms

// The page that lists the user's rooms.
FocusScope {
    id: root

    readonly property RoomsPage page: App.watch(root, "roomsPageProvider")
    readonly property int columns: Window.width < 720 ? 1 : Window.width < 1100 ? 2 : 3
    readonly property bool hasRooms: page.count > 0
    readonly property bool hasFailed: page.loading.error && !page.loading.isRunning
    readonly property bool isWaiting: !hasRooms && !hasFailed && !page.loading.isLoaded || rooms.isSkeletonShown
    readonly property real side: Theme.side(Window.width, width)

    Component.onCompleted: {
        page.refresh();
        feature.markSeen();
    }

    NewFeature {
        id: feature
        identifier: "chat_rooms"
    }
    RoomActions {
        id: tasks
        page: root.page
    }
    // Loads again when an outage has ended. Without rooms, the ErrorState in their place does so itself.
    Connections {
        target: Outage
        enabled: root.hasFailed && root.hasRooms
        function onEnded() { root.page.refresh() }
    }
    Flickable {
        id: view
        anchors.fill: parent
        contentHeight: column.height
        // Leaves room for the floating button, so that it covers none of the rooms.
        bottomMargin: PageInsets.bottom + 72
        focus: true

        Column {
            id: column
            x: root.side
            width: parent.width - 2 * x
            topPadding: 20
            bottomPadding: 24
            spacing: 16

            PageHeader {
                width: parent.width
                hasBack: false
                title: App.text("اتاق‌های چت", "Chat rooms")
                subtitle: App.text("هر اتاق یه گروه از چت‌هاست؛ پیامی که توی اتاق بفرستی به همه‌شون می‌رسه.", "A room groups several chats; whatever you send in it reaches all of them.")

                Button {
                    objectName: "room-new"
                    visible: root.hasRooms && !root.isWaiting && root.columns > 1
                    icon.name: "plus"
                    text: App.text("اتاق جدید", "New room")
                    onClicked: tasks.create()
                }
            }
            SearchField {
                objectName: "rooms-search"
                width: parent.width
                visible: root.page.count >= 5 || root.page.search
                placeholderText: App.text("جستجو در اتاق‌ها", "Search rooms")
                text: root.page.search
                onTextChanged: root.page.search = text
            }
            Label {
                width: parent.width
                // The label takes up its line while the rooms load, too, so that they
                // appear exactly where their skeletons are.
                visible: root.hasRooms || root.isWaiting
                text: root.isWaiting ? " " : App.text(App.digits(root.page.count) + " اتاق", App.digits(root.page.count) + (root.page.count === 1 ? " room" : " rooms"))
                font: Theme.font(12, 700)
                color: Theme.onSurfaceVariant
            }
            InTurn {
                id: rooms
                width: parent.width
                content: !root.hasRooms ? (root.hasFailed ? failed : root.page.loading.isLoaded ? empty : null)
                       : !root.page.shownCount ? notFound : root.columns === 1 ? panel : grid
                skeleton: RoomsSkeleton { columns: root.columns }
            }
        }
        RowsGuard {
            x: column.x
            y: rooms.y
            width: rooms.width
            height: rooms.height
            rows: root.page.rows
        }
        ScrollBar.vertical: ScrollBar { }
        PullToRefresh {
            view: view
            busy: root.page.loading.isRunning
            onRefresh: root.page.refresh()
        }
    }
    Button {
        objectName: "room-new"
        anchors { right: parent.right; rightMargin: root.side; bottom: parent.bottom; bottomMargin: PageInsets.bottom + 16 }
        visible: root.hasRooms && !root.isWaiting && root.columns === 1
        implicitHeight: 52
        radius: 16
        icon.name: "plus"
        text: App.text("اتاق جدید", "New room")
        onClicked: tasks.create()

        SoftShadow {
            anchors.fill: parent
            z: -1
            blur: 20
            offset: 6
            color: Theme.alpha("black", Theme.dark ? 110 : 40)
        }
    }

    Component {
        id: panel

        Rectangle {
            implicitHeight: tiles.height + 2
            radius: 20
            color: Theme.surfaceContainerHighest
            border.width: 1
            border.color: Theme.outline

            Column {
                id: tiles
                x: 1
                y: 1
                width: parent.width - 2

                Repeater {
                    model: root.page.rows

                    RoomTile {
                        width: tiles.width
                        onClicked: tasks.visit(row)
                        onHeld: tasks.choose(row)
                        onEdited: tasks.edit(row)
                        onDeleted: tasks.remove(row)
                    }
                }
            }
        }
    }
    Component {
        id: grid

        RoomGrid {
            page: root.page
            actions: tasks
            columns: root.columns
        }
    }
    Component {
        id: empty

        PageNote {
            note: EmptyState {
                icon: "assets/icons/chatroom.svg"
                title: App.text("هنوز اتاقی نساختی", "No rooms yet")
                text: App.text("با یه اتاق، یه پیام رو همزمان به چند پیام‌رسان می‌فرستی.", "With a room, one message goes to several messengers at once.")
                action: App.text("ساخت اولین اتاق", "Create your first room")
                actionIcon: "plus"
                onTriggered: tasks.create()
            }
        }
    }
    Component {
        id: notFound

        PageNote {
            note: EmptyState {
                icon: "search_off_rounded"
                title: App.text("اتاقی با «" + root.page.search.trim() + "» پیدا نشد", "No room matches “" + root.page.search.trim() + "”")
                action: App.text("پاک کردن جستجو", "Clear search")
                onTriggered: root.page.search = ""
            }
        }
    }
    Component {
        id: failed

        PageNote {
            note: ErrorState {
                title: App.text("اتاق‌ها دریافت نشد", "Couldn't load the rooms")
                text: root.page.loading.error
                onRetry: root.page.refresh()
            }
        }
    }
}
