#pragma once

#include "common/record.h"
#include "core/storage/preferences.h"

#include <QLockFile>

namespace palindorvex::message {

/// Where this program keeps its outbox on the device. A second program that runs beside it has a
/// place of its own; what one has left behind when it ended, the next to start takes over, or one
/// that had started before the end.
class OutboxPlace {
public:
    static constexpr auto outboxKey = "outbox_v1";
    static constexpr auto draftKey = "send_draft_v1";

    explicit OutboxPlace(std::shared_ptr<Preferences> preferences);

    /// Another program still holds its place.
    bool hasOthers() const { return !m_others.isEmpty(); }
    /// Looks whether some of them have ended; true when they have left something.
    bool takeOver();
    /// What an earlier run has stored here, and what was taken over; each once.
    QList<Json> read();
    /// Null takes it away.
    void write(const char* key, const Json& json);
    /// All that was taken over is stored here now.
    void forgetOthers();
    /// The next to start may have it.
    void release() { m_own.lock->unlock(); }

private:
    struct Place {
        int number;
        std::unique_ptr<QLockFile> lock;
    };

    bool isUsed(int number) const;

    std::shared_ptr<Preferences> m_preferences;
    Place m_own;
    QList<int> m_others;
    std::vector<Place> m_abandoned;
    QList<int> m_unread;
};

}
