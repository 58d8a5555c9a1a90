/*
 * Checks the bell in two ways: its badge and label by reading the controller directly, and its
 * dropdown by clicking through the shown page. The number of unread notifications comes from the
 * account's base data, so a test changes that answer and loads the base again.
 */
#include "core/router/router.h"
#include "features/notifications/notifications_controller.h"
#include "harness/stage.h"
#include "harness/test.h"

using namespace palindorvex;
using namespace palindorvex::notifications;

class BellTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void countsUnreadOnes_data();
    void countsUnreadOnes();
    void opensANotificationOrTheWholeList();
};

void BellTest::countsUnreadOnes_data()
{
    QTest::addColumn<int>("count");
    QTest::addColumn<QString>("badge");
    QTest::addColumn<QString>("label");
    QTest::newRow("none") << 0 << ""
                          << "اعلان‌ها";
    QTest::newRow("as many as fit") << 99 << "۹۹"
                                    << "اعلان‌ها، ۹۹ خوانده‌نشده";
    // The badge stops at 99 and gets a plus, while the label still tells the whole number, 100.
    QTest::newRow("more") << 100 << "+۹۹"
                          << "اعلان‌ها، ۱۰۰ خوانده‌نشده";
}

void BellTest::countsUnreadOnes()
{
    QFETCH(int, count);
    QFETCH(QString, badge);
    Stage stage;
    stage.signIn();
    const auto bell = stage.container.read(notificationsBellProvider);
    // Queued after signing in, so that the load below gets it and not an earlier request.
    stage.service.next(
        "GET /api/v1/me", Fault::changed({ { "data", { { "notifications_count", count } } } }));
    await(stage.container.read(account::baseControllerProvider)->base());
    QTRY_COMPARE(bell->badge(), badge);
    QTEST(bell->bellLabel(), "label");
}

void BellTest::opensANotificationOrTheWholeList()
{
    Stage stage;
    const auto routes = std::make_shared<RouteTable>();
    routes->routes = { { .path = "/messages/:id", .name = "message" },
        { .path = "/notifications", .name = "notifications" } };
    // The routes are replaced before the router is first read here, so that it knows both paths.
    stage.container.replace(routeTableProvider, routes);
    stage.signIn();
    const auto router = stage.container.read(goRouterProvider);
    // Opens the dropdown, waits until it has its six rows and clicks one of them by the text a
    // screen reader speaks.
    const auto choose = [&](int place) {
        stage.click("notificationsBell");
        const auto* list
            = stage.await("latestNotifications")->property("model").value<QAbstractItemModel*>();
        QTRY_COMPARE(list->rowCount(), 6);
        stage.click(list->index(place, 0).data(Qt::UserRole).value<NotificationRow>().spoken);
    };
    stage.popUp("Notifications/NotificationDropdown");

    choose(0);
    QTRY_VERIFY(router->path().startsWith("/messages/"));
    // Choosing a notification closes the dropdown and marks it as read on the service.
    QVERIFY(!stage.find("latestNotifications"));
    QVERIFY(stage.service.waitFor("PATCH /api/v1/notifications/*/read"));

    // The third notification has a link that no program of this system opens.
    stage.launcher->accepts = false;
    choose(3);
    // A link that can't be opened leads to the whole list instead. The launcher was still asked,
    // once.
    QTRY_COMPARE(router->path(), "/notifications");
    QCOMPARE(stage.launcher->opened.size(), 1);
}

PALINDORVEX_TEST(BellTest)
#include "bell_test.moc"
