import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Compose

// The chats of one messenger, which can be filtered, searched and ticked.
Column {
    id: root

    property alias selection: browser.selection
    property alias messenger: browser.messenger
    property alias search: browser.search
    readonly property alias isFiltered: browser.isFiltered

    function toggle() { browser.toggleMessenger(); }
    // The last chat in the list that can be ticked.
    function lastOption() { return Array.from({ length: options.count }, (_, index) => options.itemAt(index)).filter(option => option.enabled).pop(); }

    bottomPadding: 12
    spacing: 4

    ChatBrowser {
        id: browser
        ownSearch: ownSearch.text
    }
    // The row of chips has its height before the first chip comes, so that ticking a chat doesn't move the chats.
    // It runs up to the edge of the card, where the beginning of a chip that doesn't fit any more shows that the
    // row goes on.
    ListView {
        anchors.left: parent.left
        width: parent.width + 15
        height: 42
        visible: browser.hasFilters
        orientation: ListView.Horizontal
        boundsBehavior: Flickable.StopAtBounds
        clip: true
        spacing: 4
        model: browser.filters

        delegate: ChoiceChip {
            required property chatFilter row
            required property int index

            objectName: "chats-" + row.key
            transform: Translate { y: 4 }
            // The chips are narrow, so that those of all types fit into one row while the window has its first
            // size.
            horizontalPadding: 8
            spacing: 4
            font: Theme.font(12, 600)
            checkable: false
            checked: row.isPicked
            icon.name: row.icon
            text: row.label
            onClicked: {
                ListView.view.positionViewAtIndex(index, ListView.Contain);
                browser.pickFilter(row.key);
            }
        }
    }
    SearchField {
        id: ownSearch
        objectName: "search-" + root.messenger
        width: parent.width
        topPadding: 10
        bottomPadding: 10
        visible: browser.hasOwnSearch
        placeholderText: App.text("جستجو در ", "Search ") + Messengers.name(root.messenger)
    }
    Item {
        width: parent.width
        height: 36
        visible: browser.summary

        Label {
            anchors { left: parent.left; leftMargin: 8; verticalCenter: parent.verticalCenter }
            text: browser.summary
            font: Theme.bodySmall
            color: Theme.onSurfaceVariant
        }
        Button {
            objectName: "select-" + root.messenger
            anchors { right: parent.right; verticalCenter: parent.verticalCenter }
            implicitHeight: 36
            flat: true
            enabled: browser.isSelectable
            font: Theme.font(12, 600)
            text: browser.isAllSelected ? App.text("لغو انتخاب این‌ها", "Clear these") : App.text("انتخاب همه‌ی این‌ها", "Select these")
            onClicked: browser.toggleMatching()
        }
    }
    Label {
        width: parent.width
        topPadding: 16
        bottomPadding: 16
        visible: text
        text: browser.emptyText
        font: Theme.bodySmall
        color: Theme.onSurfaceVariant
        horizontalAlignment: Text.AlignHCenter
        wrapMode: Text.Wrap
    }
    ShownPart {
        id: list
        width: parent.width
        height: browser.rowsHeight
        visible: height > 0
        onMoved: browser.showPart(from, to)
        Component.onCompleted: browser.showPart(from, to)

        Repeater {
            id: options
            model: browser.rows

            ChatOption {
                width: list.width
                onClicked: browser.toggle(row)
            }
        }
    }
    Button {
        objectName: "more-" + root.messenger
        width: parent.width
        visible: browser.hiddenCount
        outlined: true
        icon.name: "chevronDown"
        text: App.text("نمایش ", "Show ") + App.digits(browser.hiddenCount) + App.text(" چت دیگه", " more")
        // The keyboard goes to the last chat above this button, from where Tab leads to the first new one.
        onClicked: {
            root.lastOption()?.forceActiveFocus();
            browser.showMore();
        }
    }
}
