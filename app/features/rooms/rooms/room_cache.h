#pragma once

#include "core/state/auth_state.h"
#include "core/storage/preferences.h"
#include "features/message/records/message.h"
#include "features/rooms/rooms/chat_room.h"

namespace palindorvex::rooms {

/// Stores rooms and their messages on this device, to be shown until the service answers. What
/// can't be read counts as empty, and after a sign-out nothing is written.
class RoomCache {
public:
    explicit RoomCache(Container& container);

    QList<ChatRoom> rooms() const;
    void saveRooms(const QList<ChatRoom>& rooms);
    /// The newest messages of one room, newest first.
    QList<message::Message> messages(qint64 room) const;
    void saveMessages(qint64 room, QList<message::Message> messages);
    void forgetRoom(qint64 room);

private:
    template <class Value> QList<Value> read(const QString& key) const;
    void write(const QString& key, const Json& json);

    std::shared_ptr<Preferences> m_preferences;
    std::shared_ptr<AuthState> m_auth;
};

}
