#include "core/design/theme.h"
#include "core/motion/loop_builder.h"
#include "harness/stage.h"
#include "harness/test.h"

using namespace palindorvex;

class MotionTest : public QObject {
    Q_OBJECT
private Q_SLOTS:
    void turnsOnlyWhileItRuns()
    {
        Stage stage;
        LoopBuilder loop;
        show(loop, stage);
        QTest::qWait(100);
        QCOMPARE(loop.t(), 0);
        loop.setRunning(true);
        QTRY_VERIFY(loop.t() > 0);
        loop.setRunning(false);
        QCOMPARE(loop.t(), 0);
    }

    void restsAfterItsRounds()
    {
        Stage stage;
        LoopBuilder loop;
        show(loop, stage);
        loop.setProperty("period", 50);
        loop.setProperty("rounds", 2.5);
        loop.setRunning(true);
        QTRY_VERIFY(!loop.isRunning());
        // Whoever comes back to the page finds it at rest.
        loop.setVisible(false);
        loop.setVisible(true);
        QTest::qWait(50);
        QCOMPARE(loop.t(), 0);
    }

    void standsStillOutOfSight()
    {
        Stage stage;
        LoopBuilder loop;
        show(loop, stage);
        loop.setRunning(true);
        QTRY_VERIFY(loop.t() > 0);
        QQuickItem narrow(stage.window().contentItem());
        narrow.setClip(true);
        narrow.setSize({ 20, 20 });
        loop.setX(30);
        loop.setParentItem(&narrow);
        QTest::qWait(100);
        const qreal stood = loop.t();
        QTest::qWait(100);
        QCOMPARE(loop.t(), stood);
        loop.setX(15);
        QTRY_VERIFY(loop.t() != stood);
        loop.setParentItem(nullptr);
    }

    /// QML sets the properties of an item in any order.
    void keepsAPeriodThatComesLate()
    {
        Stage stage;
        LoopBuilder loop;
        auto& built = static_cast<QQmlParserStatus&>(loop);
        built.classBegin();
        show(loop, stage);
        loop.setRunning(true);
        QTest::qWait(50);
        loop.setProperty("period", 3400);
        built.componentComplete();
        QTRY_VERIFY(loop.t() > 0);
        QCOMPARE(loop.findChild<QVariantAnimation*>()->duration(), 3400);
    }

    void isSlowerWithLessMotion()
    {
        Stage stage;
        LoopBuilder loop;
        show(loop, stage);
        loop.setProperty("period", 3400);
        stage.container.read(themeProvider)->setReducedMotion(true);
        loop.setRunning(true);
        auto& clock = *loop.findChild<QVariantAnimation*>();
        QCOMPARE(clock.duration(), 6120);
        // A loop that is under way keeps its speed and its place when the setting changes.
        QTRY_VERIFY(loop.t() > 0);
        stage.container.read(themeProvider)->setReducedMotion(false);
        QCOMPARE(clock.duration(), 6120);
        QVERIFY(!loop.reduceMotion() && loop.t() > 0);
    }

private:
    static void show(LoopBuilder& loop, Stage& stage)
    {
        stage.open("Core/Error404");
        loop.setSize({ 10, 10 });
        loop.setParentItem(stage.window().contentItem());
    }
};

PALINDORVEX_TEST(MotionTest)
#include "motion_test.moc"
