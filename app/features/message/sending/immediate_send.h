#pragma once

#include "core/network/network_service.h"
#include "features/message/records/messenger_progress.h"

namespace palindorvex::message {

/// Told when an answer was lost on the way: the message may have gone out.
QString interruptionNotice();
/// Whether the service may have done as asked, although its answer never came.
bool isAnswerLost(const Failure& failure);

/// Nobody is signed in any more.
Failure unauthorised();

/// One event of a message that is going out.
struct SendProgress {
    /// The message that the service made of the send.
    std::optional<qint64> messageId;
    /// Without a messenger when it is about none.
    MessengerProgress on;
};

struct SendOutcome {
    enum Kind {
        Delivered, ///< Each messenger was served, well or badly.
        Queued, ///< The service delivers it by and by.
        Refused,
        Broken, ///< The answer was lost on the way.
        Unreached, ///< The message never left this device.
    };
    Kind kind = Delivered;
    /// Why it did not go well.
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

    /// The session's access token, renewed if need be.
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
/// The messengers as they start in the queue.
MessengerProgresses queuedSendPlatforms(MessengerProgresses messengers, const Json& answer);

}
