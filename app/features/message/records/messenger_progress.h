#pragma once

#include "features/message/records/message.h"

namespace palindorvex::message {

/// How a message fares on one messenger.
struct MessengerProgress {
    /// Its key.
    QString messenger;
    /// Nothing until the service has said something.
    std::optional<Delivery> status;
    QString words;
    std::optional<int> successCount;
    std::optional<int> failedCount;
    bool operator==(const MessengerProgress&) const = default;
};

/// The messengers that take part in a message. One that nobody named before takes part from its
/// first news on.
class MessengerProgresses : public QList<MessengerProgress> {
public:
    using QList::QList;

    void take(const MessengerProgress& news);
    /// As the message stands now.
    void take(const Message& message);
    const MessengerProgress* on(const QString& messenger) const;
};

}
