import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Home

// The card with the tickets that have an unread answer.
ListCard {
    icon: "lifeBuoy"
    tint: Theme.tertiary
    title: App.text("پشتیبانی جواب داد", "Support replied")
    pill: row.note

    delegate: FeedRow {
        id: item

        contentItem: Item {
            implicitHeight: 24

            AppIcon {
                id: mail
                anchors { left: parent.left; verticalCenter: parent.verticalCenter }
                icon: "mail"
                size: 18
                color: Theme.tertiary
            }
            Label {
                anchors { left: mail.right; right: onward.left; margins: 12; verticalCenter: parent.verticalCenter }
                text: item.row.title
                font: Theme.font(14, 700)
                maximumLineCount: 1
                elide: Text.ElideRight
            }
            AppIcon {
                id: onward
                anchors { right: parent.right; verticalCenter: parent.verticalCenter }
                icon: "chevron_right_rounded"
                size: 20
                color: Theme.onSurfaceVariant
            }
        }
    }
}
