/*
 * Drives the steps that add a chat to a messenger's bot and checks them from two sides: what
 * ChatAdding and its page show, and what requests the test service received. Tests that need the
 * page open it through AddingShop, which hands back the page's ChatAdding; those about steps alone
 * read that object from the container. Faults are queued on the service before the action that is
 * to meet them, and chats arrive after the service's time has been moved on. Two tests need no
 * shop at all, since they check plain functions for links and channel numbers.
 */
#include "core/access/scrolling.h"
#include "features/connecting/chats/chat_adding.h"
#include "platform/shop.h"

using namespace palindorvex;
using namespace palindorvex::connecting;

namespace {

// Both routes serve as keys for the requests that the service has recorded. They differ in what
// they prove: a request under the first only asked about a chat, while an empty list under the
// second shows that nothing was added.
constexpr auto lookedUp = "POST /api/v1/chats/preview";
constexpr auto added = "POST /api/v1/chats";

/// The page on which the shop's messenger gets one more chat.
struct AddingShop : Shop {
    using Shop::Shop;

    // The shop is opened first, then the page on top of it. The returned object is the one the
    // page exposes as its property "adding", so a test that changes it sees the page follow.
    ChatAdding& show(const QString& messenger, QSize size = { 420, 900 })
    {
        Shop::open(messenger);
        auto* page = Stage::open("Connecting/AddChatScreen", { { "messenger", messenger } }, size);
        return *page->property("adding").value<ChatAdding*>();
    }
    /// Opens the last step, for a channel or group that has the bot already.
    ChatAdding& showLast(const QString& messenger, QSize size = { 420, 900 })
    {
        auto& adding = show(messenger, size);
        // No kind has been chosen on this way, so the page greets the result as a mere chat and
        // not as a channel or group.
        adding.skip();
        return adding;
    }
    // Reads the last request that adds a chat, so there must have been one, with a string under
    // "value".
    QString sentValue() const { return toQString(lastBody(added).at("value").as_string()); }
    /// Presses Tab until the control has the keyboard.
    bool tabTo(const QString& name)
    {
        Stage::await(name);
        // The limit makes a control that Tab can't reach end in a failed test and not in an
        // endless loop. No key is pressed if the control has the keyboard already.
        for (int tabs = 0; tabs < 30 && window().activeFocusItem() != find(name); ++tabs)
            press(Qt::Key_Tab);
        // Asked once more, because the loop also ends when the limit is used up.
        return window().activeFocusItem() == find(name);
    }
};

}

/// Tests adding a chat to a bot, or a channel to the gateway to Eitaa.
class AddChatTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    // Qt Test runs private slots as tests. A slot ending in _data fills a table first, and the
    // test of the same name then runs once for each row.
    void leadsToTheChatAndBack_data();
    void leadsToTheChatAndBack();
    void opensWhatTheStepNeeds_data();
    void opensWhatTheStepNeeds();
    void addsAChannelByKeyboardAlone_data();
    void addsAChannelByKeyboardAlone();
    void addsAnEitaaChannelByKeyboardAlone();
    void knowsChannelNumbers_data();
    void knowsChannelNumbers();
    void tellsWhyAChatIsNotAdded_data();
    void tellsWhyAChatIsNotAdded();
    void pointsToTheButtonOfTheAddress();
    void promisesOnlyWhatTheBotMay();
    void greetsWhatWasLookedUp();
    void keepsWhatWasRefused();
    void addsAlsoAfterThePageWasLeft();
    void findsAChatThatWasSentStart();
    void findsAChatThatArrivedEarlier();
    void takesNoOldChatForANewOne();
    void staysUntilTheErrorsAreRead();
    void findsAChatOfWhichNobodyHeard();
};

// The column "steps" counts how often the user goes on before the last step. For Telegram the
// steps are 0 and 1 and then AtChat; for a Bale group 0 to 3 and then the same AtChat. The last
// step thus has a fixed value that doesn't depend on how many came before.
void AddChatTest::leadsToTheChatAndBack_data()
{
    QTest::addColumn<QString>("messenger");
    QTest::addColumn<QString>("kind");
    QTest::addColumn<int>("steps");
    QTest::addColumn<int>("last");
    QTest::newRow("a Telegram channel") << "telegram"
                                        << "channel" << 2 << int(ChatAdding::AtChat);
    QTest::newRow("a Bale group") << "bale"
                                  << "group" << 4 << int(ChatAdding::AtChat);
    QTest::newRow("a Rubika channel") << "rubika"
                                      << "channel" << 3 << int(ChatAdding::AtChat);
    QTest::newRow("a person on Bale") << "bale"
                                      << "private" << 1 << int(ChatAdding::AtPerson);
    // The empty kind means that there is nothing to choose: the steps begin at once.
    QTest::newRow("Eitaa") << "eitaa"
                           << "" << 3 << int(ChatAdding::AtNumber);
}

void AddChatTest::leadsToTheChatAndBack()
{
    QFETCH(QString, messenger);
    QFETCH(QString, kind);
    QFETCH(int, steps);
    QFETCH(int, last);
    AddingShop shop;
    // Only the order of the steps matters here, so no page is opened.
    const auto adding = shop.container.read(chatAddingProvider);
    adding->open(messenger);
    if (!kind.isEmpty())
        adding->choose(kind);
    // The step is compared before going on, which also proves that the first one is 0.
    for (int step = 0; step < steps; ++step) {
        QCOMPARE(adding->step(), step);
        adding->goOn();
    }
    QCOMPARE(adding->step(), last);
    // The way back passes the same steps in reverse. With two steps it goes from AtChat to 1 and
    // then to 0.
    for (int step = steps - 1; step >= 0; --step) {
        adding->goBack();
        QCOMPARE(adding->step(), step);
    }
    // Going back from step 0 leads to the choice of kinds. Where there was no choice, as for
    // Eitaa, the steps stay open.
    adding->goBack();
    QCOMPARE(adding->face(), kind.isEmpty() ? ChatAdding::Steps : ChatAdding::Kinds);
}

// The column "end" holds only the end of the expected link, so the rows don't depend on the host.
// An empty end stands for a step without a link.
void AddChatTest::opensWhatTheStepNeeds_data()
{
    QTest::addColumn<ChatBot>("bot");
    QTest::addColumn<QString>("kind");
    QTest::addColumn<int>("step");
    QTest::addColumn<QString>("end");
    const ChatBot telegram { "telegram", "gol_bot", "گل" };
    QTest::newRow("a channel asks for three rights")
        << telegram << "channel" << 0
        << "/gol_bot?startchannel&admin=post_messages+edit_messages+delete_messages";
    QTest::newRow("a group for one")
        << telegram << "group" << 0 << "/gol_bot?startgroup&admin=delete_messages";
    // Without a user name of the bot there is nothing that the link could lead to.
    QTest::newRow("no bot, no link") << ChatBot { "telegram" } << "group" << 0 << "";
    // The link leads to the maker of bots although the bot has a user name, unlike the Telegram
    // rows above.
    QTest::newRow("the maker of bots")
        << ChatBot { "bale", "gol_bot" } << "group" << 0 << "/botfather";
    QTest::newRow("the bot itself")
        << ChatBot { "rubika", "gol_bot" } << "channel" << 1 << "/gol_bot";
    QTest::newRow("a group has no such way")
        << ChatBot { "rubika", "gol_bot" } << "group" << 1 << "";
}

void AddChatTest::opensWhatTheStepNeeds()
{
    QFETCH(ChatBot, bot);
    QFETCH(QString, kind);
    QFETCH(int, step);
    QFETCH(QString, end);
    // An index beyond the last step gives a default step and no crash, so the comparison below
    // reports it.
    const auto link = chatSteps(bot, kind).value(step).link;
    // Every string ends with an empty one, so endsWith alone would let a link pass where none is
    // expected.
    QVERIFY2(end.isEmpty() ? link.isEmpty() : link.endsWith(end), qPrintable(link));
}

// The steps are those that only have to be read, between the choice of the kind and the field for
// the address.
void AddChatTest::addsAChannelByKeyboardAlone_data()
{
    QTest::addColumn<QString>("messenger");
    QTest::addColumn<int>("steps");
    QTest::newRow("Telegram") << "telegram" << 2;
    QTest::newRow("Bale") << "bale" << 4;
}

void AddChatTest::addsAChannelByKeyboardAlone()
{
    QFETCH(QString, messenger);
    QFETCH(int, steps);
    AddingShop shop;
    auto& adding = shop.show(messenger);
    auto* first = shop.Stage::await("add-type-channel");
    // A single Tab must reach the first kind, with no other control before it.
    shop.press(Qt::Key_Tab);
    QVERIFY(first->hasActiveFocus());
    shop.press(Qt::Key_Return);
    for (int step = 0; step < steps; ++step) {
        // Enter goes on from a step that only has to be read, without moving the keyboard first.
        shop.settle();
        shop.press(Qt::Key_Return);
    }
    auto* field = shop.Stage::await("chat-identifier");
    // The field takes the keyboard by itself when its step opens. The Enter below therefore
    // submits an empty address, which must give an error on the page and reach no service.
    QTRY_VERIFY(field->hasActiveFocus());
    shop.press(Qt::Key_Return);
    QTRY_VERIFY(!adding.property("error").toString().isEmpty());
    QVERIFY(shop.service.requests(lookedUp).isEmpty());

    // The sign before the name is written as users do, but is neither sent nor stored: "@golyas"
    // becomes "golyas". One Enter both looks the chat up and adds it.
    shop.type("@golyas");
    shop.press(Qt::Key_Return);
    shop.Stage::await("کانال وصل شد!");
    shop.Stage::await("از حالا می توانید به آن پیام بفرستید.");
    QCOMPARE(shop.service.requests(added).size(), 1);
    QCOMPARE(shop.sentValue(), "golyas");
    QCOMPARE(shop.detail().chats->last().username, "golyas");

    shop.settle();
    // The side button now starts over. The address has to be gone by then, or the next chat would
    // begin with the last one's name.
    QVERIFY(shop.tabTo("sideStep"));
    shop.press(Qt::Key_Return);
    shop.Stage::await("add-type-channel");
    QVERIFY(adding.identifier().isEmpty());
}

void AddChatTest::addsAnEitaaChannelByKeyboardAlone()
{
    AddingShop shop;
    shop.show("eitaa");
    shop.settle();
    // Here the side button skips the steps before the number.
    QVERIFY(shop.tabTo("sideStep"));
    shop.press(Qt::Key_Return);
    auto* field = shop.Stage::await("chat-identifier");
    QTRY_VERIFY(field->hasActiveFocus());
    // A user name is no use for this messenger. The page asks for the number, and nothing is sent.
    shop.type("@golyas");
    shop.press(Qt::Key_Return);
    shop.Stage::await("شناسه عددی کانال در توومیرل را وارد کنید.");
    QVERIFY(shop.service.requests(added).isEmpty());

    // Selects the refused name so that the number replaces it and isn't added to its end.
    shop.press(Qt::Key_A, Qt::ControlModifier);
    shop.type("۴۵۱۲۳");
    shop.press(Qt::Key_Return);
    shop.Stage::await("کانال وصل شد!");
    // The Persian digits were typed, but the service gets ASCII ones.
    QCOMPARE(shop.sentValue(), "45123");
    QCOMPARE(shop.detail().chats->last().title, "کانال نارون");
}

// The column "number" holds what is to be sent, and an empty text stands for a refused input.
void AddChatTest::knowsChannelNumbers_data()
{
    QTest::addColumn<QString>("text");
    QTest::addColumn<QString>("number");
    // Two digits are Arabic and the last is Persian, so a mixed number is understood too. Blanks
    // are dropped only at the ends, as the row with a blank within shows.
    QTest::newRow("Arabic digits, blanks around") << " ٤٥۶ "
                                                  << "456";
    QTest::newRow("nothing but zeros") << "000"
                                       << "";
    QTest::newRow("a sign") << "-12"
                            << "";
    QTest::newRow("a blank within") << "12 3"
                                    << "";
    // The digits at the end of a link are not picked out of it.
    QTest::newRow("a link") << "https://eitaa.com/12"
                            << "";
    // These two rows fix the limit: 32 digits are still taken, one more is refused as a whole and
    // not cut.
    QTest::newRow("32 digits") << QString(32, '7') << QString(32, '7');
    QTest::newRow("33 digits") << QString(33, '7') << "";
}

void AddChatTest::knowsChannelNumbers()
{
    QFETCH(QString, text);
    // Compares with the column "number" of the current row, which is why that column isn't fetched
    // above.
    QTEST(channelNumber(text), "number");
}

void AddChatTest::tellsWhyAChatIsNotAdded_data()
{
    QTest::addColumn<QString>("identifier");
    QTest::addColumn<QString>("said");
    // The empty identifier is filled in by the test, which takes a chat that the shop has already.
    QTest::newRow("it is there already") << ""
                                         << "افزوده‌شده";
    QTest::newRow("no rights") << "guest_channel"
                               << "ربات در این چت مدیر نیست. اول مدیرش کنید.";
    QTest::newRow("no such chat") << "missing"
                                  << "چتی با این نشانی پیدا نشد. نشانی را بررسی کنید.";
}

void AddChatTest::tellsWhyAChatIsNotAdded()
{
    QFETCH(QString, identifier);
    QFETCH(QString, said);
    AddingShop shop;
    // The window is so low that the answer has no room beside the button.
    auto& adding = shop.showLast("telegram", { 420, 460 });
    if (identifier.isEmpty()) {
        // Relies on the default shop having at least one Telegram chat with a user name, as some
        // chats may have none.
        const auto known = std::ranges::find_if(
            *shop.detail().chats, [](const auto& chat) { return !chat.username.isEmpty(); });
        identifier = "@" + known->username;
    }
    adding.setIdentifier(identifier);
    shop.settle();
    shop.click("look-up-chat");
    const auto* answer = shop.Stage::await(said);
    // It is not enough that the answer exists: the page has to scroll to it.
    QTRY_VERIFY(isInSight(*answer));
    // Nothing may be left to add after such an answer, neither as a button nor as a request.
    QVERIFY(!adding.canAddFound());
    QVERIFY(shop.service.requests(added).isEmpty());
    // The answer disappears when another chat is written.
    adding.setIdentifier("golyas");
    QTRY_VERIFY(!shop.find(said));
}

/// The button below the step looks for chats that have registered themselves, and does nothing with
/// an address.
void AddChatTest::pointsToTheButtonOfTheAddress()
{
    AddingShop shop;
    shop.showLast("bale", { 911, 432 });
    const auto* lookUp = shop.Stage::await("look-up-chat");
    const auto* check = shop.Stage::await("nextStep");
    shop.settle();
    // With an empty field the lower button is the main one and the look-up button is held back.
    // Writing an address swaps them, so the emphasis follows the button that uses what was
    // written.
    QVERIFY(lookUp->property("tonal").toBool() && !check->property("outlined").toBool());
    // Typed without a click, since the field already has the keyboard on this step.
    shop.type("golyas");
    QTRY_VERIFY(!lookUp->property("tonal").toBool() && check->property("outlined").toBool());
    // The visible part of the button must be as high as the button itself, so it isn't cut off at
    // the edge of this low window.
    QTRY_COMPARE(placeInSight(*lookUp, lookUp->boundingRect()).height(), lookUp->height());
}

// The chat is added although the bot is no administrator there. The page then has to give the
// missing right as a hint beside the success, and must not say that messages can be sent.
void AddChatTest::promisesOnlyWhatTheBotMay()
{
    AddingShop shop;
    shop.showLast("bale").setIdentifier("reader_channel");
    shop.click("look-up-chat");
    shop.Stage::await("چت وصل شد!");
    shop.Stage::await("ربات در این چت مدیر نیست. اول مدیرش کنید.");
    // Looked for only after the success is on the page; earlier the sentence would be missing in
    // any case.
    QVERIFY(!shop.find("از حالا می توانید به آن پیام بفرستید."));
}

void AddChatTest::greetsWhatWasLookedUp()
{
    AddingShop shop;
    auto& adding = shop.show("telegram");
    adding.choose("group");
    adding.setIdentifier("sales_group");
    // findChat looks the chat up and adds it in one go, and needs only the kind and the address,
    // not the steps between.
    await(adding.findChat());
    QCOMPARE(adding.success(), "گروه وصل شد!");
}

// Looking up succeeds and only adding is declined. The page has to keep what it found, so that a
// second try adds it without asking about it again.
void AddChatTest::keepsWhatWasRefused()
{
    AddingShop shop;
    shop.showLast("telegram");
    auto* field = shop.Stage::await("chat-identifier");
    QTRY_VERIFY(field->hasActiveFocus());
    shop.type("golyas");
    // Queued before Enter is pressed, because that one key sends both requests.
    shop.service.next(added, Fault::declined("سقف چت‌های شما پر است."));
    shop.press(Qt::Key_Return);
    shop.Stage::await("سقف چت‌های شما پر است.");
    // The keyboard returns to the field with its text intact, so the address can be corrected at
    // once.
    QTRY_VERIFY(field->hasActiveFocus());
    QCOMPARE(field->property("text"), "golyas");
    QVERIFY(shop.tabTo("add-found-chat"));
    shop.press(Qt::Key_Return);
    shop.Stage::await("چت وصل شد!");
    // Two tries to add, but a single look-up: the second try used the chat already found.
    QCOMPARE(shop.service.requests(lookedUp).size(), 1);
}

// The user leaves for another messenger while the request is on its way. The answer must still
// reach Telegram's chats, and must not touch the page that is open by then.
void AddChatTest::addsAlsoAfterThePageWasLeft()
{
    AddingShop shop;
    auto& adding = shop.showLast("telegram");
    adding.setIdentifier("golyas");
    // The request succeeds, but its answer is kept back until release() is called.
    shop.service.next(added, Fault::none().held());
    adding.lookUp();
    // Waits until the service has the request. Leaving earlier would test a page that had sent
    // nothing.
    QVERIFY(shop.service.waitFor(added));
    const auto& other = shop.show("bale");
    const auto count = shop.detail("telegram").chats->size();
    shop.service.release();
    QTRY_COMPARE(shop.detail("telegram").chats->size(), count + 1);
    shop.settle();
    // Bale's page still offers the kinds, so it took no notice of Telegram's success.
    QCOMPARE(other.face(), ChatAdding::Kinds);
}

void AddChatTest::findsAChatThatWasSentStart()
{
    // A newcomer has no chats, so the count of 1 below can only come from this test.
    AddingShop shop(Shop::newcomer);
    await(shop.messengers->store("rubika", "TNRWPZEBKYOVSFHM"));
    auto& adding = shop.show("rubika");
    adding.choose("channel");
    // Three steps lead a Rubika channel to the last step, the same number as in the table of
    // leadsToTheChatAndBack.
    for (int step = 0; step < 3; ++step)
        adding.goOn();
    shop.settle();
    // Gives the button the keyboard as if Tab had led there.
    shop.find("nextStep")->forceActiveFocus(Qt::TabFocusReason);
    shop.press(Qt::Key_Return);
    shop.Stage::await(
        "هنوز چت جدیدی پیدا نشد. ربات، دسترسی چت و دستور ارسال‌شده را بررسی کنید و "
        "دوباره امتحان کنید.");
    // The chat arrives only as the service's time moves on, so the first check found nothing and
    // the next one will.
    shop.service.passTime(5000);
    shop.settle();
    // The button was disabled while the service was asked, and has the keyboard again.
    shop.press(Qt::Key_Return);
    shop.Stage::await("کانال وصل شد!");
    QCOMPARE(shop.detail().chats->size(), 1);

    // The next chat has not made the bot an administrator.
    adding.restart();
    adding.choose("group");
    for (int step = 0; step < 3; ++step)
        adding.goOn();
    // Three checks with time between them. After the second the steps stay open and the page tells
    // that the chat wasn't added; the third finds the group.
    await(adding.checkForChats());
    shop.service.passTime(5000);
    await(adding.checkForChats());
    QCOMPARE(adding.face(), ChatAdding::Steps);
    shop.Stage::await("چت اضافه نشد");
    shop.service.passTime(5000);
    await(adding.checkForChats());
    shop.Stage::await("گروه وصل شد!");
}

void AddChatTest::findsAChatThatArrivedEarlier()
{
    AddingShop shop(Shop::newcomer);
    await(shop.messengers->store("telegram", "5820417396:QxTrmLbWcZnHkPs"));
    // At this moment the bot has no chats, and that is what a later check has to compare with.
    auto& adding = shop.showLast("telegram");
    // Another page loads the bot's chats while this one is open.
    await(shop.messengers->recentRegisterErrors("telegram", std::chrono::seconds(1)));
    shop.service.passTime(5000);
    await(shop.messengers->show("telegram"));
    // Makes sure that the chat is in the shared list before the check. A check that only compared
    // the list before and after its own request would see no change and miss it.
    QCOMPARE(shop.detail().chats->size(), 1);
    await(adding.checkForChats());
    QCOMPARE(adding.face(), ChatAdding::Done);
}

// The chats can't be loaded when the steps open, so it is unknown which ones are old. When the
// check loads them at last, they must not pass for new ones.
void AddChatTest::takesNoOldChatForANewOne()
{
    AddingShop shop;
    const auto adding = shop.container.read(chatAddingProvider);
    shop.service.next("GET /api/v1/platforms/telegram", Fault::refused(500));
    adding->open("telegram");
    // The fault has to be used up by the request of open(). Otherwise it would hit the check,
    // which would then have no chats to mistake.
    QVERIFY(shop.service.waitFor("GET /api/v1/platforms/telegram"));
    adding->skip();
    await(adding->checkForChats());
    // Proves that the check did load the old chats, so the unchanged face below means something.
    QVERIFY(!shop.detail("telegram").chats->isEmpty());
    QCOMPARE(adding->face(), ChatAdding::Steps);
}

// A check also asks for the bot's logs. As long as that answer is out, the steps are busy and
// ignore further presses and the way back.
void AddChatTest::staysUntilTheErrorsAreRead()
{
    const QString logs = "GET /api/v1/platforms/telegram/logs";
    AddingShop shop;
    auto& adding = shop.showLast("telegram");
    // Holds back the answer, so the state in between lasts long enough to be tested.
    shop.service.next(logs, Fault::none().held());
    shop.settle();
    shop.click("nextStep");
    QVERIFY(shop.service.waitFor(logs));
    QVERIFY(adding.isBusy());
    shop.click("nextStep");
    adding.goBack();
    adding.lookUp();
    QCOMPARE(adding.step(), int(ChatAdding::AtChat));
    shop.service.release();
    QTRY_VERIFY(!adding.isBusy());
    // The second press sent nothing, so one check was made in all.
    QCOMPARE(shop.service.requests(logs).size(), 1);
    QVERIFY(shop.service.requests(lookedUp).isEmpty());
}

// The service adds the chat, but its answer gets lost. The page can't know the outcome, so it says
// that the chat may have been added, and a check then finds it.
void AddChatTest::findsAChatOfWhichNobodyHeard()
{
    AddingShop shop;
    auto& adding = shop.showLast("telegram");
    const auto count = shop.detail().chats->size();
    adding.setIdentifier("golyas");
    shop.service.next(added, Fault::answerLost());
    await(adding.findChat());
    QCOMPARE(adding.face(), ChatAdding::Steps);
    QVERIFY(adding.property("error").toString().contains("شاید چت اضافه شده باشد"));
    await(adding.checkForChats());
    QCOMPARE(adding.face(), ChatAdding::Done);
    // Exactly one more chat than before: the check found the chat and didn't add it again.
    QCOMPARE(shop.detail().chats->size(), count + 1);
}

PALINDORVEX_TEST(AddChatTest)
#include "add_chat_test.moc"
