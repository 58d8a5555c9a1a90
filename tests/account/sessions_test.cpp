/*
 * Checks how a session is turned into the texts of its row, and how the list behaves when devices
 * are signed out. The row tests call sessionRow() directly with a session and a time, so they need
 * no service. The last test uses a signed-in stage, and waits for each result because end() and
 * endOthers() finish later.
 */
#include "core/text/text.h"
#include "features/account/sessions/sessions_controller.h"
#include "harness/stage.h"
#include "harness/test.h"

using namespace palindorvex;
using namespace palindorvex::account;

class SessionsTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    // Runs after every test function and data row. The language is shared by the whole program, so
    // the English set below would otherwise reach the tests that expect Persian.
    void cleanup() { setLanguage(Language::Persian); }
    void namesDevices_data();
    void namesDevices();
    void namesBrowsers_data();
    void namesBrowsers();
    void tellsTheLastUse_data();
    void tellsTheLastUse();
    void tellsHowItEnded();
};

void SessionsTest::namesDevices_data()
{
    QTest::addColumn<QString>("type");
    QTest::addColumn<QString>("name");
    QTest::addColumn<QString>("label");
    QTest::newRow("Windows 10") << "Windows"
                                << "Mozilla (Windows NT 10.0)"
                                << "Windows 10";
    QTest::newRow("Windows 11") << "windows"
                                << "Mozilla (Windows NT 11.0)"
                                << "Windows 11";
    // Without a Windows version in the name, only the system itself is told.
    QTest::newRow("Windows") << "windows"
                             << "PC"
                             << "Windows";
    // Without a known type the device's own name is used, with the blanks around it dropped.
    QTest::newRow("its own name") << ""
                                  << " Pixel 8 "
                                  << "Pixel 8";
    QTest::newRow("40 letters") << "" << QString(40, 'x') << QString(40, 'x');
    // One letter over the limit: a name of 40 is shown whole, and a longer one is replaced instead
    // of cut.
    QTest::newRow("41 letters") << "" << QString(41, 'x') << "Unknown device";
    // A browser's agent text is no name for a device, so it isn't shown as one.
    QTest::newRow("an agent") << "macos"
                              << "Mozilla/5.0"
                              << "Unknown device";
    QTest::newRow("unknown") << ""
                             << "UnKnown"
                             << "Unknown device";
}

void SessionsTest::namesDevices()
{
    QFETCH(QString, type);
    QFETCH(QString, name);
    setLanguage(Language::English);
    const auto row = sessionRow({ .deviceName = name, .deviceType = type }, {});
    QTEST(row.device, "label");
}

void SessionsTest::namesBrowsers_data()
{
    QTest::addColumn<QString>("browser");
    QTest::addColumn<QString>("label");
    // Edge also names Chrome and Safari, and Chrome also names Safari, so the most specific one
    // has to be looked for first.
    QTest::newRow("Edge") << "Chrome/120.0 Safari/537 Edg/120.1"
                          << "Edge 120";
    QTest::newRow("Chrome") << "Chrome/119.0 Safari/537"
                            << "Chrome 119";
    QTest::newRow("Safari") << "Version/17 Safari/605"
                            << "Safari";
    QTest::newRow("none") << ""
                          << "Unknown browser";
}

void SessionsTest::namesBrowsers()
{
    QFETCH(QString, browser);
    setLanguage(Language::English);
    QTEST(sessionRow({ .browser = browser }, {}).browser, "label");
}

void SessionsTest::tellsTheLastUse_data()
{
    QTest::addColumn<int>("seconds");
    QTest::addColumn<QString>("label");
    // A time in the future, as from a clock that runs ahead, counts as now instead of giving a
    // negative age.
    QTest::newRow("ahead") << -50 << "هم‌اکنون";
    // Parts are dropped, not rounded: 90 seconds are 1 minute.
    QTest::newRow("a minute") << 90 << "۱ دقیقه پیش";
    QTest::newRow("almost an hour") << 59 * 60 + 59 << "۵۹ دقیقه پیش";
    QTest::newRow("hours") << 5 * 3600 << "۵ ساعت پیش";
    // 604,799 seconds are one short of seven days, so still 6 days. The next second switches to
    // the date in the Persian calendar.
    QTest::newRow("six days") << 7 * 86400 - 1 << "۶ روز پیش";
    QTest::newRow("a week") << 7 * 86400 << "۱۴۰۳/۰۲/۰۹";
}

void SessionsTest::tellsTheLastUse()
{
    QFETCH(int, seconds);
    const QDateTime used(QDate(2024, 4, 28), QTime(9, 5));
    // The time is local but written in UTC, as a service would send it, so the age comes out right
    // only if the zone is respected.
    const auto written = used.toUTC().toString(Qt::ISODate);
    // For a session that was never used, the time of its sign-in counts.
    for (const auto& session :
        { Session { .lastUsedAt = written }, Session { .createdAt = written } })
        QTEST(sessionRow(session, used.addSecs(seconds)).lastUse, "label");
}

void SessionsTest::tellsHowItEnded()
{
    Stage stage;
    stage.signIn();
    const auto sessions = stage.container.read(sessionsControllerProvider);
    // At least three are needed: one is ended alone, and endOthers() must still find another
    // beside the one that stays.
    QTRY_VERIFY(sessions->loading().isLoaded && sessions->count() > 2);
    const int count = sessions->count();

    stage.service.next("DELETE /api/v1/me/tokens/*", Fault::declined("این دستگاه بسته نشد."));
    sessions->end(1);
    QTRY_COMPARE(stage.notice(), "این دستگاه بسته نشد.");
    // A refused sign-out must leave the row in the list.
    QCOMPARE(sessions->count(), count);
    // The first attempt has to be over before the next one starts.
    QTRY_VERIFY(!sessions->isEnding());

    // The device is signed out, although the answer is lost.
    stage.service.next("DELETE /api/v1/me/tokens/*", Fault::answerLost());
    sessions->end(1);
    QTRY_COMPARE(sessions->count(), count - 1);
    QTRY_COMPARE(stage.notice(), "از اون دستگاه خارج شدی.");

    sessions->endOthers();
    QTRY_COMPARE(stage.notice(), "از بقیه‌ی دستگاه‌ها خارج شدی.");
    // One row is left, the session that endOthers() spares.
    QTRY_COMPARE(sessions->count(), 1);
}

PALINDORVEX_TEST(SessionsTest)
#include "sessions_test.moc"
