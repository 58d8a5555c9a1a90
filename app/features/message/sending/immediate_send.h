#pragma once

#include "core/network/network_service.h"
#include "features/message/records/messenger_progress.h"

namespace palindorvex::message {

/// Tells the user that an answer was lost, and that the message may have gone out.
QString lostAnswerNotice();
/// Whether the service may still be at work on the message. An error of its own, such as a 500,
/// ends the attempt.
bool isAnswerLost(const Failure& failure);

/// The failure that tells that nobody is signed in any more.
Failure unauthorised();

/// What the service tells while it delivers a message: the message's id, or how one messenger
/// fares.
struct SendProgress {
    std::optional<qint64> messageId;
    MessengerProgress on;
};

/// What came of one attempt to send a message.
struct SendOutcome {
    enum Kind {
        Delivered, ///< The service has the message, and has served each messenger, well or badly.
        Queued, ///< The service has the message, and delivers it by and by.
        Refused, ///< The service has not taken the message.
        AnswerLost, ///< The service may have the message or not.
        NeverLeft, ///< The message is still on this device.
    };
    Kind kind = Delivered;
    /// Why the message was not sent, or may not have been; empty when all went well.
    QString message;
    /// The service's answer when it has queued the message.
    Json queued;

    bool isAccepted() const { return kind == Delivered || kind == Queued; }
};

/// Sends one message at once, over a connection of its own, on which the service tells how it fares
/// while it delivers, messenger by messenger.
class ImmediateSend {
public:
    using OnProgress = std::function<void(const SendProgress&)>;

    explicit ImmediateSend(Container& container);

    /// The session's access token, renewed if need be. The connection itself can't renew it.
    QCoro::Task<ServiceResult<QString>> freshToken();
    QCoro::Task<SendOutcome> post(
        Json message, QString token, OnProgress onProgress, CancelToken cancel);

private:
    std::shared_ptr<NetworkService> m_network;
    std::shared_ptr<AuthState> m_auth;
    QUrl m_service;
};

inline const Provider<ImmediateSend> immediateSendProvider { "immediateSendProvider", Lifetime::Run,
    [](Container& container) { return std::make_shared<ImmediateSend>(container); } };

/// The queued message's id; nothing when the service has queued none.
std::optional<qint64> queuedSendMessageId(const Json& answer);
/// How the messengers of a queued message start: each one waits, unless the answer says otherwise.
MessengerProgresses queuedSendPlatforms(MessengerProgresses messengers, const Json& answer);

}
