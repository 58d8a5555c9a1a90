#include "features/rooms/bubble/message_text.h"

#include "core/rich_text/markdown_view.h"

namespace palindorvex::rooms {

QString MessageText::plain() const
{
    return words.plainText().replace(QChar(QChar::LineSeparator), '\n').trimmed();
}

MessageText messageText(const QString& markdown)
{
    const auto content = markdown.trimmed();
    return { readMarkdown(content), directionOf(content) == Qt::LeftToRight };
}

}
