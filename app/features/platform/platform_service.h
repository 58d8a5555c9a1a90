#pragma once

#include "core/network/network_service.h"
#include "features/platform_data/platform.h"

namespace palindorvex::platform {

/// An answer whose words may be missing, as may its result.
template <class Data>
using OpenAnswer = Answer<std::optional<Data>, StatusKey::Required, MessageKey::Optional>;

/// The messenger's on or off after a change.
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
    /// "private", "group", "channel", or what the service calls a list.
    QString type;
    QString search;
    /// The service reads them from the messenger anew.
    bool refresh = false;
};

/// The service's operations on messengers, by their keys, and on their chats.
class PlatformService {
public:
    explicit PlatformService(std::shared_ptr<NetworkService> network);

    QCoro::Task<ServiceResult<IndexResponse>> index();
    QCoro::Task<ServiceResult<ShowResponse>> show(QString name);

    /// The value is a bot's token or an account's phone number; a Rubika account may need its pass
    /// key.
    QCoro::Task<ServiceResult<StoreResponse>> store(
        QString name, QString value, QString passKey = {});
    QCoro::Task<ServiceResult<UpdateResponse>> update(QString name, bool isOn);
    QCoro::Task<ServiceResult<CompressionResponse>> compressVideos(QString name, bool isOn);
    QCoro::Task<ServiceResult<DestroyResponse>> destroy(QString name);

    QCoro::Task<ServiceResult<ShowResponse>> splusVerify(QString code);
    QCoro::Task<ServiceResult<ShowResponse>> rubikaPlusVerify(QString code);
    QCoro::Task<ServiceResult<ShowResponse>> eitaaAccountVerify(QString value, bool isPassword);

    QCoro::Task<ServiceResult<ShowResponse>> checkWhatsappConnection();
    /// By "qr" or "phone"; the latter needs the number.
    QCoro::Task<ServiceResult<ShowResponse>> connectWhatsapp(QString method, QString phone);
    QCoro::Task<ServiceResult<ChannelRepliesResponse>> replyInChannels(bool isOn);

    QCoro::Task<ServiceResult<ShowResponse>> repairBot(QString name);
    QCoro::Task<ServiceResult<BotLogsResponse>> getBotLogs(QString name);
    /// Chats that could not be registered lately; empty also when the service can't say.
    QCoro::Task<QList<BotLog>> getRecentRegisterLogs(
        QString name, std::chrono::milliseconds window);

    /// The chats of the WhatsApp account.
    QCoro::Task<ServiceResult<ShowChatResponse>> showChats(ChatQuery query);
    QCoro::Task<ServiceResult<ShowChatResponse>> showSplus(ChatQuery query);
    QCoro::Task<ServiceResult<ShowChatResponse>> showRubikaPlus(ChatQuery query);
    /// Without a cursor, the first page. One that doesn't lead on is refused.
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
