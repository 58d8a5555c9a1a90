#pragma once

#include <QObject>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::connecting {

/// Something that goes wrong while a chat is added, and what helps.
struct ChatTrouble {
    Q_GADGET
    QML_VALUE_TYPE(chatTrouble)
    Q_PROPERTY(QString title MEMBER title)
    Q_PROPERTY(QString text MEMBER text)
    Q_PROPERTY(QString command MEMBER command)
public:
    QString title;
    QString text;
    /// To be copied, and sent to the messenger's account for bots.
    QString command;
    bool operator==(const ChatTrouble&) const = default;
};

/// A messenger is "telegram", "bale", "rubika" or "eitaa"; a kind is "channel", "group", "private",
/// or empty while it is not known.
QList<ChatTrouble> chatTroubles(const QString& messenger, const QString& kind);
/// The same where the steps are written and not played, of "soroush" too: what a scene would show
/// is told here.
QList<ChatTrouble> writtenChatTroubles(const QString& messenger, const QString& kind);

}
