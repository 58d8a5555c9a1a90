#include "features/message/schedule/schedule.h"
#include "harness/clock_zone.h"
#include "harness/shifted_clock.h"
#include "harness/short_pauses.h"
#include "harness/test.h"
#include "send_form.h"

using namespace palindorvex;
using namespace palindorvex::message;

/// Every way in which a message can go out, or fail to.
class SendingTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void showsEachMessengerAsItIsServed();
    void sendsWhatWasChosen();
    void tellsWhyTheServiceRefuses_data();
    void tellsWhyTheServiceRefuses();
    void followsABrokenStream_data();
    void followsABrokenStream();
    void findsTheMessageWhoseAnswerWasLost_data();
    void findsTheMessageWhoseAnswerWasLost();
    void goesOnWhileAnAnswerIsSilent_data();
    void goesOnWhileAnAnswerIsSilent();
    void tellsOnlyTheEndOfALateMessage();
    void findsAnEarlierAttemptBehindARefusal();
    void asksSeldomWhileTheServiceIsDown();
    void tellsWhenTheServiceDoesNotHaveIt_data();
    void tellsWhenTheServiceDoesNotHaveIt();
    void namesEachMessageOnce_data();
    void namesEachMessageOnce();
    void takesNoMessageOfTheDayBeforeForIt();
    void findsAPlanOfAnotherTimeZone();
    void findsWhatWasSentWhileTheClockWasWrong();
    void takesAQueuedMessage();
    void renewsAnExpiredToken();
    void sendsNothingWithoutASession();
    void returnsWhatNeverLeft();
    void goesOnWithoutItsPage_data();
    void goesOnWithoutItsPage();
    void sendsNothingAfterASignOut();
    void endsForTheNextUser();
    void schedules();
    void schedulesForAnHourThatThisClockSkips();
    void sendsNothingWithoutItsFile_data();
    void sendsNothingWithoutItsFile();
};

void SendingTest::showsEachMessengerAsItIsServed()
{
    SendForm form({ "telegram", "bale" }, Pace::ByHand);
    form.store(form.written("سلام به همه"));
    QVERIFY(form.stage.service.waitFor("POST /api/v1/messages"));
    QCOMPARE(form.state().step, SendStep::Posted);

    form.stage.service.passTime(960);
    QTRY_COMPARE(form.row("telegram").status, Delivery::Success);
    QCOMPARE(form.row("telegram").successCount, 1);
    QCOMPARE(form.row("telegram").words, "ارسال شد");
    QVERIFY(!form.row("bale").status);
    QVERIFY(form.state().messageId);
    QCOMPARE(form.state().step, SendStep::Taken);

    form.stage.service.passTime(960);
    QVERIFY(form.isTaken());
    QCOMPARE(form.row("bale").status, Delivery::Success);

    // The message is read from the service at once. It names no other messengers than the two.
    QTRY_VERIFY(form.state().message);
    QCOMPARE(form.state().message->content, "سلام به همه");
    QCOMPARE(form.state().messengers.size(), 2);
    QCOMPARE(form.count("سلام به همه"), 1);
}

void SendingTest::sendsWhatWasChosen()
{
    SendForm form({ "telegram", "bale" });
    QList<qint64> ids;
    for (const auto& key : form.keys)
        ids.append(key.section(':', 1).toLongLong());
    std::ranges::sort(ids);
    auto message = form.written("متن فرم");
    message.applySignature = false;
    message.forceDocument = true;
    QVERIFY(form.send(message));
    const Json plain { { "content", "متن فرم" }, { "media_id", nullptr }, { "send_at", nullptr },
        { "chats", toJsonString(QString("%1,%2").arg(ids.first()).arg(ids.last())) },
        { "reply_to", nullptr }, { "album_items", nullptr }, { "force_document", nullptr },
        { "split_long_messages", true }, { "split_long_captions", true },
        { "apply_signature", false } };
    auto body = form.posted().last();
    QCOMPARE(body.get_object().size(), plain.get_object().size() + 1);
    body.get_object().erase("client_ref");
    QCOMPARE(toBytes(body), toBytes(plain));

    // The service knows the chats of a room, and a poll has no text.
    message = form.written("زیر نظرسنجی");
    message.poll = { "کدام؟", { "این", "آن" } };
    message.chatRoomId = 7;
    form.send(message);
    body = form.posted().last();
    QVERIFY(!find(body, "apply_signature") && !find(body, "chats"));
    QCOMPARE(*find(body, "chat_room_id"), Json(7));
    QCOMPARE(*find(body, "poll"), toJson(message.poll));
    QVERIFY(find(body, "content")->is_null());
}

void SendingTest::tellsWhyTheServiceRefuses_data()
{
    QTest::addColumn<Fault>("fault");
    QTest::addColumn<QString>("message");

    QTest::newRow("with an error") << Fault::refused(422, "این چت بسته است.") << "این چت بسته است.";
    QTest::newRow("without data") << Fault::declined("سقف امروز پر شده.") << "سقف امروز پر شده.";
    QTest::newRow("with data") << Fault::declined("سقف امروز پر شده.", Json { { "id", 5 } })
                               << "سقف امروز پر شده.";
    QTest::newRow("without words") << Fault::notJson() << lostAnswerNotice();
    QTest::newRow("by a gateway") << Fault::refused(503, "nginx") << lostAnswerNotice();
    QTest::newRow("by its token") << Fault::refused(401, "دوباره وارد شوید.")
                                  << "دوباره وارد شوید.";
}

void SendingTest::tellsWhyTheServiceRefuses()
{
    QFETCH(Fault, fault);
    SendForm form;
    form.stage.service.next("POST /api/v1/messages", fault);
    QVERIFY(!form.send("پیام ردشده"));
    QTEST(form.state().error, "message");
    QTEST(form.stage.notice(), "message");
    QVERIFY(!form.state().isAccepted());

    // Sent again without a change, the message keeps its name at the service.
    QVERIFY(form.sendAgain());
    QCOMPARE(*find(form.posted().first(), "client_ref"), *find(form.posted().last(), "client_ref"));
    QCOMPARE(form.count("پیام ردشده"), 1);
}

void SendingTest::followsABrokenStream_data()
{
    QTest::addColumn<int>("events");
    QTest::newRow("after the first messenger") << 1;
    QTest::newRow("after the second") << 2;
    QTest::newRow("after the last") << 3;
}

void SendingTest::followsABrokenStream()
{
    QFETCH(int, events);
    SendForm form({ "telegram", "bale", "splus" });
    form.stage.service.next("POST /api/v1/messages", Fault::brokenAfter(events));
    QVERIFY(!form.send("پیام نیمه‌راه"));
    const auto id = form.state().messageId;
    QVERIFY(id);
    QCOMPARE(form.state().error, lostAnswerNotice());
    QCOMPARE(form.state().step, SendStep::DeliveryUnclear);
    // While it is unclear where the message has arrived, it can't be sent again.
    QVERIFY(!await(form.sent->retry({ .id = id })).isSuccessful);
    QVERIFY(form.stage.service.requests("POST /api/v1/messages/*/retry").isEmpty());

    // Once all chosen messengers have the message, it counts as sent.
    const auto isSettled = [&] {
        await(form.sent->refreshDeliveryStatuses({ id }));
        return !form.sent->isDeliveryUnclear(id);
    };
    QTRY_VERIFY(isSettled());
    QTRY_VERIFY(form.state().error.isEmpty());
    QCOMPARE(form.row("splus").status, Delivery::Success);
    QCOMPARE(form.count("پیام نیمه‌راه"), 1);

    // The service has the first message, so the same text is a new message.
    QVERIFY(form.send("پیام نیمه‌راه"));
    QCOMPARE(form.count("پیام نیمه‌راه"), 2);
}

void SendingTest::findsTheMessageWhoseAnswerWasLost_data()
{
    QTest::addColumn<bool>("isRoom");
    QTest::addColumn<bool>("isOutOfReach");
    QTest::newRow("in the history") << false << false;
    QTest::newRow("in the history, later") << false << true;
    QTest::newRow("in its room") << true << false;
    QTest::newRow("in its room, later") << true << true;
}

void SendingTest::findsTheMessageWhoseAnswerWasLost()
{
    QFETCH(bool, isRoom);
    QFETCH(bool, isOutOfReach);
    SendForm form;
    auto message = form.written("پیام بی‌پاسخ");
    if (isRoom)
        message.chatRoomId = 2;
    // The same words were sent earlier, as another message.
    QVERIFY(form.send(message));
    const auto earlier = form.state().messageId;
    form.stage.service.next("POST /api/v1/messages", Fault::answerLost());
    if (isOutOfReach)
        form.stage.service.next("GET /api/v1/messages", Fault::refused(500), StandIn::always);
    form.store(message);
    QTRY_VERIFY(!form.state().isBeingSent());
    QCOMPARE(form.state().isAccepted(), !isOutOfReach);
    // The user hears nothing when the message is found at once. A room shows the error by itself,
    // without a notice.
    QCOMPARE(form.stage.notice(), isOutOfReach && !isRoom ? lostAnswerNotice() : "");
    QCOMPARE(form.state().error, isOutOfReach ? lostAnswerNotice() : "");
    form.stage.service.clearFaults();
    QTRY_COMPARE(form.state().step, SendStep::Finished);
    QVERIFY(form.state().messageId > earlier && form.state().error.isEmpty());
    QTRY_COMPARE(form.row("telegram").status, Delivery::Success);
    QCOMPARE(form.count("پیام بی‌پاسخ"), 2);
}

void SendingTest::goesOnWhileAnAnswerIsSilent_data()
{
    QTest::addColumn<std::optional<qint64>>("room");
    QTest::addColumn<QStringList>("texts");
    QTest::addColumn<Fault>("end");
    QTest::addColumn<bool>("isTakenLate");
    QTest::addColumn<bool>("hasRestart");
    using Room = std::optional<qint64>;
    const QStringList two { "زاغچه", "سنجاب" };
    const QStringList equal { "زاغچه", "زاغچه" };
    const auto late = Fault::none();
    const auto never = Fault::answerLost();
    QTest::newRow("the answer comes late") << Room(2) << two << late << false << false;
#ifdef Q_OS_WIN
    // ShortPauses shortens nothing there, and the other rows would take minutes.
    return;
#endif
    QTest::newRow("the answer never comes") << Room(2) << two << never << false << false;
    QTest::newRow("the service takes a minute") << Room(2) << two << late << true << false;
    QTest::newRow("two equal messages") << Room(2) << equal << late << false << false;
    QTest::newRow("two equal ones from the form") << Room() << equal << never << false << false;
    QTest::newRow("the program ends") << Room(2) << two.first(1) << never << false << true;
}

/// The line falls silent between a message and its answer, for each message.
void SendingTest::goesOnWhileAnAnswerIsSilent()
{
    QFETCH(std::optional<qint64>, room);
    QFETCH(QStringList, texts);
    QFETCH(Fault, end);
    QFETCH(bool, isTakenLate);
    QFETCH(bool, hasRestart);
    const ShortPauses pauses;
    SendForm form;
    auto& service = form.stage.service;
    if (isTakenLate)
        service.next("POST /api/v1/messages", Fault::refused(500).held());
    service.next("POST /api/v1/messages", end.held(), int(texts.size()));
    QList<std::shared_ptr<Outgoing>> sent;
    for (const auto& text : std::as_const(texts)) {
        auto message = form.written(text);
        message.chatRoomId = room;
        form.store(message);
        sent.append(form.outgoing);
    }
    QVERIFY(service.waitFor("POST /api/v1/messages"));
    if (isTakenLate) {
        QTest::qWait(60'000);
        QCOMPARE(form.posted().size(), 1);
        QCOMPARE(form.state().step, SendStep::Waiting);
        // In place of the service, which now gets to the request.
        form.stage.container.read(immediateSendProvider)
            ->post(form.posted().first(), form.stage.secureStore->items["access_token"],
                [](auto&) { }, {});
    }
    if (hasRestart) {
        sent.clear();
        form.restart();
    }
    QTRY_COMPARE_WITH_TIMEOUT(form.outbox->watch()().onTheirWay, 0, 60'000);
    if (sent.size() == 2)
        QVERIFY(sent.first()->state().messageId < sent.last()->state().messageId);

    // The ends of the requests change nothing.
    while (service.release()) { }
    QTest::qWait(1000);
    for (const auto& outgoing : std::as_const(sent)) {
        QCOMPARE(outgoing->state().step, SendStep::Finished);
        QCOMPARE(outgoing->state().messengers.on("telegram")->status, Delivery::Success);
    }
    QCOMPARE(form.posted().size(), texts.size() + isTakenLate);
    QCOMPARE(form.stage.notice(), "");
    const auto list = service.data(QString("/api/v1/messages?per_page=%1").arg(texts.size()));
    QStringList there;
    for (const auto& message : fromJson<QList<Message>>(*find(list, "data")))
        there.prepend(message.content);
    QCOMPARE(there, texts);
    for (const auto& text : std::as_const(texts))
        QCOMPARE(form.count(text), texts.count(text));
}

/// The service takes long, and the user has left the page.
void SendingTest::tellsOnlyTheEndOfALateMessage()
{
    const ShortPauses pauses;
    SendForm form({ "telegram", "bale" }, Pace::ByHand);
    auto& service = form.stage.service;
    service.failDeliveries("telegram", "نه");
    service.next("POST /api/v1/messages", Fault::none().held());
    form.store(form.written("رهاشده"));
    form.outbox->leave(form.outgoing);
    QVERIFY(service.waitFor("POST /api/v1/messages"));
    service.passTime(960);
    QTRY_VERIFY_WITH_TIMEOUT(form.state().isAccepted(), 60'000);
    QCOMPARE(form.row("telegram").status, Delivery::Failed);
    QCOMPARE(form.stage.notice(), "");
    service.passTime(960);
    QVERIFY(service.release());
    QTRY_COMPARE(form.stage.notice(), "پیام «رهاشده»: بخشی از ارسال انجام نشد");
}

void SendingTest::findsAnEarlierAttemptBehindARefusal()
{
    SendForm form;
    form.stage.service.next("POST /api/v1/messages", Fault::answerLost());
    form.stage.service.next("GET /api/v1/messages", Fault::refused(500));
    QVERIFY(!form.send("رفته"));
    form.stage.service.next("POST /api/v1/messages", Fault::refused(422, "نه"));
    QVERIFY(form.sendAgain());
    QCOMPARE(form.stage.notice(), lostAnswerNotice());
}

/// All programs ask for their lost messages then.
void SendingTest::asksSeldomWhileTheServiceIsDown()
{
#ifdef Q_OS_WIN
    QSKIP("ShortPauses shortens nothing there");
#endif
    const ShortPauses pauses;
    SendForm form;
    auto& service = form.stage.service;
    service.next("POST /api/v1/messages", Fault::answerLost());
    service.next("GET /api/v1/messages", Fault::refused(503), StandIn::always);
    form.store(form.written("پیام بی‌پاسخ"));
    QTest::qWait(120'000);
    const auto count = service.requests("GET /api/v1/messages").size();
    QVERIFY2(count < 20, qPrintable(QString::number(count)));

    service.clearFaults();
    QTRY_COMPARE_WITH_TIMEOUT(form.state().step, SendStep::Finished, 40'000);
}

void SendingTest::tellsWhenTheServiceDoesNotHaveIt_data()
{
    QTest::addColumn<bool>("isBackInItsForm");
    QTest::newRow("its page shows how it fares") << false;
    // The user may have sent it again by then, with another word: the form tells by itself.
    QTest::newRow("it is back in its form") << true;
}

void SendingTest::tellsWhenTheServiceDoesNotHaveIt()
{
    QFETCH(bool, isBackInItsForm);
    SendForm form;
    form.stage.service.next("POST /api/v1/messages", Fault::brokenOff());
    QVERIFY(!form.send("گم‌شده"));
    QCOMPARE(form.state().step, SendStep::LookedFor);
    if (isBackInItsForm)
        form.outbox->takeBack(form.outgoing);
    const ShiftedClock aMinuteLater(std::chrono::minutes(1));
    QTRY_COMPARE(form.state().step, SendStep::Refused);
    QVERIFY(form.state().error != lostAnswerNotice());
    QCOMPARE(form.stage.notice(), isBackInItsForm ? lostAnswerNotice() : form.state().error);
    QVERIFY(form.sendAgain());
    QCOMPARE(form.count("گم‌شده"), 1);
}

void SendingTest::namesEachMessageOnce_data()
{
    QTest::addColumn<std::function<void(SendForm&, WrittenMessage&)>>("meanwhile");
    QTest::addColumn<bool>("isTheSame");
    using Meanwhile = std::function<void(SendForm&, WrittenMessage&)>;
    QTest::newRow("unchanged") << Meanwhile([](auto&, auto&) { }) << true;
    QTest::newRow("its chats in another order")
        << Meanwhile([](auto&, auto& message) { std::ranges::reverse(message.recipients); })
        << true;
    QTest::newRow("its text changed") << Meanwhile([](auto&, auto& message) {
        message.text = markdownToQuillDocument("امروز بسته‌ایم");
    }) << false;
    QTest::newRow("sent another way")
        << Meanwhile([](auto&, auto& message) { message.splitLong = false; }) << false;
    // These are two messages: a shop may write the same words each morning.
    QTest::newRow("the same words written again")
        << Meanwhile([](auto& form, auto& message) { message = form.written("امروز بازیم"); })
        << false;
}

void SendingTest::namesEachMessageOnce()
{
    QFETCH(std::function<void(SendForm&, WrittenMessage&)>, meanwhile);
    QFETCH(bool, isTheSame);
    SendForm form;
    form.stage.service.next("POST /api/v1/messages", Fault::brokenOff());
    QVERIFY(!form.send("امروز بازیم"));
    form.outbox->takeBack(form.outgoing);
    auto message = form.outgoing->unsent();
    meanwhile(form, message);
    QVERIFY(form.send(message));
    QCOMPARE(
        *find(form.posted().first(), "client_ref") == *find(form.posted().last(), "client_ref"),
        isTheSame);
}

void SendingTest::takesNoMessageOfTheDayBeforeForIt()
{
    SendForm form;
    QVERIFY(form.send("بازیم؟"));
    // Another device sends the same words, and this one knows nothing of it.
    const auto message = form.written("امروز بازیم");
    await(form.stage.container.read(immediateSendProvider)
            ->post(toJson(storeRequest(message)), form.stage.secureStore->items["access_token"],
                [](auto&) { }, {}));
    const ShiftedClock tomorrow(std::chrono::hours(23));
    form.stage.service.next("POST /api/v1/messages", Fault::brokenOff());
    QVERIFY(!form.send(message));
    QVERIFY(form.sendAgain());
    QCOMPARE(form.count("امروز بازیم"), 2);
}

void SendingTest::findsAPlanOfAnotherTimeZone()
{
    SendForm form;
    form.stage.service.setComputerAhead(std::chrono::hours(5));
    auto message = form.written("بعداً");
    message.sendAt = scheduleInHour();
    form.stage.service.next("POST /api/v1/messages", Fault::answerLost());
    QVERIFY(form.send(message));
    QCOMPARE(form.count("بعداً"), 1);
}

void SendingTest::findsWhatWasSentWhileTheClockWasWrong()
{
    SendForm form;
    form.stage.service.setComputerAhead(std::chrono::hours(5));
    // With any answer, the program learns the service's time.
    await(form.stage.container.read(sendableChatsProvider)->load());
    form.stage.service.next("POST /api/v1/messages", Fault::answerLost());
    QVERIFY(form.send("ساعت خراب"));
    QCOMPARE(form.count("ساعت خراب"), 1);
}

void SendingTest::takesAQueuedMessage()
{
    SendForm form({ "telegram" });
    const Json queued { { "status", true }, { "message", "" },
        { "data",
            { { "queued", true }, { "id", 51201.0 },
                { "platform_status",
                    { { { "name", "rubika" }, { "status", "not_selected" } },
                        { { "name", "bale" }, { "status", "running" } } } } } } };
    form.stage.service.next("POST /api/v1/messages", Fault::answered(queued));
    form.stage.service.next("GET /api/v1/messages/51201", Fault::none().held());
    QVERIFY(form.send("پیام صفی"));
    QCOMPARE(form.state().messageId, 51201);
    QCOMPARE(form.row("rubika").status, Delivery::NotChosen);
    QCOMPARE(form.row("bale").status, Delivery::Running);
    QCOMPARE(form.row("telegram").status, Delivery::Pending);
    QCOMPARE(form.row("eitaa").status, Delivery::NotChosen);
    QVERIFY(form.stage.service.waitFor("GET /api/v1/messages/51201"));
}

void SendingTest::renewsAnExpiredToken()
{
    SendForm form;
    form.stage.service.expireAccessTokens();
    QVERIFY(form.send("با کلید تازه"));
    QCOMPARE(form.stage.service.requests("POST /api/v1/auth/refresh").size(), 1);
    QCOMPARE(form.posted().size(), 1);
    QCOMPARE(form.count("با کلید تازه"), 1);
}

void SendingTest::sendsNothingWithoutASession()
{
    SendForm form;
    form.stage.secureStore->items.clear();
    QVERIFY(!form.send("بی‌صاحب"));
    QCOMPARE(form.state().error, "دسترسی غیرمجاز. لطفاً بعداً تلاش کنید");
    QCOMPARE(form.state().step, SendStep::Refused);
    QVERIFY(form.posted().isEmpty());
}

void SendingTest::returnsWhatNeverLeft()
{
    Stage stage;
    stage.signIn();
    // The token can still be renewed, but the message itself finds no service.
    const auto network = stage.container.read(networkServiceProvider);
    stage.container.read(serviceAddressProvider)->url = QUrl("http://127.0.0.1:1");
    const auto outgoing = stage.container.read(outboxProvider)->store({});
    QTRY_VERIFY(!outgoing->state().isBeingSent());
    QCOMPARE(outgoing->state().error, "خطا در اتصال به سرور. لطفاً بعداً تلاش کنید");
    QCOMPARE(outgoing->state().step, SendStep::Refused);
}

void SendingTest::goesOnWithoutItsPage_data()
{
    QTest::addColumn<Fault>("fault");
    QTest::addColumn<QString>("notice");
    const Json queued { { "status", true }, { "message", "" },
        { "data", { { "queued", true }, { "id", 51201 } } } };
    QTest::newRow("taken") << Fault::answered(queued) << "";
    QTest::newRow("refused") << Fault::refused(422, "این چت بسته است.")
                             << "پیام «رهاشده» ارسال نشد و توی فرمش منتظرته. این چت بسته است.";
}

void SendingTest::goesOnWithoutItsPage()
{
    QFETCH(Fault, fault);
    QFETCH(QString, notice);
    SendForm form;
    form.stage.service.next("POST /api/v1/messages", fault.held());
    auto message = form.written("رهاشده");
    message.chatRoomId = 7;
    form.store(message);
    form.outbox->leave(form.outgoing);
    QVERIFY(form.stage.service.waitFor("POST /api/v1/messages"));
    form.stage.service.release();
    QTRY_VERIFY(!form.state().isBeingSent());
    QCOMPARE(form.stage.notice(), notice);

    // A message that was not sent waits for its own room, and for no other page.
    QVERIFY(!form.outbox->resume({}) && !form.outbox->resume(8));
    const auto waiting = form.outbox->resume(7);
    QCOMPARE(bool(waiting), !notice.isEmpty());
    if (waiting)
        QCOMPARE(waiting->written().text, message.text);
}

void SendingTest::sendsNothingAfterASignOut()
{
    SendForm form;
    form.stage.service.next("GET /api/v1/comments/my", Fault::none().held());
    form.store(form.written("پیام کاربر پیشین"));
    QVERIFY(form.stage.service.waitFor("GET /api/v1/comments/my"));
    await(form.stage.container.read(logoutProvider)->run());
    form.stage.signIn("09351112233");
    QVERIFY(form.stage.service.release());
    QVERIFY(!form.isTaken());
    QTest::qWait(50);
    QVERIFY(form.posted().isEmpty());
    QVERIFY(!form.outbox->resume({}));
}

void SendingTest::endsForTheNextUser()
{
    SendForm form({ "telegram" }, Pace::ByHand);
    form.store(form.written("پیام کاربر پیشین"));
    QVERIFY(form.stage.service.waitFor("POST /api/v1/messages"));
    await(form.stage.container.read(logoutProvider)->run());
    form.stage.service.passTime(960);
    QVERIFY(!form.isTaken());
    QVERIFY(!form.state().isBeingSent());
    QVERIFY(form.stage.notice().isEmpty() && !form.outbox->resume({}));
}

void SendingTest::schedules()
{
    SendForm form;
    auto message = form.written("برای فردا");
    message.sendAt = scheduleInHour();

    form.stage.service.next("POST /api/v1/messages", Fault::declined("این ساعت پر است."));
    QVERIFY(!form.send(message));
    QCOMPARE(form.state().error, "این ساعت پر است.");

    // The connection breaks before the service has the plan. So the service is asked, and doesn't
    // know it.
    form.stage.service.next("POST /api/v1/messages", Fault::brokenOff());
    QVERIFY(!form.send(message));
    QCOMPARE(form.state().error, lostAnswerNotice());
    QCOMPARE(form.stage.service.requests("GET /api/v1/messages").size(), 1);

    // The service has the plan, and only the answer is lost.
    form.stage.service.next("POST /api/v1/messages", Fault::answerLost());
    QVERIFY(form.sendAgain());
    QVERIFY(form.state().message && form.state().message->canCancel);
    QCOMPARE(form.state().message->sendAt, message.sendAt);
    QCOMPARE(form.count("برای فردا"), 1);

    // The answer is lost again, and the service can't be asked before the user tries again.
    message.text = markdownToQuillDocument("برای پس‌فردا");
    form.stage.service.next("POST /api/v1/messages", Fault::answerLost());
    form.stage.service.next("GET /api/v1/messages", Fault::refused(500));
    QVERIFY(!form.send(message));
    QVERIFY(form.sendAgain());
    QCOMPARE(form.count("برای پس‌فردا"), 1);

    // The service has not planned this message, and says why.
    message.sendAt = message.sendAt->addSecs(24 * 60 * 60);
    form.stage.service.next("POST /api/v1/messages", Fault::refused(500));
    QVERIFY(!form.send(message));
    QCOMPARE(form.state().error, "خطای داخلی سرور. لطفاً بعداً تلاش کنید");
}

void SendingTest::schedulesForAnHourThatThisClockSkips()
{
    const auto zone = clockOf("Europe/Berlin");
    SendForm form;
    auto message = form.written("بامداد یکشنبه");
    // On the last Sunday of March, this clock skips the hour from two to three.
    const QDate lastDay(QDate::currentDate().year() + 1, 3, 31);
    message.sendAt = WrittenTime(lastDay.addDays(-(lastDay.dayOfWeek() % 7)), { 2, 30 });
    QVERIFY(form.send(message));
    QCOMPARE(form.state().message->sendAt, message.sendAt);
}

void SendingTest::sendsNothingWithoutItsFile_data()
{
    QTest::addColumn<std::optional<media::Media>>("media");
    QTest::addColumn<QString>("error");
    using Media = std::optional<media::Media>;
    QTest::newRow("not uploaded") << Media() << "بارگذاری انجام نشد. لطفاً دوباره تلاش کنید.";
    QTest::newRow("too large") << Media({ 5, "a.png", 52428801 })
                               << "حجم فایل نباید بیشتر از ۵۰ مگابایت باشد.";
}

void SendingTest::sendsNothingWithoutItsFile()
{
    QFETCH(std::optional<media::Media>, media);
    SendForm form;
    auto message = form.written("با پیوست");
    message.files = { { "a.png", "photo", "photo", media } };
    QVERIFY(!form.send(message));
    QTEST(form.state().error, "error");
    QVERIFY(form.posted().isEmpty());
    // A poll goes out without the file.
    message.poll = { "کدام؟", { "این", "آن" } };
    QVERIFY(form.send(message));
    QVERIFY(find(form.posted().first(), "media_id")->is_null());
}

PALINDORVEX_TEST(SendingTest)
#include "sending_test.moc"
