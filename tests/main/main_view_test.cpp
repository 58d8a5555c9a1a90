/*
 * Runs the main view on a stage and checks who has the keyboard and what becomes of notices and
 * pages around start-up, sign-out and menus. Tests of the start go through start(), and the others
 * enter at a page of their own with openSignedIn. Each test builds its own Stage, so nothing
 * carries over between them.
 */
#include "core/design/toasts.h"
#include "core/startup/logout.h"
#include "core/startup/start_up.h"
#include "harness/stage.h"
#include "harness/test.h"
#include "main/routes.h"
#include "shell/frame.h"

using namespace palindorvex;

class MainViewTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void givesTheFirstPageTheKeyboard();
    void leavesNoticesTheirTime();
    void noticesLeaveThePagesButtonsFree_data();
    void noticesLeaveThePagesButtonsFree();
    void forgetsAPageThatASignOutOvertakes();
    void givesTheKeyboardToWhatAMenuOpens();

private:
    void start(Stage& stage)
    {
        // The routes are in place before the view opens, and the start-up runs last, when the view
        // is there to follow it.
        stage.container.replace(routeTableProvider, std::make_shared<RouteTable>(appRoutes()));
        stage.open("Main/MainView");
        stage.container.read(startUpProvider)->start();
    }
};

void MainViewTest::givesTheFirstPageTheKeyboard()
{
    Stage stage;
    start(stage);
    QVERIFY(stage.await("phone", 10000));
    QTRY_COMPARE(stage.window().activeFocusItem()->objectName(), "phone");
}

/// The service may end a stored session while the splash scene covers the notice of it.
void MainViewTest::leavesNoticesTheirTime()
{
    Stage stage;
    start(stage);
    const QString reason = "این حساب بسته شده است.";
    stage.container.read(authStateProvider)->setSignedOut(reason);
    auto* notice = stage.await(reason, 10000);
    QVERIFY(notice && !stage.find("splashScene"));
    // The text is found by its words, but the time belongs to an item around it, so the search
    // climbs through the parents.
    while (!notice->property("timeLeft").isValid())
        notice = notice->parentItem();
    // Time spent under the splash scene must not count: more than 0.8 has to be left.
    QVERIFY(notice->property("timeLeft").toReal() > 0.8);
}

void MainViewTest::noticesLeaveThePagesButtonsFree_data()
{
    QTest::addColumn<QSize>("size");
    QTest::newRow("wide") << QSize(1280, 720);
    QTest::newRow("narrow") << QSize(420, 800);
}

void MainViewTest::noticesLeaveThePagesButtonsFree()
{
    QFETCH(QSize, size);
    Stage stage;
    openSignedIn(stage, "/scheduled-messages", size);
    // The long duration keeps the notice up until the last click.
    stage.container.read(toastsProvider)->showInfo("پیام رسید", 600'000);
    stage.await("پیام رسید");
    stage.click("notificationsBell");
    stage.await("دیدن همه‌ی اعلان‌ها");
    // Escape closes what the bell has opened, so that only the notice could still be in the way of
    // planMessage.
    stage.press(Qt::Key_Escape);
    stage.settle();
    stage.click("planMessage");
    QTRY_COMPARE(stage.container.read(goRouterProvider)->location(), "/messages/send");
}

void MainViewTest::forgetsAPageThatASignOutOvertakes()
{
    Stage stage;
    // Signing in before the start lets the start-up lead to the home page instead of the phone
    // page.
    stage.signIn();
    start(stage);
    QVERIFY(stage.await("heroAction", 10000));
    stage.settle();
    stage.container.read(goRouterProvider)->go("/notifications");
    // Nothing waits between go() and the sign-out, so the page is still on its way when the
    // session ends.
    await(stage.container.read(logoutProvider)->run());
    QVERIFY(stage.await("phone"));
    stage.settle();
    QVERIFY(!stage.find("notifications") && !stage.find("home"));
    QCOMPARE(stage.window().activeFocusItem()->objectName(), "phone");
}

/// A menu that closes gives the keyboard to the window, and not to the editor that it has opened.
void MainViewTest::givesTheKeyboardToWhatAMenuOpens()
{
    Stage stage;
    openSignedIn(stage, "/chat-rooms/2");
    // This is a message of the shop's room that was edited before.
    stage.click("message-42013");
    stage.await("message-edit");
    stage.settle();
    stage.click("message-edit");
    stage.await("editorText");
    stage.settle();
    QCOMPARE(stage.window().activeFocusItem()->objectName(), "editorText");
}

PALINDORVEX_TEST(MainViewTest)
#include "main_view_test.moc"
