#include "features/message/delivery/delivery_watch.h"
#include "features/message/sending/message_controller.h"
#include "harness/stage.h"
#include "harness/test.h"

using namespace palindorvex;
using namespace palindorvex::message;

/// How the messages on a screen are followed until they have arrived.
class DeliveryWatchTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void takesTurns();
    void givesUpAfterAWhile();
    void followsUntilDelivered();
    void restsOutOfSight_data();
    void restsOutOfSight();
    void followsDeletions();
    void checksEverythingAtOnce();
    void checksWhatHasNoRecord();
};

namespace {

Message messageWith(int id, Delivery delivery)
{
    return { .id = id,
        .type = "text",
        .platformStatus = { { .name = "bale", .status = delivery } },
        .createdAt = QDateTime::currentDateTime() };
}

/// A page that lists these messages, with a service that knows them.
struct FollowedList {
    // The controller is made in the body because it needs the container of `stage`, a member that
    // is initialised after it. Each message gets an endless answer that repeats its own state, so
    // following it changes nothing until a test queues other answers.
    explicit FollowedList(const QList<Message>& messages)
    {
        stage.signIn();
        controller = std::make_shared<MessageController>(stage.container);
        controller->showKept(messages);
        for (const auto& message : messages)
            answer(message, StandIn::always);
    }
    // Answers for one path are used up in the order in which they were queued: two times `Running`
    // and then `Success` ends at the third request.
    void answer(const Message& message, int times)
    {
        const Json data { { "status", true }, { "message", "" }, { "data", toJson(message) } };
        stage.service.next(path(message.id), Fault::answered(data), times);
    }
    // The short default lets several rounds pass within the waits of these tests.
    QQuickItem* open(int interval = 20)
    {
        return stage.open("MessageGallery/FollowedList", { { "interval", interval }, page() });
    }
    std::pair<QString, QVariant> page() const
    {
        return { "messages", QVariant::fromValue(controller.get()) };
    }
    static QString path(qint64 id) { return "GET /api/v1/messages/" + QString::number(id); }
    // The wildcard stands for an id, so requests for the list itself are not counted.
    int requests() const { return int(stage.service.requests("GET /api/v1/messages/*").size()); }

    /// Declared first, so that it outlives the page that shows it.
    std::shared_ptr<MessageController> controller;
    Stage stage;
};

}

void DeliveryWatchTest::takesTurns()
{
    DeliveryWatch watch;
    const QList<qint64> twelve { 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12 };
    // A round takes at most five ids and goes on behind the last one taken. The third round starts
    // at 11 and wraps to 1, 2 and 3.
    QCOMPARE(watch.take(twelve), QList<qint64>({ 1, 2, 3, 4, 5 }));
    QCOMPARE(watch.take(twelve), QList<qint64>({ 6, 7, 8, 9, 10 }));
    QCOMPARE(watch.take(twelve), QList<qint64>({ 11, 12, 1, 2, 3 }));
    // Two ids are not repeated to fill up the five places.
    QCOMPARE(watch.take({ 7, 8 }).size(), 2);
}

void DeliveryWatchTest::givesUpAfterAWhile()
{
    DeliveryWatch watch;
    const DeliveryWatch::Clock::time_point start {};
    // The time counts from the first call that names an id, so message 1 starts at 0 and message 2
    // at 5 minutes. At 6 minutes the first has used up its limit exactly and is dropped, while the
    // second has been followed for one minute.
    QCOMPARE(watch.due({ 1 }, 6min, start), QList<qint64> { 1 });
    QCOMPARE(watch.due({ 1, 2 }, 6min, start + 5min), QList<qint64>({ 1, 2 }));
    QCOMPARE(watch.due({ 1, 2 }, 6min, start + 6min), QList<qint64> { 2 });
    // The first message has arrived, and is then sent again: it is followed anew.
    QCOMPARE(watch.due({ 2 }, 6min, start + 7min), QList<qint64> { 2 });
    // Message 1 was missing at 7 minutes, which made the watch forget its start. Message 2 is at 3
    // of its 6 minutes.
    QCOMPARE(watch.due({ 1, 2 }, 6min, start + 8min), QList<qint64>({ 1, 2 }));
}

void DeliveryWatchTest::followsUntilDelivered()
{
    FollowedList list({ messageWith(5, Delivery::Running), messageWith(6, Delivery::Success) });
    // Without this, the endless `Running` answer of the constructor would still be in the queue.
    list.stage.service.clearFaults();
    list.answer(messageWith(5, Delivery::Running), 2);
    list.answer(messageWith(5, Delivery::Success), StandIn::always);
    list.open();
    QTRY_COMPARE(list.controller->items().first().platformStatus.first().status, Delivery::Success);
    // Time for surplus rounds to show themselves; the comparison above passes as soon as the state
    // has changed.
    QTest::qWait(100);
    // Two answers `Running` and one `Success` make three. Message 6 had arrived from the start and
    // adds none.
    QCOMPARE(list.requests(), 3);

    // A message that is sent again wakes the monitor up.
    list.controller->showKept({ messageWith(5, Delivery::Pending) });
    QTRY_COMPARE(list.requests(), 4);
}

void DeliveryWatchTest::restsOutOfSight_data()
{
    QTest::addColumn<bool>("isOtherProgram");
    QTest::newRow("behind another page") << false;
    QTest::newRow("behind another program") << true;
}

void DeliveryWatchTest::restsOutOfSight()
{
    QFETCH(bool, isOtherProgram);
    FollowedList list({ messageWith(5, Delivery::Running) });
    auto* page = list.open();
    QTRY_VERIFY(list.requests() > 1);
    // Only one thing is changed per row: the page is disabled in the first, the window is hidden
    // in the second.
    page->setEnabled(isOtherProgram);
    if (isOtherProgram) {
        list.stage.window().hide();
        QTRY_VERIFY(QGuiApplication::applicationState() != Qt::ApplicationActive);
    }
    // Requests that were already under way may still arrive, so the count is taken after a pause.
    QTest::qWait(100);
    const int before = list.requests();
    QTest::qWait(150);
    QCOMPARE(list.requests(), before);

    // Both ways of being out of sight are undone here, whichever row is running.
    page->setEnabled(true);
    list.stage.window().show();
    list.stage.window().requestActivate();
    QTRY_VERIFY(list.requests() > before);
}

void DeliveryWatchTest::followsDeletions()
{
    auto message = messageWith(5, Delivery::Success);
    // The delivery is complete, so only the requested removal can be the reason for the requests
    // below.
    message.removalRequested = true;
    FollowedList list({ message });
    list.open();
    QTRY_VERIFY(list.requests() > 0);
    QVERIFY(!list.stage.find("check-delivery"));
}

void DeliveryWatchTest::checksEverythingAtOnce()
{
    QList<Message> seven;
    for (int id = 1; id <= 7; ++id)
        seven.append(messageWith(id, Delivery::Running));
    FollowedList list(seven);
    // An interval this long keeps the page's own rounds out of the count.
    list.open(60'000);
    list.stage.service.clearFaults();
    for (const auto& message : seven)
        list.answer(messageWith(message.id, Delivery::Success), 1);

    list.stage.click("check-delivery");
    // Seven is more than the five of one round: the button asks for all of them without taking
    // turns.
    QTRY_COMPARE(list.requests(), 7);
    // All messages have arrived, so the button is hidden.
    QTRY_VERIFY(!list.stage.find("check-delivery"));
}

void DeliveryWatchTest::checksWhatHasNoRecord()
{
    FollowedList list({ messageWith(5, Delivery::Running) });
    // Message 5 is now the open message as well as an entry of the list.
    list.controller->setData(messageWith(5, Delivery::Running));
    list.stage.open("MessageGallery/OpenMessage", { list.page() });
    list.stage.click("check-delivery");
    QTRY_COMPARE(list.requests(), 2);
    QStringList paths;
    for (const auto& request : list.stage.service.requests("GET /api/v1/messages/*"))
        paths.append(request.path);
    // The paths are compared in order, since a count of two would not tell which messages were
    // asked for.
    QCOMPARE(paths, QStringList({ "/api/v1/messages/7", "/api/v1/messages/5" }));
}

PALINDORVEX_TEST(DeliveryWatchTest)
#include "delivery_watch_test.moc"
