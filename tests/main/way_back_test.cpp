#include "harness/test.h"
#include "shell/frame.h"

using namespace palindorvex;

/// Tests that "back" leads to the page from which something was opened.
class WayBackTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void staysAfterATapByFinger();
    void leadsToWhereAThingWasOpened_data();
    void leadsToWhereAThingWasOpened();
    void leadsToTheRuleThatWasBeingWritten();
    void leadsOnAtOnce();
};

void WayBackTest::leadsToWhereAThingWasOpened_data()
{
    QTest::addColumn<QString>("page");
    QTest::addColumn<QString>("link");
    QTest::addColumn<QString>("thing");
    // The height of the window in which this link is in sight, and no other of its name.
    QTest::addColumn<int>("height");
    QTest::newRow("a message from a notification") << "/notifications"
                                                   << "دیدن پیام"
                                                   << "reportMessage" << 720;
    QTest::newRow("a ticket from home") << "/"
                                        << "اتصال دوبارهٔ حساب روبیکا"
                                        << "ticketSubject" << 2200;
}

void WayBackTest::leadsToWhereAThingWasOpened()
{
    QFETCH(QString, page);
    QFETCH(QString, link);
    QFETCH(QString, thing);
    QFETCH(int, height);
    Stage stage;
    openSignedIn(stage, page, { 1280, height });
    stage.click(link);
    QVERIFY(stage.await(thing));
    awaitPages(stage);
    stage.click("back");
    QCOMPARE(stage.container.read(goRouterProvider)->location(), page);
}

void WayBackTest::leadsToTheRuleThatWasBeingWritten()
{
    Stage stage;
    openSignedIn(stage, "/autosend", { 1280, 2200 });
    stage.click("autosend-edit");
    stage.click("nextStep");
    stage.click("autosend-all-bale");
    stage.click("autosend-to-instagram");
    QVERIFY(stage.await("instagram-saved-chats"));
    awaitPages(stage);
    stage.click("platform-back");
    QVERIFY(stage.await("autosend-all-bale"));
    awaitPages(stage);
    // The rule is as it was, and the page still asks before it is lost.
    stage.container.read(goRouterProvider)->go("/");
    QVERIFY(stage.await("platform-unlink-cancel"));
}

/// Each page has a "back" button of its own in the same place, so that it can be pressed again at
/// once.
void WayBackTest::leadsOnAtOnce()
{
    Stage stage;
    openSignedIn(stage, "/messages", { 1280, 720 });
    const auto router = stage.container.read(goRouterProvider);
    router->push("/tickets");
    QVERIFY(stage.await("newTicket"));
    awaitPages(stage);
    const auto* back = stage.find("back");
    const auto place = back->mapToScene({ back->width() / 2, back->height() / 2 }).toPoint();
    stage.click(place);
    QCOMPARE(router->location(), "/messages");
    QTRY_VERIFY(!stage.find("newTicket"));
    QTest::mouseClick(&stage.window(), Qt::LeftButton, {}, place);
    QCOMPARE(router->location(), "/");
}

/// A finger has neither the button that leads back nor the one for menus: it stays where a menu is
/// wanted.
void WayBackTest::staysAfterATapByFinger()
{
    Stage stage;
    openSignedIn(stage, "/chat-rooms/2");
    const auto* text = stage.await("room-text");
    const auto middle = text->mapToScene({ text->width() / 2, text->height() / 2 }).toPoint();
    const std::unique_ptr<QPointingDevice> screen(QTest::createTouchDevice());
    for (const QPoint place : { middle, QPoint(20, 700) }) {
        QTest::touchEvent(&stage.window(), screen.get()).press(0, place);
        QTest::touchEvent(&stage.window(), screen.get()).release(0, place);
        stage.settle();
        QVERIFY(!stage.find("انتخاب همه"));
        QCOMPARE(stage.container.read(goRouterProvider)->path(), "/chat-rooms/2");
    }
    QTest::touchEvent(&stage.window(), screen.get()).press(0, middle);
    stage.await("انتخاب همه");
    QTest::touchEvent(&stage.window(), screen.get()).release(0, middle);
}

PALINDORVEX_TEST(WayBackTest)
#include "way_back_test.moc"
