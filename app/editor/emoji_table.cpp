#include "editor/emoji_table.h"

#include "core/design/fonts.h"

#include <QFile>
#include <QFont>
#include <QGlyphRun>
#include <QTextLayout>

#include <algorithm>
#include <future>

namespace palindorvex::editor {

namespace {

/// Every system that we run on can draw these.
constexpr double oldestChecked = 12;

/// However the letters, blanks and marks between them were typed.
QString searchable(QString text)
{
    text = text.toLower()
               .replace(QChar(0x064A), QChar(0x06CC))
               .replace(QChar(0x0643), QChar(0x06A9));
    for (auto& character : text) {
        if (!character.isLetterOrNumber() && character != u'+')
            character = u' ';
    }
    return " " + text.simplified();
}

/// A typeface that lacks an emoji shows a box, or the parts of which it is composed.
bool isDrawn(const QString& emoji)
{
    QFont font;
    font.setFamilies(emojiFamilies());
    QTextLayout layout(drawnText(emoji), font);
    layout.beginLayout();
    layout.createLine();
    layout.endLayout();
    qsizetype glyphs = 0;
    for (const auto& run : layout.glyphRuns()) {
        const auto indexes = run.glyphIndexes();
        if (indexes.contains(0))
            return false;
        glyphs += indexes.size();
    }
    return glyphs == 1;
}

}

QString drawnText(QString emoji) { return emoji.remove(QChar(0xFE0F)); }

void EmojiTable::prepare()
{
    static const auto reading = std::async(std::launch::async, [] { shared(); });
}

const EmojiTable& EmojiTable::shared()
{
    static const EmojiTable table;
    return table;
}

EmojiTable::EmojiTable()
{
    QFile file(":/assets/emoji.txt");
    if (!file.open(QIODevice::ReadOnly))
        qFatal("the table of emoji is missing");
    QHash<QString, bool> isVersionDrawn;
    const auto lines = QString::fromUtf8(file.readAll()).split('\n');
    for (const auto& line : lines) {
        if (line.startsWith('=')) {
            m_names.append(line.mid(1));
            continue;
        }
        const auto fields = line.split('\t');
        const auto& version = fields[1];
        if (!isVersionDrawn.contains(version))
            isVersionDrawn[version] = version.toDouble() < oldestChecked || isDrawn(fields[0]);
        if (!isVersionDrawn[version])
            continue;
        auto tones = fields[2].split(' ', Qt::SkipEmptyParts);
        if (!tones.isEmpty())
            tones.prepend(fields[0]);
        m_categories[m_names.last()].append({ fields[0], tones, fields[3].section('|', 0, 0),
            fields[4].section('|', 0, 0), searchable(fields[3] + " " + fields[4]) });
    }
}

const QList<Emoji>& EmojiTable::category(const QString& name) const
{
    static const QList<Emoji> none;
    const auto found = m_categories.constFind(name);
    return found == m_categories.constEnd() ? none : *found;
}

QList<Emoji> EmojiTable::search(const QString& text) const
{
    const auto wanted = searchable(text);
    const auto words = wanted.split(' ', Qt::SkipEmptyParts);
    if (words.isEmpty())
        return {};
    QList<Emoji> named;
    QList<Emoji> related;
    for (const auto& name : m_names) {
        for (const auto& emoji : category(name)) {
            const bool isFound = std::all_of(words.begin(), words.end(),
                [&](const QString& word) { return emoji.words.contains(" " + word); });
            if (!isFound)
                continue;
            const bool isNamed = searchable(emoji.englishName).startsWith(wanted)
                || searchable(emoji.persianName).startsWith(wanted);
            (isNamed ? named : related).append(emoji);
        }
    }
    return named + related;
}

Emoji EmojiTable::find(const QString& text) const
{
    for (const auto& emojis : m_categories) {
        for (const auto& emoji : emojis) {
            if (emoji.text == text || emoji.tones.contains(text))
                return emoji;
        }
    }
    return { .text = text };
}

}
