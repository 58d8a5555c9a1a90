#include "features/message/sending/lost_message.h"
#include "features/platform/platform_service.h"
#include "features/send/outcome/scheduled_send.h"
#include "form.h"
#include "harness/test.h"

using namespace palindorvex;
using namespace palindorvex::send;

/// From the filled form to the outcome, and back where the service has not taken the message.
class SendingFormTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void emptiesTheFormOnceTheMessageIsOut();
    void leavesTheNextMessageAlone();
    void keepsTheFormUntilTheServiceHasTheMessage_data();
    void keepsTheFormUntilTheServiceHasTheMessage();
    void leavesOutAChatThatIsGone();
    void findsTheMessageThatIsBackInTheForm();
    void tellsThatTheMessageBeforeTheChangeWentOut();
    void schedulesAnAlbum();
    void keepsTheAlbumThatCouldNotBeScheduled();
    void keepsTheFormWhenTheServiceIsOutOfReach_data();
    void keepsTheFormWhenTheServiceIsOutOfReach();
    void schedulesOnceWhenTheAnswerIsLost_data();
    void schedulesOnceWhenTheAnswerIsLost();
    void schedulesOnceHoweverOftenItIsTried();
    void findsAPlanWhoseChatsAreNotListed();
    void opensForADay_data();
    void opensForADay();
    void tellsWhyNothingGoesOut();
};

void SendingFormTest::emptiesTheFormOnceTheMessageIsOut()
{
    Form form;
    form.write("پاییز با کتاب");
    form.choose({ "telegram", "bale", "eitaa" });
    form.send->setApplySignature(false);
    form.send->messages()->setReply(message::Message { .id = 51201 });
    form.send->submit();
    // A second press doesn't send the message again.
    form.send->submit();
    QTRY_COMPARE(form.send->view(), SendController::Sending);
    form.send->backFromSending();
    QTRY_VERIFY(!form.sending().isBeingSent());
    QVERIFY(form.send->isAccepted());
    QVERIFY(form.storedDraft().isEmpty());

    QCOMPARE(form.posted().size(), 1);
    const auto body = form.posted().last();
    QCOMPARE(*find(body, "content"), toJsonString("پاییز با کتاب"));
    QCOMPARE(*find(body, "apply_signature"), Json(false));
    QVERIFY(!find(body, "apply_replacements"));

    form.send->backFromSending();
    QCOMPARE(form.send->view(), SendController::Form);
    QVERIFY(form.text().isEmpty() && form.chosen().isEmpty());
    QVERIFY(!form.send->messages()->selectedReplyMessage());
    QVERIFY(form.send->applySignature());
}

void SendingFormTest::leavesTheNextMessageAlone()
{
    Form form(Pace::ByHand);
    auto& service = form.stage.service;
    form.write("اولی");
    form.choose({ "telegram", "bale", "eitaa" });
    form.send->submit();
    QVERIFY(service.waitFor("POST /api/v1/messages"));
    service.passTime(1000);
    QTRY_VERIFY(form.send->isAccepted());

    // The first message is still on its way to the other messengers.
    form.send->startAnew();
    form.write("دومی");
    form.choose({ "rubika" });
    service.passTime(60'000);
    QTest::qWait(100);
    QCOMPARE(form.send->view(), SendController::Form);
    QCOMPARE(form.text(), "دومی");

    form.send->submit();
    QVERIFY(service.waitFor("POST /api/v1/messages", 2));
    service.passTime(60'000);
    QTRY_VERIFY(!form.sending().isBeingSent());
    QVERIFY(form.sending().isAccepted() && form.sending().error.isEmpty());
}

void SendingFormTest::keepsTheFormUntilTheServiceHasTheMessage_data()
{
    QTest::addColumn<Fault>("fault");
    QTest::newRow("refused") << Fault::refused(422, "این چت بسته است.");
    QTest::newRow("connection lost") << Fault::brokenOff();
}

void SendingFormTest::keepsTheFormUntilTheServiceHasTheMessage()
{
    QFETCH(Fault, fault);
    Form form;
    form.write("متنی که نباید گم شود");
    form.send->attachments()->attach({ { "image", "a.jpg" }, { "another", "b.jpg" } });
    QTRY_VERIFY(!form.send->attachments()->isUploading());
    const auto chosen = form.choose({ "telegram", "bale" });
    form.stage.service.next("POST /api/v1/messages", fault);
    form.send->submit();
    QTRY_VERIFY(!form.sending().isBeingSent());
    QVERIFY(!form.send->isAccepted());

    form.send->backFromSending();
    QCOMPARE(form.send->view(), SendController::Form);
    QCOMPARE(form.text(), "متنی که نباید گم شود");
    QCOMPARE(form.chosen(), chosen);
    QCOMPARE(form.send->attachments()->files().size(), 2);
    QTRY_VERIFY(form.storedDraft().contains("متنی که نباید گم شود"));

    // The service knows both attempts by one name, so the message never goes out twice.
    form.send->submit();
    QTRY_VERIFY(!form.sending().isBeingSent());
    QTRY_VERIFY(form.send->isAccepted());
    QCOMPARE(toBytes(form.posted().first()), toBytes(form.posted().last()));
    QTRY_VERIFY(form.storedDraft().isEmpty());
}

/// A chat may be removed on another device while the form is open. The service refuses a message to
/// it, and the next try must go out.
void SendingFormTest::leavesOutAChatThatIsGone()
{
    Form form;
    form.write("برای هر دو");
    const auto chosen = form.choose({ "telegram", "bale" });
    const auto messengers = form.stage.container.read(platform::platformServiceProvider);
    QVERIFY(await(messengers->destroyChat(form.stage.service.chats("bale").first())));
    form.stage.service.next("POST /api/v1/messages", Fault::refused(422, "چت پیدا نشد."));
    form.send->submit();
    QTRY_VERIFY(!form.sending().isBeingSent());
    form.send->backFromSending();
    QCOMPARE(form.send->error(), "چت پیدا نشد.");
    QTRY_COMPARE(form.chosen(), chosen.mid(0, 1));
}

void SendingFormTest::findsTheMessageThatIsBackInTheForm()
{
    Form form;
    auto& service = form.stage.service;
    form.write("با عکس");
    form.send->attachments()->attach({ { "image", "a.jpg" } });
    QTRY_VERIFY(!form.send->attachments()->isUploading());
    const auto chosen = form.choose({ "telegram", "bale" });
    service.next("POST /api/v1/messages", Fault::answerLost());
    service.next("GET /api/v1/messages", Fault::refused(500), StandIn::always);
    form.send->submit();
    QTRY_VERIFY(!form.sending().isBeingSent());
    const std::weak_ptr left = form.send;
    form.leave();
    QVERIFY(left.expired());

    form.reopen();
    QVERIFY(form.send->isDraftRestored());
    QCOMPARE(form.send->error(), message::lostAnswerNotice());
    QCOMPARE(form.text(), "با عکس");
    QCOMPARE(form.send->attachments()->fileName(), "a.jpg");
    QCOMPARE(form.chosen(), chosen);

    // The service answers again. It has had the message all the time.
    service.clearFaults();
    QTRY_VERIFY(form.send->isAccepted());
    QCOMPARE(form.send->view(), SendController::Sending);
    form.send->startAnew();
    QVERIFY(form.text().isEmpty() && form.send->error().isEmpty());
    QCOMPARE(form.posted().size(), 1);
}

void SendingFormTest::tellsThatTheMessageBeforeTheChangeWentOut()
{
    Form form;
    auto& service = form.stage.service;
    form.write("قیمت: ۳۰۰ تومان");
    form.choose({ "bale" });
    service.next("POST /api/v1/messages", Fault::answerLost());
    service.next("GET /api/v1/messages", Fault::refused(500), StandIn::always);
    form.send->submit();
    QTRY_VERIFY(!form.sending().isBeingSent());
    form.send->backFromSending();
    form.write("قیمت: ۳۵۰ تومان");

    service.clearFaults();
    QTRY_VERIFY(form.send->error().startsWith("پیام قبلی"));
    QCOMPARE(form.send->view(), SendController::Form);
}

void SendingFormTest::schedulesAnAlbum()
{
    Form form;
    form.write("آلبوم فردا");
    form.send->attachments()->attach({ { "1", "a.jpg" }, { "2", "b.mp4" }, { "3", "c.pdf" } });
    form.choose({ "telegram", "eitaa" });
    form.send->setScheduled(true);
    const auto time = *form.send->time()->picked();
    form.send->submit();
    QCOMPARE(form.send->error(), "هنوز فایل‌ها در حال آپلودن…");
    QTRY_VERIFY(!form.send->attachments()->isUploading());
    form.send->submit();
    QTRY_COMPARE(form.send->view(), SendController::ScheduledDone);
    ScheduledSend shown;
    shown.setOutgoing(form.send->outgoing());
    QCOMPARE(shown.recipients(), "به ۲ چت");
    QCOMPARE(form.sending().message->sendAt, time);
    QCOMPARE(form.sending().message->type, "album");

    form.send->startAnew();
    QCOMPARE(form.send->view(), SendController::Form);
    QVERIFY(form.text().isEmpty() && form.send->attachments()->isEmpty());
}

void SendingFormTest::keepsTheAlbumThatCouldNotBeScheduled()
{
    Form form;
    form.write("آلبوم");
    form.send->attachments()->attach({ { "1", "a.jpg" }, { "2", "b.jpg" } });
    form.choose({ "telegram" });
    form.send->setScheduled(true);
    QTRY_VERIFY(!form.send->attachments()->isUploading());
    form.stage.service.next("POST /api/v1/messages", Fault::refused(500));
    form.send->submit();
    QVERIFY(form.send->isBusy());
    QTRY_VERIFY(!form.send->isBusy());
    QCOMPARE(form.send->view(), SendController::Form);
    QCOMPARE(form.send->attachments()->files().size(), 2);
    QCOMPARE(form.text(), "آلبوم");
    QVERIFY(form.send->scheduled());
}

void SendingFormTest::keepsTheFormWhenTheServiceIsOutOfReach_data()
{
    QTest::addColumn<bool>("isScheduled");
    QTest::newRow("now") << false;
    QTest::newRow("later") << true;
}

void SendingFormTest::keepsTheFormWhenTheServiceIsOutOfReach()
{
    QFETCH(bool, isScheduled);
    Form form;
    form.write("بی‌اینترنت");
    const auto chosen = form.choose({ "telegram" });
    form.send->setScheduled(isScheduled);
    form.stage.service.setDown(true);
    form.send->submit();
    QTRY_VERIFY(!form.send->isBusy());
    QCOMPARE(form.send->error(), "خطا در اتصال به سرور. لطفاً بعداً تلاش کنید");
    QCOMPARE(form.send->view(), SendController::Form);
    QCOMPARE(form.text(), "بی‌اینترنت");
    QCOMPARE(form.chosen(), chosen);

    form.stage.service.setDown(false);
    form.send->submit();
    QTRY_COMPARE(
        form.send->view(), isScheduled ? SendController::ScheduledDone : SendController::Sending);
    QTRY_VERIFY(!form.sending().isBeingSent() && form.sending().isAccepted());
    QCOMPARE(form.posted().size(), 1);
}

void SendingFormTest::schedulesOnceWhenTheAnswerIsLost_data()
{
    QTest::addColumn<Fault>("fault");
    QTest::newRow("on its way") << Fault::answerLost();
    QTest::newRow("unreadable") << Fault::changed({ { "data", { { "id", "a" } } } });
}

void SendingFormTest::schedulesOnceWhenTheAnswerIsLost()
{
    QFETCH(Fault, fault);
    Form form;
    form.write("*فردا* می‌بینمتان");
    form.send->attachments()->attach({ { "image", "a.jpg" } });
    QTRY_VERIFY(!form.send->attachments()->isUploading());
    form.choose({ "telegram", "bale" });
    form.send->setScheduled(true);

    // The connection broke before the service had the message.
    form.stage.service.next("POST /api/v1/messages", Fault::brokenOff());
    form.send->submit();
    QTRY_COMPARE(form.send->error(), message::lostAnswerNotice());
    QCOMPARE(form.send->view(), SendController::Form);

    form.stage.service.next("POST /api/v1/messages", fault);
    form.send->submit();
    QVERIFY(form.send->error().isEmpty());
    QTRY_COMPARE(form.send->view(), SendController::ScheduledDone);
    QVERIFY(form.sending().message->canCancel);
    QVERIFY(form.storedDraft().isEmpty());
}

void SendingFormTest::schedulesOnceHoweverOftenItIsTried()
{
    Form form;
    auto& service = form.stage.service;
    form.write("یک بار");
    form.choose({ "telegram" });
    form.send->setScheduled(true);
    const auto isUnsettled
        = [&] { return !form.send->isBusy() && form.send->error() == message::lostAnswerNotice(); };
    // The service has planned the message, and then can't be reached for a while.
    service.next("POST /api/v1/messages", Fault::answerLost());
    service.next("GET /api/v1/messages", Fault::refused(500), StandIn::always);
    form.send->submit();
    QTRY_VERIFY(isUnsettled());
    form.send->submit();
    QTRY_VERIFY(isUnsettled());
    form.restart();
    QTRY_VERIFY(isUnsettled());
    form.send->submit();
    QTRY_VERIFY(isUnsettled());
    // The user opens the form from the calendar, for another day.
    form.reopen({ 1500, 1, 1 });
    QCOMPARE(form.send->view(), SendController::Form);
    QTRY_VERIFY(isUnsettled());

    service.clearFaults();
    form.send->submit();
    QTRY_COMPARE(form.send->view(), SendController::ScheduledDone);
    QCOMPARE(form.posted().size(), 1);
}

void SendingFormTest::findsAPlanWhoseChatsAreNotListed()
{
    Form form;
    auto& service = form.stage.service;
    form.write("بی‌فهرست");
    form.choose({ "telegram", "bale" });
    form.send->setScheduled(true);
    form.send->submit();
    QTRY_COMPARE(form.send->view(), SendController::ScheduledDone);
    const auto id = form.sending().messageId;

    auto planned = service.data("/api/v1/messages/" + QString::number(id));
    const auto wanted = form.send->outgoing()->written();
    QCOMPARE(wanted.recipients.size(), 2);
    planned.get_object().erase("chats");
    service.next(
        "GET /api/v1/messages", Fault::changed({ { "data", { { "data", { planned } } } } }), 2);
    const auto messages = form.stage.container.read(message::messageServiceProvider);
    // When the chats can't be read, the search fails, so that nothing is planned a second time.
    service.next("GET /api/v1/messages/" + QString::number(id), Fault::declined({}));
    const auto refused = await(findLost(messages, wanted));
    QVERIFY(!refused && !refused.error().message.isEmpty());
    const auto found = await(findLost(messages, wanted));
    QVERIFY(found && *found);
    QCOMPARE((*found)->id, id);
}

void SendingFormTest::opensForADay_data()
{
    QTest::addColumn<int>("daysAhead");
    QTest::addColumn<bool>("isScheduled");
    QTest::newRow("today") << 0 << true;
    QTest::newRow("another day") << 5 << true;
    QTest::newRow("a day that is over") << -2 << false;
}

void SendingFormTest::opensForADay()
{
    QFETCH(int, daysAhead);
    Form form;
    const auto inAnHour = QDateTime::currentDateTime().addSecs(60 * 60);
    form.reopen(toSolar(QDate::currentDate().addDays(daysAhead)));
    QTEST(form.send->scheduled(), "isScheduled");
    if (!form.send->scheduled())
        return;
    // After 23:00, an hour from now is on the next day. A form for another day still keeps its
    // date.
    const auto picked = *form.send->time()->picked();
    const auto now = inAnHour.addSecs(-60 * 60);
    if (daysAhead == 0 || inAnHour.date() == now.date())
        QVERIFY(std::abs(picked.secsTo(inAnHour.addDays(daysAhead))) <= 120);
    else
        QCOMPARE(picked.date(), now.date().addDays(daysAhead));
}

void SendingFormTest::tellsWhyNothingGoesOut()
{
    Form form;
    const auto reason = [&] {
        form.send->submit();
        return form.send->error();
    };
    QCOMPARE(reason(), "لطفاً یک متن وارد کنید یا یک فایل آپلود کنید.");
    form.write(QString(1100, 'a'));
    QCOMPARE(reason(), "حداقل یک چت را انتخاب کنید.");

    form.choose({ "telegram", "bale" });
    form.send->setPoll({ "کدام؟", { "این", "آن" } });
    QCOMPARE(reason(),
        "بله نظرسنجی ندارد؛ این چت‌ها را از گیرنده‌ها بردارید");
    form.send->setPoll({});

    form.send->attachments()->attach({ { "image", "a.jpg" } });
    QCOMPARE(reason(), "لطفاً منتظر بمانید تا بارگذاری کامل شود.");
    QTRY_VERIFY(!form.send->attachments()->isUploading());
    form.send->setSplitLong(false);
    QVERIFY(reason().startsWith("متن برای تلگرام از حد مجاز بیشتره (۱۱۰۰ از "));
    form.send->setSplitLong(true);

    form.send->setScheduled(true);
    form.send->time()->setHour("24");
    QCOMPARE(reason(), "فرمت زمان نادرست است.");
    form.send->time()->start(QDateTime::currentDateTime().addSecs(-60));
    QCOMPARE(reason(), "زمان انتخاب‌شده باید در آینده باشد.");
    QVERIFY(form.posted().isEmpty());
}

PALINDORVEX_TEST(SendingFormTest)
#include "sending_test.moc"
