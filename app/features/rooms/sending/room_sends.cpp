#include "features/rooms/sending/room_sends.h"

#include "core/design/toasts.h"
#include "features/message/schedule/send_time_choice.h"
#include "features/message/sending/lost_message.h"

#include <QTimer>

namespace palindorvex::rooms {

namespace {

/// The user sees the outcome on the bubble before the list's own message takes the bubble's place.
constexpr auto sightOfOutcome = 1800ms;
constexpr auto sightOfPlan = 600ms;

}

RoomSends::RoomSends(Container& container, std::shared_ptr<RoomMessages> messages)
    : m_outbox(container.read(message::outboxProvider))
    , m_sent(container.read(message::sentMessagesProvider))
    , m_outage(container.read(outageProvider))
    , m_messages(std::move(messages))
{
    connect(m_messages.get(), &Controller::changed, this, &RoomSends::follow);
    connect(m_outage.get(), &Outage::ended, this, &RoomSends::reload);
}

void RoomSends::onDispose()
{
    for (const auto& send : std::as_const(m_sends))
        m_outbox->leave(send.outgoing);
}

void RoomSends::open(qint64 room)
{
    // The bubble goes in the same turn in which its message comes into the list, so that no message
    // is seen twice. Connected only here, this runs after the model that joins both lists has noted
    // the new row; otherwise that model would miscount.
    connect(m_messages->list(), &QAbstractItemModel::rowsInserted, this, &RoomSends::follow);
    m_room = room;
    // The composer gives refused messages back, and the room's former page may still be closing.
    connect(m_outbox.get(), &Controller::changed, this, &RoomSends::takeUp);
    takeUp();
}

void RoomSends::takeUp()
{
    if (isDisposed())
        return;
    while (const auto left = m_outbox->resume(m_room))
        add(left);
}

void RoomSends::send(const message::WrittenMessage& message)
{
    add(m_outbox->store(message, m_messages->newest().value_or(0)));
}

void RoomSends::add(std::shared_ptr<message::Outgoing> outgoing)
{
    connect(outgoing.get(), &Controller::changed, this, &RoomSends::follow);
    const auto since = outgoing->written().reference->postedAt;
    m_sends.append({ .number = ++m_lastNumber, .outgoing = std::move(outgoing), .since = since });
    follow();
}

std::shared_ptr<message::Outgoing> RoomSends::takeBack()
{
    // The oldest one may stand behind younger ones here: the composer gives messages back.
    const auto failed = std::ranges::min_element(m_sends, {}, [](const Send& send) {
        return std::pair(!send.hasFailed(), send.outgoing->written().reference->since);
    });
    if (failed == m_sends.end() || !failed->hasFailed())
        return nullptr;
    const auto outgoing = m_sends.takeAt(failed - m_sends.begin()).outgoing;
    outgoing->disconnect(this);
    show();
    return outgoing;
}

void RoomSends::follow()
{
    for (auto& send : m_sends) {
        const bool isSought = send.state().step == message::SendStep::LookedFor;
        if (!send.state().isBeingSent() && !isSought && !send.endedAt)
            end(send);
    }
    m_sends.removeIf([this](const Send& send) {
        const bool isReloaded = send.endedAt && m_messages->askedAt() > send.endedAt;
        return send.endedAt && send.state().isAccepted() && (isReloaded || isListed(send));
    });
    show();
}

void RoomSends::end(Send& send)
{
    send.endedAt = m_sent->changes().now();
    if (!send.state().isAccepted()) {
        Q_EMIT failed(send.state().error);
        return;
    }
    // The bubble shows where the message hasn't arrived, but not what has stopped the service.
    if (send.state().step == message::SendStep::Finished && !send.state().error.isEmpty())
        failedDialog(send.state().error);
    const auto pause = send.outgoing->written().sendAt ? sightOfPlan : sightOfOutcome;
    QTimer::singleShot(pause, this, &RoomSends::reload);
}

void RoomSends::reload()
{
    if (isDisposed())
        return;
    if (std::ranges::any_of(m_sends, [](const Send& send) { return send.state().isAccepted(); }))
        m_messages->list()->refresh();
}

bool RoomSends::isListed(const Send& send) const
{
    if (send.state().messageId)
        return m_messages->find(send.state().messageId).has_value();
    // The list may have the message before the service has told its id.
    if (send.state().step == message::SendStep::Waiting)
        return false;
    const message::SentLikeness sent(send.outgoing->written());
    return std::ranges::any_of(m_messages->list()->rows(),
        [&](const ListedMessage& listed) { return sent.isLike(listed.message); });
}

void RoomSends::show()
{
    QList<BubbleRow> rows;
    auto previous = m_messages->list()->rows().isEmpty()
        ? WrittenTime()
        : m_messages->list()->rows().first().message.createdAt;
    std::optional<WrittenTime> first;
    for (const auto& send : std::as_const(m_sends)) {
        if (!send.hasFailed() && isListed(send))
            continue;
        auto row = pendingRow(*send.outgoing, send.since);
        row.number = send.number;
        if (previous.date() != send.since.date())
            row.day = dayLabel(send.since);
        row.joinsPrevious = message::isSameMinute(previous, send.since);
        if (row.joinsPrevious && !rows.isEmpty())
            rows.first().endsGroup = false;
        previous = send.since;
        first = first.value_or(send.since);
        rows.prepend(row);
    }
    m_rows.update(rows);
    m_messages->setNext(first);
    touch();
}

}
