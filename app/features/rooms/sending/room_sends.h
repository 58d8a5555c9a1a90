#pragma once

#include "core/network/outage.h"
#include "features/message/sending/outbox.h"
#include "features/rooms/conversation/room_messages.h"

namespace palindorvex::rooms {

/// The messages on their way to one room. Each stands at the end of the conversation until the
/// room's list has it. A refused one waits here until the composer is free to take it back.
class RoomSends : public Controller {
    Q_OBJECT

public:
    RoomSends(Container& container, std::shared_ptr<RoomMessages> messages);

    /// Goes on with the messages that an earlier visit to the room has left on their way.
    void open(qint64 room);
    void send(const message::WrittenMessage& message);
    /// Hands the oldest refused message over to the composer; null when there is none.
    std::shared_ptr<message::Outgoing> takeBack();

    /// The bubbles of these messages, newest first.
    RowModel<BubbleRow>* rows() { return &m_rows; }

Q_SIGNALS:
    /// The service has refused a message.
    void failed(const QString& problem);

private:
    struct Send {
        int number = 0;
        std::shared_ptr<message::Outgoing> outgoing;
        QDateTime since;
        /// When the message was accepted or refused, as MessageChanges counts; 0 until then.
        quint64 endedAt = 0;

        const message::SendingState& state() const { return outgoing->state(); }
        bool hasFailed() const { return endedAt && !state().isAccepted(); }
    };

    void onDispose() override;

    void takeUp();
    void add(std::shared_ptr<message::Outgoing> outgoing);
    void follow();
    void end(Send& send);
    void reload();
    bool isListed(const Send& send) const;
    void show();

    std::shared_ptr<message::Outbox> m_outbox;
    std::shared_ptr<message::SentMessages> m_sent;
    std::shared_ptr<Outage> m_outage;
    std::shared_ptr<RoomMessages> m_messages;

    qint64 m_room = 0;
    QList<Send> m_sends;
    int m_lastNumber = 0;
    RowModel<BubbleRow> m_rows { &BubbleRow::number };
};

}
