#include "application.h"
#include "core/router/router.h"
#include "features/platform/platform_controller.h"
#include "harness/test.h"

using namespace palindorvex;

/// Tests the way from a bot's chats to the page that adds one, and back.
class AddChatRouteTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void addsAChatToTheList();
    void leavesTheKeyboardToThePageOverIt();
};

void AddChatRouteTest::addsAChatToTheList()
{
    Stage stage;
    stage.signIn();
    openApplication(stage, "/platforms/telegram");
    const auto router = stage.container.read(goRouterProvider);
    stage.click("telegram-add-chat");
    QTRY_COMPARE(router->path(), "/platforms/telegram/add-chat");
    stage.settle();
    stage.click("add-skip");
    stage.await("chat-identifier");
    stage.settle();
    // The mouse's back button works here as it does within the frame.
    QTest::mouseClick(&stage.window(), Qt::BackButton, {}, { 40, 400 });
    stage.await("add-skip");
    stage.settle();
    stage.click("add-skip");
    stage.await("chat-identifier");
    stage.settle();
    stage.type("golyas");
    stage.press(Qt::Key_Return);
    stage.await("چت وصل شد!");
    stage.settle();
    stage.click("nextStep");
    QTRY_COMPARE(router->path(), "/platforms/telegram");
    stage.settle();
    const auto messengers = stage.container.read(platform::platformControllerProvider);
    const auto added = messengers->detail("telegram").chats->last();
    stage.click("telegram-search-chats");
    stage.type(added.title);
    stage.await("telegram-chat-details-" + QString::number(added.id));
}

void AddChatRouteTest::leavesTheKeyboardToThePageOverIt()
{
    const QString added = "POST /api/v1/chats";
    Stage stage;
    stage.signIn();
    openApplication(stage, "/platforms/telegram/add-chat");
    stage.settle();
    stage.click("add-skip");
    stage.await("chat-identifier");
    stage.settle();
    stage.type("golyas");
    stage.service.next(added, Fault::none().held());
    stage.press(Qt::Key_Return);
    QVERIFY(stage.service.waitFor(added));

    const auto router = stage.container.read(goRouterProvider);
    router->push("/platforms/bale/add-chat");
    stage.settle();
    stage.click("add-skip");
    stage.await("chat-identifier");
    stage.settle();
    stage.type("nar");
    stage.service.release();
    const auto messengers = stage.container.read(platform::platformControllerProvider);
    const auto hasArrived = [&] {
        const auto chats = messengers->detail("telegram").chats;
        return chats && !chats->isEmpty() && chats->last().username == "golyas";
    };
    QTRY_VERIFY(hasArrived());
    stage.settle();
    stage.type("van");
    QCOMPARE(stage.find("chat-identifier")->property("text"), "narvan");
}

PALINDORVEX_TEST(AddChatRouteTest)
#include "add_chat_route_test.moc"
