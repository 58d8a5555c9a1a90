/*
 * Checks retrying, following, moving, cancelling, editing and deleting of messages, mostly through
 * a send form and a service whose next answers are prepared. A test prepares the answer first,
 * since it is used up by the next request that fits, then acts and compares the outcome with what
 * the page shows. The central rule is that a delivery with a lost answer is unclear, and is not
 * sent again until a later reading settles it. Two tables check the rules for settling and for
 * what is offered on messages built by messageOf, without any service.
 */
#include "features/message/schedule/schedule.h"
#include "harness/short_pauses.h"
#include "harness/test.h"
#include "send_form.h"

using namespace palindorvex;
using namespace palindorvex::message;

/// What can be done with a message that has gone out, or waits for its time.
class DeliveryTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void sendsAgainWhatFailed();
    void endsWithoutTheRestOfItsAnswer_data();
    void endsWithoutTheRestOfItsAnswer();
    void sendsAgainAfterABrokenStream();
    void followsALostRetry_data();
    void followsALostRetry();
    void triesAgainAtOnceWhatNeverLeft();
    void settles_data();
    void settles();
    void readsFiveMessagesAgain();
    void givesWayToANewerList();
    void keepsAMessageWhoseCancellingIsRefused();
    void movesAScheduledMessage();
    void editsAMessageAndOnlyThat();
    void deletesFromTheMessengers();
    void decidesWhatIsOffered_data();
    void decidesWhatIsOffered();
};

namespace {

/// The length of a day in seconds.
constexpr qint64 day = 24 * 60 * 60;

// Builds a message without a service. The messengers keep the given order, which the rows that
// change the first one rely on. It is created now, so a row has to move the time back for its file
// to be gone.
Message messageOf(const std::vector<std::pair<const char*, Delivery>>& deliveries, int id = 7)
{
    Message message;
    message.id = id;
    message.type = "text";
    message.createdAt = QDateTime::currentDateTime();
    for (const auto& [messenger, status] : deliveries)
        message.platformStatus.append({ messenger, status, {} });
    return message;
}

/// Sends a message that does not reach its chat on Bale.
Message sendInVain(SendForm& form)
{
    // Bale fails with these words until the same call is made with empty ones.
    form.stage.service.failDeliveries("bale", "ربات در چت نیست.");
    form.send("نیمی رسید");
    std::ignore = QTest::qWaitFor([&] { return form.state().message.has_value(); });
    // The caller gets a copy, which keeps the old failure even when the page moves on.
    // followsALostRetry uses it to repeat that failure.
    return *form.state().message;
}

/// The message as this page lists it.
const Message& shown(const MessageController& page, qint64 id)
{
    // The message must be on the page, as the search is not checked. The reference points into the
    // page's list and should not be kept across a change of it.
    return *std::ranges::find(page.items(), id, &Message::id);
}

}

void DeliveryTest::sendsAgainWhatFailed()
{
    SendForm form;
    const auto message = sendInVain(form);
    QCOMPARE(form.row("bale").status, Delivery::Failed);
    QCOMPARE(form.row("bale").words, "ربات در چت نیست.");
    QVERIFY(message.hasRetryableDelivery());

    // The service refuses the first retry. The second one is carried out in vain, the third one
    // works.
    form.stage.service.next("POST /api/v1/messages/*/retry",
        Fault::declined("بات هنوز در چت نیست.", Json(boost::json::array())));
    QCOMPARE(await(form.sent->retry(message, "bale")), (Outcome { false, "بات هنوز در چت نیست." }));
    // This time the service accepts the retry, but Bale still fails, so the outcome has the
    // program's own notice instead of the service's words.
    QCOMPARE(await(form.sent->retry(message, "bale")),
        (Outcome { false, "به بعضی چت‌ها باز هم نرسید." }));

    form.stage.service.failDeliveries("bale", {});
    // Not awaited yet, so that the retry is still running during the next two checks.
    auto retrying = form.sent->retry(message, "bale");
    QCOMPARE(form.sent->busy(), QStringList("retry:" + QString::number(message.id)));
    // A press on another page at the same time doesn't send it twice.
    QVERIFY(!await(form.sent->retry(message)).isSuccessful);
    QVERIFY(await(std::move(retrying)).isSuccessful);
    QVERIFY(form.sent->busy().isEmpty());
    QCOMPARE(form.row("bale").status, Delivery::Success);
    QCOMPARE(form.row("bale").successCount, 1);
    QVERIFY(!form.state().message->hasRetryableDelivery());
    const auto requests = form.stage.service.requests("POST /api/v1/messages/*/retry");
    // Four calls but three requests: the one made during the running retry never went out.
    QCOMPARE(requests.size(), 3);
    // A retry for one messenger names it, so the others don't get the message twice.
    QCOMPARE(requests.last().body, R"({"platform":"bale"})");
}

void DeliveryTest::endsWithoutTheRestOfItsAnswer_data()
{
    QTest::addColumn<Fault>("fault");
    QTest::addColumn<bool>("isPlanned");
    // The first row stops in the middle of the stream, the second gives no answer at all to a
    // planned message. In both, the connection stays open without a word.
    QTest::newRow("silent after the first messenger") << Fault::brokenAfter(1).silent() << false;
    QTest::newRow("silent about a plan") << Fault::answerLost().silent() << true;
}

/// Nobody waits until the program gives the silent connection up.
void DeliveryTest::endsWithoutTheRestOfItsAnswer()
{
    QFETCH(Fault, fault);
    QFETCH(bool, isPlanned);
    // Stands before the form, so it is in force before the form is built and until after it is
    // gone.
    const ShortPauses pauses;
    SendForm form;
    auto message = form.written("برای شب");
    if (isPlanned)
        message.sendAt = scheduleInHour();
    form.stage.service.next("POST /api/v1/messages", fault);
    form.store(message);
    // The message is left to the outbox here, and its state has to reach the end without the page.
    form.outbox->leave(form.outgoing);
    // The usual five seconds of this check would be too short for a silent connection.
    QTRY_COMPARE_WITH_TIMEOUT(form.state().step, SendStep::Finished, 40'000);
    QCOMPARE(form.stage.notice(), "");
    // Following the message up must not have sent it a second time.
    QCOMPARE(form.count("برای شب"), 1);
}

void DeliveryTest::sendsAgainAfterABrokenStream()
{
    SendForm form;
    form.stage.service.failDeliveries("bale", "ربات در چت نیست.");
    // The stream ends after the first messenger, so the result of the other one is missing and the
    // sending counts as not successful.
    form.stage.service.next("POST /api/v1/messages", Fault::brokenAfter(1));
    QVERIFY(!form.send("نیمی رسید"));
    const auto id = form.state().messageId;
    // A failure on Bale is a clear result too, and so the delivery is no longer unclear.
    const auto isSettled = [&] {
        await(form.sent->refreshDeliveryStatuses({ id }));
        return !form.sent->isDeliveryUnclear(id);
    };
    QTRY_VERIFY(isSettled());
    QCOMPARE(form.row("bale").status, Delivery::Failed);
    form.stage.service.failDeliveries("bale", {});
    // This works only because the delivery is settled. While it is unclear, a retry is turned
    // away.
    QVERIFY(await(form.sent->retry(*form.state().message)).isSuccessful);
}

void DeliveryTest::followsALostRetry_data()
{
    QTest::addColumn<Fault>("fault");
    QTest::addColumn<bool>("isLost");
    QTest::newRow("connection broken") << Fault::answerLost() << true;
    // A gateway's timeout doesn't tell whether the service behind it did the work, so it counts as
    // lost. The 500 in the next row is a clear refusal.
    QTest::newRow("gateway") << Fault::refused(504) << true;
    QTest::newRow("refused") << Fault::refused(500) << false;
}

void DeliveryTest::followsALostRetry()
{
    QFETCH(Fault, fault);
    QFETCH(bool, isLost);
    SendForm form;
    const auto message = sendInVain(form);
    // Bale works from here on, so the second retry below can fail only because it was held back.
    form.stage.service.failDeliveries("bale", {});
    form.stage.service.next("POST /api/v1/messages/*/retry", fault);
    const auto outcome = await(form.sent->retry(message));
    QVERIFY(!outcome.isSuccessful);
    QCOMPARE(form.sent->isDeliveryUnclear(message.id), isLost);
    // The notice about a lost answer must appear in exactly the rows where the answer is lost.
    QCOMPARE(outcome.message == lostAnswerNotice(), isLost);

    // After a lost answer, nothing is sent again until it is clear what came of this attempt.
    QCOMPARE(await(form.sent->retry(message)).isSuccessful, !isLost);
    if (isLost) {
        // The service may still tell the old failure, which says nothing about this attempt.
        form.stage.service.next("GET /api/v1/messages/*",
            Fault::answered(
                { { "status", true }, { "message", "" }, { "data", toJson(message) } }));
        await(form.sent->refreshDeliveryStatuses({ message.id }));
        QVERIFY(form.sent->isDeliveryUnclear(message.id));
        // Now the service tells of a success on Bale. The old failure could not have been that, so
        // the attempt is settled.
        form.stage.service.next("GET /api/v1/messages/*",
            Fault::changed({ { "data",
                { { "platform_status",
                    { { { "name", "bale" }, { "status", "success" } } } } } } }));
        await(form.sent->refreshDeliveryStatuses({ message.id }));
        QVERIFY(!form.sent->isDeliveryUnclear(message.id));
    }
}

void DeliveryTest::triesAgainAtOnceWhatNeverLeft()
{
    SendForm form;
    const auto message = sendInVain(form);
    form.stage.service.failDeliveries("bale", {});
    form.stage.service.setDown(true);
    // With the service down, the request never arrives. It can't have had an effect, so nothing
    // becomes unclear and the next retry may go out at once.
    QCOMPARE(await(form.sent->retry(message)),
        (Outcome { false, "خطا در اتصال به سرور. لطفاً بعداً تلاش کنید" }));
    QVERIFY(!form.sent->isDeliveryUnclear(message.id));

    form.stage.service.setDown(false);
    QVERIFY(await(form.sent->retry(message)).isSuccessful);
}

void DeliveryTest::settles_data()
{
    using enum Delivery;
    using Deliveries = std::vector<std::pair<const char*, Delivery>>;
    QTest::addColumn<Message>("message");
    QTest::addColumn<Attempt>("attempt");
    QTest::addColumn<int>("seconds");
    QTest::addColumn<bool>("isSettled");
    const auto add = [](const char* name, const Deliveries& deliveries, Attempt attempt,
                         int seconds, bool isSettled) {
        // A row gives the message as the service tells it, the kind of attempt, the seconds since
        // it began, and whether that settles it. The awaited messengers are Telegram and Bale in
        // each row.
        QTest::newRow(name) << messageOf(deliveries) << attempt << seconds << isSettled;
    };
    const Deliveries failed { { "telegram", Success }, { "bale", Failed } };
    const Deliveries running { { "telegram", Success }, { "bale", Running } };

    // For a first attempt a failure can only be its own result, so it settles at once.
    add("failures are answers", failed, Attempt::First, 0, true);
    // No waiting time settles a delivery that is still running, not even 400 seconds.
    add("still on its way", running, Attempt::First, 400, false);
    add("a messenger that was not chosen", { { "telegram", Some }, { "bale", NotChosen } },
        Attempt::First, 0, true);
    // A messenger that is missing from the answer doesn't hold the others up.
    add("or that the service leaves out", { { "telegram", Success } }, Attempt::First, 0, true);
    // At least one awaited messenger must have a result. Here there is none, and in the next row
    // the only result is from a messenger nobody waits for.
    add("nothing anywhere", { { "telegram", NotChosen } }, Attempt::First, 0, false);
    add("others than those awaited", { { "eitaa", Success } }, Attempt::First, 0, false);
    // After a repeated attempt, a failure may still be the one from before. It is believed only
    // from 330 seconds on: at 329 the delivery stays unclear, at 330 it is settled.
    add("an old failure", failed, Attempt::Repeated, 329, false);
    add("a failure after the longest wait", failed, Attempt::Repeated, 330, true);
    add("still being repeated", running, Attempt::Repeated, 400, false);
}

void DeliveryTest::settles()
{
    QFETCH(Message, message);
    QFETCH(Attempt, attempt);
    QFETCH(int, seconds);
    // One start serves both calls, so the age is exactly the seconds of the row and no real time
    // has to pass.
    const auto start = QDateTime::currentDateTime();
    UnclearDeliveries unclear;
    unclear.add(message.id, { "telegram", "bale" }, attempt, start);
    unclear.settle(message, start.addSecs(seconds));
    QTEST(!unclear.contains(message.id), "isSettled");
}

void DeliveryTest::readsFiveMessagesAgain()
{
    SendForm form;
    // The second 7 is dropped, which leaves six messages. Five of them are read, 7 to 11, and 12
    // is left out.
    auto first = form.sent->refreshDeliveryStatuses({ 7, 7, 8, 9, 10, 11, 12 }, 3);
    // Message 7 is already being read by the first call, so this one must not add a request. It
    // would show up in the list below without the room.
    await(form.sent->refreshDeliveryStatuses({ 7 }));
    await(std::move(first));
    QStringList asked;
    for (const auto& request : form.stage.service.requests("GET /api/v1/messages/*"))
        asked.append(request.path.section('/', -1) + "?" + request.query.toString());
    const QStringList expected { "7?chat_room_id=3", "8?chat_room_id=3", "9?chat_room_id=3",
        "10?chat_room_id=3", "11?chat_room_id=3" };
    QCOMPARE(asked, expected);
}

void DeliveryTest::givesWayToANewerList()
{
    SendForm form({}, Pace::ByHand);
    form.stage.service.keepSignatures();
    await(form.messages->index(true, {}));
    // A copy, so that the comparison at the end doesn't look at the changed list itself.
    const auto before = form.messages->items().first();
    // The held answer turns the cancelled state around. If it were used after all, the first
    // message would differ from the copy.
    form.stage.service.next("GET /api/v1/messages/*",
        Fault::changed({ { "data", { { "is_cancelled", !before.isCancelled } } } }).held());
    auto refreshing
        = form.sent->refreshDeliveryStatuses({ before.id, form.messages->items().at(1).id });
    QVERIFY(form.stage.service.waitFor("GET /api/v1/messages/*"));
    // The list is read while the refresh is still open, so the list is newer, and the answer
    // released afterwards must be dropped.
    await(form.messages->index(false, {}));
    QVERIFY(form.stage.service.release());
    await(std::move(refreshing));
    QCOMPARE(form.messages->items().first(), before);
}

void DeliveryTest::keepsAMessageWhoseCancellingIsRefused()
{
    SendForm form;
    auto message = form.written("فردا");
    message.sendAt = QDateTime::currentDateTime().addDays(1);
    QVERIFY(form.send(message));
    const auto scheduled = *form.state().message;
    // Only the next cancelling is declined. The second one below reaches the service as usual.
    form.stage.service.next("DELETE /api/v1/messages/*", Fault::declined("دیر شد."));
    QCOMPARE(await(form.sent->cancelScheduled(scheduled.id)), (Outcome { false, "دیر شد." }));
    // The whole message is compared, so a refused cancelling may not leave any trace, such as a
    // mark set in advance.
    QCOMPARE(form.state().message, scheduled);

    QVERIFY(await(form.sent->cancelScheduled(scheduled.id)).isSuccessful);
    QVERIFY(form.state().message->isCancelled && !form.state().message->canCancel);
}

void DeliveryTest::movesAScheduledMessage()
{
    SendForm form;
    const QDateTime due(QDate::currentDate().addDays(2), QTime(18, 5));
    auto message = form.written("پس‌فردا");
    message.sendAt = due;
    QVERIFY(form.send(message));
    const auto id = form.state().messageId;
    // A time one day in the past is refused, and the page must go on showing the time planned
    // first.
    const auto refused = await(form.sent->reschedule(id, QDateTime::currentDateTime().addDays(-1)));
    QCOMPARE(refused.message, "زمان ارسال باید در آینده باشد.");
    QCOMPARE(form.state().message->sendAt, due);

    QVERIFY(await(form.sent->reschedule(id, due.addDays(1))).isSuccessful);
    QCOMPARE(form.state().message->sendAt, due.addDays(1));
}

void DeliveryTest::editsAMessageAndOnlyThat()
{
    SendForm form;
    await(form.messages->index(true, {}));
    // Looks for a message that has really gone out: one that no longer waits, was not cancelled
    // and is still in the messengers.
    const auto sent = std::ranges::find_if(form.messages->items(), [](const Message& message) {
        return !message.canCancel && !message.isCancelled && !message.removedAt;
    });
    const auto id = sent->id;
    const auto other = form.messages->items().last();
    // The page now shows another message than the one being edited. The answer to the edit may
    // change the entry in the list, but must not replace the message shown.
    form.messages->setData(other);

    const auto edited = await(form.sent->edit(id, "متن تازه"));
    QVERIFY(edited.isSuccessful);
    QCOMPARE(edited.value->content, "متن تازه");
    QCOMPARE(shown(*form.messages, id).content, "متن تازه");
    QCOMPARE(form.messages->item(), other);

    form.stage.service.next(
        "POST /api/v1/messages/*/edit", Fault::refused(422, "این متن مجاز نیست."));
    const auto refused = await(form.sent->edit(id, "بد"));
    QVERIFY(!refused.isSuccessful);
    QCOMPARE(refused.message, "این متن مجاز نیست.");
    // The refused text must not stay in the list, which keeps the last one accepted.
    QCOMPARE(shown(*form.messages, id).content, "متن تازه");
}

void DeliveryTest::deletesFromTheMessengers()
{
    SendForm form;
    QVERIFY(form.send("پاک‌شدنی"));
    QTRY_VERIFY(form.state().message);
    const auto id = form.state().messageId;
    form.stage.service.next("POST /api/v1/messages/*/remove", Fault::declined("فعلاً نه."));
    QCOMPARE(await(form.sent->removeFromMessengers(id, false)).message, "فعلاً نه.");
    // A declined deletion must not mark the message as being deleted, or it could not be deleted
    // again.
    QVERIFY(!form.state().message->removalRequested);

    const auto removed = await(form.sent->removeFromMessengers(id, true));
    QVERIFY(removed.isSuccessful);
    // The page takes over the same details that the caller gets with the outcome.
    QCOMPARE(form.state().message->removal, removed.value->removal);
    QVERIFY(form.state().message->hasRemovalDetails());
    // The first request was the declined one, so the last is the one with true, which arrives as
    // delete_source.
    const auto request = form.stage.service.requests("POST /api/v1/messages/*/remove").last();
    QCOMPARE(request.body, R"({"delete_source":true,"when_sent":true})");
}

void DeliveryTest::decidesWhatIsOffered_data()
{
    using enum Delivery;
    QTest::addColumn<Message>("message");
    /// One letter for each thing that is true. p: the message is still on its way, r: it can be
    /// sent again, d: it can be deleted, e: its file is gone.
    QTest::addColumn<QString>("offers");
    // The message comes by value, so the change of a row touches only its own copy.
    const auto add = [](const char* name, Message message, const char* offers, auto change) {
        change(message);
        QTest::newRow(name) << message << offers;
    };
    const auto asItIs = [](Message&) { };

    // A message on its way can already be deleted, but not sent again.
    add("running", messageOf({ { "bale", Running } }), "pd", asItIs);
    add("failed", messageOf({ { "bale", Failed } }), "r", asItIs);
    // Some chats have it and others don't, so it can be both deleted and sent again.
    add("delivered in part", messageOf({ { "bale", Some } }), "rd", asItIs);
    add("not chosen", messageOf({ { "bale", NotChosen }, { "eitaa", Skipped } }), "", asItIs);
    // A message that can still be cancelled is not on its way yet, even though its delivery is
    // pending, and there is nothing to delete.
    add("waiting for its time", messageOf({ { "bale", Pending } }), "",
        [](Message& message) { message.canCancel = true; });
    add("cancelled", messageOf({ { "bale", Failed } }), "",
        [](Message& message) { message.isCancelled = true; });
    // The last value of a failure says whether a retry makes sense. With the only failure set to
    // false, just deleting is left.
    add("failed for good", messageOf({ { "bale", Some } }), "d",
        [](Message& message) { message.platformStatus[0].failures = { { "چت", "", false } }; });
    // The second failure keeps the default, and one chat worth a retry is enough to offer it.
    add("failed for good in one chat", messageOf({ { "bale", Some } }), "rd", [](Message& message) {
        message.platformStatus[0].failures = { { "چت", "", false }, { "دیگر" } };
    });
    add("being deleted", messageOf({ { "bale", Some } }), "",
        [](Message& message) { message.removalRequested = true; });
    add("deleted", messageOf({ { "bale", Success } }), "",
        [](Message& message) { message.removedAt = message.createdAt; });
    // One failed deletion is enough to offer deleting again, although the message has a time of
    // removal.
    add("deleted in part", messageOf({ { "bale", Success } }), "d", [](Message& message) {
        message.removedAt = message.createdAt;
        message.removal = { { "bale", { .failed = 1 } } };
    });
    // Exactly three days old, 259,200 seconds: the file is gone, and with it the retry that a
    // failed delivery would otherwise get.
    add("an old photo", messageOf({ { "bale", Failed } }), "e", [](Message& message) {
        message.type = "photo";
        message.createdAt = message.createdAt.addSecs(-3 * day);
    });
    // The age counts from the planned time, not from the creation nine days ago. That time is 60
    // seconds short of three days back, so the file is still there and the test has a minute to
    // spare.
    add("a photo planned long ago", messageOf({ { "bale", Failed } }), "r", [](Message& message) {
        message.type = "photo";
        // Has to come before the creation is moved, or the planned time would lie almost twelve
        // days back.
        message.sendAt = message.createdAt.addSecs(-3 * day + 60);
        message.createdAt = message.createdAt.addSecs(-9 * day);
    });
}

void DeliveryTest::decidesWhatIsOffered()
{
    QFETCH(Message, message);
    // The letters are always added in the order p, r, d, e, so the rows have to write them in that
    // order too.
    QString offers;
    offers += message.hasPendingDelivery() ? "p" : "";
    offers += message.hasRetryableDelivery() ? "r" : "";
    offers += message.canRemoveFromMessengers() ? "d" : "";
    offers += message.isAttachmentExpired() ? "e" : "";
    QTEST(offers, "offers");
}

PALINDORVEX_TEST(DeliveryTest)
#include "delivery_test.moc"
