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
    // Writing waits for the disk, and pages often store again what is stored already.
    if (m_isWritten && this->value(key) == value)
        return true;
    return change([&](QSettings& settings) { settings.setValue(key, value); });
}

bool Preferences::remove(const QString& key)
{
    return change([&](QSettings& settings) { settings.remove(key); });
}

void Preferences::clear()
{
    // On Windows, QSettings::clear() would take away the registry key from which m_settings reads.
    change([](QSettings& settings) {
        for (const auto& key : settings.allKeys()) {
            if (key != installIdKey)
                settings.remove(key);
        }
    });
}

bool Preferences::change(const std::function<void(QSettings&)>& change)
{
    // A QSettings keeps its first error, so each change has one of its own.
    QSettings settings;
    change(settings);
#ifndef Q_OS_WIN
    // The registry of Windows has each change at once. There, this would write all of the user's
    // registry to the disk, and the window would wait for that.
    settings.sync();
#endif
    m_isWritten = settings.status() == QSettings::NoError;
    return m_isWritten;
}

void Preferences::flush() { m_settings.sync(); }

std::optional<QString> installId(Preferences& preferences)
{
    const auto stored = preferences.value(installIdKey).toString();
    if (!stored.isEmpty())
        return stored;
    const auto id = QUuid::createUuid().toString(QUuid::WithoutBraces);
    return preferences.setValue(installIdKey, id) ? std::optional(id) : std::nullopt;
}

}
