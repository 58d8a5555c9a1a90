/*
 * Tests the tour at two levels. The tests with a Stage open the example page, press its buttons or
 * drag across it, and read the counter or the size of the tour. The others call the static
 * functions of SwipeArea and Tour with plain numbers, which pins down thresholds and timing
 * without a window. The language is shared by the whole process and decides both the counter's
 * digits and the direction of a swipe.
 */
#include "core/access/scrolling.h"
#include "core/text/text.h"
#include "harness/stage.h"
#include "harness/test.h"
#include "pickers/tour/swipe_area.h"
#include "pickers/tour/tour.h"

using namespace palindorvex;
using namespace palindorvex::pickers;

class FeatureTourTest : public QObject {
    Q_OBJECT
private Q_SLOTS:
    // Runs after every test, also after a failed one, so English set by one test can't leak into
    // the next.
    void cleanup() { setLanguage(Language::Persian); }

    void leadsThroughItsSteps()
    {
        Stage stage;
        auto* tour = stage.open("PickersGallery/TourExample")->findChild<QObject*>("tour");
        const auto counter
            = [&] { return stage.await("tourCounter")->property("text").toString(); };
        QCOMPARE(counter(), "۱ از ۳");
        // The first step has no way back, and the last has no close button but one to start.
        QVERIFY(!stage.find("autosend-intro-back"));
        stage.click("autosend-intro-next");
        stage.click("autosend-intro-next");
        QCOMPARE(counter(), "۳ از ۳");
        QVERIFY(!stage.find("autosend-intro-close"));
        stage.click("autosend-intro-back");
        QCOMPARE(counter(), "۲ از ۳");
        stage.click("autosend-intro-next");
        stage.click("autosend-intro-start");
        QTRY_VERIFY(!tour->property("visible").toBool());
    }

    void fitsIntoALowWindow()
    {
        Stage stage;
        stage.open("PickersGallery/TourExample", {}, { 911, 432 });
        const auto* next = stage.await("autosend-intro-next");
        stage.settle();
        // placeInSight gives the part of the button that can be seen. If the low window cut it
        // off, that part would be less high than the button.
        QCOMPARE(placeInSight(*next, next->boundingRect()).height(), next->height());
    }

    void countsInEnglish()
    {
        // Set before the page opens, so that the counter is made in English from the start.
        setLanguage(Language::English);
        Stage stage;
        stage.open("PickersGallery/TourExample");
        QCOMPARE(stage.await("tourCounter")->property("text").toString(), "1 of 3");
    }

    void isADialogInAWideWindow_data()
    {
        QTest::addColumn<int>("window");
        QTest::addColumn<int>("width");
        // The bound lies at 600: at 599 the tour takes the full width, one more makes it a dialog
        // of 480.
        QTest::newRow("narrow") << 599 << 599;
        QTest::newRow("wide") << 600 << 480;
    }
    void isADialogInAWideWindow()
    {
        QFETCH(int, window);
        Stage stage;
        auto* tour = stage.open("PickersGallery/TourExample", {}, { window, 800 })
                         ->findChild<QObject*>("tour");
        QFETCH(int, width);
        QTRY_COMPARE(tour->property("width").toInt(), width);
    }

    void turnsBySwipes_data()
    {
        QTest::addColumn<qreal>("speed");
        QTest::addColumn<bool>("isRightToLeft");
        QTest::addColumn<int>("steps");
        // A positive speed goes to the right. In Persian that leads on, in English back. A speed
        // of 150 turns nothing, while exactly 200 in either direction is enough.
        QTest::newRow("too slow") << 150.0 << true << 0;
        QTest::newRow("to the right in Persian") << 250.0 << true << 1;
        QTest::newRow("to the left in Persian") << -250.0 << true << -1;
        QTest::newRow("to the right in English") << 250.0 << false << -1;
        QTest::newRow("just fast enough") << -200.0 << false << 1;
    }
    void turnsBySwipes()
    {
        QFETCH(qreal, speed);
        QFETCH(bool, isRightToLeft);
        QTEST(SwipeArea::stepsOf(speed, isRightToLeft), "steps");
    }

    void followsTheHand()
    {
        Stage stage;
        stage.open("PickersGallery/TourExample");
        stage.settle();
        // To the left means back in Persian, and the first step has nothing before it, so the
        // counter stays. The same drag to the right leads on to the second.
        stage.drag({ 640, 300 }, { -120, 0 });
        QCOMPARE(stage.find("tourCounter")->property("text").toString(), "۱ از ۳");
        stage.drag({ 640, 300 }, { 120, 0 });
        QCOMPARE(stage.find("tourCounter")->property("text").toString(), "۲ از ۳");
    }

    void timesTheScenes()
    {
        QCOMPARE(Tour::beat(0.5, 0.26, 0.32), 1.0);
        QCOMPARE(Tour::beat(0.1, 0.26, 0.32), 0.0);
        // A beat runs from 0 at its start to 1 at its end and stays there outside: (0.29 - 0.26) /
        // (0.32 - 0.26) = 0.5.
        QCOMPARE(Tour::beat(0.29, 0.26, 0.32), 0.5);
        QCOMPARE(Tour::popScale(0), 0.7);
        QCOMPARE(Tour::popScale(1), 1.0);
        // The scale goes from 0.7 to 1 but overshoots on the way, so it must not be taken for a
        // value that ends at its largest.
        QVERIFY(Tour::popScale(0.7) > 1);
    }
};

PALINDORVEX_TEST(FeatureTourTest)
#include "feature_tour_test.moc"
