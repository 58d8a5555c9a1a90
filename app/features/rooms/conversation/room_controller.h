#pragma once

#include "features/rooms/media/room_media.h"
#include "features/rooms/rooms/chat_rooms.h"
#include "features/rooms/sending/room_composer.h"

#include <QConcatenateTablesProxyModel>

namespace palindorvex::rooms {

/// Joins the messages on their way and those of the room into one list.
class JoinedRows : public QConcatenateTablesProxyModel {
public:
    static constexpr int RowRole = Qt::UserRole;
    /// What the bubble carries. The view reuses a delegate only for rows that carry the same.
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

/// The state of the page of one room. Each page has messages, files and a composer of its own,
/// which belong to that room as long as the page is open.
class RoomController : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by roomControllerProvider")
    /// The room; without a title until it is loaded.
    Q_PROPERTY(palindorvex::rooms::ChatRoom room READ room NOTIFY changed)
    Q_PROPERTY(bool isKnown READ isKnown NOTIFY changed)
    Q_PROPERTY(palindorvex::LoadState loading READ loading NOTIFY changed)
    Q_PROPERTY(palindorvex::rooms::RoomMessages* messages READ messages CONSTANT)
    Q_PROPERTY(palindorvex::rooms::RoomComposer* composer READ composer CONSTANT)
    Q_PROPERTY(palindorvex::rooms::RoomMedia* media READ media CONSTANT)
    /// The rows of the conversation as BubbleRow, newest first: messages
    /// on their way, then those of the room.
    Q_PROPERTY(QAbstractItemModel* rows READ rows CONSTANT)
    /// Changes sent messages. While message 5 is being sent again, "retry:5" is among its `busy`.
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
    /// Loads the room, again if that has failed.
    Q_INVOKABLE void load() { loadRoom(); }
    /// Loads the room and its messages again.
    Q_INVOKABLE void refresh();

    /// The place of a message among `rows`; -1 when it is not loaded.
    Q_INVOKABLE int placeOf(qint64 id) const;
    /// Sends the message again to all chats that it did not reach.
    Q_INVOKABLE void retry(const palindorvex::message::Message& message)
    {
        m_sent->retryAndTell(message, {}, m_id);
    }
    /// Sends the message again to the chats of one messenger that it did not reach.
    Q_INVOKABLE void retryOn(const palindorvex::message::Message& message, const QString& messenger)
    {
        m_sent->retryAndTell(message, messenger, m_id);
    }
    /// Whether sending the message again may help, and isn't under way already.
    Q_INVOKABLE bool canRetry(const palindorvex::message::Message& message) const
    {
        return rooms::canRetry(message, room().messengers())
            && !m_sent->isDeliveryUnclear(message.id)
            && !m_sent->busy().contains("retry:" + QString::number(message.id));
    }

private:
    void onDispose() override;
    QCoro::Task<Outcome> loadRoom();
    /// Takes over the room as ChatRooms knows it, when it was loaded or has changed.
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
