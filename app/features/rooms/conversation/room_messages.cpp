#include "features/rooms/conversation/room_messages.h"

#include "features/message/schedule/send_time_choice.h"

namespace palindorvex::rooms {

using namespace std::chrono_literals;

namespace {

constexpr int pageSize = 20;
const QString openingKind = "mine";

}

RoomMessages::RoomMessages(Container& container)
    : m_service(container.read(message::messageServiceProvider))
    , m_sent(container.read(message::sentMessagesProvider))
    , m_cache(container)
    , m_list(
          this, &ListedMessage::id, [this](int page) { return ask(page); },
          [this](const auto& messages, qsizetype place) { return row(messages, place); })
{
    connect(m_sent.get(), &message::SentMessages::messageChanged, this, &RoomMessages::take);
    connect(m_sent.get(), &Controller::changed, this, &RoomMessages::noteUnconfirmed);
    connect(this, &Controller::changed, this, &RoomMessages::noteNewest);
    connect(this, &Controller::changed, this, &RoomMessages::keep);
    connect(&m_minute, &QTimer::timeout, this, &RoomMessages::followTime);
    m_minute.start(1min);
}

void RoomMessages::open(qint64 room)
{
    m_room = room;
    QList<ListedMessage> kept;
    for (const auto& message : m_cache.messages(room))
        kept.append({ message });
    m_list.show(kept);
    m_list.refresh();
}

void RoomMessages::setMessengers(const QStringList& messengers)
{
    if (std::exchange(m_messengers, messengers) != messengers)
        m_list.renew();
}

void RoomMessages::show(const QString& kind)
{
    if (std::exchange(m_kind, kind) == kind)
        return;
    m_list.restart();
    touch();
}

QCoro::Task<ServiceResult<RoomMessages::Listed>> RoomMessages::ask(int page)
{
    const Call call(this);
    const message::MessageChanges::Question question(m_sent->changes());
    auto answer = co_await m_service->index({ .page = page,
        .perPage = pageSize,
        .status = m_kind.isEmpty() ? std::nullopt : std::optional(m_kind),
        .chatRoomId = m_room,
        .withReply = true });
    if (!answer)
        co_return answer.error();
    Listed listed {
        .status = answer->status, .message = answer->message, .hasData = answer->hasData
    };
    listed.data.links = answer->data.links;
    listed.data.meta = answer->data.meta;
    for (auto& message : answer->data.data) {
        m_sent->changes().bringUpToDate(question, message);
        listed.data.data.append({ message, question.askedAt() });
    }
    if (!call.isOver() && page == 1 && listed.status)
        m_askedAt = question.askedAt();
    co_return listed;
}

bool RoomMessages::isSettled() const
{
    const auto& loading = m_list.loading();
    return loading.isLoaded && !loading.isRunning && loading.error.isEmpty();
}

void RoomMessages::noteNewest()
{
    // While a filter is set, the list may lack the newest messages.
    const bool isWhole = m_kind == openingKind || m_kind.isEmpty();
    if (!isSettled() || (!m_newest && !isWhole))
        return;
    const auto listed = m_list.rowCount() ? m_list.rows().first().id() : 0;
    m_newest = std::max(m_newest.value_or(0), listed);
}

void RoomMessages::keep()
{
    // The next visit to the room opens with the messages that are stored here.
    if (m_kind != openingKind || !isSettled() || std::exchange(m_keptAt, m_askedAt) == m_askedAt)
        return;
    QList<message::Message> newest;
    for (const auto& listed : m_list.rows().first(std::min<qsizetype>(pageSize, m_list.rowCount())))
        newest.append(listed.message);
    m_cache.saveMessages(m_room, newest);
}

void RoomMessages::take(const message::MessageChange& change)
{
    m_list.RowModel::change(change.fresh.id,
        [&](ListedMessage& listed) { change.applyTo(listed.message, listed.askedAt); });
    touch();
}

void RoomMessages::noteUnconfirmed()
{
    QSet<qint64> unconfirmed;
    for (const auto& listed : m_list.rows()) {
        if (isDeliveryUnclear(listed.id()))
            unconfirmed.insert(listed.id());
    }
    if (std::exchange(m_unconfirmed, unconfirmed) == unconfirmed)
        return;
    m_list.renew();
    touch();
}

void RoomMessages::followTime()
{
    m_list.renew();
    const auto now = QDateTime::currentDateTime();
    QList<qint64> due;
    for (const auto& [message, askedAt] : m_list.rows()) {
        if (message.canCancel && message.sendAt && *message.sendAt < now)
            due.append(message.id);
    }
    m_sent->refreshDeliveryStatuses(due, m_room);
}

QList<message::Message> RoomMessages::underWay() const
{
    QList<message::Message> underWay;
    for (const auto& [message, askedAt] : m_list.rows()) {
        if (message.hasPendingDelivery() || message.isRemovalPending()
            || isDeliveryUnclear(message.id))
            underWay.append(message);
    }
    return underWay;
}

std::optional<message::Message> RoomMessages::find(qint64 id) const
{
    const auto place = m_list.placeOf(id);
    return place < 0 ? std::nullopt : std::optional(m_list.rows()[place].message);
}

void RoomMessages::setNext(const std::optional<WrittenTime>& next)
{
    if (std::exchange(m_next, next) == next || m_list.rowCount() == 0)
        return;
    const auto newest = m_list.index(0);
    Q_EMIT m_list.dataChanged(newest, newest);
}

BubbleRow RoomMessages::row(const QList<ListedMessage>& messages, qsizetype place) const
{
    const auto& message = messages[place].message;
    const auto* older = place + 1 < messages.size() ? &messages[place + 1].message : nullptr;
    const auto newer = place > 0 ? std::optional(messages[place - 1].message.createdAt) : m_next;
    auto row = bubbleRow(message, m_messengers);
    row.canRetry = row.canRetry && !isDeliveryUnclear(message.id);
    if (!older || older->createdAt.date() != message.createdAt.date())
        row.day = dayLabel(message.createdAt);
    row.joinsPrevious = older && message::isSameMinute(older->createdAt, message.createdAt);
    row.endsGroup = !newer || !message::isSameMinute(*newer, message.createdAt);
    return row;
}

}
