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
    static const QRegularExpression numbers(
        QString("^\\s*%1(?:\\s*\\n\\s*%1)*\\s*$").arg(groupedNumber));
    static const QRegularExpression address("https?://[^\\s<>()\\[\\]]+");
    if (text.contains(numbers))
        return Qt::LeftToRight;
    if (!text.contains(leftToRight))
        return Qt::RightToLeft;
    const auto words = isolateLtrTokens(QString(text).remove(address));
    return words.isRightToLeft() ? Qt::RightToLeft : Qt::LeftToRight;
}

QString inOwnDirection(const QString& text)
{
    const bool isTurned
        = !text.isRightToLeft() && !text.isEmpty() && directionOf(text) == Qt::RightToLeft;
    return isTurned ? rightToLeftMark + text : text;
}

Qt::LayoutDirection directionOfLine(const QString& line)
{
    const bool isLeftToRight = !hasReadingLetter(line) && directionOf(line) == Qt::LeftToRight;
    return isLeftToRight ? Qt::LeftToRight : QGuiApplication::layoutDirection();
}

}
