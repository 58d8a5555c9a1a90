/*
 * Keeps a solar date between today and a last day, and makes the rows of its wheels. start() sets
 * these bounds, the helpers for first and last narrow months and days to them, and pick() moves a
 * choice inside. Then changed() has the wheels read anew, and picked() tells the owner.
 */
#include "pickers/wheels/schedule_date.h"

namespace palindorvex::pickers {

namespace {

bool isBefore(const SolarDate& date, const SolarDate& other)
{
    return std::tie(date.year, date.month, date.day) < std::tie(other.year, other.month, other.day);
}

SolarDate withinItsMonth(SolarDate date)
{
    date.day = std::clamp(date.day, 1, daysInSolarMonth(date.year, date.month));
    return date;
}

}

SolarDate lastScheduleDay(SolarDate today)
{
    // Months are counted from 0 here, so that the year carries over: month 11 gives 13, which is
    // month 2 of the next year. A day that this month lacks becomes its last one.
    const int months = today.month - 1 + 3;
    return withinItsMonth({ today.year + months / 12, months % 12 + 1, today.day });
}

void ScheduleDate::componentComplete()
{
    // By now QML has set both properties, so their order in the QML file doesn't matter.
    start(toSolar(QDate::currentDate()), m_initial, m_extendToInitial);
}

void ScheduleDate::setInitial(SolarDate date)
{
    m_initial = date;
    // Before the start the date is just stored. Afterwards, a date that the owner merely hands
    // back doesn't restart the wheels.
    const bool isStarted = m_today.year != 0;
    if (isStarted && date != m_date)
        componentComplete();
}

void ScheduleDate::start(SolarDate today, SolarDate initial, bool extendToInitial)
{
    m_today = today;
    m_last = lastScheduleDay(today);
    m_date = today;
    // Without an initial date the choice stays at today. That differs from the initial one, so the
    // owner is told of it below.
    if (initial.year != 0) {
        m_date = withinItsMonth(initial);
        if (isBefore(m_last, m_date) && extendToInitial)
            m_last = m_date;
        else if (isBefore(m_last, m_date))
            m_date = m_last;
        if (isBefore(m_date, m_today))
            m_date = m_today;
    }
    Q_EMIT changed();
    // The owner may still be being made, so it hears of this a turn later.
    if (m_date != initial)
        QMetaObject::invokeMethod(this, [this] { Q_EMIT picked(m_date); }, Qt::QueuedConnection);
}

WheelChoice ScheduleDate::days() const
{
    auto days = WheelChoice::numbers(firstDay(), lastDay(), m_date.day);
    // A month cut off by today or the last day must not loop, as its ends don't meet.
    days.isLooping = days.texts.size() == daysInSolarMonth(m_date.year, m_date.month);
    return days;
}

WheelChoice ScheduleDate::months() const
{
    WheelChoice months { .first = firstMonth(), .current = m_date.month };
    for (int month = firstMonth(); month <= lastMonth(); ++month)
        months.texts.append(solarMonthName(month));
    months.isLooping = months.texts.size() == 12;
    return months;
}

WheelChoice ScheduleDate::years() const
{
    return WheelChoice::numbers(m_today.year, m_last.year, m_date.year);
}

void ScheduleDate::pickDay(int day) { pick({ m_date.year, m_date.month, day }); }

void ScheduleDate::pickMonth(int month) { pick({ m_date.year, month, m_date.day }); }

void ScheduleDate::pickYear(int year) { pick({ year, m_date.month, m_date.day }); }

int ScheduleDate::firstMonth() const { return m_date.year == m_today.year ? m_today.month : 1; }

int ScheduleDate::lastMonth() const { return m_date.year == m_last.year ? m_last.month : 12; }

int ScheduleDate::firstDay() const
{
    return m_date.year == m_today.year && m_date.month == m_today.month ? m_today.day : 1;
}

int ScheduleDate::lastDay() const
{
    return m_date.year == m_last.year && m_date.month == m_last.month
        ? m_last.day
        : daysInSolarMonth(m_date.year, m_date.month);
}

void ScheduleDate::pick(SolarDate date)
{
    m_date = date;
    // The order matters: the bounds of the month depend on the year, and those of the day on both.
    // With today 1403/10/15 and the last day 1404/1/15, choosing 1404 at 1403/11/20 gives
    // 1404/1/15.
    m_date.year = std::clamp(date.year, m_today.year, m_last.year);
    m_date.month = std::clamp(date.month, firstMonth(), lastMonth());
    m_date.day = std::clamp(date.day, firstDay(), lastDay());
    Q_EMIT changed();
    Q_EMIT picked(m_date);
}

}
