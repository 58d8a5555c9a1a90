#include "core/rich_text/markdown.h"
#include "form.h"
#include "harness/destinations.h"
#include "harness/test.h"

using namespace palindorvex;
using namespace palindorvex::send;

namespace {

/// A chat room's page beside the sending form, with a message of its own.
struct Room {
    explicit Room(Stage& stage, qint64 id = 7)
        : id(id)
        , outbox(stage.container.read(message::outboxProvider))
        , files(std::make_shared<compose::Attachments>(stage.container))
        , selection(std::make_shared<message::ChatSelection>(stage.container))
    {
        QList<int> chats;
        QStringList keys;
        for (const auto* messenger : { "telegram", "eitaa" }) {
            chats.append(stage.service.chats(messenger).last());
            keys.append(messenger + (":" + QString::number(chats.last())));
        }
        stage.service.openRoom(int(id), chats);
        selection->applySelectionByIds(keys);
        if (const auto failed = outbox->resume(id); failed && !failed->state().isAccepted()) {
            editor.setDocument(failed->written().text);
            files->restore(failed->written().files);
            problem = failed->state().error;
            reference = failed->written().reference;
            outbox->takeBack(failed);
        }
    }
    ~Room()
    {
        for (const auto& message : std::as_const(outgoing))
            outbox->leave(message);
        files->dispose();
    }

    /// Sends the message and empties the form, which is free for the next one at once.
    void send()
    {
        outgoing.append(outbox->store({ .text = editor.document(),
            .files = files->written(),
            .recipients = selection->recipients(),
            .chatRoomId = id,
            .reference = reference }));
        editor.clear();
        files->clear();
    }
    void send(const QString& text)
    {
        editor.insertAtCursor(text);
        send();
    }
    QString text() const { return editor.plainText().trimmed(); }
    const message::SendingState& sending() const { return outgoing.last()->state(); }

    const qint64 id;
    std::shared_ptr<message::Outbox> outbox;
    RichTextController editor;
    std::shared_ptr<compose::Attachments> files;
    std::shared_ptr<message::ChatSelection> selection;
    QList<std::shared_ptr<message::Outgoing>> outgoing;
    QString problem;
    std::optional<message::ClientReference> reference;
};

}

/// The sending form and a chat room's page at the same time. Each has its own message, which
/// reaches its own chats once, whatever becomes of the pages.
class TwoPagesTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void leavesTheOtherPageAlone();
    void sendsFromBothAtOnce();
    void goesOutAfterItsPage_data();
    void goesOutAfterItsPage();
    void comesBackToItsOwnPage();
    void comesBackOneAfterTheOther();
    void keepsTheFormThatLeadsElsewhere();
    void showsHowItFaresWhenThePageIsBack();
    void leavesNothingToTheNextUser_data();
    void leavesNothingToTheNextUser();
};

void TwoPagesTest::leavesTheOtherPageAlone()
{
    Form form;
    form.write("خبر برای همه");
    form.send->attachments()->attach({ { "image", "a.jpg" } });
    const auto chosen = form.choose({ "telegram", "bale" });
    QTRY_VERIFY(!form.send->attachments()->isUploading());

    Room room(form.stage);
    QVERIFY(room.text().isEmpty() && room.files->isEmpty());
    room.send("فقط برای اتاق");
    QTRY_VERIFY(!room.sending().isBeingSent());
    QVERIFY(room.sending().isAccepted());
    QCOMPARE(form.text(), "خبر برای همه");
    QCOMPARE(form.chosen(), chosen);
    QCOMPARE(form.send->view(), SendController::Form);
    const auto body = form.posted().last();
    QCOMPARE(*find(body, "chat_room_id"), Json(7));
    QVERIFY(!find(body, "chats") && find(body, "media_id")->is_null());

    form.send->submit();
    QTRY_VERIFY(!form.sending().isBeingSent());
    QCOMPARE(destinations(form.stage.service, "خبر برای همه"), QStringList("telegram,bale"));
    QCOMPARE(destinations(form.stage.service, "فقط برای اتاق"), QStringList("telegram,eitaa"));
    QVERIFY(!find(form.posted().last(), "chat_room_id"));
    QVERIFY(find(form.posted().last(), "media_id")->is_int64());
}

void TwoPagesTest::sendsFromBothAtOnce()
{
    Form form(Pace::ByHand);
    Room room(form.stage);
    form.write("یکی");
    form.choose({ "bale" });
    form.send->submit();
    room.send("دیگری");
    room.send("و یکی دیگر");
    // The two messages to the room leave one after the other.
    QVERIFY(form.stage.service.waitFor("POST /api/v1/messages", 2));
    QVERIFY(form.send->isBusy() && room.sending().isBeingSent());
    form.stage.service.passTime(60'000);
    QVERIFY(form.stage.service.waitFor("POST /api/v1/messages", 3));
    form.stage.service.passTime(60'000);
    QTRY_VERIFY(!form.sending().isBeingSent() && !room.outgoing.first()->state().isBeingSent()
        && !room.outgoing.last()->state().isBeingSent());
    QCOMPARE(destinations(form.stage.service, "یکی").size(), 2);
    QCOMPARE(destinations(form.stage.service, "دیگری"), QStringList("telegram,eitaa"));
    QCOMPARE(form.sending().messengers.size(), 1);
    QCOMPARE(room.sending().messengers.size(), 2);
}

void TwoPagesTest::goesOutAfterItsPage_data()
{
    QTest::addColumn<Fault>("fault");
    QTest::addColumn<bool>("isPlanned");
    QTest::newRow("at once") << Fault::none() << false;
    QTest::newRow("answered late") << Fault::none().late(200) << false;
    QTest::newRow("stream broken") << Fault::brokenAfter(1) << false;
    QTest::newRow("planned") << Fault::none() << true;
    QTest::newRow("planned, answer lost") << Fault::answerLost() << true;
}

void TwoPagesTest::goesOutAfterItsPage()
{
    QFETCH(Fault, fault);
    QFETCH(bool, isPlanned);
    Form form;
    form.stage.service.next("POST /api/v1/messages", fault);
    {
        Room room(form.stage);
        if (isPlanned)
            room.outgoing.append(
                room.outbox->store({ .text = markdownToQuillDocument("شتاب‌زده"),
                    .recipients = room.selection->recipients(),
                    .chatRoomId = room.id,
                    .sendAt = QDateTime::currentDateTime().addDays(1) }));
        else
            room.send("شتاب‌زده");
    }
    QTRY_COMPARE(
        destinations(form.stage.service, "شتاب‌زده"), QStringList("telegram,eitaa"));
    auto standing = form.stage.container.read(message::outboxProvider)->watch();
    QTRY_COMPARE(standing().onTheirWay, 0);
    QCOMPARE(form.posted().size(), 1);
    // When the room opens again, the message doesn't stand there as unsent.
    const Room room(form.stage);
    QVERIFY(room.text().isEmpty());
    QVERIFY(form.text().isEmpty());
}

void TwoPagesTest::comesBackToItsOwnPage()
{
    Form form;
    form.write("نیمه‌کاره");
    {
        Room room(form.stage);
        room.files->attach({ { "image", "a.jpg" } });
        QTRY_VERIFY(!room.files->isUploading());
        form.stage.service.next(
            "POST /api/v1/messages", Fault::refused(422, "این چت بسته است.").held());
        room.send("برای اتاق");
        QVERIFY(form.stage.service.waitFor("POST /api/v1/messages"));
    }
    form.stage.service.release();
    QTRY_VERIFY(form.stage.notice().endsWith("این چت بسته است."));

    // The message belongs to its room: neither the sending form nor another room gets it.
    QCOMPARE(form.text(), "نیمه‌کاره");
    form.send->discardDraft();
    form.reopen();
    QVERIFY(form.text().isEmpty());
    QVERIFY(Room(form.stage, 8).text().isEmpty());

    Room room(form.stage);
    QCOMPARE(room.text(), "برای اتاق");
    QCOMPARE(room.files->fileName(), "a.jpg");
    QCOMPARE(room.problem, "این چت بسته است.");
    room.send();
    QTRY_VERIFY(room.sending().isAccepted());
    QCOMPARE(toBytes(form.posted().first()), toBytes(form.posted().last()));
    QCOMPARE(destinations(form.stage.service, "برای اتاق"), QStringList("telegram,eitaa"));
}

void TwoPagesTest::comesBackOneAfterTheOther()
{
    Form form;
    auto other = form.stage.container.read(sendControllerProvider);
    other->start();
    form.stage.service.next("POST /api/v1/messages", Fault::refused(422, "نه"), 2);
    form.write("اولی");
    form.choose({ "bale" });
    other->editor()->insertAtCursor("دومی");
    other->selection()->applySelectionByIds(form.chosen());
    form.send->submit();
    other->submit();
    QTRY_VERIFY(!form.sending().isBeingSent() && !other->outgoing()->state().isBeingSent());
    form.leave();
    other.reset();

    form.reopen();
    QCOMPARE(form.text(), "اولی");
    form.send->submit();
    QTRY_VERIFY(!form.sending().isBeingSent());
    form.send->startAnew();
    QCOMPARE(form.text(), "دومی");
}

void TwoPagesTest::keepsTheFormThatLeadsElsewhere()
{
    Form form;
    form.write("با عکس");
    form.send->attachments()->attach({ { "1", "a.jpg" }, { "2", "b.jpg" } });
    form.send->setPoll({ "کدام؟", { "این", "آن" } });
    form.send->setApplySignature(false);
    const auto chosen = form.choose({ "telegram" });
    form.reopen();
    QCOMPARE(form.send->attachments()->files().size(), 2);
    QCOMPARE(form.send->poll().question, "کدام؟");
    QVERIFY(!form.send->applySignature());
    QCOMPARE(form.chosen(), chosen);
    QVERIFY(form.send->error().isEmpty());
}

void TwoPagesTest::showsHowItFaresWhenThePageIsBack()
{
    Form form(Pace::ByHand);
    form.write("به چند پیام‌رسان");
    form.choose({ "telegram", "bale" });
    form.send->submit();
    QVERIFY(form.stage.service.waitFor("POST /api/v1/messages"));
    form.stage.service.passTime(1000);
    QTRY_VERIFY(form.send->isAccepted());
    form.reopen();
    QCOMPARE(form.send->view(), SendController::Sending);
    // A form that is opened for a day of the calendar is a new one.
    form.reopen(toSolar(QDate::currentDate().addDays(3)));
    QCOMPARE(form.send->view(), SendController::Form);
    QVERIFY(form.text().isEmpty());
    form.stage.service.passTime(60'000);
    QTest::qWait(50);
    QCOMPARE(destinations(form.stage.service, "به چند پیام‌رسان"),
        QStringList("telegram,bale"));
}

void TwoPagesTest::leavesNothingToTheNextUser_data()
{
    QTest::addColumn<bool>("isPosted");
    QTest::newRow("before the messages left") << false;
    QTest::newRow("while they are on their way") << true;
}

void TwoPagesTest::leavesNothingToTheNextUser()
{
    QFETCH(bool, isPosted);
    Form form(Pace::ByHand);
    auto room = std::make_unique<Room>(form.stage);
    if (!isPosted)
        form.stage.service.next("GET /api/v1/comments/my", Fault::none().held(), 2);
    form.write("راز این کاربر");
    form.choose({ "bale" });
    form.send->submit();
    room->send("راز دیگر");
    QVERIFY(form.stage.service.waitFor(
        isPosted ? "POST /api/v1/messages" : "GET /api/v1/comments/my", 2));
    room->editor.insertAtCursor("و یک نیمه‌کاره");

    await(form.stage.container.read(logoutProvider)->run());
    form.stage.signIn("09351112233");
    while (form.stage.service.release())
        ;
    form.stage.service.passTime(60'000);
    // The old user's pages are closed only after the new user has signed in.
    form.leave();
    room.reset();
    QTest::qWait(50);
    QCOMPARE(form.posted().size(), isPosted ? 2 : 0);
    form.reopen();
    QVERIFY(form.text().isEmpty() && form.storedDraft().isEmpty());
    QVERIFY(Room(form.stage).text().isEmpty());
    form.restart();
    QVERIFY(form.text().isEmpty());
}

PALINDORVEX_TEST(TwoPagesTest)
#include "two_pages_test.moc"
