#include "core/network/http_client.h"
#include "core/network/outage.h"
#include "core/system/pictures.h"
#include "harness/short_pauses.h"
#include "harness/stage.h"
#include "harness/test.h"

#include <QNetworkAccessManager>
#include <QNetworkProxyFactory>
#include <QNetworkReply>
#include <QSslKey>
#include <QSslServer>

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

/// For 127.0.0.1. Made with: openssl req -x509 -newkey ec -pkeyopt ec_paramgen_curve:P-256 -nodes
/// -days 36500 -subj /CN=x -addext subjectAltName=IP:127.0.0.1 -keyout /dev/stdout -out /dev/stdout
constexpr auto keyAndCertificate = R"(
-----BEGIN PRIVATE KEY-----
MIGHAgEAMBMGByqGSM49AgEGCCqGSM49AwEHBG0wawIBAQQgzsDp4PztH4XPMHxz
HT0zD9v16kVwyW84yeYR8AR1NgyhRANCAARtl6dda1iv2OPAhZ5RAxwVBH4hJdAV
34rI7ipVBvrAzqFcHx+ov6q6a6QAxoDiCGPw3yvBSSPRthgYcqUM9TL0
-----END PRIVATE KEY-----
-----BEGIN CERTIFICATE-----
MIIBfzCCASagAwIBAgIUcDJ4/QLx15DVTmcs5f9t11Al5KEwCgYIKoZIzj0EAwIw
DDEKMAgGA1UEAwwBeDAgFw0yNzAxMDMxNjQ3NDdaGA8yMTI2MTIxMDE2NDc0N1ow
DDEKMAgGA1UEAwwBeDBZMBMGByqGSM49AgEGCCqGSM49AwEHA0IABG2Xp11rWK/Y
48CFnlEDHBUEfiEl0BXfisjuKlUG+sDOoVwfH6i/qrprpADGgOIIY/DfK8FJI9G2
GBhypQz1MvSjZDBiMB0GA1UdDgQWBBQd+XrFFpX5O9o7YHSiaudXUlUXQjAfBgNV
HSMEGDAWgBQd+XrFFpX5O9o7YHSiaudXUlUXQjAPBgNVHRMBAf8EBTADAQH/MA8G
A1UdEQQIMAaHBH8AAAEwCgYIKoZIzj0EAwIDRwAwRAIgLP7HkOzJKQGbU/AToOwC
Pl2jn5f6JAYN7vwjH8/O+Z4CIAibiCxF2K4deQsYZY2IWWvGmy1I+VNLgZTxUqNp
uYtq
-----END CERTIFICATE-----
)";

/// A service over HTTPS that is slow, or behind a VPN that drops.
class FarService : public QSslServer {
public:
    FarService()
    {
        const QSslCertificate certificate(keyAndCertificate);
        auto configuration = QSslConfiguration::defaultConfiguration();
        configuration.addCaCertificate(certificate);
        QSslConfiguration::setDefaultConfiguration(configuration);
        configuration.setLocalCertificate(certificate);
        configuration.setPrivateKey(QSslKey(keyAndCertificate, QSsl::Ec));
        setSslConfiguration(configuration);
        listen(QHostAddress::LocalHost);
        connect(this, &QTcpServer::pendingConnectionAvailable, this, [this] {
            auto* socket = nextPendingConnection();
            connect(socket, &QIODevice::readyRead, this, [this, socket] {
                if (!socket->readAll().contains("\r\n\r\n"))
                    return;
                ++requests;
                QTimer::singleShot(delay, socket,
                    [socket] { socket->write("HTTP/1.1 200 OK\r\nContent-Length: 0\r\n\r\n"); });
            });
        });
    }

    QUrl url() const { return QUrl("https://127.0.0.1:" + QString::number(serverPort())); }

    /// Lets the VPN drop. What is connected stays silent for good. New connections are accepted,
    /// but stay silent as well until the VPN is back.
    void drop(std::chrono::milliseconds time)
    {
        for (auto* socket : findChildren<QTcpSocket*>())
            socket->disconnect(this);
        m_isDropped = true;
        QTimer::singleShot(time, this, [this] { m_isDropped = false; });
    }

    std::chrono::milliseconds delay {};
    int requests = 0;

protected:
    void incomingConnection(qintptr descriptor) override
    {
        if (m_isDropped)
            (new QTcpSocket(this))->setSocketDescriptor(descriptor);
        else
            QSslServer::incomingConnection(descriptor);
    }

private:
    bool m_isDropped = false;
};

}

/// What a user notices of a VPN that drops, and of a line that is slow or silent.
class BadLineTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void goesOnAfterADrop();
    void reachesAFarService_data();
    void reachesAFarService();
    void asksASlowServiceOnce();
    void knowsThatAFilterLetNothingOut();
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

void BadLineTest::reachesAFarService_data()
{
    QTest::addColumn<QByteArray>("method");
    QTest::addColumn<int>("count");
    QTest::addColumn<bool>("isConnected");
    QTest::addColumn<std::chrono::milliseconds>("delay");
    QTest::addColumn<std::chrono::milliseconds>("drop");
    QTest::addColumn<int>("requests");
    const QByteArray load = "GET";
    const QByteArray change = "POST";
    QTest::newRow("slow") << load << 1 << false << 25'000ms << 0ms << 1;
    // The connection may have died, so the load leaves again.
    QTest::newRow("slow, over an old connection") << load << 1 << true << 25'000ms << 0ms << 2;
    // Qt opens six connections. The other loads wait for them, and are no less alive.
    QTest::newRow("a slow page") << load << 8 << false << 12'000ms << 0ms << 8;
    QTest::newRow("a load during a drop") << load << 1 << true << 0ms << 15'000ms << 1;
    QTest::newRow("a page during a drop") << load << 8 << true << 0ms << 15'000ms << 8;
    QTest::newRow("a change during a drop") << change << 1 << true << 0ms << 15'000ms << 1;
}

void BadLineTest::reachesAFarService()
{
#ifdef Q_OS_WIN
    QSKIP("Wine can't serve over TLS");
#endif
    QFETCH(QByteArray, method);
    QFETCH(int, count);
    QFETCH(bool, isConnected);
    QFETCH(std::chrono::milliseconds, delay);
    QFETCH(std::chrono::milliseconds, drop);
    const ShortPauses shortPauses;
    FarService service;
    HttpClient client(service.url());
    if (isConnected)
        QVERIFY(await(client.send({})));
    service.requests = 0;
    service.delay = delay;
    if (drop > 0ms)
        service.drop(drop);

    QElapsedTimer time;
    time.start();
    std::vector<QCoro::Task<HttpResult>> sent;
    for (int i = 0; i < count; ++i)
        sent.push_back(client.send({ .method = method }));
    for (auto& request : sent) {
        const auto answer = await(std::move(request));
        QVERIFY2(answer, answer ? "" : qPrintable(answer.error().cause));
    }

    QTEST(service.requests, "requests");
    QVERIFY2(time.elapsed() < 50'000, qPrintable(QString::number(time.elapsed())));
}

void BadLineTest::asksASlowServiceOnce()
{
#ifdef Q_OS_WIN
    QSKIP("Wine can't serve over TLS");
#endif
    const ShortPauses shortPauses;
    FarService service;
    HttpClient client(service.url());
    service.delay = 12s;
    for (int i = 0; i < 4; ++i)
        QVERIFY(await(client.send({})));
    QCOMPARE(service.requests, 4);
}

/// Filters and VPNs close new connections before they are encrypted.
void BadLineTest::knowsThatAFilterLetNothingOut()
{
    QTcpServer filter;
    filter.listen(QHostAddress::LocalHost);
    connect(&filter, &QTcpServer::newConnection, this,
        [&] { filter.nextPendingConnection()->disconnectFromHost(); });
    HttpClient client(QUrl("https://127.0.0.1:" + QString::number(filter.serverPort())));
    const auto answer = await(client.send({ .method = "POST" }));
    QVERIFY(!answer && answer.error().neverLeft);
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
