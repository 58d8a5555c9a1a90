#include "features/message/schedule/scheduled_when.h"

#include "core/text/digits.h"
#include "core/text/text.h"

namespace palindorvex::message {

namespace {

QString dayLabel(QDate date, const WrittenTime& now)
{
    const auto today = now.date();
    if (date == today)
        return text("امروز", "Today");
    if (date == today.addDays(1) && !isLateNight(now.time()))
        return text("فردا", "Tomorrow");
    const auto solar = toSolar(date);
    const auto label = persianWeekdayName(date) + " " + QString::number(solar.day) + " "
        + solarMonthName(solar.month);
    const int yearsAhead = solar.year - toSolar(today).year;
    if (yearsAhead == 0)
        return label;
    return label
        + (yearsAhead == 1 ? text(" سال بعد", " next year")
                           : " " + QString::number(solar.year).rightJustified(4, '0'));
}

}

QString scheduledWhenLabel(const WrittenTime& time, const WrittenTime& now)
{
    return localizedDigits(
        dayLabel(time.date(), now) + text("، ساعت ", ", ") + time.toString("HH:mm"));
}

}
