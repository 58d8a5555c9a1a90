#pragma once

#include "features/platform_data/json_map.h"

#include <QObject>

namespace palindorvex::platform {

/// What an Instagram destination takes.
struct InstagramCapabilities {
    QStringList formats;
    std::optional<int> textLimit;
    std::optional<int> albumMaxItems;
    bool operator==(const InstagramCapabilities&) const = default;
};

/// A text that is changed in every message to the chat.
struct ChatReplacement {
    QString from;
    /// In the service's markdown.
    QString to;
    /// "text" anywhere, "word" only whole words, "regex" a regular expression.
    QString match = "text";
    bool caseSensitive = true;
    bool operator==(const ChatReplacement&) const = default;
};

/// Where the signature stands and which messages get it.
struct ChatSignatureOptions {
    /// "bottom" or "top".
    QString position = "bottom";
    /// "newline", "blank_line", "line" (a divider) or "none".
    QString separator = "newline";
    /// "all", "text" or "caption".
    QString applyTo = "all";
    bool operator==(const ChatSignatureOptions&) const = default;
};

/// A chat that the user sends to.
struct Chat {
    Q_GADGET
    Q_PROPERTY(qint64 id MEMBER id)
    Q_PROPERTY(QString title MEMBER title)
    Q_PROPERTY(QString username MEMBER username)
    Q_PROPERTY(QString avatarUrl MEMBER avatarUrl)
    Q_PROPERTY(QString type MEMBER type)
    Q_PROPERTY(bool canSend MEMBER canSend)
    Q_PROPERTY(bool canReceive MEMBER canReceive)
    Q_PROPERTY(QString role MEMBER role)
    Q_PROPERTY(QString cannotSendReason MEMBER cannotSendReason)
    Q_PROPERTY(QString cannotReceiveReason MEMBER cannotReceiveReason)
    Q_PROPERTY(QString destinationKind MEMBER destinationKind)
public:
    qint64 id = 0;
    QString title;
    QString username;
    QString avatarUrl;
    /// "channel", "group" or "private"; "publication" for a place to publish on Instagram.
    QString type;
    QString status;
    bool canSend = true;
    bool canReceive = true;
    /// "owner", "admin", "member", "subscriber" or "contact".
    QString role;
    QString cannotSendReason;
    QString cannotReceiveReason;
    /// Instagram: "feed", "story", "reel", "note", "direct" or "broadcast".
    QString destinationKind;
    /// Instagram: "enabled", "audience", "media_only_acknowledged".
    JsonMap destinationOptions;
    std::optional<InstagramCapabilities> capabilities;
    QList<ChatReplacement> replacements;
    /// In the service's markdown.
    QString signature;
    ChatSignatureOptions signatureOptions;
    /// The replacements and the signature are kept but not applied.
    bool extrasPaused = false;
    bool operator==(const Chat&) const = default;
};

/// A chat of a linked account that the user may pick.
struct WhatsappChat {
    Q_GADGET
    Q_PROPERTY(QString value MEMBER value)
    Q_PROPERTY(QString title MEMBER title)
    Q_PROPERTY(QString type MEMBER type)
    Q_PROPERTY(bool alreadyAdded MEMBER alreadyAdded)
    Q_PROPERTY(bool selectable MEMBER selectable)
    Q_PROPERTY(bool canSend MEMBER canSend)
    Q_PROPERTY(bool canReceive MEMBER canReceive)
    Q_PROPERTY(QString cannotSendReason MEMBER cannotSendReason)
    Q_PROPERTY(QString cannotReceiveReason MEMBER cannotReceiveReason)
public:
    /// Names the chat on its messenger; sent back to add it.
    QString value;
    QString title;
    QString type;
    std::optional<int> membersCount;
    std::optional<bool> isAdmin;
    QString role;
    /// Only administrators post.
    bool announce = false;
    bool canSend = false;
    bool canReceive = false;
    QString cannotReceiveReason;
    QString cannotSendReasonCode;
    QString cannotSendReason;
    bool alreadyAdded = false;
    QString communityRole;
    bool selectable = true;
    bool notifiesAllMembers = false;
    bool operator==(const WhatsappChat&) const = default;
};

/// A chat that was looked up before it is added.
struct PreviewChat {
    Q_GADGET
    Q_PROPERTY(QString identifier MEMBER identifier)
    Q_PROPERTY(QString title MEMBER title)
    Q_PROPERTY(QString type MEMBER type)
    Q_PROPERTY(QString username MEMBER username)
    Q_PROPERTY(bool alreadyExists MEMBER alreadyExists)
    Q_PROPERTY(bool canSend MEMBER canSend)
    Q_PROPERTY(bool canReceive MEMBER canReceive)
    Q_PROPERTY(QString cannotSendReason MEMBER cannotSendReason)
    Q_PROPERTY(QString cannotReceiveReason MEMBER cannotReceiveReason)
    Q_PROPERTY(QString role MEMBER role)
public:
    QString identifier;
    QString title;
    QString type;
    QString username;
    std::optional<int> membersCount;
    bool alreadyExists = false;
    bool canSend = true;
    bool canReceive = true;
    QString cannotSendReason;
    QString cannotReceiveReason;
    QString role;
    bool operator==(const PreviewChat&) const = default;
};

}

namespace palindorvex {

template <> struct Schema<platform::InstagramCapabilities> {
    using Capabilities = platform::InstagramCapabilities;
    static constexpr auto name = "InstagramCapabilities";
    static constexpr auto fields = std::tuple { optional("formats", &Capabilities::formats),
        optional("text_limit", &Capabilities::textLimit),
        optional("album_max_items", &Capabilities::albumMaxItems) };
    /// Keeps only the formats that are texts.
    static Json prepare(const Json& json);
};

template <> struct Schema<platform::ChatReplacement> {
    using Replacement = platform::ChatReplacement;
    static constexpr auto name = "ChatReplacement";
    static constexpr auto fields = std::tuple { required("from", &Replacement::from),
        required("to", &Replacement::to), optional("match", &Replacement::match),
        optional("case_sensitive", &Replacement::caseSensitive) };
};

template <> struct Schema<platform::ChatSignatureOptions> {
    using Options = platform::ChatSignatureOptions;
    static constexpr auto name = "ChatSignatureOptions";
    static constexpr auto fields = std::tuple { optional("position", &Options::position),
        optional("separator", &Options::separator), optional("apply_to", &Options::applyTo) };
};

template <> struct Schema<platform::Chat> {
    using Chat = platform::Chat;
    static constexpr auto name = "Chat";
    static constexpr auto fields = std::tuple {
        required("id", &Chat::id),
        required("title", &Chat::title),
        optional("username", &Chat::username),
        optional("avatar_url", &Chat::avatarUrl),
        required("type", &Chat::type),
        required("status", &Chat::status),
        optional("can_send", &Chat::canSend),
        optional("can_receive", &Chat::canReceive),
        optional("role", &Chat::role),
        optional("cannot_send_reason", &Chat::cannotSendReason),
        optional("cannot_receive_reason", &Chat::cannotReceiveReason),
        optional("destination_kind", &Chat::destinationKind),
        optional("destination_options", &Chat::destinationOptions),
        optional("capabilities", &Chat::capabilities),
        optional("replacements", &Chat::replacements),
        optional("signature", &Chat::signature),
        optional("signature_options", &Chat::signatureOptions),
        optional("extras_paused", &Chat::extrasPaused),
    };
};

template <> struct Schema<platform::WhatsappChat> {
    using Chat = platform::WhatsappChat;
    static constexpr auto name = "WhatsappChat";
    static constexpr auto fields = std::tuple {
        required("jid", &Chat::value),
        required("title", &Chat::title),
        required("type", &Chat::type),
        optional("members_count", &Chat::membersCount),
        optional("is_admin", &Chat::isAdmin),
        optional("role", &Chat::role),
        optional("announce", &Chat::announce),
        optional("can_send", &Chat::canSend),
        optional("can_receive", &Chat::canReceive),
        optional("cannot_receive_reason", &Chat::cannotReceiveReason),
        optional("cannot_send_reason_code", &Chat::cannotSendReasonCode),
        optional("cannot_send_reason", &Chat::cannotSendReason),
        optional("already_added", &Chat::alreadyAdded),
        optional("community_role", &Chat::communityRole),
        optional("selectable", &Chat::selectable),
        optional("notifies_all_members", &Chat::notifiesAllMembers),
    };
};

template <> struct Schema<platform::PreviewChat> {
    using Chat = platform::PreviewChat;
    static constexpr auto name = "PreviewChat";
    static constexpr auto fields = std::tuple {
        required("identifier", &Chat::identifier),
        required("title", &Chat::title),
        required("type", &Chat::type),
        optional("username", &Chat::username),
        optional("members_count", &Chat::membersCount),
        required("already_exists", &Chat::alreadyExists),
        optional("can_send", &Chat::canSend),
        optional("can_receive", &Chat::canReceive),
        optional("cannot_send_reason", &Chat::cannotSendReason),
        optional("cannot_receive_reason", &Chat::cannotReceiveReason),
        optional("role", &Chat::role),
    };
};

}
