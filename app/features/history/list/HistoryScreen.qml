import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.History
import Palindorvex.Message

// The list of all sent and scheduled messages, under the days on which they were written.
ListPage {
    id: root

    readonly property HistoryController history: App.watch(root, "historyControllerProvider")
    readonly property bool isWide: Window.width >= 720
    readonly property bool isFiltered: !!history.search || !!history.kind
    readonly property bool isLoading: list.loading.isRunning
    property bool isSearching

    function findMessages(words) { history.search = words; }

    // The messages that were loaded are known to the page a little later in this turn.
    onIsLoadingChanged: if (!isLoading) Qt.callLater(deliveries.clearPlace)

    list: history.list
    title: App.text("تاریخچه ارسال", "Send history")
    subtitle: history.summary
    keepsSubtitle: true
    failure: App.text("پیام‌ها بارگذاری نشد.", "Couldn't load your messages.")
    skeleton: HistorySkeleton { }
    emptyState: isFiltered ? nothingFound : nothingSent
    ending: PageBar {
        list: root.history.list
        size: root.history.pageSize
        onSizeChosen: size => root.history.pageSize = size
    }

    actions: Row {
        spacing: 8

        MessageSearch {
            anchors.verticalCenter: parent.verticalCenter
            width: 300
            visible: root.isWide
            search: root.history.search
            onSearched: words => root.findMessages(words)
        }
        ToolButton {
            objectName: "showSearch"
            visible: !root.isWide
            icon.name: root.isSearching ? "close" : "search"
            text: root.isSearching ? App.text("بستن", "Close") : App.text("جستجو", "Search")
            onClicked: root.isSearching = !root.isSearching
        }
        Button {
            objectName: "sendMessage"
            anchors.verticalCenter: parent.verticalCenter
            visible: root.isWide
            icon.name: "plus"
            text: App.text("ارسال پیام", "Send message")
            onClicked: Router.goNamed("send")
        }
    }
    delegate: ListRow {
        id: entry

        required property historyRow row

        heading: row.day

        HistoryCard {
            width: parent.width
            row: entry.row
            onClicked: root.history.open(row.id)
        }
    }

    MessageSearch {
        width: parent.width
        visible: !root.isWide && (root.isSearching || !!root.history.search)
        search: root.history.search
        onSearched: words => root.findMessages(words)
        onVisibleChanged: if (visible) forceActiveFocus()
    }
    // What comes and goes between the filters and the rows unfolds, with a gap of its own.
    Column {
        width: parent.width

        Flow {
            width: parent.width
            spacing: 8

            Repeater {
                model: [
                    { kind: "", title: App.text("همه", "All") },
                    { kind: "normal", title: App.text("معمولی", "Regular") },
                    { kind: "auto", title: App.text("خودکار", "Auto") },
                    { kind: "scheduled", title: App.text("زمان‌بندی", "Scheduled") },
                    { kind: "news", title: App.text("کوروان", "News alerts") },
                    { kind: "failed", title: App.text("ناموفق", "Failed"), icon: "alert" }
                ]

                ChoiceChip {
                    required property var modelData

                    objectName: "kind-" + (modelData.kind || "all")
                    checkable: false
                    checked: root.history.kind === modelData.kind
                    isAlarming: modelData.kind === "failed"
                    icon.name: modelData.icon ?? ""
                    text: modelData.title
                    onClicked: root.history.kind = modelData.kind
                }
            }
        }
        Unfolding {
            width: parent.width
            topPadding: 12
            isOpen: root.history.tellsOfFiles

            FileNote {
                width: parent.width
                onClosed: root.history.endFileNote()
            }
        }
        DeliveryStatusRefresh {
            id: deliveries
            width: parent.width
            topPadding: 12
            messages: root.history.messages
        }
        Unfolding {
            width: parent.width
            topPadding: 12
            isOpen: !!root.history.search

            SearchBadge {
                search: root.history.search
                onCleared: root.history.clearSearch()
            }
        }
    }
    DeliveryStatusMonitor {
        messages: root.history.messages
    }

    Component {
        id: nothingFound

        EmptyState {
            icon: "search_off_rounded"
            title: App.text("چیزی پیدا نشد", "Nothing found")
            text: App.text("یه کلمه یا فیلتر دیگه امتحان کن.", "Try another word or filter.")
            action: App.text("پاک کردن فیلترها", "Clear filters")
            onTriggered: root.history.clearAll()
        }
    }
    Component {
        id: nothingSent

        EmptyState {
            icon: "history"
            title: App.text("هنوز پیامی نفرستادی", "You haven't sent anything yet")
            text: App.text("پیام‌هایی که بفرستی با نتیجه‌ی ارسالشون اینجا نمایش داده می‌شن.", "Messages you send show up here with how they went.")
            action: App.text("ارسال پیام", "Send message")
            actionIcon: "send"
            onTriggered: Router.goNamed("send")
        }
    }
}
