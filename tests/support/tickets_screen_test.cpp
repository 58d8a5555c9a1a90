#include "core/router/router.h"
#include "features/support/list/new_ticket.h"
#include "harness/prepared_selector.h"
#include "harness/stage.h"
#include "harness/test.h"

#include <QTemporaryDir>

using namespace palindorvex;
using namespace palindorvex::support;

/// The page with all tickets and the form for a new one.
class TicketsScreenTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void init();
    void cleanup();

    void choosesByStatus();
    void showsAFailureAsOne();
    void opensOneAnswerAtATime();
    void takesFiveFiles();
    void sendsATicket();
    void keepsWhatWasNotSent();
    void keepsWhatIsWrittenBehindATicket();

private:
    StandIn& service() { return m_stage->service; }
    QString textOf(const QString& name)
    {
        return m_stage->await(name)->property("text").toString();
    }

    std::unique_ptr<Stage> m_stage;
    // Shared with the container, so paths that a test sets after init are the ones the next pick
    // gets.
    std::shared_ptr<PreparedSelector> m_selector;
};

void TicketsScreenTest::init()
{
    m_stage = std::make_unique<Stage>();
    m_selector = std::make_shared<PreparedSelector>();
    m_stage->container.replace<engine::FileSelector>(fileSelectorProvider, m_selector);
    m_stage->signIn();
}

void TicketsScreenTest::cleanup() { m_stage.reset(); }

void TicketsScreenTest::choosesByStatus()
{
    // Replaces the list for one request only: a single pending ticket, number 3. The reload
    // further down gets the usual tickets again.
    service().next("GET /api/v1/tickets",
        Fault::changed({ { "data",
            boost::json::array { { { "id", 3 }, { "subject", "الف" }, { "category", "new" },
                { "created_at", "" }, { "status", "pending" } } } } }));
    m_stage->open("Support/TicketsScreen");
    QVERIFY(m_stage->await("ticket:3"));
    // The counts are in Persian digits. The one pending ticket counts under all (۱) and not under
    // answered (۰).
    QCOMPARE(textOf("filter:"), "همه (۱)");
    QCOMPARE(textOf("filter:answered"), "پاسخ داده شده (۰)");
    m_stage->click("filter:answered");
    QVERIFY(m_stage->await("تیکتی با این وضعیت نداری"));
    QTRY_VERIFY(!m_stage->find("ticket:3"));

    // The chosen filter outlives a reload: 17 is answered and appears, while 21 stays hidden.
    m_stage->press(Qt::Key_F5);
    QVERIFY(m_stage->await("ticket:17"));
    QVERIFY(!m_stage->find("ticket:21"));
    QTRY_COMPARE(textOf("ticketCount"), "۴ تیکت");
}

void TicketsScreenTest::showsAFailureAsOne()
{
    service().next("GET /api/v1/tickets", Fault::refused(503));
    m_stage->open("Support/TicketsScreen");
    QVERIFY(m_stage->await("تیکت‌ها دریافت نشد"));
    // The questions load separately from the tickets, so they show even though the list failed
    // with 503.
    QVERIFY(m_stage->await("faq:0"));
    m_stage->click("تلاش مجدد");
    QVERIFY(m_stage->await("ticket:17"));
}

void TicketsScreenTest::opensOneAnswerAtATime()
{
    m_stage->signIn("09350000001");
    m_stage->open("Support/TicketsScreen", {}, { 1280, 1200 });
    const auto isOpen = [&](int place) {
        return m_stage->find("faq:" + QString::number(place))->property("checked").toBool();
    };
    m_stage->click("faq:0");
    QTRY_VERIFY(isOpen(0));
    m_stage->click("faq:2");
    // Opening question 2 closes question 0. A second click on the open question closes it, so
    // having none open is allowed too.
    QTRY_VERIFY(isOpen(2) && !isOpen(0));
    m_stage->click("faq:2");
    QTRY_VERIFY(!isOpen(2));
}

void TicketsScreenTest::takesFiveFiles()
{
    const QTemporaryDir folder;
    // Seven files, 0.PNG to 6.PNG, are offered at once. The first five are taken in order, so the
    // last one kept is 4.PNG and a notice appears.
    for (int i = 0; i < 7; ++i) {
        QFile file(folder.filePath(QString::number(i) + ".PNG"));
        QVERIFY(file.open(QIODevice::WriteOnly));
        m_selector->paths.append(file.fileName());
    }
    TicketFiles files(m_selector);
    files.pick();
    QVERIFY(files.isFull());
    QCOMPARE(files.files().last().name, "4.PNG");
    QVERIFY(!m_stage->notice().isEmpty());

    files.remove(files.files().first().id);
    // Removing 0.PNG leaves four files and one free place. The right side is built before the old
    // list is replaced, so paths[1] is still 1.PNG. That file is already attached, yet it takes
    // the place and makes five again.
    m_selector->paths = { m_selector->paths[1], folder.filePath("gone.png"), "/bin/sh" };
    files.pick();
    // The same file may be attached twice.
    QCOMPARE(files.files().last().name, "1.PNG");
    QCOMPARE(files.count(), 5);
}

void TicketsScreenTest::sendsATicket()
{
    m_stage->open("Support/TicketsScreen", {}, { 1280, 1000 });
    QVERIFY(m_stage->await("ticket:21"));
    m_stage->click("newTicket");
    m_stage->click("topic:payment");
    m_stage->click("subject");
    // The line break acts as the Enter key and moves the focus to the details. The spaces around
    // the word are gone by the time the form is sent.
    m_stage->type(" فاکتور \n");
    QVERIFY(m_stage->find("details")->hasActiveFocus());
    m_stage->click("sendTicket");
    // Only the subject is filled in here. The form stops before any request, which the empty list
    // of POSTs proves.
    QTRY_COMPARE(m_stage->notice(), "موضوع و پیام رو بنویس.");
    QVERIFY(service().requests("POST *").isEmpty());

    m_stage->click("details");
    m_stage->type("فاکتور می‌خوام");
    // What is written stays when the form is closed and opened again.
    m_stage->click("cancelTicket");
    QTRY_VERIFY(!m_stage->find("details"));
    m_stage->click("newTicket");
    QCOMPARE(textOf("details"), "فاکتور می‌خوام");
    m_stage->click("sendTicket");
    QVERIFY(m_stage->await("ticket:22"));
    QTRY_VERIFY(!m_stage->find("details"));
    const auto form = service().requests("POST *").last().form();
    QCOMPARE(QString::fromUtf8(form.value("subject").value), "فاکتور");
    QCOMPARE(form.value("category").value, "payment");

    m_stage->click("newTicket");
    // A ticket that was sent clears the form and puts the topic back to the general question,
    // unlike closing the form, which keeps the text.
    QCOMPARE(textOf("details"), "");
    QVERIFY(m_stage->find("topic:general_question")->property("checked").toBool());
}

void TicketsScreenTest::keepsWhatWasNotSent()
{
    const auto ticket = m_stage->container.read(newTicketProvider);
    ticket->setSubject("موضوع");
    ticket->setDetails("متن");
    service().next("POST *", Fault::declined("فعلاً نه."));
    ticket->send();
    QTRY_COMPARE(m_stage->notice(), "فعلاً نه.");
    QVERIFY(ticket->isWritten());

    // Holding the answer leaves time to write the next ticket while the first is under way. The
    // wait is for the second POST because the declined one counts as well.
    service().next("POST *", Fault::none().held());
    ticket->send();
    QVERIFY(service().waitFor("POST *", 2));
    ticket->setSubject("موضوع بعدی");
    ticket->setDetails("یه مشکل دیگه");
    QVERIFY(service().release());
    // The success has been handled only once busy is empty. Checking earlier would pass even if
    // the late answer wiped the new text.
    QTRY_VERIFY(ticket->busy().isEmpty());
    QCOMPARE(ticket->property("details"), "یه مشکل دیگه");
    QCOMPARE(ticket->property("subject"), "موضوع بعدی");
}

void TicketsScreenTest::keepsWhatIsWrittenBehindATicket()
{
    const auto routes = std::make_shared<RouteTable>();
    // Both routes use the plain error page, as the test only needs the paths to exist. The table
    // is replaced before the router is read from the container.
    routes->routes = { { .path = "/", .name = "home", .page = "Core/Error404" },
        { .path = "/tickets/:id", .name = "ticket", .page = "Core/Error404" } };
    m_stage->container.replace(routeTableProvider, routes);
    const auto router = m_stage->container.read(goRouterProvider);
    router->start();
    m_stage->open("Support/TicketsScreen", {}, { 1280, 1200 });
    m_stage->click("newTicket");
    m_stage->click("subject");
    m_stage->type("موضوع");
    m_stage->click("ticket:21");
    QTRY_COMPARE(router->path(), "/tickets/21");
    router->go("/");
    // Going on to a ticket doesn't lose sight of the half-written form: leaving for another path
    // still brings up the question whether to drop it.
    QVERIFY(m_stage->await("رها کن"));
}

PALINDORVEX_TEST(TicketsScreenTest)
#include "tickets_screen_test.moc"
