#include "features/rooms/sending/room_sends.h"

#include "features/message/schedule/send_time_choice.h"

#include <QTimer>

namespace palindorvex::rooms {

namespace {

/// The outcome is seen before the message takes its place.
constexpr auto sightOfOutcome = 1800ms;
constexpr auto sightOfPlan = 600ms;
constexpr auto pauseOfSearch = 10s;

}

RoomSends::RoomSends(Container& container, std::shared_ptr<RoomMessages> messages)
    : m_outbox(container.read(message::outboxProvider))
    , m_sent(container.read(message::sentMessagesProvider))
    , m_service(container.read(message::messageServiceProvider))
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
    m_room = room;
    // In the same turn, so that no message is seen twice, and only here, behind whoever shows both:
    // a row that goes while another one is still coming is counted wrongly there.
    connect(m_messages->list(), &QAbstractItemModel::rowsInserted, this, &RoomSends::follow);
    while (const auto left = m_outbox->resume(room))
        add(left);
}

void RoomSends::send(const message::WrittenMessage& message)
{
    const auto outgoing = m_outbox->store(message);
    outgoing->newestBefore = m_messages->newest();
    add(outgoing);
}

void RoomSends::add(std::shared_ptr<message::Outgoing> outgoing)
{
    connect(outgoing.get(), &Controller::changed, this, &RoomSends::follow);
    m_sends.append({ .number = ++m_lastNumber,
        .outgoing = std::move(outgoing),
        .since = QDateTime::currentDateTime() });
    follow();
}

std::optional<message::WrittenMessage> RoomSends::takeBack()
{
    const auto failed = std::ranges::find_if(m_sends, &Send::hasFailed);
    if (failed == m_sends.end())
        return std::nullopt;
    const auto outgoing = m_sends.takeAt(failed - m_sends.begin()).outgoing;
    outgoing->disconnect(this);
    m_outbox->takeBack(outgoing);
    show();
    auto message = outgoing->written();
    message.problem = outgoing->state().error;
    return message;
}

void RoomSends::follow()
{
    for (auto& send : m_sends) {
        if (send.state().messageId)
            m_own.insert(send.state().messageId);
        if (send.state().isFinished && !send.endedAt)
            end(send);
    }
    m_sends.removeIf([this](const Send& send) {
        const bool isReloaded = send.endedAt && m_messages->askedAt() > send.endedAt;
        return send.endedAt && send.state().isAccepted && (isReloaded || isListed(send));
    });
    show();
}

void RoomSends::end(Send& send)
{
    send.endedAt = m_sent->changes().now();
    if (send.isLost()) {
        // What went out before it is not the lost one, for the next page either.
        for (const auto own : std::as_const(m_own))
            send.outgoing->newestBefore = std::max(send.outgoing->newestBefore, { own });
        send.isSought = true;
        seek(send.number);
    } else if (send.state().isAccepted) {
        const auto pause = send.outgoing->written().sendAt ? sightOfPlan : sightOfOutcome;
        QTimer::singleShot(pause, this, &RoomSends::reload);
    }
}

void RoomSends::reload()
{
    if (isDisposed())
        return;
    for (const auto& send : std::as_const(m_sends)) {
        if (send.isSought)
            seek(send.number);
    }
    if (std::ranges::any_of(m_sends, [](const Send& send) { return send.state().isAccepted; }))
        m_messages->list()->refresh();
}

QCoro::Task<> RoomSends::seek(int number)
{
    const Call call(this);
    if (isDisposed())
        co_return;
    const auto answer = co_await m_service->index({ .perPage = 20, .chatRoomId = m_room });
    auto* send = call.isOver() ? nullptr : find(number);
    if (!send || !send->isSought)
        co_return;
    if (!answer || !answer->status) {
        // As long as nobody can tell, it stays where it is.
        QTimer::singleShot(pauseOfSearch, this, [this, number] { seek(number); });
        co_return;
    }
    send->isSought = false;
    const auto& newest = answer->data.data;
    const auto found = std::ranges::find_if(
        newest, [&](const auto& message) { return isTheSame(message, *send); });
    if (found != newest.end()) {
        m_outbox->confirm(send->outgoing, *found);
        m_messages->list()->refresh();
    }
    follow();
}

RoomSends::Send* RoomSends::find(int number)
{
    const auto found = std::ranges::find(m_sends, number, &Send::number);
    return found == m_sends.end() ? nullptr : &*found;
}

bool RoomSends::isListed(const Send& send) const
{
    if (send.state().messageId)
        return m_messages->find(send.state().messageId).has_value();
    // The list may know it before the service has told its id.
    return send.state().isPosted
        && std::ranges::any_of(m_messages->list()->rows(),
            [&](const ListedMessage& listed) { return isTheSame(listed.message, send); });
}

bool RoomSends::isTheSame(const message::Message& message, const Send& send) const
{
    const auto newestBefore = send.outgoing->newestBefore;
    if (!newestBefore || message.id <= *newestBefore || m_own.contains(message.id))
        return false;
    const auto sent = message::plannedMessage(send.outgoing->written());
    return message.content.trimmed() == sent.content.trimmed() && message.poll == sent.poll
        && message.fileName == sent.fileName && message.albumItemNames == sent.albumItemNames
        && message.replyToId == sent.replyToId;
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
