#pragma once

#include "features/history/calendar/planned_row.h"

namespace palindorvex::history {

/// A message in a day of the calendar.
struct DayEvent {
    Q_GADGET
    QML_VALUE_TYPE(dayEvent)
    Q_PROPERTY(QString preview MEMBER preview)
    Q_PROPERTY(int state MEMBER state)
public:
    QString preview;
    /// A `MessageState`, as a number for QML.
    int state = 0;
    bool operator==(const DayEvent&) const = default;
};

/// One day of the calendar. Its number is written in Persian digits in every language.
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
    /// The day's number in the Julian day count, which QML uses to name days.
    qint64 key = 0;
    QString number;
    /// The first letters of the month's name.
    QString month;
    QString letter;
    QString weekday;
    /// Whether the day belongs to the month before or after the shown one.
    bool isOutside = false;
    bool isToday = false;
    bool isPast = false;
    bool isFriday = false;
    bool isSelected = false;
    bool isChoosable = false;
    /// The day's messages, each a `DayEvent`.
    QVariantList events;
    /// The number of the day's messages; empty if there are none.
    QString count;
    /// The `MessageState` among the day's messages that matters most, as a number for QML.
    int state = 0;
    QString spoken;
    bool operator==(const CalendarDay&) const = default;
};

/// What the look of a day depends on, besides its messages.
struct CalendarView {
    QDate today;
    QDate selected;
    /// The first day of the shown month; invalid when a week is shown.
    QDate month;
};
CalendarDay calendarDay(QDate day, const QList<const Planned*>& planned, const CalendarView& view);

}
