/*
 * Checks what a notification says and what it opens. The rows for the list and the dropdown are
 * built from plain notifications, without a page. Only the last test needs a stage, because
 * opening something depends on the routes. The data slots hold the cases and the expected words.
 */
#include "features/notifications/notification_kind.h"

#include "core/router/router.h"
#include "features/notifications/notification_row.h"
#include "harness/stage.h"
#include "harness/test.h"

using namespace palindorvex;
using namespace palindorvex::notifications;

namespace json = boost::json;

namespace {

// Makes an unread notification from this very moment, which is why its row says "just now" in the
// tests. Tests that need another time set it afterwards.
account::IndexNotification notification(
    const QString& actionType, Json payload = boost::json::object())
{
    account::IndexNotification notification { .id = 7, .title = "عنوان" };
    notification.actionType = actionType;
    notification.actionPayload = std::move(payload);
    notification.createdAt = QDateTime::currentDateTime();
    return notification;
}

account::IndexNotification toScreen(const char* screen)
{
    return notification("open_screen", { { "screen", screen } });
}

}

class NotificationKindTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void saysWhatItIsAboutAndWhatItOpens_data();
    void saysWhatItIsAboutAndWhatItOpens();
    void tellsTheTime_data();
    void tellsTheTime();
    void putsAHeadingWhereTheDayChanges();
    void opensWhatItNames_data();
    void opensWhatItNames();
};

void NotificationKindTest::saysWhatItIsAboutAndWhatItOpens_data()
{
    QTest::addColumn<account::IndexNotification>("notification");
    QTest::addColumn<QString>("label");
    QTest::addColumn<QString>("action");

    QTest::newRow("a message") << toScreen("message") << "ارسال پیام"
                               << "دیدن پیام";
    // This has the same label as a message but a general action: the label and the action are
    // chosen separately.
    QTest::newRow("the send page") << toScreen("send") << "ارسال پیام"
                                   << "باز کن";
    QTest::newRow("a messenger") << toScreen("bale") << "بله"
                                 << "رفتن به بله";
    QTest::newRow("all messengers") << toScreen("platforms") << "پیام‌رسان‌ها"
                                    << "دیدن پیام‌رسان‌ها";
    // A screen without a kind of its own gets the general label, but can still be opened.
    QTest::newRow("a messenger without a kind of its own") << toScreen("instagram") << "اعلان"
                                                           << "باز کن";
    QTest::newRow("auto-send") << toScreen("autosend") << "ارسال خودکار"
                               << "دیدن ارسال خودکار";
    QTest::newRow("a ticket") << toScreen("ticket") << "پشتیبانی"
                              << "دیدن تیکت";
    // Without a screen in the payload there is nothing to open, so the action is empty and not a
    // button that does nothing.
    QTest::newRow("no screen") << notification("open_screen") << "اعلان"
                               << "";
    // The type decides first: a payload that names a screen is ignored if the notification is only
    // words.
    QTest::newRow("only words") << notification("info_only", { { "screen", "bale" } }) << "اعلان"
                                << "";
    QTest::newRow("an address") << notification("open_url", { { "url", "https://a.example" } })
                                << "اعلان"
                                << "باز کردن لینک";
    QTest::newRow("no address") << notification("open_url") << "اعلان"
                                << "";

    // An announcement has its address in the link field and not in the payload, and its status
    // gives it the label.
    auto announcement = notification("open_url");
    announcement.status = "public";
    announcement.link = "https://a.example";
    QTest::newRow("an announcement with a link") << announcement << "اطلاعیه"
                                                 << "باز کردن لینک";
}

void NotificationKindTest::saysWhatItIsAboutAndWhatItOpens()
{
    QFETCH(account::IndexNotification, notification);
    QFETCH(QString, label);
    QFETCH(QString, action);
    // A row is made from the whole list and a place in it, because its heading depends on the
    // notification before it.
    const auto row = fullRow({ notification }, 0);
    QCOMPARE(row.label, label);
    QCOMPARE(row.action, action);
    // The spoken text joins the state, the label, the title and the time, so a screen reader tells
    // everything in one go.
    QCOMPARE(row.spoken, "خوانده‌نشده، " + label + "، عنوان، همین الان");
}

void NotificationKindTest::tellsTheTime_data()
{
    QTest::addColumn<QDateTime>("now");
    QTest::addColumn<QDateTime>("time");
    QTest::addColumn<bool>("withDay");
    QTest::addColumn<QString>("label");

    // The current time is passed in as a fixed value, so the results don't depend on when the test
    // runs.
    const QDateTime noon(QDate(2026, 5, 20), QTime(12, 0));
    // startOfDay gives the first moment of the day, even in a time zone where a clock change skips
    // midnight.
    const auto midnight = noon.date().startOfDay();
    QTest::newRow("59 seconds") << noon << noon.addSecs(-59) << false << "همین الان";
    // 3599 seconds are 59 full minutes and 59 seconds, and the rest is dropped. The day is not
    // added to such a relative time, even if it is asked for.
    QTest::newRow("nearly an hour") << noon << noon.addSecs(-3599) << true << "۵۹ دقیقه پیش";
    QTest::newRow("an hour") << noon << noon.addSecs(-3600) << false << "۱ ساعت پیش";
    // From 23:50 to 0:10 are only 20 minutes, but the day has changed, so the label gives the time
    // of day.
    QTest::newRow("before midnight")
        << midnight.addSecs(600) << midnight.addSecs(-600) << false << "۲۳:۵۰";
    // A time one minute ahead gets the time of day, since there is no sensible "minutes ago" for
    // it.
    QTest::newRow("a clock that is ahead") << noon << noon.addSecs(60) << false << "۱۲:۰۱";
    // The same moment written in UTC must give the same distance, 120 seconds or 2 minutes,
    // whatever the local zone is.
    QTest::newRow("in another zone")
        << noon << noon.addSecs(-120).toUTC() << false << "۲ دقیقه پیش";
}

void NotificationKindTest::tellsTheTime()
{
    QFETCH(QDateTime, now);
    QFETCH(QDateTime, time);
    QFETCH(bool, withDay);
    QFETCH(QString, label);
    QCOMPARE(notifTimeLabel(time, withDay, now), label);
}

void NotificationKindTest::putsAHeadingWhereTheDayChanges()
{
    const auto today = QDateTime::currentDateTime();
    QList<account::IndexNotification> notifications;
    // The last one is of today again after one of yesterday. It gets a heading once more, since
    // each is compared only with the one before it.
    for (const int daysAgo : { 0, 0, 1, 0 }) {
        notifications.append(notification("info_only"));
        notifications.last().createdAt = today.addDays(-daysAgo);
    }
    QStringList headings;
    for (int place = 0; place < notifications.size(); ++place)
        headings.append(fullRow(notifications, place).day);
    QCOMPARE(headings, QStringList({ "امروز", "", "دیروز", "امروز" }));
    // The preview names the day within the time.
    QVERIFY(previewRow(notifications, 2).time.startsWith("دیروز، "));
}

// The key is a column of its own, so that a row can put its target where the type doesn't look for
// it, as "no screen" does with "tab".
void NotificationKindTest::opensWhatItNames_data()
{
    QTest::addColumn<QString>("actionType");
    QTest::addColumn<QString>("key");
    QTest::addColumn<QString>("target");
    QTest::addColumn<bool>("opens");
    QTest::newRow("a web page") << "open_url"
                                << "url"
                                << "https://palindorvex.example/news" << true;
    QTest::newRow("an address without a scheme") << "open_url"
                                                 << "url"
                                                 << "palindorvex.example" << false;
    // This address has a scheme, but having one is not enough to be opened.
    QTest::newRow("a program of the system") << "open_url"
                                             << "url"
                                             << "file:///etc/passwd" << false;
    QTest::newRow("a screen") << "open_screen"
                              << "screen"
                              << "news" << true;
    QTest::newRow("no screen") << "open_screen"
                               << "tab"
                               << "news" << false;
    QTest::newRow("only words") << "info_only"
                                << "screen"
                                << "news" << false;
}

void NotificationKindTest::opensWhatItNames()
{
    QFETCH(QString, actionType);
    QFETCH(QString, key);
    QFETCH(QString, target);
    QFETCH(bool, opens);
    Stage stage;
    stage.signIn();
    // Gives the screen "news" a route. Without it, the row that expects a screen to open would
    // have no place to go.
    stage.container.replace(routeTableProvider,
        std::make_shared<RouteTable>(
            RouteTable { .routes = { { .path = "/news", .name = "news" } } }));
    json::object payload;
    // The key is known only at run time, so the payload is filled by index.
    payload[key.toStdString()] = toJsonString(target);
    // The result tells whether something was opened, which lets a caller fall back to something
    // else.
    QCOMPARE(openNotification(notification(actionType, payload)), opens);
}

PALINDORVEX_TEST(NotificationKindTest)
#include "notification_kind_test.moc"
