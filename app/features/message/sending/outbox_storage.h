#pragma once

#include "core/storage/preferences.h"
#include "features/message/sending/written_message.h"

namespace palindorvex::message {

/// Keeps on this device what was written and the service doesn't have. It lies in the preferences,
/// which a sign-out empties.
class OutboxStorage {
public:
    explicit OutboxStorage(std::shared_ptr<Preferences> preferences);

    struct Content {
        QList<WrittenMessage> messages;
        /// The id of the newest message that the service had named to this device.
        qint64 newest = 0;
    };
    Content read() const;

    /// Stores the messages that were sent and that the service doesn't have.
    void keepOutgoing(const QList<WrittenMessage>& messages, qint64 newest);
    /// Stores the half-written messages.
    void keepDrafts(const QList<WrittenMessage>& drafts);

private:
    void write(const char* key, const Json& json, bool hasMessages);

    std::shared_ptr<Preferences> m_preferences;
    /// Whether the last messages could be stored. The user is told once when that ends.
    bool m_isWorking = true;
};

}
