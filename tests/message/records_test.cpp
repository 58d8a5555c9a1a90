#include "features/message/records/send_platform.h"
#include "features/message/schedule/schedule.h"
#include "harness/clock_zone.h"
#include "harness/test.h"

using namespace palindorvex;
using namespace palindorvex::message;

/// Messages as the service sends them, and as this device stores them.
class RecordsTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void keepsWholeMessages();
    void readsWhatIsLeftOut();
    void takesTheHourThatThisClockSkips();
    void refusesHalfAMessage_data();
    void refusesHalfAMessage();
};

namespace {

constexpr auto shortest = R"({"id":57.0,"type":"photo","status":"normal","platform_status":[],
    "created_at":"2025-03-20T09:05:00+03:30","is_cancelled":null,"file_size":1234.9,
    "removal":[],"edit":{"bale":3,"telegram":{"edited":2}},"reply_message":{"id":4,"deleted":null}})";

}

void RecordsTest::keepsWholeMessages()
{
    Message message = fromJson<Message>(parseJson(shortest));
    message.file = QByteArray("\x00\xFF\x7F", 3);
    message.sendAt = QDateTime(QDate(2025, 3, 21), QTime(18, 30));
    message.platformStatus = { { "bale", Delivery::Some, { { "کانال", "نشد", false } } } };
    message.chats = { { "bale", { { "کانال", "channel", Delivery::Failed, "" } } } };
    message.albumItems = { "a", "b" };
    message.albumItemNames = { "a.png", std::nullopt };
    message.poll = { { "question", "کدام؟" } };
    message.removal
        = { { "telegram", { .deleted = 2 } }, { "bale", { .failures = { { "کانال", "نشد" } } } } };
    const auto kept = toBytes(toJson(message));
    QCOMPARE(fromJson<Message>(parseJson(kept)), message);
}

void RecordsTest::readsWhatIsLeftOut()
{
    const auto message = fromJson<Message>(parseJson(shortest));
    QCOMPARE(message.id, 57);
    QCOMPARE(message.fileSize, 1234);
    QCOMPARE(message.edit.size(), 1);
    QCOMPARE(message.edit.first().second.edited, 2);
    QCOMPARE(message.replyMessage->type, "text");
    // The time is shown as it was written, wherever the user is.
    QCOMPARE(message.createdAt.time(), QTime(9, 5));

    const auto chat = fromJson<SendMessageChat>(parseJson(
        R"({"id":1,"title":"a","type":"channel","destination_options":[1,2],"capabilities":null})"));
    QVERIFY(chat.canSend && chat.destinationOptions.isEmpty() && !chat.capabilities);
}

void RecordsTest::takesTheHourThatThisClockSkips()
{
    const auto zone = clockOf("Europe/Berlin");
    auto json = parseJson(shortest);
    json.get_object()["created_at"] = "2026-03-29 02:30:00";
    const auto message = fromJson<Message>(json);
    QCOMPARE(message.createdAt, WrittenTime({ 2026, 3, 29 }, { 2, 30 }));
    QCOMPARE(fromJson<Message>(toJson(message)), message);
    QCOMPARE(sendTimeText(message.createdAt), "1405-01-09 02:30:00");
#ifdef Q_OS_WIN
    QSKIP("Windows takes no zone by its name");
#endif
    // Read as a moment, the skipped time is an hour after 01:30.
    QCOMPARE(fromJson<QDateTime>("2026-03-29T02:30:00").toUTC(),
        QDateTime({ 2026, 3, 29 }, { 1, 30 }, QTimeZone::utc()));
}

void RecordsTest::refusesHalfAMessage_data()
{
    QTest::addColumn<QString>("key");
    for (const auto* key : { "id", "type", "status", "platform_status", "created_at" })
        QTest::newRow(key) << QString(key);
}

void RecordsTest::refusesHalfAMessage()
{
    QFETCH(QString, key);
    auto json = parseJson(shortest);
    json.get_object().erase(key.toStdString());
    QVERIFY_THROWS_EXCEPTION(ParseError, fromJson<Message>(json));
}

PALINDORVEX_TEST(RecordsTest)
#include "records_test.moc"
