#include "features/rooms/bubble/message_text.h"

#include "core/rich_text/html.h"
#include "core/rich_text/markdown_view.h"
#include "core/text/isolation.h"

#include <QRegularExpression>

namespace palindorvex::rooms {

namespace {

const QRegularExpression webAddress(
    "https?://[^\\s<>()\\[\\]]+", QRegularExpression::UseUnicodePropertiesOption);

/// The web address found in a text, without the punctuation marks that end the sentence.
QString addressOf(QString found)
{
    static const QString trailingMarks = ".,!?:;،؛؟";
    while (trailingMarks.contains(found.back()))
        found.chop(1);
    return found;
}

/// A text without Markdown marks as it is written, with its web addresses as links.
TextPiece withLinks(const QString& text)
{
    const bool isIsolated = isolateLtrTokens(text) != text;
    TextPiece piece;
    qsizetype end = 0;
    const auto addWords = [&](qsizetype start) {
        auto words = isolateLtrTokens(text.sliced(end, start - end), isIsolated);
        piece.append({ words.replace('\n', QChar(QChar::LineSeparator)), {} });
    };
    for (auto matches = webAddress.globalMatch(text); matches.hasNext();) {
        const auto found = matches.next();
        const auto address = addressOf(found.captured());
        addWords(found.capturedStart());
        piece.append({ isolateLink(address), { { Attribute::link, address } } });
        end = found.capturedStart() + address.size();
    }
    addWords(text.size());
    return piece;
}

QString seenText(const RichText& words)
{
    return words.plainText().replace(QChar(QChar::LineSeparator), '\n').trimmed();
}

}

QString MessageText::plain() const { return seenText(words); }

bool hasMarks(const QString& markdown)
{
    static const QRegularExpression marks(
        "\\*\\*|__|~~|`|\\[[^\\]]*\\]\\(|^[#\\-*+\\d]", QRegularExpression::MultilineOption);
    return markdown.contains(marks);
}

MessageText messageText(const QString& markdown)
{
    const auto content = markdown.trimmed();
    const bool isLeftToRight = directionOf(content) == Qt::LeftToRight;
    if (hasMarks(content))
        return { readMarkdown(isolateMarkdownText(content)), isLeftToRight };
    return { RichText(withLinks(content)), isLeftToRight };
}

QString plainWords(const QString& markdown)
{
    const auto words = markdown.trimmed();
    return hasMarks(words) ? seenText(readMarkdown(words)) : words;
}
}
