#include "features/message/sending/immediate_send.h"
#include "features/send/outcome/sending_outcome.h"
#include "form.h"
#include "harness/test.h"

using namespace palindorvex;
using namespace palindorvex::send;
using message::Delivery;

namespace {

message::MessengerProgress served(const QString& name, Delivery delivery)
{
    return { .messenger = name,
        .status = delivery,
        .successCount = delivery == Delivery::Success ? 3 : 0,
        .failedCount = delivery == Delivery::Failed ? 3 : 0 };
}

}

/// What the user reads about a message that was sent, until all results are there.
class OutcomeTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void saysHowItWent_data();
    void saysHowItWent();
    void retriesWhereItFailed();
    void settlesAfterABrokenStream();
    void offersToAskForWhatDoesNotLoad();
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
    QTest::newRow("in a word that came later")
        << QList { Unknown } << "text"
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
    QTest::newRow("answer lost") << QList<Delivery> {} << "text" << message::lostAnswerNotice()
                                 << "در انتظار نتیجه ارسال" << message::lostAnswerNotice();
}

void OutcomeTest::saysHowItWent()
{
    QFETCH(QList<Delivery>, deliveries);
    QFETCH(QString, kind);
    QFETCH(QString, error);
    const bool isLost = error == message::lostAnswerNotice();
    message::SendingState state { .kind = kind,
        .step = isLost ? message::SendStep::LookedFor : message::SendStep::Finished,
        .error = error };
    state.messageId = deliveries.isEmpty() ? 0 : 5;
    for (const auto delivery : deliveries)
        state.messengers.append(served(QString::number(state.messengers.size()), delivery));
    if (deliveries.isEmpty())
        state.messengers.append({ "bale" });
    const auto header = sendingHeader(SendingFacts(state));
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
    outcome.setOutgoing(form.send->outgoing());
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
    // Only the chosen messenger is tried again.
    QTRY_COMPARE(retryable(), QStringList("eitaa"));
    outcome.retry();
    QTRY_COMPARE(outcome.header().title, "ارسال شد");
    QVERIFY(!outcome.canRetry());
}

void OutcomeTest::settlesAfterABrokenStream()
{
    Form form(Pace::ByHand);
    auto& service = form.stage.service;
    const auto* page = form.stage.open("Send/SendMessageScreen");
    form.stage.await("send-editor");
    auto* send = page->property("send").value<SendController*>();
    service.next("POST /api/v1/messages", Fault::brokenAfter(1));
    send->editor()->insertAtCursor("قطع شد");
    send->selection()->applySelectionByIds(form.choose({ "telegram", "bale" }));
    send->submit();
    QVERIFY(service.waitFor("POST /api/v1/messages"));
    service.passTime(1000);
    const auto title = [&] { return form.stage.await("outcome-title")->property("text"); };
    QTRY_COMPARE(title(), "در انتظار نتیجه ارسال");
    // A notice would still be in sight when all has gone well.
    QVERIFY(form.stage.notice().isEmpty());
    QVERIFY(service.waitFor("GET /api/v1/messages/*"));

    // The service delivers the rest, and the page asks for it by itself.
    service.passTime(60'000);
    QTRY_COMPARE_WITH_TIMEOUT(title(), "ارسال شد", 15'000);
    QVERIFY(send->isAccepted());
}

void OutcomeTest::offersToAskForWhatDoesNotLoad()
{
    Form form;
    auto* page = form.stage.open("Send/SendMessageScreen");
    form.stage.await("send-editor");
    auto* send = page->property("send").value<SendController*>();
    form.stage.service.next("GET /api/v1/messages/*", Fault::refused(500), StandIn::always);
    send->editor()->insertAtCursor("بی‌خبر");
    send->selection()->applySelectionByIds(form.choose({ "telegram" }));
    send->submit();
    form.stage.await("check-delivery");
}

PALINDORVEX_TEST(OutcomeTest)
#include "outcome_test.moc"
