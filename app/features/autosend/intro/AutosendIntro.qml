import QtQuick
import Palindorvex.Core
import Palindorvex.Pickers
import Palindorvex.Autosend

// The introduction to AutoSend, for a user without a rule. It opens by itself, and so leaves the keyboard where it
// is.
FeatureTour {
    name: "autosend-intro"
    colors: [Theme.brand, "#7287FF"]
    focus: false

    TourStep {
        title: App.text("ارسال خودکار چیه؟", "What is auto-send?")
        body: App.text("یه بار توی چت منبع پست بذار؛ همون لحظه خودش به همه‌ی مقصدهات می‌رسه. دیگه لازم نیست هر پست رو چند بار بفرستی.", "Post once in your source chat and it reaches all your destinations right away. No more sending every post several times.")
        art: FlowScene { }
    }
    TourStep {
        title: App.text("از کجا به کجا؟", "From where to where?")
        body: AutosendTexts.routeIntro
        art: RouteScene { }
    }
    TourStep {
        title: App.text("فقط پست‌هایی که می‌خوای", "Only the posts you want")
        body: App.text("نوع پست‌ها، کلمه‌های لازم یا ممنوع و پست‌های فورواردی رو خودت تعیین کن. «%1» رو هم توی هر پستی بنویسی، فقط توی منبع می‌مونه.", "Pick the post types, required or banned words and whether forwarded posts go. Write \"%1\" in any post to keep it in the source only.").arg(AutosendTexts.skipSign)
        art: FilterScene { }
    }
    TourStep {
        title: App.text("هر مقصد به سبک خودش", "Each destination its own way")
        body: App.text("برای هر مقصد امضا و جایگزینی متن جدا بذار و گزارش ارسال‌ها رو توی یه چت بگیر. حالا اولین ارسال خودکارت رو بساز.", "Give each destination its own signature and text replacements, and get send reports in a chat. Now make your first auto-send.")
        art: ExtrasScene { }
    }
}
