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
    Q_PROPERTY(QString pairingCode MEMBER pairingCode)
    Q_PROPERTY(QString rubikaPlusPhone MEMBER rubikaPlusPhone)
    Q_PROPERTY(QString splusPhone MEMBER splusPhone)
public:
    /// The directory, in the order in which it is shown.
    QList<IndexPlatform> platforms;
    /// The messengers that were opened, by their keys.
    QMap<QString, Platform> details;

    /// The code to type into WhatsApp.
    QString pairingCode;
    /// The phone numbers to which a sign-in code was sent.
    QString rubikaPlusPhone;
    QString splusPhone;

    AccountChatsByType whatsappChatsByType;
    AccountChatsByType rubikaPlusChatsByType;
    AccountChatsByType splusChatsByType;
    AccountChatsByType eitaaAccountChatsByType;

    /// The events of each bot, by its messenger.
    QMap<QString, QList<BotLog>> botLogs;

    /// The lists of that account messenger, or null for any other one.
    AccountChatsByType* accountChats(const QString& name);
    const AccountChatsByType* accountChats(const QString& name) const;

    bool operator==(const PlatformState&) const = default;
};

}
