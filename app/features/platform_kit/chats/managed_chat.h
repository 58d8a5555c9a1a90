#pragma once

#include "features/platform_data/chat.h"

#include <QtQml/qqmlregistration.h>

namespace palindorvex::platform_kit {

/// A chat that the user has saved, as PlatformManagedChatRow shows it.
struct ManagedChat {
    Q_GADGET
    QML_VALUE_TYPE(managedChat)
    Q_PROPERTY(qint64 id READ id)
    Q_PROPERTY(palindorvex::platform::Chat chat MEMBER chat)
    Q_PROPERTY(QString title MEMBER title)
    Q_PROPERTY(QString icon MEMBER icon)
    Q_PROPERTY(QString details MEMBER details)
    Q_PROPERTY(QString reasons MEMBER reasons)
    Q_PROPERTY(QString settingsTip MEMBER settingsTip)
    Q_PROPERTY(bool isUsable MEMBER isUsable)
    Q_PROPERTY(bool hasExtras MEMBER hasExtras)
public:
    platform::Chat chat;
    QString title;
    QString icon;
    /// The type of the chat, what it can be used for, and what is changed in its messages.
    QString details;
    /// Why the chat can't send or receive, each reason on a line of its own.
    QString reasons;
    QString settingsTip;
    /// Whether the chat can send or receive.
    bool isUsable = false;
    /// Whether the chat has a signature or text replacements.
    bool hasExtras = false;

    qint64 id() const { return chat.id; }
    bool operator==(const ManagedChat&) const = default;
};

/// What a messenger's page shows differently from what the chat itself says. Where a text is empty,
/// the chat's own is shown.
struct ManagedChatLook {
    std::optional<bool> canReceive;
    QString cannotReceiveReason;
    bool explainsReceiving = true;
    /// A text behind the kind, such as the user's role.
    QString detail;
    QString kind;
    QString icon;
};

/// A page lists its chats as `RowModel<ManagedChat>`:
///
///     rows.append(managedChat(chat, { .canReceive = false, .cannotReceiveReason = … }));
ManagedChat managedChat(const platform::Chat& chat, const ManagedChatLook& look = {});

/// The word for a type of chat: "کانال", "گروه" or "کاربر".
QString chatKind(const QString& type);
/// The icon for a type of chat, as an AppIcon takes it.
QString chatIcon(const QString& type);

/// Gives chatKind() to QML.
class ChatKinds : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    Q_INVOKABLE static QString name(const QString& type) { return chatKind(type); }
};

}
