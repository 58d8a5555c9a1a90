#include "core/design/theme.h"
#include "core/router/router.h"
#include "core/startup/logout.h"
#include "features/account/base_controller.h"
#include "features/home/page/dashboard_controller.h"
#include "harness/stage.h"
#include "harness/test.h"

using namespace palindorvex;
using namespace palindorvex::home;

namespace {

constexpr auto feed = "GET /api/v1/me/dashboard";
constexpr auto newUser = "09350000001";

void signIn(Stage& stage, const QString& phone = StandIn::phone)
{
    // Reduced motion is set before anything opens, so that animations don't delay what the tests
    // look for.
    stage.container.read(themeProvider)->setReducedMotion(true);
    stage.signIn(phone);
    await(stage.container.read(account::baseControllerProvider)->base());
}

void openHome(Stage& stage, QSize size = { 1336, 900 })
{
    // The routes are put in place before the screen opens. The first three have a path that equals
    // their name; only send differs, and isUsedByKeyboard() relies on its path.
    const auto routes = std::make_shared<RouteTable>();
    for (const auto* name : { "platforms", "telegram", "tickets" })
        routes->routes.append({ .path = QString("/") + name, .name = name });
    routes->routes.append({ .path = "/messages/send", .name = "send" });
    stage.container.replace(routeTableProvider, routes);
    signIn(stage);
    stage.open("Home/DashboardScreen", {}, size);
}

}

class HomeTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void showsAnOldFeedAsOld();
    void recoversFromAFailedStart_data();
    void recoversFromAFailedStart();
    void asksAgainByItselfWhileItIsOpen();
    void showsTheLastFeedWhenItOpensAgain();
    void asksOnceWhilePagesComeAndGo();
    void leavesNothingToTheNextUser();
    void dropsTheAnswerOfAnEndedSession();
    void countsChatsAnewWhenItOpens();
    void closesANoticeForGood();
    void forgetsTheOldestClosedNotices();
    void isUsedByKeyboard();
};

void HomeTest::showsAnOldFeedAsOld()
{
    Stage stage;
    openHome(stage);
    QVERIFY(stage.await("heroAction"));
    stage.service.next(feed, Fault::refused(503));
    stage.press(Qt::Key_F5);
    QVERIFY(stage.await("refreshAgain"));
    QVERIFY(stage.find("heroAction"));

    stage.service.next(feed, Fault::none().held());
    stage.click("refreshAgain");
    // The third request is the one of the button: the first came from opening the page and the
    // second from F5.
    QVERIFY(stage.service.waitFor(feed, 3));
    // While the page tries again, it still shows the old feed and says so.
    QVERIFY(stage.find("refreshAgain"));
    stage.service.release();
    QTRY_VERIFY(!stage.find("refreshAgain"));
}

void HomeTest::recoversFromAFailedStart_data()
{
    QTest::addColumn<bool>("isByItself");
    QTest::newRow("when F5 is pressed") << false;
    QTest::newRow("when the service is back") << true;
}

void HomeTest::recoversFromAFailedStart()
{
    QFETCH(bool, isByItself);
    Stage stage;
    // With 50 ms the page recovers by itself within the test. With an hour it can't, so a recovery
    // in that row is due to F5 alone.
    stage.container.replace(outageProvider, std::make_shared<Outage>(isByItself ? 50ms : 1h));
    stage.service.next(feed, Fault::refused(503), StandIn::always);
    openHome(stage);
    // The page greets the user even without a feed; only the blocks are missing.
    QVERIFY(stage.await("greeting"));
    QVERIFY(!stage.find("heroAction"));
    stage.service.clearFaults();
    if (!isByItself)
        stage.press(Qt::Key_F5);
    QVERIFY(stage.await("heroAction"));
}

void HomeTest::asksAgainByItselfWhileItIsOpen()
{
    Stage stage;
    signIn(stage);
    // The first request fails and the next two succeed. After the failure the page is ready with a
    // question of its own, which goes away once a feed is there. Nothing here calls refresh(), so
    // the second and third request come from the page itself.
    stage.service.next(feed, Fault::refused(503));
    stage.service.next(feed, Fault::changed({ { "data", { { "refresh_after", 20 } } } }), 2);
    auto page
        = std::make_shared<DashboardController>(stage.container, std::chrono::milliseconds(5));
    QTRY_VERIFY(page->isReady());
    QCOMPARE(page->question(), "امروز چی می‌فرستیم؟");
    QVERIFY(stage.service.waitFor(feed, 2));
    QTRY_VERIFY(page->question().isEmpty());
    QVERIFY(stage.service.waitFor(feed, 3));

    page->dispose();
    // The pointer still keeps the controller alive, so it is dispose() that has to stop the
    // asking. A fourth request would show up during this wait.
    QTest::qWait(400);
    QCOMPARE(stage.service.requests(feed).size(), 3);
}

void HomeTest::showsTheLastFeedWhenItOpensAgain()
{
    Stage stage;
    openHome(stage);
    QVERIFY(stage.await("heroAction"));
    stage.service.next(feed, Fault::none().held());
    stage.open("Home/DashboardScreen", {}, { 1336, 900 });
    QVERIFY(stage.service.waitFor(feed, 2));
    // The new answer is still held back, so the button can only come from the feed that was loaded
    // before.
    QVERIFY(stage.await("heroAction"));
}

void HomeTest::asksOnceWhilePagesComeAndGo()
{
    Stage stage;
    signIn(stage);
    // The first page goes away at the end of the inner block while its request is under way. The
    // second page must wait for that same request and be filled by it, which is why the total
    // stays at 1.
    stage.service.next(feed, Fault::none().held());
    {
        const auto left = stage.container.read(dashboardControllerProvider);
        QVERIFY(stage.service.waitFor(feed));
    }
    const auto opened = stage.container.read(dashboardControllerProvider);
    QVERIFY(!opened->isReady());
    stage.service.release();
    QTRY_VERIFY(opened->isReady() && opened->top()->rowCount() > 0);
    QCOMPARE(stage.service.requests(feed).size(), 1);
}

void HomeTest::leavesNothingToTheNextUser()
{
    Stage stage;
    signIn(stage);
    const auto page = stage.container.read(dashboardControllerProvider);
    QTRY_VERIFY(page->isReady());
    page->dismiss("holidays");
    await(stage.container.read(logoutProvider)->run());
    // Logging out empties a page that is still open and forgets the closed notices, so neither
    // reaches the next user.
    QVERIFY(!page->isReady());
    QVERIFY(!stage.container.read(dismissedNoticesProvider)->contains("holidays"));

    signIn(stage, newUser);
    const auto next = stage.container.read(dashboardControllerProvider);
    QTRY_VERIFY(next->isReady());
    const auto& blocks = stage.container.read(dashboardFeedProvider)->feed();
    QVERIFY(blocks && blocks->first<SetupBlock>());
}

void HomeTest::dropsTheAnswerOfAnEndedSession()
{
    Stage stage;
    signIn(stage);
    stage.service.next(feed, Fault::none().held());
    const auto page = stage.container.read(dashboardControllerProvider);
    QVERIFY(stage.service.waitFor(feed));
    await(stage.container.read(logoutProvider)->run());
    signIn(stage, newUser);
    stage.service.next(feed, Fault::none().held());
    page->refresh();
    QVERIFY(stage.service.waitFor(feed, 2));
    // The first release must not fill the page, since that answer was asked for in the session
    // that has ended. The wait gives it time to do so wrongly. Only the second release, for the
    // request of the new user, makes the page ready, with the setup block that a new user gets.
    stage.service.release();
    QTest::qWait(100);
    QVERIFY(!page->isReady());
    stage.service.release();
    QTRY_VERIFY(page->isReady());
    QVERIFY(stage.container.read(dashboardFeedProvider)->feed()->first<SetupBlock>());
}

void HomeTest::countsChatsAnewWhenItOpens()
{
    Stage stage;
    const Json bale { { "name", "bale" }, { "status", true }, { "channels_count", 87 } };
    // The changed number is queued for the list of platforms, not for the account, so 87 can only
    // appear if opening the page asks for that list.
    stage.service.next("GET /api/v1/platforms", Fault::changed({ { "data", { bale } } }));
    openHome(stage);
    const auto account = stage.container.read(account::baseControllerProvider);
    QTRY_COMPARE(platform::findRow(account->state().platforms, "bale")->channelsCount, 87);
}

void HomeTest::closesANoticeForGood()
{
    Stage stage;
    openHome(stage);
    stage.click("closeNotice");
    QTRY_VERIFY(!stage.find("closeNotice"));
    stage.press(Qt::Key_F5);
    QVERIFY(stage.service.waitFor(feed, 2));
    // The new feed has to be shown before the search, or the notice would be missing merely
    // because the page hasn't caught up.
    stage.settle();
    QVERIFY(!stage.find("closeNotice"));
    // A second object that reads the same preferences proves that the closing was stored, not just
    // kept in memory.
    QVERIFY(DismissedNotices(stage.container.read(preferencesProvider)).contains("holidays"));
}

void HomeTest::forgetsTheOldestClosedNotices()
{
    Stage stage;
    const auto preferences = stage.container.read(preferencesProvider);
    DismissedNotices notices(preferences);
    for (int notice = 0; notice < 60; ++notice)
        notices.dismiss(QString::number(notice));
    // Closing "0" again makes it the newest, so "1" is now the oldest of the 60. "new" would be
    // the 61st and pushes out "1", while "2" stays.
    notices.dismiss("0");
    notices.dismiss("new");
    const DismissedNotices stored(preferences);
    QVERIFY(stored.contains("0") && stored.contains("new") && stored.contains("2"));
    QVERIFY(!stored.contains("1"));
}

void HomeTest::isUsedByKeyboard()
{
    Stage stage;
    openHome(stage);
    QVERIFY(stage.await("heroAction"));
    const auto router = stage.container.read(goRouterProvider);
    const auto goTo = [&](const QString& name) {
        // The limit ends the search if Tab never reaches the item; the test then fails instead of
        // running on.
        for (int presses = 0; presses < 80; ++presses) {
            stage.press(Qt::Key_Tab);
            const auto* focused = stage.window().activeFocusItem();
            if (focused && focused->objectName() == name)
                return true;
        }
        return false;
    };
    QVERIFY(goTo("heroAction"));
    stage.press(Qt::Key_Space);
    QTRY_COMPARE(router->path(), "/messages/send");

    QVERIFY(goTo("sending-bale"));
    const auto* focused = stage.window().activeFocusItem();
    const auto place = focused->mapToScene({ 0, 0 }).y();
    // Focus alone isn't enough: the page must also have scrolled the switch into the window.
    QVERIFY(place > 0 && place < stage.window().height());
    stage.press(Qt::Key_Space);
    QVERIFY(stage.await("platform-unlink-confirm"));
    // The question names the messenger, and the rows keep their places while it is open.
    QCOMPARE(stage.find("asked-messenger")->property("text").toString(), "بله");
    // The switch doesn't know the controller itself, so this climbs to the nearest parent with a
    // messengers property. Without one the answer is false.
    const auto isHeld = [&] {
        const QQuickItem* list = stage.find("sending-bale");
        while (list && !list->property("messengers").isValid())
            list = list->parentItem();
        return list && list->property("messengers").value<QObject*>()->property("isHeld").toBool();
    };
    QVERIFY(isHeld());
    stage.press(Qt::Key_Escape);
    QTRY_VERIFY(!stage.find("platform-unlink-confirm"));
    // Escape leaves the messenger linked, and the rows are free to move again.
    QVERIFY(stage.find("sending-bale")->property("checked").toBool() && !isHeld());
}

PALINDORVEX_TEST(HomeTest)
#include "home_test.moc"
