#pragma once

#include "features/history/calendar/planned_row.h"

namespace palindorvex::history {

/// A message in its day.
struct DayEvent {
    Q_GADGET
    QML_VALUE_TYPE(dayEvent)
    Q_PROPERTY(QString preview MEMBER preview)
    Q_PROPERTY(int state MEMBER state)
public:
    QString preview;
    /// A MessageState.
    int state = 0;
    bool operator==(const DayEvent&) const = default;
};

/// One day on a sheet of the calendar. Its numbers are Persian in every language.
struct CalendarDay {
    Q_GADGET
    QML_VALUE_TYPE(calendarDay)
    Q_PROPERTY(qint64 key MEMBER key)
    Q_PROPERTY(QString number MEMBER number)
    Q_PROPERTY(QString month MEMBER month)
    Q_PROPERTY(QString letter MEMBER letter)
    Q_PROPERTY(QString weekday MEMBER weekday)
    Q_PROPERTY(bool isOutside MEMBER isOutside)
    Q_PROPERTY(bool isToday MEMBER isToday)
    Q_PROPERTY(bool isPast MEMBER isPast)
    Q_PROPERTY(bool isFriday MEMBER isFriday)
    Q_PROPERTY(bool isSelected MEMBER isSelected)
    Q_PROPERTY(bool isChoosable MEMBER isChoosable)
    Q_PROPERTY(QVariantList events MEMBER events)
    Q_PROPERTY(QString count MEMBER count)
    Q_PROPERTY(int state MEMBER state)
    Q_PROPERTY(QString spoken MEMBER spoken)
public:
    /// Its Julian day.
    qint64 key = 0;
    QString number;
    /// The first letters of its month.
    QString month;
    QString letter;
    QString weekday;
    /// It belongs to the month before or after.
    bool isOutside = false;
    bool isToday = false;
    bool isPast = false;
    bool isFriday = false;
    bool isSelected = false;
    bool isChoosable = false;
    /// Of DayEvent.
    QVariantList events;
    /// How many they are; empty without any.
    QString count;
    /// What matters most among them, a MessageState.
    int state = 0;
    QString spoken;
    bool operator==(const CalendarDay&) const = default;
};

/// How a day is seen.
struct CalendarView {
    QDate today;
    QDate selected;
    /// The first day of the month that is shown; invalid in the view of a week.
    QDate month;
};
CalendarDay calendarDay(QDate day, const QList<const Planned*>& planned, const CalendarView& view);

}
