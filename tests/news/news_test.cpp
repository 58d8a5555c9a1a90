#include "harness/test.h"
#include "news/desk.h"

using namespace palindorvex;
using namespace palindorvex::news;

/// Watches, sites and found news, in every order of events.
class NewsTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void readsWhatIsLeftOut();
    void countsWhatIsFollowed();
    void showsEverythingOrNothing();
    void tellsWhoDoesNotHaveIt();
    void keepsThePageWhileItReloads();
    void asksForTheTermsBeforeItSwitchesOn();
    void asksForTheTermsBeforeANewWatch();
    void takesBackARefusedSwitch_data();
    void takesBackARefusedSwitch();
    void tellsWhatIsTrueAfterALostAnswer();
    void keepsASwitchThroughAReload();
    void keepsWhatWasSavedWhileItSwitched();
    void readsTheTermsAgainWhenTheyChanged();
    void removesASiteFromAllWatches();
    void searchesWholeStories();
    void pagesThroughTheFoundNews();
    void tellsWhenThereIsNoRoomForAWatch();
    void showsTheIntroductionOnce();
};

namespace {

constexpr auto watchesPath = "GET /api/v1/news/watches";
constexpr auto historyPath = "GET /api/v1/news/history";

template <class Record> Record read(const char* json) { return fromJson<Record>(parseJson(json)); }

}

void NewsTest::readsWhatIsLeftOut()
{
    const auto watch = read<NewsWatch>(R"({"id":12.0,"title":"a"})");
    QCOMPARE(watch, (NewsWatch { .id = 12, .title = "a" }));
    const auto readingNone = read<NewsWatch>(R"({"id":1,"title":"","sources":[]})");
    QVERIFY(!watch.sources && readingNone.sources);
    const Json nameless { { "title", "a" } };
    QVERIFY_THROWS_EXCEPTION(ParseError, fromJson<NewsWatch>(nameless));

    NewsUserFeed feed { .url = "https://www.www.x.example/rss" };
    QCOMPARE(feed.host(), "www.x.example");
    feed.url = "not an address";
    QCOMPARE(feed.host(), "");

    // In these fields, only the JSON value `true` counts as true.
    const auto optional = read<NewsLegalStatus>(R"({"version":"3","required":"true"})");
    const auto due = read<NewsLegalStatus>(R"({"version":"3","required":true,"accepted":"true"})");
    const auto nothing = read<NewsLegalStatus>(R"({"required":true})");
    QVERIFY(due.needsAcceptance() && !optional.needsAcceptance() && !nothing.needsAcceptance());

    // An empty list stands for an empty object, and whatever makes no sense in a list is left out.
    const auto all = read<NewsWatchesResult>(R"({"watches":[5,{"id":1,"title":"a"},"b"],
        "message":{"presets":[],"placeholders":{"{b}":"2","{a}":"1"}}})");
    QCOMPARE(all.watches.size(), 1);
    QCOMPARE(all.message.placeholders, (NewsTexts { { "{b}", "2" }, { "{a}", "1" } }));
    QCOMPARE(fromJson<NewsWatchesResult>(boost::json::array()).limits, NewsLimits());
    const auto suggestion
        = read<NewsSuggestion>(R"({"title":" a ","keywords":[1," b ",""],"exact_words":"true"})");
    QCOMPARE(suggestion, (NewsSuggestion { .title = "a", .keywords = { "b" } }));
}

void NewsTest::countsWhatIsFollowed()
{
    NewsState state;
    QVERIFY(state.canAddWatch());
    state.sources = QList<NewsSource>(5);
    state.watches = { { .id = 1, .sources = QStringList { "a", "b" } },
        { .id = 2, .sources = QStringList { "b", "c" } }, { .id = 3, .isActive = false } };
    QCOMPARE(state.followedSources(), 3);
    state.watches.last().isActive = true;
    QCOMPARE(state.followedSources(), 5);

    QVERIFY(!state.canAddWatch());
    state.limits.watches = -1;
    QVERIFY(state.canAddWatch());
}

void NewsTest::showsEverythingOrNothing()
{
    Stage stage;
    stage.signIn();
    const auto news = stage.container.read(newsControllerProvider);
    stage.service.next("GET /api/v1/chats", Fault::brokenOff(), StandIn::always);
    await(news->load());
    QVERIFY(!news->isLoaded() && news->canRetry());
    QCOMPARE(news->error(), "اتصال برقرار نشد؛ دوباره امتحان کن.");

    stage.service.clearFaults();
    await(news->load());
    QVERIFY(news->isLoaded() && news->error().isEmpty());
    QTRY_COMPARE(news->watches()->rowCount(), 3);
}

void NewsTest::tellsWhoDoesNotHaveIt()
{
    Stage stage;
    stage.signIn("09121230000");
    const auto news = stage.container.read(newsControllerProvider);
    await(news->load());
    QVERIFY(!news->isLoaded() && !news->canRetry() && !news->error().isEmpty());
}

void NewsTest::keepsThePageWhileItReloads()
{
    Desk desk;
    desk.service().next(watchesPath, Fault::refused(503));
    auto loading = desk.news->load();
    QVERIFY(desk.news->isLoading() && desk.news->isLoaded());
    await(std::move(loading));
    QVERIFY(desk.news->isLoaded() && !desk.news->error().isEmpty());
    QCOMPARE(desk.news->state().watches.size(), 3);
}

void NewsTest::asksForTheTermsBeforeItSwitchesOn()
{
    Desk desk(false);
    auto* terms = desk.news->terms();
    constexpr auto toggle = "POST /api/v1/news/watches/33/toggle";

    auto refused = desk.news->toggle(33, true);
    QVERIFY(terms->isAsking());
    terms->decline();
    QCOMPARE(await(std::move(refused)), Outcome());
    QVERIFY(desk.service().requests(toggle).isEmpty());

    auto accepted = desk.news->toggle(33, true);
    QVERIFY(!terms->canAccept());
    desk.acceptTerms();
    QVERIFY(await(std::move(accepted)).isSuccessful && !terms->isAsking());
    QVERIFY(desk.news->state().watch(33)->isActive);
    // Switching off needs no accepted terms, and whoever has accepted them isn't asked again.
    QVERIFY(await(desk.news->toggle(33, false)).isSuccessful);
    QVERIFY(await(desk.news->toggle(33, true)).isSuccessful);
}

void NewsTest::asksForTheTermsBeforeANewWatch()
{
    Desk desk(false);
    int wanted = 0;
    connect(desk.news.get(), &NewsController::watchWanted, this, [&wanted] { ++wanted; });
    desk.news->newWatch();
    desk.news->terms()->decline();
    desk.news->newWatch();
    QVERIFY(desk.news->terms()->isAsking());
    desk.acceptTerms();
    QTRY_COMPARE(wanted, 1);
}

void NewsTest::takesBackARefusedSwitch_data()
{
    QTest::addColumn<Fault>("fault");
    QTest::addColumn<QString>("words");
    QTest::newRow("refused") << Fault::refused(422, "نمی‌شه") << "نمی‌شه";
    QTest::newRow("without words")
        << Fault::answered(Json { { "status", false } }, 422) << "کوروان باز نشد.";
    QTest::newRow("declined") << Fault::declined("") << "کوروان باز نشد.";
    QTest::newRow("not available")
        << Fault::answered(Json(), 403) << "کوروان هنوز برای حسابت فعال نشده.";
    QTest::newRow("unreadable") << Fault::answered(Json { { "status", true }, { "data", "x" } })
                                << unexpectedFailure().message;
    QTest::newRow("not quite true")
        << Fault::answered(Json { { "status", "true" } }) << unexpectedFailure().message;
    QTest::newRow("no answer") << Fault::brokenOff() << "اتصال برقرار نشد؛ دوباره امتحان کن.";
}

void NewsTest::takesBackARefusedSwitch()
{
    QFETCH(Fault, fault);
    Desk desk;
    desk.service().next("POST /api/v1/news/watches/31/toggle", fault);
    desk.news->switchWatch(31, false);
    QVERIFY(!desk.news->state().watch(31)->isActive);
    QTRY_VERIFY(desk.news->busy().isEmpty());
    QVERIFY(desk.news->state().watch(31)->isActive);
    QTRY_VERIFY(!desk.stage.notice().isEmpty());
    QTEST(desk.stage.notice(), "words");
}

/// The service makes each change, but its answer is lost.
void NewsTest::tellsWhatIsTrueAfterALostAnswer()
{
    Desk desk;
    desk.service().next("POST */toggle", Fault::answerLost());
    QVERIFY(await(desk.news->toggle(31, false)).isSuccessful);
    QVERIFY(!desk.news->state().watch(31)->isActive);
    const auto limits = desk.news->state().limits;
    desk.service().next("DELETE *", Fault::answerLost(), 2);
    QVERIFY(await(desk.news->deleteWatch(31)).isSuccessful);
    QVERIFY(!desk.news->state().watch(31));
    QCOMPARE(desk.news->state().limits, limits);
    const auto feed = desk.news->state().feeds.first().id;
    desk.service().next("PATCH *", Fault::answerLost());
    QVERIFY(await(desk.news->renameFeed(feed, "نام من")).isSuccessful);
    QCOMPARE(desk.news->state().feeds.first().label, "نام من");
    QVERIFY(await(desk.news->deleteFeed(feed)).isSuccessful);
    QVERIFY(desk.news->state().feeds.value(0).id != feed);
}

void NewsTest::keepsASwitchThroughAReload()
{
    Desk desk;
    desk.service().next(watchesPath, Fault::none().held());
    auto loading = desk.news->load();
    QVERIFY(desk.service().waitFor(watchesPath, 2));
    desk.service().next("POST /api/v1/news/watches/31/toggle", Fault::none().held());
    auto switching = desk.news->toggle(31, false);
    QVERIFY(desk.service().waitFor("POST /api/v1/news/watches/31/toggle"));
    QVERIFY(desk.service().release());
    await(std::move(loading));
    QVERIFY(!desk.news->state().watch(31)->isActive);

    // A list that was asked for before the change and answered after it is asked for once more.
    desk.service().next(watchesPath, Fault::none().held());
    loading = desk.news->load();
    QVERIFY(desk.service().waitFor(watchesPath, 3));
    QVERIFY(desk.service().release());
    QVERIFY(await(std::move(switching)).isSuccessful);
    QVERIFY(desk.service().release());
    await(std::move(loading));
    QVERIFY(!desk.news->state().watch(31)->isActive);
    QCOMPARE(desk.service().requests(watchesPath).size(), 4);
}

void NewsTest::keepsWhatWasSavedWhileItSwitched()
{
    Desk desk;
    desk.service().next("POST */toggle", Fault::none().held());
    auto switching = desk.news->toggle(31, false);
    QVERIFY(desk.service().waitFor("POST */toggle"));
    QVERIFY(await(desk.news->save({ { "title", "تازه" } }, 31)));
    QVERIFY(desk.service().release());
    QVERIFY(await(std::move(switching)).isSuccessful);
    QCOMPARE(desk.news->state().watch(31)->title, "تازه");
}

void NewsTest::readsTheTermsAgainWhenTheyChanged()
{
    Desk desk(false);
    auto* terms = desk.news->terms();
    const auto version = terms->version();
    // The user has accepted an old version, which the service no longer takes.
    terms->setStatus(NewsLegalStatus { "old", true, true });
    const auto outcome = await(desk.news->toggle(33, true));
    QVERIFY(outcome.message.startsWith("شرایط کوروان تغییر کرده است."));
    QCOMPARE(terms->version(), version);

    auto again = desk.news->toggle(33, true);
    QVERIFY(terms->isAsking());
    QCOMPARE(terms->error(), outcome.message);
    desk.acceptTerms();
    QVERIFY(await(std::move(again)).isSuccessful);
}

void NewsTest::removesASiteFromAllWatches()
{
    Desk desk;
    QVERIFY(await(desk.news->renameFeed(12, " کتاب ")).isSuccessful);
    QCOMPARE(desk.sent("PATCH *"), (Json { { "title", "کتاب" } }));
    QCOMPARE(desk.news->state().feeds[1].title, "کتاب");
    QVERIFY(await(desk.news->renameFeed(12, " ")).isSuccessful);
    QCOMPARE(desk.sent("PATCH *"), (Json { { "title", nullptr } }));

    QVERIFY(await(desk.news->deleteFeed(12)).isSuccessful);
    QCOMPARE(desk.news->state().limits.feedsUsed, 2);
    for (const auto& watch : desk.news->state().watches)
        QVERIFY(!watch.feedIds.contains(12));
    QVERIFY(await(desk.news->deleteWatch(31)).isSuccessful);
    QCOMPARE(desk.news->state().watches.size(), 2);
}

void NewsTest::searchesWholeStories()
{
    // Searching whole stories needs no accepted terms.
    Desk desk(false);
    QVERIFY(desk.news->offersWholeStory());
    desk.service().next("PATCH /api/v1/news/watches/33", Fault::refused(422));
    QVERIFY(!await(desk.news->searchWholeStory()).isSuccessful);
    QVERIFY(desk.news->state().watch(32)->searchesWholeStory());
    QVERIFY(!desk.news->state().watch(33)->searchesWholeStory());
    QVERIFY(desk.news->offersWholeStory());

    desk.service().forgetRequests();
    QVERIFY(await(desk.news->searchWholeStory()).isSuccessful);
    QCOMPARE(desk.service().requests("PATCH *").size(), 1);
    QCOMPARE(desk.service().requests().last().json(), (Json { { "search_scope", "full" } }));
    QVERIFY(!desk.news->offersWholeStory());
}

void NewsTest::pagesThroughTheFoundNews()
{
    Desk desk;
    auto* found = desk.news->found();
    const auto isQuiet = [found] { return !found->loading().isRunning; };
    found->refresh();
    QTRY_COMPARE(found->rowCount(), 20);
    while (found->hasMore()) {
        found->loadMore();
        QTRY_VERIFY(isQuiet());
    }
    QCOMPARE(found->rowCount(), 74);
    QCOMPARE(desk.service().requests(historyPath).size(), 4);

    // An answer without page numbers is the only page.
    desk.service().next(historyPath, Fault::changed({ { "data", { { "meta", nullptr } } } }));
    found->turnTo(1);
    QTRY_COMPARE(found->rowCount(), 20);
    QVERIFY(!found->hasMore() && found->loading().error.isEmpty());
}

void NewsTest::tellsWhenThereIsNoRoomForAWatch()
{
    Desk desk;
    int wanted = 0;
    connect(desk.news.get(), &NewsController::watchWanted, this, [&wanted] { ++wanted; });
    QVERIFY(await(
        desk.news->save({ { "title", "a" }, { "keywords", boost::json::array { "a" } } }, {})));
    desk.news->newWatch();
    QTRY_COMPARE(desk.stage.notice(),
        "سقف پایش‌هات ۴ تاست؛ برای یه پایش تازه، اول یکی رو حذف کن.");
    QCOMPARE(wanted, 0);

    // The limit may have changed since the page was loaded, so the service is asked again.
    desk.service().next(
        watchesPath, Fault::changed({ { "data", { { "limits", { { "watches", 9 } } } } } }));
    desk.news->newWatch();
    QTRY_COMPARE(wanted, 1);
}

void NewsTest::showsTheIntroductionOnce()
{
    Stage stage;
    stage.signIn();
    const auto news = stage.container.read(newsControllerProvider);
    int wanted = 0;
    connect(news.get(), &NewsController::introWanted, this, [&wanted] { ++wanted; });
    news->start();
    QTRY_COMPARE(wanted, 1);
    const auto intro = stage.container.read(newsIntroProvider);
    QVERIFY(intro->isVisited());
    intro->introDone();
    news->start();
    QTRY_VERIFY(!news->isLoading());
    QCOMPARE(stage.service.requests(watchesPath).size(), 2);
    QCOMPARE(wanted, 1);
    QVERIFY(NewsIntro(stage.container.read(preferencesProvider)).isIntroDone());
}

PALINDORVEX_TEST(NewsTest)
#include "news_test.moc"
