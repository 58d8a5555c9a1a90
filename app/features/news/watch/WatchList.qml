import QtQuick
import QtQuick.Layouts
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.News

// The user's watches, in two columns where there is room. Without any, a button to make the first one.
Column {
    id: root

    required property NewsController news

    readonly property int columns: width >= 760 && cards.count > 1 ? 2 : 1

    signal chosen(newsWatchRow row)
    signal removeWanted(newsWatchRow row)

    spacing: 16

    Item {
        width: parent.width
        height: grid.y + grid.height
        visible: cards.count > 0

        Unfolding {
            id: offer
            width: parent.width
            bottomPadding: 16
            isOpen: root.news.offersWholeStory

            Loader {
                width: parent.width
                active: offer.visible
                sourceComponent: WholeStoryOffer {
                    news: root.news
                }
            }
        }
        GridLayout {
            id: grid
            y: offer.height
            width: parent.width
            columns: root.columns
            columnSpacing: 16
            rowSpacing: 16

            Repeater {
                id: cards
                model: root.news.watches

                WatchCard {
                    id: card

                    required property int index

                    Layout.preferredWidth: (root.width - (root.columns - 1) * 16) / root.columns
                    Layout.fillHeight: true
                    transform: Entrance {
                        place: card.index
                    }
                    onClicked: root.chosen(row)
                    onSwitched: isOn => root.news.switchWatch(row.id, isOn)
                    onRemoveWanted: root.removeWanted(row)
                }
            }
        }
        RowsGuard {
            anchors.fill: grid
            rows: root.news.watches
        }
    }
    Column {
        width: parent.width
        visible: !root.news.hasWatches
        topPadding: 32
        bottomPadding: 32
        spacing: 8

        NewsMark {
            anchors.horizontalCenter: parent.horizontalCenter
            size: 72
        }
        Label {
            width: parent.width
            topPadding: 8
            text: App.text("اولین پایشت رو بساز", "Create your first watch")
            font: Theme.font(16, 900)
            horizontalAlignment: Text.AlignHCenter
            wrapMode: Text.Wrap
            Accessible.role: Accessible.Heading
            Accessible.name: text
        }
        Label {
            anchors.horizontalCenter: parent.horizontalCenter
            width: Math.min(parent.width, 420)
            bottomPadding: 12
            text: App.text("کلمه‌هایی که برات مهمه رو بنویس و کانال مقصد رو انتخاب کن؛ بقیه‌ش با کوروان.", "Write the words you care about and pick a channel; News alerts does the rest.")
            color: Theme.onSurfaceVariant
            lineHeight: 1.25
            horizontalAlignment: Text.AlignHCenter
            wrapMode: Text.Wrap
        }
        Button {
            objectName: "news-first"
            anchors.horizontalCenter: parent.horizontalCenter
            icon.name: "plus"
            text: App.text("پایش جدید", "New watch")
            onClicked: root.news.newWatch()
        }
    }
    NewsTips {
        width: parent.width
    }
    AgencyRequestCard {
        width: parent.width
    }
}
