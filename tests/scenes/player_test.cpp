/*
 * Checks how a SceneController plays its moves, pauses, and stops when nobody sees it. Some tests
 * use Played and push the controller's clock forward by hand, which makes exact times possible;
 * others open a gallery page on a Stage and use real time, clicks and keys. In both cases the
 * clock is the animation found among the controller's children. The times in the tests belong
 * together: in a normal move the tap runs from 572 to 1872 ms and the move ends at 2800 ms.
 */
#include "features/scenes/player/scene_controller.h"
#include "features/scenes/telegram/telegram.h"

#include "core/design/theme.h"
#include "harness/stage.h"
#include "harness/test.h"

using namespace palindorvex;
using namespace palindorvex::scenes;

namespace {

// All moves share one screen, so two scenes made here differ only by their captions.
SceneMoves sceneOf(const QStringList& captions)
{
    SceneMoves moves;
    for (const auto& caption : captions)
        moves.append({ caption, tgFatherSearchScreen });
    return moves;
}

/// A scene that can be seen. The test decides how its time passes.
struct Played {
    Stage stage;
    SceneController scene;
    // Looked up inside scene, which therefore has to be declared before it.
    QAbstractAnimation& clock = *scene.findChild<QAbstractAnimation*>();

    explicit Played(const QStringList& captions = { "one", "two", "three" })
    {
        // The first argument stands for the one who sees the scene. Here the scene itself plays
        // that part; without a viewer the clock wouldn't run.
        scene.setSeen(&scene, true);
        scene.setMoves(sceneOf(captions));
    }
    void pass(int milliseconds)
    {
        // No event loop runs between two steps, so the clock moves by the given time and not by a
        // timer.
        clock.setCurrentTime(clock.currentTime() + milliseconds);
        // The next move begins a turn later.
        QCoreApplication::sendPostedEvents();
    }
};

}

class PlayerTest : public QObject {
    Q_OBJECT
private Q_SLOTS:
    void playsRoundAndRound()
    {
        Played played({ "one", "two" });
        auto& scene = played.scene;
        // The tap begins at 572 and lasts 1300 ms: 572 + 650 = 1222 is its middle, and 1222 + 650
        // = 1872 its end.
        played.pass(572);
        QCOMPARE(scene.tap(), 0);
        played.pass(650);
        QCOMPARE(scene.tap(), 0.5);
        played.pass(650);
        QCOMPARE(scene.tap(), 1);
        // 1872 + 927 = 2799, one millisecond before the next move.
        played.pass(927);
        QCOMPARE(scene.index(), 0);
        played.pass(1);
        QCOMPARE(scene.index(), 1);
        QCOMPARE(scene.tap(), 0);
        // The last move stays for 4000 ms, 1200 longer than the one before it, and then the scene
        // begins again.
        played.pass(3999);
        QCOMPARE(scene.index(), 1);
        played.pass(1);
        QCOMPARE(scene.index(), 0);
    }

    void isSlowerWithLessMotion()
    {
        Played played;
        played.stage.container.read(themeProvider)->setReducedMotion(true);
        // Begins the move again now that the setting has changed, so that the slower times apply
        // to it.
        played.scene.jumpTo(0);
        // The middle of the tap comes at 1974 ms instead of 1222, and the step below reaches the
        // end of the move at 4400 instead of 2800.
        played.pass(924 + 1050);
        QCOMPARE(played.scene.tap(), 0.5);
        played.pass(4400 - 1974);
        QCOMPARE(played.scene.index(), 1);
    }

    void pauses_data()
    {
        QTest::addColumn<int>("pausedAt");
        // -1 stands for no jump. The columns index and tap hold what is seen during the pause, the
        // last two what is seen right after it.
        QTest::addColumn<int>("jump");
        QTest::addColumn<int>("index");
        QTest::addColumn<qreal>("tap");
        QTest::addColumn<int>("resumedIndex");
        QTest::addColumn<qreal>("resumedTap");
        QTest::newRow("in the middle: goes on from there") << 1222 << -1 << 0 << 0.5 << 0 << 0.5;
        // 2700 lies after the end of the tap at 1872 and before the end of the move at 2800, so
        // nothing is left to show and resuming skips the rest.
        QTest::newRow("between two moves: the next one comes")
            << 2700 << -1 << 0 << 1.0 << 1 << 0.0;
        QTest::newRow("another move: its end, then the one after it")
            << 1222 << 1 << 1 << 1.0 << 2 << 0.0;
        // Three moves have the indexes 0 to 2, so a jump to 7 lands on 2.
        QTest::newRow("the last move: begins anew") << 1222 << 7 << 2 << 1.0 << 0 << 0.0;
    }
    void pauses()
    {
        QFETCH(int, pausedAt);
        QFETCH(int, jump);
        Played played;
        auto& scene = played.scene;
        played.pass(pausedAt);
        scene.togglePause();
        if (jump >= 0)
            scene.jumpTo(jump);
        // Lets the event loop run during the pause: a clock that went on would move the tap away
        // from its exact value.
        QTest::qWait(50);
        QTEST(scene.index(), "index");
        QTEST(scene.tap(), "tap");
        QCOMPARE(played.clock.state(), QAbstractAnimation::Paused);
        scene.togglePause();
        // Nothing is waited for after togglePause(), so the next move has to come at once, and a
        // move that goes on still has its exact tap.
        QTEST(scene.index(), "resumedIndex");
        QTEST(scene.tap(), "resumedTap");
        QCOMPARE(played.clock.state(), QAbstractAnimation::Running);
    }

    /// begin() plays a scene from its start, even if the user paused it before.
    void beginsUnpaused()
    {
        Played played;
        played.scene.jumpTo(1);
        played.scene.togglePause();
        played.scene.begin();
        QCOMPARE(played.scene.index(), 0);
        QCOMPARE(played.scene.tap(), 0);
        QCOMPARE(played.clock.state(), QAbstractAnimation::Running);
    }

    void beginsAnewOnlyForAnotherScene()
    {
        Played played;
        played.scene.jumpTo(1);
        // A new list with equal captions and screens counts as the same scene, so the index stays.
        // One other caption, as below, is enough to begin anew.
        played.scene.setMoves(sceneOf({ "one", "two", "three" }));
        QCOMPARE(played.scene.index(), 1);
        played.scene.setMoves(sceneOf({ "other", "two", "three" }));
        QCOMPARE(played.scene.index(), 0);
        // With a single move there is nothing to play: the tap is shown as done and the clock
        // stops. A jump beyond the end stays at index 0.
        played.scene.setMoves(sceneOf({ "alone" }));
        QCOMPARE(played.scene.tap(), 1);
        QCOMPARE(played.clock.state(), QAbstractAnimation::Stopped);
        played.scene.jumpTo(3);
        QCOMPARE(played.scene.index(), 0);
    }

    /// A scene that can't be seen stops and isn't painted. Later it goes on where it stopped.
    void standsStillOutOfSight_data()
    {
        QTest::addColumn<QString>("property");
        QTest::addColumn<QVariant>("away");
        QTest::addColumn<QVariant>("back");
        QTest::newRow("scrolled away") << "contentY" << QVariant(1200) << QVariant(0);
        QTest::newRow("hidden") << "visible" << QVariant(false) << QVariant(true);
    }
    void standsStillOutOfSight()
    {
        QFETCH(QString, property);
        QFETCH(QVariant, away);
        QFETCH(QVariant, back);
        Stage stage;
        auto* page = stage.open("ScenesGallery/PlayerPage");
        page->setProperty("moves", QVariant::fromValue(sceneOf({ "one", "two" })));
        auto* clock = page->findChild<SceneController*>()->findChild<QAbstractAnimation*>();
        QTRY_COMPARE(clock->state(), QAbstractAnimation::Running);

        // Early in the move, which leaves 2100 ms before the next one could come.
        clock->setCurrentTime(700);
        page->setProperty(property.toLatin1(), away);
        QTRY_COMPARE(clock->state(), QAbstractAnimation::Paused);
        QCOMPARE(framesOf(stage), 0);
        const int stood = clock->currentTime();
        page->setProperty(property.toLatin1(), back);
        QTRY_COMPARE(clock->state(), QAbstractAnimation::Running);
        // framesOf() alone took 300 ms while the scene was out of sight. A clock that caught up on
        // that time would leap by at least as much.
        QVERIFY(clock->currentTime() - stood < 300);
    }

    /// A scene stops while a dialog covers it, but what moves in the dialog goes on.
    void standsStillBehindADialog()
    {
        Stage stage;
        auto* page = stage.open("ScenesGallery/PlayerPage");
        page->setProperty("moves", QVariant::fromValue(sceneOf({ "one", "two" })));
        auto* clock = page->findChild<SceneController*>()->findChild<QAbstractAnimation*>();
        QTRY_COMPARE(clock->state(), QAbstractAnimation::Running);
        page->setProperty("asks", true);
        QTRY_COMPARE(clock->state(), QAbstractAnimation::Paused);
        const auto beat = [&] { return stage.await("dot")->property("t").toReal(); };
        const qreal before = beat();
        // Pausing the scene must not pause the other animations: this value has to change while
        // the clock stands still.
        QTRY_VERIFY(beat() != before);
        QCOMPARE(clock->state(), QAbstractAnimation::Paused);
        page->setProperty("asks", false);
        QTRY_COMPARE(clock->state(), QAbstractAnimation::Running);
    }

    /// A scene is covered at the moment in which a move ends. The clock then learns only by being
    /// paused that its time was over.
    void isCoveredAsAMoveEnds()
    {
        {
            Played played;
            // Leaves 100 ms of the move. qWait() lets the clock run for about 40 of them; msleep()
            // then lets 100 more pass without an event loop, so the end is overdue while the index
            // is still 0.
            played.clock.setCurrentTime(2700);
            QTest::qWait(40);
            QThread::msleep(100);
            QCOMPARE(played.scene.index(), 0);
            // Pausing makes the clock count the time that has passed, so the move ends in the
            // middle of the pause. The next move then comes with the posted events and has to stay
            // paused, since nobody sees it.
            played.scene.setSeen(&played.scene, false);
            QVERIFY(played.clock.state() != QAbstractAnimation::Running);
            QCoreApplication::sendPostedEvents();
            QCOMPARE(played.scene.index(), 1);
            QCOMPARE(played.clock.state(), QAbstractAnimation::Paused);
        }
        // The next animation makes Qt go through all that it believes to be running. The destroyed
        // clock must not be among them.
        QVariantAnimation next;
        next.setStartValue(0);
        next.setEndValue(1);
        next.setDuration(30);
        next.start();
        QTRY_COMPARE(next.state(), QAbstractAnimation::Stopped);
    }

    /// A page that changes its layout makes the new player before it removes the old one, and the
    /// scene goes on.
    void goesOnInAnotherPlayer()
    {
        Played played;
        const QObject next;
        played.scene.setSeen(&next, true);
        played.scene.setSeen(&played.scene, false);
        QCOMPARE(played.clock.state(), QAbstractAnimation::Running);
        // The last viewer is gone, and only now does the clock pause.
        played.scene.setSeen(&next, false);
        QCOMPARE(played.clock.state(), QAbstractAnimation::Paused);
    }

    void paintsNothingWhileNothingMoves()
    {
        Stage stage;
        auto* page = stage.open("ScenesGallery/PlayerPage");
        page->setProperty("moves", QVariant::fromValue(sceneOf({ "one", "two" })));
        auto& scene = *page->findChild<SceneController*>();
        QTRY_VERIFY(scene.tap() > 0);
        QVERIFY(framesOf(stage) > 0);
        // Just after the end of the tap at 1872 and 900 ms before the next move, so the 300 ms of
        // framesOf() fall into a time in which nothing moves.
        scene.findChild<QAbstractAnimation*>()->setCurrentTime(1900);
        QCOMPARE(framesOf(stage), 0);
        QTRY_COMPARE(scene.index(), 1);
        stage.window().hide();
        QTRY_COMPARE(scene.findChild<QAbstractAnimation*>()->state(), QAbstractAnimation::Paused);
    }

    void isPlayedByHand()
    {
        Stage stage;
        auto* page = stage.open("ScenesGallery/PlayerPage");
        page->setProperty("moves", QVariant::fromValue(sceneOf({ "one", "two", "three" })));
        auto& scene = *page->findChild<SceneController*>();
        stage.click("tg-scene-pause");
        QVERIFY(scene.isPaused());
        stage.click("tg-scene-dot-2");
        QCOMPARE(scene.index(), 2);
        stage.click("tg-scene-move-1");
        QCOMPARE(scene.index(), 1);
        stage.click("tg-scene-replay");
        // Replay goes back to the first move but keeps the pause, unlike begin().
        QCOMPARE(scene.index(), 0);
        QVERIFY(scene.isPaused());

        page->setProperty("moves", QVariant::fromValue(sceneOf({ "alone" })));
        // A single move keeps its dot but has no pause button; with "still" the dot goes as well.
        QVERIFY(stage.find("tg-scene-dot-0"));
        QVERIFY(!stage.find("tg-scene-pause"));
        page->setProperty("still", true);
        QVERIFY(!stage.find("tg-scene-dot-0"));
    }

    void isPlayedWithTheKeyboard()
    {
        Stage stage;
        auto* page = stage.open("ScenesGallery/PlayerPage");
        page->setProperty("moves", QVariant::fromValue(sceneOf({ "one", "two", "three" })));
        auto& scene = *page->findChild<SceneController*>();
        const auto pressOn = [&](const QString& name) {
            // Stops after 12 tabs, so that a control that can't be reached fails the comparison
            // below instead of looping forever. That failure leaves only the lambda, before the
            // space key is pressed.
            for (int i = 0; i < 12 && stage.window().activeFocusItem()->objectName() != name; ++i)
                stage.press(Qt::Key_Tab);
            QCOMPARE(stage.window().activeFocusItem()->objectName(), name);
            stage.press(Qt::Key_Space);
        };
        pressOn("tg-scene-pause");
        QVERIFY(scene.isPaused());
        pressOn("tg-scene-dot-1");
        QCOMPARE(scene.index(), 1);
        pressOn("tg-scene-move-2");
        QCOMPARE(scene.index(), 2);
        pressOn("tg-scene-replay");
        QCOMPARE(scene.index(), 0);
    }

private:
    /// How many frames are painted within a short time, after the last change has been painted.
    static int framesOf(Stage& stage)
    {
        // Lets frames that are still due pass before the counting starts.
        QTest::qWait(100);
        int frames = 0;
        QObject::connect(
            &stage.window(), &QQuickWindow::afterAnimating, &stage.window(), [&] { ++frames; });
        QTest::qWait(200);
        // The connected lambda refers to the local counter, so the connection must not outlive
        // this call.
        stage.window().disconnect(&stage.window());
        return frames;
    }
};

PALINDORVEX_TEST(PlayerTest)
#include "player_test.moc"
