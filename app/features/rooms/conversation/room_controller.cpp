#include "features/rooms/conversation/room_controller.h"

#include "core/design/toasts.h"

#include <QGuiApplication>

namespace palindorvex::rooms {

RoomController::RoomController(Container& container)
    : m_all(container.read(chatRoomsProvider))
    , m_sent(container.read(message::sentMessagesProvider))
    , m_messages(std::make_shared<RoomMessages>(container))
    , m_sends(std::make_shared<RoomSends>(container, m_messages))
    , m_composer(std::make_shared<RoomComposer>(container, m_sends))
    , m_media(std::make_shared<RoomMedia>(container))
{
    m_rows.addSourceModel(m_sends->rows());
    m_rows.addSourceModel(m_messages->list());
    connect(m_all.get(), &Controller::changed, this, &RoomController::follow);
    // The room may stay open all day, while others write into it or change its chats on their
    // devices.
    connect(qGuiApp, &QGuiApplication::applicationStateChanged, this, [this](auto state) {
        if (state != Qt::ApplicationActive || !m_room || isDisposed())
            return;
        m_all->show(m_id);
        m_messages->list()->refresh();
    });
    // Sounds pause when a recording starts: the microphone would hear them.
    connect(m_composer->voice(), &Controller::changed, m_media.get(), [this] {
        if (m_composer->voice()->isStarting() || m_composer->voice()->isRecording())
            m_media->pause();
    });
}

void RoomController::onDispose()
{
    m_media->dispose();
    m_composer->dispose();
    m_sends->dispose();
    m_messages->dispose();
}

void RoomController::open(qint64 id)
{
    m_id = id;
    follow();
    loadRoom();
}

void RoomController::follow()
{
    const auto room = m_all->find(m_id);
    // A room that was deleted elsewhere stays on its page until that is left.
    if (!room || room == m_room)
        return;
    const bool isNew = !m_room;
    m_room = room;
    m_composer->setRoom(*room);
    m_messages->setMessengers(room->messengers());
    if (isNew) {
        m_messages->open(m_id);
        m_sends->open(m_id);
        m_composer->open(m_id);
        m_media->open();
    }
    touch();
}

QCoro::Task<Outcome> RoomController::loadRoom()
{
    Load load(this, m_loading);
    co_await load.answer([this] { return m_all->show(m_id); });
    if (!load.isLate()) {
        follow();
        if (!load.outcome().isSuccessful && m_room)
            failedDialog(load.outcome().message);
    }
    co_return load.outcome();
}

void RoomController::refresh()
{
    loadRoom();
    m_composer->loadChats();
    m_messages->list()->refresh();
}

int RoomController::placeOf(qint64 id) const
{
    const auto place = m_messages->list()->placeOf(id);
    return place < 0 ? -1 : int(place) + m_sends->rows()->rowCount();
}
}
