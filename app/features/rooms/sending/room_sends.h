#pragma once

#include "core/network/outage.h"
#include "features/message/delivery/departures.h"
#include "features/message/sending/outbox.h"
#include "features/rooms/conversation/room_messages.h"

namespace palindorvex::rooms {

/// What is on its way to one room. Each message stands at the end of the conversation until the
/// room's list has it. One that the service has not taken waits here for the composer.
class RoomSends : public Controller {
    Q_OBJECT

public:
    RoomSends(Container& container, std::shared_ptr<RoomMessages> messages);

    /// Takes up what an earlier visit has left on its way.
    void open(qint64 room);
    void send(const message::WrittenMessage& message);
    /// The oldest one that did not go out, with the reason; it is the composer's from now on.
    std::optional<message::WrittenMessage> takeBack();

    /// Newest first.
    RowModel<BubbleRow>* rows() { return &m_rows; }

private:
    struct Send {
        int number = 0;
        std::shared_ptr<message::Outgoing> outgoing;
        QDateTime since;
        /// When it ended; see MessageChanges.
        quint64 endedAt = 0;
        /// Its answer was lost, and the service is asked whether it has the message.
        bool isSought = false;

        const message::SendingState& state() const { return outgoing->state(); }
        bool isLost() const { return state().isUnconfirmed && !state().isAccepted; }
        bool hasFailed() const { return endedAt && !state().isAccepted && !isSought; }
    };

    void onDispose() override;

    void add(std::shared_ptr<message::Outgoing> outgoing);
    void follow();
    void end(Send& send);
    void reload();
    QCoro::Task<> seek(int number);
    Send* find(int number);

    bool isListed(const Send& send) const;
    bool isTheSame(const message::Message& message, const Send& send) const;
    void show();

    std::shared_ptr<message::Outbox> m_outbox;
    std::shared_ptr<message::Departures> m_departures;
    std::shared_ptr<message::SentMessages> m_sent;
    std::shared_ptr<message::MessageService> m_service;
    std::shared_ptr<Outage> m_outage;
    std::shared_ptr<RoomMessages> m_messages;
    qint64 m_room = 0;

    QList<Send> m_sends;
    int m_lastNumber = 0;
    /// What of the room's messages was sent from here.
    QSet<qint64> m_own;
    RowModel<BubbleRow> m_rows { &BubbleRow::number };
};

}
