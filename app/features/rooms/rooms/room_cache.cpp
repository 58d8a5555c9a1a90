#include "features/rooms/rooms/room_cache.h"

namespace palindorvex::rooms {

namespace {

const QString roomsKey = "chat_cache_rooms_v1";
constexpr qsizetype mostMessages = 20;

QString messagesKey(qint64 room) { return "chat_cache_messages_v1_" + QString::number(room); }

}

RoomCache::RoomCache(Container& container)
    : m_preferences(container.read(preferencesProvider))
    , m_auth(container.read(authStateProvider))
{
}

QList<ChatRoom> RoomCache::rooms() const { return read<ChatRoom>(roomsKey); }

void RoomCache::saveRooms(const QList<ChatRoom>& rooms) { write(roomsKey, toJson(rooms)); }

QList<message::Message> RoomCache::messages(qint64 room) const
{
    return read<message::Message>(messagesKey(room));
}

void RoomCache::saveMessages(qint64 room, QList<message::Message> messages)
{
    messages = messages.first(std::min(messages.size(), mostMessages));
    for (auto& message : messages)
        message.file.clear();
    write(messagesKey(room), toJson(messages));
}

void RoomCache::forgetRoom(qint64 room) { m_preferences->remove(messagesKey(room)); }

template <class Value> QList<Value> RoomCache::read(const QString& key) const
{
    const auto stored = m_preferences->value(key).toString();
    try {
        return stored.isEmpty() ? QList<Value>()
                                : fromJson<QList<Value>>(parseJson(stored.toUtf8()));
    } catch (const ParseError&) {
        return {};
    }
}

void RoomCache::write(const QString& key, const Json& json)
{
    if (m_auth->hasUser())
        m_preferences->setValue(key, QString::fromUtf8(toBytes(json)));
}

}
