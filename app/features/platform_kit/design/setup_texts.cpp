#include "features/platform_kit/design/setup_texts.h"

#include "core/text/text.h"

#include <QRegularExpression>

namespace palindorvex::platform_kit {

namespace {

constexpr qsizetype longestError = 300;

bool isFit(const QString& message, const QString& sensitiveValue)
{
    static const QRegularExpression technical(
        "https?://|Exception|SQLSTATE|StackTrace|\\b[A-Z][A-Z0-9]*(?:_[A-Z0-9]+)+\\b"
        "|\\b\\d+:[A-Za-z0-9_-]+",
        QRegularExpression::CaseInsensitiveOption);
    static const QRegularExpression persianLetter("[\\x{0600}-\\x{06FF}]");
    return !message.trimmed().isEmpty() && message.size() <= longestError
        && !message.contains(technical)
        && (language() != Language::Persian || message.contains(persianLetter))
        && (sensitiveValue.isEmpty() || !message.contains(sensitiveValue));
}

}

QString platformSetupDisplayText(const QString& text)
{
    static const QRegularExpression rightToLeftLetter("[\\x{0590}-\\x{08FF}]");
    static const QRegularExpression latinWords(
        "([@/]?[A-Za-z0-9_]+(?:[.:/_-][A-Za-z0-9_]+)*"
        "(?: [@/]?[A-Za-z][A-Za-z0-9_]*(?:[.:/_-][A-Za-z0-9_]+)*)*)");
    if (!text.contains(rightToLeftLetter))
        return text;
    return QString(text).replace(latinWords, "\u2066\\1\u2069");
}

QString platformSetupError(const QString& message, const QString& sensitiveValue)
{
    if (isFit(message, sensitiveValue))
        return message;
    return text("اتصال برقرار نشد. اینترنت را بررسی کنید و دوباره تلاش کنید.",
        "Couldn't connect. Check your internet connection and try again.");
}

}
