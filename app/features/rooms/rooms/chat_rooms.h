#pragma once

#include "core/state/operations.h"
#include "features/message/sending/outbox.h"
#include "features/rooms/rooms/room_cache.h"
#include "features/rooms/rooms/room_service.h"

namespace palindorvex::rooms {

/// The user's rooms. The session has one such object, so that a change made in the list, in a sheet
/// or in an open room shows everywhere.
class ChatRooms : public Controller {
    Q_OBJECT

public:
    explicit ChatRooms(Container& container);

    /// The rooms in the order of the list. Until the service has answered, these are
    /// the ones that this device has stored.
    QList<ChatRoom> rooms() const;
    const LoadState& loading() const { return m_loading.state(); }
    QCoro::Task<Outcome> load();

    /// The room as this object knows it; nothing when it has never seen the room.
    std::optional<ChatRoom> find(qint64 id) const;
    /// Asks the service for the room.
    QCoro::Task<ServiceResult<RoomAnswer>> show(qint64 id);

    /// Makes a room. When its answer was lost, another call with the
    /// same `unconfirmed` makes no second room.
    QCoro::Task<OutcomeWith<ChatRoom>> create(RoomWish wish,
        std::shared_ptr<UnconfirmedRecord<ChatRoom>> unconfirmed
        = std::make_shared<UnconfirmedRecord<ChatRoom>>())
    {
        return store(0, std::move(wish), std::move(unconfirmed));
    }
    QCoro::Task<OutcomeWith<ChatRoom>> save(qint64 id, RoomWish wish)
    {
        return store(id, std::move(wish), std::make_shared<UnconfirmedRecord<ChatRoom>>());
    }
    QCoro::Task<Outcome> remove(qint64 id);

private:
    void onReset() override;

    QCoro::Task<OutcomeWith<ChatRoom>> store(
        qint64 id, RoomWish wish, std::shared_ptr<UnconfirmedRecord<ChatRoom>> unconfirmed);
    /// Reads the list again and searches it, for an Action whose answer was lost.
    template <class Find> auto look(Find find)
    {
        return Load::again(this, m_loading, [this] { return load(); }, find);
    }

    void list(const QList<ChatRoom>& rooms);
    /// Takes a change that the user has made. Answers that were asked for before don't know it yet,
    /// and are dropped.
    void change(const ChatRoom& room);
    /// Shows a message that has just been sent as the newest one of its room.
    void noteSent(const message::WrittenMessage& message);
    /// Shows and stores the room as it is now; a new one comes last.
    void take(const ChatRoom& room);
    /// No page shows the unsent messages of a deleted room any more, so the outbox drops them.
    void forgetUnsent(qint64 room);

    std::shared_ptr<RoomService> m_service;
    std::shared_ptr<message::Outbox> m_outbox;
    RoomCache m_cache;
    Loading m_loading;
    QList<qint64> m_listed;
    /// All rooms that were ever seen, also those that were opened without the list.
    QHash<qint64, ChatRoom> m_known;
    quint64 m_changes = 0;
};

inline const Provider<ChatRooms> chatRoomsProvider { "chatRoomsProvider", Lifetime::Session,
    [](Container& container) { return std::make_shared<ChatRooms>(container); } };

}
