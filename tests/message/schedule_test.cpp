#include "core/text/text.h"
#include "features/message/schedule/schedule_times.h"
#include "harness/stage.h"
#include "harness/test.h"

using namespace palindorvex;
using namespace palindorvex::message;

/// The send times that can be picked with one press.
class ScheduleTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void offersTimes_data();
    void offersTimes();
    void roundsToFiveMinutes_data();
    void roundsToFiveMinutes();
    void writesTimesForTheService();
    void learnsTheUsualTimes();
};

namespace {

QDateTime at(const QString& clock)
{
    return QDateTime(QDate(2025, 3, 20), QTime::fromString(clock));
}

}

void ScheduleTest::offersTimes_data()
{
    QTest::addColumn<QString>("now");
    QTest::addColumn<QList<UsualTime>>("usual");
    QTest::addColumn<QString>("labels");
    using Times = QList<UsualTime>;
    QTest::newRow("by day") << "10:07:00" << Times {}
                            << "11:10 یک ساعت دیگه | 21:00 امشب ساعت ۲۱ | 09:00 فردا ساعت ۹ صبح";
    QTest::newRow("in the evening")
        << "20:30:00" << Times {} << "21:30 یک ساعت دیگه | 09:00 فردا ساعت ۹ صبح";
    QTest::newRow("after midnight")
        << "00:30:00" << Times {}
        << "01:30 یک ساعت دیگه | 09:00 امروز ساعت ۹ صبح | 21:00 امشب ساعت ۲۱";
    QTest::newRow("the same time twice")
        << "20:00:00" << Times {} << "21:00 یک ساعت دیگه | 09:00 فردا ساعت ۹ صبح";
    QTest::newRow("a habit today")
        << "07:00:00" << Times { { 9, 0 } }
        << "08:00 یک ساعت دیگه | 09:00 امروز ساعت ۹ | 21:00 امشب ساعت ۲۱";
    QTest::newRow("a habit that is too near")
        << "08:45:00" << Times { { 9, 0 } }
        << "09:45 یک ساعت دیگه | 09:00 فردا ساعت ۹ | 21:00 امشب ساعت ۲۱";
    QTest::newRow("three habits")
        << "07:00:00" << Times { { 18, 5 }, { 7, 30 }, { 12, 0 } }
        << "08:00 یک ساعت دیگه | 18:05 امروز ساعت ۱۸:۰۵ | 07:30 فردا ساعت ۷:۳۰";
}

void ScheduleTest::offersTimes()
{
    QFETCH(QString, now);
    QFETCH(QList<UsualTime>, usual);
    QStringList labels;
    for (const auto& preset : schedulePresets(usual, at(now)))
        labels.append(preset.at.toString("HH:mm ") + preset.label);
    QTEST(labels.join(" | "), "labels");
}

void ScheduleTest::roundsToFiveMinutes_data()
{
    QTest::addColumn<QString>("now");
    QTest::addColumn<QDateTime>("time");
    QTest::newRow("up") << "10:07:00" << at("11:10:00");
    QTest::newRow("already round") << "10:55:30" << at("11:55:00");
    QTest::newRow("into the next hour") << "10:56:00" << at("12:00:00");
    QTest::newRow("into the next day") << "23:58:00" << at("01:00:00").addDays(1);
}

void ScheduleTest::roundsToFiveMinutes()
{
    QFETCH(QString, now);
    QFETCH(QDateTime, time);
    QCOMPARE(scheduleInHour(at(now)), WrittenTime(time));
}

void ScheduleTest::writesTimesForTheService()
{
    QCOMPARE(sendTimeText(at("09:05:59")), "1403-12-30 09:05:00");
    QCOMPARE(sendTimeText(at("09:05:59").addDays(1)), "1404-01-01 09:05:00");
}

void ScheduleTest::learnsTheUsualTimes()
{
    Stage stage;
    stage.signIn();
    const auto times = stage.container.read(scheduleTimesProvider);
    const QList<UsualTime> usual { { 9, 5 }, { 0, 0 } };
    stage.service.next("GET /api/v1/messages/schedule-times",
        Fault::changed({ { "data",
            { { "times",
                { { { "hour", 9 }, { "minute", 5 } }, { { "hour", 24 }, { "minute", 0 } },
                    { { "hour", -1 }, { "minute", 0 } }, { { "hour", 9.5 }, { "minute", 0 } },
                    { { "hour", "9" }, { "minute", 0 } }, 7,
                    { { "hour", 0 }, { "minute", 0 } } } } } } }));
    QVERIFY(times->times().isEmpty());
    QTRY_COMPARE(times->times(), usual);
    QCOMPARE(stage.service.requests("*/schedule-times").size(), 1);

    // The times that were learned earlier are offered while the service can't be asked.
    times->reset();
    stage.service.next("GET /api/v1/messages/schedule-times", Fault::refused(500));
    QVERIFY(times->times().isEmpty());
    QTRY_COMPARE(times->times(), usual);
}

PALINDORVEX_TEST(ScheduleTest)
#include "schedule_test.moc"
