/*
 * Works the AutoSend wizard through its controller, without clicking, and checks what is sent and
 * what is left when the service refuses, loses an answer or knows less than before. A test usually
 * creates a Shop, which signs in and loads the rules, fills the wizard with setUp() and awaits
 * save(). A refused save has to leave the wizard open with its contents. After a save with an
 * unknown end, the list of rules is read before anything is made again. The tests for limits and
 * for chats that aren't offered build a wizard straight from a state, without a service.
 */
#include "autosend/shop.h"
#include "harness/test.h"

using namespace palindorvex;
using namespace palindorvex::autosend;

using Targets = QMap<QString, int>;

/// While rules are made and changed in the wizard, nothing may be lost, and nothing made twice.
class AutosendWizardTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void makesARule();
    void leadsThroughTheSteps();
    // A slot whose name ends in _data fills the table for the test of the same name, which Qt Test
    // then runs once for each row.
    void keepsWithinTheLimits_data();
    void keepsWithinTheLimits();
    void keepsChatsApart();
    void takesSourcesUpToTheLimit();
    void replacesTheOnlySource();
    void namesSourcesBeyondTheLimit();
    void listsDestinations();
    void choosesOnlyWhatIsListed();
    void keepsWhatCanNotBeOffered();
    void followsWhatChangesElsewhere();
    void asksForAnotherReportChat();
    void staysOpenWhenRefused_data();
    void staysOpenWhenRefused();
    void tellsARefusalAfterThePageWasLeft();
    void countsAWordThatWasOnlyTyped();
    void neverMakesARuleTwice();
    void makesItAgainWhenItWasNotMade();
    void leavesAnOpenWizardAlone();
};

void AutosendWizardTest::makesARule()
{
    Shop shop(Shop::withoutRules);
    // Without rules the page shows the wizard although nobody has opened it, so the two questions
    // have different answers here.
    QVERIFY(shop.autosend->isWizardShown() && !shop.wizard().isOpen());
    // 10 + 10 + 3 + 17 make the 40 destinations that the route, the rule and the request are
    // compared with.
    shop.setUp({ { "telegram", 10 }, { "bale", 10 }, { "eitaa", 3 }, { "whatsapp", 17 } });
    QVERIFY(shop.wizard().route().isComplete());
    QCOMPARE(shop.wizard().route().targets, "۴۰ مقصد");
    shop.wizard().options()->setDelayed(true);

    // An impatient user presses the button twice.
    shop.autosend->submit();
    // Comes while the first save is still running, and must not lead to a second create request.
    shop.autosend->submit();
    QTRY_VERIFY(!shop.autosend->isSaving());
    QCOMPARE(shop.service().requests(Shop::create).size(), 1);
    QVERIFY(!shop.autosend->isWizardShown() && !shop.stage.notice().isEmpty());
    const auto& rule = shop.rule(shop.autosend->shownId());
    QCOMPARE(rule.destinations().size(), 40);
    // The delay was only switched on, without a length, which gives 30 seconds.
    QVERIFY(rule.splitLongMessages && rule.filters.delaySeconds == 30);
    const auto sent = shop.sent(Shop::create);
    // The destinations travel as one string with commas, so 40 of them have 39 commas. The sources
    // are a JSON array.
    QCOMPARE(toQString(sent.at("chat_ids").as_string()).count(','), 39);
    QCOMPARE(sent.at("source_chat_ids").as_array().size(), 1u);
}

void AutosendWizardTest::leadsThroughTheSteps()
{
    Shop shop(Shop::withoutRules);
    auto& wizard = shop.wizard();
    // goOn() names what the current step lacks and stays there: first the messenger, then the
    // source, later the destinations. Each error goes when its cause is dealt with.
    wizard.goOn();
    QCOMPARE(wizard.error(), "اول یه پیام‌رسان انتخاب کن.");
    wizard.pickSourcePlatform("telegram");
    QVERIFY(wizard.error().isEmpty());
    wizard.goOn();
    QCOMPARE(wizard.error(), "یه چت به‌عنوان منبع انتخاب کن.");
    wizard.toggleSource(shop.free("telegram"));
    wizard.goOn();
    QCOMPARE(wizard.step(), AutosendWizard::Destinations);
    // Steps count from 0. The first one is done and can be reached; the third can't as long as
    // there is no destination.
    QVERIFY(wizard.canReach(0) && !wizard.canReach(2));
    wizard.goOn();
    QCOMPARE(wizard.error(), "حداقل یه مقصد انتخاب کن.");

    // When something is missing, the wizard goes to the step where it is missing, and sends
    // nothing.
    wizard.goToStep(AutosendWizard::Options);
    // The outcome is an empty one, because the wizard itself shows the error at the step
    // concerned.
    QCOMPARE(await(shop.autosend->save()), Outcome());
    QCOMPARE(wizard.step(), AutosendWizard::Destinations);
    QVERIFY(!wizard.error().isEmpty() && shop.service().requests(Shop::create).isEmpty());

    // Choosing the messenger once more clears the sources and the chat for reports.
    shop.setUp();
    wizard.pickSourcePlatform("telegram");
    QVERIFY(wizard.setup().sources.isEmpty() && !wizard.setup().statusChat);
}

void AutosendWizardTest::keepsWithinTheLimits_data()
{
    QTest::addColumn<Targets>("targets");
    QTest::addColumn<QString>("error");
    // Reaches the limit for all messengers together exactly: 100 + 50 = 150.
    QTest::newRow("all") << Targets { { "bale", 100 }, { "whatsapp", 50 } } << QString();
    // Breaks only the common limit: 151 in all, while the 51 from WhatsApp are still within its
    // own limit of 60.
    QTest::newRow("one too many") << Targets {
        { "bale", 100 }, { "whatsapp", 51 }
    } << "حداکثر ۱۵۰ مقصد می‌شه انتخاب کرد؛ الان ۱۵۱ تا انتخاب شده.";
    QTest::newRow("of a messenger") << Targets {
        { "whatsapp", 61 }
    } << "از واتساپ حداکثر ۶۰ مقصد می‌شه انتخاب کرد؛ الان ۶۱ تا انتخاب شده.";
    // A messenger without a limit of its own falls back to 50.
    QTest::newRow("of an unknown one") << Targets {
        { "gap", 51 }
    } << "از گپ حداکثر ۵۰ مقصد می‌شه انتخاب کرد؛ الان ۵۱ تا انتخاب شده.";
}

void AutosendWizardTest::keepsWithinTheLimits()
{
    QFETCH(Targets, targets);
    AutosendState state;
    auto setup = newSetup();
    setup.platform = "telegram";
    // The source is there so that an error can come only from the destinations.
    setup.sources = { withPlatform({ .name = "telegram" }, { .id = 1 }) };
    for (auto target = targets.begin(); target != targets.end(); ++target) {
        state.platforms.append({ .name = target.key(), .status = true });
        // The ids are kept apart by the messenger's place: the first gets 1000, 1001 and so on,
        // the second 2000 and up, and none meets the source, which is 1. This works for up to 1000
        // chats each.
        for (int i = 0; i < target.value(); ++i)
            setup.destinations.append(
                withPlatform(state.platforms.last(), { .id = 1000 * state.platforms.size() + i }));
    }
    AutosendWizard wizard(state);
    wizard.open(setup);
    wizard.goToStep(AutosendWizard::Destinations);
    // The limits are checked when the step is left, so the setup may go beyond them until then.
    wizard.goOn();
    QTEST(wizard.error(), "error");
}

void AutosendWizardTest::keepsChatsApart()
{
    Shop shop;
    shop.autosend->startNew();
    auto& wizard = shop.wizard();
    // A reference, so that each check reads the setup as it is after the latest change.
    const auto& setup = wizard.setup();
    wizard.pickSourcePlatform("telegram");

    // A chat that another rule uses can't be a source, and another rule's source can't be used at
    // all.
    const auto used = shop.rule(21).destinations().first().id;
    const auto source = shop.rule(21).sources().first().id;
    // Three refusals in a row: a destination of rule 21 as a source, then its source as a
    // destination and as the chat for reports. The setup has to stay empty after all of them.
    wizard.toggleSource(used);
    wizard.targets()->choose(source, true);
    wizard.chooseStatusChat(source);
    QVERIFY(setup.sources.isEmpty() && setup.destinations.isEmpty() && !setup.statusChat);

    // A chat has only one role in a rule. Made a source, it is no longer a destination.
    const auto chat = shop.free("telegram");
    wizard.targets()->choose(chat, true);
    // The roles don't give way alike. A destination can't become the chat for reports, but making
    // a chat the source takes it out of either of the other roles.
    wizard.chooseStatusChat(chat);
    QVERIFY(!setup.statusChat);
    wizard.toggleSource(chat);
    QVERIFY(setup.isSource(chat) && !setup.isDestination(chat));
    // Pressed a second time, the source is given up, and the chat is free for reports.
    wizard.toggleSource(chat);
    wizard.chooseStatusChat(chat);
    QVERIFY(setup.isStatusChat(chat));
    wizard.toggleSource(chat);
    QVERIFY(setup.isSource(chat) && !setup.statusChat);
}

void AutosendWizardTest::takesSourcesUpToTheLimit()
{
    Shop shop;
    shop.autosend->startNew();
    auto& wizard = shop.wizard();
    wizard.pickSourcePlatform("telegram");
    // freeChat() passes over the sources chosen so far, so each round adds another chat.
    for (int i = 0; i < 3; ++i)
        wizard.toggleSource(shop.free("telegram"));
    QVERIFY(wizard.error().isEmpty());
    // The fourth is refused: the count stays at three, and the error names the limit.
    wizard.toggleSource(shop.free("telegram"));
    QCOMPARE(wizard.setup().sources.size(), 3);
    QVERIFY(wizard.error().contains("۳"));
}

void AutosendWizardTest::replacesTheOnlySource()
{
    Shop shop(Shop::withOneRule);
    shop.autosend->startEdit();
    QVERIFY(!shop.wizard().takesSeveralSources());
    const auto chat = shop.free("telegram");
    // With a limit of one, a press on another chat replaces the source instead of being refused.
    shop.wizard().toggleSource(chat);
    QCOMPARE(shop.wizard().setup().sources.size(), 1);
    QVERIFY(shop.wizard().setup().isSource(chat));
    // This user may have only one rule.
    shop.autosend->cancelWizard();
    // Does nothing, as there is no room for another rule.
    shop.autosend->startNew();
    QVERIFY(!shop.wizard().isOpen() && !shop.autosend->room().canAdd);
}

void AutosendWizardTest::namesSourcesBeyondTheLimit()
{
    // The rule has two sources from a time when it could have more than one.
    Shop shop;
    // The next load brings a limit of one source, while rule 21 still has two.
    shop.service().next(
        Shop::list, Fault::changed({ { "data", { { "limits", { { "sources", 1 } } } } } }));
    await(shop.autosend->load());
    shop.autosend->startEdit();
    auto& wizard = shop.wizard();
    wizard.goToStep(AutosendWizard::Options);
    const auto idle = shop.rule(21).sources().last();
    // The status leaves out the source beyond the limit, as nothing is sent from it.
    QVERIFY(!shop.autosend->statusText().contains(idle.title));
    // The save stops in the wizard: it leads back to the sources, names the limit, and no PUT goes
    // out.
    QVERIFY(!await(shop.autosend->save()).isSuccessful);
    QCOMPARE(wizard.step(), AutosendWizard::Source);
    QVERIFY(wizard.error().contains("۱") && shop.service().requests("PUT *").isEmpty());
    // One source less brings the rule within the limit, and the same save goes through.
    wizard.toggleSource(wizard.setup().sources.last().id);
    QVERIFY(await(shop.autosend->save()).isSuccessful);
}

void AutosendWizardTest::listsDestinations()
{
    Shop shop(Shop::withoutRules);
    auto& targets = *shop.wizard().targets();
    // Returns a copy of the messenger's row as it is at the time of the call, so it is called
    // again after each change. The messenger has to be among the rows, because the result of the
    // search is used without a check for the end.
    const auto rowOf = [&targets](const QString& platform) {
        const auto& rows = static_cast<RowModel<AutosendTargetRow>*>(targets.rows())->rows();
        return *std::ranges::find_if(rows, [&](const AutosendTargetRow& row) {
            return row.face.platform == platform && row.kind == AutosendTarget::Messenger;
        });
    };
    // Messengers with few chats are unfolded at first, and one whose sending is paused offers none.
    QVERIFY(rowOf("eitaa").isOpen && !rowOf("telegram").isOpen);
    QVERIFY(!rowOf("rubika").isUsable);
    QCOMPARE(rowOf("rubika").subtitle, "ارسال پیام متوقف است");

    targets.choose(shop.free("eitaa"), true);
    // One of three chats is chosen, so the box is neither empty nor full.
    QCOMPARE(rowOf("eitaa").ticks, Qt::PartiallyChecked);
    QCOMPARE(rowOf("eitaa").subtitle, "۱ از ۳ انتخاب شده، حداکثر ۱۰۰");
    targets.setSearch(" NAARVAN ");
    QCOMPARE(targets.rows()->rowCount(), 3);
    // Places on Instagram are found by the word that they show.
    targets.setSearch("ریلز");
    QCOMPARE(targets.rows()->rowCount(), 3);
    // During a search, choosing all takes only the chats that it has found.
    targets.setSearch("کودک");
    // One chat was chosen before and the search adds one more, which makes 2 of 3. The box is full
    // all the same, since during a search it counts only the chats found. The next toggle takes
    // back just the found one.
    targets.toggleAll("eitaa");
    QCOMPARE(rowOf("eitaa").ticks, Qt::Checked);
    QCOMPARE(rowOf("eitaa").subtitle, "۲ از ۳ انتخاب شده، حداکثر ۱۰۰");
    targets.toggleAll("eitaa");
    QCOMPARE(rowOf("eitaa").subtitle, "۱ از ۳ انتخاب شده، حداکثر ۱۰۰");
    targets.setSearch("ققنوس");
    QCOMPARE(targets.noMatch(), "چتی با «ققنوس» پیدا نشد");
    targets.setSearch({});
    // A messenger that is only partly chosen is filled up first. Once it is full, the next toggle
    // empties it.
    targets.toggleAll("eitaa");
    targets.toggleAll("telegram");
    QCOMPARE(rowOf("eitaa").ticks, Qt::Checked);
    QVERIFY(targets.chosen() > 30);
    targets.toggleAll("eitaa");
    QCOMPARE(rowOf("eitaa").ticks, Qt::Unchecked);
}

void AutosendWizardTest::choosesOnlyWhatIsListed()
{
    // Built without a service, so that the list holds just these two chats, which differ only in
    // their type.
    AutosendState state;
    state.platforms = { { .name = "telegram",
        .status = true,
        .chats = { { .id = 1, .type = "group" }, { .id = 2, .type = "supergroup" } } } };
    AutosendWizard wizard(state);
    wizard.open();
    // Takes the group and leaves the supergroup out, although both belong to a messenger that is
    // connected.
    wizard.targets()->toggleAll("telegram");
    QVERIFY(wizard.setup().isDestination(1) && !wizard.setup().isDestination(2));

    // A rule that already sends to such a chat can still give it up.
    auto setup = newSetup();
    setup.destinations = { withPlatform(state.platforms[0], state.platforms[0].chats[1]) };
    wizard.open(setup);
    QCOMPARE(wizard.targets()->rows()->rowCount(), 4);
    wizard.targets()->choose(2, false);
    QVERIFY(wizard.setup().destinations.isEmpty());
}

void AutosendWizardTest::keepsWhatCanNotBeOffered()
{
    Shop shop;
    // The rule as it would be sent now. At the end everything except the one changed option has to
    // equal it.
    const auto before = setupOf(shop.rule(21)).toRequest();
    // For an hour, the service knows nothing of its messengers but Bale, whose bot lost its rights.
    auto platforms = boost::json::array { { { "name", "bale" }, { "status", true },
        { "chats",
            { { { "id", before.chatIds.section(',', 13, 13).toInt() }, { "title", "a" },
                { "type", "group" }, { "can_send", false } } } } } };
    // The one chat in this answer is the rule's 14th destination, as section() counts from 0. The
    // other destinations and the sources are missing from it, and must not be lost from the rule.
    shop.service().next(Shop::list, Fault::changed({ { "data", { { "platforms", platforms } } } }));
    await(shop.autosend->load());
    shop.autosend->startEdit();
    auto& wizard = shop.wizard();
    QCOMPARE(wizard.route().targets, "۴۰ مقصد");

    // The rule's chats can still be given up, and taken again.
    const auto chat = wizard.setup().destinations.last().id;
    wizard.targets()->choose(chat, false);
    QCOMPARE(wizard.setup().destinations.size(), 39);
    wizard.targets()->choose(chat, true);
    const auto source = wizard.setup().sources.last().id;
    // Given up and taken again. The second press has to find a chat that the service no longer
    // lists.
    wizard.toggleSource(source);
    wizard.toggleSource(source);

    wizard.options()->setTextOnly(true);
    QCOMPARE(await(shop.autosend->save()).message, "تغییرات ارسال خودکار ذخیره شد.");
    auto expected = before;
    expected.filters.textOnly = true;
    // Compares the whole request, so a chat or an option that was dropped on the way would show.
    QCOMPARE(fromJson<StoreRequest>(shop.sent("PUT */21")), expected);
    QVERIFY(!shop.autosend->isWizardShown());
}

void AutosendWizardTest::followsWhatChangesElsewhere()
{
    {
        // One of the chosen chats was removed, and the bot may no longer write to another one.
        Shop shop(Shop::withoutRules);
        shop.setUp({ { "bale", 3 } });
        // A copy of the three chats; the wizard's own list shrinks below.
        const auto chosen = shop.wizard().setup().destinations;
        auto platforms = shop.autosend->state().platforms;
        for (auto& platform : platforms) {
            // The first chosen chat disappears, and the second stays but loses the right to send.
            // The third isn't touched.
            platform.chats.removeIf([&](const auto& chat) { return chat.id == chosen[0].id; });
            for (auto& chat : platform.chats)
                chat.canSend = chat.canSend && chat.id != chosen[1].id;
        }
        shop.service().next(
            Shop::list, Fault::changed({ { "data", { { "platforms", toJson(platforms) } } } }));
        await(shop.autosend->load());
        // Only the chat that disappeared is dropped: 3 - 1 = 2.
        QTRY_COMPARE(shop.wizard().setup().destinations.size(), 2);
        // The chat to which the bot may no longer write is still listed, so that it can be given
        // up.
        shop.wizard().targets()->setSearch(chosen[1].title);
        QVERIFY(shop.wizard().targets()->noMatch().isEmpty());
    }
    // An edit takes nothing back that another device has changed since the page was loaded.
    Shop shop;
    // Writes to the same service past the page's controller, and so plays the other device.
    const auto elsewhere = shop.stage.container.read(autosendServiceProvider);
    QVERIFY(await(elsewhere->updateFiltersById(21, { { "delay_seconds", 90 } })));
    shop.autosend->startEdit();
    // The wizard takes up the new delay after it has opened. That isn't a change by the user, so
    // it mustn't count as one.
    QTRY_COMPARE(shop.wizard().setup().filters.delaySeconds, 90);
    QVERIFY(!shop.wizard().isChanged());
    shop.wizard().options()->setTextOnly(true);
    const auto given = shop.wizard().setup().destinations.first().id;
    shop.wizard().targets()->choose(given, false);

    // Another device gives the rule another destination while the wizard is open.
    auto request = setupOf(shop.rule(21)).toRequest();
    // Free for this rule, and known to the service alone once the update below is done: the open
    // wizard hasn't heard of it.
    const auto taken = shop.free("telegram");
    request.chatIds += "," + QString::number(taken);
    request.filters.delaySeconds = 60;
    QVERIFY(await(elsewhere->update(21, request)));
    // From here on only the requests of the save itself are counted.
    shop.service().forgetRequests();
    // The save reads the current rule before it writes. If that fails, it has nothing to join the
    // changes with, so it stops and sends no PUT.
    shop.service().next(Shop::list, Fault::refused(503, "بعداً."));
    QVERIFY(!await(shop.autosend->save()).isSuccessful);
    QCOMPARE(shop.wizard().error(), "بعداً.");
    QVERIFY(shop.service().requests("PUT *").isEmpty());
    // The change arrives but its answer doesn't. The save has to find out that it went well.
    shop.service().next("PUT *", Fault::answerLost());
    QVERIFY(await(shop.autosend->save()).isSuccessful);
    const auto saved = setupOf(shop.rule(21));
    QVERIFY(saved.filters.textOnly);
    // What each side changed has to survive. The wizard still showed 90 seconds, but its user
    // hadn't touched the delay, so the 60 from the other device stay. The text filter and the
    // destination given up come from here, the added destination from there.
    QCOMPARE(saved.filters.delaySeconds, 60);
    QVERIFY(saved.isDestination(taken) && !saved.isDestination(given));
}

void AutosendWizardTest::asksForAnotherReportChat()
{
    Shop shop(Shop::withOneRule);
    auto items = shop.service().data("/api/v1/auto-sends");
    auto rule = toJson(shop.autosend->state().items.first()).as_object();
    // The rule comes without a chat for reports, as if that chat had gone.
    rule["status_chat"] = nullptr;
    shop.service().next(
        Shop::list, Fault::changed({ { "data", { { "items", boost::json::array { rule } } } } }));
    await(shop.autosend->load());
    shop.autosend->startEdit();
    QVERIFY(shop.wizard().isOpen());
    // The rule can be opened for editing all the same. Only the check before saving fails, and it
    // leads to the step where the chat is missing, which has others to offer.
    QVERIFY(!shop.wizard().validate());
    QCOMPARE(shop.wizard().step(), AutosendWizard::Reports);
    QVERIFY(shop.wizard().hasStatusChats());
}

void AutosendWizardTest::staysOpenWhenRefused_data()
{
    QTest::addColumn<Fault>("fault");
    // Both kinds of refusal carry the same words, so the test can compare the wizard's error with
    // one text.
    QTest::newRow("refused") << Fault::refused(422, "نمی‌شه");
    QTest::newRow("declined") << Fault::declined("نمی‌شه");
}

void AutosendWizardTest::staysOpenWhenRefused()
{
    QFETCH(Fault, fault);
    Shop shop;
    // Copied before the edit, to show later that a refused and cancelled change leaves no trace in
    // the rule.
    const auto before = shop.rule(21);
    shop.autosend->startEdit();
    shop.wizard().targets()->toggleAll("bale");
    const auto written = shop.wizard().setup();
    shop.service().next("PUT *", fault);
    QVERIFY(!await(shop.autosend->save()).isSuccessful);
    QVERIFY(shop.wizard().isOpen());
    QCOMPARE(shop.wizard().error(), "نمی‌شه");
    // The refusal mustn't cost the user any input.
    QCOMPARE(shop.wizard().setup(), written);
    shop.autosend->cancelWizard();
    QCOMPARE(setupOf(shop.rule(21)).toRequest(), setupOf(before).toRequest());

    shop.autosend->startNew();
    shop.setUp();
    shop.service().next(Shop::create, fault);
    QVERIFY(!await(shop.autosend->save()).isSuccessful);
    QVERIFY(shop.wizard().isOpen());
    // The service has surely not made the rule, so the next save needn't look for it first.
    shop.service().forgetRequests();
    QVERIFY(await(shop.autosend->save()).isSuccessful);
    QVERIFY(shop.service().requests(Shop::list).isEmpty());
}

void AutosendWizardTest::tellsARefusalAfterThePageWasLeft()
{
    for (const bool isSignedOut : { false, true }) {
        Shop shop;
        shop.autosend->startEdit();
        // The refusal is prepared but held back, so that the page can be left while the save is
        // still waiting.
        shop.service().next("PUT *", Fault::refused(422, "نمی‌شه").held());
        auto saving = shop.autosend->save();
        QVERIFY(shop.service().waitFor("PUT *"));
        // Gives up the test's hold on the controller while its save is running, as leaving the
        // page would.
        shop.autosend.reset();
        if (isSignedOut)
            shop.stage.container.read(authStateProvider)->endSession();
        // The refusal arrives only now, after the page and, in the second round, the session have
        // ended.
        QVERIFY(shop.service().release());
        await(std::move(saving));
        // A user who is still signed in has to hear that the change wasn't saved. After signing
        // out there must be no notice.
        QCOMPARE(shop.stage.notice(), isSignedOut ? "" : "نمی‌شه");
    }
}

void AutosendWizardTest::countsAWordThatWasOnlyTyped()
{
    Shop shop;
    shop.autosend->startNew();
    shop.setUp();
    // Neither a comma nor Return follows, so the word is only a draft. The save has to take it in
    // by itself.
    shop.wizard().options()->skipKeywords()->setDraft("حراج");
    QVERIFY(await(shop.autosend->save()).isSuccessful);
    QCOMPARE(shop.sent(Shop::create).at("filters").at("skip_keywords"),
        Json(boost::json::array { "حراج" }));

    // A word that was typed for a rule that was given up isn't there for the next rule.
    shop.autosend->startNew();
    shop.wizard().options()->skipKeywords()->setDraft("تبلیغ");
    shop.autosend->cancelWizard();
    shop.autosend->startNew();
    QVERIFY(shop.wizard().options()->skipKeywords()->draft().isEmpty());
}

void AutosendWizardTest::neverMakesARuleTwice()
{
    Shop shop;
    shop.autosend->startNew();
    shop.setUp();
    shop.service().next(Shop::create, Fault::answerLost());
    // The rule is made at the service, but the answer is lost. Two refusals, because both saves
    // below look for the rule in the list, and neither may learn whether it is there.
    shop.service().next(Shop::list, Fault::refused(503), 2);
    QCOMPARE(await(shop.autosend->save()).message, lostAnswerToForm().message);
    QVERIFY(shop.wizard().isOpen());
    // As long as nobody can tell whether the rule was made, it isn't made again.
    QVERIFY(!await(shop.autosend->save()).isSuccessful);

    // Meanwhile the user leaves to connect a messenger, and then changes the rule.
    shop.autosend->keepWizard();
    // A new controller reads the rules, and start() then takes up the wizard that was kept,
    // together with the knowledge that its first save had an unknown end.
    shop.open();
    shop.autosend->start();
    shop.wizard().options()->setTextOnly(true);
    // By now the rule can be found, so the later change goes to it as a PUT and not as another
    // create. This PUT breaks off, and the next save sends it again.
    shop.service().next("PUT *", Fault::brokenOff());
    QVERIFY(!await(shop.autosend->save()).isSuccessful);
    QVERIFY(await(shop.autosend->save()).isSuccessful);

    QCOMPARE(shop.service().requests(Shop::create).size(), 1);
    // The three rules of the shop and the new one.
    QCOMPARE(shop.autosend->state().items.size(), 4);
    QVERIFY(shop.rule(shop.autosend->shownId()).filters.textOnly);
    shop.open();
    QCOMPARE(shop.autosend->state().items.size(), 4);
}

void AutosendWizardTest::makesItAgainWhenItWasNotMade()
{
    Shop shop;
    shop.autosend->startNew();
    shop.setUp();
    // This time the request breaks off before the rule is made. The next save doesn't find it in
    // the list, so it may create it, and there is one new rule, not two.
    shop.service().next(Shop::create, Fault::brokenOff());
    QVERIFY(!await(shop.autosend->save()).isSuccessful);
    QVERIFY(await(shop.autosend->save()).isSuccessful);
    QCOMPARE(shop.autosend->state().items.size(), 4);
    QVERIFY(!shop.wizard().isOpen());

    // The user gives a rule up, but the service has made it: the page shows it.
    shop.autosend->startNew();
    shop.setUp();
    shop.service().next(Shop::create, Fault::answerLost());
    // The refusal keeps the save from finding the rule that was made, so the wizard stays open and
    // can be given up.
    shop.service().next(Shop::list, Fault::refused(503));
    QVERIFY(!await(shop.autosend->save()).isSuccessful);
    shop.autosend->cancelWizard();
    // The list is read again after the wizard was cancelled. Four rules were there before, and the
    // one the service had made is the fifth.
    QTRY_COMPARE(shop.autosend->state().items.size(), 5);
}

void AutosendWizardTest::leavesAnOpenWizardAlone()
{
    Shop shop;
    shop.autosend->startEdit();
    shop.wizard().goOn();
    // Gives the wizard a change that a new load could overwrite.
    shop.wizard().targets()->toggleAll("telegram");
    const auto written = shop.wizard().setup();
    await(shop.autosend->load());
    QCOMPARE(shop.wizard().setup(), written);
    // The step counts as well: a load in the background mustn't throw the user back to the
    // beginning.
    QCOMPARE(shop.wizard().step(), AutosendWizard::Destinations);
}

PALINDORVEX_TEST(AutosendWizardTest)
#include "wizard_test.moc"
