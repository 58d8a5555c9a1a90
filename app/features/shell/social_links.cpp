/*
 * Builds the list of the product's pages on other networks, without those that the build's store
 * hides.
 */
#include "features/shell/social_links.h"

#include "config/build_settings.h"
#include "config/store_config.h"

namespace palindorvex::shell {

QList<SocialLink> SocialLinks::all() const
{
    QList<SocialLink> links {
        { "telegram", "تلگرام" },
        { "bale", "بله" },
        { "rubika", "روبیکا" },
        { "eitaa", "ایتا" },
        { "whatsapp", "واتساپ" },
        { "aparat", "آپارات" },
        { "instagram", "اینستاگرام" },
    };
    // The key selects the page's address, the icon's file and the store's rule, so it must suit
    // all three.
    for (auto& link : links)
        link.url = BuildSettings::socialPage(link.key);
    links.removeIf([](const SocialLink& link) { return StoreConfig::hidesPlatform(link.key); });
    return links;
}

}
