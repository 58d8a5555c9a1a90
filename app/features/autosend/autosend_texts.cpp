#include "features/autosend/autosend_texts.h"

#include "config/build_settings.h"
#include "config/store_config.h"
#include "core/text/isolation.h"
#include "core/text/text.h"

namespace palindorvex::autosend {

namespace {

bool hidesTelegram() { return StoreConfig::hidesPlatform("telegram"); }

/// The messengers from which posts can be taken, as a part of a sentence.
QString sources()
{
    const auto others
        = text("روبیکا، بله، واتساپ یا ربات سروش‌پلاس",
            "Rubika, Bale, WhatsApp or Soroush Plus bots");
    return hidesTelegram() ? others : text("تلگرام، ", "Telegram, ") + others;
}

QString extrasTip()
{
    if (hidesTelegram())
        return text(
            "هر مقصد می‌تونه امضا و جایگزینی متن خودش رو داشته باشه؛ مثلاً آیدی ایتات توی بله با آیدی بله‌ات عوض بشه.",
            "Each destination can have its own signature and text replacements, e.g. your Eitaa ID swapped for your Bale ID.");
    return text(
        "هر مقصد می‌تونه امضا و جایگزینی متن خودش رو داشته باشه؛ مثلاً آیدی تلگرامت توی بله با آیدی بله‌ات عوض بشه.",
        "Each destination can have its own signature and text replacements, e.g. your Telegram ID swapped for your Bale ID.");
}

}

QList<AutosendTip> AutosendTexts::tips()
{
    return {
        { "info",
            text(
                "منبع می‌تونه از %1 باشه؛ مقصدها از هر پیام‌رسانی می‌تونن باشن.",
                "The source can be on %1. Destinations can be on any messenger.")
                .arg(sources()) },
        { "minusCircle",
            text(
                "پستی رو نمی‌خوای جای دیگه بره؟ هرجای متنش «%1» بنویس؛ فقط توی منبع می‌مونه و این علامت خودکار از متنش پاک می‌شه.",
                "Don't want a post to go anywhere else? Write %1 anywhere in its text: it stays only in the source, and the marker is removed from it.")
                .arg(skipSign()) },
        { "clock",
            text(
                "می‌خوای قبل از ارسال فرصت درست کردن غلط تایپی داشته باشی؟ «با تأخیر به مقصدها بفرست» رو روشن کن؛ ویرایشی که توی این فاصله بکنی، همون به مقصدها می‌رسه.",
                "Want time to fix a typo first? Turn on “send with a delay”: an edit made meanwhile is what reaches the destinations.") },
        { "edit", extrasTip() },
    };
}

QString AutosendTexts::skipSign()
{
    const auto sign = "!" + QString(QChar(0x2060)) + "skip";
    return text(isolateLtr(sign), sign);
}

QUrl AutosendTexts::guide() { return BuildSettings::siteUrl().resolved(QUrl("blog/autosend")); }

QString AutosendTexts::routeIntro()
{
    return text(
        "یه چت از %1 منبع می‌شه و مقصدها می‌تونن از هر پیام‌رسانی باشن که وصل کردی.",
        "A chat on %1 is the source, and destinations can be on any messenger you have connected.")
        .arg(sources());
}

QStringList AutosendTexts::introSources()
{
    QStringList sources { "telegram", "rubika", "bale", "whatsapp", "soroush" };
    return hidesTelegram() ? sources.mid(1) : sources;
}

QStringList AutosendTexts::introTargets()
{
    return { "bale", "eitaa", hidesTelegram() ? "soroush" : "rubika" };
}

QString AutosendTexts::noSource()
{
    if (hidesTelegram())
        return text(
            "هنوز پیام‌رسانی وصل نکردی که بشه ازش پست برداشت. اول بله، روبیکا، واتساپ یا سروش رو وصل کن.",
            "No messenger that can be a source is connected yet. Connect Bale, Rubika, WhatsApp or Soroush first.");
    return text(
        "هنوز پیام‌رسانی وصل نکردی که بشه ازش پست برداشت. اول تلگرام، بله، روبیکا، واتساپ یا سروش رو وصل کن.",
        "No messenger that can be a source is connected yet. Connect Telegram, Bale, Rubika, WhatsApp or Soroush first.");
}

}
