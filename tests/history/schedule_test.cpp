/*
 * Checks the scheduled messages at two levels. Some tests drive the controller straight through
 * `Plan`, which has it loaded before the test begins; the others open the page in a `Shop` window
 * and press its controls by name. Both work against the service that the stage carries, so a test
 * queues a fault there before the step that sends the request. Answers arrive later than the calls
 * that ask for them, hence the waits between a step and its check.
 */
#include "core/design/skeleton.h"
#include "features/history/calendar/schedule_controller.h"
#include "harness/shifted_clock.h"
#include "harness/test.h"
#include "history/shop.h"

using namespace palindorvex;
using namespace palindorvex::history;
using message::Message;

namespace {

// The same key serves to queue a fault for the list request, to wait for that request and to look
// up those already sent.
constexpr auto list = "GET /api/v1/messages";

// Adds a running controller to the shop. The base is built first, so the controller starts in a
// shop that is signed in and has its routes.
struct Plan : Shop {
    explicit Plan(bool isCalendar)
    {
        schedule = stage.container.read(scheduleControllerProvider);
        schedule->start(isCalendar);
        load();
    }
    // Only waits for a load to end and starts none. Call it after a step that asks the service,
    // such as `refresh`, `turn` or `setWeekly`.
    void load() { QTRY_VERIFY(!schedule->loading().isRunning); }
    // `Row` must be the very type that the model keeps under `Qt::UserRole`. With another type,
    // `value` gives default rows instead of an error.
    template <class Row> QList<Row> rows(QAbstractItemModel* model)
    {
        QList<Row> rows;
        for (int place = 0; place < model->rowCount(); ++place)
            rows.append(model->data(model->index(place, 0), Qt::UserRole).value<Row>());
        return rows;
    }

    std::shared_ptr<ScheduleController> schedule;
};

// Searches the item and everything below it. A hidden or fully transparent item ends the search of
// its branch, as its children can't be seen either.
bool showsSkeleton(const QQuickItem& item)
{
    return item.isVisible() && item.opacity() > 0
        && (qobject_cast<const Skeleton*>(&item)
            || std::ranges::any_of(
                item.childItems(), [](const auto* child) { return showsSkeleton(*child); }));
}

}

/// Tests the scheduled messages, as a list and on a calendar.
class ScheduleTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void readsAllOfAMonth();
    void neverTakesAnUnknownDayForAnEmptyOne();
    void dropsTheMonthThatWasLeft();
    void movesAndCancelsInTheCalendar();
    void keepsThePlanWhenACancelIsRefused();
    void followsTheClock();
    void opensTheDaysOfANarrowWeek();
    void opensAFullDayOfAWeek();
    void opensTheDaysOfALowMonth();
    void staysWhereItIsWithoutMessages();
    void showsOneViewAfterTheOther();
    void plansForTheChosenDay();
    void opensAsTheWindowAllows_data();
    void opensAsTheWindowAllows();
};

// The page asks for 200 messages at a time, so 205 new ones can't come in one answer. The sizes
// match only if the controller goes on to the next page.
void ScheduleTest::readsAllOfAMonth()
{
    Plan plan(false);
    const auto day = QDate::currentDate().addDays(3);
    // The service may hold planned messages of its own, so the test compares the growth and not
    // the total.
    const int before = int(plan.schedule->messages().size());
    // The remainder keeps the minute valid: message 204 is planned for 12:24. Messages 0, 60, 120
    // and 180 share 12:00, so equal times must not merge messages.
    for (int i = 0; i < 205; ++i)
        QVERIFY(plan.plan("پیام " + QString::number(i), QDateTime(day, { 12, i % 60 })).id);
    plan.schedule->refresh();
    plan.load();
    QCOMPARE(plan.schedule->messages().size(), before + 205);
}

// A day without rows can mean that nothing is planned or that the answer is missing. The test
// takes the controller through `Known`, `NoDay`, `Waiting` and back to `Known` to keep these
// apart.
void ScheduleTest::neverTakesAnUnknownDayForAnEmptyOne()
{
    Plan plan(true);
    QCOMPARE(plan.schedule->dayView(), ScheduleController::Known);
    const auto day = QDate::currentDate();
    // The last minute of the day keeps the message on today's date and still ahead at nearly any
    // hour the test runs.
    QVERIFY(plan.plan("امروز", QDateTime(day, { 23, 59 })).id);
    plan.schedule->setWeekly(true);
    plan.load();
    plan.schedule->choose(day.toJulianDay());
    QCOMPARE(plan.schedule->dayView(), ScheduleController::Known);

    // The chosen day is kept, but lies outside the shown week.
    QVERIFY(plan.schedule->dayRows()->rowCount());
    // Queued before the turn, because the turn sends the request that has to be refused.
    plan.stage.service.next(list, Fault::refused(503));
    plan.schedule->turn(1);
    // Checked before the load ends: leaving the week of the chosen day is enough, whatever the
    // service answers.
    QCOMPARE(plan.schedule->dayView(), ScheduleController::NoDay);
    QVERIFY(!plan.schedule->dayRows()->rowCount());
    plan.load();
    plan.schedule->choose(day.addDays(7).toJulianDay());
    // The list of this week was refused, so its messages are unknown. `Known` with no rows would
    // wrongly show the day as empty.
    QCOMPARE(plan.schedule->dayView(), ScheduleController::Waiting);
    // The fault was meant for one request, so this one gets a proper answer.
    plan.schedule->refresh();
    plan.load();
    QCOMPARE(plan.schedule->dayView(), ScheduleController::Known);
}

// The answer for the next month is held back until the controller shows the current month again.
// When it comes at last, it must not replace the messages on show.
void ScheduleTest::dropsTheMonthThatWasLeft()
{
    Plan plan(true);
    plan.stage.service.next(list, Fault::none().held());
    // Counted before the turn, so that the wait below is for the new request and not for one sent
    // at the start.
    const auto asked = int(plan.stage.service.requests(list).size());
    plan.schedule->turn(1);
    // The held answer has to belong to the next month. Turning back before its request is out
    // could leave the hold to the request for the current month.
    QVERIFY(plan.stage.service.waitFor(list, asked + 1));
    plan.schedule->turn(-1);
    plan.load();
    const auto shown = plan.schedule->messages();
    plan.stage.service.release();
    // Once a later request is answered, the held answer has arrived too.
    QVERIFY(await(plan.stage.container.read(message::messageServiceProvider)->index({})));
    QCOMPARE(plan.schedule->messages(), shown);
}

// Follows one message through the page: its time is changed in the dialog, then changed once more
// through the provider, and at last its send is cancelled.
void ScheduleTest::movesAndCancelsInTheCalendar()
{
    Shop shop;
    const auto day = QDate::currentDate().addDays(1);
    const auto message = shop.plan("جابه‌جا شود", QDateTime(day, { 12, 0 }));
    const auto id = QString::number(message.id);
    shop.stage.open("History/ScheduledMessagesScreen", {}, { 1280, 900 });
    QVERIFY(shop.stage.await("showCalendar"));
    // The message is for tomorrow, which may be in the next month.
    if (SolarMonth(day) != SolarMonth(QDate::currentDate()))
        shop.stage.click("nextPeriod");
    // Cells are named by Julian day, a number that rises by one each day, so a name fits one date
    // in whatever month or week is shown.
    const auto cell = "day-" + QString::number(day.toJulianDay());
    QTRY_VERIFY(shop.stage.find(cell));
    shop.stage.click(cell);
    QVERIFY(shop.stage.await("options-" + id));
    shop.stage.click("options-" + id);
    shop.stage.await("changeTime");
    shop.stage.click("changeTime");
    QVERIFY(shop.stage.await("reschedule-save"));
    shop.stage.settle();
    // The first choice is "in an hour".
    shop.stage.click("send-time-0");
    shop.stage.click("reschedule-save");
    // The dialog closes before the service is asked for the new time.
    QTRY_VERIFY(!shop.stage.find("reschedule-save"));
    // An hour from now is at the latest 00:59 tomorrow, so it can't equal the planned 12:00. The
    // exact time depends on the clock and isn't compared.
    QVERIFY(*shop.message(message.id).sendAt != *message.sendAt);

    const auto sent = shop.stage.container.read(message::sentMessagesProvider);
    // The first change mostly puts the message on today. This one brings it back to tomorrow, the
    // day chosen in the calendar, so that its options can be found again.
    QVERIFY(await(sent->reschedule(message.id, QDateTime(day, { 13, 0 }))).isSuccessful);
    QVERIFY(shop.stage.await("options-" + id));
    shop.stage.settle();
    shop.stage.click("options-" + id);
    shop.stage.await("cancelSend");
    shop.stage.click("cancelSend");
    // The button that confirms is addressed by its label, "Yes, cancel it".
    shop.stage.await("بله، لغو کن");
    shop.stage.settle();
    shop.stage.click("بله، لغو کن");
    // The service's record is checked first, then the words "cancelled" on the page, which may
    // follow a little later.
    QTRY_VERIFY(shop.message(message.id).isCancelled);
    QTRY_VERIFY(shop.textOf("planned-" + id).contains("لغو شده"));
}

void ScheduleTest::keepsThePlanWhenACancelIsRefused()
{
    Plan plan(false);
    const auto next = plan.schedule->next().row.id;
    // The star stands for the id, so the refusal fits whichever message comes next.
    plan.stage.service.next("DELETE /api/v1/messages/*/cancel", Fault::refused(503, "نشد."));
    plan.schedule->cancel(next);
    // Waiting for the notice makes sure that the refusal has been handled. Without it the checks
    // below could pass before anything happened.
    QTRY_COMPARE(plan.stage.notice(), "نشد.");
    // The failure doesn't count as one of loading the list.
    QCOMPARE(plan.schedule->loading().error, "");
    QCOMPARE(plan.schedule->next().row.id, next);
}

void ScheduleTest::followsTheClock()
{
    Plan plan(false);
    // Rows without a heading yield an empty string. These are removed, which leaves the headings
    // themselves.
    const auto headings = [&] {
        plan.schedule->setShowsPast(false);
        QStringList headings;
        for (const auto& row : plan.rows<PlannedRow>(plan.schedule->agenda()))
            headings.append(row.heading);
        headings.removeAll(QString());
        return headings;
    };
    QVERIFY(plan.plan("فردا", QDateTime(QDate::currentDate().addDays(1), { 12, 0 })).id);
    plan.schedule->refresh();
    plan.load();
    QVERIFY(headings().contains("فردا"));
    // Nothing is loaded after this line. The message planned for tomorrow at noon must move under
    // "today" by the clock alone.
    const ShiftedClock clock(std::chrono::hours(24));
    QVERIFY(headings().contains("امروز"));
}

void ScheduleTest::opensTheDaysOfANarrowWeek()
{
    Shop shop;
    const auto today = QDate::currentDate();
    shop.stage.open("History/ScheduledMessagesScreen", {}, { 380, 800 });
    shop.stage.await("showCalendar");
    shop.stage.click("showCalendar");
    shop.stage.click("showWeeks");
    const auto day = "day-" + QString::number(today.toJulianDay());
    QVERIFY(shop.stage.await(day));
    shop.stage.settle();
    // The day is opened by keyboard here: it gets the focus as if by Tab, and Return then has to
    // do what a click does.
    shop.stage.find(day)->forceActiveFocus(Qt::TabFocusReason);
    shop.stage.press(Qt::Key_Return);
    QVERIFY(shop.stage.await("planForDay"));
}

/// A day with more messages than fit scrolls them. A press on them chooses the day all the same.
void ScheduleTest::opensAFullDayOfAWeek()
{
    Shop shop;
    // Seven days on is in the following week whatever weekday it is today, so one step forward
    // reaches it.
    const auto nextWeek = QDate::currentDate().addDays(7);
    for (int i = 0; i < 20; ++i)
        QVERIFY(shop.plan("پیام", QDateTime(nextWeek, { 12, i })).id);
    shop.stage.open("History/ScheduledMessagesScreen", {}, { 1280, 720 });
    // The order matters: weeks are chosen before the step forward, so that the step is one of a
    // week and not of a month.
    for (const auto* press : { "showCalendar", "showWeeks", "nextPeriod" })
        shop.stage.click(press);
    const auto day = "day-" + QString::number(nextWeek.toJulianDay());
    shop.stage.await(day);
    // The button must be missing before the press, or finding it afterwards would prove nothing.
    QVERIFY(!shop.stage.find("planForDay"));
    shop.stage.click(day);
    QVERIFY(shop.stage.await("planForDay"));
}

void ScheduleTest::opensTheDaysOfALowMonth()
{
    Shop shop;
    shop.stage.open("History/ScheduledMessagesScreen", {}, { 820, 370 });
    shop.stage.click("showCalendar");
    const auto day = "day-" + QString::number(QDate::currentDate().toJulianDay());
    const auto* today = shop.stage.await(day);
    // The window is only 370 high and the test scrolls nothing itself. It waits until the whole
    // height of today's cell is in sight, which the page has to bring about.
    QTRY_COMPARE(placeInSight(*today, today->boundingRect()).height(), today->height());
    QVERIFY(!shop.stage.find("planForDay"));
    shop.stage.click(day);
    QVERIFY(shop.stage.await("planForDay"));
}

void ScheduleTest::staysWhereItIsWithoutMessages()
{
    Shop shop;
    shop.stage.open("History/ScheduledMessagesScreen");
    shop.stage.await("period");
    // The place in the window, not in the parent, so that a shift of any surrounding item shows
    // too.
    const auto place = [&] { return shop.stage.find("period")->mapToScene({}); };
    // The subtitle contains "in the queue" while the shown month has planned messages.
    const auto hasMessages = [&] {
        const auto* subtitle = shop.stage.find("pageSubtitle");
        return subtitle && subtitle->property("text").toString().contains("در صف");
    };
    QTRY_VERIFY(hasMessages());
    const auto before = place();
    for (int month = 0; month < 2; ++month)
        shop.stage.click("previousPeriod");
    // The place is compared only once the empty month is on show, as the messages of the month
    // before could still hold the layout.
    QTRY_VERIFY(!hasMessages());
    QCOMPARE(place(), before);
}

/// Neither the list nor the calendar makes room for a skeleton when the answer comes at once, and
/// the number of messages stays in sight until the next one is known.
void ScheduleTest::showsOneViewAfterTheOther()
{
    Shop shop;
    shop.stage.open("History/ScheduledMessagesScreen", {}, { 1280, 900 });
    QVERIFY(shop.stage.await("period"));
    QTRY_VERIFY(!shop.textOf("pageSubtitle").isEmpty());
    shop.stage.settle();
    const auto* view = shop.stage.window().contentItem();
    bool hasGap = false;
    // Looks at each frame, since a skeleton could come and go between two steps. `hasGap` is never
    // reset, so a single bad frame is enough. The first load is over by now and doesn't count.
    connect(&shop.stage.window(), &QQuickWindow::afterAnimating, this,
        [&] { hasGap |= showsSkeleton(*view) || shop.textOf("pageSubtitle").isEmpty(); });
    for (const auto* next : { "nextPeriod", "previousPeriod", "showAgenda", "showCalendar" }) {
        shop.stage.click(next);
        shop.stage.settle();
        QVERIFY2(!hasGap, next);
    }
    // A view that the user comes back to is there before its answer.
    shop.stage.service.next(list, Fault::none().held());
    shop.stage.click("showAgenda");
    QVERIFY(shop.stage.await("agenda"));
    shop.stage.settle();
    QVERIFY(!hasGap);
    shop.stage.service.release();
}

void ScheduleTest::plansForTheChosenDay()
{
    Plan plan(true);
    // The last day of the month is in the shown month and never before today, so it can be chosen
    // on whatever date the test runs.
    const auto day = SolarMonth(QDate::currentDate()).last();
    plan.schedule->choose(day.toJulianDay());
    plan.schedule->planForDay();
    QCOMPARE(plan.router->path(), "/messages/send");
}

// The widths lie on both sides of the limit: 1000 opens the calendar, 999 the list.
void ScheduleTest::opensAsTheWindowAllows_data()
{
    QTest::addColumn<int>("width");
    QTest::addColumn<bool>("isCalendar");
    QTest::newRow("wide") << 1000 << true;
    QTest::newRow("narrow") << 999 << false;
}

void ScheduleTest::opensAsTheWindowAllows()
{
    QFETCH(int, width);
    Shop shop;
    shop.stage.open("History/ScheduledMessagesScreen", {}, { width, 800 });
    QVERIFY(shop.stage.await("showCalendar"));
    QTEST(shop.stage.find("showCalendar")->property("checked").toBool(), "isCalendar");
    const auto wanted = shop.stage.service.requests(list);
    // The request may have gone out while the page opened, so the test waits only if there is none
    // yet.
    QVERIFY(!wanted.isEmpty() || shop.stage.service.waitFor(list));
    QCOMPARE(shop.stage.service.requests(list).first().value("per_page"), "200");
}

PALINDORVEX_TEST(ScheduleTest)
#include "schedule_test.moc"
