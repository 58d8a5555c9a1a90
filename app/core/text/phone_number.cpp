#include "core/text/phone_number.h"

#include "core/text/digits.h"

#include <algorithm>
#include <optional>

namespace palindorvex {

namespace {

constexpr int phoneLength = 11;

bool isLatinDigit(QChar character) { return character >= u'0' && character <= u'9'; }

QString digitsOf(const QString& text)
{
    QString digits;
    for (const auto character : latinDigits(text)) {
        if (isLatinDigit(character))
            digits += character;
    }
    return digits;
}

/// The number after Iran's country code, or nothing when the digits don't begin with one.
std::optional<QString> withoutCountryCode(const QString& digits)
{
    if (digits.startsWith("0098"))
        return digits.mid(4);
    if (digits.startsWith("98") && digits.size() > 10)
        return digits.mid(2);
    // Typed one by one, the first 9 of +98 has already become 09.
    if (digits.startsWith("0989") || digits.startsWith("0980"))
        return digits.mid(3);
    return std::nullopt;
}

QString joined(const QString& plain, std::initializer_list<int> breaks, QChar separator)
{
    QString text;
    for (int i = 0; i < plain.size(); ++i) {
        if (std::find(breaks.begin(), breaks.end(), i) != breaks.end())
            text += separator;
        text += plain[i];
    }
    return text;
}

}

QString plainPhone(const QString& text)
{
    auto digits = digitsOf(text);
    if (digits.startsWith('9') && digits.size() <= 10)
        digits.prepend('0');
    if (auto local = withoutCountryCode(digits)) {
        // Some people write a 0 after the country code: +98 0912 …
        digits = local->startsWith('0') ? *local : '0' + *local;
    }
    if (digits.startsWith('9'))
        digits.prepend('0');
    return digits.left(phoneLength);
}

QString visiblePhone(const QString& plain) { return joined(plain, { 4, 7 }, ' '); }

QString dashedPhone(const QString& plain) { return joined(plain, { 4, 7, 9 }, '-'); }

bool isValidPhone(const QString& text)
{
    const auto plain = QString(text).remove(' ');
    return plain.size() == phoneLength && plain.startsWith("09");
}

bool hasWrongBeginning(const QString& text)
{
    // "00" and "009" may still become 0098.
    return !text.startsWith("09") && !QString("0098").startsWith(text);
}

QValidator::State PhoneFormatter::validate(QString& input, int& cursor) const
{
    auto digits = digitsOf(input);
    auto before = digitsOf(input.left(cursor)).size();
    const bool isCorrection = before < digits.size() && !withoutCountryCode(digits);
    if (isCorrection) {
        // Digits beyond the length are removed where they were entered, and not at the number's
        // end.
        const auto excess = std::clamp<qsizetype>(digits.size() - phoneLength, 0, before);
        before -= excess;
        digits.remove(before, excess);
    }
    const auto plain = plainPhone(digits);
    input = visiblePhone(plain);
    // After a correction, the caret stays beside the corrected digit.
    const bool staysInPlace = isCorrection && plain == digits;
    cursor = int(staysInPlace ? visiblePhone(plain.left(before)).size() : input.size());
    return Acceptable;
}

QValidator::State CodeFormatter::validate(QString& input, int& cursor) const
{
    QString code;
    for (const auto character : input) {
        if (!digitsOf(character).isEmpty() && code.size() < m_maximum)
            code += character;
    }
    if (code != input) {
        input = code;
        cursor = int(code.size());
    }
    return Acceptable;
}

}
