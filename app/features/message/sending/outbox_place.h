#pragma once

#include "common/record.h"
#include "core/storage/preferences.h"

#include <QLockFile>

namespace palindorvex::message {

/// Where this program keeps its outbox on the device. A second program that runs beside it has a
/// place of its own; what one has left behind when it ended, another one takes over.
class OutboxPlace {
public:
    static constexpr auto outboxKey = "outbox_v1";
    static constexpr auto draftKey = "send_draft_v1";

    explicit OutboxPlace(std::shared_ptr<Preferences> preferences);

    /// Another program still holds its place, or has left something there.
    bool hasOthers() const { return !m_others.isEmpty(); }
    /// Some may have started since.
    void lookForOthers();
    /// Looks whether some of them have ended; true when they have left something.
    bool takeOver();
    /// What an earlier run has stored here, and what was taken over; each once.
    QList<Json> read();
    /// Null takes it away. False when this device doesn't keep it.
    bool write(const char* key, const Json& json);
    /// It is for the next user's program.
    void giveBack();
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
    bool isTaken(int number) const;

    std::shared_ptr<Preferences> m_preferences;
    Place m_own;
    QList<int> m_others;
    std::vector<Place> m_abandoned;
    QList<int> m_unread;
};

}
