/*
 * Connects a bot of Soroush Plus and adds chats to it, in a Shop whose test service answers the
 * requests and can hold, count and forget them. The struct Soroush stores a bot first if one is
 * wanted; then show opens the workspace and openAdding opens the panel on top of it, in that
 * order. Tests work through the controls where the keyboard or the screen matters, and call
 * BotPage and ChatAdding directly elsewhere. Three smaller tests cover the texts of the guide, the
 * kind of chat it begins with, and the video button.
 */
#include "features/connecting/chats/chat_adding.h"
#include "features/messengers/bots/bot_page.h"
#include "features/messengers/soroush_bot/classic_texts.h"
#include "message/players.h"
#include "platform/shop.h"

using namespace palindorvex;
using namespace palindorvex::connecting;
using namespace palindorvex::messengers;

namespace {

const QString token = "5820417396:QxTrmLbWcZnHkPsDfYgJvEuNaR";
// The request that adds a chat. Counting it shows whether a look-up went on to add what it found.
constexpr auto added = "POST /api/v1/chats";

/// A user with a bot on Soroush Plus, or without one if `hasBot` is false.
struct Soroush : Shop {
    explicit Soroush(bool hasBot = true)
        : Shop(newcomer)
    {
        // The store is awaited, so the bot is there before any page is opened.
        if (hasBot)
            palindorvex::await(messengers->store("soroush", token));
    }

    // Returns the object behind the page, so that a test can read its state, such as the error,
    // without searching the screen. It belongs to the open page, so it must not be used once that
    // has gone.
    BotPage& show(QSize size = { 420, 900 })
    {
        auto* page
            = Stage::open("Messengers/SoroushWorkspace", { { "messenger", "soroush" } }, size);
        return *page->property("page").value<BotPage*>();
    }
    /// Opens the panel in which chats are added by written steps.
    ChatAdding& openAdding()
    {
        // The button is on the workspace, so show must have been called before.
        click("soroush-add-chat");
        auto* panel = Stage::await("chat-identifier");
        return *panel->property("adding").value<ChatAdding*>();
    }
    /// Adds the chat, as if somebody had sent /start in it.
    void start(const QString& chat)
    {
        // This goes to the platform service and not through the panel, so an open panel learns of
        // the chat only when it checks for new ones.
        const auto service = container.read(platform::platformServiceProvider);
        QVERIFY(palindorvex::await(service->storeChat("soroush", {}, chat)));
    }
    // Moves the keyboard focus to the control by Tab from wherever it is now, with no press if it
    // is there already. After 25 presses it gives up, and the failure names the control.
    void reach(const QString& name)
    {
        auto* control = Stage::await(name);
        for (int tabs = 0; tabs < 25 && !control->hasActiveFocus(); ++tabs)
            press(Qt::Key_Tab);
        QVERIFY2(control->hasActiveFocus(), qPrintable(name));
    }
};

}

/// Tests connecting a bot of Soroush Plus, and adding its chats.
class SoroushTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void connectsByKeyboardAlone();
    void addsAChatByItsAddress_data();
    void addsAChatByItsAddress();
    void findsWhereStartWasSent();
    void beginsAnewEachTime();
    void forgetsWithTheWay();
    void addsByKeyboardAlone();
    void looksForTheBotWhereItsNameStands_data();
    void looksForTheBotWhereItsNameStands();
    void beginsWithWhatIsShown_data();
    void beginsWithWhatIsShown();
    void playsAClip();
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
    // The token step must take the focus by itself, because the keys typed next go to whatever has
    // it.
    QTRY_VERIFY(field->hasActiveFocus());
    // This token is refused, which leaves the user on the step with an error and the text still in
    // reach.
    shop.type("12:ab");
    shop.press(Qt::Key_Return);
    const QString refusal
        = "این توکن درست نیست. دوباره کپی‌اش کنید.";
    shop.Stage::await(refusal);

    // The error disappears when the user goes to another step.
    shop.reach("sideStep");
    shop.press(Qt::Key_Return);
    QTRY_VERIFY(page.error().isEmpty());
    shop.settle();
    shop.reach("nextStep");
    shop.press(Qt::Key_Return);
    QTRY_VERIFY(shop.Stage::await("bot-token")->hasActiveFocus());
    QVERIFY(!shop.find(refusal));
    // Selects what may still be in the field, so that the typed token replaces it instead of being
    // added to it.
    shop.press(Qt::Key_A, Qt::ControlModifier);
    shop.type(token);
    shop.press(Qt::Key_Return);
    // A bot on Soroush Plus gets no page that greets the user, only a sentence above its chats.
    shop.Stage::await("soroush-saved-chats");
    shop.Stage::await(
        "اتصال با موفقیت برقرار شد. حالا چت‌های خود را مدیریت کنید.");
}

// `said` is what must appear on the screen, either the name of a control or a visible text.
// `isAdded` tells whether the look-up alone adds the chat.
void SoroushTest::addsAChatByItsAddress_data()
{
    QTest::addColumn<QString>("address");
    QTest::addColumn<QString>("said");
    QTest::addColumn<bool>("isAdded");
    // The spaces and the @ are there on purpose: the group must be found and added in spite of
    // them.
    QTest::newRow("a group") << " @book_group "
                             << "classic-chat-done" << true;
    QTest::newRow("a channel, which takes no bots") << "book_club"
                                                    << "found-chat" << false;
    QTest::newRow("a group where the bot may do nothing")
        << "guest_group"
        << "ربات در این چت مدیر نیست. اول مدیرش کنید." << false;
    QTest::newRow("a group that is there already") << "old_group"
                                                   << "افزوده‌شده" << false;
}

void SoroushTest::addsAChatByItsAddress()
{
    QFETCH(QString, address);
    QFETCH(QString, said);
    QFETCH(bool, isAdded);
    Soroush shop;
    shop.start("old_group");
    // Clears what was sent while old_group was stored, so that the count below covers the look-up
    // alone.
    shop.service.forgetRequests();
    shop.show();
    auto& adding = shop.openAdding();
    adding.setIdentifier(address);
    shop.click("classic-lookup");
    shop.Stage::await(said);
    // The flag becomes the expected count: 1 request for book_group, 0 for the other three rows.
    QCOMPARE(shop.service.requests(added).size(), int(isAdded));
    // A chat that was added is no longer held as found, while one that couldn't be added stays
    // there with its explanation.
    QCOMPARE(adding.hasFound(), !isAdded);
    // Holds in every row: the chat has been added already, is on the list from before, or can't be
    // added at all.
    QVERIFY(!adding.canAddFound());
}

void SoroushTest::findsWhereStartWasSent()
{
    Soroush shop;
    shop.show();
    auto& adding = shop.openAdding();
    // Both chats turn up after the panel was opened, so a single check must report the two of them
    // as new.
    shop.start("one_group");
    shop.start("two_group");
    await(adding.checkForChats());
    shop.Stage::await("۲ چت جدید اضافه شد");
}

void SoroushTest::beginsAnewEachTime()
{
    Soroush shop;
    shop.show();
    shop.openAdding().setIdentifier("book_group");
    // The answer is held back until release, which leaves time to close the panel while the
    // look-up is under way.
    shop.service.next("POST /api/v1/chats/preview", Fault::none().held());
    shop.click("classic-lookup");
    // Closing before the request has arrived would test nothing, as there would be no answer to
    // come late.
    QVERIFY(shop.service.waitFor("POST /api/v1/chats/preview"));
    shop.click("chat-browser-close");
    QTRY_VERIFY(!shop.find("chat-identifier"));
    shop.service.release();
    // The late answer is let go before the panel is opened again, and the new panel must still
    // start with an empty address.
    QVERIFY(shop.openAdding().identifier().isEmpty());
    // Gives the late answer time to have an effect. Without it, the check below could pass too
    // early.
    shop.settle();
    // The panel was closed before the look-up was answered, so the chat must not be added.
    QVERIFY(shop.service.requests(added).isEmpty());
}

void SoroushTest::forgetsWithTheWay()
{
    Soroush shop;
    shop.show();
    auto& adding = shop.openAdding();
    // The bot is no admin in this group, so the chat is found but not added, and there is
    // something to forget.
    adding.setIdentifier("guest_group");
    await(adding.findChat());
    shop.Stage::await("found-chat");
    shop.reach("classic-open-start-tab");
    shop.press(Qt::Key_Return);
    shop.Stage::await("classic-check-chats");
    // Changing to the way by /start drops the found chat, and the kind of chat is "group" there.
    QVERIFY(!adding.hasFound());
    QCOMPARE(adding.kind(), "group");
}

// Adds one chat by each way without the mouse: book_group by its address, then private_reader by
// /start.
void SoroushTest::addsByKeyboardAlone()
{
    Soroush shop;
    shop.show();
    shop.reach("soroush-add-chat");
    shop.press(Qt::Key_Return);
    shop.reach("chat-identifier");
    shop.type("book_group");
    // Enter in the address field looks the chat up and adds it at once, so the next button reached
    // is the one for another chat.
    shop.press(Qt::Key_Return);
    shop.reach("classic-add-another");
    shop.press(Qt::Key_Return);
    shop.reach("classic-open-start-tab");
    shop.press(Qt::Key_Return);
    shop.reach("classic-start-type-private");
    shop.press(Qt::Key_Return);
    // The chat must be stored before the check is pressed, or there would be nothing new to find.
    shop.start("private_reader");
    shop.reach("classic-check-chats");
    shop.press(Qt::Key_Return);
    // The button below the new chats has the keyboard, so the next Enter presses it.
    QTRY_VERIFY(shop.Stage::await("classic-chat-done")->hasActiveFocus());
    shop.press(Qt::Key_Return);
    QTRY_VERIFY(!shop.find("classic-chat-done"));
    // One chat came from each way, which makes two.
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
    const auto texts = classicTexts({ .messenger = messenger });
    // `value` gives an empty text for a step that doesn't exist, so a wrong searchStep fails here
    // like a step without the word for searching.
    QVERIFY(texts.group.steps.value(texts.group.searchStep).contains("جستجو"));
    QVERIFY(texts.channel.steps.value(texts.channel.searchStep).contains("جستجو"));
}

void SoroushTest::beginsWithWhatIsShown_data()
{
    QTest::addColumn<QString>("messenger");
    QTest::addColumn<QString>("shown");
    QTest::addColumn<QString>("kind");
    QTest::newRow("all, where channels take no bots") << "soroush"
                                                      << "all"
                                                      << "group";
    QTest::newRow("channels, where they take none") << "soroush"
                                                    << "channel"
                                                    << "group";
    QTest::newRow("people") << "soroush"
                            << "private"
                            << "private";
    QTest::newRow("all") << "bale"
                         << "all"
                         << "channel";
}

void SoroushTest::beginsWithWhatIsShown()
{
    QFETCH(QString, messenger);
    QFETCH(QString, shown);
    // The filter shown in the list decides the first kind, unless the messenger can't offer it:
    // "channel" gives "group" for soroush, and "all" gives "channel" for bale but "group" for
    // soroush.
    QTEST(ClassicGuide::firstKind(messenger, shown), "kind");
}

void SoroushTest::playsAClip()
{
    Shop shop;
    // This playback shows no picture. It keeps the player it made, so the test can see whether
    // that plays and can make it fail.
    const auto playback = std::make_shared<SilentPlayback<engine::VideoPlayback>>();
    shop.container.replace<engine::VideoPlayback>(videoPlaybackProvider, playback);
    shop.Stage::open("Messengers/PlatformGuideVideoButton",
        { { "video", "assets/videos/bale-add-bot-admin-20261031.mp4" }, { "text", "دیدن ویدیو" } });
    shop.click("دیدن ویدیو");
    // The player exists only after the dialog has asked for it, so the pointer is tested before it
    // is used.
    QTRY_VERIFY(playback->player && playback->player->plays);
    shop.click("guide-video-toggle");
    QTRY_VERIFY(!playback->player->plays);
    // The failure is raised by hand. The dialog must say so in its own words, not with "no codec",
    // and must still close.
    Q_EMIT playback->player->failed("no codec");
    shop.Stage::await("ویدیو پخش نشد.");
    shop.click("guide-video-close");
    QTRY_VERIFY(!shop.find("guide-video-close"));
}

PALINDORVEX_TEST(SoroushTest)
#include "soroush_test.moc"
