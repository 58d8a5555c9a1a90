/*
 * Checks the functions that turn a message record into the words, states and dates of the history
 * pages. They are called directly with records built here and, where time matters, mostly with a
 * fixed `now`, so the results don't depend on the day of the run. Texts are compared in English or
 * Persian, and a test sets the language before it compares.
 */
#include "core/text/text.h"
#include "features/history/calendar/calendar_day.h"
#include "features/history/calendar/solar_month.h"
#include "features/history/detail/message_report.h"
#include "features/history/detail/message_summary.h"
#include "features/history/detail/message_text.h"
#include "features/history/detail/messenger_delivery.h"
#include "features/history/list/history_row.h"
#include "harness/stage.h"
#include "harness/test.h"

using namespace palindorvex;
using namespace palindorvex::history;
using message::Delivery;
using message::Message;

/// Tests the texts and states that all pages show for a message.
class WordsTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void initTestCase() { prepareViews(); }
    // Several tests switch to English. Going back after each one keeps the order of the tests from
    // mattering.
    void cleanup() { setLanguage(Language::Persian); }

    void sumsUpWhatBecameOfAMessage_data();
    void sumsUpWhatBecameOfAMessage();
    void saysWhetherAPlanWasKept();
    void listsAMessage();
    void ordersChatsByTheirTrouble();
    void countsDown();
    void readsTextAsItsReadersDo();
    void tellsTheSupportAll();
    void laysOutMonths_data();
    void laysOutMonths();
    void namesWeeks();
};

namespace {

// Pairs each status with the messenger at the same place, so it takes at most seven.
Message messageWith(const QStringList& statuses)
{
    Message message { .id = 7, .type = "text", .createdAt = QDateTime({ 2026, 1, 5 }, { 9, 7 }) };
    const QStringList messengers { "telegram", "bale", "eitaa", "rubika", "splus", "whatsapp",
        "soroush" };
    for (qsizetype i = 0; i < statuses.size(); ++i)
        message.platformStatus.append({ messengers[i], message::deliveryOf(statuses[i]) });
    return message;
}

}

void WordsTest::sumsUpWhatBecameOfAMessage_data()
{
    QTest::addColumn<QStringList>("statuses");
    QTest::addColumn<int>("state");
    // The statuses name the row, which shows the failing combination at once. The state is kept as
    // a number, as is its column.
    const auto add = [](const QStringList& statuses, MessageState state) {
        QTest::newRow(qPrintable(statuses.join(' '))) << statuses << int(state);
    };
    add({}, MessageState::Waiting);
    // Messengers that weren't chosen or are off leave nothing to count, so the result is the same
    // as for an empty list.
    add({ "not_selected", "off" }, MessageState::Waiting);
    add({ "success", "success" }, MessageState::Sent);
    // Messengers that are off or skipped don't count.
    add({ "success", "off", "skipped" }, MessageState::Sent);
    // Skipped ones are ignored beside a success, but if nothing else is there, the message reached
    // nobody.
    add({ "skipped", "skipped" }, MessageState::Failed);
    add({ "failed", "failed" }, MessageState::Failed);
    add({ "failed", "skipped" }, MessageState::Failed);
    add({ "success", "failed" }, MessageState::Partly);
    add({ "some", "failed" }, MessageState::Partly);
    // A delivery that is still open outweighs the others: nothing is final until it ends.
    add({ "some", "pending" }, MessageState::Waiting);
    add({ "some", "running" }, MessageState::Waiting);
    add({ "success", "running" }, MessageState::Waiting);
}

void WordsTest::sumsUpWhatBecameOfAMessage()
{
    QFETCH(QStringList, statuses);
    auto message = messageWith(statuses);
    QTEST(int(messageStateOf(message)), "state");
    // Set on every row, to show that a cancel outweighs whatever the deliveries say.
    message.isCancelled = true;
    QCOMPARE(messageStateOf(message), MessageState::Cancelled);
}

void WordsTest::saysWhetherAPlanWasKept()
{
    setLanguage(Language::English);
    // A day after the creation at 09:07 on 5 January, so the two moments can't give the same label
    // by chance.
    const QDateTime now({ 2026, 1, 6 }, { 12, 0 });
    auto message = messageWith({ "success" });
    QCOMPARE(sendPlan(message, now).sendTime, "");
    message.sendAt = now.addSecs(-60);
    QCOMPARE(sendPlan(message, now).label, "Sent at its time");
    // The summary gets no `now`. With the same kind of plan it ends with the creation time after a
    // success, and with the planned time while the delivery is pending.
    QVERIFY(messageSummary(message).origin.endsWith(momentLabel(message.createdAt)));
    message.platformStatus[0].status = Delivery::Failed;
    QCOMPARE(sendPlan(message, now).label, "Not sent");
    message.platformStatus[0].status = Delivery::Pending;
    message.sendAt = now.addSecs(60);
    QCOMPARE(sendPlan(message, now).label, "Waiting for its time");
    QVERIFY(messageSummary(message).origin.endsWith(momentLabel(*message.sendAt)));
    message.isCancelled = true;
    QCOMPARE(sendPlan(message, now).label, "Its send was cancelled");
    // The service still calls the deliveries of a cancelled message pending; they are not counted.
    QCOMPARE(messageSummary(message).counts, "");
}

void WordsTest::listsAMessage()
{
    setLanguage(Language::English);
    auto message
        = messageWith({ "success", "failed", "failed", "some", "pending", "success", "success" });
    message.type = "photo";
    auto row = historyRow({ message }, 0);
    QCOMPARE(row.preview, "Photo, no text");
    QCOMPARE(row.outcome, "2 failed");
    QCOMPARE(row.signs.size(), 5);
    QCOMPARE(row.more, "+2");

    // A poll has no text of its own.
    row = historyRow({ { .type = "poll", .poll = Json { { "question", "Which book?" } } } }, 0);
    QCOMPARE(row.preview, "Which book?");
    QVERIFY(!row.isTextless);

    message.status = "news";
    message.editedAt = message.createdAt;
    // Failed and unsupported edits are added up, 1 + 1 = 2; the edited chat isn't mentioned.
    message.edit = { { "telegram", { .edited = 1, .failed = 1, .unsupported = 1 } } };
    row = historyRow({ message }, 0);
    QCOMPARE(row.kind, "News alert");
    QCOMPARE(row.edited, "Not edited in 2 chats");
    // A removal outweighs the rest: the note about the edit goes, and the outcome tells of the
    // removal instead of the failures.
    message.removedAt = message.createdAt;
    row = historyRow({ message }, 0);
    QVERIFY(row.isStruck && row.edited.isEmpty());
    QCOMPARE(row.outcome, "Deleted from the messengers");

    // The heading of a day appears again after messages of another day.
    auto other = message;
    other.createdAt = message.createdAt.addSecs(-24 * 60 * 60);
    // The days are A, A, B, A. A row carries its day only if the row before has another, so the
    // second is empty and the last repeats the first.
    const QList<Message> mixed { message, message, other, message };
    QStringList days;
    for (qsizetype place = 0; place < mixed.size(); ++place)
        days.append(historyRow(mixed, place).day);
    QVERIFY(days[1].isEmpty() && !days[2].isEmpty());
    QCOMPARE(days[3], days[0]);
}

void WordsTest::ordersChatsByTheirTrouble()
{
    setLanguage(Language::English);
    auto message = messageWith({ "some" });
    // Failures are matched to chats by title. Of the three for "b", the repeated and the blank
    // reason are dropped, which leaves one. "gone" is no chat of this message and ends up in
    // `others`.
    message.platformStatus[0].failures = { { "b", "no right", true }, { "b", "no right", true },
        { "b", " ", true }, { "gone", "left", false } };
    // Two chats are called "b", and only one failed. The reasons must go to that one.
    message.chats = { { "telegram",
        { { "b", "private", Delivery::Success }, { "a", "channel", Delivery::Success },
            { "w", "group", Delivery::Running }, { "b", "group", Delivery::Failed } } } };
    const auto delivery = messengerDeliveries(message).first();
    // The two successes out of four chats; the running one doesn't count yet.
    QCOMPARE(delivery.reached, "2 of 4 destinations got it");
    // Failed chats come first, then the running one, then the successes in their given order: "b",
    // "w", "b", "a".
    const auto first = delivery.chats.first().value<ChatDelivery>();
    QCOMPARE(first.title, "b");
    QCOMPARE(first.reasons, QStringList { "no right" });
    // The comma is the Persian one in English too.
    QCOMPARE(first.spoken, "b: Failed، no right");
    // Another chat has the same name.
    QCOMPARE(delivery.chats[2].value<ChatDelivery>().spoken, "b: Success");
    QCOMPARE(delivery.chats.last().value<ChatDelivery>().title, "a");
    QCOMPARE(delivery.others.size(), 1);
    QVERIFY(delivery.canRetry);

    // One retryable failure is enough for a retry, so all of them have to be turned off to see it
    // refused.
    for (auto& failure : message.platformStatus[0].failures)
        failure.retryable = false;
    QVERIFY(!messengerDeliveries(message).first().canRetry);
    message.platformStatus[0] = { "telegram", Delivery::Running };
    QCOMPARE(messengerDeliveries(message).first().label, "Pending");
}

void WordsTest::countsDown()
{
    setLanguage(Language::English);
    // Minutes are rounded up: 61 seconds give 2 minutes, and 3601 give 61 minutes, so "1 h 1 min".
    // From a day on only days and hours are shown, so the 59 minutes in the last case disappear.
    const std::pair<int, QString> cases[]
        = { { 59, "less than a minute" }, { 61, "2 min" }, { 3600, "1 h" }, { 3601, "1 h 1 min" },
              { 25 * 3600, "1 d 1 h" }, { 24 * 3600 + 59 * 60, "1 d" } };
    for (const auto& [seconds, label] : cases)
        QCOMPARE(countdownLabel(seconds), label);
    setLanguage(Language::Persian);
    QCOMPARE(countdownLabel(3601), "۱ ساعت و ۱ دقیقه");

    const QDateTime now({ 2026, 3, 20 }, { 23, 59 });
    const auto planned = [&](qint64 id, int seconds) {
        return Planned(Message { .id = id,
            .type = "text",
            .sendAt = now.addSecs(seconds),
            .canCancel = true,
            .platformStatus = { { "bale", Delivery::Pending } } });
    };
    // A message that is two minutes late counts as failed; one that is half a minute late is being
    // sent.
    const auto next = nextSend({ planned(1, 900), planned(2, -120), planned(3, -30) }, now);
    QCOMPARE(next.row.id, 3);
    QCOMPARE(next.countdown, "همین الان داره ارسال می‌شه…");
    // With nothing left to send, the row is a default one with the id 0.
    QCOMPARE(nextSend({ planned(2, -120) }, now).row.id, 0);
}

void WordsTest::readsTextAsItsReadersDo()
{
    // Only known names are replaced. The time has colons too but stays, as do the name inside code
    // and the unknown one.
    QCOMPARE(
        withEmoji(":tada: 12:30:45 `:tada:` :no_such: :+1:"), "🎉 12:30:45 `:tada:` :no_such: 👍");
    const auto blocks = textBlocks("a :tada:\n> b\n> c\n\nd ```x = ':tada:'\n> y``` e ``` f");
    QStringList shown;
    for (const auto& block : blocks)
        shown.append(QString::number(block.kind) + block.text);
    // The digit is the kind of block: 0 for text, 1 for a quote, 2 for code. Inside the fence
    // neither the emoji name nor "> y" is changed, and the last fence has no partner, so it stays
    // in the text.
    QCOMPARE(shown, (QStringList { "0a 🎉", "1b\nc", "0d", "2x = ':tada:'\n> y", "0 e ``` f" }));
    QVERIFY(textBlocks(" \n").isEmpty());
}

void WordsTest::tellsTheSupportAll()
{
    // Each field leads to a line of the report: the status to the kind of send, the plan to its
    // time, the cancel to the last line. The creation on 5 March 2024 becomes 1402/12/15.
    Message message { .id = 51,
        .type = "sticker",
        .status = "scheduled",
        .sendAt = QDateTime({ 2024, 3, 6 }, { 18, 0 }),
        .isCancelled = true,
        .createdAt = QDateTime({ 2024, 3, 5 }, { 9, 7 }) };
    // The spaces and the line break around the user's words are trimmed before the details follow.
    const auto report = messageReport(message, " نرسید \n");
    QCOMPARE(report.subject, "گزارش پیام #51");
    QCOMPARE(report.category, "bug_error");
    QCOMPARE(report.message,
        "نرسید\n\n────────────────\nجزئیات پیام گزارش‌شده\nشناسه پیام: #51\nنوع پیام: استیکر\n"
        "نوع ارسال: زمان‌بندی‌شده\nتاریخ ایجاد: 1402/12/15 - 09:07\nزمان ارسال: 1402/12/16 - 18:00\n"
        "وضعیت زمان‌بندی: لغو شده\n");
}

// Sheets run from Saturday to Friday. Month 1 of 1404 begins on a Friday, so six days come before
// it, 25 to 30 of month 12. Month 6 begins on a Saturday and needs none.
void WordsTest::laysOutMonths_data()
{
    QTest::addColumn<int>("year");
    QTest::addColumn<int>("month");
    QTest::addColumn<QString>("start");
    QTest::addColumn<QString>("end");
    // The calendar begins with the last days of the year before, which is a leap year.
    QTest::newRow("begins on a Friday") << 1404 << 1 << "1403-12-25"
                                        << "1404-02-05";
    QTest::newRow("begins on a Saturday") << 1404 << 6 << "1404-06-01"
                                          << "1404-07-04";
    QTest::newRow("ends on a Friday") << 1404 << 5 << "1404-04-28"
                                      << "1404-05-31";
}

void WordsTest::laysOutMonths()
{
    QFETCH(int, year);
    QFETCH(int, month);
    // Any day names its month; the 15th is well away from both ends.
    const SolarMonth sheet(fromSolar({ year, month, 15 }));
    QTEST(dayText(sheet.sheetStart()), "start");
    QTEST(dayText(sheet.sheetEnd()), "end");
    QCOMPARE(sheet.next().previous(), sheet);

    // Days of the neighbouring months show no messages and can't be chosen. Of them, only past days
    // before the shown month are grey.
    const auto later = sheet.last().addDays(40);
    // Handed to the cells by pointer, so it has to outlive the loop. The same message is given for
    // each day, which shows that cells outside the month hide their count.
    const Planned planned(Message { .sendAt = sheet.last().startOfDay() });
    for (auto day = sheet.sheetStart(); day <= sheet.sheetEnd(); day = day.addDays(1)) {
        const auto cell = calendarDay(day, { &planned }, { later, day, sheet.first() });
        QCOMPARE(cell.isChoosable, sheet.contains(day));
        QCOMPARE(cell.count.isEmpty(), !sheet.contains(day));
        QCOMPARE(cell.isPast, day <= sheet.last());
    }
}

void WordsTest::namesWeeks()
{
    setLanguage(Language::English);
    // The week that contains 1 Farvardin 1404 starts in 1403, and the label takes the year of its
    // first day. A week within one month names the month once, as below.
    QCOMPARE(weekLabel(fromSolar({ 1404, 1, 1 })), "25 اسفند - 1 فروردین 1403");
    QCOMPARE(weekLabel(fromSolar({ 1404, 7, 5 })), "5 - 11 مهر 1404");
    // Day 30 of month 12 exists only in a leap year such as 1403; from there the next month must
    // be the first of 1404.
    QCOMPARE(SolarMonth(fromSolar({ 1403, 12, 30 })).next().label(), "فروردین 1404");
}

PALINDORVEX_TEST(WordsTest)
#include "words_test.moc"
