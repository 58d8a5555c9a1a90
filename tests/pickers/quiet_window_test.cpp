/*
 * Sets the two ends of a quiet window through the example page, whose "from" and "until" show what
 * was taken over. A button opens the wheels for one end, keys and typing change them, and the done
 * button hands the time back or refuses it with a toast.
 */
#include "core/design/toasts.h"
#include "harness/stage.h"
#include "harness/test.h"

using namespace palindorvex;

class QuietWindowTest : public QObject {
    Q_OBJECT
private Q_SLOTS:
    void movesOneEnd()
    {
        Stage stage;
        auto* page = stage.open("PickersGallery/QuietExample");
        stage.click("news-quiet-start");
        stage.await("hourWheel")->forceActiveFocus();
        stage.press(Qt::Key_Down);
        // Typing replaces what the arrow key chose, so the hour ends at 7.
        stage.type("۷");
        stage.press(Qt::Key_Return);
        stage.find("minuteWheel")->forceActiveFocus();
        stage.type("5");
        // The number that is still being typed counts too.
        stage.click("news-quiet-done");
        QTRY_COMPARE(page->property("from").toString(), "07:05");
        // The other end must stay as it was.
        QCOMPARE(page->property("until").toString(), "07:00");
    }

    void refusesAWindowWithoutLength()
    {
        Stage stage;
        auto* page = stage.open("PickersGallery/QuietExample");
        const auto toasts = stage.container.read(toastsProvider);
        stage.click("news-quiet-end");
        stage.click("news-quiet-done");
        // Leaving the end unchanged is accepted without a toast.
        QCOMPARE(toasts->rowCount(), 0);

        stage.settle();
        stage.click("news-quiet-end");
        stage.await("hourWheel")->forceActiveFocus();
        stage.type("23");
        stage.press(Qt::Key_Return);
        stage.click("news-quiet-done");
        QTRY_COMPARE(toasts->rowCount(), 1);
        // The refused end of 23 is dropped, and the page keeps its earlier value.
        QCOMPARE(page->property("until").toString(), "07:00");
    }

    void isOnlyShownWhenDisabled()
    {
        Stage stage;
        stage.open("PickersGallery/QuietExample", { { "isEditable", false } });
        stage.click("news-quiet-start");
        // Gives the wheels time to appear, so that their absence means something.
        stage.settle();
        QVERIFY(!stage.find("news-quiet-done"));
    }
};

PALINDORVEX_TEST(QuietWindowTest)
#include "quiet_window_test.moc"
