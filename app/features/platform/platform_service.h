#pragma once

#include "core/network/network_service.h"
#include "features/platform_data/platform.h"

namespace palindorvex::platform {

/// An answer whose `message` and `data` may both be missing.
template <class Data>
using OpenAnswer = Answer<std::optional<Data>, StatusKey::Required, MessageKey::Optional>;

/// Whether sending to a messenger is on after it was switched.
struct SwitchedPlatform {
    std::optional<bool> status;
    bool operator==(const SwitchedPlatform&) const = default;
};

/// One page of an Eitaa account's chats.
struct EitaaAccountChatPage {
    bool status = false;
    QString message;
    QList<WhatsappChat> items;
    bool hasMore = false;
    QString nextCursor;
    bool operator==(const EitaaAccountChatPage&) const = default;
};

using IndexResponse = Answer<QList<IndexPlatform>>;
using ShowResponse = OpenAnswer<Platform>;
using StoreResponse = Answer<std::optional<Platform>>;
using UpdateResponse = Answer<SwitchedPlatform>;
using CompressionResponse = Answer<Nothing, StatusKey::DefaultsToTrue, MessageKey::Optional>;
using ChannelRepliesResponse = Answer<Nothing, StatusKey::DefaultsToTrue, MessageKey::Optional>;
using DestroyResponse = Answer<Nothing>;
using BotLogsResponse = OpenAnswer<QList<BotLog>>;
using ShowChatResponse = OpenAnswer<QList<WhatsappChat>>;
using PreviewChatResponse = OpenAnswer<PreviewChat>;
using StoreChatResponse = Answer<Chat>;
using DestroyChatResponse = Answer<Nothing>;

/// Which of an account's chats are asked for.
struct ChatQuery {
    /// The type of chats: "private", "group", "channel", or what else the service calls a list.
    QString type;
    QString search;
    /// Whether the service reads the chats from the messenger anew.
    bool refresh = false;
};

/// The service's operations on messengers, which are named by their keys, and on their chats.
class PlatformService {
public:
    explicit PlatformService(std::shared_ptr<NetworkService> network);

    QCoro::Task<ServiceResult<IndexResponse>> index();
    QCoro::Task<ServiceResult<ShowResponse>> show(QString name);

    /// Connects a bot by its token, or begins the sign-in of an account by its phone number. A
    /// Rubika account may also need its pass key.
    QCoro::Task<ServiceResult<StoreResponse>> store(
        QString name, QString value, QString passKey = {});
    QCoro::Task<ServiceResult<UpdateResponse>> update(QString name, bool isOn);
    QCoro::Task<ServiceResult<CompressionResponse>> compressVideos(QString name, bool isOn);
    QCoro::Task<ServiceResult<DestroyResponse>> destroy(QString name);

    QCoro::Task<ServiceResult<ShowResponse>> splusVerify(QString code);
    QCoro::Task<ServiceResult<ShowResponse>> rubikaPlusVerify(QString code);
    QCoro::Task<ServiceResult<ShowResponse>> eitaaAccountVerify(QString value, bool isPassword);

    QCoro::Task<ServiceResult<ShowResponse>> checkWhatsappConnection();
    /// Starts a new pairing, by "qr" or by "phone", which needs the phone number.
    QCoro::Task<ServiceResult<ShowResponse>> connectWhatsapp(QString method, QString phone);
    QCoro::Task<ServiceResult<ChannelRepliesResponse>> replyInChannels(bool isOn);

    QCoro::Task<ServiceResult<ShowResponse>> repairBot(QString name);
    QCoro::Task<ServiceResult<BotLogsResponse>> getBotLogs(QString name);
    /// The chats that could not be registered within the last `window`; empty also when the service
    /// can't say.
    QCoro::Task<QList<BotLog>> getRecentRegisterLogs(
        QString name, std::chrono::milliseconds window);

    /// The chats of the WhatsApp account.
    QCoro::Task<ServiceResult<ShowChatResponse>> showChats(ChatQuery query);
    QCoro::Task<ServiceResult<ShowChatResponse>> showSplus(ChatQuery query);
    QCoro::Task<ServiceResult<ShowChatResponse>> showRubikaPlus(ChatQuery query);
    /// One page of an Eitaa account's chats; without a cursor, the first one. A page that promises
    /// more but doesn't lead to it is a failure.
    QCoro::Task<ServiceResult<EitaaAccountChatPage>> showEitaaAccount(
        ChatQuery query, QString cursor);

    QCoro::Task<ServiceResult<PreviewChatResponse>> previewChat(QString name, QString identifier);
    QCoro::Task<ServiceResult<StoreChatResponse>> storeChat(
        QString name, QString title, QString value);
    QCoro::Task<ServiceResult<DestroyChatResponse>> destroyChat(qint64 id);
    QCoro::Task<ServiceResult<StoreChatResponse>> updateChatExtras(qint64 id,
        QList<ChatReplacement> replacements, QString signature,
        ChatSignatureOptions signatureOptions);

private:
    QCoro::Task<ServiceResult<ShowResponse>> verify(QString name, const char* key, QString value);
    QCoro::Task<ServiceResult<ShowChatResponse>> accountChats(QString name, ChatQuery query);

    std::shared_ptr<NetworkService> m_network;
};

inline const Provider<PlatformService> platformServiceProvider { "platformServiceProvider",
    Lifetime::Run, [](Container& container) {
        return std::make_shared<PlatformService>(container.read(networkServiceProvider));
    } };

}

namespace palindorvex {

template <> struct Schema<platform::SwitchedPlatform> {
    static constexpr auto name = "SwitchedPlatform";
    static constexpr auto fields
        = std::tuple { optional("status", &platform::SwitchedPlatform::status) };
};

template <> struct Wire<platform::EitaaAccountChatPage> {
    static platform::EitaaAccountChatPage read(const Json& json);
};

}
