import QtQuick
import Palindorvex.Core
import Palindorvex.News
import Palindorvex.Pickers

// Introduces news monitoring on the first visit. Its last step offers to make the first watch if there
// is none.
FeatureTour {
    id: root

    required property NewsController news

    name: "news-intro"
    colors: [Theme.primary]
    isOffer: !news.hasWatches
    lastText: news.hasWatches ? App.text("متوجه شدم", "Got it") : App.text("ساخت اولین پایش", "Create my first watch")
    lastIcon: news.hasWatches ? "" : "plus"

    component Disc: Item {
        property string icon
        property color tint: Theme.primary

        implicitHeight: 120

        Rectangle {
            anchors.centerIn: parent
            width: 112
            height: 112
            radius: 56
            color: Theme.alpha(parent.tint, 30)
        }
        IconTile {
            anchors.centerIn: parent
            icon: parent.icon
            tint: parent.tint
            size: 60
            filled: true
        }
    }

    TourStep {
        art: Disc { icon: "newspaper"; tint: Theme.brand }
        title: App.text("خبرها خودشون میان", "News comes to you")
        body: App.text("کلمه‌هایی که برات مهمه رو بگو؛ هر خبر تازه‌ای که اون‌ها رو داشته باشه، خودکار توی کانال‌هات منتشر می‌شه.", "Tell us the words you care about; every fresh story with them is posted to your channels on its own.")
    }
    TourStep {
        art: Disc { icon: "search"; tint: "#3B82F6" }
        title: App.text("کل متن خبر رو می‌گردیم", "We search the whole story")
        body: App.text("%1 خبرگزاری رو مدام می‌خونیم و تیتر، خلاصه و متن کامل هر خبر تازه رو با کلیدواژه‌هات می‌سنجیم.", "We keep reading %1 news agencies and check the headline, summary and full text of every new story against your keywords.").arg(App.digits(root.news.agencyCount))
    }
    TourStep {
        art: Disc { icon: "send"; tint: "#14B8A6" }
        title: App.text("چند دقیقه بعد، توی کانالت", "Minutes later, in your channel")
        body: App.text("خبر معمولاً چند دقیقه بعد از انتشار می‌رسه. فوری یا سر هر ساعت بفرست و برای شب ساعت سکوت بذار؛ فقط خبر تازه فرستاده می‌شه.", "A story usually arrives a few minutes after it is published. Send instantly or on the hour, and set quiet hours for the night; only fresh news is sent.")
    }
    TourStep {
        art: Disc { icon: "edit"; tint: "#8B5CF6" }
        title: App.text("شکل پیام دست خودته", "You shape the post")
        body: App.text("به‌صورت پیش‌فرض تیتر پررنگ، خلاصه و لینک خبر می‌ره؛ اگه بخوای بخش‌ها رو کم و زیاد کن و متن دلخواهت رو بنویس.", "By default it is a bold headline, the summary and the link; you can add or remove parts and write your own text.")
    }
}
