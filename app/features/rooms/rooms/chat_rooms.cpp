#include "features/rooms/rooms/chat_rooms.h"

#include "core/system/pictures.h"
#include "features/rooms/bubble/bubble_row.h"

namespace palindorvex::rooms {

namespace {

bool isAsWished(const ChatRoom& room, const RoomWish& wish)
{
    return room.title == wish.title && room.chatIds == wish.chatIds
        && room.applySignature == wish.applySignature
        && room.applyReplacements == wish.applyReplacements;
}

}

ChatRooms::ChatRooms(Container& container)
    : m_service(container.read(roomServiceProvider))
    , m_outbox(container.read(message::outboxProvider))
    , m_cache(container)
{
    list(m_cache.rooms());
    connect(m_outbox.get(), &message::Outbox::accepted, this, &ChatRooms::noteSent);
}

void ChatRooms::onReset()
{
    m_loading.forget();
    m_listed.clear();
    m_known.clear();
}

QList<ChatRoom> ChatRooms::rooms() const
{
    QList<ChatRoom> rooms;
    for (const auto id : m_listed)
        rooms.append(m_known[id]);
    return rooms;
}

void ChatRooms::list(const QList<ChatRoom>& rooms)
{
    m_listed.clear();
    for (const auto& room : rooms) {
        m_known[room.id] = room;
        if (!m_listed.contains(room.id))
            m_listed.append(room.id);
    }
    touch();
}

void ChatRooms::change(const ChatRoom& room)
{
    ++m_changes;
    m_loading.outdate();
    take(room);
}

void ChatRooms::noteSent(const message::WrittenMessage& message)
{
    const auto id = message.chatRoomId.value_or(0);
    auto room = find(id);
    if (!room || !m_listed.contains(id))
        return;
    const auto type = message.files.size() == 1 ? message.files.first().type : message.kind();
    const auto words = message.poll.isEmpty()
        ? message.text.plainText().trimmed().section('\n', 0, 0)
        : QString();
    room->lastMessage = { words.isEmpty() ? kindLabel(type) : words, type,
        QDateTime::currentDateTime().toString(Qt::ISODate) };
    change(*room);
}

void ChatRooms::take(const ChatRoom& room)
{
    m_known[room.id] = room;
    if (!m_listed.contains(room.id))
        m_listed.append(room.id);
    m_cache.saveRooms(rooms());
    touch();
}

QCoro::Task<Outcome> ChatRooms::load()
{
    Load load(this, m_loading);
    if (const auto answer = co_await load.answer([this] { return m_service->index(); })) {
        list(answer->data);
        m_cache.saveRooms(answer->data);
    }
    co_return load.outcome();
}

std::optional<ChatRoom> ChatRooms::find(qint64 id) const
{
    const auto known = m_known.find(id);
    return known == m_known.end() ? std::nullopt : std::optional(*known);
}

QCoro::Task<ServiceResult<RoomAnswer>> ChatRooms::show(qint64 id)
{
    const Call call(this);
    const auto changes = m_changes;
    auto answer = co_await m_service->show(id);
    if (call.isOver())
        co_return answer;
    // Another device has deleted the room, so the list is old.
    if (!answer && isMissing(answer.error()))
        load();
    if (!answer || !answer->status)
        co_return answer;
    // The answer may be older than a change that was made meanwhile.
    if (changes != m_changes)
        co_return co_await show(id);
    if (m_listed.isEmpty()) {
        // In an empty list, the room would pass for the only one.
        m_known[id] = answer->data;
        touch();
    } else {
        take(answer->data);
    }
    co_return answer;
}

QCoro::Task<OutcomeWith<ChatRoom>> ChatRooms::store(
    qint64 id, RoomWish wish, std::shared_ptr<UnconfirmedRecord<ChatRoom>> unconfirmed)
{
    Action action(this, id ? "save:" + QString::number(id) : "create");
    if (action.isRepeated())
        co_return {};
    const auto before = m_known;
    const auto isNew = [=](const ChatRoom& room) {
        return !before.contains(room.id) && room.title == wish.title
            && room.chatIds == wish.chatIds;
    };
    const auto isSaved = [=](const ChatRoom& room) {
        return isAsWished(room, wish)
            && (!wish.mediaId
                || mediaCacheKey(room.avatar) != mediaCacheKey(before.value(room.id).avatar));
    };
    const auto save = [=, this](qint64 id) {
        return id ? m_service->update(id, wish) : m_service->store(wish);
    };
    const auto answer = co_await action.store<ChatRoom>(id, unconfirmed, isNew, isSaved, save,
        [this](auto matches) { return look([=, this] { return firstOf(rooms(), matches); })(); });
    if (!action.accepts(answer))
        co_return OutcomeWith<ChatRoom> { action.outcome() };
    change(answer->data);
    co_return OutcomeWith<ChatRoom> { action.outcome(), answer->data };
}

QCoro::Task<Outcome> ChatRooms::remove(qint64 id)
{
    Action action(this, "delete:" + QString::number(id));
    if (action.isRepeated())
        co_return {};
    const auto othersWhenGone
        = [=, this] { return m_listed.contains(id) ? std::nullopt : std::optional(rooms()); };
    const auto answer = co_await action.answer(
        [=, this] { return m_service->destroy(id); }, look(othersWhenGone));
    if (action.accepts(answer)) {
        ++m_changes;
        m_loading.outdate();
        m_known.remove(id);
        list(answer->data);
        m_cache.saveRooms(answer->data);
        m_cache.forgetRoom(id);
        forgetUnsent(id);
    }
    co_return action.outcome();
}

void ChatRooms::forgetUnsent(qint64 room)
{
    while (m_outbox->takeWaiting(room)) { }
    QList<std::shared_ptr<message::Outgoing>> onTheirWay;
    while (const auto outgoing = m_outbox->resume(room)) {
        if (outgoing->state().isOnItsWay())
            onTheirWay.append(outgoing);
        else
            m_outbox->takeBack(outgoing);
    }
    for (const auto& outgoing : std::as_const(onTheirWay))
        m_outbox->leave(outgoing);
}

}
