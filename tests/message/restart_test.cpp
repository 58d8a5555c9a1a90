#include "core/full_disk.h"
#include "features/message/schedule/schedule.h"
#include "harness/test.h"
#include "send_form.h"

using namespace palindorvex;
using namespace palindorvex::message;

/// The program ends at any moment. The next start brings back what was not sent, and sends nothing
/// twice.
class RestartTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void bringsBackWhatDidNotGoOut_data();
    void bringsBackWhatDidNotGoOut();
    void looksForWhatWasPosted_data();
    void looksForWhatWasPosted();
    void bringsBackOnceWhatItsFormStillHad();
    void namesTheFilesThatAreNotKept();
    void saysWhenNothingCanBeKept();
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
    // The service is slow to answer the request that renews the token, so neither message leaves.
    form.stage.service.next("GET /api/v1/comments/my", Fault::none().held(), 2);
    form.store(message);
    auto second = message;
    // The notice shortens this text exactly at the emoji, which must not be cut in two.
    second.text = markdownToQuillDocument("دومی" + QString(35, u'آ') + "😀");
    second.poll = {};
    form.outbox->store(second);
    // The user comes back from a long holiday.
    static const QRegularExpression year(R"((?<="saved_at":")\d{4})");
    const auto preferences = form.stage.container.read(preferencesProvider);
    const auto stored = preferences->value("outbox_v1").toString();
    preferences->setValue("outbox_v1", QString(stored).replace(year, "2020"));
    form.restart();

    const auto notice = form.stage.notice();
    QVERIFY2(notice.isValidUtf16() && notice.contains("دومی")
            && notice.contains(message.poll.isEmpty() ? "نرفته" : message.poll.question),
        qPrintable(notice));
    QCOMPARE(form.outbox->watch()().onTheirWay, 0);
    const auto left = form.outbox->resume(message.chatRoomId);
    QVERIFY(left && !left->state().isBeingSent() && !left->state().isAccepted());
    // The message is back as it was, with the reason. Only the chats differ, as the service tells
    // more about them.
    auto found = left->written();
    QVERIFY(found.isUnchanged() && !std::exchange(found.problem, {}).isEmpty());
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
    // Another device sends more than a page of messages meanwhile.
    auto other = storeRequest(form.written("دیگر"));
    other.chatRoomId = room;
    const auto sender = form.stage.container.read(immediateSendProvider);
    const auto token = form.stage.secureStore->items["access_token"];
    for (int i = 0; i < 55; ++i)
        sender->post(toJson(other), token, [](auto&) { }, {});
    QVERIFY(form.stage.service.waitFor("POST /api/v1/messages", 56));
    form.restart();
    QTRY_COMPARE(form.outbox->watch()().onTheirWay, 0);
    QVERIFY(!form.outbox->resume(room));
    QCOMPARE(form.stage.notice(), "");
    QCOMPARE(form.count("رفته"), 1);
}

/// The program ends right after the press on "send", before the form is emptied: the message is
/// stored twice.
void RestartTest::bringsBackOnceWhatItsFormStillHad()
{
    SendForm form;
    const auto message = form.written("یک بار");
    form.outbox->saveDrafts(&form, { message, form.written("نیمه‌کاره") });
    form.store(message);
    form.restart();
    QVERIFY(form.outbox->resume({}) && !form.outbox->resume({}));
    QCOMPARE(
        form.outbox->takeWaiting({}).value().text.plainText().trimmed(), "نیمه‌کاره");
    QVERIFY(!form.outbox->takeWaiting({}));
}

void RestartTest::namesTheFilesThatAreNotKept()
{
    SendForm form;
    // The message has nothing but two files, which have not been uploaded yet.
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

PALINDORVEX_TEST(RestartTest)
#include "restart_test.moc"
