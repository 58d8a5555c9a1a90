#include "platform/shop.h"

using namespace palindorvex;
using namespace palindorvex::platform;

class WhatsappTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void linksByAQrCode();
    void linksByAPairingCode();
    void showsTheCodeWithAndWithoutItsPrefix();
    void pairsAndChecksOneAtATime();
    void findsTheNameOfTheLinkedAccount();
};

void WhatsappTest::linksByAQrCode()
{
    Shop shop(Shop::newcomer);
    await(shop.account->base());
    shop.open("whatsapp");

    QVERIFY(await(shop.messengers->connectWhatsapp("qr")).isSuccessful);
    QCOMPARE(toBytes(shop.lastBody("POST /api/v1/platforms/whatsapp/connect")),
        R"({"method":"qr","phone":null,"restart":true})");
    const auto code = shop.detail().qrcode;
    QVERIFY(!code.isEmpty());

    // Nobody has scanned the QR code yet, and the answer leaves it out.
    QCOMPARE(await(shop.messengers->checkWhatsappConnection()), Outcome());
    QCOMPARE(shop.detail().qrcode, code);

    for (const auto& fault : { Fault::refused(503), Fault::declined("فعلاً نه.") }) {
        shop.service.next("GET /api/v1/platforms/whatsapp/check", fault);
        QVERIFY(!await(shop.messengers->checkWhatsappConnection()).message.isEmpty());
        QCOMPARE(shop.detail().qrcode, code);
    }

    shop.service.passTime(15000);
    QVERIFY(await(shop.messengers->checkWhatsappConnection()).isSuccessful);
    QVERIFY(shop.detail().qrcode.isEmpty() && shop.detail().health().connected);
    QVERIFY(shop.row("whatsapp").isSending() && shop.account->state().platformConnected);
    QVERIFY(findRow(shop.account->state().platforms, "whatsapp")->isSending());
}

void WhatsappTest::linksByAPairingCode()
{
    Shop shop(Shop::newcomer);
    shop.open("whatsapp");
    await(shop.messengers->connectWhatsapp("phone", "09121234567"));
    QCOMPARE(shop.state().pairingCode, "K7QF2M9X");
    await(shop.messengers->checkWhatsappConnection());
    QCOMPARE(shop.state().pairingCode, "K7QF2M9X");

    shop.messengers->clearPairingCode();
    await(shop.messengers->checkWhatsappConnection());
    QVERIFY(shop.state().pairingCode.isEmpty());

    // The pairing code stays until WhatsApp itself is unlinked, whatever becomes of other
    // messengers.
    await(shop.messengers->connectWhatsapp("phone", "09121234567"));
    await(shop.messengers->show("bale"));
    await(shop.messengers->destroy("bale"));
    QCOMPARE(shop.state().pairingCode, "K7QF2M9X");
    await(shop.messengers->destroy("whatsapp"));
    QVERIFY(shop.state().pairingCode.isEmpty());
}

void WhatsappTest::showsTheCodeWithAndWithoutItsPrefix()
{
    Shop shop(Shop::newcomer);
    shop.open("whatsapp");
    await(shop.messengers->connectWhatsapp("qr"));
    auto detail = shop.detail();
    const auto address = detail.qrcodePicture();
    const auto picture = QByteArray::fromBase64(address.toString().section(',', 1).toLatin1());
    QVERIFY(!QImage::fromData(picture, "PNG").isNull());
    detail.qrcode = address.toString();
    QCOMPARE(detail.qrcodePicture(), address);
}

void WhatsappTest::pairsAndChecksOneAtATime()
{
    Shop shop(Shop::newcomer);
    shop.open("whatsapp");
    auto pairing = shop.messengers->connectWhatsapp("qr");
    await(shop.messengers->checkWhatsappConnection());
    await(shop.messengers->connectWhatsapp("phone", "09121234567"));
    QVERIFY(await(std::move(pairing)).isSuccessful);
    QCOMPARE(shop.service.requests("POST /api/v1/platforms/whatsapp/connect").size(), 1);
    QCOMPARE(shop.service.requests("GET /api/v1/platforms/whatsapp/check").size(), 0);
}

void WhatsappTest::findsTheNameOfTheLinkedAccount()
{
    Shop shop;
    shop.open("whatsapp");
    const auto nameless = Fault::changed({ { "data",
        { { "fullname", "wa_u8214" },
            { "connection", { { "account", { { "display_name", "" } } } } } } } });

    // When the new answer has only a made-up name, the old name stays.
    shop.service.next("GET /api/v1/platforms/whatsapp/check", nameless);
    await(shop.messengers->checkWhatsappConnection());
    QCOMPARE(shop.detail().fullname, "کتاب‌سرای نارون");

    shop.messengers->reset();
    shop.service.next("GET /api/v1/platforms/whatsapp", nameless);
    await(shop.messengers->show("whatsapp"));
    QVERIFY(shop.detail().fullname.isEmpty());
    shop.service.next("GET /api/v1/platforms/whatsapp/check", nameless);
    QVERIFY(await(shop.messengers->checkWhatsappConnection()).isSuccessful);
    QCOMPARE(shop.detail().fullname, "کتاب‌سرای نارون");
    QCOMPARE(shop.detail().connection->account->displayName, "کتاب‌سرای نارون");
}

PALINDORVEX_TEST(WhatsappTest)
#include "whatsapp_test.moc"
