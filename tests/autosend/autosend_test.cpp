/*
 * Drives the autosend controller against a scripted service and checks what it shows, sends and
 * remembers. Most tests build a Shop, queue a fault with next(), change a rule through the
 * controller or its options, and compare the rule with the requests that went out. A held answer
 * waits until release() lets it go, which fixes the order in which answers and changes meet.
 * Resetting shop.autosend stands for leaving the page, and shop.open() for coming back to it.
 */
#include "autosend/shop.h"
#include "harness/test.h"

using namespace palindorvex;
using namespace palindorvex::autosend;

/// Running rules are loaded, switched, changed and deleted in every order of events.
class AutosendTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void readsWhatIsLeftOut();
    void knowsWhatAMessengerCanDo();
    void showsARuleOrTheWizard();
    void keepsTheShownRuleThroughAReload();
    void takesBackWhatIsRefused_data();
    void takesBackWhatIsRefused();
    void tellsWhatIsTrueAfterALostAnswer();
    void savesWhatWasChosenMeanwhile();
    void keepsWhatOthersHaveChanged();
    void savesTheWordThatIsHalfTypedWhenThePageIsLeft();
    void keepsWhatWasSentWhenTheAnswerLacksIt();
    void writesALateAnswerToItsOwnRule();
    void keepsAChangeThroughAReload();
    void switchesOncePerPress();
    void deletesARule();
    void dropsAnswersWhenThePageIsLeft();
    void showsTheIntroductionOnce();
};

namespace {

template <class Record> Record read(const char* json) { return fromJson<Record>(parseJson(json)); }

}

void AutosendTest::readsWhatIsLeftOut()
{
    // Without "limits" in the answer there are none; an empty object means one rule with one
    // source.
    QCOMPARE(read<AutosendListData>("{}").limits, (AutosendLimits { -1, -1 }));
    QCOMPARE(read<AutosendListData>(R"({"limits":{}})").limits, (AutosendLimits { 1, 1 }));

    // Chat 1 is the source and chat 3 the status chat, though both also stand in "chats". Neither
    // counts as a destination, so of the three just chat 2 is left. The options that are a string
    // instead of an object don't spoil the reading.
    const auto rule = read<ShowData>(R"({"id":7,"source_chat":{"id":1,"title":"a","type":"channel",
        "platform_name":"bale","destination_options":"x"},"chats":[
        {"id":1,"title":"a","type":"channel","platform_name":"bale"},
        {"id":2,"title":"b","type":"group","platform_name":"bale"},
        {"id":3,"title":"c","type":"group","platform_name":"bale"}],
        "status_chat":{"id":3,"title":"c","type":"group","platform_name":"bale"}})");
    QCOMPARE(rule.sources().size(), 1);
    QCOMPARE(rule.destinations().size(), 1);
    QVERIFY(!rule.splitLongMessages && rule.filters == AutosendFilters());

    const auto filters = read<AutosendFilters>(
        R"({"delay_seconds":30.0,"blocked_types":["a","b"],"instagram":{"enabled":true}})");
    // A delay written as 30.0 is read as the whole number 30.
    QCOMPARE(filters.delaySeconds, 30);
    QCOMPARE(filters.activeCount(), 3);
    const auto written = toJson(AutosendFilters()).as_object();
    // Default filters still write their quiet hours, but Instagram settings that were not there
    // are not made up.
    QVERIFY(written.contains("quiet_hours") && !written.contains("instagram"));
}

void AutosendTest::knowsWhatAMessengerCanDo()
{
    // Puts the messenger's status and its ability to receive side by side, where either may be
    // unknown.
    const auto canStart
        = [](const char* name, std::optional<bool> status, std::optional<bool> canReceive = {}) {
              return canSelectAutosendSource({ name, status, canReceive });
          };
    QVERIFY(
        canStart("telegram", true) && !canStart("telegram", false) && !canStart("telegram", {}));
    // Once the ability to receive is known, it outweighs the status in both directions.
    QVERIFY(canStart("telegram", false, true) && !canStart("telegram", true, false));
    // For WhatsApp a good status is not enough: the ability to receive has to be stated.
    QVERIFY(!canStart("whatsapp", true) && canStart("whatsapp", true, true));
    QVERIFY(!canStart("splus", true, true));

    const AutosendChat readOnly { .canSend = false };
    const AutosendChat writeOnly { .canReceive = false };
    QVERIFY(canUseChatAsSource("bale", readOnly) && !canUseChatAsSource("bale", writeOnly));
    // These two accept a source that is marked as unable to receive, which Bale refuses.
    QVERIFY(canUseChatAsSource("whatsapp", writeOnly) && canUseChatAsSource("rubika", writeOnly));
    QVERIFY(!canUseChatAsSource("instagram", {}));
    // Bale needs a chat it can send to, while splus accepts one marked as read-only.
    QVERIFY(
        !canUseChatAsDestination("bale", readOnly) && canUseChatAsDestination("splus", readOnly));
}

void AutosendTest::showsARuleOrTheWizard()
{
    Stage stage;
    stage.signIn();
    auto autosend = stage.container.read(autosendControllerProvider);
    QVERIFY(!autosend->isConfigured());
    // The refusal covers one request, so the second load() below gets the ordinary answer.
    stage.service.next(Shop::list, Fault::refused(503));
    await(autosend->load());
    // A failed load leaves the controller unloaded with an error, which the page can tell apart
    // from a list without rules.
    QVERIFY(!autosend->isLoaded() && !autosend->loading().error.isEmpty());
    await(autosend->load());
    QVERIFY(autosend->isLoaded() && !autosend->isWizardShown());
    QCOMPARE(autosend->shownId(), 21);
    // The row model fills a little later than load() returns, hence the waiting comparison.
    QTRY_COMPARE(autosend->rules()->rowCount(), 3);
    QVERIFY(autosend->statusText().contains("۴۰ مقصد"));

    // A page that opens later knows this before it has loaded anything.
    autosend = stage.container.read(autosendControllerProvider);
    QVERIFY(autosend->isConfigured());
    // If this device has forgotten it, what home has loaded tells it.
    stage.container.read(preferencesProvider)->setValue("autosend_configured", false);
    // The answer changes with the stored value, without a load in between.
    QVERIFY(!autosend->isConfigured());
    await(stage.container.read(home::dashboardFeedProvider)->load());
    QVERIFY(autosend->isConfigured());
}

void AutosendTest::keepsTheShownRuleThroughAReload()
{
    Shop shop;
    shop.autosend->select(22);
    // There is no rule 99, so this selection is ignored and 22 stays shown.
    shop.autosend->select(99);
    await(shop.autosend->load());
    QCOMPARE(shop.autosend->shownId(), 22);
    shop.service().next(
        Shop::list, Fault::changed({ { "data", { { "items", boost::json::array() } } } }));
    await(shop.autosend->load());
    // With no rules left the shown id falls back to 0, the wizard takes the place of the rule, and
    // the remembered "configured" is taken back.
    QCOMPARE(shop.autosend->shownId(), 0);
    QVERIFY(shop.autosend->isWizardShown() && !shop.autosend->isConfigured());
}

void AutosendTest::takesBackWhatIsRefused_data()
{
    // Three ways to fail: an error status, an answer that says no, and a body that can't be read.
    // The test runs once for each and expects the same result.
    QTest::addColumn<Fault>("fault");
    QTest::newRow("refused") << Fault::refused(422, "نمی‌شه");
    QTest::newRow("declined") << Fault::declined("نمی‌شه", boost::json::object());
    QTest::newRow("unreadable") << Fault::notJson();
}

void AutosendTest::takesBackWhatIsRefused()
{
    QFETCH(Fault, fault);
    Shop shop;
    auto& options = *shop.autosend->options();
    // The options are filled after the rule is shown. Until they hold rule 21, a press has no rule
    // to belong to.
    QTRY_COMPARE(options.rule(), 21);

    // The 2 makes the fault last for both PATCH requests below, one for filters and one for
    // settings.
    shop.service().next("PATCH *", fault, 2);
    options.setTextOnly(true);
    // The change shows at once, before the service has answered.
    QVERIFY(shop.rule(21).filters.textOnly);
    options.setStatusNotify(true);
    QVERIFY(shop.rule(21).statusNotify);
    // Busy is empty when both saves have ended, so what follows reads the state after the
    // rollback.
    QTRY_VERIFY(shop.autosend->busy().isEmpty());
    QVERIFY(!shop.rule(21).filters.textOnly && !shop.rule(21).statusNotify);
    // Just the refused fields go back. The delay of 30 was not part of the change and has to
    // survive.
    QCOMPARE(shop.rule(21).filters.delaySeconds, 30);
    QVERIFY(!shop.stage.notice().isEmpty());

    shop.service().next("POST *", fault);
    QVERIFY(!await(shop.autosend->toggle(21, false)).isSuccessful);
    QVERIFY(shop.rule(21).status);
    shop.service().next("DELETE *", fault);
    QVERIFY(!await(shop.autosend->destroy(21)).isSuccessful);
    // A rule whose deletion fails stays in the list, so all three are still there.
    QCOMPARE(shop.autosend->state().items.size(), 3);
}

void AutosendTest::tellsWhatIsTrueAfterALostAnswer()
{
    // The service makes each of these changes, but its answer never comes.
    Shop shop;
    shop.service().next("PATCH *", Fault::answerLost(), 2);
    // No answer says that the change was made, so success has to come from what the rule is found
    // to be afterwards.
    QVERIFY(await(shop.autosend->updateFilters(21, { { "text_only", true } })).isSuccessful);
    QVERIFY(shop.rule(21).filters.textOnly);
    QVERIFY(await(shop.autosend->updateSettings(21, { .statusNotify = true })).isSuccessful);
    QVERIFY(shop.rule(21).statusNotify);
    shop.service().next("POST */toggle", Fault::answerLost());
    QVERIFY(await(shop.autosend->toggle(21, false)).isSuccessful);
    QVERIFY(!shop.rule(21).status);
    shop.autosend->startEdit();
    // The first step turned this filter on, so turning it off gives the wizard a real change to
    // save.
    shop.wizard().options()->setTextOnly(false);
    shop.service().next("PUT *", Fault::answerLost());
    QVERIFY(await(shop.autosend->save()).isSuccessful);
    QVERIFY(!shop.wizard().isOpen() && !shop.rule(21).filters.textOnly);
    shop.service().next("DELETE *", Fault::answerLost());
    QVERIFY(await(shop.autosend->destroy(21)).isSuccessful);
    // Rule 21 is gone from the three, although the deletion was not confirmed.
    QCOMPARE(shop.autosend->state().items.size(), 2);

    // The rule was deleted on another device, which this page learns only when its switch is
    // pressed.
    shop.service().next("POST */22/toggle", Fault::refused(404));
    // The test doesn't call load() itself, so toggle() has to find out that the rule is gone. The
    // empty list is queued beforehand for that.
    shop.service().next(
        Shop::list, Fault::changed({ { "data", { { "items", boost::json::array() } } } }));
    QVERIFY(!await(shop.autosend->toggle(22, false)).isSuccessful);
    QVERIFY(!shop.autosend->state().rule(22));
}

void AutosendTest::savesWhatWasChosenMeanwhile()
{
    Shop shop;
    const auto filters = "PATCH */filters";
    // What is chosen while the first save runs goes with the next one, whether the first is refused
    // or not, and even if the page has been left.
    for (const auto& fault : { Fault::none(), Fault::refused(422) }) {
        // The round before has dropped its controller, so each round starts with a new one. The
        // requests are forgotten as well, to let the count below start from nothing.
        shop.open();
        shop.service().forgetRequests();
        shop.service().next(filters, fault.held());
        // The first save is held with a delay of 10. The next three calls are gathered meanwhile:
        // 20, then skip_forwarded, then 40 in place of 20. One more request carries 40 and
        // skip_forwarded together.
        auto first = shop.autosend->updateFilters(21, { { "delay_seconds", 10 } });
        shop.autosend->updateFilters(21, { { "delay_seconds", 20 } });
        shop.autosend->updateFilters(21, { { "skip_forwarded", true } });
        shop.autosend->updateFilters(21, { { "delay_seconds", 40 } });
        QVERIFY(shop.service().waitFor(filters));
        // The list that arrives here still has the old values. The waiting changes are laid over
        // it, so the page keeps showing 40.
        await(shop.autosend->load());
        QCOMPARE(shop.rule(21).filters.delaySeconds, 40);
        QVERIFY(shop.rule(21).filters.skipForwarded);
        // The controller is let go while its first save is still held. The gathered changes must
        // be sent all the same.
        shop.autosend.reset();
        QVERIFY(shop.service().release());
        await(std::move(first));
        QCOMPARE(shop.service().requests(filters).size(), 2);
        QCOMPARE(
            shop.sent(filters), (Json { { "delay_seconds", 40 }, { "skip_forwarded", true } }));
    }
}

void AutosendTest::keepsWhatOthersHaveChanged()
{
    Shop shop;
    auto words = shop.rule(21).filters.skipKeywords;
    const Json colleagues { { "skip_keywords", toJson(words + QStringList { "ممنوع" }) } };
    HttpRequest request { .method = "PATCH", .path = "/api/v1/auto-sends/21/filters" };
    request.body = colleagues;
    // Sent past the controller, so its own copy of the words is now out of date.
    QVERIFY(await(shop.stage.container.read(networkServiceProvider)->send(std::move(request))));

    // With words a and b, the other device has stored a, b and c. This page removes a from what it
    // knows and sends just b. The result must be b and c: the removal counts, and the added word
    // is not lost.
    words.removeFirst();
    QVERIFY(await(shop.autosend->updateFilters(21, { { "skip_keywords", toJson(words) } }))
            .isSuccessful);
    QCOMPARE(shop.rule(21).filters.skipKeywords, words + QStringList { "ممنوع" });
}

void AutosendTest::savesTheWordThatIsHalfTypedWhenThePageIsLeft()
{
    Shop shop;
    // The draft needs a rule to be saved to, so the options must have caught up with the shown
    // one.
    QTRY_COMPARE(shop.autosend->options()->rule(), shop.autosend->shownId());
    shop.autosend->options()->skipKeywords()->setDraft("آزمایشی");
    shop.autosend.reset();
    const auto save = "PATCH /api/v1/auto-sends/21/filters";
    QVERIFY(shop.service().waitFor(save));
    // The words that were there before are sent along, so the draft is looked for inside the whole
    // list.
    QVERIFY(toBytes(shop.sent(save).at("skip_keywords")).contains("آزمایشی"));
}

void AutosendTest::keepsWhatWasSentWhenTheAnswerLacksIt()
{
    Shop shop;
    // The answer says yes but carries no rule, first without "data" and then with an empty one.
    for (const auto& answer : { Json { { "status", true } },
             Json { { "status", true }, { "data", boost::json::object() } } }) {
        shop.service().next("PATCH */filters", Fault::answered(answer));
        // Taking the opposite each time makes both rounds a real change: on in the first, off in
        // the second. That is why the last request sent is false.
        const bool isOn = !shop.rule(21).filters.textOnly;
        QVERIFY(await(shop.autosend->updateFilters(21, { { "text_only", isOn } })).isSuccessful);
        QCOMPARE(shop.rule(21).filters.textOnly, isOn);
        // An empty "data" must not be read as a rule with default filters, which would wipe out
        // the two words.
        QCOMPARE(shop.rule(21).filters.skipKeywords.size(), 2);
    }
    QCOMPARE(shop.sent("PATCH */filters"), (Json { { "text_only", false } }));
    shop.service().next("PATCH */settings", Fault::answered(Json { { "status", true } }));
    QVERIFY(await(shop.autosend->updateSettings(21, { .statusNotify = true })).isSuccessful);
    QVERIFY(shop.rule(21).statusNotify && !shop.rule(21).splitLongCaptions);
    shop.service().next("POST */toggle", Fault::answered(Json { { "status", true } }));
    QVERIFY(await(shop.autosend->toggle(21, false)).isSuccessful);
    QVERIFY(!shop.rule(21).status);
}

void AutosendTest::writesALateAnswerToItsOwnRule()
{
    Shop shop;
    const auto other = shop.rule(22);
    for (const auto& fault : { Fault::none(), Fault::refused(422) }) {
        shop.service().next("PATCH */filters", fault.held());
        auto changing = shop.autosend->updateFilters(21, { { "text_only", true } });
        QVERIFY(shop.service().waitFor("PATCH */21/filters"));
        // While the answer for 21 is held, the page moves to 22 and opens the wizard on it.
        // Neither 22 nor the wizard may pick up anything from that answer.
        shop.autosend->select(22);
        shop.autosend->startEdit();
        QVERIFY(shop.service().release());
        await(std::move(changing));
        QCOMPARE(shop.rule(22).filters, other.filters);
        QCOMPARE(shop.wizard().setup().toRequest(), setupOf(other).toRequest());
        // Otherwise waitFor() in the second round would be content with the request of the first.
        shop.service().forgetRequests();
    }
    // The first round was saved. The refusal in the second goes back to that saved value, which is
    // on, and not to the value from before both rounds.
    QVERIFY(shop.rule(21).filters.textOnly);
}

void AutosendTest::keepsAChangeThroughAReload()
{
    Shop shop;
    shop.service().next(Shop::list, Fault::none().held());
    auto loading = shop.autosend->load();
    // The first list request was made when the shop opened, so this reload is the second.
    QVERIFY(shop.service().waitFor(Shop::list, 2));
    shop.service().next("PATCH *", Fault::none().held());
    auto changing = shop.autosend->updateFilters(21, { { "delay_seconds", 60 } });
    QVERIFY(shop.service().waitFor("PATCH *"));
    // Lets the list go first, as it was held first. It was asked for before the change and does
    // not know the delay of 60.
    QVERIFY(shop.service().release());
    await(std::move(loading));
    QCOMPARE(shop.rule(21).filters.delaySeconds, 60);

    // A list that was requested before the change but comes after it is requested again.
    shop.service().next(Shop::list, Fault::none().held());
    loading = shop.autosend->load();
    // The stale list above was asked for again, which was the third request. This reload is the
    // fourth.
    QVERIFY(shop.service().waitFor(Shop::list, 4));
    // This time the change is let go first, so its answer comes before the list that was requested
    // while it was still running.
    QVERIFY(shop.service().release());
    await(std::move(changing));
    QVERIFY(shop.service().release());
    await(std::move(loading));
    QCOMPARE(shop.rule(21).filters.delaySeconds, 60);
    // One from opening, two reloads, and one repeat for each of the two reloads.
    QCOMPARE(shop.service().requests(Shop::list).size(), 5);
}

void AutosendTest::switchesOncePerPress()
{
    Shop shop;
    shop.autosend->turn(false);
    shop.autosend->turn(false);
    // The second press is ignored while the first is running. The switch reads as on until the
    // service has answered.
    QVERIFY(shop.autosend->isSwitching() && shop.autosend->isOn());
    QTRY_VERIFY(!shop.autosend->isSwitching());
    QVERIFY(!shop.autosend->isOn());
    QCOMPARE(shop.service().requests("POST */toggle").size(), 1);
    QVERIFY(shop.stage.notice().isEmpty());
}

void AutosendTest::deletesARule()
{
    Shop shop(Shop::withOneRule);
    shop.autosend->startEdit();
    QVERIFY(await(shop.autosend->destroy(shop.autosend->shownId())).isSuccessful);
    // The wizard was editing the rule that is now gone. It must turn into an empty one for a new
    // rule, or a save would go to the deleted rule.
    QVERIFY(shop.autosend->isWizardShown() && !shop.wizard().isEditing());
    QCOMPARE(shop.wizard().setup(), newSetup());
    QVERIFY(!shop.autosend->isConfigured());
}

void AutosendTest::dropsAnswersWhenThePageIsLeft()
{
    Shop shop;
    shop.service().next("PATCH *", Fault::refused(422, "نمی‌شه").held());
    // Hands rule 21 to the options directly, so there is no need to wait for them to fill.
    shop.autosend->options()->show(21, {}, {}, {});
    shop.autosend->options()->setTextOnly(true);
    QVERIFY(shop.service().waitFor("PATCH *"));
    shop.service().next(Shop::list, Fault::none().held());
    shop.autosend->refresh();
    QVERIFY(shop.service().waitFor(Shop::list, 2));

    // A sign-out leaves the page and forgets what was remembered.
    const std::weak_ptr left = shop.autosend;
    shop.autosend.reset();
    QVERIFY(await(shop.stage.container.read(logoutProvider)->run()));
    const auto preferences = shop.stage.container.read(preferencesProvider);
    // Lets every held answer come, the refusal and the list alike, now that nobody is there to
    // read them.
    while (shop.service().release()) { }
    // Unfinished requests must not hold on to the controller for good. It may take the event loop
    // a moment to drop it.
    QTRY_VERIFY(left.expired());
    QVERIFY(shop.stage.notice().isEmpty());
    // The value is removed altogether, so the next user doesn't find even a false.
    QVERIFY(!preferences->value("autosend_configured").isValid());
}

void AutosendTest::showsTheIntroductionOnce()
{
    {
        Shop shop(Shop::withoutRules);
        QVERIFY(shop.autosend->isIntroDue());
        shop.autosend->introDone();
        shop.open();
        QVERIFY(!shop.autosend->isIntroDue());
    }
    Shop shop(Shop::withOneRule);
    QVERIFY(await(shop.autosend->destroy(shop.autosend->shownId())).isSuccessful);
    // Nobody called introDone() here. Having had a rule is enough, even after the last one is
    // deleted.
    QVERIFY(!shop.autosend->isIntroDue());
}

PALINDORVEX_TEST(AutosendTest)
#include "autosend_test.moc"
