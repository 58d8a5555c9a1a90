#pragma once

#include <QObject>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::connecting {

/// Something that often goes wrong while a chat is added, and what helps.
struct ChatTrouble {
    Q_GADGET
    QML_VALUE_TYPE(chatTrouble)
    Q_PROPERTY(QString title MEMBER title)
    Q_PROPERTY(QString text MEMBER text)
    Q_PROPERTY(QString command MEMBER command)
public:
    QString title;
    QString text;
    /// A command that the user can copy and send to the messenger's account for bots; empty where
    /// none helps.
    QString command;
    bool operator==(const ChatTrouble&) const = default;
};

/// The troubles on "telegram", "bale", "rubika" or "eitaa", for the kind "channel", "group" or
/// "private", or an empty one while none is chosen.
QList<ChatTrouble> chatTroubles(const QString& messenger, const QString& kind);
/// The troubles on a page with written steps, also for "soroush". They explain more, because no
/// scene shows it.
QList<ChatTrouble> writtenChatTroubles(const QString& messenger, const QString& kind);

}
