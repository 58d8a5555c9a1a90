#include "features/history/detail/message_text.h"

#include "core/rich_text/marks.h"

#include <QFile>
#include <QHash>
#include <QRegularExpression>

namespace palindorvex::history {

namespace {

const QHash<QString, QString>& namedEmoji()
{
    static const auto table = [] {
        QHash<QString, QString> emoji;
        QFile file(":/assets/emoji_names.txt");
        if (!file.open(QIODevice::ReadOnly))
            qFatal("the names of emoji are missing");
        for (const auto& line : QString::fromUtf8(file.readAll()).split('\n'))
            emoji.insert(line.section('\t', 0, 0), line.section('\t', 1));
        return emoji;
    }();
    return table;
}

/// Splits a text without code blocks into its quotes and the lines between them.
QList<TextBlock> quotesAndWords(const QString& markdown)
{
    static const QRegularExpression quoted("^\\h*>(?:\\h+|$)");
    QList<TextBlock> blocks;
    for (auto line : markdown.split('\n')) {
        const auto mark = quoted.match(line);
        const int kind = mark.hasMatch() ? TextBlock::Quote : TextBlock::Words;
        line.remove(0, mark.capturedLength());
        if (!blocks.isEmpty() && blocks.last().kind == kind)
            blocks.last().text += "\n" + line;
        else
            blocks.append({ kind, line });
    }
    return blocks;
}

}

QString withEmoji(QString markdown)
{
    // Code and addresses are matched first, so that names within them are passed over.
    static const QRegularExpression name("`[^`]*`|\\]\\([^)]*\\)|https?://\\S+|:([a-z0-9_+-]+):");
    qsizetype place = 0;
    for (auto found = name.match(markdown); found.hasMatch(); found = name.match(markdown, place)) {
        const auto emoji = namedEmoji().value(found.captured(1));
        if (emoji.isEmpty()) {
            // The colon that ends an unknown name may begin the next one.
            place = found.capturedEnd() - (found.capturedLength(1) > 0 ? 1 : 0);
            continue;
        }
        markdown.replace(found.capturedStart(), found.capturedLength(), emoji);
        place = found.capturedStart() + emoji.size();
    }
    return markdown;
}

QList<TextBlock> textBlocks(const QString& markdown)
{
    QList<TextBlock> blocks;
    for (const auto& part : markdownParts(markdown)) {
        if (part.isCode)
            blocks.append({ TextBlock::Code, part.text });
        else
            blocks += quotesAndWords(withEmoji(part.text));
    }
    // Empty lines at the ends of a block, also beside a quote, are removed.
    static const QRegularExpression outerBreaks("^\\n+|\\n+$");
    for (auto& block : blocks)
        block.text.remove(outerBreaks);
    blocks.removeIf([](const TextBlock& block) { return block.text.trimmed().isEmpty(); });
    for (int place = 0; place < blocks.size(); ++place)
        blocks[place].place = place;
    return blocks;
}

}
