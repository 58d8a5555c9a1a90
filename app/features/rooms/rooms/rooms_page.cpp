#include "features/rooms/rooms/rooms_page.h"

#include "core/design/toasts.h"
#include "core/text/search.h"

namespace palindorvex::rooms {

RoomsPage::RoomsPage(std::shared_ptr<ChatRooms> rooms)
    : m_rooms(std::move(rooms))
{
    connect(m_rooms.get(), &Controller::changed, this, &RoomsPage::follow);
    follow();
}

void RoomsPage::setSearch(const QString& search)
{
    if (std::exchange(m_search, search) != search)
        follow();
}

void RoomsPage::follow()
{
    const auto rooms = m_rooms->rooms();
    const auto searched = m_search.trimmed();
    QList<RoomRow> rows;
    for (const auto& room : rooms) {
        if (hasWords(room.title, searched))
            rows.append(roomRow(room));
    }
    m_count = int(rooms.size());
    m_rows.update(rows);
    touch();
}

QCoro::Task<Outcome> RoomsPage::removeRoom(qint64 id)
{
    const Call call(this);
    const auto outcome = co_await m_rooms->remove(id);
    if (call.isOver() || outcome.isSuccessful || outcome.message.isEmpty())
        co_return outcome;
    failedDialog(outcome.message);
    co_return outcome;
}

}
