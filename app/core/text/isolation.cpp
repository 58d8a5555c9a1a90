#include "core/text/isolation.h"

#include <QRegularExpression>

#include <functional>

namespace palindorvex {

namespace {

constexpr QChar openIsolate(0x2066);
constexpr QChar closeIsolate(0x2069);
constexpr QChar wordJoiner(0x2060);

const QRegularExpression rightToLeftLetter(
    "[\\x{0590}-\\x{08FF}\\x{FB1D}-\\x{FDFF}\\x{FE70}-\\x{FEFF}]");
const QRegularExpression leftToRightToken(
    "(?<![A-Za-z0-9_@/#!.:\\x{2066}])[@/#!][A-Za-z0-9_]+(?:[._-][A-Za-z0-9_]+)*|^"
        + QString(groupedNumber) + "$",
    QRegularExpression::MultilineOption);
const QRegularExpression bareAddress(
    "https?://[^\\s<>()\\[\\]]+", QRegularExpression::UseUnicodePropertiesOption);
const QRegularExpression codeOrMarkdownLink("`[^`]*`|\\[[^\\]]*\\]\\([^)]*\\)");
/// Code and links, which have to stay as they are: a mark within an address would lead elsewhere.
const QRegularExpression codeOrLink(codeOrMarkdownLink.pattern() + "|" + bareAddress.pattern(),
    QRegularExpression::UseUnicodePropertiesOption);

using Replace = std::function<QString(const QString&)>;

/// Rewrites the matches by one function, and the text around them by another.
QString rewrite(const QString& text, const QRegularExpression& pattern, const Replace& match,
    const Replace& between)
{
    QString result;
    qsizetype end = 0;
    for (auto matches = pattern.globalMatch(text); matches.hasNext();) {
        const auto found = matches.next();
        result += between(text.mid(end, found.capturedStart() - end)) + match(found.captured());
        end = found.capturedEnd();
    }
    return result + between(text.mid(end));
}

QString keep(const QString& text) { return text; }

QString wrapTokens(const QString& text)
{
    return rewrite(text, leftToRightToken, isolateLtr, keep);
}

QString linkTo(QString address)
{
    static const QString trailingMarks = ".,!?:;،؛";
    QString rest;
    while (!address.isEmpty() && trailingMarks.contains(address.back())) {
        rest.prepend(address.back());
        address.chop(1);
    }
    static const QRegularExpression special("([_*~`\\\\])");
    auto label = address;
    label.replace(special, "\\\\1");
    return "[" + isolateLink(label) + "](" + address + ")" + rest;
}

QString withLinks(const QString& markdown)
{
    return rewrite(markdown, codeOrMarkdownLink, keep,
        [](const QString& text) { return rewrite(text, bareAddress, linkTo, keep); });
}

}

QString isolateLtr(const QString& text) { return openIsolate + text + closeIsolate; }

QString isolateLtrTokens(const QString& text, bool always)
{
    return always || text.contains(rightToLeftLetter) ? wrapTokens(text) : text;
}

QString isolateMarkdownText(const QString& markdown)
{
    if (!markdown.contains(rightToLeftLetter))
        return withLinks(markdown);
    return withLinks(rewrite(markdown, codeOrLink, keep, wrapTokens));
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
        return character == openIsolate || character == closeIsolate || character == wordJoiner;
    });
}

}
