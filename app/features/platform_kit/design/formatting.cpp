#include "features/platform_kit/design/formatting.h"

#include "core/text/persian_format.h"
#include "features/account/solar_day.h"

#include <QRegularExpression>

namespace palindorvex::platform_kit {

QDateTime tehranTime(const QDateTime& time) { return time.toOffsetFromUtc(12'600); }

QString tehranTimestamp(const QDateTime& time)
{
    const auto there = tehranTime(time);
    return faNum(there.toString("HH:mm") + "  " + account::solarDay(there.date()));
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
