#include "core/design/toasts.h"
#include "core/router/router.h"
#include "features/account/base_controller.h"
#include "harness/stage.h"
#include "harness/test.h"

using namespace palindorvex;

namespace {

constexpr auto list = "GET /api/v1/notifications";

// Waits for the account first, so that its data is there when the screen appears.
void openScreen(Stage& stage)
{
    stage.signIn();
    await(stage.container.read(account::baseControllerProvider)->base());
    stage.open("Notifications/NotificationsScreen");
}

}

class NotificationsScreenTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void readsOneAfterTheOther();
    void showsOnlyUnreadOnes();
    void loadsOlderOnesAtTheEnd();
    void readsByKeyboard();
    void triesAgain();
    void tellsOfALinkThatDoesNotOpen();
    void keepsItsPlaceWhileItReloads();
};

void NotificationsScreenTest::readsOneAfterTheOther()
{
    Stage stage;
    const auto routes = std::make_shared<RouteTable>();
    // The message's link needs a route here, or the router would have nowhere to take it.
    routes->routes = { { .path = "/messages/:id", .name = "message" } };
    stage.container.replace(routeTableProvider, routes);
    openScreen(stage);
    QTRY_COMPARE(
        stage.find("pageSubtitle")->property("text"), "۷ اعلان خوانده‌نشده");

    stage.click("دیدن پیام");
    // The request proves that the service was told; the subtitle below proves that the count on
    // the screen fell from 7 to 6.
    QVERIFY(stage.service.waitFor("PATCH /api/v1/notifications/*/read"));
    QTRY_COMPARE(
        stage.find("pageSubtitle")->property("text"), "۶ اعلان خوانده‌نشده");

    stage.click("markAllRead");
    QTRY_COMPARE(stage.find("pageSubtitle")->property("text"), "همه رو خوندی");
    // With nothing left unread the button goes away.
    QVERIFY(!stage.find("markAllRead"));
}

void NotificationsScreenTest::showsOnlyUnreadOnes()
{
    Stage stage;
    openScreen(stage);
    stage.click("markAllRead");
    stage.click("showUnread");
    stage.click("دیدن همه");
    QVERIFY(stage.await("دیدن پیام"));
    // Lists that were requested before the service knew of "read all" are requested again.
    QStringList asked;
    for (const auto& request : stage.service.requests(list))
        asked.append(request.value("unread"));
    // Keeps the first of each value, so a run such as "", "1", "", "1" becomes "", "1". Repeated
    // requests are allowed, but the full list has to come before the unread one.
    asked.removeDuplicates();
    QCOMPARE(asked, QStringList({ "", "1" }));
}

void NotificationsScreenTest::loadsOlderOnesAtTheEnd()
{
    Stage stage;
    openScreen(stage);
    QVERIFY(stage.await("دیدن پیام"));
    stage.settle();
    // After settling there is still one request: the second page waits until the user scrolls.
    QCOMPARE(stage.service.requests(list).size(), 1);
    auto* view = stage.find("list");
    QVERIFY(view->property("atYBeginning").toBool());

    // Queued after the first page has arrived, so it is the second page that fails.
    stage.service.next(list, Fault::refused(503));
    // Scrolls again on every try, since the end can move while rows are still being laid out. It
    // is both the action and the condition.
    const auto isAtTheEnd = [&] {
        QMetaObject::invokeMethod(view, "positionViewAtEnd");
        return stage.service.requests(list).size() == 2;
    };
    QTRY_VERIFY(isAtTheEnd());
    stage.click("تلاش مجدد");
    QTRY_COMPARE(view->property("count"), 40);
    // Trying again asks for page 2 once more: the failed page is neither skipped nor replaced by a
    // reload of the first.
    QCOMPARE(stage.service.requests(list).last().value("page"), "2");
}

void NotificationsScreenTest::readsByKeyboard()
{
    Stage stage;
    const auto routes = std::make_shared<RouteTable>();
    routes->routes = { { .path = "/messages/:id", .name = "message" },
        { .path = "/platforms/bale", .name = "bale", .parent = "/platforms" } };
    stage.container.replace(routeTableProvider, routes);
    openScreen(stage);
    QVERIFY(stage.await("دیدن پیام"));
    // Tab leads to the first notification, and the arrow keys from one to the next.
    for (int i = 0; i < 9 && !stage.window().activeFocusItem()->property("row").isValid(); ++i)
        stage.press(Qt::Key_Tab);
    // From row 0 the keys lead to 1, 2 and back to 1, so Space opens the second notification,
    // whose link is the route of bale. A key that did nothing would end on another row.
    stage.press(Qt::Key_Down);
    stage.press(Qt::Key_Down);
    stage.press(Qt::Key_Up);
    stage.press(Qt::Key_Space);
    QTRY_COMPARE(stage.container.read(goRouterProvider)->path(), "/platforms/bale");
}

void NotificationsScreenTest::triesAgain()
{
    Stage stage;
    // Queued before the screen opens, so that its first request for the list is refused.
    stage.service.next(list, Fault::refused(503));
    openScreen(stage);
    QVERIFY(stage.await("تلاش مجدد"));
    // The other data of the account loads, which must not count as loaded notifications.
    await(stage.container.read(account::baseControllerProvider)->base());
    stage.settle();
    stage.click("تلاش مجدد");
    QVERIFY(stage.await("دیدن پیام"));
}

void NotificationsScreenTest::tellsOfALinkThatDoesNotOpen()
{
    Stage stage;
    openScreen(stage);
    const auto toasts = stage.container.read(toastsProvider);
    stage.click("باز کردن لینک");
    QTRY_COMPARE(stage.launcher->opened.size(), 1);
    // An accepted link brings no toast, so the one counted below comes from the refusal.
    QCOMPARE(toasts->rowCount(), 0);

    stage.launcher->accepts = false;
    stage.click("باز کردن لینک");
    QTRY_COMPARE(toasts->rowCount(), 1);
}

void NotificationsScreenTest::keepsItsPlaceWhileItReloads()
{
    Stage stage;
    openScreen(stage);
    QVERIFY(stage.await("دیدن پیام"));
    auto* view = stage.find("list");
    // Asks the view which row lies 50 below its visible top, halfway across. The row stays -1 if
    // no item is there.
    const auto topRow = [view] {
        int row = -1;
        QMetaObject::invokeMethod(view, "indexAt", Q_RETURN_ARG(int, row),
            Q_ARG(double, view->width() / 2),
            Q_ARG(double, view->property("contentY").toDouble() + 50));
        return row;
    };
    stage.settle();
    // Mode 0 is ListView.Beginning, which puts row 6 at the top. The rows are settled before and
    // after, as the position depends on their heights.
    QMetaObject::invokeMethod(view, "positionViewAtIndex", Q_ARG(int, 6), Q_ARG(int, 0));
    stage.settle();
    QCOMPARE(topRow(), 6);

    stage.press(Qt::Key_F5);
    // The first request came from opening the screen. Without waiting for the second, the check
    // could pass before the reload had begun.
    QVERIFY(stage.service.waitFor(list, 2));
    stage.settle();
    QCOMPARE(topRow(), 6);
}

PALINDORVEX_TEST(NotificationsScreenTest)
#include "notifications_screen_test.moc"
