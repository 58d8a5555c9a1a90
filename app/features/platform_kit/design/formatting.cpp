#include "features/platform_kit/design/formatting.h"

#include "core/text/digits.h"
#include "core/text/persian_format.h"

#include <QRegularExpression>

namespace palindorvex::platform_kit {

QDateTime tehranTime(const QDateTime& time) { return time.toOffsetFromUtc(12'600); }

QString solarDate(QDate date)
{
    const auto solar = toSolar(date);
    const auto twoDigits
        = [](int number) { return QString::number(number).rightJustified(2, '0'); };
    return QString::number(solar.year) + "/" + twoDigits(solar.month) + "/" + twoDigits(solar.day);
}

QString tehranTimestamp(const QDateTime& time)
{
    const auto there = tehranTime(time);
    return faNum(there.toString("HH:mm") + "  " + solarDate(there.date()));
}

QString iranLocalPhone(const QString& phone)
{
    static const QRegularExpression otherCharacter(
        "[^+0-9\\s()-]", QRegularExpression::UseUnicodePropertiesOption);
    static const QRegularExpression noDigit("[^0-9]");
    static const QRegularExpression mobile(
        QRegularExpression::anchoredPattern("(?:0098|98|0)?(9[0-9]{9})"));
    if (phone.contains(otherCharacter))
        return phone;
    const auto match = mobile.match(QString(phone).remove(noDigit));
    return match.hasMatch() ? "0" + match.captured(1) : phone;
}

}
