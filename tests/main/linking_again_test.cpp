/*
 * Takes one signed-out WhatsApp account through linking twice: first by keyboard, given up at the
 * QR code, then by mouse to the end. The router's location shows which page is open, and
 * awaitPages lets a page change finish before the next control is looked for.
 */
#include "features/platform/platform_controller.h"
#include "harness/test.h"
#include "shell/frame.h"

using namespace palindorvex;

/// Tests that an account is linked again on a page of its own, over the account's usual page.
class LinkingAgainTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void leadsBackToTheAccount();
};

void LinkingAgainTest::leadsBackToTheAccount()
{
    Stage stage(Pace::ByHand);
    stage.service.setCondition("whatsapp", "logged_out");
    openSignedIn(stage, "/platforms/whatsapp");
    const auto router = stage.container.read(goRouterProvider);
    const auto tabTo = [&](const QString& name) {
        // The item is looked up anew on each round, so a control that appears late is still found.
        // After 60 presses the loop gives up, and the comparison below reports it.
        for (int press = 0; press < 60 && stage.window().activeFocusItem() != stage.find(name);
            ++press)
            stage.press(Qt::Key_Tab);
        QCOMPARE(stage.window().activeFocusItem(), stage.find(name));
    };

    tabTo("whatsapp-open-reconnect");
    stage.press(Qt::Key_Return);
    awaitPages(stage);
    QCOMPARE(router->location(), "/platforms/whatsapp/reconnect");
    tabTo("whatsapp-method-qr");
    stage.press(Qt::Key_Space);
    tabTo("nextStep");
    stage.press(Qt::Key_Return);
    stage.await("whatsapp-qr");
    // The user leaves half way, and begins anew.
    stage.press(Qt::Key_Back);
    stage.await("whatsapp-method-qr");
    stage.settle();
    // The first Back led from the QR code to the choice of method, and this one leaves the page
    // for the account's own.
    stage.press(Qt::Key_Back);
    QTRY_COMPARE(router->location(), "/platforms/whatsapp");
    awaitPages(stage);
    stage.click("whatsapp-open-reconnect");
    awaitPages(stage);
    stage.click("whatsapp-method-qr");
    stage.click("nextStep");
    stage.await("whatsapp-qr");
    // The stage runs by hand, so the linking goes on only when the test passes the service's time.
    stage.service.passTime(15'000);
    QTRY_VERIFY(stage.find("nextStep")->isEnabled());
    stage.click("nextStep");
    QTRY_COMPARE(router->location(), "/platforms/whatsapp");
    awaitPages(stage);
    QVERIFY(!stage.find("whatsapp-open-reconnect"));
    QVERIFY(stage.find("whatsapp-add-chat")->isEnabled());
}

PALINDORVEX_TEST(LinkingAgainTest)
#include "linking_again_test.moc"
