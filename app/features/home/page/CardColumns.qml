import QtQuick
import Palindorvex.Core
import Palindorvex.Home

// The cards below the top of the page, in their order. A wide page has a second column for the side
// cards.
Item {
    id: root

    required property DashboardController home
    required property real fold

    readonly property real sideWidth: sideCards.count > 0 ? 380 : 0

    height: Math.max(main.height, side.height)

    Column {
        id: main
        anchors.left: parent.left
        width: parent.width - (root.sideWidth ? root.sideWidth + 16 : 0)

        Repeater {
            model: root.home.main
            delegate: FeedBlock {
                home: root.home
                isDrawn: y < root.fold
            }
        }
    }
    Column {
        id: side
        anchors.right: parent.right
        width: root.sideWidth

        Repeater {
            id: sideCards
            model: root.home.side
            delegate: FeedBlock {
                home: root.home
                isDrawn: y < root.fold
            }
        }
    }
}
