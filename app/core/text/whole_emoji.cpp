#include "core/text/whole_emoji.h"

#include "core/design/fonts.h"

#include <QRegularExpression>

namespace palindorvex {

QString withWholeEmoji(QString text)
{
    static const QRegularExpression markWithin(
        "(\\x{FE0F}+)(\\x{20E3}|\\x{200D}[\\x{2190}-\\x{2BFF}\\x{1F000}-\\x{1FAFF}]"
        "[\\x{1F3FB}-\\x{1F3FF}]?)");
    while (text.contains(markWithin))
        text.replace(markWithin, "\\2\\1");
    return text;
}

QString withKeysAsWritten(QString text)
{
    static const QRegularExpression markBehind("([0-9#*])(\\x{20E3})(\\x{FE0F})");
    return text.replace(markBehind, "\\1\\3\\2");
}

QList<QTextLayout::FormatRange> keyFormats(const QString& text)
{
    static const QRegularExpression key("[0-9#*]\\x{20E3}");
    QList<QTextLayout::FormatRange> formats;
    for (auto keys = key.globalMatch(text); keys.hasNext();) {
        QTextCharFormat format;
        format.setFontFamilies(emojiFamilies());
        formats.append({ int(keys.next().capturedStart()), 2, format });
    }
    return formats;
}

QString htmlWithWholeEmoji(const QString& html)
{
    // An address within a tag stays as it is.
    static const QRegularExpression words("(?<=>)[^<]+");
    static const QRegularExpression key("([0-9#*]\\x{20E3})");
    static const QString drawn
        = "<span style=\"font-family:'" + emojiFamilies().join("','") + "'\">\\1</span>";
    QString whole;
    qsizetype end = 0;
    for (auto matches = words.globalMatch(html); matches.hasNext();) {
        const auto found = matches.next();
        whole += html.sliced(end, found.capturedStart() - end)
            + withWholeEmoji(found.captured()).replace(key, drawn);
        end = found.capturedEnd();
    }
    return whole + html.sliced(end);
}

}
