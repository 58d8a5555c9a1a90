#pragma once

#include "core/state/operations.h"
#include "core/state/row_model.h"
#include "features/history/calendar/calendar_day.h"
#include "features/history/calendar/solar_month.h"
#include "features/message/delivery/sent_messages.h"

#include <QTimer>

namespace palindorvex::history {

/// The user's plan: what goes out when, as a list of days and on a calendar.
class ScheduleController : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by scheduleControllerProvider")
    Q_PROPERTY(palindorvex::LoadState loading READ loading NOTIFY changed)
    Q_PROPERTY(QList<palindorvex::message::Message> messages READ messages NOTIFY changed)
    /// How many of those that are shown wait for their time.
    Q_PROPERTY(int queued READ queued NOTIFY changed)

    /// The calendar in place of the list, and on it weeks in place of months.
    Q_PROPERTY(bool isCalendar MEMBER m_isCalendar WRITE setCalendar NOTIFY changed)
    Q_PROPERTY(bool isWeekly MEMBER m_isWeekly WRITE setWeekly NOTIFY changed)
    Q_PROPERTY(QString period READ period NOTIFY changed)

    /// The list, of PlannedRow.
    Q_PROPERTY(QAbstractItemModel* agenda READ agenda CONSTANT)
    Q_PROPERTY(palindorvex::history::NextSend next READ next NOTIFY changed)
    /// Something is planned from today on.
    Q_PROPERTY(bool hasComing READ hasComing NOTIFY changed)
    Q_PROPERTY(bool showsPast MEMBER m_showsPast WRITE setShowsPast NOTIFY changed)

    /// The sheet of the calendar, of CalendarDay, whole weeks from Saturday on.
    Q_PROPERTY(QAbstractItemModel* days READ days CONSTANT)
    Q_PROPERTY(int weeks READ weeks NOTIFY changed)

    /// The chosen day, of PlannedRow.
    Q_PROPERTY(QAbstractItemModel* ofDay READ ofDay CONSTANT)
    Q_PROPERTY(DayView dayView READ dayView NOTIFY changed)
    Q_PROPERTY(QString dayTitle READ dayTitle NOTIFY changed)
    Q_PROPERTY(bool isDayPast READ isDayPast NOTIFY changed)

public:
    enum DayView {
        NoDay, ///< None is chosen, or one that the sheet doesn't show.
        Waiting, ///< Nobody knows yet what is planned for it.
        Known,
    };
    Q_ENUM(DayView)

    explicit ScheduleController(Container& container);

    /// Only the first call counts.
    Q_INVOKABLE void start(bool isCalendar);
    Q_INVOKABLE void refresh() { load(); }

    const LoadState& loading() const { return m_loading.state(); }
    QList<message::Message> messages() const;
    int queued() const;
    void setCalendar(bool isCalendar);
    void setWeekly(bool isWeekly);
    QString period() const { return m_isWeekly ? weekLabel(m_week) : m_month.label(); }
    /// One month or week on or back.
    Q_INVOKABLE void turn(int steps);
    Q_INVOKABLE void showToday();

    QAbstractItemModel* agenda() { return &m_agenda; }
    NextSend next() const;
    bool hasComing() const;
    void setShowsPast(bool showsPast);

    QAbstractItemModel* days() { return &m_days; }
    int weeks() const { return m_days.rowCount() / 7; }
    /// By its Julian day.
    Q_INVOKABLE void choose(qint64 day);

    QAbstractItemModel* ofDay() { return &m_ofDay; }
    DayView dayView() const;
    QString dayTitle() const { return m_chosen.isValid() ? dayLabel(m_chosen) : QString(); }
    bool isDayPast() const { return m_chosen < QDate::currentDate(); }

    Q_INVOKABLE palindorvex::message::Message message(qint64 id) const;
    Q_INVOKABLE void open(qint64 id) { openMessage(message(id)); }
    Q_INVOKABLE void cancel(qint64 id) { m_sent->cancelAndTell(id); }
    /// A new message for the chosen day, or for today.
    Q_INVOKABLE void planForDay();
    Q_INVOKABLE void planForToday();

private:
    struct Window {
        QDate first;
        QDate last;
        bool contains(QDate day) const { return first <= day && day <= last; }
    };
    using List = ServiceResult<message::IndexResponse>;

    void onDispose() override { m_tick.stop(); }
    /// All that the wanted days hold; what is shown goes when they are other ones.
    QCoro::Task<> load();
    QCoro::Task<List> ask(Window window);
    Window wanted() const;
    void take(const message::MessageChange& change);
    void follow();
    /// The clock has moved on.
    void tick();
    void plan(QDate day);

    void showAgenda();
    void showDays();
    void showChosen();

    std::shared_ptr<message::MessageService> m_service;
    std::shared_ptr<message::SentMessages> m_sent;
    QList<Planned> m_planned;
    Loading m_loading;
    /// The days that are loaded, and when that was; see MessageChanges.
    Window m_loaded;
    quint64 m_loadedAt = 0;

    bool m_isStarted = false;
    bool m_isCalendar = false;
    bool m_isWeekly = false;
    bool m_showsPast = false;
    SolarMonth m_month { QDate::currentDate() };
    /// Any day of the week that is shown.
    QDate m_week = QDate::currentDate();
    QDate m_chosen;

    RowModel<PlannedRow> m_agenda { &PlannedRow::id };
    RowModel<CalendarDay> m_days { &CalendarDay::key };
    RowModel<PlannedRow> m_ofDay { &PlannedRow::id };
    QTimer m_tick;
};

inline const Provider<ScheduleController> scheduleControllerProvider { "scheduleControllerProvider",
    Lifetime::Own,
    [](Container& container) { return std::make_shared<ScheduleController>(container); } };

}
