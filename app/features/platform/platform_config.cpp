#include "features/platform/platform_config.h"

#include "config/store_config.h"

namespace palindorvex::platform {

namespace {

const QStringList allChatTypes { "private", "group", "channel" };

}

QString PlatformConfig::icon() const
{
    static const QHash<QString, QString> logos {
        { "bale", "assets/icons/bale.svg" },
        { "eitaa", "assets/icons/eitaa.svg" },
        { "eitaa_account", "assets/icons/eitaa.svg" },
        { "rubika", "assets/icons/rubika.svg" },
        { "rubika_plus", "assets/icons/rubika.svg" },
        { "telegram", "assets/icons/telegram.svg" },
        { "instagram", "assets/icons/instagram.svg" },
        { "whatsapp", "assets/icons/whatsapp.svg" },
        { "splus", "assets/icons/splus.svg" },
        { "soroush", "assets/icons/splus.svg" },
    };
    return logos.value(name, "chat_bubble_rounded");
}

const QList<PlatformConfig>& platformConfigs()
{
    static const QList<PlatformConfig> configs {
        { "whatsapp", "واتساپ", "/whatsapp", allChatTypes },
        { "telegram", "تلگرام", "/telegram", allChatTypes },
        { "splus", "سروش‌پلاس (اکانت)", "/splus", allChatTypes, true },
        { "soroush", "سروش‌پلاس (ربات)", "/soroush", allChatTypes },
        { "rubika_plus", "روبیکا (اکانت)", "/rubika-plus", allChatTypes, true },
        { "rubika", "روبیکا (ربات)", "/rubika", allChatTypes },
        { "bale", "بله", "/bale", allChatTypes },
        { "eitaa_account", "ایتا (اکانت)", "/eitaa-account", allChatTypes, true },
        { "eitaa", "ایتا (ربات)", "/eitaa", { "channel" } },
    };
    return configs;
}

const PlatformConfig* platformConfig(const QString& name)
{
    const auto& configs = platformConfigs();
    const auto config = std::ranges::find(configs, name, &PlatformConfig::name);
    return config == configs.end() ? nullptr : &*config;
}

QStringList connectablePlatforms()
{
    QStringList names { "telegram", "bale", "eitaa", "eitaa_account", "rubika", "rubika_plus",
        "splus", "whatsapp", "instagram" };
    names.removeIf([](const QString& name) { return StoreConfig::hidesPlatform(name); });
    return names;
}

}
