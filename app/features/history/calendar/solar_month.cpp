#include "features/history/calendar/solar_month.h"

namespace palindorvex::history {

int weekdayIndex(QDate day) { return (day.dayOfWeek() + 1) % 7; }

QDate weekStart(QDate day) { return day.addDays(-weekdayIndex(day)); }

QString weekdayName(int weekday)
{
    static const QStringList names { "شنبه", "یکشنبه", "دوشنبه", "سه‌شنبه", "چهارشنبه",
        "پنجشنبه", "جمعه" };
    return names.value(weekday);
}

QString weekdayLetter(int weekday) { return weekdayName(weekday).left(1); }

SolarMonth::SolarMonth(QDate day)
    : m_year(toSolar(day).year)
    , m_month(toSolar(day).month)
{
}

QString SolarMonth::label() const
{
    return localizedDigits(solarMonthName(m_month) + " " + QString::number(m_year));
}

QString weekLabel(QDate day)
{
    const auto first = toSolar(weekStart(day));
    const auto last = toSolar(weekStart(day).addDays(6));
    const auto start = first.month == last.month
        ? QString::number(first.day)
        : QString::number(first.day) + " " + solarMonthName(first.month);
    return localizedDigits(QString("%1 - %2 %3 %4")
            .arg(start)
            .arg(last.day)
            .arg(solarMonthName(last.month))
            .arg(first.year));
}

QString dayLabel(QDate day)
{
    const auto solar = toSolar(day);
    return localizedDigits(persianWeekdayName(day) + " " + QString::number(solar.day) + " "
        + solarMonthName(solar.month));
}

QString dayText(QDate day)
{
    const auto solar = toSolar(day);
    return QString::asprintf("%04d-%02d-%02d", solar.year, solar.month, solar.day);
}

}
