import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Home

// A card with a list, whose rows reach the edges of the card.
FeedCard {
    id: root

    required property listCardRow row
    property alias icon: header.icon
    property alias tint: header.tint
    property alias title: header.title
    property alias pill: header.pill
    property alias delegate: rows.delegate
    // The text below the rows, such as "3 more".
    property string more

    padding: 0

    Column {
        width: root.width
        bottomPadding: 8

        Item {
            width: parent.width
            height: header.height + 24

            FeedHeader {
                id: header
                anchors { left: parent.left; leftMargin: 20; right: parent.right; rightMargin: root.row.target ? 8 : 20; top: parent.top; topMargin: 16 }
                action: root.row.target ? App.text("همه", "See all") : ""
                onTriggered: DashLinks.open(root.row.target)
            }
        }
        Repeater {
            id: rows
            model: root.row.items
        }
        Label {
            width: parent.width
            leftPadding: 20
            rightPadding: 46
            bottomPadding: 12
            visible: text
            text: root.more
            font: Theme.labelMedium
            color: Theme.onSurfaceVariant
        }
    }
}
