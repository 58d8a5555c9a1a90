/*
 * Checks when the tracker reports the user's screen to the service and when it keeps quiet. Most
 * of it runs on Play, which replaces the clock, the window, the keyboard and the sending with
 * plain fields, so no test has to wait for real time to pass. The last test uses the tracker from
 * the container in a real window instead.
 */
#include "core/presence/presence_tracker.h"
#include "core/router/router.h"
#include "harness/stage.h"
#include "harness/test.h"

using namespace palindorvex;
using namespace std::chrono_literals;

namespace {

/// A PresenceTracker for which the test sets the time, the window and the service's answers.
struct Play {
    PresenceTracker::Clock::time_point now {};
    bool isInFront = true;
    bool isKeyboardOpen = false;
    int status = 200;
    QStringList reports;
    // The functions hold a pointer to this Play, so it must not be copied or moved. The fields
    // they read are declared above, which means they exist before the tracker and outlive it.
    std::shared_ptr<PresenceTracker> tracker
        = std::make_shared<PresenceTracker>(PresenceTracker::Surroundings {
            .send = [this](QString screen) -> QCoro::Task<int> {
                reports.append(screen);
                co_return status;
            },
            .now = [this] { return now; },
            .isInFront = [this] { return isInFront; },
            .isKeyboardOpen = [this] { return isKeyboardOpen; },
        });

    void interactAt(std::chrono::seconds second)
    {
        now = PresenceTracker::Clock::time_point(second);
        tracker->interacted();
    }
    void goTo(const QString& screen)
    {
        tracker->screenChanged(screen);
        // Lets a report that was left to the event loop run before the test looks.
        QCoreApplication::processEvents();
    }
};

}

class PresenceTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void reportsAboutOnceAMinute();
    void reportsANewScreenSooner();
    void staysQuietWhenNobodyIsThere();
    void stopsWhereTheServiceKeepsNoPresence();
    void followsTheApplicationByItself();
};

void PresenceTest::reportsAboutOnceAMinute()
{
    Play play;
    for (int second = 0; second <= 110; second += 5)
        play.interactAt(std::chrono::seconds(second));
    // The reports can't be a full 60 seconds apart: that would give two, at 0 and 60. Three by
    // second 110 take a gap of at most 55.
    QCOMPARE(play.reports, QStringList({ "/", "/", "/" }));
}

void PresenceTest::reportsANewScreenSooner()
{
    Play play;
    play.interactAt(0s);
    play.interactAt(10s);
    play.goTo("/news");
    // Ten seconds after the last report is too soon, even for a new screen.
    QCOMPARE(play.reports, QStringList("/"));
    play.interactAt(15s);
    QCOMPARE(play.reports, QStringList({ "/", "/news" }));
    // The last report was at second 15, so 20 seconds have passed and the change of screen is
    // reported at once.
    play.now += 20s;
    play.goTo("/tickets");
    QCOMPARE(play.reports.last(), "/tickets");
}

void PresenceTest::staysQuietWhenNobodyIsThere()
{
    Play play;
    // A change of screen doesn't show that somebody is there. Nobody has touched anything yet.
    play.goTo("/news");
    QVERIFY(play.reports.isEmpty());
    play.isInFront = false;
    play.interactAt(0s);
    QVERIFY(play.reports.isEmpty());

    play.isInFront = true;
    // The last touch is 61 seconds old by now, so this change of screen isn't reported either.
    play.now += 61s;
    play.goTo("/");
    QVERIFY(play.reports.isEmpty());
    // An open keyboard counts as somebody being there, even without a recent touch.
    play.isKeyboardOpen = true;
    play.goTo("/profile");
    QCOMPARE(play.reports, QStringList("/profile"));
}

void PresenceTest::stopsWhereTheServiceKeepsNoPresence()
{
    Play play;
    play.status = 503;
    play.interactAt(0s);
    // After 503 the tracker tries again a minute later. After 405 it stops for good, so second 120
    // brings no third report.
    play.status = 405;
    play.interactAt(60s);
    play.interactAt(120s);
    QCOMPARE(play.reports.size(), 2);
}

void PresenceTest::followsTheApplicationByItself()
{
    Stage stage;
    stage.signIn();
    // Has to be replaced before the router is read and started below.
    stage.container.replace(routeTableProvider,
        std::make_shared<RouteTable>(
            RouteTable { .routes = { { .path = "/", .name = "dashboard" } } }));
    stage.container.read(goRouterProvider)->start();
    auto tracker = stage.container.read(presenceTrackerProvider);

    stage.open("Core/Error404");
    // The tracker reports only while the application is in front, so the test waits until it is
    // active before it moves the mouse.
    stage.window().requestActivate();
    QTRY_COMPARE(QGuiApplication::applicationState(), Qt::ApplicationActive);
    QTest::mouseMove(&stage.window(), { 10, 10 });
    QVERIFY(stage.service.waitFor("POST /api/v1/me/presence"));
    const auto report = stage.service.requests("POST /api/v1/me/presence").first().json();
    // The report names the router's path and not the component that the stage has opened.
    QCOMPARE(toQString(report.at("screen").get_string()), "/");

    // Nobody holds the tracker any more, as after a sign-out.
    const std::weak_ptr<PresenceTracker> gone = tracker;
    tracker.reset();
    // Expires only if neither the container nor a connection keeps the tracker alive.
    QTRY_VERIFY(gone.expired());
}

PALINDORVEX_TEST(PresenceTest)
#include "presence_test.moc"
