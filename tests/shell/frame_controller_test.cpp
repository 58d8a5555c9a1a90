#include "features/shell/frame_controller.h"

#include "config/store_config.h"
#include "harness/stage.h"
#include "harness/test.h"

#include <QGuiApplication>

using namespace palindorvex;
using namespace std::chrono_literals;
using shell::FrameController;

namespace {

// Notes the wish to exit instead of ending the test program, and runs no command.
class RecordingProcesses : public Processes {
public:
    bool hasEnded = false;
    QCoro::Task<int> run(Command) override { co_return 0; }
    void exit() override { hasEnded = true; }
};

/// A frame for which the test sets the clock, and whether the window is in sight.
class Frame {
public:
    explicit Frame(std::chrono::milliseconds interval = 1h, bool isSeen = true)
        : isInSight(isSeen)
    {
        // The offers below name a version for "windows", so the store must be that one.
        StoreConfig::setType(StoreType::Windows);
        stage.signIn();
        // Must come before the controller is made, or it could take the real processes from the
        // container.
        stage.container.replace<Processes>(processesProvider, processes);
        // The functions capture this, so the controller sees later changes to now and isInSight.
        // It also means that a Frame must stay where it is.
        controller = std::make_shared<FrameController>(stage.container,
            FrameController::Surroundings { .now = [this] { return now; },
                .isWindowInSight = [this] { return isInSight; },
                .untilUpdateCheck = interval,
                .untilConnectionRefresh = interval });
        await(account().base());
        // The first load is finished and forgotten, so the tests count from zero.
        stage.service.forgetRequests();
    }
    // In endsWithTheFrame this is the second call, so dispose has to bear being repeated.
    ~Frame() { controller->dispose(); }

    account::BaseController& account()
    {
        return *stage.container.read(account::baseControllerProvider);
    }
    account::UpdatePrompts& updates() { return *prompts; }

    // The offered version stays at 1.10.0; the minimum decides whether the update is forced. The
    // answer stays in force until clearFaults.
    void offer(const char* minimum)
    {
        stage.service.next("GET /api/v1/me",
            Fault::changed({ { "data",
                { { "store_versions", { { "windows", "1.10.0" } } },
                    { "min_version", minimum } } } }),
            StandIn::always);
    }
    // Moves the test's clock and reports the window as active, then waits in real time for
    // requests to arrive.
    void comeBackAfter(std::chrono::milliseconds time)
    {
        now += time;
        Q_EMIT qGuiApp->applicationStateChanged(Qt::ApplicationActive);
        QTest::qWait(100);
    }

    // The stage must stay above the prompts, whose initializer reads from its container.
    Stage stage;
    std::shared_ptr<RecordingProcesses> processes = std::make_shared<RecordingProcesses>();
    std::shared_ptr<account::UpdatePrompts> prompts
        = stage.container.read(account::updatePromptsProvider);
    FrameController::Clock::time_point now = FrameController::Clock::now();
    bool isInSight;
    std::shared_ptr<FrameController> controller;
};

constexpr auto accountLoad = "GET /api/v1/me";
constexpr auto directory = "GET /api/v1/platforms";

}

class FrameControllerTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void worksOnWhileNobodyLooks();
    void catchesUpWhenTheWindowComesBack();
    void interruptsOnlyForAForcedUpdate();
    void endsWithTheFrame();
    void leavesAfterASecondPress();
    void namesTheUser_data();
    void namesTheUser();
};

void FrameControllerTest::worksOnWhileNobodyLooks()
{
    Frame frame(50ms, false);
    // While nobody sees the window, updates are still looked for, but the
    // messengers aren't asked for their state.
    QVERIFY(frame.stage.service.waitFor(accountLoad, 3));
    QCOMPARE(frame.stage.service.requests(directory).size(), 0);

    frame.isInSight = true;
    QVERIFY(frame.stage.service.waitFor(directory, 2));
}

void FrameControllerTest::catchesUpWhenTheWindowComesBack()
{
    Frame frame;
    // A window that comes back is active before the system shows it.
    frame.isInSight = false;
    frame.comeBackAfter(15min);
    QVERIFY(frame.stage.service.waitFor(directory));
    // Exactly 15 minutes is not yet long enough for another look for updates. One millisecond more
    // is, as the next step shows.
    QCOMPARE(frame.stage.service.requests(accountLoad).size(), 0);

    frame.comeBackAfter(1ms);
    QVERIFY(frame.stage.service.waitFor(directory, 2));
    QVERIFY(frame.stage.service.waitFor(accountLoad));

    // Updates were looked for a minute ago, which is recent enough.
    frame.comeBackAfter(1min);
    QCOMPARE(frame.stage.service.requests(accountLoad).size(), 1);
}

void FrameControllerTest::interruptsOnlyForAForcedUpdate()
{
    Frame frame;
    frame.offer("1.0.0");
    frame.comeBackAfter(16min);
    QTRY_COMPARE(frame.account().state().updateInfo.version, "1.10.0");
    // A load on coming back stores the new version but doesn't interrupt the user.
    QVERIFY(!frame.updates().isPromptOpen());

    // Each load of the account offers the update, unless the user has said "later" to this version.
    frame.controller->loadAccount();
    QTRY_VERIFY(frame.updates().isPromptOpen());
    frame.updates().postpone();
    frame.controller->loadAccount();
    QTRY_VERIFY(!frame.account().loading().isRunning);
    QTest::qWait(50);
    QVERIFY(!frame.updates().isPromptOpen());

    // The first offer would otherwise go on answering before the second one.
    frame.stage.service.clearFaults();
    frame.offer("1.10.0");
    frame.comeBackAfter(16min);
    QTRY_VERIFY(frame.updates().isForcedOpen());
}

void FrameControllerTest::endsWithTheFrame()
{
    Frame frame(50ms);
    frame.controller->dispose();
    // Lets requests that are already on their way arrive before they are forgotten.
    QTest::qWait(50);
    frame.stage.service.forgetRequests();
    frame.comeBackAfter(1h);
    // Four intervals of 50 ms, enough for a timer that was left running to show itself.
    QTest::qWait(200);
    QCOMPARE(frame.stage.service.requests().size(), 0);
}

void FrameControllerTest::leavesAfterASecondPress()
{
    Frame frame;
    frame.controller->pressBack();
    // At 2001 ms the press comes too late and counts as a new first one. The next follows after
    // exactly 2000 ms, which is still in time.
    frame.now += 2001ms;
    frame.controller->pressBack();
    QVERIFY(!frame.processes->hasEnded);
    frame.now += 2000ms;
    frame.controller->pressBack();
    QVERIFY(frame.processes->hasEnded);
}

void FrameControllerTest::namesTheUser_data()
{
    QTest::addColumn<QString>("fullname");
    QTest::addColumn<QString>("phone");
    QTest::addColumn<QString>("name");
    QTest::newRow("by name") << " نیلوفر احمدی "
                             << "0912"
                             << "نیلوفر احمدی";
    // A blank name or a mere dash gives way to the phone number in Persian digits. Without a
    // number too, a dash is shown.
    QTest::newRow("without a name") << "  "
                                    << "0912"
                                    << "۰۹۱۲";
    QTest::newRow("a dash for a name") << "-"
                                       << "0912"
                                       << "۰۹۱۲";
    QTest::newRow("nobody yet") << ""
                                << ""
                                << "-";
}

void FrameControllerTest::namesTheUser()
{
    QFETCH(QString, fullname);
    QFETCH(QString, phone);
    QFETCH(QString, name);
    QCOMPARE(shell::accountRow({ .fullname = fullname, .phone = phone }).name, name);
}

PALINDORVEX_TEST(FrameControllerTest)
#include "frame_controller_test.moc"
