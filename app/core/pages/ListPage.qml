import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// A page that is a list. It loads by itself, loads more at its end, and says so when there is nothing to show
// or when something fails. Its rows are ListRows.
//
//     ListPage {
//         list: news.history                 // a PagedList of the page's controller
//         title: App.text("خبرها", "News")
//         skeleton: NewsSkeleton { }
//         emptyState: EmptyState { … }
//         delegate: ListRow { … }
//
//         Flow { ChoiceChip { … } … }        // below the title: a search, filters, notices
//     }
FocusScope {
    id: root

    required property PagedModel list
    required property Component delegate
    required property Component skeleton
    required property Component emptyState

    property alias title: header.title
    property alias subtitle: header.subtitle
    property alias keepsSubtitle: header.keepsSubtitle
    property alias isNews: header.isNews
    property alias isLive: header.isLive
    property alias hasBack: header.hasBack
    // Buttons at the end of the title's line.
    property alias actions: header.actions
    default property alias tools: tools.data
    property string failure: App.text("فهرست دریافت نشد", "Couldn't load the list")
    property string failureText: list.loading.error
    // What stands below the rows, such as a PageBar.
    property Component ending
    // False while the page shows something else than its list below its tools.
    property bool hasRows: true
    // Whether `ending` also stands below a list without rows.
    property bool keepsEnding

    readonly property real side: Theme.side(Window.width, width)
    readonly property bool isEmpty: !hasRows || hasSkeleton || list.count === 0
    readonly property bool hasFailed: list.loading.error && !list.loading.isRunning
    readonly property bool isWaiting: hasRows && list.count === 0 && (list.loading.isRunning || !list.loading.isLoaded && !list.loading.error)
    readonly property bool hasSkeleton: hold.hasSkeleton
    // Whether the rows are there but stay hidden, because their skeleton has only just come into sight.
    readonly property bool isHeld: hold.isHolding
    // Whether the rows are still those from before a search, a filter or a turn to another page.
    readonly property bool hasOldRows: list.hasOldRows

    // The user refreshes the page. The list does so by itself; the page loads anew what else it shows.
    signal refresh

    Component.onCompleted: list.refresh()
    onHasOldRowsChanged: {
        if (hasOldRows)
            return;
        guard.start();
        // The list may have lost its rows and got the new ones within one frame, and would keep its place.
        view.forceLayout();
        // The new rows are shown from the first one on. What stands above them keeps its place while it is in sight.
        if (view.contentY > 0)
            view.positionViewAtBeginning();
    }

    SkeletonHold {
        id: hold
        isWaiting: root.isWaiting
    }
    // A list that has rows loads again after an outage. The ErrorState that stands in place of missing rows
    // does so itself.
    Connections {
        target: Outage
        enabled: root.hasFailed && !root.isEmpty
        function onEnded() { root.list.isGrowing ? root.list.loadMore() : root.list.refresh() }
    }
    ListView {
        id: view

        readonly property ListPage page: root
        // A ListView's header grows upwards. While it is in sight, the list is moved along, so that what
        // unfolds in the header does so below what was pressed. A list that was scrolled past its header keeps
        // its place.
        readonly property real headerHeight: headerItem?.height ?? 0
        property real lastHeaderHeight
        // How far the list is scrolled from its beginning. It is kept here, since a header that shrinks pulls
        // the list along before its new height is known.
        property real depth

        onContentYChanged: if (headerItem?.height === lastHeaderHeight) depth = contentY - originY
        onHeaderHeightChanged: {
            lastHeaderHeight = headerHeight;
            if (!moving && (contentY < 0 || depth <= 1))
                depth > 1 ? contentY = originY + depth : positionViewAtBeginning();
        }

        objectName: "list"
        anchors.fill: parent
        focus: true
        currentIndex: -1
        keyNavigationEnabled: false
        bottomMargin: PageInsets.bottom + 24
        cacheBuffer: 600
        reuseItems: true
        // The model always has a row: without any, the view would return to its beginning at every change of
        // what stands above.
        model: root.hasRows ? root.list : 1
        delegate: root.hasRows ? root.delegate : noRow
        header: Item {
            width: view.width
            height: above.height
        }
        footer: Item {
            width: view.width
            height: below.height
        }
        ScrollBar.vertical: ScrollBar { }
        PullToRefresh {
            view: view
            busy: root.list.loading.isRunning
            // The first page is shown, since new entries stand there.
            onRefresh: {
                root.list.page > 1 ? root.list.turnTo(1) : root.list.refresh();
                root.refresh();
            }
        }
    }
    Column {
        id: above
        parent: view.headerItem
        x: root.side
        width: root.width - 2 * x
        topPadding: 20

        PageHeader {
            id: header
            width: parent.width
        }
        Column {
            id: tools
            width: parent.width
            topPadding: visible ? 12 : 0
            spacing: 12
            visible: children.length > 0
        }
        Item {
            width: 1
            height: 12
        }
        Notice {
            width: parent.width
            visible: root.hasFailed && !root.isEmpty && !root.list.isGrowing
            kind: Notice.Warning
            text: root.failure
            action: App.text("تلاش مجدد", "Try again")
            onTriggered: root.list.refresh()
        }
        Loader {
            width: parent.width
            height: root.isHeld ? 0 : implicitHeight
            visible: active
            active: root.hasRows && root.isEmpty
            sourceComponent: root.hasSkeleton ? root.skeleton : note
        }
    }
    RowsGuard {
        id: guard
        y: Math.max(0, view.originY + view.headerHeight - view.contentY)
        width: parent.width
        height: parent.height - y
        rows: root.list
    }
    Component {
        id: noRow
        Item { }
    }
    Component {
        id: note

        PageNote {
            note: root.hasFailed ? failed : root.emptyState
        }
    }
    Component {
        id: failed

        ErrorState {
            title: root.failure
            text: root.failureText
            onRetry: root.list.refresh()
        }
    }
    Column {
        id: below
        parent: view.footerItem
        x: root.side
        width: root.width - 2 * x

        Loader {
            width: parent.width
            visible: active
            active: !root.isEmpty && root.list.isGrowing && (root.list.loading.isRunning || root.hasFailed)
            sourceComponent: root.hasFailed ? notGrown : growing
        }
        Loader {
            width: parent.width
            visible: active
            active: (!root.isEmpty || !root.hasRows || root.keepsEnding) && !!root.ending
            sourceComponent: root.ending
        }
    }
    Component {
        id: growing

        Item {
            implicitHeight: 56

            BusyIndicator {
                anchors.centerIn: parent
                implicitWidth: 22
                implicitHeight: 22
                stroke: 2
            }
        }
    }
    Component {
        id: notGrown

        Notice {
            kind: Notice.Warning
            text: App.text("ادامه‌ی فهرست دریافت نشد", "Couldn't load the rest")
            action: App.text("تلاش مجدد", "Try again")
            onTriggered: root.list.loadMore()
        }
    }
}
