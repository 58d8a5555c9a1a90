#include "send_form.h"
#include "support/test.h"

using namespace palindorvex;
using namespace palindorvex::message;

/// What can be done with a message that has gone out, or waits for its time.
class DeliveryTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void sendsAgainWhatFailed();
    void followsALostRetry_data();
    void followsALostRetry();
    void triesAgainAtOnceWhatNeverLeft();
    void settlesWhenTheWaitIsOver();
    void readsFiveMessagesAgain();
    void givesWayToNewerOperations();
    void keepsAMessageWhoseCancellingIsRefused();
    void movesAScheduledMessage();
    void editsAMessageAndOnlyThat();
    void deletesFromTheMessengers();
    void decidesWhatIsOffered_data();
    void decidesWhatIsOffered();
};

namespace {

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

/// A message that could not reach its chat on Bale.
int sendInVain(SendForm& form)
{
    form.stage.service.failDeliveries("bale", "ربات در چت نیست.");
    await(form.send("نیمی رسید"));
    std::ignore = QTest::qWaitFor([&] { return form.state().item.has_value(); });
    return form.state().sendMessageId;
}

}

void DeliveryTest::sendsAgainWhatFailed()
{
    SendForm form;
    const int id = sendInVain(form);
    QCOMPARE(form.row("bale").sendStatus, Delivery::Failed);
    QCOMPARE(form.row("bale").sendStatusMessage, "ربات در چت نیست.");
    QVERIFY(form.state().item->hasRetryableDelivery());

    // In vain once more, which the service tells; then it works.
    form.stage.service.next("POST /api/v1/messages/*/retry",
        Fault::declined("بات هنوز در چت نیست.", Json(boost::json::array())));
    QVERIFY(!await(form.messages->retry(id, "bale")));
    QCOMPARE(form.state().message, "بات هنوز در چت نیست.");

    form.stage.service.failDeliveries("bale", {});
    auto retrying = form.messages->retry(id, "bale");
    QCOMPARE(form.state().retryingPlatform, "bale");
    QVERIFY(await(std::move(retrying)));
    QVERIFY(form.state().retryingPlatform.isEmpty());
    QCOMPARE(form.row("bale").sendStatus, Delivery::Success);
    QCOMPARE(form.row("bale").successCount, 1);
    QVERIFY(!form.state().item->hasRetryableDelivery());
    const auto request = form.stage.service.requests("POST /api/v1/messages/*/retry").last();
    QCOMPARE(request.body, R"({"platform":"bale"})");
}

void DeliveryTest::followsALostRetry_data()
{
    QTest::addColumn<Fault>("fault");
    QTest::addColumn<bool>("isLost");
    QTest::newRow("connection broken") << Fault::answerLost() << true;
    QTest::newRow("gateway") << Fault::refused(504) << true;
    QTest::newRow("refused") << Fault::refused(500) << false;
}

void DeliveryTest::followsALostRetry()
{
    QFETCH(Fault, fault);
    QFETCH(bool, isLost);
    SendForm form;
    const int id = sendInVain(form);
    form.stage.service.failDeliveries("bale", {});
    form.stage.service.next("POST /api/v1/messages/*/retry", fault);
    QVERIFY(!await(form.messages->retry(id)));
    QCOMPARE(form.messages->isUnconfirmed(id), isLost);
    QCOMPARE(form.state().message == interruptionNotice(), isLost);

    // Only what was tried again has to arrive, and until then nobody tries a third time.
    QCOMPARE(await(form.messages->retry(id)), !isLost);
    if (isLost) {
        form.stage.service.next("GET /api/v1/messages/*",
            Fault::changed({ { "data",
                { { "platform_status",
                    { { { "name", "bale" }, { "status", "success" } } } } } } }));
        await(form.messages->refreshDeliveryStatuses({ id }));
        QVERIFY(!form.messages->isUnconfirmed(id));
        QVERIFY(form.state().message.isEmpty());
    }
}

void DeliveryTest::triesAgainAtOnceWhatNeverLeft()
{
    SendForm form;
    const int id = sendInVain(form);
    form.stage.service.failDeliveries("bale", {});
    form.stage.service.setDown(true);
    QVERIFY(!await(form.messages->retry(id)));
    QCOMPARE(form.state().message, "خطا در اتصال به سرور. لطفاً بعداً تلاش کنید");
    QVERIFY(!form.messages->isUnconfirmed(id));

    form.stage.service.setDown(false);
    QVERIFY(await(form.messages->retry(id)));
}

void DeliveryTest::settlesWhenTheWaitIsOver()
{
    using enum Delivery;
    const auto start = QDateTime::currentDateTime();
    UnconfirmedDeliveries unconfirmed;
    unconfirmed.add(7, { "telegram", "bale" }, start);
    const auto failed = messageOf({ { "telegram", Success }, { "bale", Failed } });
    QVERIFY(!unconfirmed.settle(failed, start.addSecs(329)));
    QVERIFY(!unconfirmed.settle(
        messageOf({ { "telegram", Success }, { "bale", Running } }), start.addSecs(400)));
    QVERIFY(
        !unconfirmed.settle(messageOf({ { "telegram", Success }, { "bale", Success } }, 8), start));
    QVERIFY(unconfirmed.settle(failed, start.addSecs(330)));
    QVERIFY(unconfirmed.ids().isEmpty());

    // A messenger that was not chosen is no reason to wait, but no success either.
    unconfirmed.add(7, { "telegram", "bale" }, start);
    QVERIFY(!unconfirmed.settle(
        messageOf({ { "telegram", NotChosen }, { "bale", NotChosen } }), start));
    QVERIFY(
        unconfirmed.settle(messageOf({ { "telegram", Success }, { "bale", NotChosen } }), start));
}

void DeliveryTest::readsFiveMessagesAgain()
{
    SendForm form;
    auto first = form.messages->refreshDeliveryStatuses({ 7, 7, 8, 9, 10, 11, 12 }, 3);
    await(form.messages->refreshDeliveryStatuses({ 7 }));
    await(std::move(first));
    QStringList asked;
    for (const auto& request : form.stage.service.requests("GET /api/v1/messages/*"))
        asked.append(request.path.section('/', -1) + "?" + request.query.toString());
    const QStringList expected { "7?chat_room_id=3", "8?chat_room_id=3", "9?chat_room_id=3",
        "10?chat_room_id=3", "11?chat_room_id=3" };
    QCOMPARE(asked, expected);
}

void DeliveryTest::givesWayToNewerOperations()
{
    SendForm form({}, Pace::ByHand);
    await(form.messages->index(true, {}));
    const auto before = form.state().items.first();
    form.stage.service.next("GET /api/v1/messages/*",
        Fault::changed({ { "data", { { "is_cancelled", !before.isCancelled } } } }).held());
    auto refreshing
        = form.messages->refreshDeliveryStatuses({ before.id, form.state().items.at(1).id });
    QVERIFY(form.stage.service.waitFor("GET /api/v1/messages/*"));
    await(form.messages->index(false, {}));
    QVERIFY(form.stage.service.release());
    await(std::move(refreshing));
    QCOMPARE(form.state().items.first(), before);
}

void DeliveryTest::keepsAMessageWhoseCancellingIsRefused()
{
    SendForm form;
    await(form.messages->store(
        { .sendAt = QDateTime::currentDateTime().addDays(1), .markdownContent = "فردا" }));
    const auto scheduled = *form.state().item;
    form.stage.service.next("DELETE /api/v1/messages/*", Fault::declined("دیر شد."));
    QVERIFY(!await(form.messages->cancelScheduled(scheduled.id)));
    QCOMPARE(form.state().message, "دیر شد.");
    QCOMPARE(form.state().item, scheduled);
    QVERIFY(!form.state().isLoadingShow);

    QVERIFY(await(form.messages->cancelScheduled(scheduled.id)));
    QVERIFY(form.state().item->isCancelled && !form.state().item->canCancel);
}

void DeliveryTest::movesAScheduledMessage()
{
    SendForm form;
    const QDateTime due(QDate::currentDate().addDays(2), QTime(18, 5));
    await(form.messages->store({ .sendAt = due, .markdownContent = "پس‌فردا" }));
    const int id = form.state().item->id;
    const auto refused
        = await(form.messages->reschedule(id, QDateTime::currentDateTime().addDays(-1)));
    QCOMPARE(refused, "زمان ارسال باید در آینده باشد.");
    QCOMPARE(form.state().item->sendAt, due);

    QVERIFY(!await(form.messages->reschedule(id, due.addDays(1))));
    QCOMPARE(form.state().item->sendAt, due.addDays(1));
}

void DeliveryTest::editsAMessageAndOnlyThat()
{
    SendForm form;
    await(form.messages->index(true, {}));
    const auto sent = std::ranges::find_if(form.state().items, [](const Message& message) {
        return !message.canCancel && !message.isCancelled && !message.removedAt;
    });
    const auto id = sent->id;
    const auto other = form.state().items.last();
    form.messages->setData(other);

    const auto edited = await(form.messages->edit(id, "متن تازه"));
    QVERIFY(edited);
    QCOMPARE(edited->content, "متن تازه");
    QCOMPARE(std::ranges::find(form.state().items, id, &Message::id)->content, "متن تازه");
    QCOMPARE(form.state().item, other);

    form.stage.service.next(
        "POST /api/v1/messages/*/edit", Fault::refused(422, "این متن مجاز نیست."));
    const auto refused = await(form.messages->edit(id, "بد"));
    QVERIFY(!refused);
    QCOMPARE(refused.error(), "این متن مجاز نیست.");
    QCOMPARE(std::ranges::find(form.state().items, id, &Message::id)->content, "متن تازه");
}

void DeliveryTest::deletesFromTheMessengers()
{
    SendForm form;
    await(form.send("پاک‌شدنی"));
    QTRY_VERIFY(form.state().item);
    const int id = form.state().item->id;
    form.stage.service.next("POST /api/v1/messages/*/remove", Fault::declined("فعلاً نه."));
    QCOMPARE(await(form.messages->removeFromMessengers(id, false)).error(), "فعلاً نه.");
    QVERIFY(!form.state().item->removalRequested);

    const auto removed = await(form.messages->removeFromMessengers(id, true));
    QVERIFY(removed);
    QCOMPARE(form.state().item->removal, removed->removal);
    QVERIFY(form.state().item->hasRemovalDetails());
    const auto request = form.stage.service.requests("POST /api/v1/messages/*/remove").last();
    QCOMPARE(request.body, R"({"delete_source":true,"when_sent":true})");
}

void DeliveryTest::decidesWhatIsOffered_data()
{
    using enum Delivery;
    QTest::addColumn<Message>("message");
    /// p: still on its way, r: can be tried again, d: can be deleted, e: its file is gone.
    QTest::addColumn<QString>("offers");
    const auto add = [](const char* name, Message message, const char* offers, auto change) {
        change(message);
        QTest::newRow(name) << message << offers;
    };
    const auto asItIs = [](Message&) {};

    add("running", messageOf({ { "bale", Running } }), "pd", asItIs);
    add("failed", messageOf({ { "bale", Failed } }), "r", asItIs);
    add("delivered in part", messageOf({ { "bale", Some } }), "rd", asItIs);
    add("not chosen", messageOf({ { "bale", NotChosen }, { "eitaa", Skipped } }), "", asItIs);
    add("waiting for its time", messageOf({ { "bale", Pending } }), "",
        [](Message& message) { message.canCancel = true; });
    add("cancelled", messageOf({ { "bale", Failed } }), "",
        [](Message& message) { message.isCancelled = true; });
    add("failed for good", messageOf({ { "bale", Some } }), "d", [](Message& message) {
        message.platformStatus[0].failures = { { "چت", "", false } };
    });
    add("failed for good in one chat", messageOf({ { "bale", Some } }), "rd", [](Message& message) {
        message.platformStatus[0].failures = { { "چت", "", false }, { "دیگر" } };
    });
    add("being deleted", messageOf({ { "bale", Some } }), "",
        [](Message& message) { message.removalRequested = true; });
    add("deleted", messageOf({ { "bale", Success } }), "",
        [](Message& message) { message.removedAt = message.createdAt; });
    add("deleted in part", messageOf({ { "bale", Success } }), "d", [](Message& message) {
        message.removedAt = message.createdAt;
        message.removal = { { "bale", { .failed = 1 } } };
    });
    add("an old photo", messageOf({ { "bale", Failed } }), "e", [](Message& message) {
        message.type = "photo";
        message.createdAt = message.createdAt.addDays(-3);
    });
    add("a photo planned long ago", messageOf({ { "bale", Failed } }), "r", [](Message& message) {
        message.type = "photo";
        message.sendAt = message.createdAt.addDays(-3).addSecs(60);
        message.createdAt = message.createdAt.addDays(-9);
    });
}

void DeliveryTest::decidesWhatIsOffered()
{
    QFETCH(Message, message);
    QString offers;
    offers += message.hasPendingDelivery() ? "p" : "";
    offers += message.hasRetryableDelivery() ? "r" : "";
    offers += message.canRemoveFromMessengers() ? "d" : "";
    offers += message.isAttachmentExpired() ? "e" : "";
    QTEST(offers, "offers");
}

PALINDORVEX_TEST(DeliveryTest)
#include "delivery_test.moc"
