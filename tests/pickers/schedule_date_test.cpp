/*
 * Tests the date and time logic behind the wheels without a window. lastScheduleDay sets the far
 * end of the range, and ScheduleDate offers the years, months and days between today and that end.
 * Picking a year or month narrows the other wheels, which the tests read back through range(). A
 * ScheduleDate has to be started with today, an initial date and the extend flag before its wheels
 * mean anything. ClockWheels is tested apart from it, with texts as a user may leave them.
 */
#include "pickers/wheels/schedule_date.h"

#include "harness/test.h"

#include <QSignalSpy>

using namespace palindorvex;
using namespace palindorvex::pickers;

class ScheduleDateTest : public QObject {
    Q_OBJECT
private Q_SLOTS:
    void reachesThreeMonthsAhead_data()
    {
        QTest::addColumn<SolarDate>("today");
        QTest::addColumn<SolarDate>("last");
        // Month 10 + 3 = 13 becomes month 1 of the next year, and the day stays.
        QTest::newRow("into the next year")
            << SolarDate { 1403, 10, 15 } << SolarDate { 1404, 1, 15 };
        // Month 12 has 29 days in 1404 and 30 in the leap year 1403, so the same day 30 is lowered
        // in this row and kept in the next.
        QTest::newRow("into a shorter month")
            << SolarDate { 1404, 9, 30 } << SolarDate { 1404, 12, 29 };
        QTest::newRow("into a leap year's end")
            << SolarDate { 1403, 9, 30 } << SolarDate { 1403, 12, 30 };
    }
    void reachesThreeMonthsAhead()
    {
        QFETCH(SolarDate, today);
        QFETCH(SolarDate, last);
        QCOMPARE(lastScheduleDay(today), last);
    }

    void offersOnlyDaysWithinTheRange()
    {
        ScheduleDate date;
        date.start({ 1403, 10, 15 }, {}, false);
        QVERIFY(date.spansYears());
        // The range runs from 1403/10/15 to 1404/1/15. Month 10 is cut off at its start, so its
        // days don't loop; month 11 below is whole, and its days do.
        QCOMPARE(range(date.days()), std::pair(15, 30));
        QCOMPARE(range(date.months()), std::pair(10, 12));
        QVERIFY(!date.days().isLooping);

        date.pickMonth(11);
        QCOMPARE(range(date.days()), std::pair(1, 30));
        QVERIFY(date.days().isLooping);

        date.pickYear(1404);
        // Month 11 doesn't exist in the part of 1404 that can be chosen, so both wheels fall back
        // to month 1 and its first 15 days.
        QCOMPARE(range(date.months()), std::pair(1, 1));
        QCOMPARE(range(date.days()), std::pair(1, 15));
    }

    void lowersTheDayToTheEndOfAShorterMonth()
    {
        ScheduleDate date;
        date.start({ 1404, 9, 30 }, {}, false);
        QVERIFY(!date.spansYears());
        date.pickMonth(12);
        // Day 30 was chosen in month 9 and must not stay in a month of 29 days.
        QCOMPARE(date.days().current, 29);
    }

    void startsAtTheNearestDayAndReportsIt_data()
    {
        QTest::addColumn<SolarDate>("initial");
        QTest::addColumn<bool>("extend");
        QTest::addColumn<SolarDate>("start");
        // Without extend the range ends three months on, at 1403/5/10. That is why 1403/7/4 is
        // pulled back to it in one row and kept in the row with extend.
        const SolarDate today { 1403, 2, 10 };
        QTest::newRow("no date") << SolarDate {} << false << today;
        QTest::newRow("a past date") << SolarDate { 1403, 1, 3 } << true << today;
        QTest::newRow("within the range")
            << SolarDate { 1403, 3, 31 } << false << SolarDate { 1403, 3, 31 };
        QTest::newRow("too far ahead")
            << SolarDate { 1403, 7, 4 } << false << SolarDate { 1403, 5, 10 };
        QTest::newRow("far ahead") << SolarDate { 1403, 7, 4 } << true << SolarDate { 1403, 7, 4 };
        QTest::newRow("no such day")
            << SolarDate { 1403, 7, 31 } << true << SolarDate { 1403, 7, 30 };
    }
    void startsAtTheNearestDayAndReportsIt()
    {
        QFETCH(SolarDate, initial);
        QFETCH(bool, extend);
        QFETCH(SolarDate, start);
        ScheduleDate date;
        // Watches before start() is called, so that no report is missed.
        QSignalSpy picked(&date, &ScheduleDate::picked);
        date.start({ 1403, 2, 10 }, initial, extend);
        QCOMPARE(date.days().current, start.day);
        QCOMPARE(date.months().current, start.month);
        // Lets a report that is queued in the event loop arrive before it is counted.
        QCoreApplication::processEvents();
        // A report is due just when the date had to be changed: the owner already knows the date
        // it gave.
        QCOMPARE(picked.size(), start == initial ? 0 : 1);
        if (!picked.isEmpty())
            QCOMPARE(picked[0][0].value<SolarDate>(), start);
    }

    void makesATimeOfWhatStands_data()
    {
        QTest::addColumn<QString>("hour");
        QTest::addColumn<QString>("minute");
        QTest::addColumn<QString>("time");
        QTest::newRow("one digit") << "7"
                                   << "30"
                                   << "07:30";
        // Hour and minute are limited separately: 24 becomes 23 and 75 becomes 59, with nothing
        // carried over into the hour.
        QTest::newRow("too large") << "24"
                                   << "75"
                                   << "23:59";
        // An empty text and one that isn't a number both count as 0.
        QTest::newRow("no number") << ""
                                   << "x"
                                   << "00:00";
    }
    void makesATimeOfWhatStands()
    {
        QFETCH(QString, hour);
        QFETCH(QString, minute);
        QTEST(ClockWheels::time(hour, minute), "time");
    }

private:
    // Makes a pair of both ends, so that one comparison checks them together.
    static std::pair<int, int> range(const WheelChoice& choice)
    {
        return { choice.first, choice.last() };
    }
};

PALINDORVEX_TEST(ScheduleDateTest)
#include "schedule_date_test.moc"
