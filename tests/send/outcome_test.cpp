#include "features/message/application/immediate_send.h"
#include "features/send/outcome/sending_outcome.h"
#include "form.h"
#include "support/test.h"

using namespace palindorvex;
using namespace palindorvex::send;
using message::Delivery;

namespace {

message::SendMessagePlatform served(
    const QString& name, std::optional<Delivery> delivery, int sent, int failed)
{
    message::SendMessagePlatform platform { .name = name, .sendStatus = delivery };
    platform.chats = { { .id = 1, .isSelected = true } };
    platform.successCount = sent;
    platform.failedCount = failed;
    return platform;
}

}

/// What the user reads about a message that went out, until it has settled.
class OutcomeTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void saysHowItWent_data();
    void saysHowItWent();
    void retriesWhereItFailed();
    void settlesAfterABrokenStream();
};

void OutcomeTest::saysHowItWent_data()
{
    QTest::addColumn<QList<Delivery>>("deliveries");
    QTest::addColumn<QString>("kind");
    QTest::addColumn<QString>("error");
    QTest::addColumn<QString>("title");
    QTest::addColumn<QString>("subtitle");

    using enum Delivery;
    const QString sent = "ارسال شد", partly = "بخشی از ارسال انجام نشد", no = "ارسال انجام نشد";
    QTest::newRow("everywhere") << QList { Success, Success } << "text"
                                << "" << sent << "۶ پیام ارسال شد";
    QTest::newRow("an album")
        << QList { Success, Success } << "album"
        << "" << sent
        << "ارسال به چت‌های مقصد با موفقیت انجام شد.";
    QTest::newRow("not on all") << QList { Success, Failed, NotChosen } << "text"
                                << "" << partly << "۳ ارسال شد، ۳ ناموفق";
    QTest::newRow("nowhere") << QList { Failed } << "text"
                             << "" << no << "۰ ارسال شد، ۳ ناموفق";
    QTest::newRow("left out everywhere")
        << QList { Skipped } << "album"
        << "" << no
        << "ارسال کامل نشد. جزئیات هر پیام‌رسان را بررسی کنید.";
    QTest::newRow("refused") << QList<Delivery> {} << "text"
                             << "سقف امروز پر شده." << no << "سقف امروز پر شده.";
    QTest::newRow("queued")
        << QList { Success, Pending } << "text"
        << ""
        << "در انتظار نتیجه ارسال"
        << "بعضی پیام‌ها هنوز در صف ارسال هستند. نتیجه نهایی در همین صفحه نمایش داده می‌شود.";
    QTest::newRow("answer lost") << QList<Delivery> {} << "text" << message::interruptionNotice()
                                 << "در انتظار نتیجه ارسال" << message::interruptionNotice();
}

void OutcomeTest::saysHowItWent()
{
    QFETCH(QList<Delivery>, deliveries);
    QFETCH(QString, kind);
    QFETCH(QString, error);
    message::MessageState state;
    state.streamStatus = "finished";
    state.message = error;
    state.isSuccessful = error.isEmpty();
    state.sendMessageId = deliveries.isEmpty() ? 0 : 5;
    for (const auto delivery : deliveries)
        state.platforms.append(served(QString::number(state.platforms.size()), delivery,
            delivery == Delivery::Success ? 3 : 0, delivery == Delivery::Failed ? 3 : 0));
    if (deliveries.isEmpty())
        state.platforms = { served("bale", {}, 0, 0) };
    const auto header = sendingHeader(SendingFacts(state, kind));
    QTEST(header.title, "title");
    QTEST(header.subtitle, "subtitle");
}

void OutcomeTest::retriesWhereItFailed()
{
    Form form;
    form.stage.service.failDeliveries("bale", "ربات دیگر مدیر این کانال نیست.");
    form.write("دوباره");
    form.choose({ "telegram", "bale" });
    form.send->submit();
    SendingOutcome outcome;
    QTRY_VERIFY(outcome.canRetry());
    QCOMPARE(outcome.header().title, "بخشی از ارسال انجام نشد");

    form.stage.service.failDeliveries("bale", {});
    outcome.retry("bale");
    QVERIFY(outcome.isRetrying());
    QTRY_COMPARE(outcome.header().title, "ارسال شد");
    QVERIFY(!outcome.canRetry());
}

void OutcomeTest::settlesAfterABrokenStream()
{
    Form form;
    form.stage.service.next("POST /api/v1/messages", Fault::brokenAfter(1));
    form.write("قطع شد");
    form.choose({ "telegram", "bale" });
    form.send->submit();
    SendingOutcome outcome;
    QTRY_VERIFY(outcome.isFinished());
    QVERIFY(outcome.messageId());
    // The screen's monitor asks again and again.
    QTRY_VERIFY((await(form.messages->refreshDeliveryStatuses({ outcome.messageId() })),
        QCoreApplication::processEvents(), outcome.header().title == "ارسال شد"));
    QVERIFY(form.send->isAccepted() && !outcome.isOpen());
}

PALINDORVEX_TEST(OutcomeTest)
#include "outcome_test.moc"
