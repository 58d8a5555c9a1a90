#include "connecting/host.h"
#include "core/router/router.h"
#include "features/connecting/whatsapp/challenge.h"
#include "features/connecting/whatsapp/whatsapp_linking.h"

#include <QSignalSpy>

using namespace palindorvex;
using namespace palindorvex::connecting;
using namespace std::chrono_literals;

/// Tests linking WhatsApp, by a QR code or by a code to type.
class WhatsappTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void linksByPicture();
    void linksByCode();
    void keepsALinkWhenAskedForAnotherCode();
    void suggestsWhatFitsTheDevice();
    void tellsWhatWentWrong();
    void hidesAChallengeThatRanOut();
    void showsACodeWhateverThisClockSays();
    void closesItsPageOnceItIsLinkedAgain();
};

void WhatsappTest::linksByPicture()
{
    Host host(Host::newcomer, Pace::ByHand);
    auto* page = host.show("Connecting/WhatsappSetup", "whatsapp", {}, { 1280, 800 });
    QSignalSpy started(page, SIGNAL(started()));
    QSignalSpy connected(page, SIGNAL(connected()));
    host.click("nextStep");
    host.await("whatsapp-method-qr");
    host.click("nextStep");
    host.await("whatsapp-qr");
    QCOMPARE(started.size(), 1);

    host.click("nextStep");
    host.await("هنوز وصل نشده. اگر در واتساپ تایید کرده اید، چند ثانیه بعد دوباره بررسی کنید.");
    host.click("sideStep");
    QVERIFY(host.service.waitFor("POST /api/v1/platforms/whatsapp/connect", 2));
    host.await("whatsapp-qr");
    QVERIFY(!host.find(
        "هنوز وصل نشده. اگر در واتساپ تایید کرده اید، چند ثانیه بعد دوباره بررسی کنید."));

    host.service.passTime(15'000);
    QTRY_VERIFY(host.find("nextStep")->isEnabled());
    host.click("nextStep");
    QTRY_COMPARE(connected.size(), 1);
}

void WhatsappTest::linksByCode()
{
    Host host(Host::newcomer, Pace::ByHand);
    await(host.messengers->show("whatsapp"));
    const auto linking = host.container.read(whatsappLinkingProvider);
    QSignalSpy connected(linking.get(), &WhatsappLinking::connected);
    linking->open(true);
    QVERIFY(!linking->goBack());
    // A code that an earlier page has requested for another number must not be shown.
    await(host.messengers->connectWhatsapp("phone", "09350001234"));
    await(linking->takeStep());
    QCOMPARE(linking->step(), WhatsappLinking::Number);
    host.service.forgetRequests();

    linking->setPhone("0912 123 456");
    await(linking->takeStep());
    QVERIFY(!linking->error().isEmpty());
    linking->setPhone("0912 123 4567");
    await(linking->takeStep());
    QCOMPARE(host.lastValue("POST /api/v1/platforms/whatsapp/connect", "phone"), "09121234567");
    QCOMPARE(linking->step(), WhatsappLinking::Pairing);
    QCOMPARE(linking->pairingCode(), "K7QF2M9X");
    // The page below may begin the same steps once the service has forgotten the account. That must
    // not remove the code.
    host.container.read(whatsappLinkingProvider)->open(false);
    QCOMPARE(linking->pairingCode(), "K7QF2M9X");

    // A new code is made for the same number. The step stays meanwhile, also when the service
    // refuses.
    host.service.next("POST /api/v1/platforms/whatsapp/connect",
        Fault::declined("واتساپ الان پاسخ نمی‌دهد."));
    linking->renew();
    QTRY_COMPARE(linking->error(), "واتساپ الان پاسخ نمی‌دهد.");
    QCOMPARE(linking->step(), WhatsappLinking::Pairing);
    linking->setPhone("0935");
    host.service.next("POST /api/v1/platforms/whatsapp/connect", Fault::none().held());
    linking->renew();
    QVERIFY(host.service.waitFor("POST /api/v1/platforms/whatsapp/connect", 3));
    QCOMPARE(linking->step(), WhatsappLinking::Pairing);
    QVERIFY(linking->goBack());
    QCOMPARE(linking->step(), WhatsappLinking::Pairing);
    host.service.release();
    QTRY_VERIFY(!linking->isBusy());
    QCOMPARE(host.lastValue("POST /api/v1/platforms/whatsapp/connect", "phone"), "09121234567");

    QVERIFY(linking->goBack());
    QCOMPARE(linking->step(), WhatsappLinking::Number);
    linking->setPhone("0912 123 4567");
    await(linking->takeStep());
    host.service.passTime(15'000);
    await(linking->takeStep());
    QCOMPARE(connected.size(), 1);
}

void WhatsappTest::keepsALinkWhenAskedForAnotherCode()
{
    Host host(Host::newcomer, Pace::ByHand);
    await(host.messengers->show("whatsapp"));
    const auto linking = host.container.read(whatsappLinkingProvider);
    QSignalSpy connected(linking.get(), &WhatsappLinking::connected);
    linking->open(true);
    linking->setMethod(WhatsappLinking::ByPicture);
    await(linking->takeStep());
    host.service.passTime(15'000);
    linking->renew();
    QTRY_COMPARE(connected.size(), 1);
    QCOMPARE(host.service.requests("POST /api/v1/platforms/whatsapp/connect").size(), 1);
    QVERIFY(host.detail("whatsapp").isSending());
}

void WhatsappTest::suggestsWhatFitsTheDevice()
{
    Host host;
    const auto linking = host.container.read(whatsappLinkingProvider);
    linking->setProperty("window", QSizeF(600, 500));
    QCOMPARE(linking->method(), WhatsappLinking::ByPicture);
    linking->setProperty("window", QSizeF(599, 900));
    QCOMPARE(linking->method(), WhatsappLinking::ByCode);
    linking->setMethod(WhatsappLinking::ByPicture);
    QCOMPARE(linking->method(), WhatsappLinking::ByPicture);
}

void WhatsappTest::tellsWhatWentWrong()
{
    Host host;
    await(host.messengers->show("whatsapp"));
    const auto linking = host.container.read(whatsappLinkingProvider);
    linking->open(true);
    linking->setMethod(WhatsappLinking::ByPicture);
    host.service.next("POST /api/v1/platforms/whatsapp/connect",
        Fault::declined("واتساپ الان پاسخ نمی‌دهد."));
    await(linking->takeStep());
    QCOMPARE(linking->step(), WhatsappLinking::Scan);
    QCOMPARE(linking->error(), "واتساپ الان پاسخ نمی‌دهد.");
    linking->renew();
    QTRY_VERIFY(!linking->picture().isEmpty());
    QVERIFY(linking->error().isEmpty());
}

void WhatsappTest::hidesAChallengeThatRanOut()
{
    Challenge challenge;
    QVERIFY(!challenge.isExpired());
    const auto soon = QDateTime::currentDateTimeUtc().addMSecs(50);
    challenge.setExpiresAt(soon);
    QTRY_VERIFY(challenge.isExpired());
    challenge.setExpiresAt(soon);
    challenge.setExpiresAt({});
    QVERIFY(challenge.isExpired());
    challenge.setExpiresAt(QDateTime::currentDateTimeUtc().addSecs(60));
    QVERIFY(!challenge.isExpired());
    challenge.setExpiresAt(QDateTime::currentDateTimeUtc().addSecs(-1));
    QVERIFY(challenge.isExpired());
}

void WhatsappTest::showsACodeWhateverThisClockSays()
{
    Host host(Host::newcomer, Pace::ByHand);
    host.service.setComputerAhead(10min);
    await(host.messengers->show("whatsapp"));
    const auto linking = host.container.read(whatsappLinkingProvider);
    linking->open(true);
    linking->setMethod(WhatsappLinking::ByPicture);
    await(linking->takeStep());
    Challenge challenge;
    challenge.setExpiresAt(linking->expiresAt());
    QVERIFY(!challenge.isExpired());
    // The code expires by the service's clock, and not by the computer's.
    host.service.setComputerAhead(0s);
    await(host.messengers->show("whatsapp"));
    Challenge late;
    late.setExpiresAt(linking->expiresAt());
    QVERIFY(late.isExpired());
}

void WhatsappTest::closesItsPageOnceItIsLinkedAgain()
{
    Host host(Host::newcomer, Pace::ByHand);
    const RouteTable routes { .routes
        = { { .path = "/", .name = "start" }, { .path = "/again", .name = "again" } } };
    host.container.replace(routeTableProvider, std::make_shared<RouteTable>(routes));
    const auto router = host.container.read(goRouterProvider);
    router->start();
    router->go("/again");
    auto* page
        = host.open("Connecting/WhatsappReconnect", { { "messenger", "whatsapp" } }, { 1280, 800 });
    host.click("whatsapp-method-qr");
    host.click("nextStep");
    host.await("whatsapp-qr");
    // The first way back leads to the choice of a method, and only the next one out of the page.
    router->goBack();
    host.await("whatsapp-method-qr");
    QCOMPARE(router->location(), "/again");
    host.settle();
    host.click("nextStep");
    host.await("whatsapp-qr");
    // The page doesn't close while another page covers it.
    page->setEnabled(false);
    host.service.passTime(15'000);
    await(host.messengers->checkWhatsappConnection());
    host.settle();
    QCOMPARE(router->location(), "/again");
    page->setEnabled(true);
    QTRY_COMPARE(router->location(), "/");
}

PALINDORVEX_TEST(WhatsappTest)
#include "whatsapp_test.moc"
