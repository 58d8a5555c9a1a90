#include "features/history/calendar/calendar_day.h"

#include "core/text/text.h"
#include "features/history/calendar/solar_month.h"

namespace palindorvex::history {

namespace {

/// The state of a day's messages that matters most to the user: a failure before anything else.
MessageState mostUrgent(const QList<const Planned*>& planned)
{
    for (const auto state :
        { MessageState::Failed, MessageState::Partly, MessageState::Waiting, MessageState::Sent }) {
        if (std::ranges::any_of(planned, [=](const auto* one) { return one->state == state; }))
            return state;
    }
    return MessageState::Cancelled;
}

}

CalendarDay calendarDay(QDate day, const QList<const Planned*>& planned, const CalendarView& view)
{
    const auto solar = toSolar(day);
    const int weekday = weekdayIndex(day);
    const bool isInMonthView = view.month.isValid();
    CalendarDay cell {
        .key = day.toJulianDay(),
        .number = persianDigits(QString::number(solar.day)),
        .month = solarMonthName(solar.month).left(3),
        .letter = weekdayLetter(weekday),
        .weekday = weekdayName(weekday),
        .isOutside = isInMonthView && !SolarMonth(view.month).contains(day),
        .isPast = day < view.today,
        .isFriday = weekday == 6,
        .state = int(mostUrgent(planned)),
    };
    cell.spoken = dayLabel(day);
    if (cell.isOutside) {
        // Days of the next month stay as they are. Of the neighbouring days, only past ones before
        // the shown month are grey.
        cell.isPast = cell.isPast && day < view.month;
        return cell;
    }
    cell.isToday = day == view.today;
    cell.isSelected = day == view.selected;
    cell.isChoosable = isInMonthView || !cell.isPast || !planned.isEmpty();
    for (const auto* one : planned)
        cell.events.append(QVariant::fromValue(DayEvent {
            one->preview.isEmpty() ? text("پیام بدون متن", "Message without text") : one->preview,
            int(one->state) }));
    if (!planned.isEmpty()) {
        cell.count = persianDigits(QString::number(planned.size()));
        cell.spoken += "، " + text("%1 پیام", "%1 messages").arg(localizedDigits(planned.size()));
    }
    return cell;
}

}
