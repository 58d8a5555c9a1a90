#include "core/router/router.h"
#include "core/text/text.h"
#include "features/connecting/bots/token_guide.h"
#include "features/messengers/bots/bot_page.h"
#include "features/scenes/player/scene_controller.h"
#include "platform/shop.h"

using namespace palindorvex;
using namespace palindorvex::connecting;
using namespace palindorvex::messengers;

namespace {

constexpr auto tokenSent = "POST /api/v1/platforms";
const QString token = "5820417396:QxTrmLbWcZnHkPsDfYgJvEuNaR";

/// A bot's page, by default for a user who has no bot yet.
struct BotShop : Shop {
    explicit BotShop(const QString& phone = newcomer)
        : Shop(phone)
    {
    }

    BotPage& show(const QString& messenger, QSize size = { 420, 900 })
    {
        auto* page = Stage::open("Messengers/BotWorkspace", { { "messenger", messenger } }, size);
        return *page->property("page").value<BotPage*>();
    }

    /// Goes to the last step of the setup.
    void skipToToken(const QString& messenger) { click(messenger + "-setup-have-token"); }
    void enterToken(const QString& text)
    {
        click("bot-token");
        auto* field = Stage::await("bot-token");
        QTRY_VERIFY(field->hasActiveFocus());
        press(Qt::Key_A, Qt::ControlModifier);
        type(text);
        press(Qt::Key_Return);
    }
    bool tabTo(const QString& name)
    {
        Stage::await(name);
        for (int tabs = 0; tabs < 20 && window().activeFocusItem() != find(name); ++tabs)
            press(Qt::Key_Tab);
        return window().activeFocusItem() == find(name);
    }
};

/// The first line of each scene that plays in the item.
QStringList scenesIn(const QQuickItem& item)
{
    QStringList playing;
    const auto scenes
        = item.findChildren<scenes::SceneController*>(QString(), Qt::FindDirectChildrenOnly);
    for (const auto* scene : scenes) {
        if (scene->findChild<QAbstractAnimation*>()->state() == QAbstractAnimation::Running)
            playing.append(scene->captions().first());
    }
    for (const auto* child : item.childItems())
        playing += scenesIn(*child);
    return playing;
}

}

/// Tests connecting a bot, and the page of a connected one.
class BotsTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void knowsTokensByTheirForm_data();
    void knowsTokensByTheirForm();
    void leadsToATokenAndBack_data();
    void leadsToATokenAndBack();
    void playsTheSceneOfItsStep();
    void connectsByKeyboardAlone();
    void waitsForTelegramsConfirmation();
    void hidesARefusalThatRepeatsTheToken();
    void staysOutOfAnotherPage();
    void showsThatATokenIsStillTried();
    void tellsWhatABotNeeds_data();
    void tellsWhatABotNeeds();
    void replacesATokenAndGreetsTheNextBot();
    void asksBeforeOthersLoseTheirMessages();
    void tellsOfARefusalWhereverTheUserIs();
    void showsTheErrorsOfItsOwnBot();
    void opensAgainAfterAFailure();
};

void BotsTest::knowsTokensByTheirForm_data()
{
    QTest::addColumn<QString>("messenger");
    QTest::addColumn<QString>("text");
    QTest::addColumn<bool>("isToken");
    QTest::newRow("copied with blanks") << "telegram"
                                        << " 12:aB_-9\n"
                                        << true;
    QTest::newRow("nothing after the colon") << "bale"
                                             << "12:" << false;
    QTest::newRow("a word before it") << "bale"
                                      << "bot12:ab" << false;
    QTest::newRow("a line break within") << "telegram"
                                         << "12:ab\ncd" << false;
    QTest::newRow("nothing") << "soroush"
                             << " " << false;
    QTest::newRow("Persian digits") << "telegram"
                                    << "۱۲:ab" << false;
    QTest::newRow("Rubika") << "rubika"
                            << "TNRW_PZ-9" << true;
    QTest::newRow("another messenger's on Rubika") << "rubika"
                                                   << "12:ab" << false;
}

void BotsTest::knowsTokensByTheirForm()
{
    QFETCH(QString, messenger);
    QFETCH(QString, text);
    QTEST(isBotToken(messenger, text), "isToken");
}

void BotsTest::leadsToATokenAndBack_data()
{
    QTest::addColumn<QString>("messenger");
    QTest::addColumn<int>("steps");
    QTest::newRow("Telegram") << "telegram" << 2;
    QTest::newRow("Bale") << "bale" << 4;
    QTest::newRow("Rubika") << "rubika" << 3;
    QTest::newRow("the gateway") << "eitaa" << 3;
}

void BotsTest::leadsToATokenAndBack()
{
    QFETCH(QString, messenger);
    QFETCH(int, steps);
    TokenGuide guide;
    guide.setMessenger(messenger);
    for (int step = 0; step < steps; ++step) {
        QCOMPARE(guide.current(), step);
        QVERIFY(!guide.steps()[step].moves().isEmpty());
        guide.goOn();
    }
    QCOMPARE(guide.current(), int(TokenGuide::AtToken));
    // Going back also works after skipping the steps, but not while the token is being tried.
    guide.setProperty("isBusy", true);
    QVERIFY(guide.goBack());
    QCOMPARE(guide.current(), int(TokenGuide::AtToken));
    guide.setProperty("isBusy", false);
    for (int step = steps - 1; step >= 0; --step) {
        QVERIFY(guide.goBack());
        QCOMPARE(guide.current(), step);
    }
    QVERIFY(!guide.goBack());
}

/// Only the scene of the current step plays, and none while the help covers it.
void BotsTest::playsTheSceneOfItsStep()
{
    BotShop shop;
    shop.show("bale");
    const auto playing = [&] { return scenesIn(*shop.window().contentItem()); };
    TokenGuide guide;
    guide.setMessenger("bale");
    const auto sceneOf
        = [&](int step) { return QStringList { guide.steps()[step].moves().first().caption }; };

    QTRY_COMPARE(playing(), sceneOf(0));
    shop.click("tg-scene-pause");
    QTRY_COMPARE(playing(), QStringList());
    shop.click("nextStep");
    QTRY_COMPARE(playing(), sceneOf(1));
    shop.click("platform-help");
    shop.click("platform-help-faq");
    QTRY_COMPARE(playing(), QStringList());
    shop.press(Qt::Key_Escape);
    QTRY_COMPARE(playing(), sceneOf(1));
    shop.click("sideStep");
    QTRY_COMPARE(playing(), sceneOf(0));
}

void BotsTest::connectsByKeyboardAlone()
{
    BotShop shop;
    auto& page = shop.show("bale");
    for (int step = 0; step < 4; ++step) {
        QVERIFY(shop.tabTo("nextStep"));
        shop.press(Qt::Key_Return);
        shop.settle();
    }
    auto* field = shop.Stage::await("bot-token");
    QTRY_VERIFY(field->hasActiveFocus());
    shop.type("سلام");
    shop.press(Qt::Key_Return);
    QTRY_VERIFY(!page.tokenError().isEmpty());
    QVERIFY(shop.service.requests(tokenSent).isEmpty());

    shop.press(Qt::Key_A, Qt::ControlModifier);
    shop.type(" " + token + " ");
    QVERIFY(page.tokenError().isEmpty());
    shop.press(Qt::Key_Return);
    shop.Stage::await("bale-connected-bot");
    const auto sent = shop.lastBody(tokenSent);
    QCOMPARE(toQString(sent.at("value").as_string()), token);
    QVERIFY(page.token().isEmpty());
    shop.click("بعدا");
    shop.Stage::await("bale-saved-chats");
}

void BotsTest::waitsForTelegramsConfirmation()
{
    BotShop shop;
    auto& page = shop.show("telegram");
    shop.service.next(tokenSent,
        Fault::changed({ { "data", { { "bot_connection", { { "connected", false } } } } } }));
    shop.skipToToken("telegram");
    shop.enterToken(token);
    shop.Stage::await("اتصال ربات هنوز تأیید نشده است. کمی بعد دوباره تلاش کنید.");
    QCOMPARE(page.face(), BotPage::Setup);
    QCOMPARE(page.token(), token);
    shop.click("nextStep");
    shop.Stage::await("telegram-connected-bot");
    QCOMPARE(shop.service.requests(tokenSent).size(), 2);
    // The bot is confirmed now, and keeps its page when its connection drops later.
    shop.service.setCondition("telegram", "service_unavailable");
    await(shop.messengers->show("telegram"));
    shop.settle();
    QCOMPARE(page.face(), BotPage::Welcome);
}

void BotsTest::hidesARefusalThatRepeatsTheToken()
{
    BotShop shop;
    auto& page = shop.show("rubika");
    shop.Stage::await("nextStep");
    page.setToken(" TNRWPZEBKYOV ");
    shop.service.next(tokenSent, Fault::declined("توکن TNRWPZEBKYOV پذیرفته نشد."));
    await(page.storeToken());
    QVERIFY(!page.error().isEmpty() && !page.error().contains("TNRWPZEBKYOV"));
    shop.service.next(tokenSent, Fault::declined("این ربات جای دیگری وصل است."));
    await(page.storeToken());
    QCOMPARE(page.error(), "این ربات جای دیگری وصل است.");
    QCOMPARE(page.face(), BotPage::Setup);
}

void BotsTest::staysOutOfAnotherPage()
{
    BotShop shop;
    auto& page = shop.show("bale");
    shop.Stage::await("nextStep");
    page.setToken(token);
    shop.service.next(tokenSent, Fault::none().held());
    page.connectBot();
    QVERIFY(shop.service.waitFor(tokenSent));
    // The user goes to another bot's page. The first bot is connected all the same, and greets
    // nobody there.
    auto& other = shop.show("telegram");
    shop.Stage::await("nextStep");
    shop.service.release();
    QTRY_VERIFY(shop.detail("bale").isLinked());
    shop.settle();
    QCOMPARE(other.face(), BotPage::Setup);
    QVERIFY(other.error().isEmpty());
    QTRY_COMPARE(shop.show("bale").face(), BotPage::Workspace);
}

void BotsTest::showsThatATokenIsStillTried()
{
    BotShop shop;
    auto& page = shop.show("rubika");
    shop.Stage::await("nextStep");
    page.setToken("TNRWPZEBKYOV");
    shop.service.next(tokenSent, Fault::none().held());
    page.connectBot();
    QVERIFY(shop.service.waitFor(tokenSent));
    // The service has the bot by now. Its answer is held back, so the page has to show that the
    // token is still being tried.
    shop.service.next("GET /api/v1/platforms/rubika", Fault::none().held());
    auto& again = shop.show("rubika");
    shop.Stage::await("در حال اتصال ربات…");
    shop.press(Qt::Key_Return);
    while (shop.service.release()) { }
    QTRY_COMPARE(again.face(), BotPage::Workspace);
    QCOMPARE(shop.service.requests(tokenSent).size(), 1);
}

void BotsTest::tellsWhatABotNeeds_data()
{
    QTest::addColumn<QString>("condition");
    QTest::addColumn<QString>("status");
    QTest::addColumn<QString>("control");
    QTest::newRow("nothing") << "connected"
                             << "متصل"
                             << "";
    QTest::newRow("a repair") << "webhook_missing"
                              << "نیاز به اقدام شما"
                              << "rubika-repair";
    QTest::newRow("a token") << "token_revoked"
                             << "نیاز به اقدام شما"
                             << "rubika-replace-token";
    QTest::newRow("patience") << "service_unavailable"
                              << "سرویس در دسترس نیست"
                              << "";
}

void BotsTest::tellsWhatABotNeeds()
{
    QFETCH(QString, condition);
    QFETCH(QString, control);
    BotShop shop(StandIn::phone);
    shop.service.setCondition("rubika", condition);
    const auto bot = shop.show("rubika").bot();
    const auto* status = shop.Stage::await("rubika-account-status");
    QTEST(status->property("text").toString(), "status");
    for (const QString name : { "rubika-repair", "rubika-replace-token" })
        QCOMPARE(bool(shop.find(name)), name == control);
    // When the page already asks for a repair, its help doesn't offer one too.
    QCOMPARE(bool(shop.find("rubika-receiving-help")), control != "rubika-repair");
    if (!control.endsWith("repair"))
        return;
    shop.click(control);
    QTRY_VERIFY(!shop.find(control));
    QVERIFY(shop.detail("rubika").botConnection->connected);
}

void BotsTest::replacesATokenAndGreetsTheNextBot()
{
    BotShop shop(StandIn::phone);
    shop.service.setCondition("telegram", "token_revoked");
    auto& page = shop.show("telegram");
    const auto chats = shop.service.chats("telegram");
    shop.Stage::await("telegram-saved-chats");
    shop.click("telegram-replace-token");
    shop.enterToken("12:ab");
    shop.Stage::await("این توکن درست نیست. دوباره کپی‌اش کنید.");
    shop.enterToken(token);
    QTRY_VERIFY(page.bot().isConnected);
    QCOMPARE(page.face(), BotPage::Workspace);
    QTRY_VERIFY(!shop.find("bot-token"));
    QCOMPARE(shop.service.chats("telegram"), chats);

    // After the bot is unlinked while the form is open, the next token connects a new bot.
    shop.service.setCondition("telegram", "token_revoked");
    shop.click("telegram-check-connection");
    shop.click("telegram-replace-token");
    QTRY_VERIFY(shop.Stage::await("bot-token")->hasActiveFocus());
    shop.type("12:old");
    shop.click("telegram-account-menu");
    shop.click("telegram-unlink");
    shop.click("platform-unlink-confirm");
    shop.skipToToken("telegram");
    QVERIFY(page.token().isEmpty());
    shop.enterToken(token);
    shop.Stage::await("telegram-connected-bot");
}

void BotsTest::asksBeforeOthersLoseTheirMessages()
{
    const QString repair = "POST /api/v1/platforms/telegram/repair";
    BotShop shop(StandIn::phone);
    shop.service.setCondition("telegram", "webhook_mismatch");
    shop.show("telegram");
    shop.click("telegram-repair");
    shop.click("platform-unlink-cancel");
    QTRY_VERIFY(!shop.find("platform-unlink-cancel"));
    QVERIFY(shop.service.requests(repair).isEmpty());

    shop.service.next(repair, Fault::declined("فعلاً نمی‌شود."));
    shop.click("telegram-repair");
    shop.click("platform-unlink-confirm");
    QTRY_COMPARE(shop.notice(), "فعلاً نمی‌شود.");
    QVERIFY(shop.find("telegram-repair"));
}

void BotsTest::tellsOfARefusalWhereverTheUserIs()
{
    BotShop shop(StandIn::phone);
    shop.show("bale");
    shop.Stage::await("bale-saved-chats");
    const auto last = shop.service.chats("bale").last();
    shop.service.next("DELETE /api/v1/chats/*", Fault::declined("فعلاً نمی‌شود."));
    const auto button = "bale-chat-delete-" + QString::number(last);
    // The rows are made a few at a time, and End leads to the last one so far.
    shop.Stage::await(button);
    QVERIFY(shop.tabTo("bale-refresh-chats"));
    shop.press(Qt::Key_End);
    shop.settle();
    shop.click(button);
    shop.click("platform-unlink-confirm");
    QTRY_COMPARE(shop.notice(), "فعلاً نمی‌شود.");
    QVERIFY(shop.service.chats("bale").contains(last));
}

void BotsTest::showsTheErrorsOfItsOwnBot()
{
    const QString logs = "GET /api/v1/platforms/telegram/logs";
    BotShop shop(StandIn::phone);
    await(shop.messengers->loadBotLogs("bale"));
    shop.show("telegram");
    shop.service.next(logs, Fault::refused(503, "گزارش‌ها آماده نیستند."));
    shop.click("telegram-error-reports");
    shop.Stage::await("گزارش‌ها آماده نیستند.");
    QVERIFY(!shop.find("bot-reports-empty"));
    shop.click("تلاش مجدد");
    const auto newest = [&] { return shop.state().botLogs.value("telegram"); };
    QTRY_VERIFY(!newest().isEmpty());
    shop.Stage::await("bot-report-" + QString::number(newest().first().id));
    shop.click("bot-reports-close");
    QTRY_VERIFY(!shop.find("bot-reports-close"));
    // Opening the errors has marked them as read.
    QVERIFY(!shop.find("telegram-error-reports"));
}

void BotsTest::opensAgainAfterAFailure()
{
    BotShop shop(StandIn::phone);
    shop.service.next("GET /api/v1/platforms/bale", Fault::refused(500, "سرویس پاسخ نداد."));
    shop.show("bale");
    shop.Stage::await("platform-load-error");
    shop.click("platform-load-retry");
    shop.Stage::await("bale-saved-chats");
}

PALINDORVEX_TEST(BotsTest)
#include "bots_test.moc"
