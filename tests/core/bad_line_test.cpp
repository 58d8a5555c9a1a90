#include "core/network/http_client.h"
#include "core/network/outage.h"
#include "core/system/pictures.h"
#include "harness/short_pauses.h"
#include "harness/stage.h"
#include "harness/test.h"

#include <QNetworkAccessManager>
#include <QNetworkProxyFactory>
#include <QNetworkReply>

using namespace palindorvex;

namespace {

constexpr auto page = "/terms-of-service";

QString pictureOf(const StandIn& service)
{
    return service.url().toString() + "/storage/avatars/1.png";
}

/// Names a proxy after a while, as Windows does.
class SlowProxySearch : public QNetworkProxyFactory {
public:
    explicit SlowProxySearch(const QUrl& proxy)
        : m_proxy(QNetworkProxy::HttpProxy, proxy.host(), quint16(proxy.port()))
    {
    }
    QList<QNetworkProxy> queryProxy(const QNetworkProxyQuery&) override
    {
        QThread::msleep(600);
        return { m_proxy };
    }

private:
    QNetworkProxy m_proxy;
};

}

/// What a user notices of a VPN that drops, and of a line that is slow or silent.
class BadLineTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void goesOnAfterADrop();
    void looksForTheProxyUnnoticed();
    void loadsPicturesThroughADrop_data();
    void loadsPicturesThroughADrop();
    void loadsPicturesAgainAfterAnOutage();
};

void BadLineTest::goesOnAfterADrop()
{
    const ShortPauses shortPauses;
    StandIn service;
    HttpClient client(service.url());
    // All these connections are dead once they have brought their answers.
    service.next(page, Fault::none().silent(), 4);
    std::vector<QCoro::Task<HttpResult>> loads;
    for (int i = 0; i < 4; ++i)
        loads.push_back(client.send({ .path = page }));
    for (auto& load : loads)
        QVERIFY(await(std::move(load)));

    QElapsedTimer time;
    time.start();
    QVERIFY(
        await(client.send({ .method = "POST", .path = "/api/v1/auth/refresh" })).error().response);
    QVERIFY2(time.elapsed() < 5'000, qPrintable(QString::number(time.elapsed())));
    // The first new connection is opened while the drop still lasts.
    service.next(page, Fault::answerLost().silent());
    time.start();
    QVERIFY(await(client.send({ .path = page })));
    QVERIFY2(time.elapsed() < 35'000, qPrintable(QString::number(time.elapsed())));
}

void BadLineTest::looksForTheProxyUnnoticed()
{
    StandIn proxy;
    QNetworkProxyFactory::setApplicationProxyFactory(new SlowProxySearch(proxy.url()));
    const auto restore = qScopeGuard([] { QNetworkProxyFactory::setUseSystemConfiguration(true); });
    qint64 longestStandstill = 0;
    QElapsedTimer sinceLast;
    QTimer turn;
    turn.callOnTimeout(
        [&] { longestStandstill = std::max(longestStandstill, sinceLast.restart()); });
    sinceLast.start();
    turn.start(10);

    HttpClient client(QUrl("http://service.invalid"));
    QVERIFY(await(client.send({ .path = page })));

    QCOMPARE(proxy.requests(page).size(), 1);
    QVERIFY2(longestStandstill < 400, qPrintable(QString::number(longestStandstill)));
}

void BadLineTest::loadsPicturesThroughADrop_data()
{
    QTest::addColumn<Fault>("fault");
    QTest::newRow("dead before the answer") << Fault::answerLost().silent();
    QTest::newRow("broken off") << Fault::answerLost();
}

void BadLineTest::loadsPicturesThroughADrop()
{
    QFETCH(Fault, fault);
    const ShortPauses shortPauses;
    StandIn service;
    service.next("*", fault);
    QQmlEngine engine;
    Pictures::serve(engine);

    const auto* reply
        = engine.networkAccessManager()->get(QNetworkRequest(Pictures::stored(pictureOf(service))));

    QTRY_VERIFY_WITH_TIMEOUT(reply->isFinished(), 15'000);
    QCOMPARE(reply->error(), QNetworkReply::NoError);
    QVERIFY(reply->bytesAvailable() > 0);
}

void BadLineTest::loadsPicturesAgainAfterAnOutage()
{
    enum Status { Null, Ready, Loading, Error };
    Stage stage;
    stage.signIn();
    stage.service.next("/storage/*", Fault::refused(503), StandIn::always);
    const auto* picture = stage.open("Core/RoundImage",
        { { "source", Pictures::stored(pictureOf(stage.service)) } }, { 64, 64 });
    QTRY_COMPARE(picture->property("status").toInt(), int(Error));

    stage.service.clearFaults();
    Q_EMIT stage.container.read(outageProvider)->ended();

    QTRY_COMPARE(picture->property("status").toInt(), int(Ready));
}

PALINDORVEX_TEST(BadLineTest)
#include "bad_line_test.moc"
