#include "features/platform_data/platform_config.h"

#include "config/store_config.h"
#include "core/design/messengers.h"

namespace palindorvex::platform {

namespace {

const QStringList allChatTypes { "private", "group", "channel" };

}

QString PlatformConfig::icon() const { return getPlatformIcon(name); }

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
