/*
 * Lets a change of a message cross with an older or a lost answer, and checks what the pages show
 * afterwards. The table of events drives most of it: each entry carries out one change and can
 * tell whether a message shows it. A test sends or plans a message with sendOne, holds or loses an
 * answer, lets the event happen, and then asks the same entry about the lists and the single
 * message. The service runs by hand where the order matters, so that time passes only when a test
 * says so.
 */
#include "harness/test.h"
#include "send_form.h"

using namespace palindorvex;
using namespace palindorvex::message;

/// One message on several pages: each page shows every change of it, and no late answer undoes one.
class ChangesTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void staysAsItWasChanged_data();
    void staysAsItWasChanged();
    void tellsWhatIsTrueAfterALostAnswer_data();
    void tellsWhatIsTrueAfterALostAnswer();
    void cancelsWhatIsCancelled();
    void keepsWhatWasSeenMeanwhile();
    void tellsEachCallerItsOwnOutcome();
};

namespace {

/// A change of a message, and how a page shows it.
struct Event {
    const char* name;
    // Tells sendOne whether the message has to wait for its time, since only a planned one can be
    // moved or cancelled here.
    bool isOfPlanned;
    // Carries the change out and waits for its end, so the next line of a test can rely on it.
    std::function<Outcome(SendForm&, qint64 id)> happen;
    // Must be false before the change, or a test would pass without it.
    std::function<bool(const Message&)> shows;
};

// Three days ahead, while sendOne plans for one day ahead, so the moved message can't be taken for
// the original one.
const QDateTime newTime(QDate::currentDate().addDays(3), QTime(9, 30));

// The order counts: the lost answers use the first four entries, and keepsWhatWasSeenMeanwhile
// takes 0 for the edit and 4 for the delivery.
const Event events[] = {
    { "edited", false,
        [](SendForm& form, qint64 id) { return await(form.sent->edit(id, "متن تازه")); },
        [](const Message& message) { return message.content == "متن تازه" && message.editedAt; } },
    { "removed", false,
        [](SendForm& form, qint64 id) { return await(form.sent->removeFromMessengers(id, false)); },
        [](const Message& message) { return message.removalRequested; } },
    { "moved", true,
        [](SendForm& form, qint64 id) { return await(form.sent->reschedule(id, newTime)); },
        [](const Message& message) { return message.sendAt == newTime; } },
    { "cancelled", true,
        [](SendForm& form, qint64 id) { return await(form.sent->cancelScheduled(id)); },
        [](const Message& message) { return message.isCancelled && !message.canCancel; } },
    { "delivered", false,
        [](SendForm& form, qint64 id) {
            // Far more time than the 1000 that sendOne lets pass, after which Bale's delivery is
            // not yet shown as done.
            form.stage.service.passTime(60'000);
            await(form.sent->refreshDeliveryStatuses({ id }));
            return Outcome();
        },
        [](const Message& message) {
            return std::ranges::any_of(message.platformStatus, [](const auto& messenger) {
                return messenger.name == "bale" && messenger.status == Delivery::Success;
            });
        } },
};

/// Sends a message to Telegram and Bale, or plans it for tomorrow, and gives its id.
qint64 sendOne(SendForm& form, bool isPlanned)
{
    auto message = form.written("یک پیام");
    if (isPlanned)
        message.sendAt = QDateTime::currentDateTime().addDays(1);
    form.store(message);
    // Time may pass only once the request is there, or the message would miss it.
    std::ignore = form.stage.service.waitFor("POST /api/v1/messages");
    form.stage.service.passTime(1000);
    // The id stays 0 until the service has told it. If that never happens, the caller gets 0.
    std::ignore = QTest::qWaitFor([&] { return form.state().messageId != 0; });
    return form.state().messageId;
}

}

void ChangesTest::staysAsItWasChanged_data()
{
    QTest::addColumn<int>("event");
    QTest::addColumn<bool>("isList");
    // Two rows for each event, ten in all: one whose late answer is a list, one whose late answer
    // is the single message.
    for (int event = 0; event < int(std::size(events)); ++event) {
        QTest::addRow("%s, then an older list", events[event].name) << event << true;
        QTest::addRow("%s, then an older delivery", events[event].name) << event << false;
    }
}

void ChangesTest::staysAsItWasChanged()
{
    QFETCH(int, event);
    QFETCH(bool, isList);
    const auto& [name, isOfPlanned, happen, shows] = events[event];
    SendForm form({ "telegram", "bale" }, Pace::ByHand);
    const auto id = sendOne(form, isOfPlanned);
    // Two more pages over the same container. With the form's own page, the change has to reach
    // two lists and one single message.
    const auto room = std::make_shared<MessageController>(form.stage.container);
    const auto page = std::make_shared<MessageController>(form.stage.container);
    await(form.messages->index(true, {}));
    await(room->index(true, {}));
    await(page->show(id));
    const auto isShown = [&] {
        const auto isIn = [&](const MessageController& list) {
            // The result of the search is used unchecked, so the message must be in both lists.
            return shows(*std::ranges::find(list.items(), id, &Message::id));
        };
        return isIn(*form.messages) && isIn(*room) && shows(*page->item());
    };
    QVERIFY(!isShown());
    const auto content = page->item()->content;

    // This answer is asked for before the change, and comes after it.
    const auto question = isList ? "GET /api/v1/messages" : "GET /api/v1/messages/*";
    // The pages have asked this before, so the wait below needs one request more than there were
    // until now.
    const auto asked = int(form.stage.service.requests(question).size());
    form.stage.service.next(question, Fault::none().held());
    auto late = isList ? room->index(false, {}) : page->show(id);
    // The held answer has to be taken by this question. Otherwise the delivery event, which reads
    // the message itself, could get it and wait forever for the release.
    QVERIFY(form.stage.service.waitFor(question, asked + 1));
    happen(form, id);
    form.stage.service.release();
    await(std::move(late));
    QVERIFY(isShown());
    // Nothing else has changed.
    QCOMPARE(page->item()->content == content, QLatin1String(name) != "edited");
}

void ChangesTest::tellsWhatIsTrueAfterALostAnswer_data()
{
    QTest::addColumn<int>("event");
    QTest::addColumn<bool>("isReachable");
    // Stops before the delivery, which is only read and has no answer of its own that could get
    // lost.
    for (int event = 0; event < 4; ++event) {
        QTest::addRow("%s", events[event].name) << event << true;
        QTest::addRow("%s, and nobody can look", events[event].name) << event << false;
    }
}

void ChangesTest::tellsWhatIsTrueAfterALostAnswer()
{
    QFETCH(int, event);
    QFETCH(bool, isReachable);
    const auto& [name, isOfPlanned, happen, shows] = events[event];
    SendForm form({ "telegram", "bale" }, Pace::ByHand);
    const auto id = sendOne(form, isOfPlanned);
    await(form.messages->index(true, {}));
    await(form.messages->show(id));
    form.stage.service.forgetRequests();

    // No method is named, because the changes use different ones: an edit is a POST, a cancelling
    // a DELETE.
    form.stage.service.next("/api/v1/messages/*/*", Fault::answerLost());
    if (!isReachable)
        form.stage.service.next("GET /api/v1/messages/*", Fault::refused(503));
    const auto outcome = happen(form, id);
    // A lost answer alone is no failure: if the message can be read and shows the change, the
    // caller hears of success.
    QCOMPARE(outcome.isSuccessful, isReachable);
    if (!isReachable) {
        QCOMPARE(outcome.message, lostAnswer().message);
        QVERIFY(!shows(*form.messages->item()));
        // The end of the outage is announced by hand. The page must then find out about the change
        // without another call from here.
        Q_EMIT form.stage.container.read(outageProvider)->ended();
    }
    QTRY_VERIFY(shows(*form.messages->item()));
    QVERIFY(shows(*std::ranges::find(form.messages->items(), id, &Message::id)));
}

void ChangesTest::cancelsWhatIsCancelled()
{
    SendForm form({ "telegram" });
    const auto id = sendOne(form, true);
    await(form.sent->cancelScheduled(id));
    // The message was cancelled before, perhaps from another device: that is no failure.
    QCOMPARE(await(form.sent->cancelScheduled(id)), (Outcome { true, {} }));
}

void ChangesTest::keepsWhatWasSeenMeanwhile()
{
    SendForm form({ "telegram", "bale" }, Pace::ByHand);
    const auto id = sendOne(form, false);
    await(form.messages->show(id));
    form.stage.service.next("POST /api/v1/messages/*/edit", Fault::none().held());
    auto editing = form.sent->edit(id, "متن تازه");
    QVERIFY(form.stage.service.waitFor("POST /api/v1/messages/*/edit"));
    // The edit has reached the service but its answer is still held, so the delivery is seen first
    // and the older answer comes last.
    events[4].happen(form, id);
    form.stage.service.release();
    await(std::move(editing));
    // The answer to the edit is older than the delivery, and must not undo it.
    QVERIFY(events[0].shows(*form.messages->item()) && events[4].shows(*form.messages->item()));
}

void ChangesTest::tellsEachCallerItsOwnOutcome()
{
    SendForm form({ "telegram" }, Pace::ByHand);
    const auto id = sendOne(form, false);
    form.stage.service.next(
        "POST /api/v1/messages/*/edit", Fault::refused(422, "این متن مجاز نیست.").held());
    auto editing = form.sent->edit(id, "بد");
    QVERIFY(form.stage.service.waitFor("POST /api/v1/messages/*/edit"));
    QVERIFY(await(form.sent->removeFromMessengers(id, false)).isSuccessful);
    // The list is read again while the edit is still open. Its later refusal belongs to the caller
    // of the edit alone and must not appear as an error of the list.
    await(form.messages->index(true, {}));
    form.stage.service.release();
    QCOMPARE(await(std::move(editing)).message, "این متن مجاز نیست.");
    QVERIFY(form.messages->indexError().isEmpty());
}

PALINDORVEX_TEST(ChangesTest)
#include "changes_test.moc"
