#pragma once

#include "features/message/records/send_platform.h"

namespace palindorvex::rooms {

/// A room's chats on one messenger.
struct ChatsOfMessenger {
    Q_GADGET
    QML_VALUE_TYPE(chatsOfMessenger)
    Q_PROPERTY(QString messenger MEMBER messenger)
    Q_PROPERTY(int count MEMBER count)
    Q_PROPERTY(QStringList titles MEMBER titles)
    Q_PROPERTY(bool isAway MEMBER isAway)
public:
    QString messenger;
    int count = 0;
    /// A chat that the service doesn't list now is counted, and has no title here.
    QStringList titles;
    /// Nothing can be sent through it now: it is off, or not connected. Not known before there are
    /// offered ones.
    bool isAway = false;
    bool operator==(const ChatsOfMessenger&) const = default;
};
/// In the order of the offered messengers; those that are missing there come last.
QList<ChatsOfMessenger> chatsByMessenger(
    const QStringList& chatIds, const QList<message::SendMessagePlatform>& offered);

}
