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

}

QString withEmoji(const QString& markdown)
{
    // Code and addresses are matched first, so that names within them are passed over. The colon
    // behind an unknown name may begin the next one.
    static const QRegularExpression name(
        "`[^`]*`|\\]\\([^)\\s]*\\)|https?://\\S+|:([a-z0-9_+-]+)(?=:)");
    QString text;
    qsizetype end = 0;
    for (auto names = name.globalMatch(markdown); names.hasNext();) {
        const auto found = names.next();
        const auto emoji = namedEmoji().value(found.captured(1));
        if (emoji.isEmpty() || found.capturedStart() < end)
            continue;
        text += markdown.sliced(end, found.capturedStart() - end) + emoji;
        end = found.capturedEnd() + 1;
    }
    return text + markdown.sliced(end);
}

QList<TextBlock> textBlocks(const QString& markdown)
{
    QList<TextBlock> blocks;
    for (const auto& line : markdownLines(markdown)) {
        const int kind = line.kind.contains(Attribute::codeBlock) ? TextBlock::Code
            : line.isQuoted                                       ? TextBlock::Quote
                                                                  : TextBlock::Words;
        if (!blocks.isEmpty() && blocks.last().kind == kind)
            blocks.last().text += "\n" + line.written;
        else
            blocks.append({ kind, line.written });
    }
    // Empty lines at the ends of a block, also beside a quote, are removed.
    static const QRegularExpression outerBreaks("^\\n+|\\n+$");
    for (auto& block : blocks) {
        block.text.remove(outerBreaks);
        if (block.kind != TextBlock::Code)
            block.text = withEmoji(block.text);
    }
    blocks.removeIf([](const TextBlock& block) { return block.text.trimmed().isEmpty(); });
    for (int place = 0; place < blocks.size(); ++place)
        blocks[place].place = place;
    return blocks;
}

}
