import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit

// The steps to add a chat of a messenger whose chats the service can't list. ServerDrivenChatTab shows them.
Flickable {
    id: root

    property string title
    property list<guideRow> steps
    property color accent: Theme.primary

    signal closed

    contentHeight: column.height
    clip: true
    ScrollBar.vertical: ScrollBar { }

    Column {
        id: column
        x: 20
        width: parent.width - 40
        topPadding: 16
        bottomPadding: 20
        spacing: 16

        Item {
            width: parent.width
            height: Math.max(tile.height, heading.height)
            visible: root.title

            IconTile {
                id: tile
                anchors { left: parent.left; verticalCenter: parent.verticalCenter }
                size: 32
                icon: "campaign_outlined"
                tint: root.accent
            }
            Label {
                id: heading
                anchors {
                    left: tile.right
                    leftMargin: 10
                    right: parent.right
                    verticalCenter: parent.verticalCenter
                }
                text: root.title
                font: Theme.font(14, 800)
                color: Theme.readable(root.accent)
                wrapMode: Text.Wrap
                Accessible.role: Accessible.Heading
            }
        }
        GuideBlockRenderer {
            width: parent.width
            rows: root.steps
        }
        Label {
            width: parent.width
            text: App.text("پس از انجام مراحل، روی «بررسی» بزنید.", "When you have done the steps, tap “Check”.")
            font: Theme.bodySmall
            color: Theme.onSurfaceVariant
            wrapMode: Text.Wrap
        }
        Button {
            width: parent.width
            accent: root.accent
            icon.name: "close"
            text: App.text("بستن", "Close")
            onClicked: root.closed()
        }
    }
}
