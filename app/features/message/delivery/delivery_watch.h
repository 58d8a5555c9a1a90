#pragma once

#include "features/message/delivery/sent_messages.h"

#include <QHash>

#include <chrono>

namespace palindorvex::message {

enum class Removals { Left, Included };

/// The extra ids, and then the messages that are still being delivered or whose fate is open; with
/// `Removals::Included` also those that are being deleted from the messengers.
QList<qint64> openDeliveries(const QList<qint64>& extraIds, const QList<Message>& messages,
    const SentMessages& sent, Removals removals = Removals::Left);

/// Whose delivery to ask for next: each message for a limited time, a few at once, in turn.
class DeliveryWatch {
public:
    using Clock = std::chrono::steady_clock;
    static constexpr qsizetype batchSize = 5;

    /// Those of the ids that were not among them for `longest` yet. One that was left out in
    /// between starts anew.
    QList<qint64> due(const QList<qint64>& ids, std::chrono::milliseconds longest,
        Clock::time_point now = Clock::now());
    /// The next few of those that are due.
    QList<qint64> take(const QList<qint64>& due);

private:
    QHash<qint64, Clock::time_point> m_firstSeen;
    qsizetype m_taken = 0;
};

}
