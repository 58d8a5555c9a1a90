#include "core/text/whole_emoji.h"

#include "core/design/fonts.h"

#include <QRegularExpression>

namespace palindorvex {

namespace {

/// Matches what may be joined to an emoji, such as the rainbow to the flag in "🏳️‍🌈".
const QString joined = "\\x{200D}[\\x{2190}-\\x{2BFF}\\x{1F000}-\\x{1FAFF}]"
                       "[\\x{1F3FB}-\\x{1F3FF}]?";

}

QString withWholeEmoji(QString text)
{
    static const QRegularExpression markWithin("(?:\\x{FE0F}++(?:\\x{20E3}|" + joined + ")++)++");
    constexpr QChar mark(0xFE0F);
    for (auto matches = markWithin.globalMatch(text); matches.hasNext();) {
        const auto emoji = matches.next();
        const auto end = text.begin() + emoji.capturedEnd();
        std::fill(std::remove(text.begin() + emoji.capturedStart(), end, mark), end, mark);
    }
    return text;
}

QString withEmojiAsIn(const QString& written, QString text)
{
    static const QRegularExpression composed(
        ".\\x{FE0F}+(?:\\x{20E3}|(?:" + joined + "\\x{FE0F}*)+)");
    for (auto emoji = composed.globalMatch(written); emoji.hasNext();) {
        const auto found = emoji.next().captured();
        text.replace(withWholeEmoji(found), found);
    }
    return text;
}

QList<QTextLayout::FormatRange> keycapFormats(const QString& text)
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
    // Only words between tags change; an address within a tag stays as it is.
    static const QRegularExpression words("(?<=>)[^<]+");
    // The colour mark of a keycap stays with it, so that it is copied too.
    static const QRegularExpression key("([0-9#*]\\x{20E3}\\x{FE0F}*)");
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
