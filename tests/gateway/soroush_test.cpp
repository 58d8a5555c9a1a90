#include "features/connecting/bots/bot_page.h"
#include "features/connecting/classic/classic_chat_adding.h"
#include "platform/shop.h"

using namespace palindorvex;
using namespace palindorvex::connecting;

namespace {

const QString token = "5820417396:QxTrmLbWcZnHkPsDfYgJvEuNaR";
constexpr auto added = "POST /api/v1/chats";
constexpr auto errorsAsked = "GET /api/v1/platforms/soroush/logs";

/// Somebody with a bot on Soroush Plus, unless they still have to connect it.
struct Soroush : Shop {
    explicit Soroush(bool hasBot = true)
        : Shop(newcomer)
    {
        adding->open("soroush", "all");
        if (hasBot)
            palindorvex::await(messengers->store("soroush", token));
    }
    std::shared_ptr<ClassicChatAdding> adding = container.read(classicChatAddingProvider);

    BotPage& show(QSize size = { 420, 900 })
    {
        auto* page
            = Stage::open("Connecting/SoroushWorkspace", { { "messenger", "soroush" } }, size);
        return *page->property("page").value<BotPage*>();
    }
    void lookUp(const QString& address)
    {
        adding->setAddress(address);
        palindorvex::await(adding->find());
    }
    /// Somebody sends /start there.
    void start(const QString& chat)
    {
        const auto service = container.read(platform::platformServiceProvider);
        QVERIFY(palindorvex::await(service->storeChat("soroush", {}, chat)));
    }
    void reach(const QString& name)
    {
        auto* control = Stage::await(name);
        for (int tabs = 0; tabs < 25 && !control->hasActiveFocus(); ++tabs)
            press(Qt::Key_Tab);
        QVERIFY2(control->hasActiveFocus(), qPrintable(name));
    }
};

}

/// Connecting a bot of Soroush Plus, and adding its chats.
class SoroushTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void connectsByKeyboardAlone();
    void addsAChatByItsAddress_data();
    void addsAChatByItsAddress();
    void asksAgainAfterARefusal();
    void findsWhereStartWasSent();
    void countsNothingAsNewThatItDidNotKnow();
    void waitsForTheReasons();
    void beginsAnewEachTime();
    void addsByKeyboardAlone();
    void looksForTheBotWhereItsNameStands_data();
    void looksForTheBotWhereItsNameStands();
    void addsChannelsWhereBotsMayEnter();
};

void SoroushTest::connectsByKeyboardAlone()
{
    Soroush shop(false);
    auto& page = shop.show();
    shop.reach("nextStep");
    shop.press(Qt::Key_Return);
    shop.settle();
    shop.reach("nextStep");
    shop.press(Qt::Key_Return);
    const auto* field = shop.Stage::await("bot-token");
    QTRY_VERIFY(field->hasActiveFocus());
    shop.type("12:ab");
    shop.press(Qt::Key_Return);
    const QString refusal
        = "این توکن درست نیست. دوباره کپی‌اش کنید.";
    shop.Stage::await(refusal);

    // What went wrong is forgotten with the step.
    shop.reach("sideStep");
    shop.press(Qt::Key_Return);
    QTRY_VERIFY(page.error().isEmpty());
    shop.settle();
    shop.reach("nextStep");
    shop.press(Qt::Key_Return);
    QTRY_VERIFY(shop.Stage::await("bot-token")->hasActiveFocus());
    QVERIFY(!shop.find(refusal));
    shop.press(Qt::Key_A, Qt::ControlModifier);
    shop.type(token);
    shop.press(Qt::Key_Return);
    // There is no welcome but a word above its chats.
    shop.Stage::await("soroush-saved-chats");
    shop.Stage::await(
        "اتصال با موفقیت برقرار شد. حالا چت‌های خود را مدیریت کنید.");
}

void SoroushTest::addsAChatByItsAddress_data()
{
    QTest::addColumn<QString>("address");
    QTest::addColumn<bool>("isAdded");
    QTest::addColumn<int>("obstacles");
    QTest::newRow("a group") << " @book_group " << true << 0;
    QTest::newRow("a channel, which takes no bots") << "book_club" << false << 1;
    QTest::newRow("a group where the bot may do nothing") << "guest_group" << false << 1;
    QTest::newRow("a group that is there already") << "old_group" << false << 0;
}

void SoroushTest::addsAChatByItsAddress()
{
    QFETCH(QString, address);
    QFETCH(bool, isAdded);
    QFETCH(int, obstacles);
    Soroush shop;
    shop.start("old_group");
    shop.service.forgetRequests();
    shop.lookUp(address);
    QCOMPARE(shop.service.requests(added).size(), int(isAdded));
    QCOMPARE(shop.adding->success(), isAdded ? "«book group» اضافه شد" : "");
    QCOMPARE(shop.adding->hasFound(), !isAdded);
    QCOMPARE(shop.adding->address().isEmpty(), isAdded);
    if (!isAdded)
        QCOMPARE(shop.adding->obstacles().size(), obstacles);
    // It belongs to the address that was written then.
    shop.adding->setAddress("other");
    QVERIFY(!shop.adding->hasFound());
}

void SoroushTest::asksAgainAfterARefusal()
{
    Soroush shop;
    shop.lookUp("  ");
    QVERIFY(!shop.adding->error().isEmpty());
    QVERIFY(shop.service.requests("POST /api/v1/chats/preview").isEmpty());
    shop.lookUp("missing_group");
    QCOMPARE(shop.adding->error(), "چتی با این نشانی پیدا نشد. نشانی را بررسی کنید.");

    shop.service.next(added, Fault::refused(503, "کمی بعد دوباره تلاش کنید."));
    shop.lookUp("book_group");
    QCOMPARE(shop.adding->error(), "کمی بعد دوباره تلاش کنید.");
    QVERIFY(shop.adding->canAddFound());
    await(shop.adding->add());
    QVERIFY(!shop.adding->success().isEmpty());
}

void SoroushTest::findsWhereStartWasSent()
{
    Soroush shop;
    await(shop.adding->checkChats());
    QVERIFY(shop.adding->success().isEmpty());
    QVERIFY(!shop.adding->hint().isEmpty());

    shop.start("one_group");
    shop.start("two_group");
    await(shop.adding->checkChats());
    QCOMPARE(shop.adding->success(), "2 چت جدید اضافه شد");
    QVERIFY(shop.adding->hint().isEmpty());
    const auto errors = shop.service.requests(errorsAsked);
    QCOMPARE(errors.size(), 2);
}

void SoroushTest::countsNothingAsNewThatItDidNotKnow()
{
    Soroush shop(false);
    const auto service = shop.container.read(platform::platformServiceProvider);
    QVERIFY(await(service->store("soroush", token, {})));
    shop.start("old_group");
    await(shop.adding->checkChats());
    QCOMPARE(shop.detail("soroush").chats->size(), 1);
    QVERIFY(shop.adding->success().isEmpty());
}

void SoroushTest::waitsForTheReasons()
{
    Soroush shop;
    const Json error { { "id", 5 }, { "event_type", "register" }, { "chat_title", "باشگاه کتاب" },
        { "error_fa", "ربات در این گروه مدیر نیست." }, { "is_read", false } };
    shop.service.next(errorsAsked,
        Fault::answered(
            { { "status", true }, { "message", "" }, { "data", boost::json::array { error } } })
            .held());
    shop.adding->check();
    QVERIFY(shop.service.waitFor(errorsAsked));
    // Nothing else begins or changes meanwhile.
    QVERIFY(shop.adding->isBusy());
    shop.adding->check();
    shop.adding->setWay(ClassicChatAdding::ByStart);
    QCOMPARE(shop.adding->way(), ClassicChatAdding::ByAddress);
    shop.service.release();
    QTRY_VERIFY(!shop.adding->isBusy());
    QCOMPARE(shop.adding->registerErrors().size(), 1);
    QVERIFY(shop.adding->hint().isEmpty());
    QCOMPARE(shop.service.requests(errorsAsked).size(), 1);
}

void SoroushTest::beginsAnewEachTime()
{
    Soroush shop;
    shop.show();
    shop.click("soroush-add-chat");
    shop.Stage::await("classic-chat-identifier")->setProperty("text", "book_group");
    shop.service.next("POST /api/v1/chats/preview", Fault::none().held());
    shop.click("classic-lookup");
    QVERIFY(shop.service.waitFor("POST /api/v1/chats/preview"));
    shop.click("chat-browser-close");
    QTRY_VERIFY(!shop.find("classic-chat-identifier"));
    shop.service.release();
    shop.click("soroush-add-chat");
    QVERIFY(shop.Stage::await("classic-chat-identifier")->property("text").toString().isEmpty());
    shop.settle();
    // The panel was closed before the chat was found: nothing was added behind the user's back.
    QVERIFY(shop.service.requests(added).isEmpty());
}

void SoroushTest::addsByKeyboardAlone()
{
    Soroush shop;
    shop.show();
    shop.reach("soroush-add-chat");
    shop.press(Qt::Key_Return);
    shop.reach("classic-chat-identifier");
    shop.type("book_group");
    shop.press(Qt::Key_Return);
    shop.reach("classic-add-another");
    shop.press(Qt::Key_Return);
    shop.reach("classic-open-start-tab");
    shop.press(Qt::Key_Return);
    shop.reach("classic-start-type-private");
    shop.press(Qt::Key_Return);
    shop.start("private_reader");
    shop.reach("classic-check-chats");
    shop.press(Qt::Key_Return);
    shop.reach("classic-chat-done");
    shop.press(Qt::Key_Return);
    QTRY_VERIFY(!shop.find("classic-chat-done"));
    QCOMPARE(shop.detail("soroush").chats->size(), 2);
}

void SoroushTest::looksForTheBotWhereItsNameStands_data()
{
    QTest::addColumn<QString>("messenger");
    for (const auto* messenger : { "telegram", "bale", "rubika", "soroush" })
        QTest::newRow(messenger) << messenger;
}

void SoroushTest::looksForTheBotWhereItsNameStands()
{
    QFETCH(QString, messenger);
    const auto texts = classicTexts(messenger);
    QVERIFY(texts.group.steps.value(texts.group.searchStep).contains("جستجو"));
    if (texts.noChannels.isEmpty())
        QVERIFY(texts.channel.steps.value(texts.channel.searchStep).contains("جستجو"));
}

void SoroushTest::addsChannelsWhereBotsMayEnter()
{
    Soroush shop;
    await(shop.messengers->store("bale", token));
    shop.adding->open("bale", "all");
    QCOMPARE(shop.adding->type(), "channel");
    shop.lookUp("book_club");
    QCOMPARE(shop.adding->success(), "«book club» اضافه شد");
    QCOMPARE(shop.detail("bale").chats->size(), 1);
}

PALINDORVEX_TEST(SoroushTest)
#include "soroush_test.moc"
