#include "features/message/delivery/delivery_watch.h"

namespace palindorvex::message {

QList<int> openDeliveries(const QList<int>& extraIds, const QList<message::Message>& messages,
    const QSet<int>& unconfirmed, Removals removals)
{
    QList<int> ids;
    const auto add = [&](int id) {
        if (!ids.contains(id))
            ids.append(id);
    };
    std::ranges::for_each(extraIds, add);
    for (const auto& message : messages) {
        if (message.hasPendingDelivery() || unconfirmed.contains(message.id)
            || (removals == Removals::Included && message.removalRequested))
            add(message.id);
    }
    return ids;
}

QList<int> DeliveryWatch::due(
    const QList<int>& ids, std::chrono::milliseconds longest, Clock::time_point now)
{
    m_firstSeen.removeIf([&](const auto& seen) { return !ids.contains(seen.key()); });
    QList<int> due;
    for (const int id : ids) {
        if (!m_firstSeen.contains(id))
            m_firstSeen.insert(id, now);
        if (now - m_firstSeen[id] < longest)
            due.append(id);
    }
    return due;
}

QList<int> DeliveryWatch::take(const QList<int>& due)
{
    QList<int> batch;
    for (qsizetype i = 0; i < std::min(batchSize, due.size()); ++i)
        batch.append(due[(m_taken + i) % due.size()]);
    m_taken += batch.size();
    return batch;
}

}
