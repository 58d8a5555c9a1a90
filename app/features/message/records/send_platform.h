#pragma once

#include "common/answer.h"
#include "features/message/records/message.h"
#include "features/platform_data/chat.h"

namespace palindorvex::message {

/// A chat that can receive a message.
struct SendMessageChat {
    qint64 id = 0;
    QString title;
    /// What the chat is: "publication", "channel", "group" or "private".
    QString type;
    QString avatarUrl;
    bool canSend = true;
    QString cannotSendReason;
    /// Where on Instagram the message goes: "feed", "story", "reel", "note", "direct" or
    /// "broadcast"; empty on other messengers.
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

/// A messenger with chats that can receive a message.
struct SendMessagePlatform {
    /// The messenger's key.
    QString name;
    /// Whether sending is on; nothing when the messenger isn't connected.
    std::optional<bool> status;
    QList<SendMessageChat> chats;
    /// The largest files that the messenger takes, in kilobytes; videos have a limit of their own
    /// where it is set.
    std::optional<int> maxUploadSize;
    std::optional<int> maxVideoUploadSize;

    /// The largest file that the messenger takes, in kilobytes; nothing when there is no limit.
    std::optional<int> uploadLimit(bool isVideo) const
    {
        return isVideo && maxVideoUploadSize ? maxVideoUploadSize : maxUploadSize;
    }
    bool operator==(const SendMessagePlatform&) const = default;
};

using IndexChatResponse = Answer<QList<SendMessagePlatform>>;

/// The keys of all chats in the order shown. "bale:42" names a chat among those of all messengers.
QStringList chatKeys(const QList<SendMessagePlatform>& platforms);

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
    };
};

}
