#include "features/rooms/rooms/room_chats.h"

#include <QSet>

namespace palindorvex::rooms {

QList<ChatsOfMessenger> chatsByMessenger(
    const QStringList& chatIds, const QList<message::SendMessagePlatform>& offered)
{
    QHash<QString, int> counts;
    QStringList messengers;
    for (const auto& key : chatIds) {
        const auto messenger = key.section(':', 0, 0);
        if (counts[messenger]++ == 0)
            messengers.append(messenger);
    }
    QList<ChatsOfMessenger> groups;
    const QSet<QString> wanted(chatIds.begin(), chatIds.end());
    for (const auto& platform : offered) {
        if (!messengers.removeOne(platform.name))
            continue;
        ChatsOfMessenger group { platform.name, counts[platform.name], {},
            platform.status != true };
        for (const auto& chat : platform.chats) {
            if (wanted.contains(platform.name + ":" + QString::number(chat.id)))
                group.titles.append(chat.title);
        }
        groups.append(group);
    }
    for (const auto& messenger : messengers)
        groups.append({ messenger, counts[messenger], {}, !offered.isEmpty() });
    return groups;
}

}
