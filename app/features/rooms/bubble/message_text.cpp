#include "features/rooms/bubble/message_text.h"

#include "core/rich_text/markdown_view.h"

#include <QRegularExpression>

namespace palindorvex::rooms {

QString MessageText::plain() const
{
    return words.plainText().replace(QChar(QChar::LineSeparator), '\n').trimmed();
}

bool hasMarks(const QString& markdown)
{
    static const QRegularExpression marks(
        "\\*\\*|__|~~|`|\\[[^\\]]*\\]\\(|^[#\\-*+\\d]", QRegularExpression::MultilineOption);
    return markdown.contains(marks);
}

MessageText messageText(const QString& markdown)
{
    const auto content = markdown.trimmed();
    return { readMarkdown(content, !hasMarks(content)), directionOf(content) == Qt::LeftToRight };
}

}
