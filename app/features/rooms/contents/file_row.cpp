#include "features/rooms/contents/file_row.h"

#include "core/rich_text/markdown_view.h"
#include "core/text/isolation.h"
#include "core/text/persian_format.h"
#include "features/rooms/bubble/bubble_row.h"

#include <QUrl>

namespace palindorvex::rooms {

namespace {

/// What carries no file of its own: an album, a place, a contact, a poll.
FileRow withoutFile(const message::Message& message)
{
    const auto label = kindLabel(message.type);
    const auto words = stripMarkdown(message.isTextLike() ? message.content : QString());
    const auto count = message.albumItems.size();
    return { kindIcon(message.type), FileKind::of({}).color, words.isEmpty() ? label : words,
        count ? faNum(count) + " فایل" : label };
}

}

QString webAddress(const QString& address)
{
    const auto scheme = QUrl(address).scheme();
    return scheme == "https" || scheme == "http" ? address : QString();
}

FileRow fileRow(const message::Message& message)
{
    if (message.isTextLike() || message.type == "album")
        return withoutFile(message);
    const auto name = message.fileName.isEmpty() ? message.path.section('/', -1) : message.fileName;
    const auto& kind = FileKind::of(name);
    QStringList details { faBytes(message.fileSize), kind.label };
    details.removeAll(QString());
    return { kind.icon, kind.color,
        name.isEmpty() ? kind.label : isolateLtr(faTruncateFileName(name)), details.join("، "),
        webAddress(message.fileUrl), name, faBytes(message.fileSize) };
}

}
