#include "core/router/router.h"
#include "features/message/presentation/message_form.h"
#include "features/send/send_controller.h"
#include "support/stage.h"
#include "support/test.h"

using namespace palindorvex;
using namespace palindorvex::send;

/// The sending screen under the user's hand.
class SendScreenTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void sendsWhatIsTyped();
    void staysOpenWhileItSends();
};

void SendScreenTest::sendsWhatIsTyped()
{
    Stage stage;
    stage.signIn();
    stage.open("Send/SendMessageScreen");
    stage.await("send-submit");
    stage.click("send-submit");
    QTRY_COMPARE(
        stage.await("summary-recipients")->property("text").toString(), "هنوز چتی انتخاب نکردی");
    QVERIFY(stage.service.requests("POST /api/v1/messages").isEmpty());

    stage.click("send-editor");
    stage.type("سلام از نارون");
    const auto messages = stage.container.read(message::messageControllerProvider);
    messages->applySelectionByIds(
        { "bale:" + QString::number(stage.service.chats("bale").first()) });
    QTRY_COMPARE(stage.find("summary-recipients")->property("text").toString(),
        "۱ چت در ۱ پیام‌رسان");
    stage.settle();
    stage.click("send-submit");
    QVERIFY(stage.service.waitFor("POST /api/v1/messages"));
    QCOMPARE(*find(stage.service.requests("POST /api/v1/messages").first().json(), "content"),
        toJsonString("سلام از نارون"));
    QTRY_COMPARE(stage.await("outcome-title")->property("text").toString(), "ارسال شد");

    stage.settle();
    stage.click("sending-new");
    stage.await("send-editor");
    QVERIFY(stage.container.read(message::contentControllerProvider)->isEmpty());
}

void SendScreenTest::staysOpenWhileItSends()
{
    Stage stage(Pace::ByHand);
    stage.signIn();
    stage.open("Send/SendMessageScreen");
    stage.await("send-editor");
    const auto send = stage.container.read(sendControllerProvider);
    stage.container.read(message::contentControllerProvider)->insertAtCursor("سلام");
    stage.container.read(message::messageControllerProvider)->selectAllChats();
    send->deselect(
        { "instagram", "telegram", "whatsapp", "rubika", "rubika_plus", "splus", "eitaa_account" });
    send->submit();
    QTRY_COMPARE(send->view(), SendController::Sending);
    stage.await("outcome-title");

    const auto router = stage.container.read(goRouterProvider);
    const auto location = router->location();
    router->goBack();
    QCOMPARE(router->location(), location);
    QCOMPARE(send->view(), SendController::Sending);
}

PALINDORVEX_TEST(SendScreenTest)
#include "screen_test.moc"
