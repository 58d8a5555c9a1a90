#pragma once

#include "core/state/container.h"

#include <QSettings>

namespace palindorvex {

/// The small things that this device remembers, by key. Secrets never go here.
class Preferences {
public:
    QVariant value(const QString& key, const QVariant& fallback = {}) const;
    /// False when it could not be stored; the value then counts for this run only.
    bool setValue(const QString& key, const QVariant& value);
    void remove(const QString& key);
    /// A sign-out: everything goes but the installation's identifier.
    void clear();

private:
    QSettings m_settings;
};

inline const Provider<Preferences> preferencesProvider { "preferencesProvider", Lifetime::Run,
    [](Container&) { return std::make_shared<Preferences>(); } };

/// Names this installation to the service; it survives every sign-out.
QString installId(Preferences& preferences);

}
