#include "config/store_config.h"
#include "core/startup/logout.h"
#include "features/account/base_controller.h"
#include "support/stage.h"
#include "support/test.h"

using namespace palindorvex;
using account::BaseController;
using account::Chart;

class AccountTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void loadsTheAccountAndItsCharts();
    void keepsTheOldFiguresWhenRefused();
    void fillsNothingInAfterASignOut();
    void asksForWholeNumbersInStatistics();
    void keepsEachChartApart();
    void savesTheProfileWithItsNewPicture();
    void leavesARefusedPictureOut();
    void signsDevicesOut();
    void hidesTelegramWhereTheStoreWantsIt();
};

void AccountTest::loadsTheAccountAndItsCharts()
{
    Stage stage;
    stage.signIn();
    const auto account = stage.container.read(account::baseControllerProvider);
    const auto firstname = stage.container.read(account::firstnameControllerProvider);
    auto summary = stage.service.data("/api/v1/me").as_object();
    // The days come in the service's order, not in that of their names.
    summary["normal_stats"] = { { "1405/01/02", 3 }, { "1404/12/29", 0 }, { "1405/01/01", 2.5 } };
    summary["notifications_count"] = 3.9;
    summary.erase("avg_rating");
    stage.service.next(
        "GET /api/v1/me", Fault::answered({ { "message", "" }, { "data", summary } }));

    auto loading = account->base();
    QVERIFY(account->state().isLoading);
    await(std::move(loading));

    const auto& state = account->state();
    QVERIFY(!state.isLoading && state.isSuccessful);
    QCOMPARE(state.user.phone, StandIn::phone);
    QCOMPARE(firstname->text(), state.user.firstname);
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
    await(account->base());
    const auto before = account->state();

    stage.service.next("GET /api/v1/me", Fault::declined("حساب شما بسته است."));
    await(account->base());
    QVERIFY(!account->state().isSuccessful);
    QCOMPARE(account->state().message, "حساب شما بسته است.");
    QCOMPARE(account->state().user, before.user);
    QCOMPARE(account->state().platforms, before.platforms);

    stage.service.next(
        "GET /api/v1/me", Fault::changed({ { "data", { { "min_version", nullptr } } } }));
    await(account->base());
    QVERIFY(!account->state().isSuccessful && !account->state().isLoading);
    QCOMPARE(account->state().message, unexpectedFailure().message);
    QCOMPARE(account->state().normalStats, before.normalStats);
}

void AccountTest::fillsNothingInAfterASignOut()
{
    Stage stage;
    stage.signIn();
    const auto account = stage.container.read(account::baseControllerProvider);
    const auto firstname = stage.container.read(account::firstnameControllerProvider);
    StoreConfig::setType(StoreType::Bazaar);
    StoreConfig::setExistingTelegramPlatforms({});
    const auto restore = qScopeGuard([] { StoreConfig::setType(StoreType::Web); });
    const auto logout = stage.container.read(logoutProvider);
    stage.service.next("GET /api/v1/*", Fault::none().held(), 2);

    auto loading = account->base();
    auto listing = account->notifications(false, 1);
    QVERIFY(stage.service.waitFor("GET /api/v1/*", 2));
    // Both answers come while the sign-out is still at work.
    auto leaving = logout->run();
    QVERIFY(stage.service.release() && stage.service.release());
    await(std::move(loading));
    await(std::move(listing));
    await(std::move(leaving));

    QCOMPARE(account->state(), account::BaseState());
    QVERIFY(firstname->text().isEmpty());
    QVERIFY(StoreConfig::hidesPlatform("telegram"));
    const auto preferences = stage.container.read(preferencesProvider);
    QVERIFY(!preferences->value("notifications_count").isValid());
    QVERIFY(!preferences->value("bazaar_unrestricted").isValid());
}

void AccountTest::asksForWholeNumbersInStatistics()
{
    Stage stage;
    stage.signIn();
    const auto account = stage.container.read(account::baseControllerProvider);
    const auto answer = [](const Json& count) {
        return Fault::answered({ { "message", "" },
            { "data", { { "stats", { { "1405/01/01", 1 }, { "1404/01/01", count } } } } } });
    };

    stage.service.next("POST /api/v1/me/stats", answer(2));
    QVERIFY(await(account->stats("auto", 2)));
    const Chart expected { { 0, 1 }, { 1, 2 } };
    QCOMPARE(account->state().autosendStats, expected);

    stage.service.next("POST /api/v1/me/stats", answer(2.0));
    QVERIFY(!await(account->stats("auto", 2)));
    QCOMPARE(account->state().message, unexpectedFailure().message);
    QCOMPARE(account->state().autosendStats, expected);
}

void AccountTest::keepsEachChartApart()
{
    Stage stage;
    stage.signIn();
    const auto account = stage.container.read(account::baseControllerProvider);
    // The first answer about the same chart comes last.
    stage.service.next("POST /api/v1/me/stats", Fault::none().held());

    auto overtaken = account->stats("normal", 30);
    QVERIFY(stage.service.waitFor("POST /api/v1/me/stats"));
    auto normal = account->stats("normal", 14);
    auto scheduled = account->stats("scheduled", 10);
    QVERIFY(await(std::move(normal)) && await(std::move(scheduled)));
    QVERIFY(stage.service.release());
    await(std::move(overtaken));

    QCOMPARE(account->state().normalStats.size(), 14);
    QCOMPARE(account->state().scheduledStats.size(), 10);
    QCOMPARE(account->state().autosendStats.size(), 7);
    QVERIFY(!account->state().isStatsLoading);
}

void AccountTest::savesTheProfileWithItsNewPicture()
{
    Stage stage;
    stage.signIn();
    const auto account = stage.container.read(account::baseControllerProvider);
    const auto firstname = stage.container.read(account::firstnameControllerProvider);
    const auto lastname = stage.container.read(account::lastnameControllerProvider);
    const auto email = stage.container.read(account::emailControllerProvider);
    await(account->base());

    await(account->upload(QByteArray(5000, 'p'), "me.png"));
    QVERIFY(account->state().isUploadSuccessful && account->state().media);
    QVERIFY(account->state().totalUpload > 5000);
    QCOMPARE(account->state().uploaded, account->state().totalUpload);

    firstname->setText("آوا");
    email->setText("");
    await(account->update());
    QVERIFY(account->state().isSuccessfulUpdate);
    QVERIFY(account->state().user.fullname.startsWith("آوا "));
    const auto saved = stage.service.requests("POST /api/v1/me/update").first().json();
    QCOMPARE(saved.at("media_id").to_number<int>(), account->state().media->id);
    QCOMPARE(toQString(saved.at("email").get_string()), "");

    firstname->setText("");
    await(account->update());
    QVERIFY(!account->state().isSuccessfulUpdate && !account->state().message.isEmpty());
    QVERIFY(account->state().user.fullname.startsWith("آوا "));
}

void AccountTest::leavesARefusedPictureOut()
{
    Stage stage;
    stage.signIn();
    const auto account = stage.container.read(account::baseControllerProvider);
    stage.service.next("POST /api/v1/media",
        Fault::declined(
            "این تصویر پذیرفته نشد.", Json { { "id", 7 }, { "path", "x" }, { "size", 1 } }));

    await(account->upload("p", "me.png"));
    QVERIFY(!account->state().isUploadSuccessful && !account->state().isUploading);
    QCOMPARE(account->state().uploadMessage, "این تصویر پذیرفته نشد.");

    await(account->update());
    const auto saved = stage.service.requests("POST /api/v1/me/update").first().json();
    QVERIFY(saved.at("media_id").is_null());
}

void AccountTest::signsDevicesOut()
{
    Stage stage;
    stage.signIn();
    const auto account = stage.container.read(account::baseControllerProvider);
    await(account->sessions());
    const auto devices = account->state().sessions;
    QVERIFY(devices.size() > 2);
    const auto other = *std::ranges::find(devices, false, &account::Session::isCurrent);

    stage.service.next("DELETE /api/v1/me/tokens/*", Fault::declined("این دستگاه بسته نشد."));
    await(account->deleteSession(other.id));
    QCOMPARE(account->state().sessions, devices);
    QCOMPARE(account->state().message, "این دستگاه بسته نشد.");
    QCOMPARE(account->state().deleteSessionId, 0);

    await(account->deleteSession(other.id));
    QVERIFY(account->state().isSuccessful);
    QCOMPARE(account->state().sessions.size(), devices.size() - 1);

    stage.service.next("DELETE /api/v1/me/tokens/others", Fault::declined("نشد."));
    QCOMPARE(await(account->deleteOtherSessions()), "نشد.");
    QVERIFY(!account->state().isLoadingSessions);
    QCOMPARE(await(account->deleteOtherSessions()), std::nullopt);
    QVERIFY(account->state().isLoadingSessions && account->state().sessions.isEmpty());
    QTRY_COMPARE(account->state().sessions.size(), 1);
}

void AccountTest::hidesTelegramWhereTheStoreWantsIt()
{
    Stage stage;
    stage.signIn();
    StoreConfig::setType(StoreType::Bazaar);
    const auto restore = qScopeGuard([] { StoreConfig::setType(StoreType::Web); });
    const auto account = stage.container.read(account::baseControllerProvider);
    const auto hasTelegram
        = [&] { return platform::findRow(account->state().platforms, "telegram") != nullptr; };

    await(account->base());
    QVERIFY(hasTelegram());

    stage.service.next("GET /api/v1/me",
        Fault::changed({ { "data",
            { { "platforms", Json { { { "name", "telegram" } }, { { "name", "bale" } } } } } } }));
    await(account->base());
    QVERIFY(!hasTelegram());
    QCOMPARE(account->state().platforms.size(), 1);
}

PALINDORVEX_TEST(AccountTest)
#include "account_test.moc"
