#include "features/platform_data/platform_config.h"

#include "config/store_config.h"

namespace palindorvex::platform {

namespace {

const QStringList allChatTypes { "private", "group", "channel" };

}

const QList<PlatformConfig>& platformConfigs()
{
    static const QList<PlatformConfig> configs {
        { "whatsapp", allChatTypes },
        { "telegram", allChatTypes },
        { "splus", allChatTypes, true },
        { "soroush", allChatTypes },
        { "rubika_plus", allChatTypes, true },
        { "rubika", allChatTypes },
        { "bale", allChatTypes },
        { "eitaa_account", allChatTypes, true },
        { "eitaa", { "channel" } },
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
