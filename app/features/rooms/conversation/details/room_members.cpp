#include "features/rooms/conversation/details/room_members.h"

namespace palindorvex::rooms {

RoomMembers::RoomMembers(QObject* parent)
    : QObject(parent)
    , m_chats(Container::current().read(message::sendableChatsProvider))
{
    connect(m_chats.get(), &Controller::changed, this, &RoomMembers::follow);
}

void RoomMembers::setRoom(const ChatRoom& room)
{
    m_room = room;
    follow();
}

bool RoomMembers::isWaiting() const
{
    return m_chats->platforms().isEmpty() && m_chats->loading().isRunning();
}

void RoomMembers::follow()
{
    m_rows.update(chatsByMessenger(m_room.chatIds, m_chats->platforms()));
    Q_EMIT changed();
}

}
