#include "features/platform_data/platform_config.h"

#include "config/store_config.h"

namespace palindorvex::platform {

const QList<PlatformConfig>& platformConfigs()
{
    static const QStringList all { "private", "group", "channel" };
    // AutoSend offers the messengers that can receive as sources, in this order.
    static const QList<PlatformConfig> configs {
        { "telegram", all, true },
        { "rubika", all, true },
        { "bale", all, true },
        { "whatsapp", all, true },
        { "soroush", all, true },
        { "eitaa_account", all, true, true },
        { "eitaa", { "channel" } },
        { "rubika_plus", all, false, true },
        { "splus", all, false, true },
    };
    return configs;
}

const PlatformConfig& platformConfig(const QString& name)
{
    static const PlatformConfig none;
    const auto& configs = platformConfigs();
    const auto config = std::ranges::find(configs, name, &PlatformConfig::name);
    return config == configs.end() ? none : *config;
}

bool hasPage(const QString& messenger)
{
    return messenger == "instagram" || !platformConfig(messenger).name.isEmpty();
}

QStringList connectablePlatforms()
{
    QStringList names { "instagram" };
    for (const auto& config : platformConfigs())
        names.append(config.name);
    // Bots on Soroush Plus are announced, but can't be connected yet.
    names.removeAll("soroush");
    names.removeIf([](const QString& name) { return StoreConfig::hidesPlatform(name); });
    return names;
}

}
