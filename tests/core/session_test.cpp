#include "config/store_config.h"
#include "core/network/network_service.h"
#include "harness/stage.h"
#include "harness/test.h"

using namespace palindorvex;

/// An access token that expires, is renewed, or is refused, while requests are under way.
class SessionTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void namesThisClient();
    void renewsTheTokenOnceForAllAndRepeatsEach();
    void repeatsAnUploadWithItsFile();
    void endsOnlyWhenTheServiceRefusesTheRenewal_data();
    void endsOnlyWhenTheServiceRefusesTheRenewal();
    void survivesAKeyRingThatIsAwayForAMoment();
    void takesARefreshTokenThatIsStillBeingWritten();
    void endsAtASignInRequestToo();
    void leavesNothingWhenItEndsDuringARenewal();
    void neverRepeatsARequestWithTheNextUsersToken();
    void sendsOnlySignInRequestsForNobody();
};

void SessionTest::namesThisClient()
{
    const auto usualType = StoreConfig::type();
    StoreConfig::setType(StoreType::Windows);
    const auto restore = qScopeGuard([&] { StoreConfig::setType(usualType); });
    Stage stage;
    stage.signIn();

    std::ignore = await(stage.container.read(networkServiceProvider)->send({ .path = "/a" }));

    const auto headers = stage.service.requests("GET /a").value(0).headers;
    QCOMPARE(headers["user-agent"], "Palindorvex-Windows/1.9.1");
    QCOMPARE(headers["x-app-store"], "windows");
    QCOMPARE(headers["x-client-capabilities"], "instagram-v1,instagram-v2");
    QCOMPARE(headers["accept-language"], "fa");
}

void SessionTest::renewsTheTokenOnceForAllAndRepeatsEach()
{
    Stage stage;
    stage.signIn();
    stage.service.expireAccessTokens();
    const auto network = stage.container.read(networkServiceProvider);

    auto first = network->send({ .path = "/api/v1/me" });
    auto second = network->send({ .path = "/api/v1/platforms" });
    QVERIFY(await(std::move(first)));
    QVERIFY(await(std::move(second)));

    QCOMPARE(stage.service.requests("POST /api/v1/auth/refresh").size(), 1);
    const auto asked = stage.service.requests("GET /api/v1/me");
    QCOMPARE(asked.size(), 2);
    QVERIFY(asked[0].headers["authorization"] != asked[1].headers["authorization"]);
}

void SessionTest::repeatsAnUploadWithItsFile()
{
    Stage stage;
    stage.signIn();
    stage.service.expireAccessTokens();
    HttpRequest upload { .method = "POST", .path = "/api/v1/media" };
    upload.body = MultipartForm { { { "directory", "messages" } },
        { { "file", "جلد \"کتاب\".txt", "text/plain", QByteArray(300'000, 'x') } } };
    QList<std::pair<qint64, qint64>> progress;
    upload.onSent = [&](qint64 done, qint64 total) { progress.append({ done, total }); };

    QVERIFY(await(stage.container.read(networkServiceProvider)->send(upload)));

    const auto requests = stage.service.requests("POST /api/v1/media");
    QCOMPARE(requests.size(), 2);
    const auto file = requests[1].form()["file"];
    QCOMPARE(file.value.size(), 300'000);
    QVERIFY(progress.first().first < progress.first().second);
    QCOMPARE(progress.last().first, progress.last().second);
}

void SessionTest::endsOnlyWhenTheServiceRefusesTheRenewal_data()
{
    QTest::addColumn<Fault>("fault");
    QTest::addColumn<bool>("ends");
    QTest::newRow("refused with 498") << Fault::refused(498, "دوباره وارد شوید.") << true;
    QTest::newRow("refused with 401") << Fault::refused(401, "دوباره وارد شوید.") << true;
    QTest::newRow("out of order") << Fault::refused(503) << false;
    QTest::newRow("unreadable") << Fault::notJson() << false;
    QTest::newRow("no connection") << Fault::brokenOff() << false;
}

void SessionTest::endsOnlyWhenTheServiceRefusesTheRenewal()
{
    QFETCH(Fault, fault);
    QFETCH(bool, ends);
    Stage stage;
    stage.signIn();
    stage.service.expireAccessTokens();
    stage.service.next("POST /api/v1/auth/refresh", fault);
    const auto auth = stage.container.read(authStateProvider);

    const auto result
        = await(stage.container.read(networkServiceProvider)->send({ .path = "/api/v1/me" }));

    QCOMPARE(result.error().status(), 401);
    QCOMPARE(auth->isSignedIn(), !ends);
    QCOMPARE(stage.secureStore->items.isEmpty(), ends);
    QCOMPARE(auth->takeLogoutMessage(), ends ? "دوباره وارد شوید." : QString());
}

void SessionTest::survivesAKeyRingThatIsAwayForAMoment()
{
    Stage stage;
    stage.signIn();
    stage.service.next("GET /api/v1/me", Fault::refused(401).held());
    auto request = stage.container.read(networkServiceProvider)->send({ .path = "/api/v1/me" });
    QVERIFY(stage.service.waitFor("GET /api/v1/me"));
    stage.secureStore->error = engine::SecureStore::Error::Other;
    stage.service.release();

    QVERIFY(!await(std::move(request)));

    QVERIFY(stage.container.read(authStateProvider)->isSignedIn());
    QCOMPARE(stage.secureStore->items.size(), 2);
}

void SessionTest::takesARefreshTokenThatIsStillBeingWritten()
{
    Stage stage;
    stage.signIn();
    stage.service.expireAccessTokens();
    const auto token = stage.secureStore->items.take("refresh_token");
    QTimer::singleShot(100, [&] { stage.secureStore->items["refresh_token"] = token; });

    QVERIFY(await(stage.container.read(networkServiceProvider)->send({ .path = "/api/v1/me" })));
}

void SessionTest::endsAtASignInRequestToo()
{
    Stage stage;
    stage.signIn();
    stage.service.next("POST /api/v1/auth/send", Fault::refused(498, "این حساب بسته شده است."));
    HttpRequest request { .method = "POST", .path = "/api/v1/auth/send" };
    request.body = Json { { "phone", "09121234567" } };

    QVERIFY(!await(stage.container.read(networkServiceProvider)->send(request)));

    QVERIFY(stage.secureStore->items.isEmpty());
    QCOMPARE(
        stage.container.read(authStateProvider)->takeLogoutMessage(), "این حساب بسته شده است.");
}

void SessionTest::leavesNothingWhenItEndsDuringARenewal()
{
    Stage stage;
    stage.signIn();
    stage.service.expireAccessTokens();
    stage.service.next("POST /api/v1/auth/refresh", Fault::none().held());
    auto request = stage.container.read(networkServiceProvider)->send({ .path = "/api/v1/me" });
    QVERIFY(stage.service.waitFor("POST /api/v1/auth/refresh"));

    QVERIFY(await(stage.container.read(logoutProvider)->run()));
    stage.service.release();
    QVERIFY(!await(std::move(request)));

    QVERIFY(stage.secureStore->items.isEmpty());
}

void SessionTest::neverRepeatsARequestWithTheNextUsersToken()
{
    Stage stage;
    stage.signIn();
    stage.service.next("POST /api/v1/messages", Fault::refused(401).held());
    HttpRequest message { .method = "POST", .path = "/api/v1/messages" };
    message.body = Json { { "content", "فقط برای مشتریان من" } };
    auto request = stage.container.read(networkServiceProvider)->send(message);
    QVERIFY(stage.service.waitFor("POST /api/v1/messages"));

    await(stage.container.read(logoutProvider)->run());
    stage.signIn("09350000000");
    stage.service.release();

    QVERIFY(!await(std::move(request)));
    QCOMPARE(stage.service.requests("POST /api/v1/messages").size(), 1);
    QVERIFY(stage.container.read(authStateProvider)->isSignedIn());
}

void SessionTest::sendsOnlySignInRequestsForNobody()
{
    Stage stage;
    stage.signIn();
    const auto network = stage.container.read(networkServiceProvider);
    auto logout = stage.container.read(logoutProvider)->run();
    QVERIFY(!await(network->send({ .path = "/api/v1/me" })));
    QVERIFY(await(std::move(logout)));
    QVERIFY(!await(network->send({ .path = "/api/v1/me" })));

    HttpRequest code { .method = "POST", .path = "/api/v1/auth/send" };
    code.body = Json { { "phone", "09121234567" } };
    QVERIFY(await(network->send(code)));
    QCOMPARE(stage.service.requests().size(), 1);
}

PALINDORVEX_TEST(SessionTest)
#include "session_test.moc"
