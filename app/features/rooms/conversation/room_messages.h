#pragma once

#include "core/pages/paged_list.h"
#include "features/message/delivery/sent_messages.h"
#include "features/rooms/bubble/bubble_row.h"
#include "features/rooms/rooms/room_cache.h"

#include <QTimer>

namespace palindorvex::rooms {

/// A message in the list of its room, and when it came from the service; see MessageChanges.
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
    /// See MessageKindFilter.
    Q_PROPERTY(QString kind READ kind NOTIFY changed)
    /// Those whose delivery or removal is still going on.
    Q_PROPERTY(QList<palindorvex::message::Message> underWay READ underWay NOTIFY changed)

public:
    explicit RoomMessages(Container& container);

    /// Shows what this device remembers, and asks the service.
    void open(qint64 room);
    void setMessengers(const QStringList& messengers);

    PagedList<ListedMessage>* list() { return &m_list; }
    const QString& kind() const { return m_kind; }
    Q_INVOKABLE void show(const QString& kind);
    QList<message::Message> underWay() const;

    std::optional<message::Message> find(qint64 id) const;
    /// An answer about the message was lost, and its fate is still open.
    bool isDeliveryUnclear(qint64 id) const { return m_sent->isDeliveryUnclear(id); }
    /// When the newest messages were asked for that the list holds; see MessageChanges.
    quint64 askedAt() const { return isSettled() ? m_askedAt : 0; }
    /// The newest message that the list has ever held, 0 for an empty room; nothing before it is
    /// there.
    const std::optional<qint64>& newest() const { return m_newest; }
    /// The list now ends at that time: the newest message may belong to what follows it.
    void setNext(const std::optional<WrittenTime>& next);
    /// Each minute: today is another day, and what was planned has gone out.
    void followTime();

private:
    using Listed = Answer<Page<ListedMessage>, StatusKey::DefaultsToTrue>;

    QCoro::Task<ServiceResult<Listed>> ask(int page);
    BubbleRow row(const QList<ListedMessage>& messages, qsizetype place) const;
    bool isSettled() const;
    void take(const message::MessageChange& change);
    /// What a lost answer leaves open, no change of a message tells.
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
