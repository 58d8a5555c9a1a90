#include "core/network/network_service.h"
#include "harness/stage.h"
#include "harness/test.h"

#include <QSignalSpy>

using namespace palindorvex;

namespace {

/// A signed-in client that waits only moments before it asks an unreachable service again.
struct Client : Stage {
    explicit Client(std::chrono::milliseconds pause = 50ms)
        : outage(std::make_shared<Outage>(pause))
    {
        // Comes before the sign-in, so that whatever is read from the container from then on finds
        // the outage with the short pause.
        container.replace(outageProvider, outage);
        signIn();
    }
    bool load(const QString& path)
    {
        const auto network = container.read(networkServiceProvider);
        return bool(palindorvex::await(network->fetch<Answer<Nothing>>({ .path = path })));
    }

    std::shared_ptr<Outage> outage;
    // Built from `outage`, so it has to be declared after it.
    QSignalSpy ends { outage.get(), &Outage::ended };
};

constexpr auto account = "/api/v1/me";
constexpr auto chats = "/api/v1/chats";

}

/// What the program does while the service is out of reach, and when it comes back.
class OutageTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void noticesTheReturnByItself_data();
    void noticesTheReturnByItself();
    void outlastsTheToken();
    void endsWithTheFirstThatLoadsAgain();
    void ignoresWhatIsBrokenAlone();
    void endsWithTheSession();
};

void OutageTest::noticesTheReturnByItself_data()
{
    QTest::addColumn<Fault>("fault");
    QTest::newRow("no connection") << Fault::brokenOff();
    QTest::newRow("a hotel's page") << Fault::notJson();
    QTest::newRow("maintenance") << Fault::refused(503);
}

void OutageTest::noticesTheReturnByItself()
{
    QFETCH(Fault, fault);
    Client client;
    client.service.next("*", fault, StandIn::always);
    QVERIFY(!client.load(account));
    // The test loads only once: the second and third request are the client's own.
    QVERIFY(client.service.waitFor(account, 3));
    QCOMPARE(client.ends.size(), 0);

    client.service.clearFaults();
    QTRY_COMPARE(client.ends.size(), 1);

    client.service.forgetRequests();
    // Six pauses of 50 ms: a client that went on asking would be noticed.
    QTest::qWait(300);
    QCOMPARE(client.service.requests().size(), 0);
}

/// When the service goes down while a token is renewed, the session goes on, and the outage ends as
/// any other.
void OutageTest::outlastsTheToken()
{
    Client client;
    client.service.expireAccessTokens();
    client.service.next("POST /api/v1/auth/refresh", Fault::brokenOff(), StandIn::always);
    QVERIFY(!client.load(account));
    QVERIFY(client.service.waitFor("POST /api/v1/auth/refresh", 3));
    QCOMPARE(client.ends.size(), 0);

    client.service.clearFaults();
    QTRY_COMPARE(client.ends.size(), 1);
    QVERIFY(client.container.read(authStateProvider)->isSignedIn());
}

void OutageTest::endsWithTheFirstThatLoadsAgain()
{
    // With a pause of an hour, only the loads made here can end the outage.
    Client client(1h);
    client.service.setDown(true);
    QVERIFY(!client.load(account) && !client.load(chats));
    client.service.setDown(false);
    // This path had not failed, so its success ends nothing. That of `chats` does, and `account`
    // after it must not add a second signal.
    QVERIFY(client.load("/api/v1/notifications"));
    QCOMPARE(client.ends.size(), 0);
    QVERIFY(client.load(chats));
    QVERIFY(client.load(account));
    QCOMPARE(client.ends.size(), 1);
}

void OutageTest::ignoresWhatIsBrokenAlone()
{
    Client client;
    client.service.next(account, Fault::refused(503), StandIn::always);
    // Without `StandIn::always` the fault is met once, so the second load of `chats` succeeds
    // while `account` stays broken.
    client.service.next(chats, Fault::refused(500));
    QVERIFY(!client.load(account) && !client.load(chats));
    QVERIFY(client.load(chats));
    QVERIFY(client.service.waitFor(account, 3));
    QCOMPARE(client.ends.size(), 0);
}

void OutageTest::endsWithTheSession()
{
    Client client;
    client.service.next(account, Fault::refused(503), StandIn::always);
    QVERIFY(!client.load(account));
    await(client.container.read(logoutProvider)->run());
    client.service.forgetRequests();
    // The count below is 0 only if signing in sends no request itself.
    client.signIn("09351112233");
    QTest::qWait(300);
    QCOMPARE(client.service.requests().size(), 0);
}

PALINDORVEX_TEST(OutageTest)
#include "outage_test.moc"
