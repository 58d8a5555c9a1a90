#include "core/rich_text/characters.h"

#include <QList>
#include <QTextBoundaryFinder>

#include <algorithm>

namespace palindorvex {

namespace {

constexpr char32_t emojiVariation = 0xFE0F;
constexpr char32_t keycap = 0x20E3;
constexpr char32_t firstEmojiPlane = 0x1F000;

bool isEmoji(const QString& character)
{
    const auto points = character.toUcs4();
    return std::any_of(points.begin(), points.end(), [](char32_t point) {
        return point == emojiVariation || point == keycap || point >= firstEmojiPlane;
    });
}

}

qsizetype previousCharacter(const QString& text, qsizetype index)
{
    // The finder reads all the text that it gets. One line is enough, as no character reaches over
    // a line break.
    const auto line = index < 2 ? 0 : text.lastIndexOf('\n', index - 2) + 1;
    QTextBoundaryFinder finder(QTextBoundaryFinder::Grapheme, text.mid(line, index - line));
    finder.toEnd();
    return line + std::max<qsizetype>(0, finder.toPreviousBoundary());
}

qsizetype previousKeystroke(const QString& text, qsizetype index)
{
    const auto start = previousCharacter(text, index);
    if (index - start <= 1 || isEmoji(text.mid(start, index - start)))
        return start;
    return text[index - 1].isLowSurrogate() ? index - 2 : index - 1;
}

qsizetype wholeCharacters(const QString& text, qsizetype limit)
{
    if (limit >= text.size())
        return text.size();
    QTextBoundaryFinder finder(QTextBoundaryFinder::Grapheme, text);
    finder.setPosition(limit);
    return finder.isAtBoundary() ? limit : std::max<qsizetype>(0, finder.toPreviousBoundary());
}

}
