#include "core/design/theme.h"
#include "harness/stage.h"
#include "harness/test.h"

using namespace palindorvex;

namespace {

/// A task, and somebody who waits for nothing.
struct Task : Stage {
    Task()
    {
        // What comes and goes takes its time.
        container.read(themeProvider)->setReducedMotion(false);
        page = open("Shelf/TaskExample", {}, { 900, 720 });
        settle(30);
    }
    QQuickItem* page;

    int step() const { return page->property("current").toInt(); }
    QString text(const char* property) const { return page->property(property).toString(); }
    QString focused()
    {
        const auto* item = window().activeFocusItem();
        return item ? item->objectName() : QString();
    }
    void go(int step)
    {
        page->setProperty("current", step);
        settle(30);
    }
};

}

/// What fast hands do in a task of several steps.
class StepsTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void enterGoesOnAndAnswersNothing();
    void enterAnswersWhatTheKeysHaveReached();
    void aDoubleClickLeadsOneStepOn();
    void steadyClicksLeadOn_data();
    void steadyClicksLeadOn();
    void aStepBeginsAtItsTop();
    void keysWaitForTheNextStep();
    void keysWaitForTheStepAfterAClick();
    void keysForAStepThatDoesNotComeAreDropped();
    void keysBehindASkippedStepAreDropped();
};

void StepsTest::enterGoesOnAndAnswersNothing()
{
    Task task;
    task.press(Qt::Key_Return);
    QTRY_COMPARE(task.step(), 1);
    QTRY_COMPARE(task.focused(), "number");
    // On the way back, too, and after a click.
    task.go(0);
    task.click("answer-0");
    task.press(Qt::Key_Return);
    QTRY_COMPARE(task.step(), 1);
    QCOMPARE(task.text("answer"), "0");

    task.go(3);
    task.click("chat-3");
    task.press(Qt::Key_Return);
    QTRY_COMPARE(task.text("sent"), " saved");
    QCOMPARE(task.text("ticked"), "3 ");
}

void StepsTest::enterAnswersWhatTheKeysHaveReached()
{
    Task task;
    task.press(Qt::Key_Tab);
    QCOMPARE(task.focused(), "answer-1");
    task.press(Qt::Key_Down);
    task.press(Qt::Key_Return);
    QCOMPARE(task.text("answer"), "2");
    QCOMPARE(task.step(), 0);
}

/// Neither the next "next" nor what lies in its place then.
void StepsTest::aDoubleClickLeadsOneStepOn()
{
    Task task;
    task.doubleClick("nextStep");
    QCOMPARE(task.step(), 1);
    task.go(2);
    task.doubleClick("nextStep");
    QCOMPARE(task.step(), 3);
    QCOMPARE(task.text("ticked"), "");
    QCOMPARE(task.text("sent"), "");
}

/// Whoever clicks on and on is heard again, but not by what lies in the place of "next" by then.
void StepsTest::steadyClicksLeadOn_data()
{
    QTest::addColumn<bool>("isForm");
    QTest::addColumn<QString>("sent");
    QTest::newRow("where it stays") << false << " saved";
    QTest::newRow("where it moves away") << true << "";
}

void StepsTest::steadyClicksLeadOn()
{
    QFETCH(bool, isForm);
    QFETCH(QString, sent);
    Task task;
    task.page->setProperty("isForm", isForm);
    task.go(2);
    const auto* next = task.await("nextStep");
    const QPointF place = next->mapToScene(next->boundingRect().center());
    for (const quint64 time : { 1000, 1300, 1600 }) {
        for (const auto type : { QEvent::MouseButtonPress, QEvent::MouseButtonRelease }) {
            const auto held = type == QEvent::MouseButtonPress ? Qt::LeftButton : Qt::NoButton;
            QMouseEvent event(type, place, task.window().mapToGlobal(place), Qt::LeftButton, held,
                Qt::NoModifier);
            event.setTimestamp(time);
            QCoreApplication::sendEvent(&task.window(), &event);
        }
        QTest::qWait(300);
    }
    QCOMPARE(task.step(), 3);
    QCOMPARE(task.text("sent"), sent);
    QCOMPARE(task.text("ticked"), "");
}

/// Although what was pressed lies further down in it.
void StepsTest::aStepBeginsAtItsTop()
{
    Task task;
    task.go(2);
    task.click("nextStep");
    QTRY_COMPARE(task.step(), 3);
    task.settle();
    auto* view = task.await("nextStep");
    while (!view->inherits("QQuickFlickable"))
        view = view->parentItem();
    QVERIFY(view->property("contentHeight").toReal() > view->height());
    QCOMPARE(view->property("contentY").toReal(), 0);
}

void StepsTest::keysWaitForTheNextStep()
{
    Task task;
    // Enter once more is no more than impatience.
    task.typeAtOnce("\n0912\n\n345\n");
    QTRY_COMPARE(task.text("sent"), "0912");
    QTest::qWait(300);
    QCOMPARE(task.step(), 1);
    task.page->setProperty("isSending", false);
    task.page->setProperty("current", 2);
    QTRY_COMPARE(task.step(), 3);
    QCOMPARE(task.text("written"), "0912");
    QCOMPARE(task.await("nextStep")->property("text").toString(), "ذخیره");
    task.go(2);
    QCOMPARE(task.await("code")->property("text").toString(), "345");
}

/// Also when "next" was clicked, and the program was too busy for a turn in between.
void StepsTest::keysWaitForTheStepAfterAClick()
{
    Task task;
    task.typeAtOnce("\n0912");
    QTRY_COMPARE(task.text("written"), "0912");
    task.settle();
    const auto* next = task.await("nextStep");
    const auto place = next->mapToScene(next->boundingRect().center()).toPoint();
    QTest::mousePress(&task.window(), Qt::LeftButton, {}, place);
    QMouseEvent release(QEvent::MouseButtonRelease, place, task.window().mapToGlobal(place),
        Qt::LeftButton, Qt::NoButton, Qt::NoModifier);
    QCoreApplication::sendEvent(&task.window(), &release);
    task.typeAtOnce("345");
    QCOMPARE(task.text("sent"), "0912");
    QCOMPARE(task.text("written"), "0912");
    task.page->setProperty("isSending", false);
    task.go(2);
    QCOMPARE(task.await("code")->property("text").toString(), "345");
}

void StepsTest::keysForAStepThatDoesNotComeAreDropped()
{
    Task task;
    task.typeAtOnce("\n0912\n345\n");
    QTRY_COMPARE(task.text("sent"), "0912");
    task.page->setProperty("isSending", false);
    task.settle();
    QCOMPARE(task.text("written"), "0912");
    QCOMPARE(task.focused(), "number");
    task.typeAtOnce("3");
    QTRY_COMPARE(task.text("written"), "09123");
}

/// The first of two answers that are written ahead is entered by a "next" that isn't there yet.
void StepsTest::keysBehindASkippedStepAreDropped()
{
    Task task;
    task.typeAtOnce("\n0912\n345");
    QTRY_COMPARE(task.text("sent"), "0912");
    task.click("nextStep");
    task.typeAtOnce("678");
    task.page->setProperty("isSending", false);
    task.go(2);
    QCOMPARE(task.await("code")->property("text").toString(), "");
    task.typeAtOnce("9");
    QCOMPARE(task.await("code")->property("text").toString(), "9");
}

PALINDORVEX_TEST(StepsTest)
#include "steps_test.moc"
