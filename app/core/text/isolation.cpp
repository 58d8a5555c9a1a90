#include "core/text/isolation.h"

#include <QRegularExpression>

namespace palindorvex {

namespace {

constexpr QChar openIsolate(0x2066);
constexpr QChar openRightToLeft(0x2067);
constexpr QChar closeIsolate(0x2069);
constexpr QChar wordJoiner(0x2060);

const QRegularExpression rightToLeftLetter(
    "[\\x{0590}-\\x{08FF}\\x{FB1D}-\\x{FDFF}\\x{FE70}-\\x{FEFF}]");
/// A name such as "@shop", a code to dial such as "*780*1#", or a phone number on its own line.
const QRegularExpression leftToRightToken(
    "((?<![A-Za-z0-9_@/#!.:\\x{2066}])[@/#!][A-Za-z0-9_]+(?:[._-][A-Za-z0-9_]+)*|"
    "(?<![\\w*#\\x{2066}])\\*[0-9*]+#|"
    "^[+-]?[0-9\\x{06F0}-\\x{06F9}]++(?:(?:, |[ ,./-])[0-9\\x{06F0}-\\x{06F9}]++)+$)",
    QRegularExpression::MultilineOption);

}

QString isolateLtr(const QString& text) { return openIsolate + text + closeIsolate; }

QString isolateLtrTokens(const QString& text, bool always)
{
    const bool isIsolated = always || text.contains(rightToLeftLetter);
    return isIsolated ? QString(text).replace(leftToRightToken, isolateLtr("\\1")) : text;
}

QString isolateLink(const QString& address)
{
    QString pieces;
    for (const auto character : address) {
        pieces += character;
        if (character == u'/' || character == u'-')
            pieces += wordJoiner;
    }
    return isolateLtr(pieces);
}

QString withoutIsolates(QString text)
{
    return text.removeIf([](QChar character) {
        return character == openIsolate || character == openRightToLeft || character == closeIsolate
            || character == wordJoiner;
    });
}

}
