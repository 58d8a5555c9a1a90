import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Shelf

ListPage {
    id: root

    property bool isTurned
    readonly property Shelf shelf: App.watch(root, isTurned ? "turnedShelfProvider" : "shelfProvider")

    list: shelf.books
    title: "کتاب‌ها"
    subtitle: shelf.books.total ? App.digits(shelf.books.total) + " کتاب" : ""
    failure: "کتاب‌ها دریافت نشد"
    hasBack: false
    skeleton: BookSkeleton { }
    emptyState: EmptyState {
        icon: "bookmark"
        title: "هنوز کتابی نداری"
        text: "کتاب‌هایی که اضافه کنی اینجا دیده می‌شن."
        action: "افزودن کتاب"
        actionIcon: "plus"
    }
    ending: isTurned ? pages : null
    actions: [
        SearchField {
            width: 240
            visible: root.width >= 720
            placeholderText: "جستجو در کتاب‌ها"
        },
        Button {
            text: "کتاب تازه"
            icon.name: "plus"
        }
    ]
    delegate: ListRow {
        id: entry

        required property book row

        heading: row.shelf

        CardButton {
            objectName: "book" + entry.row.id
            width: parent.width
            text: entry.row.title

            contentItem: Item {
                implicitHeight: 42

                IconTile {
                    id: tile
                    anchors.left: parent.left
                    icon: entry.row.isRead ? "check" : "bookmark"
                    tint: entry.row.isRead ? Theme.success : Theme.primary
                }
                Column {
                    anchors { left: tile.right; leftMargin: 12; right: parent.right; verticalCenter: parent.verticalCenter }
                    spacing: 2

                    Label { width: parent.width; text: entry.row.title; font: Theme.font(14, 700) }
                    Label { width: parent.width; text: entry.row.author; font: Theme.bodySmall; color: Theme.onSurfaceVariant }
                }
            }
        }
    }

    Flow {
        width: parent.width
        spacing: 8

        Repeater {
            model: ["همه", "شعر", "داستان", "تاریخ"]

            ChoiceChip {
                required property int index
                required property string modelData

                text: modelData
                checked: index === 0
            }
        }
    }
    Component {
        id: pages

        PageBar {
            list: root.shelf.books
            size: 10
        }
    }
}
