#include "features/message/delivery/unconfirmed.h"

namespace palindorvex::message {

namespace {

/// As long as the service may take over one request.
constexpr int secondsUntilSettled = 330;

/// A messenger that was not chosen has nothing to deliver.
bool hasReachedAll(const Message& message, const QSet<QString>& awaited)
{
    bool hasReachedAny = false;
    for (const auto& messenger : awaited) {
        const auto found
            = std::ranges::find(message.platformStatus, messenger, &PlatformStatus::name);
        const auto status
            = found == message.platformStatus.end() ? Delivery::Unknown : found->status;
        if (status != Delivery::Success && status != Delivery::NotChosen)
            return false;
        hasReachedAny |= status == Delivery::Success;
    }
    return hasReachedAny;
}

}

void UnconfirmedDeliveries::add(int id, const QSet<QString>& awaited, const QDateTime& now)
{
    m_expectations[id] = { awaited, now.addSecs(secondsUntilSettled) };
}

bool UnconfirmedDeliveries::settle(const Message& message, const QDateTime& now)
{
    const auto found = m_expectations.constFind(message.id);
    if (found == m_expectations.cend())
        return false;
    const bool isSettled = hasReachedAll(message, found->awaited)
        || (!message.hasPendingDelivery() && now >= found->deadline);
    if (isSettled)
        m_expectations.erase(found);
    return isSettled;
}

QSet<int> UnconfirmedDeliveries::ids() const
{
    const auto ids = m_expectations.keys();
    return { ids.begin(), ids.end() };
}

}
