#include "core/design/theme.h"
#include "harness/stage.h"
#include "harness/test.h"

using namespace palindorvex;

namespace {

/// A task of several steps, and somebody who doesn't wait for its animations.
struct Task : Stage {
    Task()
    {
        // The steps move, as for most users, so that presses can come while they do.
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
    void aStepThatWasScrolledGlidesAway();
    void theButtonsMoveWithTheStep();
    void quickEntersStopAtTheLastStep();
};

void StepsTest::enterGoesOnAndAnswersNothing()
{
    Task task;
    task.press(Qt::Key_Return);
    QTRY_COMPARE(task.step(), 1);
    QTRY_COMPARE(task.focused(), "number");
    // Enter goes on to the next step also after the way back, and after a click on an answer.
    task.go(0);
    task.click("answer-0");
    task.press(Qt::Key_Return);
    QTRY_COMPARE(task.step(), 1);
    QCOMPARE(task.text("answer"), "0");

    task.go(3);
    task.click("chat-3");
    QTest::qWait(500);
    task.press(Qt::Key_Return);
    QTRY_COMPARE(task.text("sent"), "saved");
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

/// The second click must press neither the "next" of the following step nor what lies in its place.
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

/// Somebody who clicks on "next" three times goes on with the third click, unless "next" has moved:
/// what lies in its place isn't pressed.
void StepsTest::steadyClicksLeadOn_data()
{
    QTest::addColumn<bool>("isForm");
    QTest::addColumn<QString>("sent");
    QTest::newRow("where it stays") << false << "saved";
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
        for (const auto type :
            { QEvent::MouseButtonPress, QEvent::MouseButtonDblClick, QEvent::MouseButtonRelease }) {
            // The system calls only the second press a double click.
            if (type == QEvent::MouseButtonDblClick && time != 1300)
                continue;
            const auto held = type == QEvent::MouseButtonRelease ? Qt::NoButton : Qt::LeftButton;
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

/// The button that leads to the step lies further down on the page, but the step is shown from its
/// top.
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

void StepsTest::aStepThatWasScrolledGlidesAway()
{
    Task task;
    task.go(3);
    const auto* title = task.await("به کدام چت‌ها؟");
    // The step grows while it comes, and End leads to the end that it has so far.
    const auto top = title->mapToScene({}).y();
    QTRY_VERIFY((task.press(Qt::Key_End), title->mapToScene({}).y() < top));
    task.settle();
    QList<qreal> places { title->mapToScene({}).y() };
    // Windows paints in a thread of its own. With the window as receiver, no frame is told after
    // its end.
    connect(&task.window(), &QQuickWindow::frameSwapped, &task.window(), [&] {
        if (const auto place = title->mapToScene({}).y(); place != places.last())
            places.append(place);
    });
    task.go(2);
    task.settle();
    QVERIFY(places.last() > places.first());
    // A leap to the top would be one place more.
    QVERIFY2(places.size() > 2, qPrintable(QString::number(places.size())));
}

/// The buttons of a form stand below its step. At once in their new place, they would cover a
/// higher step that still fades away.
void StepsTest::theButtonsMoveWithTheStep()
{
    Task task;
    task.page->setProperty("isForm", true);
    task.go(3);
    task.settle();
    const auto* next = task.await("nextStep");
    QList<qreal> places { next->mapToScene({}).y() };
    connect(&task.window(), &QQuickWindow::frameSwapped, &task.window(), [&] {
        if (const auto place = next->mapToScene({}).y(); place != places.last())
            places.append(place);
    });
    task.go(0);
    task.settle();
    QVERIFY(places.last() < places.first());
    QVERIFY2(places.size() > 2, qPrintable(QString::number(places.size())));
}

void StepsTest::quickEntersStopAtTheLastStep()
{
    Task task;
    task.go(2);
    task.typeAtOnce("12\n");
    QTRY_COMPARE(task.focused(), "");
    QCOMPARE(task.step(), 3);
    task.typeAtOnce("\n");
    // A pause of QML lasts longer while a busy machine is still moving the steps.
    task.settle();
    QTest::qWait(500);
    QCOMPARE(task.text("sent"), "");
    task.typeAtOnce("\n");
    QCOMPARE(task.text("sent"), "saved");
}

PALINDORVEX_TEST(StepsTest)
#include "steps_test.moc"
