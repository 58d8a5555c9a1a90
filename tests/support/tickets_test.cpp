#include "core/startup/logout.h"
#include "features/support/ticket_controller.h"
#include "harness/stage.h"
#include "harness/test.h"

#include <QNetworkAccessManager>
#include <QNetworkReply>
#include <QSignalSpy>
#include <QTemporaryDir>

using namespace palindorvex;
using namespace palindorvex::support;

/// The tickets of the user, from the first message to the closed ticket.
class TicketsTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void init();
    void cleanup();

    void readsWhatWasLeftOut();
    void listsAndShowsTickets();
    void opensATicketWithItsFiles();
    void sendsNothingWithoutAFileThatHasGone();
    void closesATicket();
    void changesNothingWhenRefused_data();
    void changesNothingWhenRefused();
    void findsOutWhatBecameOfALostAnswer_data();
    void findsOutWhatBecameOfALostAnswer();
    void sendsNothingTwice();
    void keepsANewTicketThatTheListDidntKnow();
    void opensTwoTicketsAtOnce();
    void asksForTheQuestionsOnce();
    void forgetsAllAtTheSignOut();
    void tellsTheNextUserNothing_data();
    void tellsTheNextUserNothing();

private:
    static constexpr auto wish = "یک پیام‌رسان دیگر";

    StandIn& service() { return m_stage->service; }
    // Asks the service directly and goes past the controller, so tests can compare the
    // controller's view with what the service really has.
    TicketDetail show(qint64 id)
    {
        return await(m_stage->container.read(ticketServiceProvider)->show(id))->data;
    }

    std::unique_ptr<Stage> m_stage;
    std::shared_ptr<TicketController> m_tickets;
};

void TicketsTest::init()
{
    m_stage = std::make_unique<Stage>();
    m_stage->signIn();
    m_tickets = m_stage->container.read(ticketControllerProvider);
}

void TicketsTest::cleanup()
{
    // The controller is let go before the stage whose container it came from.
    m_tickets.reset();
    m_stage.reset();
}

void TicketsTest::readsWhatWasLeftOut()
{
    // The id comes as 7.0 and is read as the whole number 7. Fields that the answer lacks, such as
    // the unread count, keep the defaults of TicketItem.
    const auto list = fromJson<IndexResponse>(parseJson(R"({"message": "", "data": [
        {"id": 7.0, "subject": "a", "category": "other", "created_at": "b", "status": "open"}]})"));
    QCOMPARE(list.data->first(),
        (TicketItem {
            .id = 7, .subject = "a", .category = "other", .createdAt = "b", .status = "open" }));
    // A null list counts as loaded and empty, not as a failure.
    service().next("GET /api/v1/tickets", Fault::changed({ { "data", nullptr } }));
    await(m_tickets->index());
    QVERIFY(m_tickets->ticketsLoading().isLoaded() && m_tickets->tickets().isEmpty());
}

void TicketsTest::listsAndShowsTickets()
{
    await(m_tickets->index());
    const auto& answered = m_tickets->tickets()[1];
    QVERIFY(answered.status == "answered" && answered.unreadCount == 1);

    const auto messages = show(answered.id).messages;
    QVERIFY(messages.first().isFromUser() && !messages.last().isFromUser());

    // A file can be fetched without a token, as a browser would.
    QNetworkAccessManager network;
    const std::unique_ptr<QNetworkReply> file(
        network.get(QNetworkRequest(messages.last().attachments.first().url)));
    // The finished signal comes from the event loop, which first runs again inside wait, so the
    // spy can't miss it.
    QVERIFY(QSignalSpy(file.get(), &QNetworkReply::finished).wait());
    QVERIFY(file->readAll().startsWith("%PDF"));
}

void TicketsTest::opensATicketWithItsFiles()
{
    QTemporaryDir folder;
    QFile stored(folder.filePath("1.tmp"));
    // The file stays open during the upload, so flush is needed for its bytes to be on disk when
    // the controller reads it.
    QVERIFY(stored.open(QIODevice::WriteOnly) && stored.write("from the disk") && stored.flush());
    await(m_tickets->index());
    const auto count = m_tickets->tickets().size();
    // A source is either a path, given as a string, or the bytes themselves. The name is
    // independent of it: 1.tmp is sent under the name with .PDF.
    const QList<TicketFile> files { { .name = "خطا.PDF", .source = stored.fileName() },
        { .name = "log.unknown", .source = QByteArray("dropped") },
        { .name = "b.png", .source = QByteArray("dropped") } };
    const auto outcome
        = await(m_tickets->store({ "موضوع", TicketCategory::bugError, "متن\nدوم" }, files));
    QVERIFY(outcome.isSuccessful && !outcome.message.isEmpty());
    QCOMPARE(m_tickets->tickets().size(), count + 1);
    QCOMPARE(m_tickets->tickets().first().subject, "موضوع");

    const auto form = service().requests("POST /api/v1/tickets").last().form();
    QCOMPARE(form.value("category").value, "bug_error");
    QCOMPARE(QString::fromUtf8(form.value("message").value), "متن\nدوم");
    // The form lists the files in the reverse of the order they were given, so the first file is
    // sent[2] and the last is sent[0]. The type follows the name: .PDF is recognised in capitals,
    // and an unknown ending becomes application/octet-stream.
    const auto sent = form.values("attachments[]");
    QCOMPARE(sent.size(), 3);
    QCOMPARE(sent[2].fileName + " " + sent[2].contentType + " " + sent[2].value,
        "خطا.PDF application/pdf from the disk");
    QCOMPARE(sent[1].contentType, "application/octet-stream");
    QCOMPARE(sent[0].fileName, "b.png");
}

void TicketsTest::sendsNothingWithoutAFileThatHasGone()
{
    const TicketFile file { .name = "a.pdf", .source = QString("/gone.pdf") };
    const auto outcome
        = await(m_tickets->reply({ .ticket = 17, .message = "سلام", .files = { file } }));
    // One unreadable file stops the whole reply before any POST, and the message names that file.
    QVERIFY(!outcome.isSuccessful && outcome.message.contains("a.pdf"));
    QVERIFY(service().requests("POST *").isEmpty());
}

void TicketsTest::closesATicket()
{
    await(m_tickets->index());
    QVERIFY(await(m_tickets->close(17)).isSuccessful);
    QCOMPARE(m_tickets->ticket(17)->status, "closed");
    // The second ticket shows that closing 17 changes only its own entry.
    QCOMPARE(m_tickets->ticket(21)->status, "open");
}

void TicketsTest::changesNothingWhenRefused_data()
{
    QTest::addColumn<Fault>("fault");
    // This answer still carries a ticket but says status false. The controller has to go by the
    // status, not by the presence of data.
    QTest::newRow("declined, with the ticket in the answer")
        << Fault::changed({ { "status", false }, { "message", "فعلاً نه." } });
    QTest::newRow("refused") << Fault::refused(422, "فعلاً نه.");
}

void TicketsTest::changesNothingWhenRefused()
{
    QFETCH(Fault, fault);
    await(m_tickets->index());
    // A copy, so the comparison at the end is with the list as it was before the three refusals.
    const auto tickets = m_tickets->tickets();
    // Two POSTs are refused, one for the new ticket and one for the reply. Closing uses PATCH and
    // needs its own fault.
    service().next("POST *", fault, 2);
    service().next("PATCH *", fault);
    const Outcome refused { false, "فعلاً نه." };
    QCOMPARE(await(m_tickets->store({ wish, TicketCategory::featureRequest, "لطفاً" })), refused);
    QCOMPARE(await(m_tickets->reply({ .ticket = 21, .message = "سلام" })), refused);
    QCOMPARE(await(m_tickets->close(21)), refused);
    QCOMPARE(m_tickets->tickets(), tickets);
}

void TicketsTest::findsOutWhatBecameOfALostAnswer_data()
{
    QTest::addColumn<Fault>("fault");
    QTest::addColumn<bool>("isDone");
    // In the first row the service did the work and only its answer got lost, so the controller
    // must report success. In the other two nothing was stored, and it must not claim otherwise.
    QTest::newRow("done") << Fault::answerLost() << true;
    QTest::newRow("not done") << Fault::brokenOff() << false;
    QTest::newRow("refused by a gateway") << Fault::refused(502) << false;
}

void TicketsTest::findsOutWhatBecameOfALostAnswer()
{
    QFETCH(Fault, fault);
    QFETCH(bool, isDone);
    await(m_tickets->index());
    const auto messages = show(17).messages;
    const auto count = m_tickets->tickets().size();
    service().next("POST *", fault, 2);
    const StoreRequest request { wish, TicketCategory::featureRequest, "لطفاً" };
    QCOMPARE(await(m_tickets->store(request)).isSuccessful, isDone);
    // The bool counts as 0 or 1, so the list grows by one exactly when the ticket was stored.
    QCOMPARE(m_tickets->tickets().size(), count + isDone);

    // The reply has the same words as an earlier message. Only a new message counts as this reply.
    const Reply reply { 17, messages.first().message, {}, messages.last().id };
    QCOMPARE(await(m_tickets->reply(reply)).isSuccessful, isDone);
    QCOMPARE(show(17).messages.size(), messages.size() + isDone);
}

void TicketsTest::sendsNothingTwice()
{
    const auto newest = show(17).messages.last().id;
    const StoreRequest request { wish, TicketCategory::featureRequest, "لطفاً" };
    const Reply reply { 17, "ممنون", {}, newest };
    service().next("POST *", Fault::answerLost(), 2);
    // After each lost answer the controller looks for the result with a GET. Those two fail as
    // well, so it can't tell whether the POST worked and says so in its message.
    service().next("GET *", Fault::refused(503), 2);
    QCOMPARE(await(m_tickets->store(request)).message, lostAnswerToForm().message);
    QCOMPARE(await(m_tickets->reply(reply)).message, lostAnswerToForm().message);

    // When the ticket and the reply are sent again, the program finds that the service has them.
    QVERIFY(await(m_tickets->store(request)).isSuccessful);
    QVERIFY(await(m_tickets->reply(reply)).isSuccessful);
    // Still the two POSTs from before: the second attempts found the stored ticket and reply
    // instead of sending them again.
    QCOMPARE(service().requests("POST *").size(), 2);

    // A ticket with a file and a new reply aren't taken for those that are there.
    QVERIFY(await(m_tickets->store(request, { { .name = "a.png", .source = QByteArray("a") } }))
            .isSuccessful);
    // The earlier reply has been accounted for by now, so the same words with the same newest id
    // go out as a new reply. With the ticket above, that makes 2 + 2 = 4 POSTs.
    QVERIFY(await(m_tickets->reply({ 17, "ممنون", {}, newest })).isSuccessful);
    QCOMPARE(service().requests("POST *").size(), 4);
}

void TicketsTest::keepsANewTicketThatTheListDidntKnow()
{
    service().next("GET /api/v1/tickets", Fault::none().held());
    auto loading = m_tickets->index();
    // Makes sure the list was asked for before the ticket is created.
    QVERIFY(service().waitFor("GET /api/v1/tickets"));
    QVERIFY(await(m_tickets->store({ wish, TicketCategory::featureRequest, "لطفاً" })).isSuccessful);
    QVERIFY(service().release());
    await(std::move(loading));
    // The late list must not push out the new ticket. The size check after it shows that the list
    // itself was taken over too.
    QCOMPARE(m_tickets->tickets().first().subject, wish);
    QVERIFY(m_tickets->tickets().size() > 1);
}

void TicketsTest::opensTwoTicketsAtOnce()
{
    service().next("POST /api/v1/tickets", Fault::none().held());
    const StoreRequest request { wish, TicketCategory::featureRequest, "لطفاً" };
    auto first = m_tickets->store(request);
    // The same request while the first is still running gives an empty Outcome and sends nothing.
    // This holds at once, even before the service has seen the first POST.
    QCOMPARE(await(m_tickets->store(request)), Outcome());
    QVERIFY(service().waitFor("POST /api/v1/tickets"));
    QVERIFY(await(m_tickets->store({ "خطا", TicketCategory::bugError, "متن" })).isSuccessful);
    QVERIFY(service().release());
    QVERIFY(await(std::move(first)).isSuccessful);
    // Two, not three: the held ticket and the different one. Only an identical request is blocked,
    // not every parallel one.
    QCOMPARE(service().requests("POST /api/v1/tickets").size(), 2);
}

void TicketsTest::asksForTheQuestionsOnce()
{
    service().next("GET /api/v1/faqs/user", Fault::refused(503));
    await(m_tickets->loadFaqs());
    QVERIFY(m_tickets->faqs().isEmpty());
    // A failed load isn't remembered, so this one asks again. The overlapping call joins in
    // without a request, and the last call finds the questions present: 1 failed + 1 good = 2.
    auto loading = m_tickets->loadFaqs();
    await(m_tickets->loadFaqs());
    await(std::move(loading));
    await(m_tickets->loadFaqs());
    QVERIFY(m_tickets->faqs().size() > 1);
    QCOMPARE(service().requests("GET /api/v1/faqs/user").size(), 2);
}

void TicketsTest::forgetsAllAtTheSignOut()
{
    await(m_tickets->loadFaqs());
    service().next("GET /api/v1/tickets", Fault::none().held());
    auto late = m_tickets->index();
    QVERIFY(service().waitFor("GET /api/v1/tickets"));
    await(m_stage->container.read(logoutProvider)->run());
    service().release();
    // Waiting for the late task matters, since the list would also be empty if its answer simply
    // hadn't been handled yet.
    await(std::move(late));
    QVERIFY(m_tickets->tickets().isEmpty() && m_tickets->faqs().isEmpty());
}

void TicketsTest::tellsTheNextUserNothing_data()
{
    QTest::addColumn<QString>("held");
    // Each row names the request that is in flight when the user changes.
    QTest::newRow("closing") << "PATCH *";
    QTest::newRow("a reply") << "POST *";
    // The answer to the reply is lost, so the program loads the ticket to look for it.
    QTest::newRow("a reply that is looked for") << "GET /api/v1/tickets/17";
}

void TicketsTest::tellsTheNextUserNothing()
{
    QFETCH(QString, held);
    // The lost answer has to be queued first, as it is what makes the controller send the GET that
    // is then held.
    if (held.startsWith("GET"))
        service().next("POST *", Fault::answerLost());
    service().next(held, Fault::none().held());
    auto task = held.startsWith("PATCH") ? m_tickets->close(17)
                                         : m_tickets->reply({ .ticket = 17, .message = "سلام" });
    QVERIFY(service().waitFor(held));
    await(m_stage->container.read(logoutProvider)->run());
    // The next user is signed in before the old answer arrives, so a result would reach the wrong
    // person. The old task has to end with an empty Outcome, with neither success nor message.
    m_stage->signIn("09351112233");
    service().release();
    QCOMPARE(await(std::move(task)), Outcome());
}

PALINDORVEX_TEST(TicketsTest)
#include "tickets_test.moc"
