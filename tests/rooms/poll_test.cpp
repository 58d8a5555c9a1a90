#include "core/rich_text/markdown.h"
#include "harness/test.h"
#include "room.h"

using namespace palindorvex;
using namespace palindorvex::rooms;

/// Polls that are sent beside a half-written text, and refused polls that come back.
class PollTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void init()
    {
        m_stage = std::make_unique<Stage>();
        m_stage->signIn();
    }
    void cleanup() { m_stage.reset(); }

    void leavesTheTextItsTime_data();
    void leavesTheTextItsTime();
    void leadsToARefusedPoll();
    void sendsARefusedPollAsItWas_data();
    void sendsARefusedPollAsItWas();
    void takesATimeOffARefusedPoll();
    void saysThatADraftsTimeHasPassed_data();
    void saysThatADraftsTimeHasPassed();
    void tellsOfEachPollWhyItIsBack();
    void answersWhatIsDraggedFarEnough();

private:
    Json posted(int count)
    {
        if (!m_stage->service.waitFor("POST /api/v1/messages", count))
            qFatal("it was not sent");
        return m_stage->service.requests("POST /api/v1/messages").last().json();
    }
    RoomController& openPage()
    {
        m_stage->open("Rooms/RoomScreen", { { "roomId", Room::id } });
        m_stage->await("room-text");
        auto* room = m_stage->find("conversation")->property("room").value<RoomController*>();
        if (!QTest::qWaitFor([=] { return room->messages()->askedAt() > 0; }))
            qFatal("the messages did not come");
        m_stage->settle();
        return *room;
    }

    std::unique_ptr<Stage> m_stage;
};

namespace {

const message::PollDraft poll { "کی برسیم؟", { "صبح", "عصر" } };

}

void PollTest::leavesTheTextItsTime_data()
{
    QTest::addColumn<QString>("text");
    QTest::newRow("beside a text") << "فردا باز هستیم";
    QTest::newRow("alone") << "";
}

void PollTest::leavesTheTextItsTime()
{
    QFETCH(QString, text);
    Room room(*m_stage);
    message::SendTimeChoice choice;
    choice.start(QDateTime::currentDateTime().addDays(1));
    QVERIFY(room.composer().schedule(&choice));
    room.composer().setApplySignature(!room.composer().applySignature());
    room.write(text);

    room.composer().sendPoll(poll);
    QCOMPARE(room.rows().first().carries, "poll");
    const auto sent = posted(1);
    QVERIFY(sent.at("send_at").is_string() && sent.at("apply_signature").is_bool());
    QCOMPARE(room.composer().isScheduled(), !text.isEmpty());
    QCOMPARE(room.composer().hasOwnSignature(), !text.isEmpty());
    if (text.isEmpty())
        return;
    room.composer().send();
    QCOMPARE(posted(2).at("send_at"), sent.at("send_at"));
    QCOMPARE(posted(2).at("apply_signature"), sent.at("apply_signature"));
}

void PollTest::leadsToARefusedPoll()
{
    auto& composer = *openPage().composer();
    m_stage->service.next("POST /api/v1/messages", Fault::refused(422, "سقف امروز پر شده است."));
    composer.sendPoll(poll);
    QTRY_VERIFY(composer.pollProblem().contains("سقف امروز پر شده است."));
    // A text that is sent meanwhile doesn't take the notice about the poll away.
    composer.editor()->insertAtCursor("سلام");
    composer.send();
    QVERIFY(!composer.pollProblem().isEmpty());

    m_stage->click("باز کن");
    QCOMPARE(m_stage->await("poll-question")->property("text").toString(), poll.question);
    m_stage->settle();
    m_stage->click("poll-submit");
    QCOMPARE(posted(3).at("poll").at("question"), toJsonString(poll.question));
    QTRY_VERIFY(!m_stage->find("باز کن"));
}

void PollTest::sendsARefusedPollAsItWas_data()
{
    QTest::addColumn<bool>("isPlanned");
    QTest::addColumn<bool>("isLeft");
    QTest::newRow("now") << false << false;
    QTest::newRow("now, from the page's next opening") << false << true;
    QTest::newRow("later") << true << false;
    QTest::newRow("later, from the page's next opening") << true << true;
}

/// A text that is written and sent meanwhile goes out at once. The refused
/// poll keeps its own time and options.
void PollTest::sendsARefusedPollAsItWas()
{
    QFETCH(bool, isPlanned);
    QFETCH(bool, isLeft);
    auto room = std::make_unique<Room>(*m_stage);
    if (isPlanned) {
        message::SendTimeChoice choice;
        choice.start(QDateTime::currentDateTime().addDays(1));
        QVERIFY(room->composer().schedule(&choice));
    }
    room->composer().setApplySignature(!room->composer().applySignature());
    m_stage->service.next("POST /api/v1/messages", Fault::refused(422, "سقف امروز پر شده است."));
    room->composer().sendPoll(poll);
    const auto refused = posted(1);
    QTRY_COMPARE(room->composer().poll(), poll);
    QCOMPARE(room->composer().isScheduled(), isPlanned);

    room->write("سلام");
    QVERIFY(!room->composer().isScheduled() && !room->composer().hasOwnSignature());
    if (isLeft) {
        room.reset();
        room = std::make_unique<Room>(*m_stage);
        QTRY_COMPARE(room->text(), "سلام");
    }
    room->composer().send();
    const auto greeting = posted(2);
    QVERIFY(greeting.at("send_at").is_null() && !find(greeting, "apply_signature"));
    QTRY_COMPARE(room->composer().poll(), poll);
    QCOMPARE(room->composer().isPollScheduled(), isPlanned);
    room->composer().sendPoll(room->composer().poll());
    // The second attempt has the same `client_ref`: if the first one has got through after all, the
    // service makes no second poll.
    QCOMPARE(toBytes(posted(3)), toBytes(refused));
    QVERIFY(room->composer().poll().isEmpty() && !room->composer().isScheduled());
}

void PollTest::takesATimeOffARefusedPoll()
{
    Room room(*m_stage);
    message::SendTimeChoice choice;
    choice.start(QDateTime::currentDateTime().addDays(1));
    QVERIFY(room.composer().schedule(&choice));
    m_stage->service.next("POST /api/v1/messages", Fault::refused(422));
    room.composer().sendPoll(poll);
    QTRY_VERIFY(room.composer().isScheduled());
    room.composer().clearSchedule();
    QVERIFY(!room.composer().isScheduled());
    room.composer().sendPoll(poll);
    QVERIFY(posted(2).at("send_at").is_null());
}

void PollTest::saysThatADraftsTimeHasPassed_data()
{
    QTest::addColumn<bool>("isPoll");
    QTest::newRow("a text") << false;
    QTest::newRow("a poll") << true;
}

void PollTest::saysThatADraftsTimeHasPassed()
{
    QFETCH(bool, isPoll);
    message::WrittenMessage draft { .chatRoomId = Room::id,
        .sendAt = QDateTime::currentDateTime().addSecs(-60),
        .problem = "دیروز ارسال نشد." };
    if (isPoll)
        draft.poll = poll;
    else
        draft.text = markdownToQuillDocument("برای دیشب");
    m_stage->container.read(message::outboxProvider)->keep(draft);
    Room room(*m_stage);
    const auto problem
        = [&] { return isPoll ? room.composer().pollProblem() : room.composer().problem(); };
    QTRY_VERIFY(problem().contains("زمان ارسالش گذشته"));
    QVERIFY(problem().contains(draft.problem));
    QVERIFY(!room.composer().isScheduled());
}

/// A poll whose time has passed would go out at once: its notice must say so,
/// although another poll is back as well.
void PollTest::tellsOfEachPollWhyItIsBack()
{
    message::WrittenMessage draft {
        .poll = poll, .chatRoomId = Room::id, .sendAt = QDateTime::currentDateTime().addSecs(-60)
    };
    const auto outbox = m_stage->container.read(message::outboxProvider);
    outbox->keep(draft);
    draft.poll.question = "کجا برسیم؟";
    draft.sendAt.reset();
    draft.problem = "سقف امروز پر شده است.";
    outbox->keep(draft);
    Room room(*m_stage);
    QTRY_VERIFY(!room.composer().poll().isEmpty());
    // By now the second poll has come back, too.
    QTest::qWait(50);
    QVERIFY(room.composer().pollProblem().contains("زمان ارسالش گذشته"));
    room.composer().sendPoll(poll);
    QVERIFY(room.composer().pollProblem().contains(draft.problem));
}

void PollTest::answersWhatIsDraggedFarEnough()
{
    auto& room = openPage();
    const auto newest = room.messages()->list()->rows().first().message.id;
    const auto* bubble = m_stage->await("message-" + QString::number(newest));
    const auto drag = [&](int way) {
        m_stage->settle();
        m_stage->drag(bubble->mapToScene({ 40, bubble->height() - 8 }).toPoint(), { way, 0 });
        return room.composer()->reply().id;
    };
    QCOMPARE(drag(-90), newest);
    room.composer()->clearReply();
    QCOMPARE(drag(-20), 0);
    QCOMPARE(drag(-90), newest);
}

PALINDORVEX_TEST(PollTest)
#include "poll_test.moc"
