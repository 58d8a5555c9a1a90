#include "features/history/calendar/schedule_controller.h"

#include "core/router/router.h"
#include "core/text/text.h"

#include <map>

namespace palindorvex::history {

using namespace std::chrono_literals;
using message::Message;

namespace {

constexpr int perPage = 200;
constexpr int daysBack = 14;
constexpr int daysAhead = 60;
/// For so many seconds after a message's time, the service is asked what became of it.
constexpr qint64 longestWait = 360;

QString agendaHeading(QDate day, QDate today)
{
    if (day == today)
        return text("امروز", "Today");
    if (day == today.addDays(1))
        return text("فردا", "Tomorrow");
    return dayLabel(day);
}

/// Appends rows for the messages, with a heading above the first one of each day.
void append(QList<PlannedRow>& rows, const QList<const Planned*>& planned, QDate today)
{
    QDate day;
    for (const auto* one : planned) {
        auto row = plannedRow(*one);
        row.isPast = one->day() < today;
        // Messages of past days can't be changed.
        row.canChange = row.canChange && !row.isPast;
        if (std::exchange(day, one->day()) != one->day())
            row.heading = agendaHeading(one->day(), today);
        rows.append(row);
    }
}

}

ScheduleController::ScheduleController(Container& container)
    : m_service(container.read(message::messageServiceProvider))
    , m_sent(container.read(message::sentMessagesProvider))
{
    connect(m_sent.get(), &message::SentMessages::messageChanged, this, &ScheduleController::take);
    connect(&m_tick, &QTimer::timeout, this, &ScheduleController::tick);
    m_tick.start(20s);
}

void ScheduleController::start(bool isCalendar)
{
    if (std::exchange(m_isStarted, true))
        return;
    m_isCalendar = isCalendar;
    if (isCalendar)
        m_chosen = QDate::currentDate();
    load();
}

// Loading messages

ScheduleController::DateRange ScheduleController::wanted() const
{
    if (!m_isCalendar) {
        const auto today = QDate::currentDate();
        return { today.addDays(-daysBack), today.addDays(daysAhead) };
    }
    if (m_isWeekly)
        return { weekStart(m_week), weekStart(m_week).addDays(6) };
    return { m_month.sheetStart(), m_month.sheetEnd() };
}

QCoro::Task<> ScheduleController::load()
{
    const auto range = wanted();
    auto& loaded = m_isCalendar ? m_calendar : m_list;
    if (!m_isCalendar && !m_list.isKnown())
        m_loading.forget();
    Load load(this, m_loading);
    follow();
    const auto answer = co_await load.answer([=, this] { return ask(range); });
    if (!answer)
        co_return;
    loaded = { {}, range, m_sent->changes().now() };
    for (const auto& message : answer->data.data)
        loaded.planned.append(Planned(message));
    follow();
}

QCoro::Task<ScheduleController::List> ScheduleController::ask(DateRange range)
{
    const message::MessageChanges::Question question(m_sent->changes());
    message::IndexRequest wanted { .perPage = perPage,
        .status = "scheduled",
        .sentFrom = dayText(range.first),
        .sentUntil = dayText(range.last) };
    auto whole = co_await m_service->index(wanted);
    while (whole && whole->status && wanted.page < whole->data.meta.lastPage) {
        ++wanted.page;
        const auto more = co_await m_service->index(wanted);
        if (!more || !more->status)
            co_return more;
        // If messages were added while the pages were read, the next page repeats some of the last
        // one.
        for (const auto& message : more->data.data) {
            if (!std::ranges::count(whole->data.data, message.id, &Message::id))
                whole->data.data.append(message);
        }
    }
    if (whole) {
        for (auto& message : whole->data.data)
            m_sent->changes().bringUpToDate(question, message);
    }
    co_return whole;
}

const ScheduleController::Loaded& ScheduleController::shown() const
{
    return m_isCalendar || !m_list.isKnown() ? m_calendar : m_list;
}

void ScheduleController::take(const message::MessageChange& change)
{
    for (auto* loaded : { &m_list, &m_calendar }) {
        for (auto& planned : loaded->planned) {
            if (planned.message.id != change.fresh.id)
                continue;
            auto message = planned.message;
            change.applyTo(message, loaded->at);
            planned = Planned(message);
        }
    }
    follow();
}

void ScheduleController::tick()
{
    follow();
    // Ask for the results of the messages whose time has come.
    const auto now = QDateTime::currentDateTime();
    QList<qint64> due;
    for (const auto& planned : shown().planned) {
        const auto late = planned.time.secsTo(now);
        if (planned.message.canCancel && late > 0 && late < longestWait)
            due.append(planned.message.id);
    }
    if (!due.isEmpty())
        m_sent->refreshDeliveryStatuses(due);
}

QList<Message> ScheduleController::messages() const
{
    QList<Message> messages;
    for (const auto& planned : shown().planned)
        messages.append(planned.message);
    return messages;
}

Message ScheduleController::message(qint64 id) const
{
    for (const auto& planned : shown().planned) {
        if (planned.message.id == id)
            return planned.message;
    }
    return {};
}

int ScheduleController::queued() const
{
    const auto now = QDateTime::currentDateTime();
    return int(std::ranges::count_if(shown().planned, [&](const Planned& planned) {
        return planned.state == MessageState::Waiting && planned.time >= now;
    }));
}

// Choosing what is shown

void ScheduleController::setCalendar(bool isCalendar)
{
    if (std::exchange(m_isCalendar, isCalendar) == isCalendar)
        return;
    if (isCalendar)
        m_chosen = QDate::currentDate();
    // The calendar opens with what the list has loaded.
    if (!m_calendar.isKnown())
        m_calendar = m_list;
    load();
}

void ScheduleController::setWeekly(bool isWeekly)
{
    if (std::exchange(m_isWeekly, isWeekly) == isWeekly)
        return;
    m_chosen = {};
    load();
}

void ScheduleController::turn(int steps)
{
    if (m_isWeekly) {
        m_week = m_week.addDays(7 * steps);
    } else {
        m_month = steps > 0 ? m_month.next() : m_month.previous();
        m_chosen = {};
    }
    load();
}

void ScheduleController::showToday()
{
    m_week = m_chosen = QDate::currentDate();
    m_month = SolarMonth(m_chosen);
    load();
}

void ScheduleController::choose(qint64 day)
{
    m_chosen = QDate::fromJulianDay(day);
    follow();
}

void ScheduleController::setShowsPast(bool showsPast)
{
    m_showsPast = showsPast;
    follow();
}

NextSend ScheduleController::next() const
{
    return nextSend(m_list.planned, QDateTime::currentDateTime());
}

bool ScheduleController::hasComing() const
{
    const auto today = QDate::currentDate();
    return std::ranges::any_of(m_list.planned, [=](const auto& one) { return one.day() >= today; });
}

ScheduleController::DayView ScheduleController::dayView() const
{
    if (!m_chosen.isValid() || !wanted().contains(m_chosen))
        return NoDay;
    return m_calendar.days.contains(m_chosen) ? Known : Waiting;
}

void ScheduleController::follow()
{
    showAgenda();
    showDays();
    showChosen();
    touch();
}

void ScheduleController::showAgenda()
{
    const auto today = QDate::currentDate();
    QList<const Planned*> coming;
    QList<const Planned*> past;
    for (const auto& planned : m_list.planned)
        (planned.day() < today ? past : coming).append(&planned);
    std::ranges::stable_sort(coming, {}, &Planned::time);
    std::ranges::stable_sort(past, std::ranges::greater(), &Planned::time);

    QList<PlannedRow> rows;
    append(rows, coming, today);
    if (!past.isEmpty())
        rows.append({ .isPast = true,
            .preview = text("گذشته (%1)", "Past (%1)").arg(localizedDigits(past.size())) });
    if (m_showsPast)
        append(rows, past, today);
    m_agenda.update(rows);
}

void ScheduleController::showDays()
{
    if (!m_isCalendar)
        return;
    std::map<QDate, QList<const Planned*>> byDay;
    for (const auto& planned : m_calendar.planned)
        byDay[planned.day()].append(&planned);
    const CalendarView view { QDate::currentDate(), m_chosen,
        m_isWeekly ? QDate() : m_month.first() };
    const auto range = wanted();
    QList<CalendarDay> days;
    for (auto day = range.first; day <= range.last; day = day.addDays(1))
        days.append(calendarDay(day, byDay[day], view));
    m_days.update(days);
}

void ScheduleController::showChosen()
{
    // The chosen day may lie in another week than the one in sight.
    const auto day = dayView() == NoDay ? QDate() : m_chosen;
    QList<const Planned*> planned;
    for (const auto& one : m_calendar.planned) {
        if (one.day() == day)
            planned.append(&one);
    }
    std::ranges::stable_sort(planned, {}, &Planned::time);
    QList<PlannedRow> rows;
    for (const auto* one : planned)
        rows.append(plannedRow(*one));
    m_dayRows.update(rows);
}

// Scheduling new messages

void ScheduleController::planForDay()
{
    plan(m_chosen.isValid() ? m_chosen : QDate::currentDate());
}

void ScheduleController::planForToday() { plan(QDate::currentDate()); }

void ScheduleController::plan(QDate day)
{
    const auto solar = toSolar(day);
    Container::current()
        .read(goRouterProvider)
        ->goNamed("send", {},
            QVariantMap { { "preselect_year", solar.year }, { "preselect_month", solar.month },
                { "preselect_day", solar.day } });
}

}
