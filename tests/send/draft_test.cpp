#include "form.h"
#include "harness/shifted_clock.h"
#include "harness/test.h"

using namespace palindorvex;
using namespace palindorvex::send;

/// What is written in the form comes back on the next visit, unless it was sent or thrown away.
class DraftTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void survivesARestart();
    void survivesARestartOfTheNextUserToo();
    void survivesACrashOverTwoForms();
    void waitsForTheChats();
    void keepsThePreselectedTime();
    void takesWhatIsStored_data();
    void takesWhatIsStored();
    void isSettledWhenTheScreenWasLeft_data();
    void isSettledWhenTheScreenWasLeft();
    void staysTheSameWhenItsTimeHasPassed_data();
    void staysTheSameWhenItsTimeHasPassed();
    void goesOutOnceWhenTheProgramWasClosed();
    void stopsAtTheSignOut();
    void tellsThatFilesAreNotKept();
    void canBeDiscarded();
    void staysAwayOnceErased();
};

void DraftTest::survivesARestart()
{
    Form form;
    form.write("نیمه‌کاره");
    form.send->editor()->format(0, 4, Attribute::bold, true);
    const auto chosen = form.choose({ "telegram", "rubika" });
    form.send->setScheduled(true);
    const auto time = form.send->time()->picked();
    QCoreApplication::processEvents();
    // The page is left at once, before the draft is stored.
    form.reopen();

    QVERIFY(form.send->isDraftRestored());
    QCOMPARE(form.text(), "نیمه‌کاره");
    QCOMPARE(form.send->editor()->document().attributesAt(0).value(Attribute::bold), true);
    QCOMPARE(form.chosen(), chosen);
    QVERIFY(form.send->scheduled());
    QCOMPARE(form.send->time()->picked(), time);

    // The next page opens while the last one still fades out.
    form.write("، تازه");
    const auto left = std::exchange(form.send, form.stage.container.read(sendControllerProvider));
    form.send->start();
    QVERIFY(form.text().isEmpty());
    const_cast<std::shared_ptr<SendController>&>(left).reset();
    QTRY_VERIFY(form.text().contains("تازه"));
}

void DraftTest::survivesARestartOfTheNextUserToo()
{
    Form form;
    form.leave();
    await(form.stage.container.read(logoutProvider)->run());
    form.stage.signIn();
    form.reopen();
    form.write("نیمه‌کاره");
    QTRY_VERIFY(!form.storedDraft().isEmpty());
    form.restart();
    QCOMPARE(form.text(), "نیمه‌کاره");
}

void DraftTest::survivesACrashOverTwoForms()
{
    Form form;
    form.write("اولی");
    QTRY_VERIFY(form.storedDraft().contains("اولی"));
    auto other = form.stage.container.read(sendControllerProvider);
    other->start();
    other->editor()->insertAtCursor("دومی");
    QTRY_VERIFY(form.storedDraft().contains("دومی"));

    form.stage.restart([&] {
        form.leave();
        other.reset();
    });
    const auto next = form.stage.container.read(message::outboxProvider);
    QCoreApplication::processEvents();
    QCOMPARE(next->takeWaiting({}).value().text.plainText().trimmed(), "اولی");
    QCOMPARE(next->takeWaiting({}).value().text.plainText().trimmed(), "دومی");
}

void DraftTest::waitsForTheChats()
{
    Form form;
    form.write("سلام");
    const auto chosen = form.choose({ "bale" });
    QCoreApplication::processEvents();
    form.stage.service.next("GET /api/v1/chats", Fault::refused(500));
    form.restart();
    QCOMPARE(form.send->view(), SendController::LoadFailed);

    // The user presses "try again" twice.
    form.send->loadChats();
    form.send->loadChats();
    QTRY_COMPARE(form.text(), "سلام");
    QCOMPARE(form.send->view(), SendController::Form);
    QCOMPARE(form.chosen(), chosen);
}

void DraftTest::keepsThePreselectedTime()
{
    Form form;
    form.write("سلام");
    form.send->setScheduled(true);
    form.reopen(toSolar(QDate::currentDate().addDays(9)));
    QCOMPARE(form.text(), "سلام");
    QVERIFY(form.send->time()->picked() > QDateTime::currentDateTime().addDays(8));

    // Whoever throws the old text away still writes for that day, and finds it again after a look
    // at another page.
    form.send->discardDraft();
    form.reopen();
    QVERIFY(form.send->scheduled() && form.send->isDraftRestored());
    QVERIFY(form.send->time()->picked() > QDateTime::currentDateTime().addDays(8));
    form.send->discardDraft();
    QVERIFY(!form.send->scheduled());
    form.send->messages()->setReply(message::Message { .id = 51201 });
    form.reopen();
    QVERIFY(form.send->messages()->selectedReplyMessage());
}

void DraftTest::takesWhatIsStored_data()
{
    QTest::addColumn<qint64>("age");
    QTest::addColumn<QString>("schedule");
    QTest::addColumn<bool>("isTaken");
    QTest::addColumn<bool>("isScheduled");

    constexpr qint64 week = 7 * 24 * 60 * 60;
    QTest::newRow("almost a week old") << week - 5 << "[1500,1,1,9,0]" << true << true;
    QTest::newRow("over a week old") << week + 5 << "[1500,1,1,9,0]" << false << false;
    QTest::newRow("with a time that is over") << qint64(0) << "[1400,1,1,9,0]" << true << false;
    QTest::newRow("with a time that is none") << qint64(0) << "[1500,1,1,25,0]" << true << false;
    QTest::newRow("with a damaged time") << qint64(0) << "[1500,1,\"1\",9,0]" << true << false;
}

void DraftTest::takesWhatIsStored()
{
    QFETCH(qint64, age);
    QFETCH(QString, schedule);
    Form form;
    form.leave();
    const auto savedAt = QDateTime::currentDateTime().addSecs(-age).toString(Qt::ISODate);
    form.stage.container.read(preferencesProvider)
        ->setValue("send_draft_v1",
            QString(
                R"({"delta":[{"insert":"سلام\n"}],"chats":["gone:1"],"schedule":%1,"saved_at":"%2"})")
                .arg(schedule, savedAt));
    form.restart();
    QTEST(form.send->isDraftRestored(), "isTaken");
    QTEST(!form.text().isEmpty(), "isTaken");
    QTEST(!form.storedDraft().isEmpty(), "isTaken");
    QTEST(form.send->scheduled(), "isScheduled");
    // The user must hear that the time has passed, since the message would now go out at once.
    const bool isLate = schedule.contains("1400");
    QCOMPARE(form.send->error().contains("زمان ارسالش گذشته"), isLate);
}

void DraftTest::isSettledWhenTheScreenWasLeft_data()
{
    QTest::addColumn<bool>("isScheduled");
    QTest::addColumn<Fault>("fault");
    QTest::addColumn<bool>("isUnsent");

    const auto refused = Fault::refused(422, "این چت بسته است.");
    QTest::newRow("sent") << false << Fault::none() << false;
    QTest::newRow("not sent") << false << refused << true;
    QTest::newRow("scheduled") << true << Fault::none() << false;
    QTest::newRow("not scheduled") << true << refused << true;
}

void DraftTest::isSettledWhenTheScreenWasLeft()
{
    QFETCH(bool, isScheduled);
    QFETCH(Fault, fault);
    Form form;
    form.write("سلام");
    form.choose({ "bale" });
    form.send->setScheduled(isScheduled);
    form.stage.service.next("POST /api/v1/messages", fault.held());
    form.send->submit();
    QVERIFY(form.stage.service.waitFor("POST /api/v1/messages"));

    // A user who is back before the answer finds the message in the form.
    form.reopen();
    QVERIFY(form.send->isBusy());
    QCOMPARE(form.text(), "سلام");
    const QPointer outgoing(form.send->outgoing());
    form.leave();
    form.stage.service.release();
    QTRY_VERIFY(!outgoing || !outgoing->state().isBeingSent());
    form.reopen();
    QTEST(form.send->isDraftRestored(), "isUnsent");
    QTEST(!form.text().isEmpty(), "isUnsent");
    // The error is the service's own, without a doubt whether it has the message.
    QCOMPARE(form.send->error(), form.text().isEmpty() ? "" : "این چت بسته است.");
}

void DraftTest::staysTheSameWhenItsTimeHasPassed_data()
{
    QTest::addColumn<Fault>("fault");
    QTest::addColumn<bool>("isThere");
    QTest::newRow("the service has it") << Fault::answerLost() << true;
    QTest::newRow("the service doesn't have it") << Fault::brokenOff() << false;
}

/// If it counted as another message, it would go out a second time.
void DraftTest::staysTheSameWhenItsTimeHasPassed()
{
    QFETCH(Fault, fault);
    Form form;
    auto& service = form.stage.service;
    form.write("سلام");
    form.choose({ "bale" });
    form.send->setScheduled(true);
    service.next("POST /api/v1/messages", fault);
    service.next("GET /api/v1/messages", Fault::refused(500), StandIn::always);
    form.send->submit();
    QTRY_COMPARE(form.send->error(), message::lostAnswerNotice());
    form.leave();
    const ShiftedClock nextDay(24h);
    form.reopen();
    QTRY_VERIFY(!form.send->isBusy());
    QVERIFY(form.send->error().contains(message::lateNotice()));
    service.clearFaults();
    QTRY_VERIFY(!form.send->isBusy() && !form.send->error().contains(message::lostAnswerNotice()));
    QTEST(form.send->isAccepted(), "isThere");
    QVERIFY(!form.send->isAccepted() || form.posted().size() == 1);
    QTEST(!form.send->error().contains(message::lateNotice()), "isThere");
}

void DraftTest::goesOutOnceWhenTheProgramWasClosed()
{
    Form form;
    form.write("سلام");
    form.choose({ "bale" });
    form.send->messages()->setReply(
        fromJson<message::Message>(form.stage.service.data("/api/v1/messages/51201")));
    form.send->setApplySignature(false);
    form.send->setSplitLong(false);
    // The service never takes this message.
    form.stage.service.next("POST /api/v1/messages", Fault::refused(500).held());
    form.send->submit();
    QVERIFY(form.stage.service.waitFor("POST /api/v1/messages"));
    form.leave();
    form.stage.restart();
    {
        const auto outbox = form.stage.container.read(message::outboxProvider);
        QCoreApplication::processEvents();
        const auto left = outbox->resume({});
        QTRY_VERIFY(!left->state().isBeingSent());
        outbox->leave(left);
    }
    form.reopen();
    QVERIFY(form.send->isDraftRestored());
    QCOMPARE(form.send->error(), message::lostAnswerNotice());

    // An attempt that doesn't leave this device says nothing about the first one, which may have
    // arrived.
    form.stage.service.setDown(true);
    form.send->submit();
    QTRY_VERIFY(!form.send->isBusy());
    QCOMPARE(form.send->error(), message::lostAnswerNotice());
    form.stage.service.setDown(false);
    form.send->submit();
    QVERIFY(form.stage.service.waitFor("POST /api/v1/messages", 2));
    QCOMPARE(*find(form.posted().last(), "client_ref"), *find(form.posted().first(), "client_ref"));
}

void DraftTest::stopsAtTheSignOut()
{
    Form form;
    form.write("راز این کاربر");
    form.send->attachments()->attach({ { "image", "a.jpg" } });
    QTRY_VERIFY(!form.send->attachments()->isUploading());
    form.choose({ "bale" });
    form.stage.service.next("POST /api/v1/messages", Fault::refused(422));
    form.send->submit();
    QTRY_VERIFY(!form.send->isBusy());
    await(form.stage.container.read(logoutProvider)->run());
    QVERIFY(form.storedDraft().isEmpty());
    form.stage.signIn("09351112233");
    form.restart();
    QVERIFY(form.storedDraft().isEmpty());
    QVERIFY(form.text().isEmpty() && form.send->attachments()->isEmpty());
}

void DraftTest::tellsThatFilesAreNotKept()
{
    Form form;
    form.write("با عکس");
    form.send->attachments()->attach({ { "image", "a.jpg" } });
    form.reopen();
    QCOMPARE(form.send->draftNote(), "پیام نیمه‌کاره‌ت برگشت.");
    QVERIFY(form.send->attachments()->hasFile());
    // Only what was uploaded outlives the program.
    form.stage.service.next("POST /api/v1/media", Fault::none().held(), StandIn::always);
    form.send->attachments()->attach({ { "image", "a.jpg" } });
    form.restart();
    QCOMPARE(form.send->draftNote(),
        "پیام نیمه‌کاره‌ت برگشت، ولی بدون فایل‌هاش.");
    // The same holds for a message that had nothing but its file, until the user has closed the
    // note.
    form.send->discardDraft();
    form.send->attachments()->attach({ { "image", "a.jpg" } });
    form.restart();
    for (int visit = 0; visit < 2; ++visit) {
        form.reopen();
        QVERIFY(form.send->isDraftRestored()
            && form.send->draftNote().contains("بدون فایل‌هاش"));
    }
    form.send->closeDraftNote();
    form.reopen();
    QVERIFY(!form.send->isDraftRestored());

    // When the file is added again and the service refuses the message, the file comes back with
    // it.
    form.stage.service.clearFaults();
    form.send->attachments()->attach({ { "image", "a.jpg" } });
    QTRY_VERIFY(!form.send->attachments()->isUploading());
    form.choose({ "bale" });
    form.stage.service.next("POST /api/v1/messages", Fault::refused(422));
    form.send->submit();
    QTRY_VERIFY(!form.send->isBusy());
    form.reopen();
    QVERIFY(form.send->isDraftRestored() && form.send->attachments()->hasFile());
    QCOMPARE(form.send->draftNote(), "پیام نیمه‌کاره‌ت برگشت.");
}

void DraftTest::canBeDiscarded()
{
    Form form;
    form.write("سلام");
    form.reopen();
    QVERIFY(form.send->isDraftRestored());
    form.send->discardDraft();
    QVERIFY(form.text().isEmpty() && !form.send->isDraftRestored());
    form.reopen();
    QVERIFY(form.text().isEmpty());
}

void DraftTest::staysAwayOnceErased()
{
    Form form;
    form.write("سلام");
    form.choose({ "bale" });
    form.stage.service.next("POST /api/v1/messages", Fault::refused(422));
    form.send->submit();
    QTRY_VERIFY(!form.send->isBusy());
    // The page hears of the first press a turn later, so a second one must do no harm.
    for (int press = 0; press < 2; ++press)
        form.send->returnToForm();
    QCOMPARE(form.text(), "سلام");
    QVERIFY(!form.send->error().isEmpty());
    form.send->editor()->clear();
    QVERIFY(form.send->error().isEmpty());
    form.send->selection()->deselectAllChats();
    QCoreApplication::processEvents();
    form.reopen();
    QVERIFY(!form.send->isDraftRestored() && form.send->error().isEmpty());
}

PALINDORVEX_TEST(DraftTest)
#include "draft_test.moc"
