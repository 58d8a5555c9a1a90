#pragma once

#include "core/state/operations.h"
#include "core/state/row_model.h"
#include "features/history/calendar/calendar_day.h"
#include "features/history/calendar/solar_month.h"
#include "features/message/delivery/sent_messages.h"

#include <QTimer>

namespace palindorvex::history {

/// The scheduled messages, as a list of days and on a calendar.
class ScheduleController : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by scheduleControllerProvider")
    Q_PROPERTY(palindorvex::LoadState loading READ loading NOTIFY changed)
    Q_PROPERTY(QList<palindorvex::message::Message> messages READ messages NOTIFY changed)
    /// The number of loaded messages that still wait for their time.
    Q_PROPERTY(int queued READ queued NOTIFY changed)

    /// `isCalendar` shows the calendar instead of the list, and `isWeekly` weeks on it instead of
    /// months.
    Q_PROPERTY(bool isCalendar MEMBER m_isCalendar WRITE setCalendar NOTIFY changed)
    Q_PROPERTY(bool isWeekly MEMBER m_isWeekly WRITE setWeekly NOTIFY changed)
    Q_PROPERTY(QString period READ period NOTIFY changed)

    /// The rows of the list: `required property plannedRow row`.
    Q_PROPERTY(QAbstractItemModel* agenda READ agenda CONSTANT)
    Q_PROPERTY(palindorvex::history::NextSend next READ next NOTIFY changed)
    /// Whether a message is scheduled for today or later.
    Q_PROPERTY(bool hasComing READ hasComing NOTIFY changed)
    Q_PROPERTY(bool showsPast MEMBER m_showsPast WRITE setShowsPast NOTIFY changed)

    /// The days of the calendar, in whole weeks from Saturday on: `required property calendarDay
    /// row`.
    Q_PROPERTY(QAbstractItemModel* days READ days CONSTANT)
    Q_PROPERTY(int weeks READ weeks NOTIFY changed)

    /// The messages of the chosen day: `required property plannedRow row`.
    Q_PROPERTY(QAbstractItemModel* dayRows READ dayRows CONSTANT)
    Q_PROPERTY(
        palindorvex::history::ScheduleController::DayView dayView READ dayView NOTIFY changed)
    Q_PROPERTY(QString dayTitle READ dayTitle NOTIFY changed)
    Q_PROPERTY(bool isDayPast READ isDayPast NOTIFY changed)

public:
    enum DayView {
        /// No day is chosen, or one outside the shown month or week.
        NoDay,
        /// The messages of the chosen day are not loaded yet.
        Waiting,
        Known,
    };
    Q_ENUM(DayView)

    explicit ScheduleController(Container& container);

    /// Loads the messages and chooses between calendar and list. Further calls do nothing.
    Q_INVOKABLE void start(bool isCalendar);
    Q_INVOKABLE void refresh() { load(); }

    const LoadState& loading() const { return m_loading.state(); }
    QList<message::Message> messages() const;
    int queued() const;
    void setCalendar(bool isCalendar);
    void setWeekly(bool isWeekly);
    QString period() const { return m_isWeekly ? weekLabel(m_week) : m_month.label(); }
    /// Shows the next month or week, or the previous one if `steps` is negative.
    Q_INVOKABLE void turn(int steps);
    Q_INVOKABLE void showToday();

    QAbstractItemModel* agenda() { return &m_agenda; }
    NextSend next() const;
    bool hasComing() const;
    void setShowsPast(bool showsPast);

    QAbstractItemModel* days() { return &m_days; }
    int weeks() const { return m_days.rowCount() / 7; }
    /// Chooses a day by its `CalendarDay::key`.
    Q_INVOKABLE void choose(qint64 day);

    QAbstractItemModel* dayRows() { return &m_dayRows; }
    DayView dayView() const;
    QString dayTitle() const { return m_chosen.isValid() ? dayLabel(m_chosen) : QString(); }
    bool isDayPast() const { return m_chosen < QDate::currentDate(); }

    Q_INVOKABLE palindorvex::message::Message message(qint64 id) const;
    Q_INVOKABLE void open(qint64 id) { openMessage(message(id)); }
    Q_INVOKABLE void cancel(qint64 id) { m_sent->cancelAndTell(id); }
    /// Opens the page for a new message, with the chosen day as its date, or today if none is
    /// chosen.
    Q_INVOKABLE void planForDay();
    Q_INVOKABLE void planForToday();

private:
    struct DateRange {
        QDate first;
        QDate last;
        bool contains(QDate day) const { return first <= day && day <= last; }
    };
    /// The messages of some days, and when the service gave them; see MessageChanges.
    struct Loaded {
        QList<Planned> planned;
        DateRange days;
        quint64 at = 0;
        bool isKnown() const { return days.first.isValid(); }
    };
    using List = ServiceResult<message::IndexResponse>;

    void onDispose() override { m_tick.stop(); }
    /// Loads the messages of the days that the page needs. Until then, it shows those that are
    /// known already.
    QCoro::Task<> load();
    QCoro::Task<List> ask(DateRange range);
    DateRange wanted() const;
    /// What the page counts and follows: that of the calendar until the list is loaded.
    const Loaded& shown() const;
    void take(const message::MessageChange& change);
    void follow();
    /// Brings countdowns up to date, and asks for the results of messages whose time has come.
    void tick();
    void plan(QDate day);

    void showAgenda();
    void showDays();
    void showChosen();

    std::shared_ptr<message::MessageService> m_service;
    std::shared_ptr<message::SentMessages> m_sent;
    Loading m_loading;
    /// Each view keeps its messages, so that it is there at once when the user comes back to it.
    Loaded m_list;
    Loaded m_calendar;

    bool m_isStarted = false;
    bool m_isCalendar = false;
    bool m_isWeekly = false;
    bool m_showsPast = false;
    SolarMonth m_month { QDate::currentDate() };
    /// Any day in the shown week.
    QDate m_week = QDate::currentDate();
    QDate m_chosen;

    RowModel<PlannedRow> m_agenda { &PlannedRow::id };
    RowModel<CalendarDay> m_days { &CalendarDay::key };
    RowModel<PlannedRow> m_dayRows { &PlannedRow::id };
    QTimer m_tick;
};

inline const Provider<ScheduleController> scheduleControllerProvider { "scheduleControllerProvider",
    Lifetime::Own,
    [](Container& container) { return std::make_shared<ScheduleController>(container); } };

}
