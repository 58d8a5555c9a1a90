import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// A page that is a list. It loads by itself, goes on at its end, and says so when there is nothing to show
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
    // Below the rows: a PageBar.
    property Component ending
    // Off while the page shows something else than its list, below its tools.
    property bool hasRows: true
    // It also stands below a list without rows.
    property bool keepsEnding

    readonly property real side: Theme.side(Window.width, width)
    readonly property bool isEmpty: !hasRows || hasSkeleton || list.count === 0
    readonly property bool hasFailed: list.loading.error && !list.loading.isRunning
    readonly property bool isWaiting: hasRows && list.count === 0 && (list.loading.isRunning || !list.loading.isLoaded && !list.loading.error)
    property bool hasSkeleton: true
    // The rows are there, but out of sight: their skeleton has only just come, and lies over them for a moment.
    property bool isHeld

    // What else the page shows is to come anew; the list does so by itself.
    signal refresh

    function followLoading() {
        const hadSkeleton = hasSkeleton;
        isHeld = !isWaiting && hasRows && hadSkeleton && SkeletonTime.running;
        hasSkeleton = isWaiting || isHeld;
        // The list was filtered: until then there were rows in sight.
        if (hasSkeleton && !hadSkeleton)
            SkeletonTime.restart();
    }

    onIsWaitingChanged: followLoading()
    Component.onCompleted: {
        list.refresh();
        followLoading();
    }

    // What lies in place of the rows does so itself.
    Connections {
        target: Outage
        enabled: root.hasFailed && !root.isEmpty
        function onEnded() { root.list.isGrowing ? root.list.loadMore() : root.list.refresh() }
    }
    Connections {
        target: SkeletonTime
        function onRunningChanged() { root.followLoading() }
    }
    ListView {
        id: view

        readonly property ListPage page: root
        // A ListView's header grows upwards. Where it is in sight, what unfolds in it does so below what was
        // pressed; a list that was scrolled past it, by whatever means, keeps its place.
        readonly property real headerHeight: headerItem?.height ?? 0
        property real lastHeaderHeight
        // How far below the beginning that is. A header that shrinks pulls the list along before it says so.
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
        // Without any row it would return to its beginning at every change of what stands above.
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
            // What is new stands on the first page.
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
