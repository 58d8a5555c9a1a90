#include "core/router/router.h"
#include "core/startup/logout.h"
#include "features/home/activity/activity_controller.h"
#include "features/home/messengers/messengers_controller.h"
#include "features/home/spotlight/spotlight_controller.h"
#include "harness/stage.h"
#include "harness/test.h"

using namespace palindorvex;
using namespace palindorvex::home;

namespace {

constexpr auto stats = "POST /api/v1/me/stats";
constexpr auto me = "GET /api/v1/me";

// The change to the account is queued before base() asks for it, or the answer would come
// unchanged. The account is loaded before the feed, and both are there when this returns.
void start(Stage& stage, const Json& accountChanges = Json(boost::json::object()))
{
    stage.signIn();
    stage.service.next(me, Fault::changed({ { "data", accountChanges } }));
    await(stage.container.read(account::baseControllerProvider)->base());
    await(stage.container.read(dashboardFeedProvider)->load());
}

// The cast is unchecked: rows must be the RowModel<MessengerRow> of the messengers card.
QStringList keysOf(QAbstractItemModel* rows)
{
    QStringList keys;
    for (const auto& row : static_cast<RowModel<MessengerRow>*>(rows)->rows())
        keys.append(row.key);
    return keys;
}

}

class HomeCardsTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void keepsThePeriodWithItsSeries();
    void countsAnewWhenSomethingWasSent();
    void showsTheNumberUnderThePointer();
    void letsASwitchedMessengerStay();
    void leavesARefusedSwitchAsItWas();
    void tellsOfARefusalAfterThePageWasLeft();
    void choosesASpotlight_data();
    void choosesASpotlight();
    void introducesOneFeatureARun();
};

void HomeCardsTest::keepsThePeriodWithItsSeries()
{
    Stage stage;
    start(stage);
    const auto activity = stage.container.read(activityProvider);
    QCOMPARE(activity->series().size(), 7);

    // One of the three series can't be loaded: the card keeps the series of the week, and names the
    // week as their period.
    stage.service.next(stats, Fault::refused(503));
    activity->show(30);
    QCOMPARE(activity->period(), 30);
    // This call has no effect: the requests stay at the three of the 30 days, and retry() below
    // loads 30 days, not 365.
    activity->show(365);
    QTRY_VERIFY(activity->hasFailed());
    QCOMPARE(stage.service.requests(stats).size(), 3);
    QCOMPARE(activity->period(), 7);
    QCOMPARE(activity->series().size(), 7);

    activity->retry();
    QTRY_COMPARE(activity->series().size(), 30);
    QCOMPARE(activity->period(), 30);
    QVERIFY(!activity->hasFailed());

    // Loading the account again puts the card back to the week, even after another period was
    // chosen.
    await(stage.container.read(account::baseControllerProvider)->base());
    QTRY_COMPARE(activity->period(), 7);
    QCOMPARE(activity->series().size(), 7);

    activity->show(30);
    await(stage.container.read(logoutProvider)->run());
    // The load of 30 days was started right before the logout. The wait gives a late answer time
    // to arrive, and it must not fill the card of a user who has left.
    QTest::qWait(100);
    QVERIFY(activity->isEmpty() && !activity->isLoading());
}

void HomeCardsTest::countsAnewWhenSomethingWasSent()
{
    Stage stage(Pace::ByHand);
    start(stage);
    const auto activity = stage.container.read(activityProvider);
    const auto feed = stage.container.read(dashboardFeedProvider);
    // The feed comes a second time with nothing changed, which must not cost a request for the
    // statistics.
    await(feed->load());
    QTest::qWait(50);
    QCOMPARE(stage.service.requests(stats).size(), 0);

    // A different interval is enough to make the feed count as changed, and the three series are
    // then asked for again. The card isn't shown as loading meanwhile.
    stage.service.next(
        "GET /api/v1/me/dashboard", Fault::changed({ { "data", { { "refresh_after", 90 } } } }));
    await(feed->load());
    QVERIFY(stage.service.waitFor(stats, 3));
    QVERIFY(!activity->isLoading());
}

void HomeCardsTest::showsTheNumberUnderThePointer()
{
#ifdef Q_OS_WIN
    QSKIP("Wine takes the pointer away again at once");
#endif
    Stage stage;
    start(stage);
    stage.open("Home/ActivityCard", {}, { 700, 500 });
    const auto* chart = stage.await("activityChart");
    // Three pixels from the right edge lies nearest to the last value of the series. The pointer
    // first goes to a place 20 pixels further left, so that the second call is a real move within
    // the chart.
    const auto end = chart->mapToScene({ chart->width() - 3, 20 }).toPoint();
    QTest::mouseMove(&stage.window(), end - QPoint(20, 0));
    QTest::mouseMove(&stage.window(), end);
    const auto& series = stage.container.read(activityProvider)->series();
    QTRY_COMPARE(chart->property("markedValue").toInt(), int(series.last()));
    QVERIFY(chart->property("hasMark").toBool());
    QTest::mouseMove(&stage.window(), { 5, 5 });
    QTRY_VERIFY(!chart->property("hasMark").toBool());
}

void HomeCardsTest::letsASwitchedMessengerStay()
{
    Stage stage;
    start(stage);
    const auto card = stage.container.read(messengersCardProvider);
    const auto before = keysOf(card->rows());
    QCOMPARE(before.first(), "rubika_plus");
    QVERIFY(before.indexOf("telegram") > before.indexOf("rubika"));

    // While the card is held, a switched messenger keeps its place, so the row doesn't jump away
    // under the pointer. Letting go sorts the rows, and whatsapp moves up.
    card->setHeld(true);
    card->setSending("whatsapp", false);
    const auto isSending = [&] {
        for (const auto& row : static_cast<RowModel<MessengerRow>*>(card->rows())->rows()) {
            if (row.key == "whatsapp")
                return row.isSending;
        }
        // A missing row counts as still sending, so the wait below fails instead of passing by
        // accident.
        return true;
    };
    QTRY_VERIFY(!isSending());
    QCOMPARE(keysOf(card->rows()), before);
    card->setHeld(false);
    QVERIFY(keysOf(card->rows()).indexOf("whatsapp") < before.indexOf("whatsapp"));
}

void HomeCardsTest::leavesARefusedSwitchAsItWas()
{
    Stage stage;
    start(stage);
    const auto card = stage.container.read(messengersCardProvider);
    // This is a copy of the rows, not a view of them, so it still holds the state before the
    // switch when both are compared.
    const auto before = static_cast<RowModel<MessengerRow>*>(card->rows())->rows();
    stage.service.next("PUT /api/v1/platforms/*", Fault::declined("الان نمی‌شود"));
    card->setSending("bale", false);
    QTRY_COMPARE(stage.notice(), "الان نمی‌شود");
    QTRY_COMPARE(static_cast<RowModel<MessengerRow>*>(card->rows())->rows(), before);
}

void HomeCardsTest::tellsOfARefusalAfterThePageWasLeft()
{
    Stage stage;
    start(stage);
    constexpr auto switching = "PUT /api/v1/platforms/*";
    stage.service.next(switching, Fault::declined("الان نمی‌شود").held());
    const auto card = stage.container.read(messengersCardProvider);
    card->setSending("bale", false);
    // The card is disposed of while the answer is still held back. The user must learn of the
    // refusal all the same, so the notice can't depend on the card being alive.
    card->dispose();
    QVERIFY(stage.service.waitFor(switching));
    stage.service.release();
    QTRY_COMPARE(stage.notice(), "الان نمی‌شود");
}

void HomeCardsTest::choosesASpotlight_data()
{
    using Spotlight = SpotlightController::Spotlight;
    QTest::addColumn<QStringList>("seen");
    QTest::addColumn<bool>("hasNews");
    QTest::addColumn<int>("rules");
    QTest::addColumn<Spotlight>("spotlight");
    const QStringList replies { "auto_reply" };
    // The rows go down the order of preference: a way to reply, then news, then a second automatic
    // sending, then nothing. Having seen either "spotlight_auto_reply" or "auto_reply" itself
    // rules out the first. One rule suggests adding another; with two there is nothing left to
    // suggest.
    QTest::newRow("a way to reply") << QStringList() << true << 1 << SpotlightController::AutoReply;
    QTest::newRow("introduced before")
        << QStringList { "spotlight_auto_reply" } << true << 1 << SpotlightController::News;
    QTest::newRow("found by oneself")
        << replies << false << 1 << SpotlightController::MultiAutosend;
    QTest::newRow("knows it all") << replies << false << 2 << SpotlightController::None;
}

void HomeCardsTest::choosesASpotlight()
{
    QFETCH(QStringList, seen);
    QFETCH(bool, hasNews);
    QFETCH(int, rules);
    Stage stage;
    // What was seen and the feed with its rules are prepared before start(), as the spotlight is
    // chosen from what is loaded there.
    for (const auto& feature : seen)
        stage.container.read(newFeaturesProvider)->markSeen(feature);
    const Json rule { { "id", "a" }, { "type", "auto_send" },
        { "data", { { "configured", true }, { "count", rules } } } };
    stage.service.next("GET /api/v1/me/dashboard",
        Fault::changed({ { "data", { { "blocks", boost::json::array { rule } } } } }));
    start(stage, { { "news_available", hasNews } });
    QTEST(stage.container.read(spotlightProvider)->spotlight(), "spotlight");
}

void HomeCardsTest::introducesOneFeatureARun()
{
    Stage stage;
    const auto routes = std::make_shared<RouteTable>();
    routes->routes = { { .path = "/auto-replies", .name = "autoReplies" } };
    // The table is replaced before the router is first read, so that open() finds the route it
    // goes to.
    stage.container.replace(routeTableProvider, routes);
    start(stage);
    const auto spotlight = stage.container.read(spotlightProvider);
    spotlight->open();
    QCOMPARE(stage.container.read(goRouterProvider)->path(), "/auto-replies");
    QCOMPARE(spotlight->spotlight(), SpotlightController::None);
    QVERIFY(!stage.container.read(newFeaturesProvider)->isNew("spotlight_auto_reply"));
    // Other features would suit the user, but only one is introduced until the next start.
    await(stage.container.read(dashboardFeedProvider)->load());
    QCOMPARE(spotlight->spotlight(), SpotlightController::None);
}

PALINDORVEX_TEST(HomeCardsTest)
#include "home_cards_test.moc"
