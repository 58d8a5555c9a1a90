import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// A page about one thing: what it shows while that loads, when it can't be loaded, and when there is no such
// thing any more. Its content is made once there is something to show.
//
//     DetailPage {
//         loading: message.loading
//         title: App.text("جزئیات پیام", "Message details")
//         skeleton: MessageSkeleton { }
//         goneTitle: App.text("این پیام پیدا نشد", "Message not found")
//         onRefresh: message.load()
//
//         content: Column { … }              // as wide as the page
//     }
FocusScope {
    id: root

    required property loadState loading
    // Whether there is something to show, which a page may have before it has loaded.
    property bool hasContent: loading.isLoaded
    required property Component skeleton
    required property Component content
    // What stands below the title in every state.
    property alias intro: introPlace.data

    property alias title: header.title
    property alias subtitle: header.subtitle
    property alias keepsSubtitle: header.keepsSubtitle
    property alias subtitleIcon: header.subtitleIcon
    property alias hasBack: header.hasBack
    property alias messenger: header.messenger
    property alias actions: header.actions
    property string failure: App.text("صفحه باز نشد", "Couldn't open this page")
    property string goneTitle: App.text("چیزی پیدا نشد", "Nothing found")

    readonly property real side: Theme.side(Window.width, width)
    readonly property bool isGone: loading.isGone && !loading.isRunning
    readonly property bool hasFailed: loading.error && !loading.isRunning
    // Whether the skeleton has made room for the content. Buttons that belong to the content wait for that.
    readonly property bool isContentShown: hasContent && !place.isSkeletonShown

    signal refresh

    // Content that could not be refreshed loads again after an outage. The ErrorState that stands in place of
    // missing content does so itself.
    Connections {
        target: Outage
        enabled: root.hasContent && root.hasFailed && !root.isGone
        function onEnded() { root.refresh() }
    }
    Flickable {
        id: view
        anchors.fill: parent
        contentHeight: column.height
        bottomMargin: PageInsets.bottom
        focus: true

        Column {
            id: column
            x: root.side
            width: parent.width - 2 * x
            topPadding: 20
            bottomPadding: 32
            spacing: 16

            PageHeader {
                id: header
                width: parent.width
            }
            Column {
                id: introPlace
                width: parent.width
                visible: children.length > 0
            }
            Notice {
                width: parent.width
                visible: root.hasContent && root.hasFailed && !root.isGone
                kind: Notice.Warning
                text: App.text("تازه‌سازی انجام نشد", "Couldn't refresh")
                action: App.text("تلاش مجدد", "Try again")
                onTriggered: root.refresh()
            }
            InTurn {
                id: place
                width: parent.width
                focus: true
                content: root.isGone ? gone : root.hasContent ? root.content : root.hasFailed ? failed : null
                skeleton: root.skeleton
            }
        }
        ScrollBar.vertical: ScrollBar { }
        PullToRefresh {
            view: view
            busy: root.loading.isRunning
            onRefresh: root.refresh()
        }
    }
    Component {
        id: gone

        PageNote {
            note: EmptyState {
                icon: "search_off_rounded"
                title: root.goneTitle
                text: App.text("ممکنه حذف شده باشه یا لینکش اشتباه باشه.", "It may have been deleted, or the link is wrong.")
                action: App.text("بازگشت", "Back")
                onTriggered: Router.goBack()
            }
        }
    }
    Component {
        id: failed

        PageNote {
            note: ErrorState {
                title: root.failure
                text: root.loading.error
                onRetry: root.refresh()
            }
        }
    }
}
