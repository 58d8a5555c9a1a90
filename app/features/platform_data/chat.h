#pragma once

#include "features/platform_data/json_map.h"

#include <QObject>

namespace palindorvex::platform {

/// What can be published at an Instagram destination.
struct InstagramCapabilities {
    QStringList formats;
    std::optional<int> textLimit;
    std::optional<int> albumMaxItems;
    bool operator==(const InstagramCapabilities&) const = default;
};

/// A text that the service replaces in every message to a chat.
struct ChatReplacement {
    QString from;
    /// The new text, in the service's markdown.
    QString to;
    /// How `from` is searched for: "text" anywhere, "word" as whole words only, "regex" as a
    /// regular expression.
    QString match = "text";
    bool caseSensitive = true;
    bool operator==(const ChatReplacement&) const = default;
};

/// Where a chat's signature stands, and which messages get it.
struct ChatSignatureOptions {
    /// The end of the message at which the signature stands: "bottom" or "top".
    QString position = "bottom";
    /// The gap before the signature: "newline", "blank_line", "line" (a divider) or "none".
    QString separator = "newline";
    /// Which messages get the signature: "all", "text" (text alone) or "caption" (with media).
    QString applyTo = "all";
    bool operator==(const ChatSignatureOptions&) const = default;
};

/// A chat that the user has saved, to send to it or to forward from it.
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
    /// The type of chat: "channel", "group" or "private"; "publication" for a place to publish on
    /// Instagram.
    QString type;
    QString status;
    bool canSend = true;
    bool canReceive = true;
    /// The user's role in the chat: "owner", "admin", "member", "subscriber" or "contact".
    QString role;
    QString cannotSendReason;
    QString cannotReceiveReason;
    /// The kind of an Instagram destination: "feed", "story", "reel", "note", "direct" or
    /// "broadcast".
    QString destinationKind;
    /// How an Instagram destination is published to, with the keys "enabled", "audience" and
    /// "media_only_acknowledged".
    JsonMap destinationOptions;
    std::optional<InstagramCapabilities> capabilities;
    QList<ChatReplacement> replacements;
    /// The signature in the service's markdown; empty when there is none.
    QString signature;
    ChatSignatureOptions signatureOptions;
    /// Whether the replacements and the signature are kept, but not applied at the moment.
    bool extrasPaused = false;
    bool operator==(const Chat&) const = default;
};

/// A chat in one of the user's linked accounts, which they can add. Despite its name, this record
/// is for all messengers.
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
    /// The chat's identifier at its messenger, by which the service adds it.
    QString value;
    QString title;
    QString type;
    std::optional<int> membersCount;
    std::optional<bool> isAdmin;
    QString role;
    /// Whether only administrators can post in the chat.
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

/// A chat that was looked up by its link, name or number, before the user adds it.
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
    /// Drops formats that are not texts, as the record could not be read with them.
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
