#pragma once

#include "features/platform_data/platform.h"

#include <QSet>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::platform {

/// One kind of an account's chats, as far as they were loaded.
struct AccountChats {
    QList<WhatsappChat> chats;
    /// The chats are those of some answer, even if there are none.
    bool isLoaded = false;
    /// Why the last load failed; empty when it didn't.
    QString error;
    /// The load that is under way; 0 when there is none.
    quint64 load = 0;

    // Only an Eitaa account's chats come by pages.
    bool hasMore = false;
    QString cursor;
    QString search;

    bool isLoading() const { return load != 0; }
    bool operator==(const AccountChats&) const = default;
};
/// "private", "group", "channel", or what the service calls a list.
using AccountChatsByType = QMap<QString, AccountChats>;

/// What the client knows of the user's messengers, and how the last operations on them went.
///
/// A text is empty while there is none.
struct PlatformState {
    Q_GADGET
    QML_VALUE_TYPE(platformState)
    Q_PROPERTY(bool isLoadingIndex MEMBER isLoadingIndex)
    Q_PROPERTY(bool isLoadingStore MEMBER isLoadingStore)
    Q_PROPERTY(bool isLoadingShow MEMBER isLoadingShow)
    Q_PROPERTY(bool isLoadingUpdate MEMBER isLoadingUpdate)
    Q_PROPERTY(bool isLoadingDestroy MEMBER isLoadingDestroy)
    Q_PROPERTY(bool isSuccessful MEMBER isSuccessful)
    Q_PROPERTY(bool isSuccessfulShow MEMBER isSuccessfulShow)
    Q_PROPERTY(bool isLoadingChatStore MEMBER isLoadingChatStore)
    Q_PROPERTY(bool isLoadingChatDestroy MEMBER isLoadingChatDestroy)
    Q_PROPERTY(bool isLoadingChatUpdateExtras MEMBER isLoadingChatUpdateExtras)
    Q_PROPERTY(bool isLoadingChatRefresh MEMBER isLoadingChatRefresh)
    Q_PROPERTY(bool isLoadingPreview MEMBER isLoadingPreview)
    Q_PROPERTY(bool hasChatPreview READ hasChatPreview)
    Q_PROPERTY(palindorvex::platform::PreviewChat chatPreview READ shownChatPreview)
    Q_PROPERTY(QString message MEMBER message)
    Q_PROPERTY(QString indexError MEMBER indexError)
    Q_PROPERTY(QList<palindorvex::platform::IndexPlatform> platforms MEMBER platforms)
    Q_PROPERTY(bool hasPlatform READ hasPlatform)
    Q_PROPERTY(palindorvex::platform::Platform platform READ shownPlatform)
    Q_PROPERTY(QString pairingCode MEMBER pairingCode)
    Q_PROPERTY(bool isLoadingWhatsappConnect MEMBER isLoadingWhatsappConnect)
    Q_PROPERTY(bool isCheckingWhatsapp MEMBER isCheckingWhatsapp)
    Q_PROPERTY(QString rubikaPlusPhone MEMBER rubikaPlusPhone)
    Q_PROPERTY(QString splusPhone MEMBER splusPhone)
    Q_PROPERTY(QList<palindorvex::platform::BotLog> botLogs MEMBER botLogs)
    Q_PROPERTY(bool isLoadingBotLogs MEMBER isLoadingBotLogs)
    Q_PROPERTY(QString botLogsError MEMBER botLogsError)
public:
    bool isLoadingIndex = false;
    /// A messenger is being connected, signed in or repaired.
    bool isLoadingStore = false;
    /// True from the start: every page of a messenger begins by loading it.
    bool isLoadingShow = true;
    bool isLoadingUpdate = false;
    bool isLoadingDestroy = false;

    /// How the operation that ended last went, with the words for the user.
    bool isSuccessful = false;
    QString message;
    /// The same for the load of a messenger's detail.
    bool isSuccessfulShow = false;

    bool isLoadingChatStore = false;
    bool isLoadingChatDestroy = false;
    bool isLoadingChatUpdateExtras = false;
    bool isLoadingChatRefresh = false;
    bool isLoadingPreview = false;
    /// The chat that was looked up to be added.
    std::optional<PreviewChat> chatPreview;

    /// The directory, in the order in which it is shown.
    QList<IndexPlatform> platforms;
    QString indexError;
    /// Messengers that are being switched on or off.
    QSet<QString> updatingNames;

    /// The detail of the messenger that was shown last, never of another one.
    std::optional<Platform> platform;

    /// The code to type into WhatsApp.
    QString pairingCode;
    bool isLoadingWhatsappConnect = false;
    bool isCheckingWhatsapp = false;

    /// The phone numbers to which a sign-in code was sent.
    QString rubikaPlusPhone;
    QString splusPhone;

    AccountChatsByType whatsappChatsByType;
    AccountChatsByType rubikaPlusChatsByType;
    AccountChatsByType splusChatsByType;
    AccountChatsByType eitaaAccountChatsByType;

    /// The events of the bot of `botLogsPlatform`.
    QList<BotLog> botLogs;
    bool isLoadingBotLogs = false;
    QString botLogsError;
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
