#include "core/full_disk.h"
#include "features/message/schedule/schedule.h"
#include "harness/test.h"
#include "send_form.h"

using namespace palindorvex;
using namespace palindorvex::message;

/// The program ends at any moment, and the next one knows how each message fares.
class RestartTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void bringsBackWhatDidNotGoOut_data();
    void bringsBackWhatDidNotGoOut();
    void looksForWhatWasPosted_data();
    void looksForWhatWasPosted();
    void namesTheFilesThatAreNotKept();
    void saysWhenNothingCanBeKept();
    void leavesTheOtherProgramItsOwn();
    void goesOnWithWhatALaterProgramHasLeft();
    void tellsAsSoonAsTheLastRunHasEnded();
    void keepsTheOtherProgramsUserToItself();
    void sendsNothingInTheNameOfTheOtherProgramsUser();
    void readsWhatAnEarlierVersionHasStored();
};

void RestartTest::bringsBackWhatDidNotGoOut_data()
{
    QTest::addColumn<std::function<void(WrittenMessage&)>>("write");
    using Write = std::function<void(WrittenMessage&)>;
    QTest::newRow("a reply to a room") << Write([](auto& message) {
        message.chatRoomId = 2;
        message.reply = Message { .id = 51201, .content = "پرسش", .type = "text" };
        message.reply->status = "normal";
        message.reply->createdAt = QDateTime::currentDateTime();
        message.applySignature = false;
    });
    QTest::newRow("a picture as a file") << Write([](auto& message) {
        message.files = { { "a.jpg", {}, "photo", media::Media { 5, "messages/a.jpg", 900 } } };
        message.forceDocument = true;
    });
    QTest::newRow("an album") << Write([](auto& message) {
        message.files = { { "a.jpg", {}, "photo", media::Media { 5, "messages/a.jpg", 900 } },
            { "b.ogg", {}, "audio", media::Media { 6, "messages/b.ogg", 80 }, "voice" } };
    });
    QTest::newRow("a poll") << Write([](auto& message) {
        message.text = {};
        message.poll = { "کدام؟", { "این", "آن" }, true };
    });
}

void RestartTest::bringsBackWhatDidNotGoOut()
{
    QFETCH(std::function<void(WrittenMessage&)>, write);
    SendForm form;
    auto message = form.written("نرفته");
    write(message);
    // The service is slow even before the first one leaves.
    form.stage.service.next("GET /api/v1/comments/my", Fault::none().held(), 2);
    form.store(message);
    auto second = message;
    // Its name is shortened at the emoji.
    second.text = markdownToQuillDocument("دومی" + QString(35, u'آ') + "😀");
    second.poll = {};
    form.outbox->store(second);
    form.restart();

    const auto notice = form.stage.notice();
    QVERIFY2(notice.isValidUtf16() && notice.contains("دومی")
            && notice.contains(message.poll.isEmpty() ? "نرفته" : message.poll.question),
        qPrintable(notice));
    QCOMPARE(form.outbox->watch()().onTheirWay, 0);
    const auto left = form.outbox->resume(message.chatRoomId);
    QVERIFY(left && left->state().isFinished && !left->state().isAccepted);
    // All of it but what the service tells anew of its chats.
    auto found = left->written();
    QVERIFY(found.isUnchanged());
    QCOMPARE(chatKeys(found.recipients), chatKeys(message.recipients));
    found.recipients = message.recipients;
    found.reference.reset();
    QVERIFY(found == message);
    QVERIFY(form.outbox->resume(message.chatRoomId));
    QTest::qWait(50);
    QVERIFY(form.posted().isEmpty());
}

void RestartTest::looksForWhatWasPosted_data()
{
    QTest::addColumn<std::optional<qint64>>("room");
    QTest::addColumn<bool>("isPlanned");
    using Room = std::optional<qint64>;
    QTest::newRow("in the history") << Room() << false;
    QTest::newRow("in its room") << Room(2) << false;
    QTest::newRow("among the planned ones") << Room() << true;
    QTest::newRow("among the planned ones of its room") << Room(2) << true;
}

void RestartTest::looksForWhatWasPosted()
{
    QFETCH(std::optional<qint64>, room);
    QFETCH(bool, isPlanned);
    SendForm form;
    auto message = form.written("رفته");
    message.chatRoomId = room;
    if (isPlanned)
        message.sendAt = scheduleInHour();
    form.stage.service.next("POST /api/v1/messages", Fault::none().held());
    form.store(message);
    QVERIFY(form.stage.service.waitFor("POST /api/v1/messages"));
    // From another device, more than a page of them.
    auto other = storeRequest(form.written("دیگر"));
    other.chatRoomId = room;
    const auto sender = form.stage.container.read(immediateSendProvider);
    const auto token = form.stage.secureStore->items["access_token"];
    for (int i = 0; i < 55; ++i)
        sender->post(toJson(other), token, [](auto&) {}, {});
    QVERIFY(form.stage.service.waitFor("POST /api/v1/messages", 56));
    form.restart();
    QTRY_COMPARE(form.outbox->watch()().onTheirWay, 0);
    QVERIFY(!form.outbox->resume(room));
    QCOMPARE(form.stage.notice(), "");
    QCOMPARE(form.count("رفته"), 1);
}

void RestartTest::namesTheFilesThatAreNotKept()
{
    SendForm form;
    // Nothing else was written, and they have not been uploaded yet.
    const QList<WrittenFile> files { { "a.jpg", "bytes", "photo", std::nullopt },
        { "b.ogg", "bytes", "audio", std::nullopt, "voice" } };
    form.outbox->keep({ .files = files, .chatRoomId = 2 });
    form.restart();
    const auto notice = form.stage.notice();
    QVERIFY2(notice.contains("a.jpg") && notice.contains("پیام صوتی"), qPrintable(notice));
    form.restart();
    QCOMPARE(form.stage.notice(), "");
    const auto left = form.outbox->takeWaiting(2);
    QVERIFY(left && left->lacksFiles && !left->isBlank());
}

void RestartTest::saysWhenNothingCanBeKept()
{
    SendForm form;
    {
        const FullDisk disk;
        form.outbox->keep(form.written("یکی"));
    }
    QVERIFY2(form.stage.notice().contains("دیسک"), qPrintable(form.stage.notice()));
}

void RestartTest::leavesTheOtherProgramItsOwn()
{
    SendForm form;
    form.outbox->keep(form.written("از اولی"));
    {
        const auto second = std::make_shared<Outbox>(form.stage.container);
        QVERIFY(!second->takeWaiting({}));
        second->keep(form.written("از دومی"));
        QCoreApplication::processEvents();
        second->dispose();
    }
    QVERIFY(form.outbox->takeWaiting({}));
    QVERIFY(!form.outbox->takeWaiting({}));
    // Whoever starts next has what the second one has left.
    form.restart();
    QCOMPARE(form.outbox->takeWaiting({}).value().text.plainText().trimmed(), "از دومی");
    form.restart();
    QVERIFY(!form.outbox->takeWaiting({}));
}

void RestartTest::goesOnWithWhatALaterProgramHasLeft()
{
    SendForm form;
    const auto later = std::make_shared<Outbox>(form.stage.container);
    QCoreApplication::processEvents();
    later->keep(form.written("از دومی"));
    Q_EMIT qGuiApp->applicationStateChanged(Qt::ApplicationActive);
    QTest::qWait(1200);
    QVERIFY(!form.outbox->takeWaiting({}));
    // What the next user has written there waits for their own program.
    form.stage.container.read(authStateProvider)->setSignedIn("1");
    form.stage.secureStore->items["user_id"] = "2";
    later->dispose();
    const auto isTaken = [&] { return form.outbox->takeWaiting({}).has_value(); };
    QVERIFY(!QTest::qWaitFor(isTaken, 1500));
    form.stage.secureStore->items["user_id"] = "1";
    Q_EMIT qGuiApp->applicationStateChanged(Qt::ApplicationActive);
    QVERIFY(QTest::qWaitFor(isTaken));
}

void RestartTest::tellsAsSoonAsTheLastRunHasEnded()
{
    SendForm form;
    form.stage.service.next("GET /api/v1/comments/my", Fault::none().held());
    form.store(form.written("نرفته"));
    const auto next = std::make_shared<Outbox>(form.stage.container);
    QTest::qWait(50);
    QVERIFY(!next->resume({}));
    form.outbox->dispose();
    QTRY_VERIFY(form.stage.notice().contains("نرفته"));
    QVERIFY(next->resume({}));
    next->dispose();
}

/// One program still has the user who has signed out in the other.
void RestartTest::keepsTheOtherProgramsUserToItself()
{
    for (const QString user : { "1", "2" }) {
        SendForm form;
        const auto auth = form.stage.container.read(authStateProvider);
        auth->setSignedIn("1");
        form.outbox->keep(form.written("راز"));
        auth->setSignedIn(user);
        form.stage.secureStore->items["user_id"] = user;
        const auto next = std::make_shared<Outbox>(form.stage.container);
        form.outbox->dispose();
        const auto isTold = [&] { return next->takeWaiting({}).has_value(); };
        QCOMPARE(QTest::qWaitFor(isTold, user == "1" ? 5000 : 1500), user == "1");
        // It waits until they sign in here, whoever signs out before.
        await(form.stage.container.read(logoutProvider)->run());
        next->reset();
        auth->setSignedIn("1");
        QCOMPARE(QTest::qWaitFor(isTold, user == "2" ? 5000 : 100), user == "2");
        next->dispose();
    }
}

void RestartTest::sendsNothingInTheNameOfTheOtherProgramsUser()
{
    SendForm form;
    form.stage.container.read(authStateProvider)->setSignedIn("1");
    form.stage.secureStore->items["user_id"] = "2";
    form.stage.secureStore->items["access_token"] = "next";
    auto message = form.written("راز");
    for (const auto& time : { std::optional<WrittenTime>(), std::optional(scheduleInHour()) }) {
        message.sendAt = time;
        QVERIFY(!form.send(message));
        QVERIFY2(form.state().error.contains("کاربر دیگه‌ای"),
            qPrintable(form.state().error));
    }
    QVERIFY(form.posted().isEmpty());
}

void RestartTest::readsWhatAnEarlierVersionHasStored()
{
    SendForm form;
    form.stage.service.next("POST /api/v1/messages", Fault::brokenOff());
    QVERIFY(!form.send("بی‌پاسخ"));
    const auto digest = form.outgoing->written().reference->digest;
    const auto stored = [&](const QString& text, const QString& problem) {
        return QString(
            R"({"delta":[{"insert":"%1\n"}],"chats":["%2"],"problem":"%3","had_files":true,)"
            R"("saved_at":"%4"})")
            .arg(text, form.keys.join("\",\""), problem,
                QDateTime::currentDateTime().toString(Qt::ISODate));
    };
    const auto preferences = form.stage.container.read(preferencesProvider);
    preferences->setValue("outbox_v1",
        QString(R"({"messages":[%1,%2],"references":[{"name":"a","digest":"%3","is_open":true}]})")
            .arg(stored("نرفته", "نه"), stored("بی‌پاسخ", "نه"), digest));
    preferences->setValue("send_draft_v1", stored("نیمه‌کاره", {}));
    form.restart();
    const auto first = form.outbox->takeWaiting({});
    QVERIFY(first && first->lacksFiles);
    QCOMPARE(first->problem, "نه");
    QCOMPARE(chatKeys(first->recipients), form.keys);
    QCOMPARE(
        form.outbox->takeWaiting({}).value().text.plainText().trimmed(), "نیمه‌کاره");
    // It is still the same message to the service.
    form.outgoing = form.outbox->resume({});
    QTRY_VERIFY(form.outgoing && form.state().isFinished);
    QVERIFY(form.sendAgain());
    QCOMPARE(*find(form.posted().last(), "client_ref"), Json("a"));
}

PALINDORVEX_TEST(RestartTest)
#include "restart_test.moc"
