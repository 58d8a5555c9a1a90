#include "core/text/text.h"
#include "features/message/schedule/rescheduling.h"
#include "features/message/schedule/scheduled_when.h"
#include "harness/test.h"
#include "send_form.h"
#include "signals.h"

using namespace palindorvex;
using namespace palindorvex::message;

/// Moving a scheduled message to another time.
class RescheduleTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void tellsWhen_data();
    void tellsWhen();
    void startsFromTheMessage();
    void refusesWhatCannotBe();
    void movesTheMessage();
    void takesBackAMoveOfWhichNobodyHeard();
};

namespace {

QDateTime tomorrowAt(int hour, int minute)
{
    return QDateTime(QDate::currentDate().addDays(1), QTime(hour, minute));
}

/// The sheet that moves a scheduled message, open.
struct OpenSheet {
    OpenSheet()
    {
        auto message = form.written("بعداً");
        message.sendAt = tomorrowAt(9, 30);
        form.send(message);
        sheet = stage.popUp("Message/RescheduleSheet",
            { { "subject", QVariant::fromValue(*form.state().message) } });
        moved = spyOn(sheet, "rescheduled");
        stage.settle();
    }
    QList<ServiceRequest> requests() const
    {
        return stage.service.requests("POST /api/v1/messages/*/reschedule");
    }
    bool isOpen() const { return sheet->property("visible").toBool(); }

    SendForm form { { "telegram" } };
    Stage& stage = form.stage;
    QObject* sheet;
    std::unique_ptr<QSignalSpy> moved;
};

}

void RescheduleTest::tellsWhen_data()
{
    QTest::addColumn<QDateTime>("time");
    QTest::addColumn<QString>("persian");
    QTest::addColumn<QString>("english");
    const auto at
        = [](int year, int month, int day) { return QDateTime({ year, month, day }, { 9, 5 }); };
    // The test's present day is Bahman 12, 1403.
    QTest::newRow("today") << at(2025, 1, 31) << "امروز، ساعت ۰۹:۰۵"
                           << "Today, 09:05";
    QTest::newRow("tomorrow") << at(2025, 2, 1) << "فردا، ساعت ۰۹:۰۵"
                              << "Tomorrow, 09:05";
    QTest::newRow("this year") << at(2025, 2, 2) << "یک شنبه ۱۴ بهمن، ساعت ۰۹:۰۵"
                               << "یک شنبه 14 بهمن, 09:05";
    QTest::newRow("next year") << at(2025, 3, 21) << "جمعه ۱ فروردین سال بعد، ساعت ۰۹:۰۵"
                               << "جمعه 1 فروردین next year, 09:05";
    QTest::newRow("later") << at(2026, 3, 21) << "شنبه ۱ فروردین ۱۴۰۵، ساعت ۰۹:۰۵"
                           << "شنبه 1 فروردین 1405, 09:05";
}

void RescheduleTest::tellsWhen()
{
    QFETCH(QDateTime, time);
    const QDateTime now({ 2025, 1, 31 }, { 23, 50 });
    QTEST(scheduledWhenLabel(time, now), "persian");
    setLanguage(Language::English);
    const auto english = scheduledWhenLabel(time, now);
    setLanguage(Language::Persian);
    QTEST(english, "english");
    // Before dawn, "tomorrow" would pass for the coming morning.
    const QDateTime night({ 2025, 1, 31 }, { 0, 30 });
    QVERIFY(!scheduledWhenLabel(time, night).contains("فردا"));
}

void RescheduleTest::startsFromTheMessage()
{
    Stage stage;
    Rescheduling rescheduling;
    const auto far = tomorrowAt(9, 30).addDays(150);
    rescheduling.start({ .id = 5, .sendAt = far });
    QCOMPARE(rescheduling.choice()->picked(), far);
    // The message's time has come before the sheet opens.
    rescheduling.start({ .id = 5, .sendAt = QDateTime::currentDateTime().addSecs(-60) });
    const auto minutes
        = QDateTime::currentDateTime().secsTo(rescheduling.choice()->picked()->moment()) / 60;
    QVERIFY(minutes >= 59 && minutes <= 65);
}

void RescheduleTest::refusesWhatCannotBe()
{
    Stage stage;
    SendTimeChoice choice;
    choice.setHour("24");
    QVERIFY(choice.summary().isEmpty());
    QVERIFY(!choice.confirmed());
    QCOMPARE(choice.error(), "فرمت زمان نادرست است.");
    choice.start(QDateTime::currentDateTime());
    QVERIFY(!choice.confirmed());
    QCOMPARE(choice.error(), "زمان انتخاب‌شده باید در آینده باشد.");
    choice.setDate(toSolar(QDate::currentDate().addDays(1)));
    QVERIFY(choice.error().isEmpty());
    QVERIFY(choice.confirmed());
}

void RescheduleTest::movesTheMessage()
{
    OpenSheet open;
    open.stage.click("reschedule-save");
    QTRY_VERIFY(!open.isOpen());
    QVERIFY(open.requests().isEmpty());
    QCOMPARE(open.moved->size(), 0);

    QMetaObject::invokeMethod(open.sheet, "open");
    open.stage.settle();
    open.stage.service.next("POST /api/v1/messages/*/reschedule", Fault::declined("زمان پر است."));
    open.stage.click("send-time-0");
    open.stage.click("reschedule-save");
    QTRY_COMPARE(open.stage.await("send-time-error")->property("text").toString(), "زمان پر است.");
    QVERIFY(open.isOpen());

    open.stage.click("reschedule-save");
    QTRY_COMPARE(open.moved->size(), 1);
    QTRY_VERIFY(!open.isOpen());
    const auto words = open.stage.notice();
    QVERIFY2(words.startsWith("انجام شد! ") && words.endsWith(" ارسال می‌شه."),
        qPrintable(words));
    QVERIFY(open.form.state().message->sendAt != tomorrowAt(9, 30));
}

void RescheduleTest::takesBackAMoveOfWhichNobodyHeard()
{
    OpenSheet open;
    open.stage.service.next("POST /api/v1/messages/*/reschedule", Fault::answerLost());
    open.stage.service.next("GET /api/v1/messages/*", Fault::refused(503));
    open.stage.click("send-time-0");
    open.stage.click("reschedule-save");
    QTRY_COMPARE(
        open.stage.await("send-time-error")->property("text").toString(), lostAnswer().message);
    // The message has the new time, although the sheet has not heard of it. So the old time has to
    // be sent.
    auto* rescheduling = open.sheet->findChild<Rescheduling*>();
    rescheduling->choice()->start(tomorrowAt(9, 30));
    open.stage.click("reschedule-save");
    QTRY_VERIFY(!open.isOpen());
    QCOMPARE(open.requests().size(), 2);
    QCOMPARE(open.form.state().message->sendAt, tomorrowAt(9, 30));
}

PALINDORVEX_TEST(RescheduleTest)
#include "reschedule_test.moc"
