#include "features/rooms/bubble/message_text.h"

#include "core/rich_text/html.h"
#include "core/rich_text/markdown_view.h"
#include "core/text/isolation.h"

#include <QRegularExpression>

namespace palindorvex::rooms {

namespace {

const QRegularExpression webAddress("https?://[^\\s<>()\\[\\]]+");

/// Each line stays one, as on the messengers.
QString withLineBreaks(QString markdown)
{
    static const QRegularExpression lineBreak("(?<=[^\\s])[ \\t]*\\n(?=[^\\n])");
    return markdown.replace(lineBreak, "  \n");
}

QString escaped(const QString& text)
{
    return isolateLtrTokens(text).toHtmlEscaped().replace('\n', "<br>");
}

QString linked(QString address)
{
    static const QString trailingMarks = ".,!?:;،؛؟";
    QString rest;
    while (trailingMarks.contains(address.back())) {
        rest.prepend(address.back());
        address.chop(1);
    }
    return "<a href=\"" + address.toHtmlEscaped() + "\">" + isolateLink(address).toHtmlEscaped()
        + "</a>" + rest;
}

/// A name or an address at its start says nothing about a Persian text.
bool readsLeftToRight(const QString& text)
{
    return directionOf(text) == Qt::LeftToRight
        && !isolateLtrTokens(QString(text).remove(webAddress)).isRightToLeft();
}

/// Without marks, all but the web addresses stands as it is written.
QString withLinks(const QString& text)
{
    QString html;
    qsizetype end = 0;
    for (auto matches = webAddress.globalMatch(text); matches.hasNext();) {
        const auto found = matches.next();
        html += escaped(text.mid(end, found.capturedStart() - end)) + linked(found.captured());
        end = found.capturedEnd();
    }
    html += escaped(text.mid(end));
    const QString direction = readsLeftToRight(text) ? "ltr" : "rtl";
    return "<div dir=\"" + direction + "\">" + html + "</div>";
}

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
    const bool isLeftToRight = readsLeftToRight(content);
    if (hasMarks(content))
        return { markdownToHtml(withLineBreaks(content)), true, isLeftToRight };
    // A plain text doesn't tell how wide its widest line is; a formatted one takes longer to lay
    // out, and a long text fills its bubble anyway.
    constexpr int shortText = 100;
    if (content.contains(webAddress) || (content.size() < shortText && content.contains('\n')))
        return { withLinks(content), true, isLeftToRight };
    return { isolateLtrTokens(content), false, isLeftToRight };
}

QString plainWords(const QString& markdown)
{
    static const QRegularExpression lineBreak("[ \\t]*\\n(?!\\s|[-*+]\\s|[>#`|]|\\d+[.)])");
    auto words = markdown.trimmed();
    if (!hasMarks(words))
        return words;
    words.replace(lineBreak, QChar(QChar::LineSeparator));
    words = readMarkdown(withLineBreaks(words)).plainText();
    return words.replace(QChar(QChar::LineSeparator), '\n').trimmed();
}
}
