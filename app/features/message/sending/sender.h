#pragma once

#include "features/message/sending/immediate_send.h"
#include "features/message/sending/outgoing.h"

namespace palindorvex::message {

/// Brings messages to the service, each one once.
///
/// When the answer to a message is late or lost, the service may have the message or not. The
/// sender never posts it again by itself: that could deliver it twice. It looks for the message at
/// the service, after 20 seconds or as soon as the answer is lost, and then again and again, until
/// one of three things is known:
///
/// - The message is there. All is well, and the user hears nothing of it.
/// - The answer is lost, a minute has passed, and the message is not there: it will not arrive any
///   more, and is refused. As long as the answer may come, the service may still take the message.
/// - The user has signed out.
class Sender : public Controller {
    Q_OBJECT

public:
    explicit Sender(Container& container);

    /// Posts the message, or plans it for its time, and follows it to its end.
    QCoro::Task<> send(std::shared_ptr<Outgoing> outgoing);
    /// Looks for a message whose answer was lost. A `refusal` is what the service said to a later
    /// attempt: if the message isn't there then, it is refused at once.
    QCoro::Task<> look(std::shared_ptr<Outgoing> outgoing, QString refusal = {});

Q_SIGNALS:
    /// The message has got a step further. This signal comes before anything else happens, so that
    /// the step is stored before a request leaves.
    void moved(const std::shared_ptr<palindorvex::message::Outgoing>& outgoing);

private:
    QCoro::Task<SendOutcome> post(std::shared_ptr<Outgoing> outgoing);
    QCoro::Task<SendOutcome> plan(std::shared_ptr<Outgoing> outgoing);
    /// Follows a message at the service while its answer is late, until the service has served it
    /// or its request ends.
    QCoro::Task<> lookWhilePosted(std::shared_ptr<Outgoing> outgoing);
    /// Looks for the message at the service. If it is there, all is well, and the answer is true.
    QCoro::Task<ServiceResult<bool>> takeIfThere(std::shared_ptr<Outgoing> outgoing);

    void moveTo(
        SendStep step, const std::shared_ptr<Outgoing>& outgoing, const QString& error = {});
    /// Notes that the request with the message leaves now.
    void notePosted(const std::shared_ptr<Outgoing>& outgoing);
    void take(const std::shared_ptr<Outgoing>& outgoing, qint64 id);
    void take(const std::shared_ptr<Outgoing>& outgoing, const Message& found);
    void finish(const std::shared_ptr<Outgoing>& outgoing, const QString& error = {});
    void refuse(const std::shared_ptr<Outgoing>& outgoing, const QString& reason);

    std::shared_ptr<MessageService> m_service;
    std::shared_ptr<ImmediateSend> m_immediateSend;
    std::shared_ptr<SentMessages> m_sent;
    std::shared_ptr<Outage> m_outage;
};

}
