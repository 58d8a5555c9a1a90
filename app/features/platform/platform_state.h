#pragma once

#include "features/platform_data/platform.h"

#include <QtQml/qqmlregistration.h>

namespace palindorvex::platform {

/// The chats of one type in an account, as far as they were loaded.
struct AccountChats {
    QList<WhatsappChat> chats;
    /// What was searched for when they were loaded.
    QString search;

    // Whether there is another page, and its cursor. Only an Eitaa account's chats come by pages.
    bool hasMore = false;
    QString cursor;

    bool operator==(const AccountChats&) const = default;
};
/// An account's lists of chats, by the `type` of their ChatQuery.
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

    /// The lists of that messenger's account; null when it has none.
    AccountChatsByType* accountChats(const QString& name);
    const AccountChatsByType* accountChats(const QString& name) const;

    bool operator==(const PlatformState&) const = default;
};

}
