/*
 * Opens the signed-in frame in a window and checks its navigation, its account menu, its
 * notifications and its recovery from failed loads. Each test has its own Stage and calls
 * openFrame, which empties all pages but the notifications, so what is found belongs mostly to the
 * frame. Faults and replaced providers are put in place before that call, because opening the
 * frame starts the loading. Changes that take time are awaited with await or the QTRY macros,
 * since a bare find sees just the present moment.
 */
#include "core/design/theme.h"
#include "core/network/outage.h"
#include "features/account/base_controller.h"
#include "harness/test.h"
#include "shell/frame.h"

using namespace palindorvex;

class BaseLayoutTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void changesItsNavigationWithTheWindow();
    void leadsToEveryDestination();
    void closesTheDrawerBehindTheUser();
    void givesConversationsTheWholeHeight();
    void asksAfterAFailedStart();
    void signsOutAfterAFailedStart();
    void loadsEverythingAfterAnOutage_data();
    void loadsEverythingAfterAnOutage();
    void goesBackByKeyAndMouse();
    void showsWhatTheKeyboardReaches_data();
    void showsWhatTheKeyboardReaches();
    void fillsAWindowThatGetsLow();
    void growsWithTheUsersTexts();
    void opensTheAccountMenu();
    void turnsAnOpenMenuIntoASheet();
    void asksBeforeSigningOut();
    void tellsUnreadNotifications();
};

void BaseLayoutTest::changesItsNavigationWithTheWindow()
{
    Stage stage;
    openFrame(stage, "/", { 1024, 720 });
    QVERIFY(
        stage.await("sidebar-messages") && !stage.find("rail-messages") && !stage.find("bar-more"));
    QVERIFY(stage.await("accountName"));

    // One pixel below 1024 the sidebar gives way to the rail, and at 599 the rail gives way to the
    // bottom bar.
    stage.window().resize(1023, 720);
    QVERIFY(stage.await("rail-messages"));
    QVERIFY(!stage.find("sidebar-messages"));

    stage.window().resize(599, 720);
    QVERIFY(stage.await("bar-more"));
    QVERIFY(!stage.find("rail-messages") && !stage.find("accountName"));
}

void BaseLayoutTest::leadsToEveryDestination()
{
    Stage stage;
    openFrame(stage);
    const auto router = stage.container.read(goRouterProvider);
    stage.click("sidebar-autoReplies");
    QCOMPARE(router->path(), "/auto-replies");
    stage.click("home");
    QCOMPARE(router->path(), "/");

    stage.window().resize(420, 800);
    stage.click("bar-send");
    QCOMPARE(router->path(), "/messages/send");
}

void BaseLayoutTest::closesTheDrawerBehindTheUser()
{
    Stage stage;
    openFrame(stage, "/", { 420, 800 });
    stage.click("bar-more");
    stage.click("sidebar-news");
    QCOMPARE(stage.container.read(goRouterProvider)->path(), "/news");
    // The drawer shows the same entries as the sidebar. In a window this narrow there is no
    // sidebar, so a missing entry means that the drawer has closed.
    QTRY_VERIFY(!stage.find("sidebar-news"));
}

void BaseLayoutTest::givesConversationsTheWholeHeight()
{
    Stage stage;
    openFrame(stage, "/chat-rooms", { 420, 800 });
    QVERIFY(stage.await("bar-more"));
    // The list of rooms keeps the bottom bar, while a single conversation takes its place.
    stage.container.read(goRouterProvider)->go("/chat-rooms/7");
    QTRY_VERIFY(!stage.find("bar-more"));
}

void BaseLayoutTest::asksAfterAFailedStart()
{
    Stage stage;
    // Two refusals cover the start and the first retry, so the second retry is the one that
    // succeeds.
    stage.service.next("GET /api/v1/me",
        Fault::refused(503, "سرویس در حال به‌روزرسانی است."), 2);
    openFrame(stage);
    QVERIFY(stage.await("سرویس در حال به‌روزرسانی است."));
    // Escape must not dismiss the question, as the user would be left with a frame that has no
    // account. The click that follows needs it still open.
    stage.press(Qt::Key_Escape);
    stage.click("retry");
    // The second press has to come after the first retry has reached the service.
    QVERIFY(stage.service.waitFor("GET /api/v1/me", 2));
    stage.click("retry");
    QTRY_COMPARE(stage.find("accountName")->property("text"), "نیلوفر احمدی");
    QTRY_VERIFY(!stage.find("retry"));
}

void BaseLayoutTest::signsOutAfterAFailedStart()
{
    Stage stage;
    stage.service.next("GET /api/v1/me", Fault::refused(503));
    openFrame(stage);
    stage.click("signOut");
    QTRY_VERIFY(!stage.container.read(authStateProvider)->isSignedIn());
    // A question that came back late would be missed if this looked at once.
    stage.settle();
    QVERIFY(!stage.find("retry"));
}

void BaseLayoutTest::loadsEverythingAfterAnOutage_data()
{
    QTest::addColumn<bool>("isAskedTo");
    QTest::newRow("at one press") << true;
    QTest::newRow("by itself") << false;
}

void BaseLayoutTest::loadsEverythingAfterAnOutage()
{
    QFETCH(bool, isAskedTo);
    Stage stage;
    // With an hour between attempts, nothing but the press can bring recovery within the test.
    // With 50 ms the frame has to recover without one.
    stage.container.replace(outageProvider, std::make_shared<Outage>(isAskedTo ? 1h : 50ms));
    stage.service.setDown(true);
    openFrame(stage, "/notifications");
    QVERIFY(stage.await("retry"));
    // Both the frame and the page within it have failed, and a single recovery must repair the two
    // of them.
    QVERIFY(stage.await("اعلان‌ها دریافت نشد"));

    stage.service.setDown(false);
    if (isAskedTo)
        stage.click("retry");
    QTRY_COMPARE(stage.find("accountName")->property("text"), "نیلوفر احمدی");
    QTRY_VERIFY(!stage.find("اعلان‌ها دریافت نشد") && !stage.find("retry"));
}

void BaseLayoutTest::goesBackByKeyAndMouse()
{
    Stage stage;
    openFrame(stage, "/", { 420, 800 });
    const auto router = stage.container.read(goRouterProvider);
    router->go("/news");
    // The key and the mouse button are tried from the same history: home, then the news.
    stage.press(Qt::Key_Left, Qt::AltModifier);
    QCOMPARE(router->path(), "/");
    router->go("/news");
    QTest::mouseClick(&stage.window(), Qt::BackButton, {}, { 200, 400 });
    QCOMPARE(router->path(), "/");

    // When the drawer is open, these keys only close the drawer.
    router->go("/news");
    for (const auto key : { Qt::Key_Left, Qt::Key_Back }) {
        stage.click("bar-more");
        QVERIFY(stage.await("closeMenu"));
        stage.settle();
        stage.press(key, key == Qt::Key_Left ? Qt::AltModifier : Qt::NoModifier);
        QTRY_VERIFY(!stage.find("closeMenu"));
        // Home lies behind the news in the history, so a key that also reached the router would
        // change the path to "/".
        QCOMPARE(router->path(), "/news");
    }
}

void BaseLayoutTest::showsWhatTheKeyboardReaches_data()
{
    // A height of 500 is too low for all entries in either layout, which leaves the tickets out of
    // sight until the list is scrolled.
    QTest::addColumn<int>("width");
    QTest::addColumn<QString>("entry");
    QTest::newRow("rail") << 800 << "rail-tickets";
    QTest::newRow("sidebar") << 1280 << "sidebar-tickets";
}

void BaseLayoutTest::showsWhatTheKeyboardReaches()
{
    QFETCH(int, width);
    QFETCH(QString, entry);
    Stage stage;
    openFrame(stage, "/tickets", { width, 500 });
    const auto* last = stage.await(entry);
    // Measured in the scene, so the value changes as the list scrolls.
    const auto bottom = [last] { return last->mapToScene({ 0, last->height() }).y(); };
    // The item of the open page is scrolled into sight.
    QTRY_VERIFY(bottom() <= 500);
    stage.container.read(goRouterProvider)->go("/");
    // Going home scrolls the entry out of sight again. Otherwise the check after the Tab presses
    // would prove nothing.
    QTRY_VERIFY(bottom() > 500);
    // The limit ends the loop if the focus never gets there, and the check below then fails.
    for (int presses = 0; presses < 30 && !last->hasActiveFocus(); ++presses)
        stage.press(Qt::Key_Tab);
    QVERIFY(last->hasActiveFocus());
    QTRY_VERIFY(bottom() <= 500);
}

void BaseLayoutTest::fillsAWindowThatGetsLow()
{
    Stage stage;
    openFrame(stage, "/", { 1280, 720 });
    const auto* scroll = stage.await("sidebar-news");
    // Climbs from an entry to the list that scrolls it. The class is compared by name, which needs
    // no private Qt header.
    while (!scroll->inherits("QQuickFlickable"))
        scroll = scroll->parentItem();
    const auto bottom = [&] { return scroll->mapToScene({ 0, scroll->height() }).y(); };
    // In a high window the list ends above the bottom edge. At a height of 500 it has to shrink
    // and end exactly there, at 500.
    QVERIFY(bottom() < 700);
    stage.window().resize(1280, 500);
    QTRY_COMPARE(bottom(), 500);
}

void BaseLayoutTest::growsWithTheUsersTexts()
{
    Stage stage;
    // Replaced before the frame opens, so that the first layout already uses texts of twice the
    // size.
    stage.container.replace(themeProvider, std::make_shared<Theme>(Theme::Mode::Light, 2));
    openFrame(stage);
    QVERIFY(stage.await("sidebar-news")->height() > 40);
    stage.window().resize(800, 720);
    // The texts of the rail grow only a little, since it has no room for twice the size.
    QVERIFY(stage.await("rail-news")->height() < 90);
}

void BaseLayoutTest::opensTheAccountMenu()
{
    Stage stage;
    openFrame(stage);
    QTRY_COMPARE(stage.find("accountName")->property("text"), "نیلوفر احمدی");
    stage.click("accountMenu");
    QVERIFY(stage.await("openSettings"));
    stage.press(Qt::Key_Escape);
    QTRY_VERIFY(!stage.find("openSettings"));

    stage.click("accountMenu");
    stage.click("تیره");
    QVERIFY(stage.container.read(themeProvider)->isDark());
    // Choosing a theme leaves the menu open, so the user can see the result and change it again. A
    // second press on the button closes it.
    QVERIFY(stage.find("openSettings"));
    stage.click("accountMenu");
    QTRY_VERIFY(!stage.find("openSettings"));

    stage.click("accountMenu");
    stage.click("openSettings");
    QTRY_COMPARE(stage.container.read(goRouterProvider)->path(), "/setting");
}

void BaseLayoutTest::turnsAnOpenMenuIntoASheet()
{
    Stage stage;
    openFrame(stage);
    QTRY_VERIFY(stage.find("accountMenu")->isEnabled());
    stage.click("accountMenu");
    stage.await("openSettings");
    stage.window().resize(420, 720);
    // Half of the height of 720 is 360: an entry below that belongs to a sheet at the bottom.
    // While the menu is being rebuilt the entry may be missing, which counts as not low yet.
    const auto isLow = [&] {
        const auto* settings = stage.find("openSettings");
        return settings && settings->mapToScene({}).y() > 360;
    };
    QTRY_VERIFY(isLow());
    // The entry must still work after the change, not just be visible.
    stage.click("openSettings");
    QTRY_COMPARE(stage.container.read(goRouterProvider)->path(), "/setting");
}

void BaseLayoutTest::asksBeforeSigningOut()
{
    Stage stage;
    openFrame(stage);
    const auto session = stage.container.read(authStateProvider);
    QTRY_COMPARE(stage.find("accountName")->property("text"), "نیلوفر احمدی");
    stage.click("accountMenu");
    stage.click("signOut");
    QVERIFY(stage.await("انصراف"));
    // The key press goes to whatever has the focus, so the dialog must have come to rest first.
    stage.settle();
    // The focus is on "cancel", which does no harm.
    stage.press(Qt::Key_Space);
    QTRY_VERIFY(!stage.find("انصراف"));
    QVERIFY(session->isSignedIn());

    stage.click("accountMenu");
    stage.click("signOut");
    QVERIFY(stage.await("انصراف"));
    stage.click("خروج");
    QTRY_VERIFY(!session->isSignedIn());
    QTRY_COMPARE(stage.container.read(goRouterProvider)->path(), "/auth");
}

void BaseLayoutTest::tellsUnreadNotifications()
{
    Stage stage;
    openFrame(stage);
    QVERIFY(stage.await("اعلان‌ها، ۷ خوانده‌نشده"));
    QCOMPARE(stage.find("unreadBadge")->property("text"), "۷");
    stage.click("notificationsBell");
    stage.click("markAllRead");
    // With nothing unread the badge disappears instead of showing a zero.
    QTRY_VERIFY(!stage.find("unreadBadge"));
    stage.click("seeAllNotifications");
    QTRY_COMPARE(stage.container.read(goRouterProvider)->path(), "/notifications");
    // On the page of all notifications, the bell opens nothing.
    stage.click("notificationsBell");
    // Nothing signals that a menu stays closed, so the test gives it some time to appear.
    QTest::qWait(100);
    QVERIFY(!stage.find("seeAllNotifications"));
}

PALINDORVEX_TEST(BaseLayoutTest)
#include "base_layout_test.moc"
