#pragma once

#include "core/state/container.h"

#include <QSettings>

#include <optional>

namespace palindorvex {

/// The small things that this device remembers, by key. Secrets never go here.
class Preferences {
public:
    /// False when what was stored is damaged or out of reach.
    bool isReadable() const { return m_settings.status() == QSettings::NoError; }
    QVariant value(const QString& key, const QVariant& fallback = {}) const;
    /// False when it could not be stored; the value then counts for this run only.
    bool setValue(const QString& key, const QVariant& value);
    /// False when it will be back in the next run.
    bool remove(const QString& key);
    /// A sign-out: everything goes but the installation's identifier.
    void clear();

private:
    QSettings m_settings;
};

inline const Provider<Preferences> preferencesProvider { "preferencesProvider", Lifetime::Run,
    [](Container&) { return std::make_shared<Preferences>(); } };

/// Names this installation to the service; it survives every sign-out. None when it can't be kept.
std::optional<QString> installId(Preferences& preferences);

}
