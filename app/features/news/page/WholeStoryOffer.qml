import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.News

// Offers to let older watches search whole stories. Until then they search only the beginning.
Card {
    id: root

    required property NewsController news
    readonly property NewsIntro intro: App.watch(root, "newsIntroProvider")
    readonly property bool isBusy: news.busy.includes("wholeStory")

    padding: 20
    radius: 20

    Column {
        width: parent.width
        spacing: 12

        NewsPoint {
            width: parent.width
            icon: "search"
            text: App.text("حالا کل متن خبرها رو هم می‌گردیم", "We now search whole stories too")
            font: Theme.font(14, 900)
        }
        Label {
            width: parent.width
            text: App.text("پایش‌هایی که قبلاً ساختی هنوز فقط تیتر، خلاصه و اول خبر رو می‌گردن. روشنش کنی خبرهای بیشتری پیدا می‌شه، ولی شاید چندتا کم‌ربط‌تر هم بیاد.", "Watches you made earlier still search only the headline, summary and opening. Turning it on finds more news, though a few may be less related.")
            font: Theme.bodySmall
            color: Theme.onSurfaceVariant
            lineHeight: 1.25
            wrapMode: Text.Wrap
        }
        Row {
            anchors.left: parent.left
            spacing: 8

            Button {
                objectName: "news-whole-story"
                tonal: true
                busy: root.isBusy
                text: App.text("برای همه روشن کن", "Turn on for all")
                onClicked: root.news.searchWholeStories()
            }
            Button {
                objectName: "news-whole-story-later"
                flat: true
                enabled: !root.isBusy
                text: App.text("فعلاً نه", "Not now")
                onClicked: root.intro.wholeStoryOffered()
            }
        }
    }
}
