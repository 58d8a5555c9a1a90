import QtQuick
import Palindorvex.Core
import Palindorvex.News

// The page of news monitoring: what to look for, where to post it, and what was found.
FocusScope {
    id: root

    readonly property NewsController news: App.watch(root, "newsControllerProvider")
    readonly property NewsIntro intro: App.watch(root, "newsIntroProvider")

    focus: true

    Component.onCompleted: news.start()

    Connections {
        target: root.news
        // While another page covers this one, no dialog may open here.
        enabled: root.enabled

        function onIntroWanted() { tour.open() }
        function onWatchWanted() { editor.make().edit(0) }
    }
    Connections {
        target: root.news.terms
        // While another page covers this one, nobody can answer the question about the terms: it counts as
        // declined.
        enabled: !root.enabled

        function onChanged() { root.news.terms.decline() }
    }
    InTurn {
        anchors.fill: parent
        focus: true
        content: root.news.isLoaded ? page : root.news.error && !root.news.isLoading ? failed : null
        skeleton: loading
    }
    OnDemand {
        id: tour

        NewsIntroTour {
            news: root.news
            onClosed: root.intro.introDone()
            onAccepted: if (!root.news.hasWatches) root.news.newWatch()
        }
    }
    OnDemand {
        id: editor

        WatchEditor {
            news: root.news
        }
    }
    OnDemand {
        needed: root.news.terms.isAsking

        NewsTermsDialog {
            terms: root.news.terms
            visible: terms.isAsking
        }
    }

    Component {
        id: page

        NewsPage {
            news: root.news
            focus: true
            onGuideWanted: tour.open()
            onWatchChosen: row => editor.make().edit(row.id)
        }
    }
    Component {
        id: loading

        Item {
            NewsSkeleton {
                x: Theme.side(Window.width, parent.width)
                y: 20
                width: parent.width - 2 * x
            }
        }
    }
    Component {
        id: failed

        Item {
            ErrorState {
                anchors.centerIn: parent
                title: root.news.error
                action: root.news.canRetry ? App.text("دوباره امتحان کن", "Try again") : ""
                onRetry: root.news.refresh()
            }
        }
    }
}
