#pragma once

#include "core/state/operations.h"
#include "features/message/sending/outbox.h"
#include "features/rooms/rooms/room_cache.h"
#include "features/rooms/rooms/room_service.h"

namespace palindorvex::rooms {

/// The user's rooms. They live once for the session: what the list, a sheet or an open room changes
/// shows in all of them.
class ChatRooms : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by chatRoomsProvider")
    Q_PROPERTY(QList<palindorvex::rooms::ChatRoom> rooms READ rooms NOTIFY changed)
    Q_PROPERTY(palindorvex::LoadState loading READ loading NOTIFY changed)

public:
    explicit ChatRooms(Container& container);

    /// As the list shows them; those that this device remembers until the service has answered.
    QList<ChatRoom> rooms() const;
    const LoadState& loading() const { return m_loading.state(); }
    Q_INVOKABLE void refresh() { load(); }
    QCoro::Task<Outcome> load();

    /// As far as it is known already.
    std::optional<ChatRoom> find(qint64 id) const;
    /// As the service has it now.
    QCoro::Task<ServiceResult<RoomAnswer>> show(qint64 id);

    /// However often it is tried with this newcomer, one room comes of it.
    QCoro::Task<OutcomeWith<ChatRoom>> create(RoomWish wish,
        std::shared_ptr<Newcomer<ChatRoom>> newcomer = std::make_shared<Newcomer<ChatRoom>>())
    {
        return store(0, std::move(wish), std::move(newcomer));
    }
    QCoro::Task<OutcomeWith<ChatRoom>> save(qint64 id, RoomWish wish)
    {
        return store(id, std::move(wish), std::make_shared<Newcomer<ChatRoom>>());
    }
    QCoro::Task<Outcome> remove(qint64 id);

private:
    void onReset() override;

    QCoro::Task<OutcomeWith<ChatRoom>> store(
        qint64 id, RoomWish wish, std::shared_ptr<Newcomer<ChatRoom>> newcomer);
    /// For an Action to look with.
    template <class Find> auto look(Find find)
    {
        return Load::again(
            this, m_loading, [this] { return load(); }, find);
    }

    void list(const QList<ChatRoom>& rooms);
    /// What the user has changed: an answer that was asked for before knows nothing of it.
    void change(const ChatRoom& room);
    /// It is the newest message of its room.
    void noteSent(const message::WrittenMessage& message);
    /// One room as it is now, here and on this device; a new one comes last.
    void take(const ChatRoom& room);

    std::shared_ptr<RoomService> m_service;
    RoomCache m_cache;
    Loading m_loading;
    QList<qint64> m_listed;
    /// With those that were opened without the list.
    QHash<qint64, ChatRoom> m_known;
    quint64 m_changes = 0;
};

inline const Provider<ChatRooms> chatRoomsProvider { "chatRoomsProvider", Lifetime::Session,
    [](Container& container) { return std::make_shared<ChatRooms>(container); } };

}
