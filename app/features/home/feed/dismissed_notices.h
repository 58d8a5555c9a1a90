#pragma once

#include "core/state/controller.h"
#include "core/storage/preferences.h"

namespace palindorvex::home {

/// The notices that the user has closed for good, by their keys, the newest last.
class DismissedNotices : public Controller {
    Q_OBJECT

public:
    explicit DismissedNotices(std::shared_ptr<Preferences> preferences);

    bool contains(const QString& key) const { return m_keys.contains(key); }
    /// Closes a notice for good. Only the last ones are remembered, so that a very old notice could
    /// show again.
    void dismiss(const QString& key);

private:
    void onReset() override { m_keys.clear(); }

    std::shared_ptr<Preferences> m_preferences;
    QStringList m_keys;
};

inline const Provider<DismissedNotices> dismissedNoticesProvider { "dismissedNoticesProvider",
    Lifetime::Session, [](Container& container) {
        return std::make_shared<DismissedNotices>(container.read(preferencesProvider));
    } };

}
