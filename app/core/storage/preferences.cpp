#include "core/storage/preferences.h"

#include <QUuid>

namespace palindorvex {

namespace {

constexpr auto installIdKey = "install_id_v1";

/// Makes a change and tells whether it was stored. A QSettings keeps its first error, so each
/// change has one of its own.
bool store(const std::function<void(QSettings&)>& change)
{
    QSettings settings;
    change(settings);
    settings.sync();
    return settings.status() == QSettings::NoError;
}

}

QVariant Preferences::value(const QString& key, const QVariant& fallback) const
{
    return m_settings.value(key, fallback);
}

bool Preferences::setValue(const QString& key, const QVariant& value)
{
    return store([&](QSettings& settings) { settings.setValue(key, value); });
}

bool Preferences::remove(const QString& key)
{
    return store([&](QSettings& settings) { settings.remove(key); });
}

void Preferences::clear()
{
    const auto installId = value(installIdKey);
    store([&](QSettings& settings) {
        settings.clear();
        if (installId.isValid())
            settings.setValue(installIdKey, installId);
    });
}

std::optional<QString> installId(Preferences& preferences)
{
    const auto stored = preferences.value(installIdKey).toString();
    if (!stored.isEmpty())
        return stored;
    const auto id = QUuid::createUuid().toString(QUuid::WithoutBraces);
    return preferences.setValue(installIdKey, id) ? std::optional(id) : std::nullopt;
}

}
