#pragma once

#include "features/platform_data/platform.h"

#include <QtQml/qqmlregistration.h>

namespace palindorvex::platform {

/// One kind of an account's chats, as far as they were loaded.
struct AccountChats {
    QList<WhatsappChat> chats;
    /// What was searched for when they were loaded.
    QString search;

    // Only an Eitaa account's chats come by pages.
    bool hasMore = false;
    QString cursor;

    bool operator==(const AccountChats&) const = default;
};
/// "private", "group", "channel", or what the service calls a list.
using AccountChatsByType = QMap<QString, AccountChats>;

/// What the client knows of the user's messengers.
///
/// A text is empty while there is none.
struct PlatformState {
    Q_GADGET
    QML_VALUE_TYPE(platformState)
    Q_PROPERTY(QList<palindorvex::platform::IndexPlatform> platforms MEMBER platforms)
    Q_PROPERTY(bool hasPlatform READ hasPlatform)
    Q_PROPERTY(palindorvex::platform::Platform platform READ shownPlatform)
    Q_PROPERTY(bool hasChatPreview READ hasChatPreview)
    Q_PROPERTY(palindorvex::platform::PreviewChat chatPreview READ shownChatPreview)
    Q_PROPERTY(QString pairingCode MEMBER pairingCode)
    Q_PROPERTY(QString rubikaPlusPhone MEMBER rubikaPlusPhone)
    Q_PROPERTY(QString splusPhone MEMBER splusPhone)
    Q_PROPERTY(QList<palindorvex::platform::BotLog> botLogs MEMBER botLogs)
public:
    /// The directory, in the order in which it is shown.
    QList<IndexPlatform> platforms;
    /// The detail of the messenger that was shown last, never of another one.
    std::optional<Platform> platform;
    /// The chat that was looked up to be added.
    std::optional<PreviewChat> chatPreview;

    /// The code to type into WhatsApp.
    QString pairingCode;
    /// The phone numbers to which a sign-in code was sent.
    QString rubikaPlusPhone;
    QString splusPhone;

    AccountChatsByType whatsappChatsByType;
    AccountChatsByType rubikaPlusChatsByType;
    AccountChatsByType splusChatsByType;
    AccountChatsByType eitaaAccountChatsByType;

    /// The events of the bot of `botLogsPlatform`.
    QList<BotLog> botLogs;
    QString botLogsPlatform;

    /// The lists of that account messenger, or null for any other one.
    AccountChatsByType* accountChats(const QString& name);
    const AccountChatsByType* accountChats(const QString& name) const;

    bool hasPlatform() const { return platform.has_value(); }
    Platform shownPlatform() const { return platform.value_or(Platform()); }
    bool hasChatPreview() const { return chatPreview.has_value(); }
    PreviewChat shownChatPreview() const { return chatPreview.value_or(PreviewChat()); }

    bool operator==(const PlatformState&) const = default;
};

}
