#include "features/platform_kit/extras/extras_preview.h"

#include "core/rich_text/addresses.h"
#include "core/rich_text/html.h"
#include "core/rich_text/markdown_view.h"
#include "features/account/solar_day.h"
#include "features/platform_kit/design/formatting.h"
#include "features/platform_kit/extras/extras_markdown.h"

#include <QTextDocumentFragment>

namespace palindorvex::platform_kit {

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
    const auto words = isolated(withLinks(documentOf(filled).inserts()), isRightToLeft);
    return QString("<style>p{margin:0} b{font-weight:800}</style><div dir=\"%1\">%2</div>")
        .arg(isRightToLeft ? "rtl" : "ltr", toHtml(RichText(words)));
}

QString MarkdownPreviews::spoken(const QString& html)
{
    return QTextDocumentFragment::fromHtml(html).toPlainText();
}

}
