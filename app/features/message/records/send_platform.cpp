#include "features/message/records/send_platform.h"

namespace palindorvex::message {

QStringList chatKeys(const QList<SendMessagePlatform>& platforms)
{
    QStringList keys;
    for (const auto& platform : platforms) {
        for (const auto& chat : platform.chats)
            keys.append(platform.name + ":" + QString::number(chat.id));
    }
    return keys;
}

}
