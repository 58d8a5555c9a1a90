#include "core/text/direction.h"

#include "core/text/isolation.h"
#include "core/text/text.h"

#include <QGuiApplication>
#include <QRegularExpression>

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

Qt::LayoutDirection directionOf(const QString& text)
{
    // The x in a ticked box, "[x]", doesn't count as the first letter.
    static const QRegularExpression leftToRight(
        "^(?:\\[[xX]\\]|\\P{L})*+(?![\\x{0600}-\\x{06FF}\\x{0750}-\\x{077F}"
        "\\x{FB50}-\\x{FDFF}\\x{FE70}-\\x{FEFF}])\\p{L}");
    static const QRegularExpression letter("\\p{L}");
    static const QRegularExpression numbers("\\p{Nd}\\P{Nd}+\\p{Nd}");
    static const QRegularExpression address("https?://[^\\s<>()\\[\\]]+");
    auto words = withoutIsolates(text);
    if (!words.contains(letter))
        return words.contains(numbers) ? Qt::LeftToRight : Qt::RightToLeft;
    if (!words.contains(leftToRight))
        return Qt::RightToLeft;
    words = isolateLtrTokens(words.remove(address));
    return words.isRightToLeft() ? Qt::RightToLeft : Qt::LeftToRight;
}

QString isolateLines(const QString& text, Qt::LayoutDirection (*directionOfEach)(const QString&))
{
    auto lines = text.split('\n');
    for (auto& line : lines) {
        const QChar open = directionOfEach(line) == Qt::RightToLeft ? u'\u2067' : u'\u2066';
        line = open + line + u'\u2069';
    }
    return lines.join('\n');
}

QString inOwnDirection(const QString& text)
{
    if (text.isEmpty())
        return text;
    const auto mark = directionOf(text) == Qt::RightToLeft ? rightToLeftMark : leftToRightMark;
    return mark + isolateLines(text);
}

Qt::LayoutDirection directionOfLine(const QString& line)
{
    const bool isLeftToRight = !hasReadingLetter(line) && directionOf(line) == Qt::LeftToRight;
    return isLeftToRight ? Qt::LeftToRight : QGuiApplication::layoutDirection();
}

}
