#include "core/storage/preferences.h"

#include <QUuid>

namespace palindorvex {

namespace {

constexpr auto installIdKey = "install_id_v1";

}

QVariant Preferences::value(const QString& key, const QVariant& fallback) const
{
    return m_settings.value(key, fallback);
}

bool Preferences::setValue(const QString& key, const QVariant& value)
{
    m_settings.setValue(key, value);
    m_settings.sync();
    return m_settings.status() == QSettings::NoError;
}

bool Preferences::remove(const QString& key)
{
    m_settings.remove(key);
    m_settings.sync();
    return m_settings.status() == QSettings::NoError;
}

void Preferences::clear()
{
    const auto installId = value(installIdKey);
    m_settings.clear();
    if (installId.isValid())
        m_settings.setValue(installIdKey, installId);
    m_settings.sync();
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
