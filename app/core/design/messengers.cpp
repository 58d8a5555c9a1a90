#include "core/design/messengers.h"

#include "core/text/text.h"

#include <algorithm>

namespace palindorvex {

namespace {

struct Messenger {
    const char* key;
    const char* persian;
    const char* english;
    const char* icon;
};

constexpr Messenger messengers[] = {
    { "telegram", "تلگرام", "Telegram", "assets/icons/telegram.svg" },
    { "telegram_account", "تلگرام (اکانت)", "Telegram (Account)", "assets/icons/telegram.svg" },
    { "whatsapp", "واتساپ", "Whatsapp", "assets/icons/whatsapp.svg" },
    { "eitaa", "ایتا (ربات)", "Eitaa (Bot)", "assets/icons/eitaa.svg" },
    { "eitaa_account", "ایتا (اکانت)", "Eitaa (Account)", "assets/icons/eitaa.svg" },
    { "bale", "بله", "Bale", "assets/icons/bale.svg" },
    { "rubika", "روبیکا (ربات)", "Rubika", "assets/icons/rubika.svg" },
    { "rubika_plus", "روبیکا (اکانت)", "Rubika (account)", "assets/icons/rubika.svg" },
    { "splus", "سروش‌پلاس (اکانت)", "Soroush Plus (Account)",
        "assets/icons/splus.svg" },
    { "soroush", "سروش‌پلاس (ربات)", "Soroush Plus (Bot)", "assets/icons/splus.svg" },
    { "gap", "گپ", "Gap", "assets/icons/gap.svg" },
    { "igap", "ای‌گپ", "iGap", "assets/icons/igap.svg" },
    { "instagram", "اینستاگرام", "Instagram", "assets/icons/instagram.svg" },
    { "discord", "دیسکورد", "Discord", "assets/icons/discord.svg" },
    { "x", "ایکس (توییتر)", "X (Twitter)", "assets/icons/x.svg" },
    { "youtube", "یوتیوب", "YouTube", "assets/icons/youtube.svg" },
    { "aparat", "آپارات", "Aparat", "assets/icons/aparat.svg" },
};
constexpr Messenger unknown { "", "پلتفرم ناشناخته", "Unknown platform", messengers[0].icon };

const Messenger& find(const QString& platform)
{
    const auto* found = std::find_if(std::begin(messengers), std::end(messengers),
        [&](const Messenger& messenger) { return platform == QLatin1StringView(messenger.key); });
    return found == std::end(messengers) ? unknown : *found;
}

}

QString getPlatformName(const QString& platform)
{
    const auto& messenger = find(platform);
    return text(messenger.persian, messenger.english);
}

QString getPlatformIcon(const QString& platform)
{
    return QString::fromLatin1(find(platform).icon);
}

}
