#pragma once

#include "features/message/delivery/sent_messages.h"
#include "features/message/records/messenger_progress.h"
#include "features/message/sending/written_message.h"

namespace palindorvex::message {

/// How far a message has got on its way out:
///
///     Waiting ──▶ Posted ──▶ Taken ──▶ Finished
///                   │          └─────▶ DeliveryUnclear ──▶ Finished
///                   │
///                   ├──▶ LookedFor ──▶ Taken, if the service turns out to have it
///                   ▼        ▼
///                 Refused, and back into its form
///
/// Without a connection, a message goes to Refused from wherever it is.
enum class SendStep {
    /// The message is still on this device: earlier messages to its room leave first.
    Waiting,
    /// The message has left this device, and the service has not answered yet.
    Posted,
    /// The answer was lost, so the service may have the message or not. The outbox looks for it
    /// there; see Sender.
    LookedFor,
    /// The service doesn't have the message. Its text is back in its form, or waits for that to
    /// open.
    Refused,
    /// The service has the message, and tells how each messenger fares.
    Taken,
    /// The service has told all that there is to tell, or the message was found there, and its
    /// record tells the rest.
    Finished,
    /// The service has the message, but the connection broke before it had told how each messenger
    /// fares. That shows when the message is read again; see SentMessages.
    DeliveryUnclear,
};

/// What a page shows of a message on its way out.
struct SendingState {
    /// What the message is: "text", "document", "album" or "poll".
    QString kind;
    SendStep step = SendStep::Waiting;
    /// Why the message was not sent, or not everywhere.
    QString error;
    /// The id by which the service names the message; 0 until then.
    qint64 messageId = 0;
    MessengerProgresses messengers;
    /// The message as the service has it, once it was read there.
    std::optional<Message> message;

    /// Whether the service has the message.
    bool isAccepted() const { return step >= SendStep::Taken; }
    /// Whether the message may still reach the service: it was neither taken nor refused.
    bool isOnItsWay() const { return !isAccepted() && step != SendStep::Refused; }
    /// Whether more is to be heard about this attempt to send the message.
    bool isBeingSent() const
    {
        return step == SendStep::Waiting || step == SendStep::Posted || step == SendStep::Taken;
    }
    /// Whether an answer was lost and nobody knows yet what became of the message.
    bool isUnclear() const
    {
        return step == SendStep::LookedFor || step == SendStep::DeliveryUnclear;
    }
    bool operator==(const SendingState&) const = default;
};

/// One message on its way out. The outbox sends it, whether or not a page still shows it. Whoever
/// holds it sees how it fares, later retries and a new time included.
class Outgoing : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by the Outbox")

public:
    Outgoing(WrittenMessage written, std::shared_ptr<SentMessages> sent);

    const WrittenMessage& written() const { return m_written; }
    const SendingState& state() const { return m_state; }
    /// The message with the reason why it was not sent, for its form.
    WrittenMessage unsent() const;

private:
    friend class Outbox;
    friend class Sender;

    ClientReference& reference() { return *m_written.reference; }
    void change(const std::function<void(SendingState&)>& change);
    void setStep(SendStep step, const QString& error = {});
    /// Ends the message, as its user has signed out.
    void abandon();

    void followDelivery();
    void take(const MessageChange& change);

    WrittenMessage m_written;
    const std::shared_ptr<SentMessages> m_sent;
    SendingState m_state;
    /// Ends the request whose answer is being read.
    CancelToken m_answer;
    /// Whether the page that sent the message has gone, so that the next one of its kind may take
    /// it up.
    bool m_isLeft = false;
};

}
