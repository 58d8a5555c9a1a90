#pragma once

#include "features/message/delivery/sent_messages.h"

#include <QHash>

#include <chrono>

namespace palindorvex::message {

enum class Removals { LeftOut, Included };

/// The extra ids, and then the messages that are still being delivered or whose delivery is
/// unclear; with `Removals::Included` also those that are being deleted from the messengers.
QList<qint64> openDeliveries(const QList<qint64>& extraIds, const QList<Message>& messages,
    const SentMessages& sent, Removals removals = Removals::LeftOut);

/// Chooses the messages whose delivery to ask for next: a few at once, in turn, and each one for a
/// limited time.
class DeliveryWatch {
public:
    using Clock = std::chrono::steady_clock;
    static constexpr qsizetype batchSize = 5;

    /// The messages that have been followed for less than `longest`. One that was missing from the
    /// ids in between is followed anew.
    QList<qint64> due(const QList<qint64>& ids, std::chrono::milliseconds longest,
        Clock::time_point now = Clock::now());
    /// The next few of the messages that are due.
    QList<qint64> take(const QList<qint64>& due);

private:
    QHash<qint64, Clock::time_point> m_firstSeen;
    qsizetype m_taken = 0;
};

}
