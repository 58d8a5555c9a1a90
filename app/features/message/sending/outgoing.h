#pragma once

#include "features/message/delivery/sent_messages.h"
#include "features/message/records/messenger_progress.h"
#include "features/message/sending/written_message.h"

namespace palindorvex::message {

/// How far a message has got on its way out.
struct SendingState {
    /// "text", "document", "album" or "poll".
    QString kind;
    /// It has left this device.
    bool isPosted = false;
    bool isFinished = false;
    /// The service has it.
    bool isAccepted = false;
    /// Its answer was lost, and nobody knows yet what became of it: the outbox looks for it.
    bool isUnconfirmed = false;
    /// Why it did not go well.
    QString error;
    /// 0 until the service names it.
    qint64 messageId = 0;
    MessengerProgresses messengers;
    /// As the service has it, once that was read.
    std::optional<Message> message;

    /// The service has not named it, and still may.
    bool isOnItsWay() const { return !isAccepted && (!isFinished || isUnconfirmed); }
    bool operator==(const SendingState&) const = default;
};

/// One message on its way out. It goes on whether or not anybody holds it; whoever does sees how it
/// fares, beyond its end too: with each retry, and with a new time.
class Outgoing : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by the Outbox")

public:
    Outgoing(WrittenMessage written, std::shared_ptr<SentMessages> sent);

    const WrittenMessage& written() const { return m_written; }
    const SendingState& state() const { return m_state; }
    /// As it goes back into its form, or over the end of the program: with what became of it.
    WrittenMessage unsent() const;

private:
    friend class Outbox;
    void change(const std::function<void(SendingState&)>& change);
    void follow();
    void take(const MessageChange& change);
    /// A lost message that a page shows is known from then on, whatever the user makes of it.
    void remember(const Message& shown);

    ClientReference& reference() { return *m_written.reference; }

    WrittenMessage m_written;
    const std::shared_ptr<SentMessages> m_sent;
    SendingState m_state;
    CancelToken m_stream;
    /// Its page has gone.
    bool m_isLeft = false;
};

}
