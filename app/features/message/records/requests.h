#pragma once

#include "common/answer.h"

#include <QtQml/qqmlregistration.h>

namespace palindorvex::message {

/// A file of an album, as the service takes it.
struct AlbumItem {
    qint64 mediaId = 0;
    /// What the file is: "photo", "video", "audio" or "document".
    QString type;
    bool operator==(const AlbumItem&) const = default;
};

/// A new message as the service takes it.
struct StoreRequest {
    /// The text in the service's markdown; nothing for a poll.
    std::optional<QString> content;
    std::optional<qint64> mediaId;
    /// When the message goes out, as sendTimeText writes it; nothing when it goes out now.
    std::optional<QString> sendAt;
    /// The ids of the chats, such as "12,5"; nothing for a chat room, whose chats the service
    /// knows.
    std::optional<QString> chats;
    std::optional<qint64> chatRoomId;
    std::optional<qint64> replyTo;
    std::optional<QList<AlbumItem>> albumItems;
    /// True when the attachment goes out as a document; otherwise nothing.
    std::optional<bool> forceDocument;
    bool splitLongMessages = false;
    bool splitLongCaptions = false;
    std::optional<Json> poll;
    /// Whether the chats' signatures and text replacements apply. Without a value, the service
    /// decides.
    std::optional<bool> applySignature;
    std::optional<bool> applyReplacements;
    bool operator==(const StoreRequest&) const = default;
};

/// Which messages are wanted, and which page of them.
struct IndexRequest {
    int page = 1;
    int perPage = 10;
    std::optional<QString> search;
    /// The kind of the messages, such as "scheduled"; see MessageKindFilter.
    std::optional<QString> status;
    std::optional<qint64> chatRoomId;
    /// The first and last day on which the messages go out, such as "1403-02-09".
    std::optional<QString> sentFrom;
    std::optional<QString> sentUntil;
    /// Whether the messages come with those that they answer.
    bool withReply = false;
};

/// The user's wishes for a text that the service rewrites. The rewrite sheets offer the choices in
/// this order.
struct RefineRequest {
    Q_GADGET
    QML_VALUE_TYPE(refineRequest)
    Q_PROPERTY(QString text MEMBER text)
    Q_PROPERTY(QString length MEMBER length)
    Q_PROPERTY(QString tone MEMBER tone)
    Q_PROPERTY(QString domain MEMBER domain)
    Q_PROPERTY(QString style MEMBER style)
    Q_PROPERTY(bool emoji MEMBER emoji)
    Q_PROPERTY(bool hashtag MEMBER hashtag)
    Q_PROPERTY(bool callToAction MEMBER callToAction)
    Q_PROPERTY(bool boldKeyWords MEMBER boldKeyWords)
public:
    QString text;
    /// The length of the new text: "short", "medium" or "long".
    QString length = "medium";
    /// The tone of the new text: "formal", "informal", "friendly" or "authoritative".
    QString tone = "formal";
    /// What the text is about: "general", "news", "educational", "promotional", "entertainment",
    /// "sports", "economic", "tech" or "health".
    QString domain = "general";
    /// The style of the new text: "informative", "motivational", "entertaining" or "storytelling".
    QString style = "informative";
    bool emoji = false;
    bool hashtag = false;
    bool callToAction = false;
    bool boldKeyWords = false;
    bool operator==(const RefineRequest&) const = default;
};

struct AiMessage {
    QString text;
    bool operator==(const AiMessage&) const = default;
};

using AiResponse = Answer<AiMessage, StatusKey::DefaultsToTrue>;

}

namespace palindorvex {

template <> struct Schema<message::AlbumItem> {
    using Item = message::AlbumItem;
    static constexpr auto name = "AlbumItem";
    static constexpr auto fields
        = std::tuple { required("media_id", &Item::mediaId), required("type", &Item::type) };
};

template <> struct Schema<message::StoreRequest> {
    using Request = message::StoreRequest;
    static constexpr auto name = "StoreRequest";
    static constexpr auto fields = std::tuple {
        optional("content", &Request::content),
        optional("media_id", &Request::mediaId),
        optional("send_at", &Request::sendAt),
        omitted("chats", &Request::chats),
        omitted("chat_room_id", &Request::chatRoomId),
        optional("reply_to", &Request::replyTo),
        optional("album_items", &Request::albumItems),
        optional("force_document", &Request::forceDocument),
        optional("split_long_messages", &Request::splitLongMessages),
        optional("split_long_captions", &Request::splitLongCaptions),
        omitted("poll", &Request::poll),
        omitted("apply_signature", &Request::applySignature),
        omitted("apply_replacements", &Request::applyReplacements),
    };
};

template <> struct Schema<message::RefineRequest> {
    using Request = message::RefineRequest;
    static constexpr auto name = "RefineRequest";
    static constexpr auto fields = std::tuple {
        required("text", &Request::text),
        required("length", &Request::length),
        required("tone", &Request::tone),
        required("domain", &Request::domain),
        required("style", &Request::style),
        required("emoji", &Request::emoji),
        required("hashtag", &Request::hashtag),
        required("call_to_action", &Request::callToAction),
        required("bold_key_words", &Request::boldKeyWords),
    };
};

template <> struct Schema<message::AiMessage> {
    static constexpr auto name = "AiMessage";
    static constexpr auto fields = std::tuple { required("text", &message::AiMessage::text) };
};

}
