#include "features/message/delivery/unclear_deliveries.h"

namespace palindorvex::message {

namespace {

/// The longest time that the service may take over one request.
constexpr int secondsUntilSettled = 330;

bool isFinal(Delivery delivery, Attempt attempt)
{
    using enum Delivery;
    return delivery == Success
        || (attempt == Attempt::First
            && (delivery == Some || delivery == Failed || delivery == Skipped));
}

}

void UnclearDeliveries::add(
    qint64 id, const QSet<QString>& awaited, Attempt attempt, const QDateTime& now)
{
    m_expectations[id] = { awaited, attempt, now.addSecs(secondsUntilSettled) };
}

void UnclearDeliveries::settle(const Message& message, const QDateTime& now)
{
    const auto found = m_expectations.constFind(message.id);
    if (found == m_expectations.cend())
        return;
    if (isMet(*found, message) || (!message.hasPendingDelivery() && now >= found->deadline))
        m_expectations.erase(found);
}

bool UnclearDeliveries::isMet(const Expectation& expectation, const Message& message)
{
    bool hasAnswer = false;
    for (const auto& messenger : message.platformStatus) {
        // To a messenger that was not chosen, the service sends nothing, so there is nothing to
        // wait for.
        if (!expectation.awaited.contains(messenger.name)
            || messenger.status == Delivery::NotChosen)
            continue;
        if (!isFinal(messenger.status, expectation.attempt))
            return false;
        hasAnswer = true;
    }
    return hasAnswer;
}

}
