#pragma once

#include "features/platform_data/chat.h"
#include "features/platform_kit/chats/chat_mark.h"

namespace palindorvex::platform_kit {

/// A chat that was found in one of the user's accounts, as PlatformDiscoveredChatItem shows it.
struct AccountChat {
    Q_GADGET
    QML_VALUE_TYPE(accountChat)
    Q_PROPERTY(QString value MEMBER value)
    Q_PROPERTY(QString title MEMBER title)
    Q_PROPERTY(QString icon MEMBER icon)
    Q_PROPERTY(QList<palindorvex::platform_kit::ChatMark> marks MEMBER marks)
    Q_PROPERTY(QList<palindorvex::platform_kit::ChatMark> abilities MEMBER abilities)
    Q_PROPERTY(QString reason MEMBER reason)
    Q_PROPERTY(QString communityHint MEMBER communityHint)
    Q_PROPERTY(bool isAddable MEMBER isAddable)
    Q_PROPERTY(bool isAdded MEMBER isAdded)
    Q_PROPERTY(bool isBeingAdded MEMBER isBeingAdded)
public:
    /// The chat's identifier at its messenger.
    QString value;
    QString title;
    QString icon;
    /// Badges that say what the chat is: the user's role in it, and how many people it has.
    QList<ChatMark> marks;
    /// Badges that say what the chat can be used for; none for a chat that simply takes messages.
    QList<ChatMark> abilities;
    /// Why nothing can be sent to the chat.
    QString reason;
    QString communityHint;
    bool isAddable = false;
    bool isAdded = false;
    bool isBeingAdded = false;
    bool operator==(const AccountChat&) const = default;
};

AccountChat accountChat(const platform::WhatsappChat& chat, const QString& messenger);

/// Badges that count the chats which can be added, are added, and can't be. There are none for a
/// messenger from which the service receives no messages.
QList<ChatMark> accountChatCounts(
    const QList<platform::WhatsappChat>& chats, const QString& messenger);

}
