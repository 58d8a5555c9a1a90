#pragma once

#include "features/platform_data/json_map.h"

#include <QObject>

namespace palindorvex::platform {

// A QString is empty where the service's answer has no such field.

/// The user's account at a linked messenger. Despite its name, this record is for all messengers.
struct WhatsappAccount {
    QString id;
    QString username;
    QString fullname;
    QString displayName;
    QString phone;
    bool operator==(const WhatsappAccount&) const = default;
};

/// How the link to a messenger is doing. Despite its name, this record is for all messengers.
struct WhatsappConnection {
    Q_GADGET
    Q_PROPERTY(QString state MEMBER state)
    Q_PROPERTY(bool connected MEMBER connected)
    Q_PROPERTY(QString reasonCode MEMBER reasonCode)
    Q_PROPERTY(QString reason MEMBER reason)
    Q_PROPERTY(QString nextAction MEMBER nextAction)
public:
    QString state = "unconfigured";
    bool connected = false;
    QString reasonCode;
    /// Why the link is in this state, in the service's words, which the user sees unchanged.
    QString reason;
    /// What the service advises: "reconnect", "restart_pairing", "retry_status", "wait", …
    QString nextAction;
    std::optional<QDateTime> checkedAt;
    /// When WhatsApp's QR code or pairing code expires.
    std::optional<QDateTime> challengeExpiresAt;
    /// When an Instagram sign-in that was begun expires, in seconds since 1970.
    std::optional<qint64> pendingExpiresAt;
    std::optional<WhatsappAccount> account;
    QString auth;
    QString transport;
    QString recovery;
    std::optional<bool> canReceive;
    /// Whether a reply to a post of a WhatsApp channel also stands in the channel.
    std::optional<bool> channelReplies;
    JsonMap metadata;

    bool shouldContactSupport() const { return nextAction == "contact_support"; }
    bool canRetryStatus() const { return nextAction == "retry_status"; }
    bool canRestartPairing() const { return nextAction == "restart_pairing"; }
    bool shouldWait() const { return nextAction == "wait"; }
    bool isTemporaryBan() const { return reasonCode == "temporary_ban"; }
    /// Whether the account has to sign in again.
    bool needsReconnect() const;

    /// Whether an Eitaa account is bound to this link, so that its phone number can't change.
    bool eitaaPhoneLocked() const;
    bool eitaaCanReceive() const;

    bool instagramOfficial() const { return metadata.text("method") == "official"; }
    /// Whether the official sign-in is offered: always, unless the service says false.
    bool instagramOfficialAvailable() const
    {
        const auto* isAvailable = metadata.value("official_available");
        return !isAvailable || *isAvailable != Json(false);
    }

    bool operator==(const WhatsappConnection&) const = default;
};

/// How a bot's connection to its messenger is doing.
struct BotConnection {
    QString state = "unconfigured";
    bool connected = false;
    QString reasonCode;
    QString reason;
    QString nextAction;
    std::optional<QDateTime> checkedAt;
    bool canReadAllGroupMessages = false;
    bool operator==(const BotConnection&) const = default;
};

/// The service's connection object in the form from which a WhatsappConnection is read: `metadata`
/// is an object, and `connected` follows from the account's session where the service tells of one.
Json normalizePlatformConnectionJson(const Json& connection);

/// The account's name without the blanks around it; empty for one that was made up, such as
/// "wa_u123".
QString whatsappAccountDisplayName(const QString& name);

}

namespace palindorvex {

template <> struct Schema<platform::WhatsappAccount> {
    using Account = platform::WhatsappAccount;
    static constexpr auto name = "WhatsappAccount";
    static constexpr auto fields = std::tuple { optional("id", &Account::id),
        optional("username", &Account::username), optional("fullname", &Account::fullname),
        optional("display_name", &Account::displayName), optional("phone", &Account::phone) };
};

template <> struct Schema<platform::WhatsappConnection> {
    using Connection = platform::WhatsappConnection;
    static constexpr auto name = "WhatsappConnection";
    static constexpr auto fields = std::tuple {
        optional("state", &Connection::state),
        optional("connected", &Connection::connected),
        optional("reason_code", &Connection::reasonCode),
        optional("reason", &Connection::reason),
        optional("next_action", &Connection::nextAction),
        optional("checked_at", &Connection::checkedAt),
        optional("challenge_expires_at", &Connection::challengeExpiresAt),
        optional("pending_expires_at", &Connection::pendingExpiresAt),
        optional("account", &Connection::account),
        optional("auth", &Connection::auth),
        optional("transport", &Connection::transport),
        optional("recovery", &Connection::recovery),
        optional("can_receive", &Connection::canReceive),
        optional("channel_replies", &Connection::channelReplies),
        optional("metadata", &Connection::metadata),
    };
    static Json prepare(const Json& json)
    {
        return platform::normalizePlatformConnectionJson(json);
    }
};

template <> struct Schema<platform::BotConnection> {
    using Connection = platform::BotConnection;
    static constexpr auto name = "BotConnection";
    static constexpr auto fields = std::tuple {
        optional("state", &Connection::state),
        optional("connected", &Connection::connected),
        optional("reason_code", &Connection::reasonCode),
        optional("reason", &Connection::reason),
        optional("next_action", &Connection::nextAction),
        optional("checked_at", &Connection::checkedAt),
        optional("can_read_all_group_messages", &Connection::canReadAllGroupMessages),
    };
};

}
