#include "core/text/direction.h"

#include "core/text/text.h"

#include <algorithm>

namespace palindorvex {

namespace {

constexpr QChar leftToRightMark(0x200E);
constexpr QChar rightToLeftMark(0x200F);

bool isPersian() { return language() == Language::Persian; }

bool isRightToLeft(QChar letter)
{
    return letter.direction() == QChar::DirR || letter.direction() == QChar::DirAL;
}

}

QString inReadingDirection(const QString& text)
{
    if (text.isEmpty() || text.isRightToLeft() == isPersian())
        return text;
    return (isPersian() ? rightToLeftMark : leftToRightMark) + text;
}

bool hasReadingLetter(const QString& text)
{
    return std::ranges::any_of(text, [](QChar character) {
        return character.isLetter() && isRightToLeft(character) == isPersian();
    });
}

QString inOwnDirection(const QString& text)
{
    if (text.isRightToLeft())
        return text;
    const auto letter
        = std::ranges::find_if(text, [](QChar character) { return character.isLetter(); });
    return letter != text.end() && isRightToLeft(*letter) ? rightToLeftMark + text : text;
}

}
