#include "core/rich_text/markdown_view.h"

#include "core/rich_text/html.h"
#include "core/rich_text/markdown.h"
#include "core/text/isolation.h"
#include "core/text/whole_emoji.h"

#include <QRegularExpression>

namespace palindorvex {

QString stripMd(const QString& markdown)
{
    struct Step {
        QRegularExpression pattern;
        QString replacement;
    };
    constexpr auto eachLine = QRegularExpression::MultilineOption;
    static const Step steps[] = {
        { QRegularExpression("\\[([^\\]]+)\\]\\(" + linkAddress + "\\)"), "\\1" },
        { QRegularExpression("\\*\\*|__"), "" },
        { QRegularExpression(starItalics, QRegularExpression::UseUnicodePropertiesOption), "\\1" },
        // A single underscore marks words only in pairs, and never within a name such as my_shop.
        { QRegularExpression("(?<![\\p{L}\\p{N}])_(?=\\S)(.*?)(?<=\\S)_(?![\\p{L}\\p{N}])"),
            "\\1" },
        { QRegularExpression("~~"), "" },
        { QRegularExpression("^#{1,6}\\s+", eachLine), "" },
        { QRegularExpression("^>\\s+", eachLine), "" },
        { QRegularExpression("^[\\-*+]\\s+", eachLine), "" },
        { QRegularExpression("^\\d+\\.\\s+", eachLine), "" },
        { QRegularExpression("`"), "" },
        { QRegularExpression("\\n+"), " " },
    };
    auto text = markdown;
    for (const auto& step : steps)
        text.replace(step.pattern, step.replacement);
    return text.trimmed();
}

QString stripMarkdown(const QString& markdown) { return isolateLtrTokens(stripMd(markdown)); }

QString markdownToHtml(const QString& markdown)
{
    static const QString style = "<style>p{margin:0 0 8px 0} ul,ol{margin:0 0 8px 0} li{margin:0}"
                                 " p.item{margin:0} p.item+p{margin-top:8px}"
                                 " p.item+p.item{margin:0}"
                                 " b{font-weight:800} code{white-space:pre-wrap}</style>";
    const QString direction = directionOf(markdown) == Qt::RightToLeft ? "rtl" : "ltr";
    const auto text = readMarkdown(isolateMarkdownText(markdown));
    return style + "<div dir=\"" + direction + "\">" + toHtml(text) + "</div>";
}

QString Markdown::shown(const QString& html, const QColor& linkColor) const
{
    return htmlWithWholeEmoji("<style>a{color:" + linkColor.name() + "}</style>" + html);
}

}
