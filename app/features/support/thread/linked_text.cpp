#include "features/support/thread/linked_text.h"

#include "core/design/toasts.h"
#include "core/rich_text/markdown_view.h"
#include "core/system/addresses.h"
#include "core/text/text.h"
#include "features/support/app_review.h"

#include <QRegularExpression>
#include <QTextDocumentFragment>

namespace palindorvex::support {

namespace {

const QRegularExpression& address()
{
    static const QRegularExpression pattern(
        "(?<web>(?:https?://|(?<![\\w@.])www\\.)[^\\s<>\"«»]+)"
        "|(?<mail>[\\w.+-]+@[A-Za-z0-9-]+(?:\\.[A-Za-z0-9-]+)+)",
        QRegularExpression::CaseInsensitiveOption);
    return pattern;
}

/// The address without the marks behind it that belong to the sentence.
QString withoutLastMarks(QString address)
{
    static const QString marks = ".,!?:;،؛؟'…*";
    while (!address.isEmpty()
        && (marks.contains(address.back()) || (address.endsWith(')') && !address.contains('('))))
        address.chop(1);
    return address;
}

QString link(const QString& target, const QString& label)
{
    return "<a href=\"" + target.toHtmlEscaped() + "\">" + label.toHtmlEscaped() + "</a>";
}

QString linkTo(const QRegularExpressionMatch& found, const QString& address)
{
    static const QRegularExpression scheme("^https?://", QRegularExpression::CaseInsensitiveOption);
    if (found.hasCaptured("mail"))
        return link("mailto:" + address, address);
    const bool hasScheme = address.contains(scheme);
    return link(hasScheme ? address : "https://" + address, QString(address).remove(scheme));
}

QString linkedLine(const QString& line)
{
    QString html;
    qsizetype end = 0;
    for (auto matches = address().globalMatch(line); matches.hasNext();) {
        const auto found = matches.next();
        const auto target = withoutLastMarks(found.captured());
        html += line.sliced(end, found.capturedStart() - end).toHtmlEscaped()
            + linkTo(found, target);
        end = found.capturedStart() + target.size();
    }
    return html + line.sliced(end).toHtmlEscaped();
}

}

QString linkedText(const QString& text)
{
    QString html = "<style>p{margin:0;white-space:pre-wrap}</style>";
    for (const auto& line : text.split('\n')) {
        const QString direction = directionOf(line) == Qt::RightToLeft ? "rtl" : "ltr";
        html += line.isEmpty() ? "<p style=\"-qt-paragraph-type:empty\"><br></p>"
                               : "<p dir=\"" + direction + "\">" + linkedLine(line) + "</p>";
    }
    return html;
}

void SupportLinks::open(const QString& link) const
{
    if (link.isEmpty())
        return;
    if (isAppReviewLink(link))
        openAppReview();
    else if (!openAddress(QUrl(link)))
        failedDialog(text("این لینک باز نشد.", "This link could not be opened."));
}

QString SupportLinks::firstIn(const QString& html) const
{
    static const QRegularExpression link("<a href=\"([^\"]+)\"");
    return QTextDocumentFragment::fromHtml(link.match(html).captured(1)).toPlainText();
}

}
