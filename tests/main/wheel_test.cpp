#include "harness/test.h"
#include "shell/frame.h"

using namespace palindorvex;

/// Tests that a mouse wheel scrolls what the pointer stands over, equally far for each notch.
class WheelTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void scrollsTheSameWayForEachNotch();
    void followsFingersOnATouchpad();
    void scrollsWhereverThePointerStands_data();
    void scrollsWhereverThePointerStands();
};

void WheelTest::scrollsTheSameWayForEachNotch()
{
    Stage stage;
    openSignedIn(stage, "/platforms");
    const auto* card = stage.await("platform-request-card");
    stage.settle();
    const QPoint middle(500, 400);
    const auto wayOf = [&](int notches) {
        const auto before = card->mapToScene({}).y();
        stage.turnWheel(middle, notches);
        stage.settle();
        return qRound(before - card->mapToScene({}).y());
    };
    QCOMPARE(wayOf(1), 100);
    QCOMPARE(wayOf(-1), -100);
    QCOMPARE(wayOf(3), 300);
    // At the end, the list turns back at once, however far the user has turned the wheel on there.
    QVERIFY(wayOf(30) > 0);
    QCOMPARE(wayOf(3), 0);
    QCOMPARE(wayOf(-1), -100);
}

/// A touchpad without phases sends steps that are finer than a notch, and some finer than a pixel.
void WheelTest::followsFingersOnATouchpad()
{
    Stage stage;
    openSignedIn(stage, "/platforms");
    const auto* card = stage.await("platform-request-card");
    stage.settle();
    const QPoint place(500, 400);
    const auto wayOf = [&](int steps, int delta) {
        const auto before = card->mapToScene({}).y();
        for (int step = 0; step < steps; ++step) {
            QWheelEvent wheel(place, stage.window().mapToGlobal(place), {}, { 0, -delta },
                Qt::NoButton, Qt::NoModifier, Qt::NoScrollPhase, false);
            QCoreApplication::sendEvent(&stage.window(), &wheel);
        }
        return qRound(before - card->mapToScene({}).y());
    };
    QCOMPARE(wayOf(1, 60), 50);
    QCOMPARE(wayOf(60, 1), 50);
    QCOMPARE(wayOf(60, -1), -50);
}

void WheelTest::scrollsWhereverThePointerStands_data()
{
    QTest::addColumn<QString>("page");
    QTest::addColumn<QSize>("size");
    /// The controls that are pressed to get there.
    QTest::addColumn<QStringList>("way");
    QTest::addColumn<QPoint>("place");
    QTest::addColumn<int>("notches");
    /// An item in the view that has to scroll.
    QTest::addColumn<QString>("content");

    const QSize usual(1280, 720);
    QTest::newRow("beside a room's messages")
        << "/chat-rooms/2" << usual << QStringList() << QPoint(30, 400) << -1 << "conversation";
    QTest::newRow("beside a ticket's messages")
        << "/tickets/17" << QSize(1280, 420) << QStringList() << QPoint(30, 250) << -1
        << "messages";
    QTest::newRow("over an empty text") << "/tickets" << usual << QStringList { "newTicket" }
                                        << QPoint(500, 480) << 1 << "sendTicket";
    QTest::newRow("over a dialog's bar")
        << "/chat-rooms/2" << QSize(1280, 450) << QStringList { "room-attach", "attach-poll" }
        << QPoint(369, 200) << 1 << "poll-add-option";
}

void WheelTest::scrollsWhereverThePointerStands()
{
    QFETCH(QString, page);
    QFETCH(QSize, size);
    QFETCH(QStringList, way);
    QFETCH(QPoint, place);
    QFETCH(int, notches);
    QFETCH(QString, content);
    Stage stage;
    openSignedIn(stage, page, size);
    for (const auto& control : way)
        stage.click(control);
    const auto* view = stage.await(content);
    while (view && !view->inherits("QQuickFlickable"))
        view = view->parentItem();
    QVERIFY(view);
    stage.settle();
    const auto before = view->property("contentY").toReal();
    stage.turnWheel(place, notches);
    stage.settle();
    QCOMPARE(qRound(view->property("contentY").toReal() - before), 100 * notches);
}

PALINDORVEX_TEST(WheelTest)
#include "wheel_test.moc"
