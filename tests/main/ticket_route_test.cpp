#include "application.h"
#include "harness/test.h"

using namespace palindorvex;

/// Tests the way from the list of tickets to one of them, and back.
class TicketRouteTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void leadsToATicketAndBack();
    void knowsOnlyNumbers();
};

void TicketRouteTest::leadsToATicketAndBack()
{
    Stage stage;
    stage.signIn();
    openApplication(stage, "/tickets");
    stage.click("newTicket");
    stage.click("subject");
    stage.type("نیمه‌کاره");
    stage.click("cancelTicket");
    stage.click("ticket:17");
    QVERIFY(stage.await("ticketSubject"));
    stage.click("reply");
    stage.type("سلام");
    stage.click("sendReply");
    QVERIFY(stage.service.waitFor("POST /api/v1/tickets/17/reply"));
    QTRY_COMPARE(stage.find("reply")->property("text"), "");
    stage.settle();
    stage.click("back");
    stage.click("newTicket");
    QVERIFY(stage.await("subject"));
    QCOMPARE(stage.find("subject")->property("text"), "نیمه‌کاره");
}

void TicketRouteTest::knowsOnlyNumbers()
{
    Stage stage;
    stage.signIn();
    openApplication(stage, "/tickets/new");
    QVERIFY(stage.await("اوه! صفحه‌ای که دنبالش بودی پیدا نشد"));
}

PALINDORVEX_TEST(TicketRouteTest)
#include "ticket_route_test.moc"
