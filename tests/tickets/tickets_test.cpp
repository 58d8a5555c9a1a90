#include "core/startup/logout.h"
#include "features/support/ticket_controller.h"
#include "support/stage.h"
#include "support/test.h"

#include <QNetworkAccessManager>
#include <QNetworkReply>
#include <QSignalSpy>
#include <QTemporaryDir>

using namespace palindorvex;
using namespace palindorvex::support;

/// The user and the support staff, from the first message to the closed ticket.
class TicketsTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void init();
    void cleanup();

    void readsWhatWasLeftOut();
    void listsAndShowsTickets();
    void opensATicketWithItsFiles();
    void answersAndLoadsAgain();
    void closesATicket();
    void changesNothingWhenRefused_data();
    void changesNothingWhenRefused();
    void keepsANewTicketThatTheListDidntKnow();
    void keepsTicketsApart();
    void opensTwoTicketsAtOnce();
    void asksForTheQuestionsOnce();
    void forgetsAllAtTheSignOut();

private:
    static constexpr auto wish = "یک پیام‌رسان دیگر";

    StandIn& service() { return m_stage->service; }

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
    m_tickets.reset();
    m_stage.reset();
}

void TicketsTest::readsWhatWasLeftOut()
{
    // A number written as 7.0 is accepted as an id, and fields left out of the JSON keep their
    // default values.
    const auto list = fromJson<IndexResponse>(parseJson(R"({"message": "", "data": [
        {"id": 7.0, "subject": "a", "category": "other", "created_at": "b", "status": "open"}]})"));
    QCOMPARE(list.data->first(),
        (TicketItem {
            .id = 7, .subject = "a", .category = "other", .createdAt = "b", .status = "open" }));
    service().next("GET /api/v1/tickets", Fault::changed({ { "data", nullptr } }));
    await(m_tickets->index());
    // Null data ends in the loaded state with no tickets, so a page can tell it from an error.
    QVERIFY(m_tickets->ticketsLoading().isLoaded() && m_tickets->tickets().isEmpty());
}

void TicketsTest::listsAndShowsTickets()
{
    await(m_tickets->index());
    const auto answered = m_tickets->tickets()[1];
    QVERIFY(answered.status == "answered" && answered.unreadCount == 1);
    // Being in the list doesn't make a ticket opened: the lookup by id gives nothing until show
    // has run.
    QVERIFY(!m_tickets->ticket(answered.id));

    await(m_tickets->show(answered.id));
    const auto& messages = m_tickets->ticket(answered.id)->messages;
    QVERIFY(messages.first().isFromUser() && !messages.last().isFromUser());

    // Without a token, as the browser would.
    QNetworkAccessManager network;
    // The unique_ptr owns the reply, because QNetworkAccessManager leaves deleting it to the
    // caller.
    const std::unique_ptr<QNetworkReply> file(
        network.get(QNetworkRequest(messages.last().attachments.first().url)));
    QVERIFY(QSignalSpy(file.get(), &QNetworkReply::finished).wait());
    QVERIFY(file->readAll().startsWith("%PDF"));
}

void TicketsTest::opensATicketWithItsFiles()
{
    QTemporaryDir folder;
    QStringList paths;
    for (const char* name : { "خطا.PDF", "log.unknown", "b.png" }) {
        paths.append(folder.filePath(name));
        QFile file(paths.last());
        // Each file holds its own name as text. It is written out when the QFile closes at the end
        // of the turn, before the paths are used.
        QVERIFY(file.open(QIODevice::WriteOnly) && file.write(name) > 0);
    }
    await(m_tickets->index());
    const auto count = m_tickets->tickets().size();
    const auto outcome
        = await(m_tickets->store({ "موضوع", TicketCategory::bugError, "متن\nدوم" }, paths));
    QVERIFY(outcome.isSuccessful && !outcome.message.isEmpty());
    QCOMPARE(m_tickets->tickets().size(), count + 1);
    QCOMPARE(m_tickets->tickets().first().subject, "موضوع");

    const auto form = service().requests("POST /api/v1/tickets").last().form();
    QCOMPARE(form.value("category").value, "bug_error");
    QCOMPARE(QString::fromUtf8(form.value("message").value), "متن\nدوم");
    auto files = form.values("attachments[]");
    // The form gives the files in the reverse order of the paths, so they are turned round before
    // comparing.
    std::reverse(files.begin(), files.end());
    QStringList sent;
    for (const auto& file : files)
        sent.append(file.fileName + " " + file.contentType);
    // The contents are plain text, so the types can come only from the names: capitals in .PDF
    // don't matter, and an unknown ending falls back to application/octet-stream.
    QCOMPARE(sent,
        QStringList({ "خطا.PDF application/pdf", "log.unknown application/octet-stream",
            "b.png image/png" }));
}

void TicketsTest::answersAndLoadsAgain()
{
    await(m_tickets->show(17));
    const auto count = m_tickets->ticket(17)->messages.size();
    QVERIFY(await(m_tickets->reply(17, "ممنون")).isSuccessful);
    // The ticket stays available while it is loaded again after the reply, so a page showing it
    // doesn't go blank.
    QVERIFY(m_tickets->ticket(17));
    // The reply finishes before the reload does, hence the retrying check. The new message comes
    // from that second load and is the last one.
    QTRY_COMPARE(m_tickets->ticket(17)->messages.size(), count + 1);
    QCOMPARE(m_tickets->ticket(17)->messages.last().message, "ممنون");
}

void TicketsTest::closesATicket()
{
    // Both are loaded because closing has to update two places: the opened ticket and its entry in
    // the list. Ticket 17 is at index 1, and index 0 shows that its neighbour is untouched.
    await(m_tickets->index());
    await(m_tickets->show(17));
    QVERIFY(await(m_tickets->close(17)).isSuccessful);
    QVERIFY(m_tickets->ticket(17)->isClosed());
    QCOMPARE(m_tickets->tickets()[1].status, "closed");
    QCOMPARE(m_tickets->tickets()[0].status, "open");
}

void TicketsTest::changesNothingWhenRefused_data()
{
    QTest::addColumn<Fault>("fault");
    QTest::newRow("declined, with the ticket in the answer")
        << Fault::changed({ { "status", false }, { "message", "فعلاً نه." } });
    QTest::newRow("refused") << Fault::refused(422, "فعلاً نه.");
}

void TicketsTest::changesNothingWhenRefused()
{
    QFETCH(Fault, fault);
    await(m_tickets->index());
    await(m_tickets->show(21));
    const auto tickets = m_tickets->tickets();
    // Dereferenced into a copy. A kept pointer would follow later changes, and the comparison at
    // the end would prove nothing.
    const auto ticket = *m_tickets->ticket(21);
    // The count of 2 covers the new ticket and the reply, which are both POSTs.
    service().next("POST *", fault, 2);
    service().next("PATCH *", fault);
    const Outcome refused { false, "فعلاً نه." };
    QCOMPARE(await(m_tickets->store({ wish, TicketCategory::featureRequest, "لطفاً" })), refused);
    QCOMPARE(await(m_tickets->reply(21, "سلام")), refused);
    QCOMPARE(await(m_tickets->close(21)), refused);
    QCOMPARE(m_tickets->tickets(), tickets);
    QCOMPARE(*m_tickets->ticket(21), ticket);
}

void TicketsTest::keepsANewTicketThatTheListDidntKnow()
{
    service().next("GET /api/v1/tickets", Fault::none().held());
    auto loading = m_tickets->index();
    QVERIFY(service().waitFor("GET /api/v1/tickets"));
    QVERIFY(await(m_tickets->store({ wish, TicketCategory::featureRequest, "لطفاً" })).isSuccessful);
    QVERIFY(service().release());
    // The list was requested before the ticket was created and is handled after it. The new ticket
    // must still come first, along with the tickets from the list.
    await(std::move(loading));
    QCOMPARE(m_tickets->tickets().first().subject, wish);
    QVERIFY(m_tickets->tickets().size() > 1);
}

void TicketsTest::keepsTicketsApart()
{
    service().next("GET /api/v1/tickets/17", Fault::none().held());
    // Ticket 17 is asked for first and arrives last. A controller with a single current ticket
    // would let it overwrite 21; here each answer goes under its own id.
    auto slow = m_tickets->show(17);
    await(m_tickets->show(21));
    QVERIFY(service().release());
    await(std::move(slow));
    QCOMPARE(m_tickets->ticket(21)->id, 21);
    QCOMPARE(m_tickets->ticket(17)->id, 17);

    await(m_tickets->show(404));
    QVERIFY(!m_tickets->ticket(404));
    // A failed load leaves no ticket behind, and the error is kept under the id that was asked
    // for.
    QVERIFY(!m_tickets->ticketLoading(404).error().isEmpty());
}

void TicketsTest::opensTwoTicketsAtOnce()
{
    service().next("POST /api/v1/tickets", Fault::none().held());
    const StoreRequest request { wish, TicketCategory::featureRequest, "لطفاً" };
    auto first = m_tickets->store(request);
    // A double click, in effect: the identical request is dropped with an empty Outcome while the
    // first is pending. The different ticket further down gets through, which makes two POSTs in
    // all.
    QCOMPARE(await(m_tickets->store(request)), Outcome());
    QVERIFY(service().waitFor("POST /api/v1/tickets"));
    QVERIFY(await(m_tickets->store({ "خطا", TicketCategory::bugError, "متن" })).isSuccessful);
    QVERIFY(service().release());
    QVERIFY(await(std::move(first)).isSuccessful);
    QCOMPARE(service().requests("POST /api/v1/tickets").size(), 2);
}

void TicketsTest::asksForTheQuestionsOnce()
{
    service().next("GET /api/v1/faqs/user", Fault::refused(503));
    await(m_tickets->loadFaqs());
    QVERIFY(m_tickets->faqs().isEmpty());
    // The failure before this doesn't block another attempt. This load and the overlapping one
    // share a single request, and the call after them sends none, so the total is two.
    auto loading = m_tickets->loadFaqs();
    await(m_tickets->loadFaqs());
    await(std::move(loading));
    await(m_tickets->loadFaqs());
    QVERIFY(m_tickets->faqs().size() > 1);
    QCOMPARE(service().requests("GET /api/v1/faqs/user").size(), 2);
}

void TicketsTest::forgetsAllAtTheSignOut()
{
    // Everything is filled first, so that the checks at the end can show it was really cleared.
    await(m_tickets->index());
    await(m_tickets->show(17));
    await(m_tickets->loadFaqs());
    // Ticket 21 is still on its way at the sign-out. Its answer comes after the clearing and must
    // not bring the ticket back.
    service().next("GET /api/v1/tickets/21", Fault::none().held());
    auto late = m_tickets->show(21);
    QVERIFY(service().waitFor("GET /api/v1/tickets/21"));
    await(m_stage->container.read(logoutProvider)->run());
    service().release();
    // Without waiting here, the checks could run before the late answer was handled and would pass
    // for the wrong reason.
    await(std::move(late));
    QVERIFY(m_tickets->tickets().isEmpty() && m_tickets->faqs().isEmpty());
    QVERIFY(!m_tickets->ticket(17) && !m_tickets->ticket(21));
}

PALINDORVEX_TEST(TicketsTest)
#include "tickets_test.moc"
