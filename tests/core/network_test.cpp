#include "common/answer.h"
#include "core/network/network_service.h"
#include "support/stage.h"
#include "support/test.h"

using namespace palindorvex;

class NetworkTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void renewsTheTokenOnceForAllAndRepeatsEach();
    void sendsAChangeOnceWhenTheConnectionBreaks();
};

void NetworkTest::renewsTheTokenOnceForAllAndRepeatsEach()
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
    QCOMPARE(stage.service.requests("GET /api/v1/me").size(), 2);
}

void NetworkTest::sendsAChangeOnceWhenTheConnectionBreaks()
{
    Stage stage;
    stage.signIn();
    const auto network = stage.container.read(networkServiceProvider);
    QVERIFY(await(network->send({ .path = "/api/v1/me" })));
    stage.service.next("POST /api/v1/me/presence", Fault::brokenOff());

    HttpRequest change { .method = "POST", .path = "/api/v1/me/presence" };
    change.body = Json { { "screen", "/" } };
    const auto result = await(network->send(change));

    QVERIFY(!result);
    QCOMPARE(stage.service.requests("POST /api/v1/me/presence").size(), 1);
}

PALINDORVEX_TEST(NetworkTest)
#include "network_test.moc"
