#include "features/message/sending/immediate_send.h"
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
    QTest::newRow("stopped on the way")
        << QList { Success, Skipped } << "text"
        << "سقف امروز پر شده." << partly
        << "بعضی پیام‌ها یا فایل‌های آلبوم ارسال نشدند. پیش از تلاش دوباره، جزئیات را بررسی کنید.";
    QTest::newRow("complained of, but everywhere")
        << QList { Success, Success } << "text"
        << "سقف امروز پر شده." << sent << "۶ پیام ارسال شد";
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
    for (const auto* messenger : { "bale", "eitaa" })
        form.stage.service.failDeliveries(messenger, "ربات دیگر مدیر این کانال نیست.");
    form.write("دوباره");
    form.choose({ "telegram", "bale", "eitaa" });
    form.send->submit();
    SendingOutcome outcome;
    QTRY_VERIFY(outcome.canRetry());
    QCOMPARE(outcome.header().title, "بخشی از ارسال انجام نشد");

    const auto retryable = [&] {
        QStringList messengers;
        for (int row = 0; row < outcome.rows()->rowCount(); ++row) {
            const auto shown = outcome.rows()->index(row, 0).data(Qt::UserRole).value<SendingRow>();
            if (shown.canRetry)
                messengers.append(shown.platform);
        }
        return messengers;
    };
    QCOMPARE(retryable().size(), 2);
    for (const auto* messenger : { "bale", "eitaa" })
        form.stage.service.failDeliveries(messenger, {});
    outcome.retry("bale");
    QVERIFY(outcome.isRetrying());
    // Nothing is sent where nobody asked for it.
    QTRY_COMPARE(retryable(), QStringList("eitaa"));
    outcome.retry();
    QTRY_COMPARE(outcome.header().title, "ارسال شد");
    QVERIFY(!outcome.canRetry());
}

void OutcomeTest::settlesAfterABrokenStream()
{
    Form form(Pace::ByHand);
    auto& service = form.stage.service;
    form.stage.open("Send/SendMessageScreen");
    form.stage.await("send-editor");
    service.next("POST /api/v1/messages", Fault::brokenAfter(1));
    form.write("قطع شد");
    form.choose({ "telegram", "bale" });
    form.send->submit();
    QVERIFY(service.waitFor("POST /api/v1/messages"));
    service.passTime(1000);
    const auto title = [&] { return form.stage.await("outcome-title")->property("text"); };
    QTRY_COMPARE(title(), "در انتظار نتیجه ارسال");
    // No notice that would still be there when all has gone well.
    QVERIFY(form.stage.notice().isEmpty());
    QVERIFY(service.waitFor("GET /api/v1/messages/*"));

    // The rest is delivered, and the page asks for it by itself.
    service.passTime(60'000);
    QTRY_COMPARE_WITH_TIMEOUT(title(), "ارسال شد", 15'000);
    QVERIFY(form.send->isAccepted());
}

PALINDORVEX_TEST(OutcomeTest)
#include "outcome_test.moc"
