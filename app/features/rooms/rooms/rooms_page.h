#pragma once

#include "core/state/row_model.h"
#include "features/rooms/rooms/chat_rooms.h"
#include "features/rooms/rooms/room_row.h"

namespace palindorvex::rooms {

/// The state of the page that lists the rooms.
class RoomsPage : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by roomsPageProvider")
    Q_PROPERTY(palindorvex::LoadState loading READ loading NOTIFY changed)
    /// The number of all rooms, whatever the user searches for.
    Q_PROPERTY(int count READ count NOTIFY changed)
    Q_PROPERTY(QString search MEMBER m_search WRITE setSearch NOTIFY changed)
    /// The rooms whose title matches the search, as RoomRow.
    Q_PROPERTY(QAbstractItemModel* rows READ rows CONSTANT)
    Q_PROPERTY(int shownCount READ shownCount NOTIFY changed)

public:
    explicit RoomsPage(std::shared_ptr<ChatRooms> rooms);

    const LoadState& loading() const { return m_rooms->loading(); }
    int count() const { return m_count; }
    void setSearch(const QString& search);
    QAbstractItemModel* rows() { return &m_rows; }
    int shownCount() const { return m_rows.rowCount(); }

    Q_INVOKABLE void refresh() { m_rooms->load(); }
    /// Deletes the room, and tells the user if the service refuses.
    Q_INVOKABLE void remove(qint64 id) { removeRoom(id); }
    QCoro::Task<Outcome> removeRoom(qint64 id);

private:
    void follow();

    std::shared_ptr<ChatRooms> m_rooms;
    int m_count = 0;
    QString m_search;
    RowModel<RoomRow> m_rows { &RoomRow::id };
};

inline const Provider<RoomsPage> roomsPageProvider { "roomsPageProvider", Lifetime::Own,
    [](Container& container) {
        return std::make_shared<RoomsPage>(container.read(chatRoomsProvider));
    } };

}
