#include "features/rooms/rooms/room_row.h"

#include "core/rich_text/markdown_view.h"
#include "core/text/digits.h"
#include "core/text/text.h"

namespace palindorvex::rooms {

namespace {

QString iconOf(const QString& type)
{
    static const QHash<QString, QString> icons {
        { "image", "image_outlined" },
        { "photo", "image_outlined" },
        { "video", "videocam_outlined" },
        { "voice", "mic_outlined" },
        { "audio", "mic_outlined" },
        { "file", "attach_file_rounded" },
        { "document", "attach_file_rounded" },
        { "location", "location_on_outlined" },
        { "contact", "person_outlined" },
        { "poll", "poll_outlined" },
        { "album", "photo_library_outlined" },
    };
    return icons.value(type.toLower(), "chat_bubble_outline_rounded");
}

QString timeLabel(const QString& written)
{
    const auto time = timeFromText(written).toLocalTime();
    if (!time.isValid())
        return {};
    return time.date() == QDate::currentDate() ? clockLabel(time) : relativeDayLabel(time);
}

}

RoomRow roomRow(const ChatRoom& room)
{
    const auto last = room.lastMessage.value_or(LastMessage());
    RoomRow row { .id = room.id, .title = room.title, .avatar = room.avatar };
    if (room.chatsCount > 0) {
        const auto count = localizedDigits(room.chatsCount);
        row.chats = text(count + " چت", count + (room.chatsCount == 1 ? " chat" : " chats"));
    }
    row.preview = stripMarkdown(last.preview);
    row.icon = row.preview.isEmpty() ? QString() : iconOf(last.type);
    row.time = timeLabel(last.createdAt.isEmpty() ? room.createdAt : last.createdAt);
    QStringList facts { room.title, row.chats, row.time };
    facts.removeAll(QString());
    row.spoken = facts.join("، ");
    return row;
}

}
