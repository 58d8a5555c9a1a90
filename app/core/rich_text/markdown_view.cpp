#include "core/rich_text/markdown_view.h"

#include "core/rich_text/html.h"
#include "core/rich_text/markdown.h"
#include "core/rich_text/marks.h"
#include "core/text/isolation.h"
#include "core/text/whole_emoji.h"

namespace palindorvex {

namespace {

QString inOneLine(const QList<MarkdownLine>& lines)
{
    QStringList texts;
    for (const auto& line : lines) {
        if (!line.words.isEmpty())
            texts.append(plainTextOf(line.words));
    }
    return texts.join(' ').replace(QChar(QChar::LineSeparator), ' ').trimmed();
}

TextPiece isolatedLine(const TextPiece& line, bool isRightToLeft)
{
    if (line.isEmpty())
        return line;
    const auto marked = isolateLines(plainTextOf(line));
    return TextPiece { { marked.front(), {} } } + isolated(line, isRightToLeft)
        + TextPiece { { marked.back(), {} } };
}

}

QString stripMd(const QString& markdown) { return inOneLine(markdownLines(markdown)); }

QString stripMarkdown(const QString& markdown)
{
    const bool isRightToLeft = directionOf(markdown) == Qt::RightToLeft;
    auto lines = markdownLines(markdown);
    for (auto& line : lines)
        line.words = isolatedLine(line.words, isRightToLeft);
    return inOneLine(lines);
}

TextPiece isolated(TextPiece words, bool isRightToLeft)
{
    for (auto& piece : words) {
        const auto link = piece.attributes.value(Attribute::link).toString();
        if (!link.isEmpty() && link.endsWith(piece.text))
            piece.text = isolateLink(piece.text);
        else if (isRightToLeft && link.isEmpty() && !piece.attributes.contains(Attribute::code))
            piece.text = isolateLtrTokens(piece.text, true);
    }
    return words;
}

QString plainMarkdown(const QString& markdown)
{
    QStringList lines;
    for (const auto& line : markdownLines(markdown))
        lines.append(listMark(line.kind) + plainTextOf(line.words));
    return lines.join('\n').replace(QChar(QChar::LineSeparator), '\n').trimmed();
}

RichText readMarkdown(const QString& markdown)
{
    const bool isRightToLeft = directionOf(markdown) == Qt::RightToLeft;
    TextPiece text;
    for (const auto& line : markdownLines(markdown))
        text += isolatedLine(line.words, isRightToLeft) + TextPiece { { "\n", line.kind } };
    return RichText(text);
}

QString markdownToHtml(const QString& markdown)
{
    static const QString style = "<style>p,ul,ol,li{margin:0;white-space:pre-wrap}"
                                 " b{font-weight:800}</style>";
    const QString direction = directionOf(markdown) == Qt::RightToLeft ? "rtl" : "ltr";
    const auto text = readMarkdown(markdown);
    return style + "<div dir=\"" + direction + "\">" + toHtml(text) + "</div>";
}

QString Markdown::shown(const QString& html, const QColor& linkColor) const
{
    return htmlWithWholeEmoji("<style>a{color:" + linkColor.name() + "}</style>" + html);
}

}
