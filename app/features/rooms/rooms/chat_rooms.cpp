#include "features/rooms/rooms/chat_rooms.h"

namespace palindorvex::rooms {

ChatRooms::ChatRooms(Container& container)
    : m_service(container.read(roomServiceProvider))
    , m_cache(container)
{
    list(m_cache.rooms());
}

void ChatRooms::onReset()
{
    m_loading.forget();
    m_listed.clear();
    m_known.clear();
    m_unconfirmed.reset();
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
    if (call.isOver() || !answer || !answer->status)
        co_return answer;
    const bool isChanged = changes != m_changes;
    if (const auto known = find(id); known && isChanged) {
        answer->data = *known;
    } else if (isChanged || m_listed.isEmpty()) {
        // It may have been deleted meanwhile, and alone it would pass for the whole list.
        m_known[id] = answer->data;
        touch();
    } else {
        take(answer->data);
    }
    co_return answer;
}

QCoro::Task<OutcomeWith<ChatRoom>> ChatRooms::create(RoomWish wish)
{
    Action action(this, "create");
    if (action.isRepeated())
        co_return {};
    const auto answer = co_await make(std::move(wish));
    if (!action.accepts(answer))
        co_return OutcomeWith<ChatRoom> { action.outcome() };
    change(answer->data);
    co_return OutcomeWith<ChatRoom> { action.outcome(), answer->data };
}

QCoro::Task<ServiceResult<RoomAnswer>> ChatRooms::make(RoomWish wish)
{
    const Call call(this);
    if (m_unconfirmed == wish) {
        auto made = co_await findMade(wish);
        if (!made || !made->status || made->data.id)
            co_return made;
    }
    auto answer = co_await m_service->store(wish);
    const bool isOpen = !call.isOver() && !answer && isUnanswered(answer.error());
    m_unconfirmed = isOpen ? std::optional(wish) : std::nullopt;
    if (isOpen) {
        const auto made = co_await findMade(std::move(wish));
        if (made && made->data.id)
            co_return made;
    }
    co_return answer;
}

QCoro::Task<ServiceResult<RoomAnswer>> ChatRooms::findMade(RoomWish wish)
{
    const auto answer = co_await m_service->index();
    if (!answer)
        co_return answer.error();
    RoomAnswer found { .status = answer->status, .message = answer->message };
    for (const auto& room : answer->data) {
        if (room.title == wish.title && room.chatIds == wish.chatIds)
            found.data = room;
    }
    co_return found;
}

QCoro::Task<OutcomeWith<ChatRoom>> ChatRooms::save(qint64 id, RoomWish wish)
{
    Action action(this, "save:" + QString::number(id));
    if (action.isRepeated())
        co_return {};
    const auto answer = co_await m_service->update(id, std::move(wish));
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
    const auto answer = co_await m_service->destroy(id);
    if (action.accepts(answer)) {
        ++m_changes;
        m_loading.outdate();
        m_known.remove(id);
        list(answer->data);
        m_cache.saveRooms(answer->data);
        m_cache.forgetRoom(id);
    }
    co_return action.outcome();
}

}
