#include "autosend/shop.h"
#include "core/design/theme.h"
#include "core/router/router.h"
#include "features/autosend/dashboard/autosend_rail.h"
#include "harness/test.h"

using namespace palindorvex;
using namespace palindorvex::autosend;

/// The AutoSend page as its users work with it, by mouse and keyboard.
class AutosendPageTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    // Qt Test runs each private slot as a test, in this order. None builds on another: one that
    // needs a page opens its own.
    void makesPausesChangesAndDeletesARule();
    void makesARuleByKeyboardAlone();
    void keepsTheKeyboardWhereItWas();
    void beginsAtTheTopForAnotherMessenger();
    void leadsBackToTheRule();
    void goesOnAfterAMessengerWasConnected();
    void saysThatNothingComesIn();
    void introducesItselfOnce();
    void triesAgain();
    void deletesTheRuleThatWasAskedAbout();
    void changesNoRuleThatHasJustComeThere();
    void savesInstagramRules();
    void savesADestinationsReplacements();
    void forgetsAHalfWrittenWord();
    void keepsWhatMattersInSight();
    void movesOnlyWhereItIsWanted();
    void drawsTheWay();
};

namespace {

/// The page in a window that is high enough for all of it.
struct OpenPage : Stage {
    // Both pointers are set anew by each show(), so one that was copied from an earlier page
    // shouldn't be used after it.
    QQuickItem* screen = nullptr;
    AutosendController* autosend = nullptr;

    explicit OpenPage(const QString& phone = StandIn::phone)
    {
        // The path of each messenger has to be known to the router, as two tests follow a link
        // from the page and compare where it led.
        const auto routes = std::make_shared<RouteTable>();
        routes->routes = { { .path = "/" }, { .path = "/autosend" }, { .path = "/platforms" } };
        for (const auto* name : { "instagram", "telegram" })
            routes->routes.append(
                { .path = QString("/platforms/") + name, .name = name, .parent = "/platforms" });
        container.replace(routeTableProvider, routes);
        // Motion is off from the start; movesOnlyWhereItIsWanted relies on a drawing that stands
        // still until it switches motion on.
        container.read(themeProvider)->setReducedMotion(true);
        signIn(phone);
        // Has to come before show(): without this mark the introduction opens by itself, as
        // introducesItselfOnce shows.
        container.read(newFeaturesProvider)->markSeen("autosend_intro");
        show();
    }
    // Opens the screen and returns when its load has ended, whether well or badly; triesAgain
    // needs it to return after a refusal. Calling it again opens the page anew and takes the
    // controller from the new screen.
    void show()
    {
        screen = open("Autosend/AutoSendScreen", {}, { 1000, 2500 });
        autosend = screen->property("autosend").value<AutosendController*>();
        QVERIFY(QTest::qWaitFor([this] { return !autosend->loading().isRunning; }));
        settle(30);
    }
    // Gives an empty string both when nothing has the keyboard and when the item has no object
    // name, so a comparison with a real name fails in either case.
    QString focused()
    {
        const auto* item = window().activeFocusItem();
        return item ? item->objectName() : QString();
    }
    /// Presses Tab until this control has the keyboard.
    bool tabTo(const QString& name)
    {
        // The name is compared before each press, so a control that already has the keyboard keeps
        // it. The limit of 80 ends the search when Tab doesn't lead there.
        for (int i = 0; i < 80 && focused() != name; ++i)
            press(Qt::Key_Tab);
        return focused() == name;
    }
    // Reads the latest matching request, so after a refused and a repeated save it gives the
    // repeated one. Without a match the result is null.
    Json sent(const QString& pattern)
    {
        const auto requests = service.requests(pattern);
        return requests.isEmpty() ? Json() : requests.last().json();
    }
};

}

// Goes through the four steps in their order: source, destinations, chat for reports, options.
// Then the same rule is turned off, edited and deleted.
void AutosendPageTest::makesPausesChangesAndDeletesARule()
{
    OpenPage page(Shop::withoutRules);
    const auto source = freeChat(*page.autosend, "telegram");
    page.click("autosend-source-telegram");
    page.click(QString("autosend-chat-%1").arg(source));
    page.click("nextStep");
    for (const auto* messenger : { "bale", "whatsapp", "splus", "eitaa" })
        page.click(QString("autosend-all-") + messenger);
    page.click("nextStep");
    // Asked for only now, because freeChat() passes over the source and the destinations that the
    // wizard already holds. Asked earlier, it could give a chat that has a role by the time it is
    // clicked.
    const auto reports = freeChat(*page.autosend, "telegram");
    page.click(QString("autosend-chat-%1").arg(reports));
    page.click("nextStep");
    page.click("autosend-text-only");
    page.click("nextStep");
    QVERIFY(page.await("autosend-flow"));

    const auto made = page.sent(Shop::create);
    QCOMPARE(made.at("source_chat_ids"), Json(boost::json::array { source }));
    QCOMPARE(made.at("status_chat_id"), Json(reports));
    QVERIFY(made.at("filters").at("text_only").as_bool());
    // The pointer is tested before it is used, as there may be no shown rule if the save went
    // wrong.
    const auto* rule = page.autosend->state().shown();
    QVERIFY(rule && rule->destinations().size() > 40);

    page.click("autosend-toggle");
    QTRY_VERIFY(!page.autosend->isOn());
    page.click("autosend-edit");
    // The edit begins at the source, so one press leads to the destinations. There the click on
    // Eitaa, which was chosen whole, takes it out. Three more presses pass the reports and the
    // options and save.
    page.click("nextStep");
    page.click("autosend-all-eitaa");
    for (int step = 0; step < 3; ++step)
        page.click("nextStep");
    QVERIFY(page.await("autosend-flow"));
    QCOMPARE(page.service.requests("PUT /api/v1/auto-sends/*").size(), 1);
    // The options step was passed without a change, so the filter from the first save has to
    // survive the edit.
    QVERIFY(page.autosend->state().shown()->filters.textOnly);

    page.click("autosend-more");
    page.click("autosend-delete");
    page.click("platform-unlink-confirm");
    // With its only rule gone, the page offers the first step of the wizard again.
    QVERIFY(page.await("autosend-source-telegram"));
    QVERIFY(page.autosend->state().items.isEmpty());
}

// Since each control is reached through tabTo(), this fails as soon as one that is needed for a
// rule can't be reached with Tab. Space chooses, Return goes on.
void AutosendPageTest::makesARuleByKeyboardAlone()
{
    OpenPage page(Shop::withoutRules);
    const auto chooseFirst = [&page](const QString& name) {
        page.await(name);
        // If Tab doesn't lead to the control, the message names the one that has the keyboard
        // instead.
        QVERIFY2(page.tabTo(name), qPrintable(name + ", not " + page.focused()));
        page.press(Qt::Key_Space);
    };
    const auto goOn = [&page] {
        QVERIFY2(page.tabTo("nextStep"), qPrintable(page.focused()));
        page.press(Qt::Key_Return);
        page.settle(50);
    };
    chooseFirst("autosend-source-telegram");
    chooseFirst(QString("autosend-chat-%1").arg(freeChat(*page.autosend, "telegram")));
    goOn();
    chooseFirst("autosend-all-bale");
    goOn();
    chooseFirst(QString("autosend-chat-%1").arg(freeChat(*page.autosend, "telegram")));
    // The first press leaves the step for reports. The second leaves the options as they are and
    // saves, which sends the create request awaited below.
    goOn();
    goOn();
    QVERIFY(page.service.waitFor(Shop::create));
    QVERIFY(page.await("autosend-flow"));
}

// Options that are changed on the page itself are saved as PATCH requests for the shown rule, and
// the counts below build on each other: 3 after the buttons, 4 after the slider, 5 after the first
// word, 7 at the end.
void AutosendPageTest::keepsTheKeyboardWhereItWas()
{
    OpenPage page;
    page.await("autosend-type-gif");
    // Each change is saved at once, and the pressed control keeps the keyboard meanwhile.
    for (const auto* control : { "autosend-type-gif", "autosend-text-only", "autosend-delay-60" }) {
        QVERIFY2(page.tabTo(control), control);
        page.press(Qt::Key_Space);
        // The focus is compared only after the save has ended. A control that was disabled
        // meanwhile would have lost the keyboard, because Qt Quick takes it from a disabled item.
        QTRY_VERIFY(page.autosend->busy().isEmpty());
        page.settle(30);
        QCOMPARE(page.focused(), control);
    }
    QCOMPARE(page.service.requests("PATCH /api/v1/auto-sends/21/filters").size(), 3);
    QCOMPARE(page.autosend->state().shown()->filters.blockedTypes, QStringList { "gif" });
    QCOMPARE(page.autosend->state().shown()->filters.delaySeconds, 60);
    QVERIFY(page.tabTo("autosend-delay-slider"));
    // The slider grows towards the left, so this key makes 61 seconds of 60.
    page.press(Qt::Key_Left);
    QTRY_COMPARE(page.service.requests("PATCH /api/v1/auto-sends/21/filters").size(), 4);
    QTRY_VERIFY(page.autosend->busy().isEmpty());
    QCOMPARE(page.autosend->state().shown()->filters.delaySeconds, 61);

    // A comma adds the word, and the field keeps the keyboard for the next one.
    QVERIFY(page.tabTo("autosend-skip-keywords-field"));
    page.type("کد،");
    QTRY_COMPARE(page.autosend->options()->skipKeywords()->list().size(), 3);
    QTRY_VERIFY(page.autosend->busy().isEmpty());
    QTRY_COMPARE(page.focused(), "autosend-skip-keywords-field");
    // Return doesn't add this word: the field reports an error, and the list stays at three words.
    page.type("حراج");
    page.press(Qt::Key_Return);
    QVERIFY(!page.autosend->options()->skipKeywords()->error().isEmpty());

    // Words and a delay that are chosen while the list is being saved go with the next save.
    for (int i = 0; i < 5; ++i)
        page.press(Qt::Key_Backspace);
    const QString save = "PATCH /api/v1/auto-sends/21/filters";
    // The held answer keeps save 6 running while the user goes on. The first word starts that
    // save; the other two words and the six steps of the slider have to wait for it, and then
    // share save 7.
    page.service.next(save, Fault::none().held());
    page.type("کارت،بن،هدیه،");
    // The list on the page is ahead of the service: three words from before and three new ones. It
    // also shows that the five backspaces, one more than the refused word has letters, took no
    // word out.
    QCOMPARE(page.autosend->options()->skipKeywords()->list().size(), 6);
    QVERIFY(page.tabTo("autosend-delay-slider"));
    for (int i = 0; i < 6; ++i)
        page.press(Qt::Key_Left);
    QVERIFY(page.service.waitFor(save, 6));
    QVERIFY(page.service.release());
    QTRY_VERIFY(page.autosend->busy().isEmpty());
    // Seven requests, not one for each word and step. The last one carries all six words and the
    // delay of 61 + 6 = 67 seconds.
    QCOMPARE(page.service.requests(save).size(), 7);
    QCOMPARE(page.autosend->state().shown()->filters.skipKeywords.size(), 6);
    QCOMPARE(page.autosend->state().shown()->filters.delaySeconds, 67);

    // When a word is taken out of the list, the field gets the keyboard.
    QVERIFY(page.tabTo("autosend-skip-keywords-field"));
    // The control just before the field takes a word out when it is pressed, so six words become
    // five.
    page.press(Qt::Key_Backtab);
    page.press(Qt::Key_Return);
    QTRY_COMPARE(page.autosend->options()->skipKeywords()->list().size(), 5);
    QCOMPARE(page.focused(), "autosend-skip-keywords-field");
}

// One list view serves all messengers, so its position would carry over from Telegram to WhatsApp
// unless the page resets it.
void AutosendPageTest::beginsAtTheTopForAnotherMessenger()
{
    OpenPage page(Shop::withoutRules);
    page.click("autosend-source-telegram");
    auto* list = page.await("autosend-sources")->childItems().value(0);
    QVERIFY(QMetaObject::invokeMethod(list, "positionViewAtEnd"));
    // Makes sure that the list has really been scrolled; with a short list the last check would
    // prove nothing.
    QVERIFY(list->property("contentY").toReal() > 100);
    page.click("autosend-source-whatsapp");
    // Compared with originY instead of 0, because the content of a Qt Quick list view needn't
    // begin at 0.
    QCOMPARE(list->property("contentY"), list->property("originY"));
}

void AutosendPageTest::leadsBackToTheRule()
{
    OpenPage page;
    // Goes through the router and not through the wizard, so that the page's own answer to a step
    // back is tested.
    const auto back = [&page] { page.container.read(goRouterProvider)->goBack(); };
    page.autosend->startEdit();
    QVERIFY(page.await("autosend-cancel"));
    // While a rule is edited, each step can be pressed, also a later one.
    page.click("مرحله‌ی ۴: تنظیمات");
    QTRY_COMPARE(page.autosend->wizard()->step(), AutosendWizard::Options);
    page.click("مرحله‌ی ۱: منبع");
    QTRY_COMPARE(page.autosend->wizard()->step(), AutosendWizard::Source);
    back();
    // The wizard doesn't turn into an empty one while it is still in sight.
    QVERIFY(!page.autosend->wizard()->isOpen() && page.autosend->wizard()->isEditing());
    QVERIFY(page.await("autosend-flow"));
    QTRY_VERIFY(!page.autosend->wizard()->isEditing());

    // If something was changed, the user is asked before the wizard closes.
    page.autosend->startEdit();
    page.autosend->wizard()->goToStep(AutosendWizard::Destinations);
    page.click("autosend-all-splus");
    back();
    // At a later step, going back leads only to an earlier one. From the first step the same call
    // would leave the wizard, and there the question comes.
    QTRY_COMPARE(page.autosend->wizard()->step(), AutosendWizard::Source);
    back();
    page.click("platform-unlink-cancel");
    QVERIFY(page.autosend->wizard()->isOpen());
    back();
    page.click("platform-unlink-confirm");
    QVERIFY(page.await("autosend-flow"));
    // Neither leaving an unchanged edit nor giving up a changed one may send anything.
    QVERIFY(page.service.requests("PUT *").isEmpty());
}

void AutosendPageTest::goesOnAfterAMessengerWasConnected()
{
    OpenPage page;
    const auto router = page.container.read(goRouterProvider);
    // The router has to be running and at this page first, or goBack() would have no way back to
    // it.
    router->start();
    router->go("/autosend");
    page.autosend->startNew();
    page.autosend->wizard()->goToStep(AutosendWizard::Destinations);
    // This chat is the mark by which the wizard is recognised after the page has been opened anew.
    const auto story = chatsOf(*page.autosend, "instagram").first().id;
    page.autosend->wizard()->targets()->choose(story, true);
    page.click("autosend-to-instagram");
    // The wizard is kept, so the user isn't asked whether to leave.
    QCOMPARE(router->path(), "/platforms/instagram");
    // The screen is disabled while the other page is on top and enabled once the path is back,
    // which is how it learns that the user has returned.
    page.screen->setEnabled(false);
    router->goBack();
    QCOMPARE(router->path(), "/autosend");
    page.screen->setEnabled(true);
    // Leaving the page would now lose the rule again.
    QVERIFY(page.autosend->wizard()->isChanged());

    // The user may also go on to other pages, and then open this one anew.
    page.autosend->keepWizard();
    // From here on page.autosend comes from the new screen, so the checks read what was handed
    // over and not what the earlier page still held.
    page.show();
    QVERIFY(page.autosend->wizard()->isOpen());
    QCOMPARE(page.autosend->wizard()->step(), AutosendWizard::Destinations);
    QVERIFY(page.autosend->wizard()->setup().isDestination(story));
    QVERIFY(page.autosend->wizard()->isChanged());
    // Cancelling also gives up what was kept: the next opening finds no open wizard.
    page.autosend->cancelWizard();
    page.show();
    QVERIFY(!page.autosend->wizard()->isOpen());
}

void AutosendPageTest::saysThatNothingComesIn()
{
    OpenPage page;
    page.container.read(goRouterProvider)->start();
    const auto account = page.container.read(account::baseControllerProvider);
    await(account->base());
    // Kept for comparison: the warning comes in addition, and the status of the rule itself
    // mustn't change with it.
    const auto words = page.autosend->statusText();
    QVERIFY(page.autosend->silentMessenger().isEmpty());
    page.service.setCondition("telegram", "webhook_missing");
    // The condition was changed at the service only. The page learns of it when the account is
    // read again.
    await(account->base());
    QVERIFY(page.await("تلگرام: دریافت پیام‌ها برقرار نیست."));
    QCOMPARE(page.autosend->statusText(), words);
    page.click("مدیریت اتصال");
    QCOMPARE(page.container.read(goRouterProvider)->path(), "/platforms/telegram");
}

void AutosendPageTest::introducesItselfOnce()
{
    // A bare stage, because OpenPage would mark the introduction as seen.
    Stage stage;
    stage.container.read(themeProvider)->setReducedMotion(true);
    stage.signIn(Shop::withoutRules);
    stage.open("Autosend/AutoSendScreen");
    // The introduction opens by itself.
    QVERIFY(stage.await("autosend-intro-next"));
    // Three presses lead from the first page of the introduction to the fourth, which has the
    // button to start.
    for (int step = 0; step < 3; ++step)
        stage.click("autosend-intro-next");
    stage.click("autosend-intro-start");
    stage.open("Autosend/AutoSendScreen");
    // The page is awaited and left to settle first; looked for too early, the introduction would
    // be missing for the wrong reason.
    QVERIFY(stage.await("autosend-source-telegram"));
    stage.settle();
    QVERIFY(!stage.find("autosend-intro-next"));
}

void AutosendPageTest::triesAgain()
{
    OpenPage page;
    // OpenPage has already loaded the rules once, so the refusal meets the load of the second
    // show(). The press on the button then gets a normal answer.
    page.service.next(Shop::list, Fault::refused(503));
    page.show();
    page.click("تلاش مجدد");
    QVERIFY(page.await("autosend-flow"));
}

void AutosendPageTest::deletesTheRuleThatWasAskedAbout()
{
    OpenPage page;
    page.click("autosend-more");
    page.click("autosend-delete");
    QVERIFY(page.await("platform-unlink-confirm"));
    // Another rule is shown while the question about rule 21 is still open. The answer must count
    // for the rule that was asked about, not for the one now shown.
    page.autosend->select(22);
    page.click("platform-unlink-confirm");
    QVERIFY(page.service.waitFor("DELETE /api/v1/auto-sends/*"));
    QCOMPARE(page.service.requests("DELETE /api/v1/auto-sends/21").size(), 1);
}

void AutosendPageTest::changesNoRuleThatHasJustComeThere()
{
    OpenPage page;
    const auto* toggle = page.await("autosend-toggle");
    // Clicks the middle of the switch straight through the window, at the place where it is at
    // that moment, as a user would whose finger is already on its way.
    const auto press = [&] {
        const auto place = toggle->mapToScene({ toggle->width() / 2, toggle->height() / 2 });
        QTest::mouseClick(&page.window(), Qt::LeftButton, {}, place.toPoint());
    };
    await(page.autosend->destroy(21));
    // Lets the page take up the deletion, so that rule 22 stands where rule 21 was when the press
    // comes.
    QCoreApplication::processEvents();
    press();
    // The second serves two ends: a wrong request would have time to arrive, and the short time in
    // which the page ignores presses runs out. The same press then counts, and goes to rule 22.
    QTest::qWait(1000);
    QVERIFY(page.service.requests("POST */toggle").isEmpty());
    press();
    QVERIFY(page.service.waitFor("POST */22/toggle"));
}

void AutosendPageTest::savesInstagramRules()
{
    OpenPage page;
    page.click("instagram-autosend-configure");
    page.click("ig-auto-enable");
    page.click("ig-auto-destination-feed");
    // Takes videos out of the types; photos and albums stay, as the saved request shows.
    page.click("ig-auto-feed-type-video");
    page.click("ig-auto-feed-keywords-field");
    page.type("!post");
    page.press(Qt::Key_Return);
    page.click("ig-auto-feed-require");

    // The settings stay when the service refuses them, and when the sheet is left by mistake.
    page.press(Qt::Key_Escape);
    page.click("platform-unlink-cancel");
    page.service.next("PATCH *", Fault::refused(422, "نمی‌شه"));
    page.click("ig-auto-save");
    QTRY_VERIFY(!page.notice().isEmpty());
    // The button can be pressed again after the refusal, and nothing is entered anew: the second
    // request has to carry the same settings.
    QTRY_VERIFY(page.find("ig-auto-save")->isEnabled());
    page.click("ig-auto-save");
    QTRY_VERIFY(!page.find("ig-auto-save"));

    const auto saved = page.sent("PATCH /api/v1/auto-sends/21/filters").at("instagram");
    const auto& feed = saved.at("destinations").at("feed");
    QVERIFY(saved.at("enabled").as_bool() && feed.at("require_keyword").as_bool());
    QCOMPARE(feed.at("types"), Json({ "photo", "album" }));
    QCOMPARE(feed.at("keywords"), Json(boost::json::array { "!post" }));
}

void AutosendPageTest::savesADestinationsReplacements()
{
    OpenPage page;
    // A copy, because the state is loaded again after the save and the count from before is needed
    // at the end.
    const auto chat = page.autosend->state().shown()->destinations().first();
    const auto extras = QString("PATCH /api/v1/chats/%1/extras").arg(chat.id);
    const auto open = [&] {
        page.click(QString("autosend-target-extras-%1").arg(chat.id));
        QVERIFY(page.await("from-0"));
        page.settle();
    };
    open();
    page.click("from-0");
    // Selects the old text, so that typing replaces it.
    page.press(Qt::Key_A, Qt::ControlModifier);
    page.type("@shop_tg");
    // The saved replacement is there when the sheet next opens, even if the rules can't be loaded
    // again.
    page.service.next(Shop::list, Fault::refused(503));
    page.click("submit");
    QVERIFY(page.service.waitFor(extras));
    QTRY_VERIFY(!page.find("from-0"));
    // The first list request was the page's own load, the second is the refused one after the
    // save. Only when it has passed does the sheet open again with nothing but the page's own
    // knowledge.
    QVERIFY(page.service.waitFor(Shop::list, 2));

    open();
    page.click("add-replacement");
    // Typed without a click: the new row has to have the keyboard at once.
    page.type("@old");
    page.click("submit");
    QVERIFY(page.service.waitFor(extras, 2));
    const auto saved = page.sent(extras).at("replacements").as_array();
    // A chat without replacements still shows one row, which the first edit fills. So none or one
    // before gives two here, and three would give four.
    QCOMPARE(saved.size(), std::max<std::size_t>(1, chat.replacements.size()) + 1);
    QCOMPARE(saved.at(0).at("from"), Json("@shop_tg"));
    QCOMPARE(saved.at(saved.size() - 1).at("from"), Json("@old"));
    QTRY_COMPARE(page.autosend->state().shown()->destinations().first().replacements.size(),
        qsizetype(saved.size()));
}

void AutosendPageTest::forgetsAHalfWrittenWord()
{
    OpenPage page;
    // The half-typed word was meant for the first rule, and goes when another one is shown.
    page.click("autosend-skip-keywords-field");
    page.type("نیمه");
    page.click("autosend-item-22");
    QTRY_COMPARE(page.autosend->shownId(), 22);
    page.settle();
    // If the half-typed word had come along, Return would now save it for rule 22, and a PATCH
    // would be among the requests.
    page.click("autosend-skip-keywords-field");
    page.press(Qt::Key_Return);
    page.settle();
    QVERIFY(page.service.requests("PATCH *").isEmpty());
}

void AutosendPageTest::keepsWhatMattersInSight()
{
    OpenPage page;
    // The changed answer stays for later loads too. With a limit of two sources, the third chat
    // below is the one that is refused.
    page.service.next(Shop::list,
        Fault::changed({ { "data", { { "limits", { { "sources", 2 } } } } } }), StandIn::always);
    page.show();
    const auto resize = [&](QSize size) {
        page.window().resize(size);
        // The new size counts only once a picture of that size can be drawn; places measured
        // earlier could still belong to the old layout.
        QTRY_COMPARE(page.picture().size(), size);
        page.settle();
    };
    // Gives the place within the window, rounded outwards to whole pixels, or an empty rectangle
    // when there is no such item.
    const auto placeOf = [&](const QString& name) {
        const auto* item = page.await(name);
        return item ? item->mapRectToScene(item->boundingRect()).toAlignedRect() : QRect();
    };
    // The card of the shown rule is narrower in a narrow window, and still in sight.
    resize({ 420, 2500 });
    QTRY_VERIFY(placeOf("autosend-item-21").width() < 160);
    // The one pixel makes up for the rounding outwards.
    QTRY_VERIFY(placeOf("autosend-item-21").right() <= placeOf("autosend-switcher").right() + 1);

    // When a press is refused, the reason is in sight.
    resize({ 1000, 2500 });
    page.click("autosend-new-card");
    page.click("autosend-source-telegram");
    page.click("autosend-chat-410");
    page.click("autosend-chat-411");
    // The window now ends where the list of sources ends, so a message further down would be out
    // of sight unless the page brings it up.
    resize({ 1000, placeOf("autosend-sources").bottom() });
    page.click("autosend-chat-412");
    const QString refusal
        = "هر ارسال خودکار حداکثر ۲ چت منبع می‌تونه داشته باشه.";
    QTRY_VERIFY(page.find(refusal) && placeOf(refusal).bottom() < page.window().height());
}

void AutosendPageTest::movesOnlyWhereItIsWanted()
{
    OpenPage page;
    const auto* way = page.await("autosend-way");
    const auto moves = [way] { return way->property("t").toReal() > 0; };
    const auto theme = page.container.read(themeProvider);
    // OpenPage has asked for reduced motion, so the drawing must be still although the rule is on.
    QVERIFY(!way->property("running").toBool() && !moves());
    theme->setReducedMotion(false);
    QTRY_VERIFY(moves());
    // The drawing stands still with a long list, and when the rule is off.
    page.autosend->flow()->toggleExpanded();
    QTRY_VERIFY(!moves());
    page.autosend->flow()->toggleExpanded();
    QTRY_VERIFY(moves());
    // Motion is still allowed and the list is folded, so only the rule being off can stop the
    // drawing.
    page.autosend->turn(false);
    QTRY_VERIFY(!page.autosend->isOn() && !moves());
}

void AutosendPageTest::drawsTheWay()
{
    // Both pieces are 46 wide and 60 high. The last one ends at 22, where its line turns off, and
    // the other runs on to 60. Mirroring changes only the horizontal places: the line at 33 moves
    // to 46 - 33 = 13, and the end of the branch from 46 to 0.
    const RailShape last(AutosendRail::End, { 46, 60 }, false);
    const RailShape mirrored(AutosendRail::Branch, { 46, 60 }, true);
    QCOMPARE(last.bottom(), 22.0);
    QCOMPARE(mirrored.bottom(), 60.0);
    QCOMPARE(last.branch().first(), QPointF(33, 22));
    QCOMPARE(last.branch().last(), QPointF(46, 30));
    QCOMPARE(mirrored.branch().last(), QPointF(0, 30));
    // At the last destination the post turns off to it; at the others it goes straight on.
    QCOMPARE(last.postAt(1), QPointF(46, 30));
    QCOMPARE(mirrored.postAt(1), QPointF(13, 60));
}

// The moc output is included below because the class with Q_OBJECT is declared in a .cpp file.
PALINDORVEX_TEST(AutosendPageTest)
#include "page_test.moc"
