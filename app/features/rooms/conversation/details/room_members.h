#pragma once

#include "core/state/row_model.h"
#include "features/message/sending/sendable_chats.h"
#include "features/rooms/rooms/chat_room.h"
#include "features/rooms/rooms/room_chats.h"

namespace palindorvex::rooms {

/// The chats of a room, messenger by messenger.
class RoomMembers : public QObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(palindorvex::rooms::ChatRoom room MEMBER m_room WRITE setRoom NOTIFY changed)
    /// The room's chats, as ChatsOfMessenger.
    Q_PROPERTY(QAbstractItemModel* rows READ rows CONSTANT)
    Q_PROPERTY(bool isEmpty READ isEmpty NOTIFY changed)
    /// Whether the titles of the chats are still being loaded.
    Q_PROPERTY(bool isWaiting READ isWaiting NOTIFY changed)

public:
    explicit RoomMembers(QObject* parent = nullptr);

    void setRoom(const ChatRoom& room);
    QAbstractItemModel* rows() { return &m_rows; }
    bool isEmpty() const { return m_rows.rows().isEmpty(); }
    bool isWaiting() const;

Q_SIGNALS:
    void changed();

private:
    void follow();

    std::shared_ptr<message::SendableChats> m_chats;
    ChatRoom m_room;
    RowModel<ChatsOfMessenger> m_rows { &ChatsOfMessenger::messenger };
};

}
