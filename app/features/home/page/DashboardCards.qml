import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Home

// The content of the home page once there is something to show.
Column {
    id: root

    required property DashboardController home
    // The lower edge of what is in sight. Cards that begin below it aren't drawn: on most visits nobody
    // scrolls there.
    required property real fold

    Reveal {
        width: parent.width
        slot: 0

        Greeting {
            width: parent.width
            bottomPadding: 16
            title: root.home.greeting
            question: root.home.question
        }
    }
    Unfolding {
        width: parent.width
        bottomPadding: 16
        isOpen: root.home.hasRefreshFailed

        RefreshFailed {
            width: parent.width
            isRefreshing: root.home.isRefreshing
            onRetry: root.home.refresh()
        }
    }
    Reveal {
        width: parent.width
        slot: 1

        Column {
            width: parent.width

            Repeater {
                model: root.home.top
                delegate: FeedBlock {
                    home: root.home
                }
            }
        }
    }
    Reveal {
        width: parent.width
        slot: 1

        FeatureSpotlightCard {
            width: parent.width
        }
    }
    Reveal {
        id: columns
        width: parent.width
        slot: 2

        CardColumns {
            width: parent.width
            home: root.home
            fold: root.fold - columns.y
        }
    }
    Reveal {
        width: parent.width
        slot: 3

        HelpSection {
            width: parent.width
            topPadding: 8
            tiles: root.home.help
        }
    }
}
