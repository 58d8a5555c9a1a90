#include "harness/test.h"
#include "news/desk.h"

using namespace palindorvex;
using namespace palindorvex::news;

/// The question whether the user accepts the terms of news monitoring.
class TermsTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void asksOnlyWhenThereIsSomethingToAccept_data();
    void asksOnlyWhenThereIsSomethingToAccept();
    void acceptsOnlyWhatIsShown_data();
    void acceptsOnlyWhatIsShown();
    void staysOpenAfterAFailure_data();
    void staysOpenAfterAFailure();
    void readsAgainWhatItCouldNotRead();
    void letsGoOfWhoeverWaits();
};

namespace {

constexpr auto acknowledge = "POST /api/v1/news/legal/acknowledge";

}

void TermsTest::asksOnlyWhenThereIsSomethingToAccept_data()
{
    QTest::addColumn<bool>("isKnown");
    QTest::addColumn<QString>("version");
    QTest::addColumn<bool>("isAccepted");
    QTest::addColumn<bool>("asks");
    QTest::newRow("never told") << false << "" << false << false;
    QTest::newRow("no version") << true << "" << false << false;
    QTest::newRow("accepted") << true << "1" << true << false;
    QTest::newRow("due") << true << "1" << false << true;
}

void TermsTest::asksOnlyWhenThereIsSomethingToAccept()
{
    QFETCH(bool, isKnown);
    QFETCH(QString, version);
    QFETCH(bool, isAccepted);
    Stage stage;
    const auto terms = stage.container.read(newsLegalControllerProvider);
    if (isKnown)
        terms->setStatus(NewsLegalStatus { version, true, isAccepted });
    auto answer = terms->ensureAcknowledged();
    QTEST(terms->isAsking(), "asks");
    terms->decline();
    QFETCH(bool, asks);
    QCOMPARE(await(std::move(answer)), !asks);
}

void TermsTest::acceptsOnlyWhatIsShown_data()
{
    QTest::addColumn<Fault>("fault");
    QTest::newRow("refused for newer ones") << Fault::none();
    const Json other { { "version", "other" }, { "accepted", true } };
    QTest::newRow("others were accepted")
        << Fault::answered(Json { { "status", true }, { "data", other } });
    QTest::newRow("not accepted at all") << Fault::answered(
        Json { { "status", true }, { "data", { { "version", "old" }, { "accepted", false } } } });
}

void TermsTest::acceptsOnlyWhatIsShown()
{
    QFETCH(Fault, fault);
    Desk desk(false);
    auto* terms = desk.news->terms();
    const auto newest = terms->version();
    terms->setStatus(NewsLegalStatus { "old", true, false });
    auto waiting = terms->ensureAcknowledged();

    desk.service().next(acknowledge, fault);
    desk.acceptTerms();
    QVERIFY(terms->isAsking() && !terms->isTicked());
    QCOMPARE(terms->version(), newest);
    QVERIFY(terms->error().startsWith("شرایط کوروان تغییر کرده است."));

    desk.acceptTerms();
    QVERIFY(await(std::move(waiting)));
    QCOMPARE(desk.sent(acknowledge),
        (Json { { "version", toJsonString(newest) }, { "accepted", true } }));
}

void TermsTest::staysOpenAfterAFailure_data()
{
    QTest::addColumn<Fault>("fault");
    QTest::addColumn<QString>("error");
    QTest::addColumn<bool>("isTicked");
    QTest::newRow("refused") << Fault::refused(422, "بعداً") << "بعداً" << false;
    QTest::newRow("not heard") << Fault::brokenOff() << "اتصال برقرار نشد؛ دوباره امتحان کن."
                               << false;
    QTest::newRow("unreadable") << Fault::answered({ { "status", "yes" } })
                                << "ثبت تأیید انجام نشد. دوباره تلاش کنید." << true;
}

void TermsTest::staysOpenAfterAFailure()
{
    QFETCH(Fault, fault);
    Desk desk(false);
    auto* terms = desk.news->terms();
    auto waiting = terms->ensureAcknowledged();
    desk.service().next(acknowledge, fault);
    desk.acceptTerms();
    QTEST(terms->error(), "error");
    QTEST(terms->isTicked(), "isTicked");
    QVERIFY(terms->isAsking() && !terms->isSaving());
    // If the answer is lost, the service is asked whether the terms are accepted.
    desk.service().next(acknowledge, Fault::answerLost());
    desk.acceptTerms();
    QVERIFY(await(std::move(waiting)) && terms->error().isEmpty());
}

void TermsTest::readsAgainWhatItCouldNotRead()
{
    Desk desk(false);
    auto* terms = desk.news->terms();
    terms->setStatus(NewsLegalStatus { "old", true, false });
    auto waiting = terms->ensureAcknowledged();
    desk.service().next("GET /api/v1/news/legal", Fault::refused(503));
    desk.acceptTerms();
    QCOMPARE(terms->version(), "old");
    // Trying again reads the new terms, and doesn't accept the old ones.
    desk.acceptTerms();
    QVERIFY(terms->version() != "old" && terms->isAsking());
    QCOMPARE(desk.service().requests(acknowledge).size(), 1);
    desk.acceptTerms();
    QVERIFY(await(std::move(waiting)));
}

void TermsTest::letsGoOfWhoeverWaits()
{
    Desk desk(false);
    auto* page = desk.news.get();
    auto switching = page->toggle(33, true);
    QVERIFY(page->terms()->isAsking());
    desk.news.reset();
    QCOMPARE(await(std::move(switching)), Outcome());
    QVERIFY(desk.service().requests("POST *").isEmpty());
}

PALINDORVEX_TEST(TermsTest)
#include "terms_test.moc"
