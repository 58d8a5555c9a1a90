import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Home

// The card with the scheduled messages that are sent next, along a line for the time.
ListCard {
    icon: "calendarClock"
    tint: FeedColors.upcoming
    title: App.text("در صف ارسال", "Coming up")
    more: row.note

    delegate: FeedRow {
        id: item

        contentItem: Item {
            implicitHeight: texts.height

            Rectangle {
                anchors { left: parent.left; leftMargin: 6 }
                y: 24
                width: 2
                height: parent.height + 6
                visible: !item.row.isLast
                color: Theme.outline
            }
            Rectangle {
                anchors.left: parent.left
                y: 4
                width: 14
                height: 14
                radius: 7
                color: Theme.alpha(FeedColors.upcoming, 60)

                Rectangle {
                    anchors.centerIn: parent
                    width: 8
                    height: 8
                    radius: 4
                    color: FeedColors.upcoming
                }
            }
            Column {
                id: texts
                anchors { left: parent.left; leftMargin: 26; right: parent.right }
                spacing: 2

                Label {
                    width: parent.width
                    text: item.row.detail
                    font: Theme.font(12, 800)
                    color: Theme.readable(FeedColors.upcoming)
                    elide: Text.ElideRight
                }
                Label {
                    width: parent.width
                    text: item.row.title
                    isWritten: true
                    font: Theme.font(14, 600)
                    wrapMode: Text.Wrap
                    maximumLineCount: 2
                    elide: Text.ElideRight
                }
                Badges {
                    anchors.left: parent.left
                    topPadding: 2
                    size: 22
                    row: item.row
                }
            }
        }
    }
}
