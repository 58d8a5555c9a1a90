import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Shelf

DetailPage {
    id: root

    readonly property Shelf shelf: App.watch(root, "shelfProvider")

    loading: shelf.loading
    title: "جزئیات کتاب"
    subtitle: shelf.book.author
    failure: "کتاب باز نشد"
    goneTitle: "این کتاب پیدا نشد"
    skeleton: BookSkeleton { }
    actions: ToolButton {
        objectName: "edit"
        visible: root.hasContent
        icon.name: "edit"
        text: "ویرایش"
        onClicked: editing.open()
    }
    onRefresh: shelf.open()
    Component.onCompleted: shelf.open()

    content: Column {
        spacing: 12

        Card {
            width: parent.width

            Row {
                width: parent.width
                spacing: 12

                IconTile { icon: "bookmark"; size: 54; filled: true }
                Column {
                    spacing: 4

                    Label { objectName: "bookTitle"; text: root.shelf.book.title; font: Theme.font(18, 800) }
                    Label { text: root.shelf.book.author; color: Theme.onSurfaceVariant }
                }
            }
        }
        Notice { width: parent.width; text: "این کتاب در سه کانال معرفی شده است." }
        Notice { width: parent.width; kind: Notice.Success; text: "معرفی امروز به همه‌ی چت‌ها رسید." }
        Notice { width: parent.width; kind: Notice.Warning; text: "موجودی این کتاب رو به پایان است؛ اگر چاپ بعد دیرتر برسد، معرفی خودکار آن تا رسیدن موجودی متوقف می‌شود." }
        Card {
            width: parent.width

            Column {
                width: parent.width
                spacing: 12

                Row {
                    spacing: 8

                    Repeater {
                        model: ["telegram", "bale", "eitaa", "rubika", "splus", "whatsapp", "instagram"]

                        IconTile { required property string modelData; messenger: modelData; size: 36 }
                    }
                }
                SwitchDelegate { id: hours; objectName: "hours"; width: parent.width; text: "فقط در ساعت‌های مشخص"; icon.name: "clock" }
                Unfolding {
                    width: parent.width
                    isOpen: hours.checked

                    Label { objectName: "unfolded"; width: parent.width; padding: 12; text: "از ساعت ۹ تا ۱۸" }
                }
            }
        }
    }

    OnDemand {
        id: editing

        FormExample {
            shelf: root.shelf
        }
    }
}
