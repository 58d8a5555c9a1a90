#pragma once

#include "core/network/network_service.h"
#include "features/message/records/requests.h"
#include "features/message/records/send_platform.h"

namespace palindorvex::message {

/// Told when an answer was lost on the way: the message may have gone out.
QString interruptionNotice();
/// Whether the service may have done as asked, although its answer never came.
bool isAnswerLost(const Failure& failure);

/// One event of a message that is going out.
struct SendProgress {
    /// The message that the service made of the send.
    std::optional<int> messageId;
    /// The messenger that the rest is about; empty when it is about none.
    QString platform;
    Delivery status = Delivery::Unknown;
    QString statusMessage;
    std::optional<int> successCount;
    std::optional<int> failedCount;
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
    std::shared_ptr<TokenService> m_tokens;
    std::shared_ptr<AuthState> m_auth;
    QUrl m_service;
};

inline const Provider<ImmediateSend> immediateSendProvider { "immediateSendProvider", Lifetime::Run,
    [](Container& container) { return std::make_shared<ImmediateSend>(container); } };

/// The queued message's id; nothing when the service has queued none.
std::optional<int> queuedSendMessageId(const Json& answer);
/// The messengers as they start in the queue.
QList<SendMessagePlatform> queuedSendPlatforms(
    QList<SendMessagePlatform> platforms, const Json& answer);

/// Names a message to the service, so that it goes out once however often it is posted: as long as
/// nothing in it changes, the name stays the same. It can be stored with the message's draft.
struct ClientReference {
    QString name;
    /// Tells the named message from others, without its text.
    QString digest;

    /// The name of this message, a new one if it isn't the one named last.
    QString of(const Json& message);
    /// The message was accepted; the same text again is a new one.
    void forget() { *this = {}; }
    bool operator==(const ClientReference&) const = default;
};

}

namespace palindorvex {

template <> struct Schema<message::ClientReference> {
    using Reference = message::ClientReference;
    static constexpr auto name = "ClientReference";
    static constexpr auto fields
        = std::tuple { required("name", &Reference::name), required("digest", &Reference::digest) };
};

}
