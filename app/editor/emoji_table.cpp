/*
 * Reads the emoji resource into lists by category, leaves out the kinds that the system can't
 * draw, and answers searches and lookups from these lists. The reading happens once, in another
 * thread behind a shared future: prepare() starts it, and shared() waits for its result. Emoji
 * words, names and the text of a search all go through searchable(), so that they are compared in
 * the same form.
 */
#include "editor/emoji_table.h"

#include "core/system/native_services.h"

#include <QFile>

#include <algorithm>

namespace palindorvex::editor {

namespace {

/// Emoji older than this version can be drawn by every system that we run on.
constexpr double oldestChecked = 12;
const QString drawnEverywhere = "old";

/// The text in a form in which a search finds it, however its letters, blanks and marks were typed.
QString searchable(QString text)
{
    // The Arabic yeh and kaf become the Persian ones, because keyboards differ in which of them
    // they type.
    text = text.toLower()
               .replace(QChar(0x064A), QChar(0x06CC))
               .replace(QChar(0x0643), QChar(0x06A9));
    for (auto& character : text) {
        if (!character.isLetterOrNumber() && character != u'+')
            character = u' ';
    }
    // The blank in front marks the start of the first word, too: "Thumbs-Up!" becomes " thumbs
    // up", in which " up" is found but " humbs" is not.
    return " " + text.simplified();
}

/// The kind of an emoji. A system draws either all emoji of a kind or none: those that came with
/// the same version, and the flags of countries and of regions, which some systems leave out.
QString kindOf(const QString& emoji, const QString& version)
{
    // Flags of countries are written with regional indicators, those of regions end with the
    // cancel tag. Both are looked for before the version, which says nothing about whether flags
    // are drawn.
    const auto points = emoji.toUcs4();
    if (points.first() >= 0x1F1E6 && points.first() <= 0x1F1FF)
        return "country";
    if (points.last() == 0xE007F)
        return "region";
    return version.toDouble() < oldestChecked ? drawnEverywhere : version;
}

}

QString drawnText(QString emoji) { return emoji.remove(QChar(0xFE0F)); }

const std::shared_future<EmojiTable>& EmojiTable::reading()
{
    // The support is fetched in the capture, so by the calling thread and not by the new one.
    static const std::shared_future<EmojiTable> reading = std::async(
        std::launch::async, [support = Container::current().read(emojiSupportProvider)] {
            return EmojiTable(support.get());
        });
    return reading;
}

void EmojiTable::prepare() { reading(); }

const EmojiTable& EmojiTable::shared() { return reading().get(); }

EmojiTable::EmojiTable(const engine::EmojiSupport* support)
{
    QFile file(":/assets/emoji.txt");
    if (!file.open(QIODevice::ReadOnly))
        qFatal("the table of emoji is missing");
    // The first emoji of a kind is tried for all of them, and the answer is kept here. Old emoji
    // are never tried.
    QHash<QString, bool> isKindDrawn { { drawnEverywhere, true } };
    const auto lines = QString::fromUtf8(file.readAll()).split('\n');
    for (const auto& line : lines) {
        // A line with "=" opens a category. It must come before its emoji, which go to the last
        // name.
        if (line.startsWith('=')) {
            m_names.append(line.mid(1));
            continue;
        }
        const auto fields = line.split('\t');
        const auto kind = kindOf(fields[0], fields[1]);
        if (!isKindDrawn.contains(kind))
            isKindDrawn[kind] = !support || support->canShow(fields[0]);
        if (!isKindDrawn[kind])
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
            // Each word must begin some word of the emoji, in any order: "he re" finds "red
            // heart".
            const bool isFound = std::all_of(words.begin(), words.end(),
                [&](const QString& word) { return emoji.words.contains(" " + word); });
            if (!isFound)
                continue;
            // Here the whole text counts: "heart" finds "red heart" only as related, as that name
            // begins with "red".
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
    // An unknown emoji comes back with its text alone, without names or tones.
    return { .text = text };
}

}
