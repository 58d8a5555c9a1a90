#pragma once

#include "core/state/container.h"

#include <QSettings>

#include <optional>

namespace palindorvex {

/// The small things that this device remembers, by key. Secrets never go here.
class Preferences {
public:
    /// False when the stored preferences are damaged or out of reach.
    bool isReadable() const { return m_settings.status() == QSettings::NoError; }
    QVariant value(const QString& key, const QVariant& fallback = {}) const;
    /// Stores a value; false when that failed, and the value counts for this run only.
    bool setValue(const QString& key, const QVariant& value);
    /// Removes a value; false when that failed, and the value is back in the next run.
    bool remove(const QString& key);
    /// Removes everything but the installation's identifier, when the user signs out.
    void clear();
    /// Waits until the disk has all changes, so that they outlive a power cut. That may take a
    /// tenth of a second.
    void flush();

private:
    /// Makes a change and tells whether it was stored.
    bool change(const std::function<void(QSettings&)>& change);

    QSettings m_settings;
    /// Whether the last change was stored, and all changes before it as well.
    bool m_isWritten = true;
};

inline const Provider<Preferences> preferencesProvider { "preferencesProvider", Lifetime::Run,
    [](Container&) { return std::make_shared<Preferences>(); } };

/// The identifier by which the service knows this installation; it survives every sign-out. None
/// when it can't be stored.
std::optional<QString> installId(Preferences& preferences);

}
