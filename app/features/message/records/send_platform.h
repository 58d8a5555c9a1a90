#pragma once

#include "common/answer.h"
#include "features/message/records/message.h"
#include "features/platform_data/chat.h"

namespace palindorvex::message {

/// A chat that can receive a message.
struct SendMessageChat {
    int id = 0;
    QString title;
    /// "publication", "channel", "group" or "private".
    QString type;
    QString avatarUrl;
    /// The next message goes there.
    bool isSelected = false;
    bool canSend = true;
    QString cannotSendReason;
    /// Instagram: "feed", "story", "reel", "note", "direct" or "broadcast".
    QString destinationKind;
    platform::JsonMap destinationOptions;
    std::optional<platform::InstagramCapabilities> capabilities;
    /// What the chat's signature adds to a text and to a caption, in characters.
    int signatureTextLength = 0;
    int signatureCaptionLength = 0;
    QString signature;
    /// The chat's text replacements, as the service sent them.
    QList<Json> replacements;
    bool operator==(const SendMessageChat&) const = default;
};

/// A messenger with its chats; while a message goes out, also how that fares there.
struct SendMessagePlatform {
    /// The messenger's key.
    QString name;
    /// Whether sending is on; nothing when the messenger isn't connected.
    std::optional<bool> status;
    QList<SendMessageChat> chats;
    /// The largest files it takes, in kilobytes; videos have a limit of their own where it is set.
    std::optional<int> maxUploadSize;
    std::optional<int> maxVideoUploadSize;

    // The message on its way; nothing until the service has said something.
    std::optional<Delivery> sendStatus;
    QString sendStatusMessage;
    std::optional<int> successCount;
    std::optional<int> failedCount;

    int selectedCount() const;
    bool isChosen() const { return selectedCount() > 0; }
    void forgetProgress();
    bool operator==(const SendMessagePlatform&) const = default;
};

using IndexChatResponse = Answer<QList<SendMessagePlatform>>;

// The choice of recipients. A chat that takes no messages is never chosen.

/// Names a chat across messengers: "bale:42".
QString chatKey(const SendMessagePlatform& platform, const SendMessageChat& chat);
/// The chosen chats' keys, in the order shown.
QStringList selectedChatKeys(const QList<SendMessagePlatform>& platforms);
/// Whether to choose a chat, or nothing to leave it as it is.
using ChatChoice
    = std::function<std::optional<bool>(const SendMessagePlatform&, const SendMessageChat&)>;
void selectChats(QList<SendMessagePlatform>& platforms, const ChatChoice& choice);

/// Shows how the message that was sent last stands now.
void showDelivery(QList<SendMessagePlatform>& platforms, const Message& message);

}

namespace palindorvex {

template <> struct Schema<message::SendMessageChat> {
    using Chat = message::SendMessageChat;
    static constexpr auto name = "SendMessageChat";
    static constexpr auto fields = std::tuple {
        required("id", &Chat::id),
        required("title", &Chat::title),
        required("type", &Chat::type),
        optional("avatar_url", &Chat::avatarUrl),
        optional("is_selected", &Chat::isSelected),
        optional("can_send", &Chat::canSend),
        optional("cannot_send_reason", &Chat::cannotSendReason),
        optional("destination_kind", &Chat::destinationKind),
        optional("destination_options", &Chat::destinationOptions),
        optional("capabilities", &Chat::capabilities),
        optional("signature_text_length", &Chat::signatureTextLength),
        optional("signature_caption_length", &Chat::signatureCaptionLength),
        optional("signature", &Chat::signature),
        optional("replacements", &Chat::replacements),
    };
};

template <> struct Schema<message::SendMessagePlatform> {
    using Platform = message::SendMessagePlatform;
    static constexpr auto name = "SendMessagePlatform";
    static constexpr auto fields = std::tuple {
        required("name", &Platform::name),
        optional("status", &Platform::status),
        optional("chats", &Platform::chats),
        optional("max_upload_size", &Platform::maxUploadSize),
        optional("max_video_upload_size", &Platform::maxVideoUploadSize),
        optional("send_status", &Platform::sendStatus),
        optional("send_status_message", &Platform::sendStatusMessage),
        optional("success_count", &Platform::successCount),
        optional("failed_count", &Platform::failedCount),
    };
};

}
