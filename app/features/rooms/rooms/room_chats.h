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
    /// The titles of the chats. A chat that the service doesn't list
    /// now is counted, but has no title here.
    QStringList titles;
    /// Whether the messenger is off or not connected, so that nothing can be sent through it. False
    /// until the messengers are loaded.
    bool isAway = false;
    bool operator==(const ChatsOfMessenger&) const = default;
};
/// Groups the chats by messenger, in the order of `offered`.
/// Messengers that are missing there come last.
QList<ChatsOfMessenger> chatsByMessenger(
    const QStringList& chatIds, const QList<message::SendMessagePlatform>& offered);

}
