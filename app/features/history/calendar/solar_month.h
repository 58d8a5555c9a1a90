#pragma once

#include "core/text/digits.h"

#include <QDate>

// The calendar that the user plans by: Solar Hijri months, and weeks from Saturday to Friday.
namespace palindorvex::history {

/// The day's place in its week: 0 for a Saturday, 6 for a Friday.
int weekdayIndex(QDate day);
/// The Saturday on or before the day.
QDate weekStart(QDate day);

/// The name of a weekday in full, and as the one letter that calendars write.
QString weekdayName(int weekday);
QString weekdayLetter(int weekday);

/// The month that contains a day. Two of them are equal if they are the same month.
class SolarMonth {
public:
    explicit SolarMonth(QDate day);

    QDate first() const { return fromSolar({ m_year, m_month, 1 }); }
    QDate last() const { return fromSolar({ m_year, m_month, daysInSolarMonth(m_year, m_month) }); }
    bool contains(QDate day) const { return first() <= day && day <= last(); }
    /// The first and the last day that a calendar shows for this month, which fill whole weeks.
    QDate sheetStart() const { return weekStart(first()); }
    QDate sheetEnd() const { return weekStart(last()).addDays(6); }
    SolarMonth next() const { return SolarMonth(last().addDays(1)); }
    SolarMonth previous() const { return SolarMonth(first().addDays(-1)); }
    /// The month and year, such as "مهر ۱۴۰۴".
    QString label() const;

    bool operator==(const SolarMonth&) const = default;

private:
    int m_year;
    int m_month;
};

/// The day's week, such as "۵ - ۱۱ مهر ۱۴۰۴". A week in two months names both; the year is that of
/// its first day.
QString weekLabel(QDate day);
/// The weekday and date, such as "پنج شنبه ۹ مهر".
QString dayLabel(QDate day);
/// The date in the form that the service expects: "1404-07-09".
QString dayText(QDate day);

}
