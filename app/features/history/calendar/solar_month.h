#pragma once

#include "core/text/digits.h"

#include <QDate>

// The calendar that the user plans by: Solar Hijri months, and weeks from Saturday to Friday.
namespace palindorvex::history {

/// 0 for a Saturday, 6 for a Friday.
int weekdayIndex(QDate day);
/// The Saturday on or before the day.
QDate weekStart(QDate day);

/// In full and as one letter, as a calendar writes them.
QString weekdayName(int weekday);
QString weekdayLetter(int weekday);

/// One month, whatever the day that it was made from.
class SolarMonth {
public:
    explicit SolarMonth(QDate day);

    QDate first() const { return fromSolar({ m_year, m_month, 1 }); }
    QDate last() const { return fromSolar({ m_year, m_month, daysInSolarMonth(m_year, m_month) }); }
    bool contains(QDate day) const { return first() <= day && day <= last(); }
    /// What a sheet of the calendar shows: whole weeks.
    QDate sheetStart() const { return weekStart(first()); }
    QDate sheetEnd() const { return weekStart(last()).addDays(6); }
    SolarMonth next() const { return SolarMonth(last().addDays(1)); }
    SolarMonth previous() const { return SolarMonth(first().addDays(-1)); }
    /// "مهر ۱۴۰۴"
    QString label() const;

    bool operator==(const SolarMonth&) const = default;

private:
    int m_year;
    int m_month;
};

/// "۵ - ۱۱ مهر ۱۴۰۴", or with both months. The year is that of the first day.
QString weekLabel(QDate day);
/// "پنج شنبه ۹ مهر"
QString dayLabel(QDate day);
/// As the service takes it: "1404-07-09".
QString dayText(QDate day);

}
