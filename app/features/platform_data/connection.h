#pragma once

#include "features/platform_data/json_map.h"

#include <QObject>

namespace palindorvex::platform {

// A text that the service leaves out is empty.

/// The account behind a linked messenger.
struct WhatsappAccount {
    QString id;
    QString username;
    QString fullname;
    QString displayName;
    QString phone;
    bool operator==(const WhatsappAccount&) const = default;
};

/// How the link to a messenger is doing; despite its name, of every kind of messenger.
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
    /// For the user, shown as sent.
    QString reason;
    /// What the service advises: "reconnect", "restart_pairing", "retry_status", "wait", …
    QString nextAction;
    std::optional<QDateTime> checkedAt;
    /// When the WhatsApp QR code or pairing code ends.
    std::optional<QDateTime> challengeExpiresAt;
    /// When a pending Instagram sign-in ends, in seconds since 1970.
    std::optional<qint64> pendingExpiresAt;
    std::optional<WhatsappAccount> account;
    QString auth;
    QString transport;
    QString recovery;
    std::optional<bool> canReceive;
    /// WhatsApp: whether a reply to a channel's post also stands in the channel.
    std::optional<bool> channelReplies;
    JsonMap metadata;

    bool shouldContactSupport() const { return nextAction == "contact_support"; }
    bool canRetryStatus() const { return nextAction == "retry_status"; }
    bool canRestartPairing() const { return nextAction == "restart_pairing"; }
    bool shouldWait() const { return nextAction == "wait"; }
    bool isTemporaryBan() const { return reasonCode == "temporary_ban"; }
    /// The account has to sign in again.
    bool needsReconnect() const;

    /// An Eitaa account is bound to this link, and its phone number can't change any more.
    bool eitaaPhoneLocked() const;
    bool eitaaCanReceive() const;

    bool instagramOfficial() const { return metadata.text("method") == "official"; }
    /// Only a plain no closes the official sign-in.
    bool instagramOfficialAvailable() const
    {
        const auto* isAvailable = metadata.value("official_available");
        return !isAvailable || *isAvailable != Json(false);
    }

    bool operator==(const WhatsappConnection&) const = default;
};

/// How a bot is doing, in the detail of its messenger.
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

/// The object as it can be read: metadata is an object, and an account's own session says whether
/// it is connected.
Json normalizePlatformConnectionJson(const Json& connection);

/// The name without the blanks around it; empty for one that WhatsApp made up, such as "wa_u123".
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
