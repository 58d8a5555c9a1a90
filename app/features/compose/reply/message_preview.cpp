/*
 * Condenses a message into the short texts and the icon name that a preview row shows.
 * messagePreview prefers the message's own preview text and falls back on a label for its type.
 */
#include "features/compose/reply/message_preview.h"

#include "core/text/digits.h"
#include "core/text/text.h"

namespace palindorvex::compose {

namespace {

QString iconOf(const QString& type)
{
    static const QHash<QString, QString> icons { { "photo", "image" }, { "video", "video" },
        { "audio", "music" }, { "voice", "music" } };
    return icons.value(type, "file");
}

QString typeLabel(const QString& type)
{
    if (type == "photo")
        return text("تصویر", "Photo");
    if (type == "video")
        return text("ویدیو", "Video");
    if (type == "audio" || type == "voice")
        return text("صدا", "Audio");
    return text("فایل", "File");
}

QString timeLabel(const WrittenTime& time)
{
    const auto day = toSolar(time.date());
    return QString::asprintf("%d/%02d/%02d  ", day.year, day.month, day.day)
        + time.toString("HH:mm");
}

}

MessagePreview messagePreview(const message::Message& message)
{
    const auto text = message.preview();
    // Every type other than "text" counts as a file. An unknown type therefore gets the file icon,
    // and the file label if it has no text.
    return { message.id, text.isEmpty() ? typeLabel(message.type) : text, iconOf(message.type),
        message.type != "text", timeLabel(message.createdAt) };
}

}
