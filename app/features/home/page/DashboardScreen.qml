import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Home

// The home page: what needs the user's attention, what was sent, and what comes next.
FocusScope {
    id: root

    readonly property DashboardController home: App.watch(root, "dashboardControllerProvider")
    readonly property real side: Theme.side(Window.width, width)
    readonly property bool isWide: width - 2 * Theme.gutter(Window.width) >= 960

    Binding {
        target: root.home
        property: "isWide"
        value: root.isWide
    }
    Connections {
        target: Outage
        function onEnded() { root.home.refresh() }
    }
    Flickable {
        id: page
        objectName: "home"
        anchors.fill: parent
        focus: true
        contentHeight: content.height
        bottomMargin: PageInsets.bottom

        Item {
            id: content
            x: root.side
            width: page.width - 2 * root.side
            height: 52 + cards.height

            InTurn {
                id: cards
                y: 20
                width: parent.width
                focus: true
                content: root.home.isReady && root.width > 0 ? feed : null
                skeleton: DashboardSkeleton { isWide: root.isWide }
            }
        }
        ScrollBar.vertical: ScrollBar { }
        PullToRefresh {
            view: page
            busy: root.home.isRefreshing
            onRefresh: root.home.refresh()
        }
    }
    Component {
        id: feed

        DashboardCards {
            home: root.home
            fold: page.contentY + page.height
        }
    }
}
