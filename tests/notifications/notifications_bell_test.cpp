/*
 * Checks the bell's two texts against the unread count, and then the pop-up list that the bell
 * opens. The count comes from a changed answer of the account, and the test waits until the
 * provider has taken it over. The pop-up test picks rows by their spoken text and looks at the
 * router and the launcher to see where each choice led. Both tests build a Stage of their own, so
 * queued faults and replaced providers end with the test.
 */
#include "features/notifications/notifications_bell.h"

#include "core/router/router.h"
#include "features/notifications/notification_row.h"
#include "support/stage.h"
#include "support/test.h"

using namespace palindorvex;
using namespace palindorvex::notifications;

class NotificationsBellTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void countsUnreadOnes_data();
    void countsUnreadOnes();
    void opensANotificationOrTheWholeList();
};

void NotificationsBellTest::countsUnreadOnes_data()
{
    QTest::addColumn<int>("count");
    QTest::addColumn<QString>("badge");
    QTest::addColumn<QString>("label");
    QTest::newRow("none") << 0 << ""
                          << "اعلان‌ها";
    QTest::newRow("as many as fit") << 99 << "۹۹"
                                    << "اعلان‌ها، ۹۹ خوانده‌نشده";
    // From 100 on the two texts part: the badge stays at 99 with a plus, while the label still
    // names the full 100.
    QTest::newRow("more") << 100 << "+۹۹"
                          << "اعلان‌ها، ۱۰۰ خوانده‌نشده";
}

void NotificationsBellTest::countsUnreadOnes()
{
    QFETCH(int, count);
    QFETCH(QString, badge);
    Stage stage;
    stage.signIn();
    const auto bell = stage.container.read(notificationsBellProvider);
    // Has to be queued before base() is awaited, so that the account's answer carries the row's
    // count.
    stage.service.next(
        "GET /api/v1/me", Fault::changed({ { "data", { { "notifications_count", count } } } }));
    await(stage.container.read(account::baseControllerProvider)->base());
    QTRY_COMPARE(bell->badge(), badge);
    QTEST(bell->label(), "label");
}

void NotificationsBellTest::opensANotificationOrTheWholeList()
{
    Stage stage;
    const auto routes = std::make_shared<RouteTable>();
    routes->routes = { { .path = "/messages/:id", .name = "message" },
        { .path = "/notifications", .name = "notifications" } };
    // Replaced before the router is read below, which thereby knows just these two paths.
    stage.container.replace(routeTableProvider, routes);
    stage.signIn();
    const auto router = stage.container.read(goRouterProvider);
    const auto account = stage.container.read(account::baseControllerProvider);
    // Opens the list anew for every choice, because a choice closes it. The spoken text is taken
    // from the state at the moment of the click.
    const auto choose = [&](int place) {
        stage.click("notificationsBell");
        stage.await("latestNotifications");
        stage.click(previewRow(account->state().notifications, place).spoken);
    };
    stage.popUp("Notifications/NotificationDropdown");

    choose(0);
    QTRY_VERIFY(router->path().startsWith("/messages/"));
    QVERIFY(!stage.find("latestNotifications"));

    // No program takes this one's link.
    stage.launcher->accepts = false;
    choose(3);
    QTRY_COMPARE(router->path(), "/notifications");
    // The refused link still counts as opened. A size of 1 also shows that row 0 went through the
    // router and not through the launcher.
    QCOMPARE(stage.launcher->opened.size(), 1);
}

PALINDORVEX_TEST(NotificationsBellTest)
#include "notifications_bell_test.moc"
