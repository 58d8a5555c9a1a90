import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Compose

// One messenger's chats of one type, with a search and a button that ticks them all.
Column {
    id: root

    property alias selection: chats.selection
    property alias messenger: chats.messenger
    property alias type: chats.type

    spacing: 6

    TypedChats {
        id: chats
        search: search.text
    }
    Item {
        width: parent.width
        height: 32

        Label {
            anchors { left: parent.left; verticalCenter: parent.verticalCenter }
            text: chats.label
            font: Theme.font(14, 700)
        }
        Button {
            objectName: "all-" + root.messenger + "-" + root.type
            anchors { right: parent.right; verticalCenter: parent.verticalCenter }
            implicitHeight: 32
            horizontalPadding: 6
            flat: true
            font.pixelSize: 12
            font.underline: hovered
            text: chats.isAllSelected ? App.text("لغو انتخاب همه", "Deselect All") : App.text("انتخاب همه", "Select All")
            onClicked: chats.toggleAll()
        }
    }
    SearchField {
        id: search
        objectName: "search-" + root.messenger + "-" + root.type
        width: parent.width
        implicitHeight: 36
        topPadding: 6
        bottomPadding: 6
        font: Theme.bodySmall
        placeholderText: App.text("جستجو...", "Search...")
    }
    ListView {
        id: list
        width: parent.width
        height: count ? Math.min(contentHeight, 280) : 64
        clip: true
        boundsBehavior: Flickable.StopAtBounds
        model: chats.rows
        ScrollBar.vertical: ScrollBar { }

        delegate: ChatTile {
            width: list.width
            onClicked: chats.toggle(row)
        }

        Label {
            anchors.centerIn: parent
            visible: !list.count
            text: App.text("موردی برای نمایش وجود ندارد", "No items to display")
            font: Theme.bodySmall
            color: Theme.onSurfaceVariant
        }
    }
}
