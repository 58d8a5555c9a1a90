/*
 * Reports to the leaving provider how the followed messages and the outbox stand. follow keeps
 * weak references, and watch turns them into a function that counts failures each time it is
 * called.
 */
#include "features/message/delivery/departures.h"

namespace palindorvex::message {

Departures::Departures(Container& container)
    : m_outbox(container.read(outboxProvider))
{
    container.read(leavingProvider)->addSender(*m_outbox, [this] { return watch(); });
}

void Departures::follow(const std::shared_ptr<Outgoing>& outgoing)
{
    // Dropping the same message before it is appended keeps one entry for it, so a failure is not
    // counted twice.
    m_followed.removeIf([&](const auto& followed) {
        const auto known = followed.lock();
        return !known || known == outgoing || known->state().isAccepted;
    });
    m_followed.append(outgoing);
}

Leaving::Watch Departures::watch() const
{
    // Strong pointers keep these messages alive for the watch, so a failure still counts after its
    // page has let go.
    QList<std::shared_ptr<Outgoing>> onTheirWay;
    for (const auto& followed : m_followed) {
        const auto outgoing = followed.lock();
        // What was refused earlier waits for its writer.
        if (outgoing && !outgoing->state().isFinished)
            onTheirWay.append(outgoing);
    }
    return [outbox = m_outbox, onTheirWay] {
        Leaving::Standing standing { .onTheirWay = outbox->onTheirWay() };
        for (const auto& outgoing : onTheirWay) {
            const auto& state = outgoing->state();
            if (!state.isFinished || state.isAccepted)
                continue;
            ++standing.failed;
            standing.isUnclear |= state.isUnconfirmed;
        }
        return standing;
    };
}

}
