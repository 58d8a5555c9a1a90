/*
 * Follows a push message from its data to its effect: the screen or web page it opens, the token
 * told to the service, and the notification shown on the device. PushDevice stands in for the
 * platform and keeps what it is given, so a test can look at the notifications and tap one. The
 * token tests share state only through the preferences, which outlive each FCMService.
 */
#include "core/push/fcm_service.h"
#include "core/router/router.h"
#include "harness/stage.h"
#include "harness/test.h"

using namespace palindorvex;

namespace {

/// A device that receives push messages.
class PushDevice : public engine::PushCore {
public:
    // A test changes this between two starts to act as a device that got a new token.
    QString currentToken = "token-1";
    // Empty until start() has run. Calling an empty std::function throws, so initialize() must
    // come before a tap.
    std::function<void(QByteArray)> tap;
    QList<Notification> shown;

    bool isAvailable() const override { return true; }
    void start(std::function<void(QByteArray)> onTap) override { tap = onTap; }
    // Answers at once, inside the call, so the token is known before token() returns.
    void token(std::function<void(QString)> callback) override { callback(currentToken); }
    void show(const Notification& notification) override { shown.append(notification); }
};

}

class PushTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void opensWhatTheNotificationNames_data();
    void opensWhatTheNotificationNames();
    void opensOnlyWebPages();
    void tellsTheServiceAboutANewTokenOnce();
    void showsWhatTheMessageSaysAndOpensIt();
};

void PushTest::opensWhatTheNotificationNames_data()
{
    QTest::addColumn<QByteArray>("data");
    QTest::addColumn<QString>("location");
    const auto row = [](const char* name, const char* data, const char* location) {
        QTest::newRow(name) << QByteArray(data) << location;
    };
    row("a ticket",
        R"({"action_type":"open_screen","action_payload":{"screen":"ticket","params":{"id":17}}})",
        "/tickets/17");
    // The payload may also come as JSON written into a string, with the id as text. It must lead
    // to the same ticket.
    row("as text",
        R"({"action_type":"open_screen","action_payload":"{\"screen\":\"ticket\",\"params\":{\"id\":\"17\"}}"})",
        "/tickets/17");
    // Without an id there is no single ticket to show, so the list opens.
    row("a ticket without id",
        R"({"action_type":"open_screen","action_payload":{"screen":"ticket"}})", "/tickets");
    // The name in the message differs from the route's name, which is "apiKeys", so it has to be
    // translated.
    row("another name", R"({"action_type":"open_screen","action_payload":{"screen":"api-keys"}})",
        "/api-keys");
    row("a messenger", R"({"action_type":"open_screen","action_payload":{"screen":"bale"}})",
        "/platforms/bale");
    // An unknown screen leads to the dashboard, while a message without an action leads to the
    // notifications.
    row("an unknown screen", R"({"action_type":"open_screen","action_payload":{"screen":"x"}})",
        "/");
    row("no action", R"({"action_payload":"not json"})", "/notifications");
    // The action is there but its payload can't be read, so the router stays where the test has
    // put it.
    row("no screen", R"({"action_type":"open_screen","action_payload":"not json"})", "/start");
}

void PushTest::opensWhatTheNotificationNames()
{
    QFETCH(QByteArray, data);
    Stage stage;
    stage.signIn();
    // The routes have to be in place before the router is read from the container.
    stage.container.replace(routeTableProvider,
        std::make_shared<RouteTable>(
            RouteTable { .routes = {
                             { .path = "/", .name = "dashboard" },
                             { .path = "/start", .name = "start" },
                             { .path = "/notifications", .name = "notifications" },
                             { .path = "/api-keys", .name = "apiKeys" },
                             { .path = "/platforms", .name = "platforms" },
                             { .path = "/platforms/bale", .name = "bale", .parent = "/platforms" },
                             { .path = "/tickets", .name = "tickets" },
                             { .path = "/tickets/:id", .name = "ticket" },
                         } }));
    const auto router = stage.container.read(goRouterProvider);
    router->start();
    // Starting away from "/" makes staying in place, "/start", differ from falling back to the
    // dashboard, "/".
    router->goNamed("start");

    NotificationNavigator::handle(NotificationPayload::fromMap(parseJson(data)), *router);

    QTEST(router->location(), "location");
}

void PushTest::opensOnlyWebPages()
{
    Stage stage;
    QVERIFY(NotificationNavigator::openUrl("https://palindorvex.example/news"));
    // Blanks around the address are dropped. Those inside are encoded, so "a b|c" arrives as
    // "a%20b%7Cc".
    QVERIFY(NotificationNavigator::openUrl(" https://palindorvex.example/a b|c "));
    QVERIFY(!NotificationNavigator::openUrl("file:///etc/passwd"));
    QVERIFY(!NotificationNavigator::openUrl("tel:110"));
    QVERIFY(!NotificationNavigator::openUrl(""));
    // Only the two web addresses have reached the launcher. The file, the phone number and the
    // empty text were turned down before it.
    QCOMPARE(stage.launcher->opened.size(), 2);
    QCOMPARE(stage.launcher->opened.last().toEncoded(), "https://palindorvex.example/a%20b%7Cc");

    // A launcher that can't open the page makes the result false, even for a good address.
    stage.launcher->accepts = false;
    QVERIFY(!NotificationNavigator::openUrl("https://palindorvex.example/news"));
}

void PushTest::tellsTheServiceAboutANewTokenOnce()
{
    Stage stage;
    const auto preferences = stage.container.read(preferencesProvider);
    const auto device = std::make_shared<PushDevice>();
    QStringList told;
    // Each call acts as a new run of the app: a new service with the old preferences. The service
    // and the callback are temporaries, so await has to be in the same expression to keep both
    // alive until the coroutine ends.
    const auto start = [&](std::shared_ptr<engine::PushCore> push) {
        await(FCMService(push, preferences).initialize({}, [&](QString token) -> QCoro::Task<> {
            told.append(token);
            co_return;
        }));
    };

    // A platform without push gives null here. Nothing may be stored then, or the first real token
    // could pass for a known one.
    start(nullptr);
    QVERIFY(!preferences->value("fcm_token").isValid());
    start(device);
    start(device);
    QCOMPARE(told, QStringList("token-1"));
    // The flag asks for the token to be told again although it hasn't changed.
    preferences->setValue("fcm_token_needs_sync", true);
    start(device);
    device->currentToken = "token-2";
    start(device);
    // The first token-1 is new, the second comes from the flag, and token-2 from the change. The
    // repeated start in between adds nothing.
    QCOMPARE(told, QStringList({ "token-1", "token-1", "token-2" }));
    QCOMPARE(preferences->value("fcm_token").toString(), "token-2");
}

void PushTest::showsWhatTheMessageSaysAndOpensIt()
{
    Stage stage;
    const auto device = std::make_shared<PushDevice>();
    FCMService push(device, stage.container.read(preferencesProvider));
    QStringList opened;
    await(push.initialize(
        [&](const NotificationPayload& payload) { opened.append(payload.actionType); },
        [](QString) -> QCoro::Task<> { co_return; }));

    // A message without any content shows nothing.
    await(push.showLocalNotification({}));
    QVERIFY(device->shown.isEmpty());
    const Json data { { "title", "سلام" }, { "notification_id", "12" },
        { "action_type", "open_url" }, { "image_url", "http://127.0.0.1:1/nobody-is-there.png" } };
    // The title in the data wins over the message's own title. The data has no body, so the
    // message's own is used.
    await(push.showLocalNotification({ data, "عنوان دیگر", "متن" }));
    // value(0) gives an empty notification if none was shown, so the test fails at the comparison
    // instead of stopping at a bad index.
    const auto shown = device->shown.value(0);
    QCOMPARE(shown.title, "سلام");
    QCOMPARE(shown.body, "متن");
    QCOMPARE(shown.id, 12);
    // The picture can't be loaded, and the notification must be shown without it.
    QVERIFY(shown.picture.isEmpty());

    // An unreadable payload opens nothing. The payload given to show() must come back from the tap
    // with its action, which leaves one entry.
    device->tap("not json");
    device->tap(shown.payload);
    QCOMPARE(opened, QStringList("open_url"));
}

PALINDORVEX_TEST(PushTest)
#include "push_test.moc"
