import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Support

// The frequently asked questions, of which one is open at a time. The section is hidden when there are
// none.
Column {
    id: root

    required property TicketsPage tickets

    // The index of the open question, or -1.
    property int open: -1

    topPadding: 24
    spacing: 12
    visible: tickets.hasFaqs || tickets.isLoadingFaqs

    Item {
        width: parent.width
        height: titles.height

        IconTile {
            id: tile
            anchors { left: parent.left; verticalCenter: parent.verticalCenter }
            icon: "quiz_outlined"
        }
        Column {
            id: titles
            anchors { left: tile.right; leftMargin: 12; right: parent.right }
            spacing: 2

            Label {
                width: parent.width
                text: App.text("سؤالات متداول", "Frequently asked questions")
                font: Theme.font(16, 800)
                wrapMode: Text.Wrap
                Accessible.role: Accessible.Heading
                Accessible.name: text
            }
            Label {
                width: parent.width
                text: App.text("شاید جوابت همین‌جا باشه.", "Your answer might already be here.")
                font: Theme.bodySmall
                color: Theme.onSurfaceVariant
                wrapMode: Text.Wrap
            }
        }
    }
    Loader {
        width: parent.width
        visible: active
        active: !root.tickets.hasFaqs
        sourceComponent: LoadingSkeleton {
            implicitHeight: 3 * 52

            Column {
                width: parent.width
                spacing: 8

                Repeater {
                    model: 3

                    SkeletonBox { width: parent.width; height: 44; radius: 12 }
                }
            }
        }
    }
    Card {
        width: parent.width
        padding: 0
        visible: root.tickets.hasFaqs

        Column {
            width: parent.width

            Repeater {
                model: root.tickets.faqs

                FaqItem {
                    width: parent.width
                    isOpen: root.open === index
                    onToggled: root.open = isOpen ? -1 : index
                }
            }
        }
    }
}
