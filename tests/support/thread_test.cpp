/*
 * Tests the page of a ticket on three levels: the plain functions messageRows() and linkedText(),
 * the TicketThread behind the page, and the page itself, used by mouse and keyboard. All of them
 * that need a service share the one on the stage, where a test queues a fault before the action
 * that should meet it. Held answers are the main tool: they keep a request under way while the
 * test writes, sends again or leaves, and release() then shows what remains. The tests of sending
 * also count requests, since a reply sent twice looks right on the page of its writer.
 */
#include "core/router/router.h"
#include "core/text/digits.h"
#include "features/support/thread/linked_text.h"
#include "features/support/thread/ticket_thread.h"
#include "harness/prepared_selector.h"
#include "harness/stage.h"
#include "harness/test.h"

#include <QClipboard>
#include <QGuiApplication>

using namespace palindorvex;
using namespace palindorvex::support;

/// The page of one ticket: reading, answering and closing it.
class ThreadTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void init();
    void cleanup();

    void joinsMessagesOfOneDay();
    void readsDays_data();
    void readsDays();
    void findsAddresses_data();
    void findsAddresses();

    void keepsTwoTicketsApart();
    void tellsTheListWhatWasRead();
    void keepsWhatIsWrittenWhileItSends();
    void leavesTheCaretWhereSomebodyWrites();
    void keepsAReplyThatWasNotSent();
    void sendsTheSameWordsTwice();
    void showsWhatHappensOnOtherPages();
    void staysWhileItIsReadAgain();
    void asksBeforeAnAnswerIsLost();
    void keepsTheNewestMessageInSight();

    void copiesWhatWasWritten();
    void opensLinksOfMessages();
    void opensFilesOfMessages();
    void isUsedByKeyboard();
    void triesAgain();
    void saysThatATicketIsGone();

private:
    StandIn& service() { return m_stage->service; }
    std::shared_ptr<TicketThread> open(qint64 id);
    // Opens the whole page, where open() gives only the thread without anything on the screen.
    void show(int id) { m_stage->open("Support/TicketScreen", { { "ticketId", id } }); }

    std::unique_ptr<Stage> m_stage;
};

void ThreadTest::init()
{
    m_stage = std::make_unique<Stage>();
    const auto selector = std::make_shared<PreparedSelector>();
    // Replaced before a page can ask for it, so no test brings up a real file dialog.
    m_stage->container.replace<engine::FileSelector>(fileSelectorProvider, selector);
    m_stage->signIn();
}

void ThreadTest::cleanup() { m_stage.reset(); }

// Tests rely on getting a thread of its own from each call: two that are open for the same ticket
// hold different unsent replies.
std::shared_ptr<TicketThread> ThreadTest::open(qint64 id)
{
    const auto thread = m_stage->container.read(ticketThreadProvider);
    thread->open(id);
    return thread;
}

void ThreadTest::joinsMessagesOfOneDay()
{
    const auto message = [](qint64 id, const char* sender, const char* time) {
        return TicketMessageItem { .id = id, .senderType = sender, .createdAt = time };
    };
    auto rows = messageRows({ message(1, "admin", "1403/05/12 14:30"),
        message(2, "admin", "1403/05/12 14:31"), message(3, "user", "1403/05/12 14:32"),
        message(4, "user", " 1403/05/13 09:00 "), message(5, "", "دیروز") });
    // messageRows() puts the newest message first, as the list on the page does. Turned round, the
    // places match the order of the messages above.
    std::reverse(rows.begin(), rows.end());
    const auto joint = [&](int place) {
        const auto& row = rows[place];
        return QStringList { row.day, row.sender, QString::number(row.gap), row.time };
    };
    QCOMPARE(joint(0), QStringList({ "جمعه ۱۲ مرداد ۱۴۰۳", "پشتیبانی", "4", "۱۴:۳۰" }));
    // A second message of the same sender on the same day repeats neither the day nor the sender.
    QCOMPARE(joint(1), QStringList({ "", "", "4", "۱۴:۳۱" }));
    // Another sender on the same day is named and gets the wide gap of 14 instead of 4.
    QCOMPARE(joint(2), QStringList({ "", "شما", "14", "۱۴:۳۲" }));
    // A new day names the sender again, although it is the same one, and the gap is 4. The spaces
    // around the time are dropped.
    QCOMPARE(joint(3), QStringList({ "شنبه ۱۳ مرداد ۱۴۰۳", "شما", "4", "۰۹:۰۰" }));
    // A time that can't be read is shown as it is, both as day and as time. An empty sender type
    // counts as support.
    QCOMPARE(joint(4), QStringList({ "دیروز", "پشتیبانی", "4", "دیروز" }));
}

void ThreadTest::readsDays_data()
{
    QTest::addColumn<QString>("time");
    QTest::addColumn<QString>("day");
    // The expected word depends on the day of the run, so the date is made here. Its month and day
    // have no leading zero, which has to be readable as well.
    const auto today = toSolar(QDate::currentDate());
    const auto written = QString("%1-%2-%3").arg(today.year).arg(today.month).arg(today.day);
    QTest::newRow("today") << written + " 10:00" << "امروز";
    QTest::newRow("in Persian digits") << persianDigits(written) << "امروز";
    // There is no month 13, so the date is shown as written, only in Persian digits.
    QTest::newRow("no such month") << "1403/13/01 10:00"
                                   << "۱۴۰۳/۱۳/۰۱";
    // Only the part before the first space is taken for the day, so "12 May" leaves 12.
    QTest::newRow("another form") << "12 May"
                                  << "۱۲";
}

void ThreadTest::readsDays()
{
    QFETCH(QString, time);
    // A single message has none before it, so its row must carry the day.
    QTEST(messageRows({ { .createdAt = time } }).first().day, "day");
}

void ThreadTest::findsAddresses_data()
{
    QTest::addColumn<QString>("text");
    QTest::addColumn<QString>("link");
    // The label loses the scheme but the target keeps it. Each & is escaped in both, and the full
    // stop that ends the sentence stays outside the link.
    QTest::newRow("without its scheme, before a full stop")
        << "ببین: https://a.example/x?y=1&z=2."
        << R"(<a href="https://a.example/x?y=1&amp;z=2">a.example/x?y=1&amp;z=2</a>.)";
    // An address without a scheme gets https in its target. The closing bracket belongs to the
    // sentence, because none was opened inside the address.
    QTest::newRow("in brackets") << "(www.a.example)"
                                 << R"((<a href="https://www.a.example">www.a.example</a>))";
    // Here the bracket was opened inside the address, so the closing one is part of it.
    QTest::newRow("with brackets") << "http://a.example/b_(c)"
                                   << ">a.example/b_(c)</a>";
    // The Persian comma ends the mail address even though no space stands before it.
    QTest::newRow("mail") << "به a.b@shop.example، لطفاً"
                          << R"(<a href="mailto:a.b@shop.example">a.b@shop.example</a>،)";
    // Whatever the writer typed as markup has to come out as text, quotes included, because the
    // result is shown as HTML.
    QTest::newRow("tags are text") << "<b>x</b> \"javascript:alert(1)\""
                                   << "&lt;b&gt;x&lt;/b&gt; &quot;javascript:alert(1)&quot;";
}

void ThreadTest::findsAddresses()
{
    QFETCH(QString, text);
    QFETCH(QString, link);
    const auto html = linkedText(text);
    // Looks for a part only, since some rows give just the piece of the HTML that matters to them.
    QVERIFY2(html.contains(link), qPrintable(html));
}

void ThreadTest::keepsTwoTicketsApart()
{
    // Ticket 17 is asked for first and answered last, so an answer that went to the thread opened
    // most recently would put its subject on ticket 21.
    service().next("GET /api/v1/tickets/17", Fault::none().held());
    const auto first = open(17);
    QVERIFY(service().waitFor("GET /api/v1/tickets/17"));
    const auto second = open(21);
    second->setReply("برای ۲۱");
    QTRY_VERIFY(second->loading().isLoaded);
    QVERIFY(service().release());
    QTRY_VERIFY(first->loading().isLoaded);
    QCOMPARE(second->subject(), "آلبوم به ایتا نمی‌رسد");
    QCOMPARE(first->subject(), "اتصال دوبارهٔ حساب روبیکا");
    // The reply was written in the other thread and must not show up here.
    QVERIFY(!first->isWritten());

    second->send();
    QVERIFY(service().waitFor("POST /api/v1/tickets/21/reply"));
    QVERIFY(service().requests("POST /api/v1/tickets/17/reply").isEmpty());
}

void ThreadTest::tellsTheListWhatWasRead()
{
    const auto tickets = m_stage->container.read(ticketControllerProvider);
    // The controller has to know the tickets before ticket(17) can be used.
    await(tickets->index());
    QCOMPARE(tickets->ticket(17)->unreadCount, 1);
    const auto thread = open(17);
    // The page shows at once what the list of tickets knows.
    QCOMPARE(thread->subject(), tickets->ticket(17)->subject);
    // The list isn't loaded again here, so the thread itself has to tell the shared controller
    // that the ticket was read.
    QTRY_COMPARE(tickets->ticket(17)->unreadCount, 0);
}

void ThreadTest::keepsWhatIsWrittenWhileItSends()
{
    const auto thread = open(17);
    QTRY_VERIFY(thread->loading().isLoaded);
    const auto count = thread->messages()->rowCount();
    thread->files()->drop({ QVariantMap { { "name", "a.pdf" }, { "bytes", "a" } } });
    thread->setReply(" ممنون. ");
    service().next("POST *", Fault::none().held());
    thread->send();
    // The second call comes while the first is under way and must do nothing; the single request
    // counted below proves it.
    thread->send();
    QTRY_VERIFY(thread->isSending());
    QVERIFY(service().waitFor("POST *"));
    // The new text begins with the one being sent. After the answer only the rest is kept: "
    // ممنون. یه چیز دیگه" without its sent beginning is "یه چیز دیگه".
    thread->setReply(" ممنون. یه چیز دیگه");
    thread->files()->drop({ QVariantMap { { "name", "b.pdf" }, { "bytes", "b" } } });
    QVERIFY(service().release());

    QTRY_COMPARE(thread->messages()->rowCount(), count + 1);
    QCOMPARE(thread->property("reply"), "یه چیز دیگه");
    // Of the two files, a.pdf went out with the request and leaves the list; b.pdf was added later
    // and stays for the next reply.
    QCOMPARE(thread->files()->count(), 1);
    QCOMPARE(thread->files()->files().first().name, "b.pdf");
    const auto requests = service().requests("POST *");
    QCOMPARE(requests.size(), 1);
    QCOMPARE(QString::fromUtf8(requests.first().form().value("message").value), "ممنون.");
    QCOMPARE(requests.first().form().values("attachments[]").size(), 1);
}

void ThreadTest::leavesTheCaretWhereSomebodyWrites()
{
    show(17);
    m_stage->click("reply");
    m_stage->type("ممنون.");
    service().next("POST *", Fault::none().held());
    m_stage->click("sendReply");
    QVERIFY(service().waitFor("POST *"));
    // Typed without another click on the field, so the click on the send button must not have
    // taken the keyboard away for good.
    m_stage->type("یه چیز");
    QVERIFY(service().release());
    QTRY_COMPARE(m_stage->find("reply")->property("text"), "یه چیز");
    // Taking the sent words out of the field changes its text. If that moved the caret to the
    // start, these letters would land before the others.
    m_stage->type(" دیگه");
    QCOMPARE(m_stage->find("reply")->property("text"), "یه چیز دیگه");
}

void ThreadTest::keepsAReplyThatWasNotSent()
{
    const auto thread = open(17);
    QTRY_VERIFY(thread->loading().isLoaded);
    thread->files()->drop({ QVariantMap { { "name", "a.pdf" }, { "bytes", "a" } } });
    // A file without any words isn't sent. A notice appears, and the count of two requests further
    // down leaves no room for one from here.
    thread->send();
    QVERIFY(!m_stage->notice().isEmpty());
    thread->setReply("سلام");
    service().next("POST *", Fault::refused(422, "فعلاً نه."));
    thread->send();
    QTRY_COMPARE(m_stage->notice(), "فعلاً نه.");
    QCOMPARE(thread->property("reply"), "سلام");
    QCOMPARE(thread->files()->count(), 1);

    // The reply was sent, although its answer was lost.
    service().next("POST *", Fault::answerLost());
    thread->send();
    QTRY_VERIFY(!thread->isWritten());
    // The notice is still the one of the refusal before: the thread found its reply at the service
    // and had nothing to report.
    QCOMPARE(m_stage->notice(), "فعلاً نه.");
    QCOMPARE(service().requests("POST *").size(), 2);

    // The answer is lost and the service can't be asked. Sending the same reply again finds it
    // there; a reply that is written anew is sent as another one.
    thread->setReply("ممنون");
    service().next("POST *", Fault::answerLost());
    // Refuses each GET until clearFaults(), so the thread can't find out whether the reply
    // arrived.
    service().next("GET *", Fault::refused(503), StandIn::always);
    thread->send();
    QTRY_COMPARE(m_stage->notice(), lostAnswerToForm().message);
    service().clearFaults();
    // Three POST requests were made so far: one refused and two with a lost answer. In the first
    // round the reply is found at the service and the count stays 3; in the second round the same
    // words are a new reply and make it 4.
    for (const int sent : { 3, 4 }) {
        thread->setReply("ممنون");
        thread->send();
        QTRY_VERIFY(!thread->isWritten());
        QCOMPARE(service().requests("POST *").size(), sent);
    }
}

void ThreadTest::sendsTheSameWordsTwice()
{
    const auto thread = open(17);
    QTRY_VERIFY(thread->loading().isLoaded);
    // The page hasn't loaded the first reply yet.
    service().next("GET /api/v1/tickets/17", Fault::none().held());
    thread->setReply("سلام");
    thread->send();
    QTRY_VERIFY(!thread->isWritten());
    // The second reply never gets to the service, which has the first one with the same words.
    // Since the page hasn't seen that one yet, the thread could take it for the second and drop
    // what the user wrote.
    service().next("POST *", Fault::brokenOff());
    thread->setReply("سلام");
    thread->send();
    QVERIFY(service().waitFor("POST *", 2));
    QTRY_VERIFY(!thread->isSending());
    QCOMPARE(thread->property("reply"), "سلام");
    QVERIFY(service().release());
}

void ThreadTest::showsWhatHappensOnOtherPages()
{
    // Two threads for one ticket, as when its page is open twice. A reply and the closing in one
    // must reach the other, whose own unsent text stays.
    const auto below = open(17);
    const auto above = open(17);
    QTRY_VERIFY(below->loading().isLoaded && above->loading().isLoaded);
    const auto count = below->messages()->rowCount();
    below->setReply("نوشته‌ی نیمه‌کاره");
    above->setReply("سلام");
    above->send();
    QTRY_COMPARE(below->messages()->rowCount(), count + 1);
    above->close();
    QTRY_VERIFY(below->isClosed() && above->isClosed());
    QCOMPARE(below->property("reply"), "نوشته‌ی نیمه‌کاره");
}

void ThreadTest::staysWhileItIsReadAgain()
{
    show(17);
    QVERIFY(m_stage->await("ticketSubject"));
    // Queued only after the subject is there, so that the first reading succeeds and the one by F5
    // fails. The page must then keep its content and show the failure beside it.
    service().next("GET /api/v1/tickets/17", Fault::refused(503));
    m_stage->press(Qt::Key_F5);
    QVERIFY(m_stage->await("تازه‌سازی انجام نشد"));
    QVERIFY(m_stage->find("ticketSubject"));
    m_stage->click("تلاش مجدد");
    QTRY_VERIFY(!m_stage->find("تازه‌سازی انجام نشد"));
}

void ThreadTest::asksBeforeAnAnswerIsLost()
{
    const auto routes = std::make_shared<RouteTable>();
    // Only the path is checked, so both routes can use the same simple page. The table has to be
    // replaced before the router is read and started.
    routes->routes = { { .path = "/", .name = "home", .page = "Core/Error404" },
        { .path = "/tickets", .name = "tickets", .page = "Core/Error404" } };
    m_stage->container.replace(routeTableProvider, routes);
    const auto router = m_stage->container.read(goRouterProvider);
    router->start();
    show(17);
    m_stage->click("reply");
    m_stage->type("سلام");
    m_stage->settle();
    router->go("/tickets");
    // With an unsent reply, go() only brings up the question; the path changes when the user
    // agrees to lose the text.
    QCOMPARE(router->path(), "/");
    m_stage->click("می‌مونم");
    QTRY_VERIFY(!m_stage->find("می‌مونم"));
    QCOMPARE(m_stage->find("reply")->property("text"), "سلام");

    // If the reply is sent while the question is open, the question closes by itself.
    service().next("POST *", Fault::none().held());
    m_stage->click("sendReply");
    QVERIFY(service().waitFor("POST *"));
    router->go("/tickets");
    m_stage->await("رها کن");
    QVERIFY(service().release());
    QTRY_VERIFY(!m_stage->find("رها کن"));
    // Once the reply is sent nothing can be lost, but the user never agreed to leave, so the move
    // is dropped and not made up for.
    QCOMPARE(router->path(), "/");

    m_stage->click("reply");
    m_stage->type("ممنون");
    m_stage->settle();
    router->go("/tickets");
    m_stage->click("رها کن");
    QTRY_COMPARE(router->path(), "/tickets");
}

void ThreadTest::keepsTheNewestMessageInSight()
{
    const auto tickets = m_stage->container.read(ticketControllerProvider);
    const QString words
        = "از دیروز عکس‌ها به کانال نمی‌رسند، ولی متن‌ها می‌رسند. ";
    // Different lengths give messages of different heights, so a position reckoned from an average
    // height would miss the end. Each reply is awaited, which fixes their order.
    for (const int length : { 1, 9, 3, 14, 6 })
        await(tickets->reply({ .ticket = 17, .message = words.repeated(length) }));
    show(17);
    QVERIFY(m_stage->await("reply"));
    auto* messages = m_stage->find("messages");
    // The distance from the end of the newest message to the lower edge of the conversation.
    const auto distance = [&] {
        m_stage->settle();
        QQuickItem* newest = nullptr;
        // Called by name, because Qt has no public C++ class for the list. Place 0 is the newest
        // message, and the item is null when it is too far out of sight to exist.
        QMetaObject::invokeMethod(
            messages, "itemAtIndex", Q_RETURN_ARG(QQuickItem*, newest), Q_ARG(int, 0));
        // Positive while the message ends above the lower edge: at a height of 500 and an end at
        // 488 it is 12. Below the edge it is negative, and -1 also stands for an item that doesn't
        // exist.
        return newest
            ? qRound(messages->height() - newest->mapToItem(messages, { 0, newest->height() }).y())
            : -1;
    };
    QCOMPARE(distance(), 12);
    for (const QSize size : { QSize(420, 800), QSize(420, 500), QSize(1280, 720) }) {
        m_stage->window().resize(size);
        // The window takes a new size only after a while, and measuring before that would test the
        // old one.
        QTRY_COMPARE(m_stage->picture().size(), size);
        QCOMPARE(distance(), 12);
    }
    // Return starts a new line in the reply, so the field may grow and take height from the
    // conversation. The newest message has to move up with the edge.
    m_stage->press(Qt::Key_Return);
    m_stage->press(Qt::Key_Return);
    QCOMPARE(distance(), 12);
    // A user who has scrolled up to older messages stays there.
    messages->setProperty("contentY", messages->property("contentY").toReal() - 300);
    m_stage->settle();
    m_stage->press(Qt::Key_Return);
    // Another line in the reply must not pull the user down. Either the message ends below the
    // edge or its item is gone, and both give a number below zero.
    QVERIFY(distance() < 0);
    m_stage->type(words.repeated(5));
    m_stage->click("sendReply");
    QTRY_COMPARE(m_stage->find("reply")->property("text"), "");
    // Sending one's own reply does lead back to the newest message, even from further up.
    QCOMPARE(distance(), 12);
}

void ThreadTest::copiesWhatWasWritten()
{
    // These emoji are made of several characters, some of them invisible. The clipboard must get
    // each of them back and nothing of the markup added for the typeface.
    const QString text = "مرحلهٔ 1️⃣ 🏳️\u200D🌈";
    auto* words = m_stage->open("Support/LinkedText", { { "html", text } });
    // Emoji that would fall apart are drawn in a typeface of their own.
    QVERIFY(words->property("text").toString().contains("font-family"));
    words->forceActiveFocus();
    m_stage->press(Qt::Key_A, Qt::ControlModifier);
    m_stage->press(Qt::Key_C, Qt::ControlModifier);
    QCOMPARE(QGuiApplication::clipboard()->text(), text);
}

void ThreadTest::opensLinksOfMessages()
{
    const auto tickets = m_stage->container.read(ticketControllerProvider);
    await(tickets->reply({ .ticket = 17, .message = "راهنما: https://a.example/b?c=1&d=2." }));
    show(17);
    QVERIFY(m_stage->await("reply"));
    // Going back from the reply field, the Tab key first reaches the last message.
    const auto hasLink = [&] {
        // An item without this property gives an empty string, so the search just goes on to the
        // next one.
        const auto html = m_stage->window().activeFocusItem()->property("html").toString();
        return html.contains("a.example");
    };
    // Stops after nine steps, so that a link that can't be reached fails the test instead of
    // hanging it.
    for (int i = 0; i < 9 && !hasLink(); ++i)
        m_stage->press(Qt::Key_Backtab);
    QVERIFY(hasLink());
    m_stage->press(Qt::Key_Return);
    // The full stop after the address isn't part of the link, and the & that was escaped for the
    // HTML arrives as a plain one.
    QCOMPARE(m_stage->launcher->opened, QList<QUrl> { QUrl("https://a.example/b?c=1&d=2") });
}

void ThreadTest::opensFilesOfMessages()
{
    show(17);
    // Found by the name that a screen reader would read out, which holds the file's name and size.
    m_stage->click("باز کردن راهنمای اتصال مجدد.pdf، ۲۴۰ کیلوبایت");
    QTRY_COMPARE(m_stage->launcher->opened.size(), 1);
    // The launcher gets a local file, so the attachment was fetched and stored first, under its
    // own name and not empty.
    const QFileInfo file(m_stage->launcher->opened.first().toLocalFile());
    QCOMPARE(file.fileName(), "راهنمای اتصال مجدد.pdf");
    QVERIFY(file.size() > 0);
}

void ThreadTest::isUsedByKeyboard()
{
    show(17);
    QVERIFY(m_stage->await("reply"));
    // The field for a reply has the keyboard when the page opens.
    m_stage->type("سلام");
    m_stage->press(Qt::Key_Return);
    m_stage->type("وصل شد");
    QTRY_COMPARE(m_stage->find("reply")->property("text"), "سلام\nوصل شد");
    // The send button stands one step before the field, so Return now presses it instead of
    // starting a new line.
    m_stage->press(Qt::Key_Backtab);
    m_stage->press(Qt::Key_Return);
    QVERIFY(service().waitFor("POST /api/v1/tickets/17/reply"));
    QTRY_COMPARE(m_stage->find("reply")->property("text"), "");

    const auto reach = [&](const QString& name) {
        // At most 30 steps, and the name is compared once more at the end, so an item that Tab
        // never reaches makes the check fail.
        for (int i = 0; i < 30 && m_stage->window().activeFocusItem()->objectName() != name; ++i)
            m_stage->press(Qt::Key_Tab);
        return m_stage->window().activeFocusItem()->objectName() == name;
    };
    QVERIFY(reach("ticketOptions"));
    m_stage->press(Qt::Key_Return);
    QVERIFY(m_stage->await("closeTicket"));
    // The menu takes the keyboard only once it is open.
    m_stage->settle();
    m_stage->press(Qt::Key_Down);
    m_stage->press(Qt::Key_Return);
    QVERIFY(m_stage->await("platform-unlink-confirm"));
    // Escape answers the question with no. After settling, the missing PATCH request shows that
    // the ticket wasn't closed.
    m_stage->press(Qt::Key_Escape);
    m_stage->settle();
    QVERIFY(service().requests("PATCH *").isEmpty());
    m_stage->click("ticketOptions");
    m_stage->click("closeTicket");
    m_stage->click("platform-unlink-confirm");
    QVERIFY(m_stage->await("closedNotice"));
    // A closed ticket takes no reply and can't be closed again, so both the field and the menu
    // have to go.
    QVERIFY(!m_stage->find("reply") && !m_stage->find("ticketOptions"));
}

void ThreadTest::triesAgain()
{
    // The fault serves one request, so the first reading fails and the one after the click
    // succeeds.
    service().next("GET *", Fault::refused(503));
    show(17);
    m_stage->click("تلاش مجدد");
    QVERIFY(m_stage->await("ticketSubject"));
}

void ThreadTest::saysThatATicketIsGone()
{
    show(404);
    QVERIFY(m_stage->await("تیکت پیدا نشد"));
    // Without a ticket there is nothing to close, so the menu must be missing too.
    QVERIFY(!m_stage->find("ticketOptions"));
}

PALINDORVEX_TEST(ThreadTest)
#include "thread_test.moc"
