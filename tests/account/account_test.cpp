/*
 * Runs the account's controller and service against scripted answers and checks the state that is
 * left. The tests build a Stage, sign in, read a provider from its container, queue an answer with
 * service.next and await the call that meets it. An answer that is held stays on its way until
 * release, so that a test can change something between the request and its answer. The store type
 * is set through StoreConfig's static functions and not in the container, so tests that change it
 * put Web back with a scope guard.
 */
#include "config/store_config.h"
#include "core/startup/logout.h"
#include "features/account/base_controller.h"
#include "harness/stage.h"
#include "harness/test.h"

using namespace palindorvex;
using account::BaseController;
using account::Chart;

class AccountTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void loadsTheAccountAndItsCharts();
    void keepsTheOldFiguresWhenRefused();
    void keepsWhatChangedWhileItLoaded();
    void fillsNothingInAfterASignOut();
    void asksForWholeNumbersInStatistics();
    void signsDevicesOut();
    void hidesTelegramWhereTheStoreWantsIt();
};

void AccountTest::loadsTheAccountAndItsCharts()
{
    Stage stage;
    stage.signIn();
    const auto account = stage.container.read(account::baseControllerProvider);
    // The object is a copy, so the edits below reach just the answer that is queued from it.
    auto summary = stage.service.data("/api/v1/me").as_object();
    // The days come in the service's order, not in that of their names.
    summary["normal_stats"] = { { "1405/01/02", 3 }, { "1404/12/29", 0 }, { "1405/01/01", 2.5 } };
    summary["notifications_count"] = 3.9;
    // A missing average is no error: the state is expected to show 4.7 then.
    summary.erase("avg_rating");
    stage.service.next(
        "GET /api/v1/me", Fault::answered({ { "message", "" }, { "data", summary } }));

    // The task is kept instead of awaited at once, because the running flag can be seen only
    // before the answer is in.
    auto loading = account->base();
    QVERIFY(account->loading().isRunning);
    QVERIFY(await(std::move(loading)).isSuccessful);

    const auto& state = account->state();
    QVERIFY(!account->loading().isRunning && account->loading().isLoaded);
    QCOMPARE(state.user.phone, StandIn::phone);
    // A chart pairs a day's place with its count. 1405/01/02 comes first and gets place 0,
    // 1404/12/29 gets 1, and the 2.5 of 1405/01/01 is cut to 2.
    const Chart expected { { 0, 3 }, { 1, 0 }, { 2, 2 } };
    QCOMPARE(state.normalStats, expected);
    QCOMPARE(state.scheduledStats.size(), 7);
    QCOMPARE(state.notificationsCount, 3);
    QCOMPARE(state.avgRating, 4.7);
    QVERIFY(platform::findRow(state.platforms, "telegram"));
}

void AccountTest::keepsTheOldFiguresWhenRefused()
{
    Stage stage;
    stage.signIn();
    const auto account = stage.container.read(account::baseControllerProvider);
    // Fills the state first, so that a refusal has figures that it could wrongly wipe out.
    await(account->base());
    const auto before = account->state();

    // Taking in the data of this refusal would empty the list of messengers and the user.
    const Json nobody { { "platforms", Json(boost::json::array()) }, { "user", nullptr } };
    for (const auto& fault :
        { Fault::declined("حساب شما بسته است."), Fault::declined("حساب شما بسته است.", nobody) }) {
        stage.service.next("GET /api/v1/me", fault);
        QCOMPARE(await(account->base()), (Outcome { false, "حساب شما بسته است." }));
        QCOMPARE(account->loading().error, "حساب شما بسته است.");
        QCOMPARE(account->state(), before);
    }
    // This answer is no refusal, but its min_version is null. It must be dropped as a whole, with
    // the general message instead of one from the service.
    stage.service.next(
        "GET /api/v1/me", Fault::changed({ { "data", { { "min_version", nullptr } } } }));
    QCOMPARE(await(account->base()).message, unexpectedFailure().message);
    QCOMPARE(account->state(), before);
}

void AccountTest::keepsWhatChangedWhileItLoaded()
{
    Stage stage;
    stage.signIn();
    const auto account = stage.container.read(account::baseControllerProvider);
    // Builds an answer in which just the given messengers are listed, all of them linked.
    const auto linked = [](const QStringList& names) {
        boost::json::array rows;
        for (const auto& name : names)
            rows.push_back({ { "name", name.toStdString() }, { "status", true } });
        return Fault::changed({ { "data", { { "platforms", rows }, { "has_messages", false } } } });
    };
    stage.service.next("GET /api/v1/me", linked({ "bale", "telegram" }).held());
    auto loading = account->base();
    // The request has to be out before the messenger is removed. Otherwise its answer wouldn't be
    // outdated.
    QVERIFY(stage.service.waitFor("GET /api/v1/me"));

    account->removePlatform("bale");
    // The held answer still names bale and telegram. This one, with telegram alone, is there for a
    // further request, and in the end one messenger may be left: bale must not come back.
    stage.service.next("GET /api/v1/me", linked({ "telegram" }));
    QVERIFY(stage.service.release());
    QVERIFY(await(std::move(loading)).isSuccessful);
    QCOMPARE(account->state().platforms.size(), 1);
}

void AccountTest::fillsNothingInAfterASignOut()
{
    Stage stage;
    stage.signIn();
    const auto account = stage.container.read(account::baseControllerProvider);
    StoreConfig::setType(StoreType::Bazaar);
    StoreConfig::setExistingTelegramPlatforms({});
    const auto restore = qScopeGuard([] { StoreConfig::setType(StoreType::Web); });
    const auto logout = stage.container.read(logoutProvider);
    // The star lets one pattern hold the answers to both calls below, the account and its
    // sessions.
    stage.service.next("GET /api/v1/*", Fault::none().held(), 2);

    auto loading = account->base();
    auto listing = account->sessions();
    QVERIFY(stage.service.waitFor("GET /api/v1/*", 2));
    // Both answers come while the sign-out is still at work.
    auto leaving = logout->run();
    // Two answers are held, and one release lets one of them go.
    QVERIFY(stage.service.release() && stage.service.release());
    await(std::move(loading));
    await(std::move(listing));
    await(std::move(leaving));

    // An answer that arrives late must leave no trace: the state equals a new one, telegram stays
    // hidden, and neither preference has a value.
    QCOMPARE(account->state(), account::BaseState());
    QVERIFY(StoreConfig::hidesPlatform("telegram"));
    const auto preferences = stage.container.read(preferencesProvider);
    QVERIFY(!preferences->value("notifications_count").isValid());
    QVERIFY(!preferences->value("bazaar_unrestricted").isValid());
}

void AccountTest::asksForWholeNumbersInStatistics()
{
    Stage stage;
    stage.signIn();
    const auto account = stage.container.read(account::baseServiceProvider);
    // The count of the second day is the part that varies: a whole number first, then a fraction
    // type.
    const auto answer = [](const Json& count) {
        return Fault::answered({ { "message", "" },
            { "data", { { "stats", { { "1405/01/01", 1 }, { "1404/01/01", count } } } } } });
    };

    stage.service.next("POST /api/v1/me/stats", answer(2));
    const auto whole = await(account->stats("auto", 2));
    QVERIFY(whole);
    // The days come in the service's order here, too.
    QCOMPARE(whole->data.stats.counts, QList<int>({ 1, 2 }));

    // 2.0 is a floating-point number in JSON terms, and the statistics refuse it even though its
    // value is whole. The account's own figures are more lenient and cut 3.9 to 3.
    stage.service.next("POST /api/v1/me/stats", answer(2.0));
    QVERIFY(!await(account->stats("auto", 2)));
}

void AccountTest::signsDevicesOut()
{
    Stage stage;
    stage.signIn();
    const auto account = stage.container.read(account::baseControllerProvider);
    await(account->sessions());
    const auto devices = account->state().sessions;
    // With more than two devices, some other device is left after one is signed out, so
    // deleteOtherSessions still has work to do.
    QVERIFY(devices.size() > 2);
    // This is a copy, so its id stays usable after the controller's list has changed.
    const auto other = *std::ranges::find(devices, false, &account::Session::isCurrent);

    stage.service.next(
        "GET /api/v1/me/tokens", Fault::declined("فعلاً نه.", Json(boost::json::array())));
    await(account->sessions());
    QCOMPARE(account->sessionsLoading().error, "فعلاً نه.");
    stage.service.next("DELETE /api/v1/me/tokens/*", Fault::declined("این دستگاه بسته نشد."));
    QCOMPARE(await(account->deleteSession(other.id)).message, "این دستگاه بسته نشد.");
    // Covers both refusals above: neither the declined list nor the declined sign-out may change
    // the devices.
    QCOMPARE(account->state().sessions, devices);

    // A list that was asked for before the sign-out still has the device.
    stage.service.next("GET /api/v1/me/tokens", Fault::none().held());
    auto listing = account->sessions();
    // The third request is the held one. The first load and the declined one were counted before
    // it.
    QVERIFY(stage.service.waitFor("GET /api/v1/me/tokens", 3));
    auto ending = account->deleteSession(other.id);
    // The device is marked as busy under its id while its sign-out runs.
    QCOMPARE(account->busy(), QStringList("session:" + QString::number(other.id)));
    QVERIFY(await(std::move(ending)).isSuccessful);
    QVERIFY(stage.service.release());
    await(std::move(listing));
    // The late list must not bring the device back, so there is one fewer than at the start.
    QCOMPARE(account->state().sessions.size(), devices.size() - 1);

    stage.service.next("DELETE /api/v1/me/tokens/others", Fault::declined("نشد."));
    QCOMPARE(await(account->deleteOtherSessions()).message, "نشد.");
    // The fault was used up by the call before, so the same call now succeeds.
    QVERIFY(await(account->deleteOtherSessions()).isSuccessful);
    QCOMPARE(account->state().sessions.size(), 1);
    QVERIFY(account->state().sessions.first().isCurrent);
}

void AccountTest::hidesTelegramWhereTheStoreWantsIt()
{
    Stage stage;
    stage.signIn();
    StoreConfig::setType(StoreType::Bazaar);
    const auto restore = qScopeGuard([] { StoreConfig::setType(StoreType::Web); });
    const auto account = stage.container.read(account::baseControllerProvider);
    // Looks the row up anew at each call, since the list changes between the checks.
    const auto hasTelegram
        = [&] { return platform::findRow(account->state().platforms, "telegram") != nullptr; };

    await(account->base());
    QVERIFY(hasTelegram());

    // Telegram stays with the stage's own answer, even for Bazaar. Here its row has a name and
    // nothing else, and then it is left out while bale remains.
    stage.service.next("GET /api/v1/me",
        Fault::changed({ { "data",
            { { "platforms", Json { { { "name", "telegram" } }, { { "name", "bale" } } } } } } }));
    await(account->base());
    QVERIFY(!hasTelegram());
    QCOMPARE(account->state().platforms.size(), 1);
}

PALINDORVEX_TEST(AccountTest)
#include "account_test.moc"
