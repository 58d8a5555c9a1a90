#pragma once

#include "features/message/records/message.h"

#include <QHash>
#include <QSet>

#include <chrono>

namespace palindorvex::message {

enum class Removals { Left, Included };

/// The extra ids, and then the messages that are still being delivered or whose fate is open; with
/// `Removals::Included` also those that are being deleted from the messengers.
QList<int> openDeliveries(const QList<int>& extraIds, const QList<message::Message>& messages,
    const QSet<int>& unconfirmed, Removals removals = Removals::Left);

/// Whose delivery to ask for next: each message for a limited time, a few at once, in turn.
class DeliveryWatch {
public:
    using Clock = std::chrono::steady_clock;
    static constexpr qsizetype batchSize = 5;

    /// Those of the ids that were not among them for `longest` yet. One that was left out in
    /// between starts anew.
    QList<int> due(const QList<int>& ids, std::chrono::milliseconds longest,
        Clock::time_point now = Clock::now());
    /// The next few of those that are due.
    QList<int> take(const QList<int>& due);

private:
    QHash<int, Clock::time_point> m_firstSeen;
    qsizetype m_taken = 0;
};

}
