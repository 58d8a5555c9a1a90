/*
 * Tests the wheels as their owner meets them: properties go in, and signals report what the user
 * picked. Keys, typing and clicks have to be reported, while a value set by the owner has to move
 * the wheel silently. Otherwise owner and wheel could answer each other's changes. The spies
 * collect the reports, and takeLast() removes the newest one as it is checked.
 */
#include "core/text/digits.h"
#include "harness/stage.h"
#include "harness/test.h"

#include <QSignalSpy>

using namespace palindorvex;

class WheelsTest : public QObject {
    Q_OBJECT
private Q_SLOTS:
    void takesArrowsKeysAndTypedNumbers()
    {
        Stage stage;
        auto* wheels = stage.open("Pickers/TimeWheels", { { "hour", "7" }, { "minute", "؟" } });
        // The page's signals are known by name at run time, hence SIGNAL() with a text signature.
        QSignalSpy hours(wheels, SIGNAL(hourPicked(QString)));
        QSignalSpy minutes(wheels, SIGNAL(minutePicked(QString)));
        const auto hour = [&] { return stage.find("hourWheel")->property("value").toInt(); };
        QCOMPARE(hour(), 7);
        // The minute given is no number, so the wheel starts at 0.
        QCOMPARE(stage.find("minuteWheel")->property("value").toInt(), 0);

        stage.find("hourWheel")->forceActiveFocus();
        stage.press(Qt::Key_Down);
        QCOMPARE(hours.takeLast()[0].toString(), "08");
        stage.press(Qt::Key_Up);
        stage.press(Qt::Key_Up);
        // Two presses up lead from 08 over 07 to 06; the last report counts.
        QCOMPARE(hours.takeLast()[0].toString(), "06");

        stage.type("۲۳");
        stage.press(Qt::Key_Return);
        QCOMPARE(hours.takeLast()[0].toString(), "23");
        stage.press(Qt::Key_Down);
        // The hours loop: after 23 comes 00.
        QCOMPARE(hours.takeLast()[0].toString(), "00");

        // There is no hour 24, and Escape takes back what was typed.
        for (const auto& [typed, key] :
            { std::pair("24", Qt::Key_Return), std::pair("5", Qt::Key_Escape) }) {
            stage.type(typed);
            stage.press(key);
            // The typed number is reported at once, so taking it back has to be reported as well,
            // or the owner would keep the 5.
            QCOMPARE(hours.takeLast()[0].toString(), "00");
            QCOMPARE(hour(), 0);
        }

        // A press on the middle row starts the typing. The number counts at once: the button that
        // takes the time may be pressed next, and leaves the keyboard here.
        stage.click("minuteWheel");
        stage.type("9");
        QCOMPARE(minutes.takeLast()[0].toString(), "09");
    }

    void givesTheDateToItsOwner()
    {
        Stage stage;
        // Counted from the current day, so that the dates lie ahead whenever the test runs.
        const auto date
            = [](int daysAhead) { return toSolar(QDate::currentDate().addDays(daysAhead)); };
        auto* wheels = stage.open("Pickers/ScheduleWheels",
            { { "initial", QVariant::fromValue(date(10)) }, { "hour", "09" }, { "minute", "00" } });
        QSignalSpy dates(wheels, SIGNAL(datePicked(QVariant)));
        const auto day = [&] { return stage.find("dayWheel")->property("value").toInt(); };
        stage.settle();
        // The initial date can be kept as it is, so there is nothing to report.
        QCOMPARE(dates.size(), 0);
        QCOMPARE(day(), date(10).day);

        stage.find("monthWheel")->forceActiveFocus();
        stage.press(Qt::Key_Down);
        // Month 12 is followed by 1: 12 % 12 + 1 = 1, while 11 % 12 + 1 = 12.
        QCOMPARE(dates.takeLast()[0].value<SolarDate>().month, date(10).month % 12 + 1);

        // The owner sets another date, as a button for a quick choice does.
        wheels->setProperty("initial", QVariant::fromValue(date(1)));
        stage.settle();
        QCOMPARE(day(), date(1).day);
        // Holds if the key press gave exactly one report, taken above, and the owner's change gave
        // none.
        QCOMPARE(dates.size(), 0);
    }

    void followsItsOwnerWithoutReportingIt()
    {
        Stage stage;
        auto* wheels = stage.open("Pickers/TimeWheels", { { "hour", "07" }, { "minute", "00" } });
        QSignalSpy hours(wheels, SIGNAL(hourPicked(QString)));
        wheels->setProperty("hour", "21");
        stage.settle();
        QCOMPARE(stage.find("hourWheel")->property("value").toInt(), 21);
        QCOMPARE(hours.size(), 0);
    }
};

PALINDORVEX_TEST(WheelsTest)
#include "wheels_test.moc"
