#include "features/platform_kit/extras/extras_preview.h"

#include "core/rich_text/html.h"
#include "core/text/direction.h"
#include "core/text/isolation.h"
#include "features/account/solar_day.h"
#include "features/platform_kit/design/formatting.h"
#include "features/platform_kit/extras/extras_markdown.h"

#include <QRegularExpression>
#include <QTextDocumentFragment>

namespace palindorvex::platform_kit {

namespace {

/// The text with its addresses as links, as messengers show them.
TextPiece withLinks(const TextInsert& insert, bool isRightToLeft)
{
    static const QRegularExpression address("https?://[^\\s<>()\\[\\]]*[^\\s<>()\\[\\].,!?:;،؛]");
    if (insert.attributes.contains(Attribute::link))
        return { insert };
    TextPiece pieces;
    const auto appendText = [&](const QString& text) {
        pieces.append({ isolateLtrTokens(text, isRightToLeft), insert.attributes });
    };
    qsizetype end = 0;
    for (auto matches = address.globalMatch(insert.text); matches.hasNext();) {
        const auto match = matches.next();
        appendText(insert.text.mid(end, match.capturedStart() - end));
        auto attributes = insert.attributes;
        attributes.insert(Attribute::link, match.captured());
        pieces.append({ isolateLink(match.captured()), attributes });
        end = match.capturedEnd();
    }
    appendText(insert.text.mid(end));
    return pieces;
}

}

QString previewDate(const QDateTime& now) { return account::solarDay(tehranTime(now).date()); }

QString previewTime(const QDateTime& now) { return tehranTime(now).toString("HH:mm"); }

QString fillVariables(QString text, const QDateTime& now)
{
    return text.replace("{date}", previewDate(now))
        .replace("{jdate}", previewDate(now))
        .replace("{time}", previewTime(now));
}

QString previewHtml(const QString& markdown)
{
    const auto filled = fillVariables(markdown);
    const bool isRightToLeft = directionOf(filled) == Qt::RightToLeft;
    const auto document = documentOf(filled);
    TextPiece pieces;
    for (const auto& insert : document.inserts())
        pieces += withLinks(insert, isRightToLeft);
    return QString("<style>p{margin:0} b{font-weight:800}</style><div dir=\"%1\">%2</div>")
        .arg(isRightToLeft ? "rtl" : "ltr", toHtml(RichText(pieces)));
}

QString MarkdownPreviews::spoken(const QString& html)
{
    return QTextDocumentFragment::fromHtml(html).toPlainText();
}

}
