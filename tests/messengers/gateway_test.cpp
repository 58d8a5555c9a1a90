#include "features/messengers/bots/bot_page.h"
#include "platform/shop.h"

using namespace palindorvex;
using namespace palindorvex::connecting;
using namespace palindorvex::messengers;

namespace {

constexpr auto tokenSent = "POST /api/v1/platforms";
const QString token = "tvm-5c1e0b7a94d24f3f8a6e";

struct Gateway : Shop {
    explicit Gateway(const QString& phone = StandIn::phone)
        : Shop(phone)
    {
    }
    BotPage& show(QSize size = { 420, 900 })
    {
        auto* page = Stage::open("Messengers/EitaaWorkspace", { { "messenger", "eitaa" } }, size);
        return *page->property("page").value<BotPage*>();
    }
    /// Presses Tab until the control has the keyboard.
    void reach(const QString& name)
    {
        auto* control = Stage::await(name);
        for (int tabs = 0; tabs < 25 && !control->hasActiveFocus(); ++tabs)
            press(Qt::Key_Tab);
        QVERIFY2(control->hasActiveFocus(), qPrintable(name));
    }
    void writeToken(const QString& text)
    {
        auto* field = Stage::await("bot-token");
        QTRY_VERIFY(field->hasActiveFocus());
        press(Qt::Key_A, Qt::ControlModifier);
        type(text);
        press(Qt::Key_Return);
    }
};

}

/// Tests the page of the gateway to Eitaa's channels.
class GatewayTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void connectsByKeyboardAlone();
    void saysWhatIsWrong_data();
    void saysWhatIsWrong();
    void replacesItsTokenAndKeepsItsChannels();
    void opensNoFormByItself();
    void addsAndRemovesAChannel();
    void unlinksByKeyboardAndGreetsTheNextOne();
};

void GatewayTest::connectsByKeyboardAlone()
{
    Gateway shop(Shop::newcomer);
    auto& page = shop.show();
    shop.reach("eitaa-setup-have-token");
    shop.press(Qt::Key_Return);
    shop.writeToken("  ");
    shop.Stage::await("bot-token");
    QTRY_COMPARE(page.tokenError(), "توکن توومیرل را وارد کنید.");
    QVERIFY(shop.service.requests(tokenSent).isEmpty());

    shop.writeToken("tvm-1");
    shop.Stage::await("این توکن درست نیست. دوباره کپی‌اش کنید.");
    QCOMPARE(page.face(), BotPage::Setup);
    shop.writeToken(" " + token + " ");
    shop.Stage::await("eitaa-connected-bot");
    QCOMPARE(toQString(shop.lastBody(tokenSent).at("value").as_string()), token);
    shop.reach("بعدا");
    shop.press(Qt::Key_Return);
    shop.Stage::await("eitaa-saved-chats");
}

void GatewayTest::saysWhatIsWrong_data()
{
    QTest::addColumn<QString>("condition");
    QTest::addColumn<QString>("status");
    QTest::addColumn<bool>("needsToken");
    QTest::newRow("nothing") << "connected"
                             << "متصل" << false;
    QTest::newRow("its site") << "service_unavailable"
                              << "سرویس در دسترس نیست" << false;
    QTest::newRow("its token") << "token_revoked"
                               << "نیاز به اقدام شما" << true;
}

void GatewayTest::saysWhatIsWrong()
{
    QFETCH(QString, condition);
    QFETCH(bool, needsToken);
    Gateway shop;
    shop.service.setCondition("eitaa", condition);
    auto& page = shop.show();
    const auto* status = shop.Stage::await("eitaa-account-status");
    QTEST(status->property("text").toString(), "status");
    QCOMPARE(bool(shop.find("eitaa-replace-token")), needsToken);
    // The page shows the service's own reason, and below it the advice not to unlink.
    const auto reason = shop.detail("eitaa").botConnection->reason;
    QVERIFY(page.bot().problem.contains(reason));
    QCOMPARE(page.bot().problem.isEmpty(), condition == "connected");
}

void GatewayTest::replacesItsTokenAndKeepsItsChannels()
{
    Gateway shop;
    shop.service.setCondition("eitaa", "token_revoked");
    auto& page = shop.show();
    const auto channels = shop.service.chats("eitaa");
    QVERIFY(!channels.isEmpty());
    shop.click("eitaa-replace-token");
    shop.writeToken("tvm-1");
    shop.Stage::await("این توکن درست نیست. دوباره کپی‌اش کنید.");
    shop.writeToken(token);
    QTRY_VERIFY(page.bot().isConnected);
    QCOMPARE(page.face(), BotPage::Workspace);
    QTRY_VERIFY(!shop.find("bot-token"));
    QCOMPARE(shop.service.chats("eitaa"), channels);
}

void GatewayTest::opensNoFormByItself()
{
    Gateway shop;
    shop.service.setCondition("eitaa", "token_revoked");
    shop.show();
    shop.click("eitaa-replace-token");
    shop.Stage::await("bot-token");
    // The gateway recovers, and needs another token later.
    shop.service.setCondition("eitaa", "connected");
    await(shop.messengers->show("eitaa"));
    QTRY_VERIFY(!shop.find("eitaa-replace-token"));
    shop.service.setCondition("eitaa", "token_revoked");
    await(shop.messengers->show("eitaa"));
    shop.Stage::await("eitaa-replace-token");
    shop.settle();
    QVERIFY(!shop.find("bot-token"));
}

void GatewayTest::addsAndRemovesAChannel()
{
    Gateway shop;
    shop.show({ 1040, 900 });
    const auto channels = shop.service.chats("eitaa");
    const auto remove = "eitaa-chat-delete-" + QString::number(channels.first());
    const QString request = "DELETE /api/v1/chats/*";
    shop.service.next(request, Fault::declined("الان نمی‌شود."));
    shop.click(remove);
    shop.click("platform-unlink-confirm");
    QTRY_COMPARE(shop.notice(), "الان نمی‌شود.");
    QVERIFY(shop.find(remove));
    shop.click(remove);
    shop.click("platform-unlink-confirm");
    QTRY_VERIFY(!shop.find(remove));
    QCOMPARE(shop.service.chats("eitaa"), channels.sliced(1));

    // A channel that is added on another page appears at once.
    const auto added = await(shop.messengers->storeChat("eitaa", {}, "naarvan_news"));
    shop.Stage::await("eitaa-chat-delete-" + QString::number(added.value->id));
}

void GatewayTest::unlinksByKeyboardAndGreetsTheNextOne()
{
    Gateway shop;
    shop.service.setCondition("eitaa", "token_revoked");
    shop.show();
    shop.click("eitaa-replace-token");
    QTRY_VERIFY(shop.Stage::await("bot-token")->hasActiveFocus());
    shop.reach("eitaa-account-menu");
    shop.press(Qt::Key_Return);
    shop.Stage::await("eitaa-unlink");
    // A gateway has no errors of its own to read.
    QVERIFY(!shop.find("eitaa-reports-item"));
    shop.press(Qt::Key_Down);
    shop.press(Qt::Key_Return);
    shop.reach("platform-unlink-confirm");
    shop.press(Qt::Key_Return);
    shop.reach("eitaa-setup-have-token");
    shop.press(Qt::Key_Return);
    shop.writeToken(token);
    shop.Stage::await("eitaa-connected-bot");
}

PALINDORVEX_TEST(GatewayTest)
#include "gateway_test.moc"
