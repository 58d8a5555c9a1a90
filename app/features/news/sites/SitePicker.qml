import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.News

// The user's own sites, to choose those that this watch reads. All watches share the list: what is
// renamed or deleted here changes for each of them.
Column {
    id: root

    required property NewsWatchForm form
    required property NewsController news

    spacing: 8

    Label {
        width: parent.width
        bottomPadding: 4
        text: App.text("لینک RSS هر سایتی رو اضافه کن تا خبرهاش هم با کلمه‌های همین پایش بررسی بشه. این سایت‌ها فقط مال خودتن و کس دیگه‌ای خبرهاشون رو نمی‌گیره.", "Add any site's RSS link and its news is searched with this watch's keywords too. These sites are yours alone: nobody else gets their news.")
        font: Theme.bodySmall
        color: Theme.onSurfaceVariant
        lineHeight: 1.25
        wrapMode: Text.Wrap
    }
    Repeater {
        model: root.form.sources.feeds

        SiteTile {
            width: parent?.width ?? 0
            onClicked: root.form.sources.chooseFeed(row.id, !row.isChosen)
            onRenameWanted: renaming.make().rename(row)
            onRemoveWanted: {
                removal.make().row = row;
                removal.open();
            }
        }
    }
    Label {
        width: parent.width
        visible: root.form.sources.readsOnlyFeeds
        text: App.text("هیچ خبرگزاری‌ای انتخاب نشده، پس فقط از سایت‌های خودت خبر میاد.", "No agency is picked, so news comes only from your own sites.")
        font: Theme.font(12, 700)
        color: Theme.primary
        wrapMode: Text.Wrap
    }
    Button {
        objectName: "news-feed-add"
        anchors.left: parent.left
        flat: true
        icon.name: "plus"
        text: App.text("افزودن سایت با RSS", "Add a site by RSS")
        onClicked: adding.open()
    }

    OnDemand {
        id: adding

        AddSiteDialog {
            form: root.form
        }
    }
    OnDemand {
        id: renaming

        RenameSiteDialog {
            news: root.news
        }
    }
    OnDemand {
        id: removal

        ConfirmDialog {
            property newsFeedRow row

            icon: "delete_outline_rounded"
            title: App.text("حذف سایت", "Remove site")
            message: App.text("«%1» از سایت‌هات و از همه‌ی پایش‌هات حذف می‌شه. خبرهایی که قبلاً فرستاده شدن توی کانال‌هات می‌مونن.", "\"%1\" is removed from your sites and from all your watches. News already posted stays in your channels.").arg(row.title)
            confirmText: App.text("حذف", "Delete")
            cancelText: App.text("نه، بمونه", "No, keep it")
            onAccepted: root.news.removeFeed(row.id)
        }
    }
}
