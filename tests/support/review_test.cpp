/*
 * Tests the user's review from the card down to the requests it sends. Some tests click and type
 * on the card, others call AppReviewController directly, and both work against the service of the
 * same stage. Faults are queued with next() before the action that should meet them; a held answer
 * waits for release(), which lets a test put two events in a chosen order. Results arrive later,
 * so they are awaited with the QTRY macros or waitFor().
 */
#include "core/startup/logout.h"
#include "features/support/review/app_review_controller.h"
#include "harness/short_pauses.h"
#include "harness/stage.h"
#include "harness/test.h"

using namespace palindorvex;
using namespace palindorvex::support;

namespace {

// Names the one request that reads the user's review, so that a fault or a count for it isn't used
// up by other GET requests.
constexpr auto own = "GET /api/v1/comments/my";

}

/// The user's review of this program.
class ReviewTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void init();
    void cleanup();

    void isWrittenChangedAndRemoved();
    void triesAgain();
    void keepsWhatWasRefused();
    void findsAReviewWhoseAnswerWasLost();
    void keepsTheNewestOfTwoChanges();
    void waitsForWhatTheLastPageSent();
    void leavesNothingToTheNextUser();

private:
    StandIn& service() { return m_stage->service; }
    void open() { m_stage->open("Support/AppReviewCard"); }
    QString textOf(const QString& name)
    {
        // The item is used unchecked, so ask only for names that are sure to appear.
        return m_stage->await(name)->property("text").toString();
    }

    std::unique_ptr<Stage> m_stage;
    std::shared_ptr<AppReviewController> m_review;
};

void ReviewTest::init()
{
    m_stage = std::make_unique<Stage>();
    m_stage->signIn();
    // Read after signing in, from the same container that the card uses, so a test can watch the
    // controller while it clicks on the card.
    m_review = m_stage->container.read(appReviewProvider);
}

void ReviewTest::cleanup()
{
    // The controller came from the stage's container, so this reference is given up before the
    // stage goes.
    m_review.reset();
    m_stage.reset();
}

void ReviewTest::isWrittenChangedAndRemoved()
{
    open();
    QCOMPARE(textOf("submitReview"), "ثبت نظر");
    m_stage->click("reviewName");
    m_stage->type(" نرگس ");
    m_stage->click("submitReview");
    // With a name but no text, the form answers with a notice and sends nothing.
    QTRY_COMPARE(m_stage->notice(), "نام نمایشی و نظرت رو بنویس.");
    QVERIFY(service().requests("POST *").isEmpty());
    m_stage->click("reviewBody");
    m_stage->type("عالیه");
    m_stage->click("star:4");
    m_stage->click("submitReview");
    QVERIFY(m_stage->await("reviewStatus"));
    // The name was typed with a space on both sides and is sent without them; the click on star:4
    // becomes the rating 4.
    QCOMPARE(service().requests("POST *").last().json(),
        Json({ { "name", "نرگس" }, { "body", "عالیه" }, { "rating", 4 } }));

    // When the card opens again, it shows the review that the service has.
    open();
    QCOMPARE(textOf("reviewBody"), "عالیه");
    m_stage->click("star:1");
    m_stage->click("submitReview");
    QVERIFY(service().waitFor("PATCH /api/v1/comments/71"));
    QTRY_COMPARE(m_review->review().rating, 1);
    m_stage->click("removeReview");
    QTRY_VERIFY(!m_stage->find("reviewStatus"));
    // Removing deletes the review at the service but leaves its text in the form, ready to be sent
    // as a new one.
    QCOMPARE(textOf("reviewBody"), "عالیه");
    QCOMPARE(textOf("submitReview"), "ثبت نظر");
}

void ReviewTest::triesAgain()
{
    // Queued before the card opens, since its first reading has to fail. The fault serves once, so
    // the retry gets through.
    service().next(own, Fault::refused(503));
    open();
    QVERIFY(m_stage->await("نظرت دریافت نشد"));
    QVERIFY(!m_stage->find("submitReview"));
    m_stage->click("تلاش مجدد");
    QVERIFY(m_stage->await("submitReview"));
}

void ReviewTest::keepsWhatWasRefused()
{
    m_review->open();
    QTRY_VERIFY(m_review->loading().isLoaded);
    service().next("POST *", Fault::declined("فعلاً نه."));
    m_review->submit("الف", "ب", 5);
    QTRY_COMPARE(m_stage->notice(), "فعلاً نه.");
    // An id is there only when the service has the review, so a refusal must leave it empty.
    QVERIFY(!m_review->review().id);
}

void ReviewTest::findsAReviewWhoseAnswerWasLost()
{
    m_review->open();
    QTRY_VERIFY(m_review->loading().isLoaded);
    service().next("POST *", Fault::answerLost());
    m_review->submit("الف", "ب", 5);
    // The answer with the id was lost, so the controller can know the id only by asking the
    // service again.
    QTRY_VERIFY(m_review->review().id);
    QTRY_COMPARE(m_stage->notice(), "نظرت ثبت شد.");

    // The answer is lost and the service can't be asked. The user writes another text, and still
    // has only one review.
    m_review->remove();
    QTRY_VERIFY(!m_review->review().id);
    service().next("POST *", Fault::answerLost());
    service().next("GET *", Fault::refused(503));
    m_review->submit("الف", "ب", 5);
    QTRY_COMPARE(m_stage->notice(), lostAnswerToForm().message);
    m_review->submit("الف", "پ", 5);
    QTRY_COMPARE(m_review->review().body, "پ");

    service().next("DELETE *", Fault::brokenOff());
    m_review->remove();
    // The request is awaited first. Otherwise isSubmitting() could be false because the removal
    // hasn't begun, not because it has ended.
    QVERIFY(service().waitFor("DELETE *"));
    QTRY_VERIFY(!m_review->isSubmitting());
    QVERIFY(m_review->review().id && m_stage->notice() != "نظرت حذف شد.");
}

void ReviewTest::keepsTheNewestOfTwoChanges()
{
    const ShortPauses shortPauses;
    m_review->open();
    QTRY_VERIFY(m_review->loading().isLoaded);
    m_review->submit("الف", "ب", 5);
    QTRY_VERIFY(m_review->review().id);
    // The answer to this change is lost. The program looks for it later, and gets the review as it
    // was at this moment.
    service().next("PATCH *", Fault::answerLost());
    // The reading that should settle the lost change fails too, so the user gets the notice about
    // a lost answer and a later reading is needed.
    service().next(own, Fault::refused(500));
    m_review->submit("الف", "پ", 5);
    QTRY_COMPARE(m_stage->notice(), lostAnswerToForm().message);
    // This copy is taken while the service has the second text. It is given out only after the
    // third text is stored, and is out of date by then.
    const Json then { { "message", "" }, { "data", service().data("/api/v1/comments/my") } };
    service().next(own, Fault::answered(then).held());
    // From here on the count starts at zero: the held reading is the first, and the one awaited
    // after release() is the second.
    service().forgetRequests();
    QVERIFY(service().waitFor(own));

    m_review->submit("الف", "ت", 5);
    QTRY_COMPARE(m_review->review().body, "ت");
    service().release();
    QVERIFY(service().waitFor(own, 2));
    QTRY_VERIFY(!m_review->loading().isRunning);
    // Had the controller taken over the held answer, the body would be back at the second text.
    QCOMPARE(m_review->review().body, "ت");
}

void ReviewTest::waitsForWhatTheLastPageSent()
{
    m_review->open();
    QTRY_VERIFY(m_review->loading().isLoaded);
    // The request reaches the service and succeeds, but its answer stays away until release().
    service().next("POST *", Fault::none().held());
    m_review->submit("الف", "ب", 5);
    QVERIFY(service().waitFor("POST *"));
    open();
    m_stage->settle();
    // While the earlier review is still on its way, the card must not offer the form, or the user
    // could send a second one.
    QVERIFY(!m_stage->find("submitReview"));
    service().release();
    QCOMPARE(textOf("reviewName"), "الف");
}

void ReviewTest::leavesNothingToTheNextUser()
{
    m_review->open();
    QTRY_VERIFY(m_review->loading().isLoaded);
    m_review->submit("الف", "ب", 5);
    QTRY_VERIFY(m_review->review().id);
    service().next(own, Fault::none().held());
    m_review->open();
    // The first open() made one reading, so the held one is the second.
    QVERIFY(service().waitFor(own, 2));
    await(m_stage->container.read(logoutProvider)->run());
    service().release();
    // Nothing should happen after the late answer, so there is no condition to wait for; a short
    // pause gives a wrong change the time to show.
    QTest::qWait(50);
    QVERIFY(!m_review->review().id && !m_review->loading().isLoaded);
}

PALINDORVEX_TEST(ReviewTest)
#include "review_test.moc"
