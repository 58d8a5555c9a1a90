/*
 * Turns a screen's messages into a small list of ids to ask the service about. openDeliveries
 * gathers the open ones without duplicates, due drops those followed too long, and take picks a
 * rotating batch from the rest.
 */
#include "features/message/delivery/delivery_watch.h"

namespace palindorvex::message {

QList<qint64> openDeliveries(const QList<qint64>& extraIds, const QList<Message>& messages,
    const SentMessages& sent, Removals removals)
{
    QList<qint64> ids;
    const auto add = [&](qint64 id) {
        if (!ids.contains(id))
            ids.append(id);
    };
    std::ranges::for_each(extraIds, add);
    for (const auto& message : messages) {
        if (message.hasPendingDelivery() || sent.isDeliveryUnclear(message.id)
            || (removals == Removals::Included && message.removalRequested))
            add(message.id);
    }
    return ids;
}

QList<qint64> DeliveryWatch::due(
    const QList<qint64>& ids, std::chrono::milliseconds longest, Clock::time_point now)
{
    // Ids that are gone lose their start time, so one that comes back later gets a new one below.
    m_firstSeen.removeIf([&](const auto& seen) { return !ids.contains(seen.key()); });
    QList<qint64> due;
    for (const auto id : ids) {
        if (!m_firstSeen.contains(id))
            m_firstSeen.insert(id, now);
        if (now - m_firstSeen[id] < longest)
            due.append(id);
    }
    return due;
}

QList<qint64> DeliveryWatch::take(const QList<qint64>& due)
{
    QList<qint64> batch;
    // With 7 due ids and m_taken at 5 this takes positions 5, 6, 0, 1 and 2. An empty list never
    // reaches the modulo.
    for (qsizetype i = 0; i < std::min(batchSize, due.size()); ++i)
        batch.append(due[(m_taken + i) % due.size()]);
    m_taken += batch.size();
    return batch;
}

}
