#pragma once

#include "core/storage/preferences.h"

namespace palindorvex::account {

/// Remembers which version the user has postponed. For three days, no prompt offers it by itself.
class UpdateSnooze {
public:
    explicit UpdateSnooze(std::shared_ptr<Preferences> preferences);

    void snooze(const QString& version);
    bool isSnoozed(const QString& version) const;

private:
    std::shared_ptr<Preferences> m_preferences;
};

}
