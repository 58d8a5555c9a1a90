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
    const char* color;
};

constexpr Messenger messengers[] = {
    { "telegram", "تلگرام", "Telegram", "assets/icons/telegram.svg", "#2AABEE" },
    { "telegram_account", "تلگرام (اکانت)", "Telegram (Account)", "assets/icons/telegram.svg",
        "#2AABEE" },
    { "whatsapp", "واتساپ", "Whatsapp", "assets/icons/whatsapp.svg", "#00C455" },
    { "eitaa", "ایتا (ربات)", "Eitaa (Bot)", "assets/icons/eitaa.svg", "#E37600" },
    { "eitaa_account", "ایتا (اکانت)", "Eitaa (Account)", "assets/icons/eitaa.svg", "#E37600" },
    { "bale", "بله", "Bale", "assets/icons/bale.svg", "#17B694" },
    { "rubika", "روبیکا (ربات)", "Rubika", "assets/icons/rubika.svg", "#E63946" },
    { "rubika_plus", "روبیکا (اکانت)", "Rubika (account)", "assets/icons/rubika.svg", "#E63946" },
    { "splus", "سروش‌پلاس (اکانت)", "Soroush Plus (Account)",
        "assets/icons/splus.svg", "#196FF0" },
    { "soroush", "سروش‌پلاس (ربات)", "Soroush Plus (Bot)", "assets/icons/splus.svg",
        "#196FF0" },
    { "gap", "گپ", "Gap", "assets/icons/gap.svg", "#7D53DC" },
    { "igap", "ای‌گپ", "iGap", "assets/icons/igap.svg", "#3DB24B" },
    { "instagram", "اینستاگرام", "Instagram", "assets/icons/instagram.svg", "#E1306C" },
    { "discord", "دیسکورد", "Discord", "assets/icons/discord.svg", "#5865F2" },
    { "x", "ایکس (توییتر)", "X (Twitter)", "assets/icons/x.svg", "#6B7280" },
    { "youtube", "یوتیوب", "YouTube", "assets/icons/youtube.svg", "#FF3D00" },
    { "aparat", "آپارات", "Aparat", "assets/icons/aparat.svg", "#E91E63" },
};
constexpr Messenger unknown { "", "پلتفرم ناشناخته", "Unknown platform", messengers[0].icon,
    messengers[0].color };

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

QColor platformColor(const QString& platform) { return QColor(find(platform).color); }

}
