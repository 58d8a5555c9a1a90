#pragma once

#include "features/rooms/media/room_media.h"
#include "features/rooms/rooms/chat_rooms.h"
#include "features/rooms/sending/room_composer.h"

#include <QConcatenateTablesProxyModel>

namespace palindorvex::rooms {

/// Several lists of bubbles as one.
class JoinedRows : public QConcatenateTablesProxyModel {
public:
    static constexpr int RowRole = Qt::UserRole;
    /// What the bubble carries: a view uses its delegates again for rows of the same kind.
    static constexpr int KindRole = Qt::UserRole + 1;

    QHash<int, QByteArray> roleNames() const override
    {
        return { { RowRole, "row" }, { KindRole, "kind" } };
    }
    QVariant data(const QModelIndex& index, int role) const override
    {
        const auto row = QConcatenateTablesProxyModel::data(index, RowRole);
        return role == KindRole ? row.value<BubbleRow>().carries : row;
    }
};

/// The page of one room. It keeps to that room from the first moment to the last: its messages, its
/// files and what it sends are nobody else's.
class RoomController : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by roomControllerProvider")
    /// Without a title while it is not known yet.
    Q_PROPERTY(palindorvex::rooms::ChatRoom room READ room NOTIFY changed)
    Q_PROPERTY(bool isKnown READ isKnown NOTIFY changed)
    Q_PROPERTY(palindorvex::LoadState loading READ loading NOTIFY changed)
    Q_PROPERTY(palindorvex::rooms::RoomMessages* messages READ messages CONSTANT)
    Q_PROPERTY(palindorvex::rooms::RoomComposer* composer READ composer CONSTANT)
    Q_PROPERTY(palindorvex::rooms::RoomMedia* media READ media CONSTANT)
    /// What is on its way, and below it the messages: newest first, as BubbleRows.
    Q_PROPERTY(QAbstractItemModel* rows READ rows CONSTANT)
    /// What is being done with messages: "retry:5" is among its `busy`.
    Q_PROPERTY(palindorvex::message::SentMessages* sent READ sent CONSTANT)

public:
    explicit RoomController(Container& container);

    ChatRoom room() const { return m_room.value_or(ChatRoom()); }
    bool isKnown() const { return m_room.has_value(); }
    const LoadState& loading() const { return m_loading.state(); }
    RoomMessages* messages() const { return m_messages.get(); }
    RoomComposer* composer() const { return m_composer.get(); }
    RoomMedia* media() const { return m_media.get(); }
    QAbstractItemModel* rows() { return &m_rows; }
    message::SentMessages* sent() const { return m_sent.get(); }

    Q_INVOKABLE void open(qint64 id);
    /// Asks for the room again.
    Q_INVOKABLE void load() { loadRoom(); }
    /// Room and messages as the service has them now.
    Q_INVOKABLE void refresh();

    /// The place of a message among the rows; -1 when it is not loaded.
    Q_INVOKABLE int placeOf(qint64 id) const;
    /// Sends it again to the chats that it did not reach.
    Q_INVOKABLE void retry(const palindorvex::message::Message& message)
    {
        m_sent->retryAndTell(message, {}, m_id);
    }
    /// On that messenger alone.
    Q_INVOKABLE void retryOn(const palindorvex::message::Message& message, const QString& messenger)
    {
        m_sent->retryAndTell(message, messenger, m_id);
    }
    /// Whether that may help, and is not being done.
    Q_INVOKABLE bool canRetry(const palindorvex::message::Message& message) const
    {
        return rooms::canRetry(message, room().messengers())
            && !m_sent->isDeliveryUnclear(message.id)
            && !m_sent->busy().contains("retry:" + QString::number(message.id));
    }

private:
    void onDispose() override;
    QCoro::Task<Outcome> loadRoom();
    /// The room is known, or has changed somewhere.
    void follow();

    std::shared_ptr<ChatRooms> m_all;
    std::shared_ptr<message::SentMessages> m_sent;
    std::shared_ptr<RoomMessages> m_messages;
    std::shared_ptr<RoomSends> m_sends;
    std::shared_ptr<RoomComposer> m_composer;
    std::shared_ptr<RoomMedia> m_media;
    JoinedRows m_rows;

    qint64 m_id = 0;
    std::optional<ChatRoom> m_room;
    Loading m_loading;
};

inline const Provider<RoomController> roomControllerProvider { "roomControllerProvider",
    Lifetime::Own,
    [](Container& container) { return std::make_shared<RoomController>(container); } };

}
