#pragma once

#include "common/record.h"
#include "core/storage/preferences.h"

#include <QLockFile>

namespace palindorvex::message {

/// Where this program keeps its outbox on the device. A second program that runs beside it has a
/// place of its own; what one has left behind when it ended, the next to start takes over.
class OutboxPlace {
public:
    static constexpr auto outboxKey = "outbox_v1";
    static constexpr auto draftKey = "send_draft_v1";

    explicit OutboxPlace(std::shared_ptr<Preferences> preferences);

    /// What is stored under this key, here and by programs that have ended.
    QList<Json> readAll(const char* key) const;
    /// Null takes it away.
    void write(const char* key, const Json& json);
    /// All that was read from other places is here now.
    void forgetOthers();
    /// The next to start may have it.
    void release() { m_own.lock->unlock(); }

private:
    struct Place {
        int number;
        std::unique_ptr<QLockFile> lock;
    };

    std::shared_ptr<Preferences> m_preferences;
    Place m_own;
    std::vector<Place> m_abandoned;
};

}
