#pragma once

#include "features/message/records/message.h"

namespace palindorvex::message {

/// How a message fares on one messenger.
struct MessengerProgress {
    /// The messenger's key.
    QString messenger;
    /// How far the message has got; nothing until the service has told it.
    std::optional<Delivery> status;
    QString words;
    std::optional<int> successCount;
    std::optional<int> failedCount;
    bool operator==(const MessengerProgress&) const = default;
};

/// How a message fares on each of its messengers. A messenger that isn't in the list joins it with
/// its first news.
class MessengerProgresses : public QList<MessengerProgress> {
public:
    using QList::QList;

    void take(const MessengerProgress& news);
    /// Takes from the message how it fares on each messenger.
    void take(const Message& message);
    const MessengerProgress* on(const QString& messenger) const;
};

}
