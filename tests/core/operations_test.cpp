#include "core/network/network_service.h"
#include "core/state/operations.h"
#include "harness/stage.h"
#include "harness/test.h"

using namespace palindorvex;

/// One press, one answer: what a controller starts and loads, in every order of events.
class OperationsTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void doesOneThingAtATime();
    void takesBackWhatIsRefused_data();
    void takesBackWhatIsRefused();
    void tellsWhatIsTrueAfterALostAnswer_data();
    void tellsWhatIsTrueAfterALostAnswer();
    void looksAgainWhenTheServiceIsBack_data();
    void looksAgainWhenTheServiceIsBack();
    void waitsForANewerLook();
    void writesNothingForThoseWhoLeft();
    void takesTheNewestAnswer();
    void asksAgainForWhatHasChanged();
    void givesEachPageItsOwn();
    void startsAnewForTheNextUser();
};

namespace {

using Names = Answer<QStringList>;

/// A lamp at the service, with a switch, and a list that says whether it is on.
class Lamp : public Controller {
public:
    explicit Lamp(Container& container)
        : m_network(container.read(networkServiceProvider))
    {
    }

    QCoro::Task<Outcome> turn(bool on)
    {
        Action action(this, "turn");
        if (action.isRepeated())
            co_return {};
        action.change(loading, [this, on] { isOn = on; }, [this, on] { isOn = !on; });
        const auto answer = co_await action.answer(
            [this] {
                return m_network->fetch<Answer<Nothing>>(
                    { .method = "POST", .path = "/api/v1/lamp" });
            },
            Load::again(
                this, loading, [this] { return load(); }, [this, on] { return isOn == on; }));
        if (action.accepts(answer))
            ++accepted;
        co_return action.outcome();
    }
    QCoro::Task<> load()
    {
        Load load(this, loading);
        const auto answer = co_await load.answer(
            [this] { return m_network->fetch<Names>({ .path = "/api/v1/lamps" }); });
        if (!answer)
            co_return;
        names = answer->data;
        isOn = names.contains("on");
    }

    bool isOn = false;
    int accepted = 0;
    Loading loading;
    QStringList names;

private:
    void onReset() override { names.clear(); }

    std::shared_ptr<NetworkService> m_network;
};

const Provider<Lamp> pageLamp { "pageLamp", Lifetime::Own,
    [](Container& container) { return std::make_shared<Lamp>(container); } };
const Provider<Lamp> userLamp { "userLamp", Lifetime::Session,
    [](Container& container) { return std::make_shared<Lamp>(container); } };

Fault named(const char* name)
{
    return Fault::answered(Json { { "status", true }, { "message", "" }, { "data", { name } } });
}

}

void OperationsTest::doesOneThingAtATime()
{
    Stage stage;
    stage.signIn();
    const auto lamp = stage.container.read(pageLamp);
    stage.service.next("POST /api/v1/lamp",
        Fault::answered(Json { { "status", true }, { "message", "ok" } }).held());
    auto first = lamp->turn(true);
    QCOMPARE(lamp->busy(), QStringList("turn"));
    QCOMPARE(await(lamp->turn(true)), Outcome());
    QVERIFY(stage.service.waitFor("POST /api/v1/lamp") && stage.service.release());
    QCOMPARE(await(std::move(first)), (Outcome { true, "ok" }));
    QVERIFY(lamp->busy().isEmpty());
    QCOMPARE(stage.service.requests("POST /api/v1/lamp").size(), 1);
}

void OperationsTest::takesBackWhatIsRefused_data()
{
    QTest::addColumn<Fault>("fault");
    QTest::addColumn<QString>("words");
    QTest::newRow("declined") << Fault::declined("Not today") << "Not today";
    QTest::newRow("without words") << Fault::declined("") << unexpectedFailure().message;
    QTest::newRow("refused") << Fault::refused(422, "No") << "No";
}

void OperationsTest::takesBackWhatIsRefused()
{
    QFETCH(Fault, fault);
    Stage stage;
    stage.signIn();
    const auto lamp = stage.container.read(pageLamp);
    stage.service.next("POST /api/v1/lamp", fault);
    auto turning = lamp->turn(true);
    QVERIFY(lamp->isOn);
    const auto outcome = await(std::move(turning));
    QVERIFY(!lamp->isOn && !outcome.isSuccessful);
    QTEST(outcome.message, "words");
}

void OperationsTest::tellsWhatIsTrueAfterALostAnswer_data()
{
    QTest::addColumn<Fault>("fault");
    QTest::addColumn<Fault>("truth");
    QTest::addColumn<bool>("isOn");
    QTest::addColumn<bool>("isTold");
    QTest::newRow("done") << Fault::brokenOff() << named("on") << true << true;
    QTest::newRow("not done") << Fault::brokenOff() << named("off") << false << false;
    QTest::newRow("gone, which was wanted") << Fault::refused(404) << named("on") << true << true;
    QTest::newRow("gone") << Fault::refused(404) << named("off") << false << false;
    QTest::newRow("gone, and no look")
        << Fault::refused(404) << Fault::refused(503) << false << false;
    // A refusal tells what is true, so nobody looks again.
    QTest::newRow("refused") << Fault::refused(422) << named("on") << false << false;
}

void OperationsTest::tellsWhatIsTrueAfterALostAnswer()
{
    QFETCH(Fault, fault);
    QFETCH(Fault, truth);
    Stage stage;
    stage.signIn();
    const auto lamp = stage.container.read(pageLamp);
    stage.service.next("POST /api/v1/lamp", fault);
    stage.service.next("GET /api/v1/lamps", truth, StandIn::always);
    const auto outcome = await(lamp->turn(true));
    QTEST(outcome.isSuccessful, "isTold");
    QVERIFY(outcome.isSuccessful || !outcome.message.isEmpty());
    QVERIFY(outcome.message != lostAnswer().message);
    QTEST(lamp->isOn, "isOn");
}

void OperationsTest::looksAgainWhenTheServiceIsBack_data()
{
    QTest::addColumn<Fault>("fault");
    QTest::newRow("away") << Fault::refused(503);
    // After an error 500 there is no outage whose end could be waited for.
    QTest::newRow("in trouble") << Fault::refused(500);
}

void OperationsTest::looksAgainWhenTheServiceIsBack()
{
    QFETCH(Fault, fault);
    Stage stage;
    stage.container.replace(outageProvider, std::make_shared<Outage>(50ms));
    stage.signIn();
    const auto lamp = stage.container.read(pageLamp);
    stage.service.next("*", fault, 3);
    stage.service.next("GET /api/v1/lamps", named("on"), StandIn::always);
    QCOMPARE(await(lamp->turn(true)), (Outcome { false, lostAnswer().message, true }));
    QVERIFY(!lamp->isOn);
    QTRY_VERIFY(lamp->isOn);

    // The lamp has looked already, so the end of a later outage starts no other look.
    const auto looks = stage.service.requests("GET /api/v1/lamps").size();
    Q_EMIT stage.container.read(outageProvider)->ended();
    await(lamp->load());
    QCOMPARE(stage.service.requests("GET /api/v1/lamps").size(), looks + 1);
}

void OperationsTest::waitsForANewerLook()
{
    Stage stage;
    stage.signIn();
    const auto lamp = stage.container.read(pageLamp);
    stage.service.next("POST /api/v1/lamp", Fault::brokenOff());
    stage.service.next("GET /api/v1/lamps", named("off").held());
    auto turning = lamp->turn(true);
    QVERIFY(stage.service.waitFor("GET /api/v1/lamps"));
    // The user refreshes the page meanwhile.
    stage.service.next("GET /api/v1/lamps", named("on").held());
    auto refreshing = lamp->load();
    QVERIFY(stage.service.waitFor("GET /api/v1/lamps", 2));
    QVERIFY(stage.service.release());
    QTest::qWait(100);
    // Two signals in one turn of the event loop must wake the waiting coroutine only once.
    Q_EMIT lamp->changed();
    Q_EMIT lamp->changed();
    QVERIFY(stage.service.release());
    QVERIFY(await(std::move(turning)).isSuccessful);
    await(std::move(refreshing));
}

void OperationsTest::writesNothingForThoseWhoLeft()
{
    Stage stage;
    stage.signIn();
    auto lamp = stage.container.read(pageLamp);
    auto* left = lamp.get();
    stage.service.next("POST /api/v1/lamp",
        Fault::answered(Json { { "status", true }, { "message", "ok" } }).held());
    auto turning = left->turn(true);
    QVERIFY(stage.service.waitFor("POST /api/v1/lamp"));
    lamp.reset();
    QVERIFY(stage.service.release());
    // The page has gone, but whoever started the operation still learns what came of it.
    QVERIFY(await(std::move(turning)).isSuccessful);
}

void OperationsTest::takesTheNewestAnswer()
{
    Stage stage;
    stage.signIn();
    const auto lamp = stage.container.read(pageLamp);
    stage.service.next("GET /api/v1/lamps", named("old").held());
    auto first = lamp->load();
    QVERIFY(stage.service.waitFor("GET /api/v1/lamps"));
    stage.service.next("GET /api/v1/lamps", named("new"));
    await(lamp->load());
    QVERIFY(stage.service.release());
    await(std::move(first));
    QCOMPARE(lamp->names, QStringList("new"));
    QVERIFY(!lamp->loading.isRunning());

    stage.service.next("GET /api/v1/lamps", Fault::declined("Closed"));
    await(lamp->load());
    QCOMPARE(lamp->loading.error(), "Closed");
    QCOMPARE(lamp->names, QStringList("new"));
}

void OperationsTest::asksAgainForWhatHasChanged()
{
    Stage stage;
    stage.signIn();
    const auto lamp = stage.container.read(pageLamp);
    stage.service.next("GET /api/v1/lamps", named("removed").held());
    auto loading = lamp->load();
    QVERIFY(stage.service.waitFor("GET /api/v1/lamps"));
    lamp->loading.outdate();
    stage.service.next("GET /api/v1/lamps", named("left"));
    QVERIFY(stage.service.release());
    await(std::move(loading));
    QCOMPARE(lamp->names, QStringList("left"));
}

void OperationsTest::givesEachPageItsOwn()
{
    Stage stage;
    const auto one = stage.container.read(pageLamp);
    const auto other = stage.container.read(pageLamp);
    QVERIFY(one != other);
}

void OperationsTest::startsAnewForTheNextUser()
{
    Stage stage;
    stage.signIn();
    const auto lamp = stage.container.read(userLamp);
    lamp->names = { "mine" };
    QVERIFY(await(stage.container.read(logoutProvider)->run()));
    QVERIFY(lamp->names.isEmpty());
    QCOMPARE(stage.container.read(userLamp), lamp);
}

PALINDORVEX_TEST(OperationsTest)
#include "operations_test.moc"
