#include "features/rooms/bubble/bubble_row.h"
#include "harness/stage.h"
#include "harness/test.h"

#include <QRegularExpression>

using namespace palindorvex;
using namespace palindorvex::rooms;
using message::Delivery;

/// What the bubble of a message shows.
class BubbleTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void sumsUpTheMessengers_data();
    void sumsUpTheMessengers();
    void keepsWhatWasWritten_data();
    void keepsWhatWasWritten();
    void marksEachMessengerOfTheRoom();
    void isNoWiderThanItsMessage();
};

void BubbleTest::sumsUpTheMessengers_data()
{
    using enum DeliveryStates::DeliveryState;
    QTest::addColumn<QList<Delivery>>("deliveries");
    QTest::addColumn<DeliveryState>("state");
    const auto row = [](const char* name, QList<Delivery> deliveries, DeliveryState state) {
        QTest::newRow(name) << deliveries << state;
    };
    row("all", { Delivery::Success, Delivery::Success, Delivery::NotChosen }, Read);
    row("none", { Delivery::Failed, Delivery::Failed, Delivery::Skipped }, Failed);
    row("one of two", { Delivery::Success, Delivery::Failed }, Partial);
    row("a part of the chats", { Delivery::Success, Delivery::Some }, Partial);
    row("one on its way", { Delivery::Failed, Delivery::Pending, Delivery::Success }, Sending);
    row("meant for none", { Delivery::Skipped, Delivery::NotChosen }, Sent);
}

void BubbleTest::sumsUpTheMessengers()
{
    QFETCH(QList<Delivery>, deliveries);
    QTEST(overallState(deliveries), "state");
}

void BubbleTest::keepsWhatWasWritten_data()
{
    QTest::addColumn<QString>("markdown");
    QTest::addColumn<QString>("shown");
    QTest::newRow("plain") << "snake_case_name * 2\nخط دوم"
                           << "snake_case_name * 2\nخط دوم";
    QTest::newRow("lines beside marks") << "**خبر**\nخط دوم\n\nخط سوم"
                                        << "خبر\nخط دوم\n\nخط سوم";
    QTest::newRow("marks beside a line break") << "**فروش ویژه!**\nتا _جمعه_\n**«نارون»**\nخط چهارم"
                                               << "فروش ویژه!\nتا جمعه\n«نارون»\nخط چهارم";
    QTest::newRow("numbers at the start") << "۱۴۰۴ سال نو\n10 عدد\n20 عدد"
                                          << "۱۴۰۴ سال نو\n10 عدد\n20 عدد";
    QTest::newRow("code") << "```\na\n  b\n```"
                          << "a\n  b";
    QTest::newRow("an address at a line's end") << "https://a.example\nb"
                                                << "https://a.example\nb";
    QTest::newRow("tags") << "<b>نه</b> https://a.example/x?a=1&b=2."
                          << "<b>نه</b> https://a.example/x?a=1&b=2.";
}

void BubbleTest::keepsWhatWasWritten()
{
    QFETCH(QString, markdown);
    auto shown = messageText(markdown).plain();
    static const QRegularExpression unseen("[\\x{2060}-\\x{2069}]");
    QTEST(shown.remove(unseen), "shown");
}

void BubbleTest::marksEachMessengerOfTheRoom()
{
    message::Message message { .type = "text",
        .canCancel = true,
        .platformStatus = { { "telegram", Delivery::Pending }, { "bale", Delivery::NotChosen },
            { "eitaa", Delivery::Success }, { "rubika", Delivery::Success } },
        .createdAt = QDateTime::currentDateTime() };
    const auto states = [&] {
        QList<DeliveryState> states;
        for (const auto& mark : bubbleRow(message, { "telegram", "bale", "eitaa" }).marks) {
            if (mark.isTargeted)
                states.append(mark.state);
        }
        return states;
    };
    using enum DeliveryStates::DeliveryState;
    QCOMPARE(states(), (QList { Scheduled, Read }));
    message.canCancel = false;
    QCOMPARE(states(), (QList { Sending, Read }));
    message.isCancelled = true;
    QCOMPARE(states(), (QList { Cancelled, Cancelled }));
    message.removedAt = message.createdAt;
    QVERIFY(states().isEmpty());
}

/// A list reuses a bubble for one message after the other.
void BubbleTest::isNoWiderThanItsMessage()
{
    message::Message message {
        .id = 2, .content = "بله", .type = "text", .createdAt = QDateTime::currentDateTime()
    };
    const auto plain = QVariant::fromValue(bubbleRow(message, {}));
    message.replyMessage
        = message::ReplyPreview { .id = 1, .content = "این هفته، فروشگاه تا ساعت چند باز است؟" };
    const auto answer = QVariant::fromValue(bubbleRow(message, {}));
    Stage stage;
    auto* bubble = stage.open("Rooms/MessageBubble", { { "row", plain }, { "widest", 400 } });
    const auto width = bubble->implicitWidth();
    bubble->setProperty("row", answer);
    QVERIFY(bubble->implicitWidth() > width);
    bubble->setProperty("row", plain);
    QCOMPARE(bubble->implicitWidth(), width);
}

PALINDORVEX_TEST(BubbleTest)
#include "bubble_test.moc"
