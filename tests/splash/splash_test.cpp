/*
 * Tests the splash in two ways. The Timeline is driven directly with made-up times, so that many
 * seconds pass at once and the results don't depend on the machine. The gate around it is opened
 * on a Stage and watched in real time for its finished signal.
 */
#include "config/store_config.h"
#include "core/design/theme.h"
#include "harness/stage.h"
#include "harness/test.h"
#include "splash/timeline.h"

#include <QSignalSpy>

using namespace palindorvex;
using splash::Timeline;

namespace {

constexpr qreal frame = 1 / 60.0;
constexpr qreal minimum = 1.6;

// The keys are in the order of the slots, which the comparisons below rely on.
QStringList shown(const Timeline& timeline)
{
    QStringList keys;
    for (int slot = 0; slot < splash::badgeCount; ++slot)
        keys << timeline.badge(slot).messenger.key;
    return keys;
}

/// Runs the timeline frame by frame, and gives the time at which it was done.
qreal run(Timeline& timeline, qreal until, qreal readyAt)
{
    for (qreal time = 0; time < until; time += frame) {
        timeline.advance(time, time >= readyAt, minimum);
        if (timeline.isDone())
            return time;
    }
    // A timeline that never finished gives the limit itself, so the limit must lie well away from
    // any expected time.
    return until;
}

}

class SplashTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void leavesWhenItWasSeenAndTheApplicationIsReady_data();
    void leavesWhenItWasSeenAndTheApplicationIsReady();
    void showsEveryMessengerInTurn();
    void hidesWhatTheStoreForbids();
    void coversTheApplicationUntilItLeaves_data();
    void coversTheApplicationUntilItLeaves();
};

void SplashTest::leavesWhenItWasSeenAndTheApplicationIsReady_data()
{
    QTest::addColumn<qreal>("readyAt");
    QTest::addColumn<qreal>("doneAt");
    // Ready from the start, it still stays for the minimum of 1.6 seconds and then takes about 0.5
    // to leave. When ready at 5.0, the minimum is long over and only the 0.5 is added.
    QTest::newRow("at once") << 0.0 << 2.1;
    QTest::newRow("late") << 5.0 << 5.5;
}

void SplashTest::leavesWhenItWasSeenAndTheApplicationIsReady()
{
    QFETCH(qreal, readyAt);
    QFETCH(qreal, doneAt);
    Timeline timeline;
    const qreal done = run(timeline, 10, readyAt);
    // Three frames are 0.05 seconds, so 5.5 accepts times between 5.45 and 5.55.
    QVERIFY2(std::abs(done - doneAt) < 3 * frame, qPrintable(QString::number(done)));
}

void SplashTest::showsEveryMessengerInTurn()
{
    // Later than any time used here, so the timeline is never told that the application is ready.
    constexpr qreal never = 1000;
    Timeline timeline;
    run(timeline, 4.3, never);
    const QStringList first { "telegram", "bale", "eitaa", "rubika", "whatsapp" };
    QCOMPARE(shown(timeline), first);

    run(timeline, 5, never);
    // Only the first slot has changed: splus took it, and telegram went to the end of the queue.
    QCOMPARE(shown(timeline), (QStringList { "splus", "bale", "eitaa", "rubika", "whatsapp" }));
    QCOMPARE(timeline.waiting().last().key, "telegram");

    QSet<QString> seen;
    for (qreal time = 5; time < 50; time += frame) {
        timeline.advance(time, false, minimum);
        for (const auto& key : shown(timeline))
            seen << key;
    }
    QCOMPARE(seen.size(), 13);
}

void SplashTest::hidesWhatTheStoreForbids()
{
    const auto type = StoreConfig::type();
    StoreConfig::setType(StoreType::Bazaar);
    const auto first = shown(Timeline());
    // Restored before the comparison, because a failing QCOMPARE returns at once and would leave
    // the type changed for later tests.
    StoreConfig::setType(type);
    QCOMPARE(first, (QStringList { "bale", "eitaa", "rubika", "whatsapp", "splus" }));
}

void SplashTest::coversTheApplicationUntilItLeaves_data()
{
    QTest::addColumn<bool>("reducedMotion");
    QTest::newRow("moving") << false;
    QTest::newRow("still") << true;
}

void SplashTest::coversTheApplicationUntilItLeaves()
{
    QFETCH(bool, reducedMotion);
    Stage stage;
    stage.container.read(themeProvider)->setReducedMotion(reducedMotion);
    auto* gate = stage.open("Splash/AppSplashGate", { { "isReady", false } });
    QSignalSpy finished(gate, SIGNAL(finished()));
    QTest::qWait(1800);
    // Time alone must not end the splash while isReady is false.
    QCOMPARE(finished.size(), 0);

    // The scene was seen for long enough, and ends as soon as the application is ready.
    gate->setProperty("isReady", true);
    QTRY_COMPARE_WITH_TIMEOUT(finished.size(), 1, 1200);
    // Leaves time for a second signal, which must not come.
    QTest::qWait(300);
    QCOMPARE(finished.size(), 1);
}

PALINDORVEX_TEST(SplashTest)
#include "splash_test.moc"
