#include "features/shell/social_links.h"

#include "config/store_config.h"

namespace palindorvex::shell {

QList<SocialLink> SocialLinks::all() const
{
    QList<SocialLink> links {
        { "telegram", "تلگرام", QUrl("https://t.me/palindorvex") },
        { "bale", "بله", QUrl("https://ble.ir/palindorvex") },
        { "rubika", "روبیکا", QUrl("https://rubika.ir/palindorvex") },
        { "eitaa", "ایتا", QUrl("https://eitaa.com/palindorvex") },
        { "whatsapp", "واتساپ", QUrl("https://whatsapp.com/channel/palindorvex") },
        { "aparat", "آپارات", QUrl("https://www.aparat.com/palindorvex") },
        { "instagram", "اینستاگرام", QUrl("https://www.instagram.com/palindorvex") },
    };
    links.removeIf([](const SocialLink& link) { return StoreConfig::hidesPlatform(link.key); });
    return links;
}

}
