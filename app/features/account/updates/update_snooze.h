#pragma once

#include "core/storage/preferences.h"

namespace palindorvex::account {

/// Remembers that the user wants one version later: for three days, nothing asks about it by
/// itself.
class UpdateSnooze {
public:
    explicit UpdateSnooze(std::shared_ptr<Preferences> preferences);

    void snooze(const QString& version);
    bool isSnoozed(const QString& version) const;

private:
    std::shared_ptr<Preferences> m_preferences;
};

}
