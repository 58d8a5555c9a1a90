import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.News

// The news page once it is loaded. One tab lists the watches, the other one the stories that they
// found.
ListPage {
    id: root

    required property NewsController news

    readonly property bool isWide: width - 2 * side >= 640

    signal guideWanted
    signal watchChosen(newsWatchRow row)

    list: news.found
    hasRows: tabs.currentIndex === 1
    title: App.text("کوروان", "News alerts")
    failure: App.text("خبرها دریافت نشد", "Couldn't load the news")
    skeleton: FoundNewsSkeleton { }
    onRefresh: news.refresh()

    actions: NewsActions {
        visible: root.isWide
        layoutDirection: Qt.RightToLeft
        news: root.news
        onGuideWanted: root.guideWanted()
    }
    emptyState: EmptyState {
        icon: "newspaper"
        title: App.text("هنوز خبری پیدا نشده", "No news found yet")
        text: App.text("هر خبری که پایش‌هات پیدا کنن، با وضعیت ارسالش اینجا میاد.", "News your watches find shows up here, with how sending went.")
    }
    delegate: ListRow {
        id: entry

        required property foundNewsRow row

        FoundNewsCard {
            width: parent.width
            row: entry.row
        }
    }
    keepsEnding: true
    ending: NewsLegalFooter {
        terms: root.news.terms
    }

    Label {
        width: parent.width
        text: App.text("چند کلمه بگو؛ هر خبر تازه‌ای که توی تیتر یا متنش اون‌ها رو داشته باشه، خودش توی کانال‌هات منتشر می‌شه.", "Pick a few words; any fresh story with them in its headline or text is posted to your channels on its own.")
        color: Theme.onSurfaceVariant
        lineHeight: 1.25
        wrapMode: Text.Wrap
    }
    NewsActions {
        width: parent.width
        visible: !root.isWide
        news: root.news
        onGuideWanted: root.guideWanted()
    }
    Notice {
        objectName: "news-stale"
        width: parent.width
        visible: root.news.error
        kind: Notice.Warning
        text: root.news.error
        action: App.text("تلاش مجدد", "Try again")
        onTriggered: root.news.refresh()
    }
    NewsStatusCard {
        width: parent.width
        news: root.news
    }
    NewsHowItWorks {
        width: parent.width
        news: root.news
        Component.onCompleted: isOpen = !news.hasWatches
    }
    TabBar {
        id: tabs
        width: parent.width

        TabButton {
            objectName: "news-tab-watches"
            icon.name: "search"
            text: App.text("پایش‌ها", "Watches")
        }
        TabButton {
            objectName: "news-tab-found"
            icon.name: "newspaper"
            text: App.text("خبرهای پیدا شده", "Found news")
        }
    }
    WatchList {
        id: watches
        width: parent.width
        visible: !root.hasRows
        transform: Entrance {
            active: !root.hasRows
        }
        news: root.news
        onChosen: row => root.watchChosen(row)
        onRemoveWanted: row => {
            deletion.make().row = row;
            deletion.open();
        }
    }

    OnDemand {
        id: deletion

        ConfirmDialog {
            property newsWatchRow row

            icon: "delete_outline_rounded"
            title: App.text("این پایش حذف بشه؟", "Delete this watch?")
            message: App.text("پایش «%1» و تنظیماتش پاک می‌شه. خبرهایی که قبلاً فرستاده شدن توی کانال‌هات می‌مونن.", "The watch \"%1\" and its settings are removed. News already posted stays in your channels.").arg(row.title)
            confirmText: App.text("حذف", "Delete")
            cancelText: App.text("نه، بمونه", "No, keep it")
            onAccepted: root.news.removeWatch(row.id)
        }
    }
}
