#include "core/network/http_client.h"
#include "harness/stage.h"
#include "harness/test.h"

using namespace palindorvex;

namespace {

HttpRequest upload()
{
    HttpRequest request { .method = "POST", .path = "/upload" };
    request.body
        = MultipartForm { {}, { { "file", "film.mp4", "video/mp4", QByteArray(32 << 20, 'x') } } };
    return request;
}

}

class HttpClientTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void limitsEachPhaseByItself_data();
    void limitsEachPhaseByItself();
    void sendsAChangeOnceWhenTheConnectionBreaks_data();
    void sendsAChangeOnceWhenTheConnectionBreaks();
    void knowsWhatNeverLeft_data();
    void knowsWhatNeverLeft();
    void keepsTheTokenFromOtherSites();
    void opensNoFiles();
    void sendsNoCookiesOfTheLastUser();
    void letsOthersPastWhatTakesLong();
    void endsWhenItIsCancelled();
    void keepsSignsInTheQuery();
    void knowsWhoAnswersInTheServicesPlace_data();
    void knowsWhoAnswersInTheServicesPlace();
};

void HttpClientTest::limitsEachPhaseByItself_data()
{
    QTest::addColumn<Fault>("line");
    QTest::addColumn<int>("error");
    // The upload of 32 MB takes four seconds, longer than nothing may leave. Its last megabytes are
    // still in the system's buffers when the wait for the answer begins.
    QTest::newRow("slow, but on its way") << Fault::answered({}).slow(8 << 20) << -1;
    QTest::newRow("dead under way")
        << Fault::brokenOff().silent() << int(TransportErrorKind::SendTimeout);
    QTest::newRow("never answered")
        << Fault::answerLost().silent() << int(TransportErrorKind::ReceiveTimeout);
}

void HttpClientTest::limitsEachPhaseByItself()
{
    QFETCH(Fault, line);
    QFETCH(int, error);
    StandIn service;
    service.next("POST /upload", line);
    HttpClient client(service.url());
    auto request = upload();
    request.patience = 2500ms;

    const auto result = await(client.send(request));

    QCOMPARE(result ? -1 : int(result.error().kind), error);
}

void HttpClientTest::sendsAChangeOnceWhenTheConnectionBreaks_data()
{
    QTest::addColumn<bool>("hasBody");
    QTest::newRow("with a body") << true;
    QTest::newRow("without one") << false;
}

void HttpClientTest::sendsAChangeOnceWhenTheConnectionBreaks()
{
    QFETCH(bool, hasBody);
    StandIn service;
    HttpClient client(service.url());
    service.next("POST /api/v1/messages/*", Fault::brokenOff());

    HttpRequest change { .method = "POST", .path = "/api/v1/messages/1/retry" };
    if (hasBody)
        change.body = Json { { "chats", "1" } };
    const auto result = await(client.send(change));

    QCOMPARE(int(result.error().kind), int(TransportErrorKind::ConnectionError));
    QCOMPARE(service.requests("POST *").size(), 1);
}

void HttpClientTest::knowsWhatNeverLeft_data()
{
    QTest::addColumn<QString>("site");
    QTest::addColumn<bool>("neverLeft");
    QTest::newRow("nobody listens") << "http://127.0.0.1:1" << true;
    QTest::newRow("no such name") << "http://service.invalid" << true;
    QTest::newRow("broken off before the answer") << "" << false;
}

void HttpClientTest::knowsWhatNeverLeft()
{
    QFETCH(QString, site);
    StandIn service;
    service.next("POST *", Fault::brokenOff());
    HttpClient client(site.isEmpty() ? service.url() : QUrl(site));
    const auto result = await(client.send({ .method = "POST", .path = "/api/v1/messages" }));
    QCOMPARE(int(result.error().kind), int(TransportErrorKind::ConnectionError));
    QTEST(result.error().neverLeft, "neverLeft");
}

void HttpClientTest::keepsTheTokenFromOtherSites()
{
    StandIn service;
    StandIn otherSite;
    service.next("GET /same", Fault::refused(302, {}, { { "Location", "/here" } }));
    service.next("GET /other",
        Fault::refused(
            302, {}, { { "Location", (otherSite.url().toString() + "/there").toUtf8() } }));
    HttpClient client(service.url());

    std::ignore
        = await(client.send({ .path = "/same", .headers = { { "Authorization", "Bearer 1" } } }));
    std::ignore
        = await(client.send({ .path = "/other", .headers = { { "Authorization", "Bearer 1" } } }));

    QCOMPARE(service.requests("GET /here").value(0).headers["authorization"], "Bearer 1");
    QCOMPARE(otherSite.requests("GET /there").size(), 1);
    QVERIFY(!otherSite.requests("GET /there")[0].headers.contains("authorization"));
}

void HttpClientTest::opensNoFiles()
{
    const auto file = QUrl::fromLocalFile(QCoreApplication::applicationFilePath()).toEncoded();
    StandIn service;
    service.next("GET /photo.png", Fault::refused(302, {}, { { "Location", file } }));
    HttpClient client(service.url());
    for (const auto& address : { QString("/photo.png"), QString::fromLatin1(file) }) {
        const auto result = await(client.send({ .path = address }));
        QVERIFY2(!result && result.error().neverLeft, qPrintable(address));
    }
}

void HttpClientTest::sendsNoCookiesOfTheLastUser()
{
    StandIn service;
    service.next("GET /first", Fault::refused(404, {}, { { "Set-Cookie", "session=1; Path=/" } }));
    HttpClient client(service.url());

    std::ignore = await(client.send({ .path = "/first" }));
    std::ignore = await(client.send({ .path = "/second" }));

    QVERIFY(!service.requests("GET /second").value(0).headers.contains("cookie"));
}

void HttpClientTest::letsOthersPastWhatTakesLong()
{
    constexpr int count = 8;
    StandIn service;
    service.next("POST /upload", Fault::none().held(), count);
    HttpClient client(service.url());
    HttpRequest file { .method = "POST", .path = "/upload" };
    file.body = MultipartForm { {}, { { "file", "a.txt", "text/plain", QByteArray("a") } } };
    std::vector<QCoro::Task<HttpResult>> uploads;
    for (int i = 0; i < count; ++i)
        uploads.push_back(client.send(file));
    QVERIFY(service.waitFor("POST /upload", count));

    std::ignore = await(client.send({ .path = "/api/v1/me" }));

    while (service.release()) { }
    for (auto& upload : uploads)
        std::ignore = await(std::move(upload));
}

void HttpClientTest::endsWhenItIsCancelled()
{
    StandIn service;
    service.next("GET /api/v1/me", Fault::none().held());
    HttpClient client(service.url());
    const CancelToken cancel;
    auto request = client.send({ .path = "/api/v1/me", .cancel = cancel });
    QVERIFY(service.waitFor("GET /api/v1/me"));

    cancel.cancel();

    QCOMPARE(int(await(std::move(request)).error().kind), int(TransportErrorKind::Cancelled));
}

void HttpClientTest::keepsSignsInTheQuery()
{
    StandIn service;
    HttpClient client(service.url());
    QUrlQuery query;
    query.addQueryItem("search", "C++ & کتاب");

    std::ignore = await(client.send({ .path = "/api/v1/chats", .query = query }));

    QCOMPARE(service.requests("GET /api/v1/chats").value(0).value("search"), "C++ & کتاب");
}

void HttpClientTest::knowsWhoAnswersInTheServicesPlace_data()
{
    QTest::addColumn<int>("status");
    QTest::addColumn<QByteArray>("body");
    QTest::addColumn<bool>("isForeign");
    const QByteArray page = "\n<!doctype html><h1>Welcome to our hotel</h1>";
    QTest::newRow("a hotel's page") << 200 << page << true;
    QTest::newRow("the way to it") << 302 << QByteArray() << true;
    QTest::newRow("a sign-in to its network") << 511 << page << true;
    QTest::newRow("a refusal that looks like an ended session") << 401 << page << true;
    QTest::newRow("a filter's page") << 403 << page << true;
    QTest::newRow("the service refuses") << 403 << QByteArray("{}") << false;
    QTest::newRow("a missing page of the service") << 404 << page << false;
    QTest::newRow("a file too large for the service's web server") << 413 << page << false;
    QTest::newRow("too many requests for it") << 429 << page << false;
    QTest::newRow("the service's gateway") << 502 << page << false;
}

void HttpClientTest::knowsWhoAnswersInTheServicesPlace()
{
    QFETCH(int, status);
    QFETCH(QByteArray, body);
    StandIn service;
    service.next("*", Fault::page(status, body), 2);
    HttpClient client(service.url());
    HttpRequest request { .method = "POST", .path = "/api/v1/messages" };

    // A request that doesn't ask for JSON gets the page as it is.
    QCOMPARE(bool(await(client.send(request))), status == 200);
    request.headers = { { "Accept", "application/json" } };
    const auto result = await(client.send(request));

    const bool isUnreached = !result && result.error().kind == TransportErrorKind::ConnectionError;
    QTEST(isUnreached, "isForeign");
}

PALINDORVEX_TEST(HttpClientTest)
#include "http_client_test.moc"
