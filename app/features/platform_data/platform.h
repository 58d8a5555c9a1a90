#pragma once

#include "common/answer.h"
#include "features/platform_data/chat.h"
#include "features/platform_data/connection.h"

#include <QUrl>

#include <functional>

namespace palindorvex::platform {

// A messenger is named by its key, such as "telegram". platform_config.cpp lists the keys.

/// The largest video that a messenger plays, and whether larger ones are compressed for it.
struct VideoCompression {
    qint64 videoBytes = 0;
    bool enabled = true;
    bool operator==(const VideoCompression&) const = default;
};

/// One messenger in the directory, which lists them all with how each is doing.
struct IndexPlatform {
    Q_GADGET
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(bool isLinked READ isLinked)
    Q_PROPERTY(bool isSending READ isSending)
    Q_PROPERTY(QString username MEMBER username)
    Q_PROPERTY(QString fullname MEMBER fullname)
    Q_PROPERTY(QString avatarUrl MEMBER avatarUrl)
    Q_PROPERTY(QString accountLabel MEMBER accountLabel)
public:
    QString name;
    /// Whether sending is on; nothing when no bot or account is linked.
    std::optional<bool> status;
    QString username;
    QString fullname;
    QString avatarUrl;
    std::optional<int> channelsCount;
    std::optional<int> groupsCount;
    std::optional<int> usersCount;
    std::optional<WhatsappConnection> connection;
    std::optional<int> chatsCount;
    /// The linked phone number, or the page's user name on Instagram.
    QString accountLabel;
    std::optional<FileLimits> fileLimits;
    std::optional<VideoCompression> videoCompression;

    /// Whether the user has connected a bot or an account to the messenger, working or not.
    bool isLinked() const;
    bool isSending() const { return status.value_or(false); }
    bool operator==(const IndexPlatform&) const = default;
};

/// The sign-in of an Eitaa account that is under way.
struct EitaaAccountLogin {
    /// What the sign-in waits for: "awaiting_password" for the two-step password, anything else for
    /// the code.
    QString state;
    QString delivery;
    std::optional<QDateTime> expiresAt;
    bool operator==(const EitaaAccountLogin&) const = default;
};

/// One messenger in detail, with its chats.
struct Platform {
    Q_GADGET
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(bool isLinked READ isLinked)
    Q_PROPERTY(bool isSending READ isSending)
    Q_PROPERTY(QString username MEMBER username)
    Q_PROPERTY(QString fullname MEMBER fullname)
    Q_PROPERTY(QString avatarUrl MEMBER avatarUrl)
    Q_PROPERTY(QUrl qrcodePicture READ qrcodePicture)
    Q_PROPERTY(QString phone MEMBER phone)
    Q_PROPERTY(int botLogCount MEMBER botLogCount)
    Q_PROPERTY(bool passKeyRequired MEMBER passKeyRequired)
    Q_PROPERTY(bool passKeyInvalid MEMBER passKeyInvalid)
    Q_PROPERTY(palindorvex::platform::WhatsappConnection connection READ health)
public:
    /// The messenger's key; empty while the detail is not known.
    QString name;
    QString username;
    QString fullname;
    /// The bot's token, or the account's phone number.
    QString value;
    QString avatarUrl;
    /// Whether sending is on; nothing when no bot or account is linked.
    std::optional<bool> status;
    /// The saved chats; nothing when the service's answer had no list of them.
    std::optional<QList<Chat>> chats;
    /// The picture of the WhatsApp QR code, as base64.
    QString qrcode;
    QString qrCode;
    QString pairingCode;
    QString connectionState;
    /// How many events of the bot the user hasn't read yet.
    int botLogCount = 0;
    QString phone;
    std::optional<EitaaAccountLogin> login;
    /// Whether the Rubika account asks for its pass key before it sends a code.
    bool passKeyRequired = false;
    bool passKeyInvalid = false;
    std::optional<WhatsappConnection> connection;
    std::optional<BotConnection> botConnection;

    bool isLinked() const { return status.has_value(); }
    bool isSending() const { return status.value_or(false); }
    /// The link's health; that of an unlinked messenger when the answer had none.
    WhatsappConnection health() const { return connection.value_or(WhatsappConnection()); }
    /// The QR code as an address that an Image shows; empty when there is none.
    QUrl qrcodePicture() const;

    /// Whether this is a Soroush Plus or Rubika account whose session has ended.
    bool accountSignedOut() const;
    bool hasLinkedEitaaAccount() const;
    bool eitaaNeedsReconnect() const;
    bool operator==(const Platform&) const = default;
};

/// One event of a bot: a chat that could not be registered.
struct BotLog {
    Q_GADGET
    Q_PROPERTY(qint64 id MEMBER id)
    Q_PROPERTY(QString chatIdentifier MEMBER chatIdentifier)
    Q_PROPERTY(QString chatTitle MEMBER chatTitle)
    Q_PROPERTY(QString error MEMBER errorFa)
    Q_PROPERTY(bool isRead MEMBER isRead)
    Q_PROPERTY(QString createdAt MEMBER createdAtFa)
public:
    qint64 id = 0;
    QString eventType = "register";
    QString chatIdentifier;
    QString chatTitle;
    /// Why the chat could not be registered, in the service's Persian words.
    QString errorFa;
    bool isRead = false;
    QString createdAtFa;
    bool operator==(const BotLog&) const = default;
};

/// The first row of that messenger, or null.
const IndexPlatform* findRow(const QList<IndexPlatform>& rows, const QString& name);

/// Runs the change on the first row of that messenger; false when there is none.
bool changeRow(QList<IndexPlatform>& rows, const QString& name,
    const std::function<void(IndexPlatform&)>& change);
/// Replaces the first row of the same messenger; false when there is none.
bool replaceRow(QList<IndexPlatform>& rows, const IndexPlatform& row);
/// Writes the status of a messenger into its row, and the connection and the numbers of chats where
/// `fresh` has them; false when the messenger has no row.
bool patchRow(QList<IndexPlatform>& rows, const IndexPlatform& fresh);

/// The directory row of a messenger, made from its detail.
IndexPlatform rowOf(const Platform& detail);

}

namespace palindorvex {

template <> struct Schema<platform::VideoCompression> {
    using Compression = platform::VideoCompression;
    static constexpr auto name = "VideoCompression";
    static constexpr auto fields = std::tuple { required("video_bytes", &Compression::videoBytes),
        optional("enabled", &Compression::enabled) };
};

template <> struct Schema<platform::IndexPlatform> {
    using Row = platform::IndexPlatform;
    static constexpr auto name = "IndexPlatform";
    static constexpr auto fields = std::tuple {
        required("name", &Row::name),
        optional("status", &Row::status),
        optional("username", &Row::username),
        optional("fullname", &Row::fullname),
        optional("avatar_url", &Row::avatarUrl),
        optional("channels_count", &Row::channelsCount),
        optional("groups_count", &Row::groupsCount),
        optional("users_count", &Row::usersCount),
        optional("connection", &Row::connection),
        optional("chats_count", &Row::chatsCount),
        optional("account_label", &Row::accountLabel),
        optional("file_limits", &Row::fileLimits),
        optional("video_compression", &Row::videoCompression),
    };
};

template <> struct Schema<platform::EitaaAccountLogin> {
    using Login = platform::EitaaAccountLogin;
    static constexpr auto name = "EitaaAccountLogin";
    static constexpr auto fields = std::tuple { optional("state", &Login::state),
        optional("delivery", &Login::delivery), optional("expires_at", &Login::expiresAt) };
    /// Drops a time that can't be read, so that the sign-in can go on without it.
    static Json prepare(const Json& json);
};

template <> struct Schema<platform::Platform> {
    using Platform = platform::Platform;
    static constexpr auto name = "Platform";
    static constexpr auto fields = std::tuple {
        optional("name", &Platform::name),
        optional("username", &Platform::username),
        optional("fullname", &Platform::fullname),
        optionalSecret("value", &Platform::value),
        optional("avatar_url", &Platform::avatarUrl),
        optional("status", &Platform::status),
        optional("chats", &Platform::chats),
        optionalSecret("qrcode", &Platform::qrcode),
        optionalSecret("qr_code", &Platform::qrCode),
        optionalSecret("pairing_code", &Platform::pairingCode),
        optional("state", &Platform::connectionState),
        optional("bot_log_count", &Platform::botLogCount),
        optional("phone", &Platform::phone),
        optional("login", &Platform::login),
        optional("pass_key_required", &Platform::passKeyRequired),
        optional("pass_key_invalid", &Platform::passKeyInvalid),
        optional("connection", &Platform::connection),
        optional("bot_connection", &Platform::botConnection),
    };
};

template <> struct Schema<platform::BotLog> {
    using Log = platform::BotLog;
    static constexpr auto name = "BotLog";
    static constexpr auto fields = std::tuple {
        required("id", &Log::id),
        optional("event_type", &Log::eventType),
        optional("chat_identifier", &Log::chatIdentifier),
        optional("chat_title", &Log::chatTitle),
        required("error_fa", &Log::errorFa),
        optional("is_read", &Log::isRead),
        optional("created_at_fa", &Log::createdAtFa),
    };
};

}
