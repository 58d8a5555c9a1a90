#pragma once

#include "core/pages/paged_list.h"
#include "features/message/delivery/sent_messages.h"
#include "features/rooms/bubble/bubble_row.h"
#include "features/rooms/rooms/room_cache.h"

#include <QTimer>

namespace palindorvex::rooms {

/// A message in the list of its room, and when the service was
/// asked for it, as MessageChanges counts.
struct ListedMessage {
    message::Message message;
    quint64 askedAt = 0;

    qint64 id() const { return message.id; }
    bool operator==(const ListedMessage&) const = default;
};

/// The messages of one room, newest first, as its page shows them.
class RoomMessages : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Made by the page of the room")
    Q_PROPERTY(palindorvex::PagedModel* list READ list CONSTANT)
    /// The kind of messages that is listed, as MessageKindFilter names it.
    Q_PROPERTY(QString kind READ kind NOTIFY changed)
    /// The messages whose delivery or removal is still going on.
    Q_PROPERTY(QList<palindorvex::message::Message> underWay READ underWay NOTIFY changed)

public:
    explicit RoomMessages(Container& container);

    /// Shows the messages that this device has stored, and loads the current ones.
    void open(qint64 room);
    void setMessengers(const QStringList& messengers);

    PagedList<ListedMessage>* list() { return &m_list; }
    const QString& kind() const { return m_kind; }
    Q_INVOKABLE void show(const QString& kind);
    QList<message::Message> underWay() const;

    std::optional<message::Message> find(qint64 id) const;
    /// Whether an answer about the message was lost, and nobody knows yet what has become of it.
    bool isDeliveryUnclear(qint64 id) const { return m_sent->isDeliveryUnclear(id); }
    /// When the service was asked for the newest messages in the list, as MessageChanges counts; 0
    /// while they are being loaded.
    quint64 askedAt() const { return isSettled() ? m_askedAt : 0; }
    /// The id of the newest message that the list has ever held; 0 for an empty room,
    /// and no value until the list is loaded.
    const std::optional<qint64>& newest() const { return m_newest; }
    /// Tells the time of the first message on its way, which stands below the list: the list's
    /// newest message may be of the same minute.
    void setNext(const std::optional<WrittenTime>& next);
    /// Runs each minute: "today" may have become "yesterday", and
    /// scheduled messages may have gone out.
    void followTime();

private:
    using Listed = Answer<Page<ListedMessage>, StatusKey::DefaultsToTrue>;

    QCoro::Task<ServiceResult<Listed>> ask(int page);
    BubbleRow row(const QList<ListedMessage>& messages, qsizetype place) const;
    bool isSettled() const;
    void take(const message::MessageChange& change);
    /// Renews the rows when an answer about a message was lost, or when it is known what became of
    /// that message: SentMessages reports neither as a change of the message.
    void noteUnconfirmed();
    void keep();
    void noteNewest();

    std::shared_ptr<message::MessageService> m_service;
    std::shared_ptr<message::SentMessages> m_sent;
    RoomCache m_cache;
    qint64 m_room = 0;
    QStringList m_messengers;
    QString m_kind = "mine";
    quint64 m_askedAt = 0;
    quint64 m_keptAt = 0;
    std::optional<qint64> m_newest;
    std::optional<WrittenTime> m_next;
    QSet<qint64> m_unconfirmed;
    QTimer m_minute;
    PagedList<ListedMessage> m_list;
};

}
