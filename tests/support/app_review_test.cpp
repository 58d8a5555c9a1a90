/*
 * Checks which links isAppReviewLink() takes as an invitation to review the program. A table of
 * links runs against one fixed set of two store hosts and a package name, and a second test runs
 * with none of them set.
 */
#include "features/support/app_review.h"
#include "harness/test.h"

using namespace palindorvex;
using namespace palindorvex::support;

class AppReviewTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void knowsItsLinks_data();
    void knowsItsLinks();
    void knowsNoStoreThatNobodyNamed();
};

void AppReviewTest::knowsItsLinks_data()
{
    QTest::addColumn<QString>("link");
    QTest::addColumn<bool>("isReview");
    const auto row
        = [](const char* link, bool isReview) { QTest::newRow(link) << link << isReview; };
    // Spaces around a link don't matter. A link inside the program needs the leading slash and
    // review=1, at any place in the query.
    row(" /profile?review=1 ", true);
    row("/profile?tab=2&review=1", true);
    row("/profile?review=0", false);
    row("/profile", false);
    row("profile?review=1", false);
    row("https://evil.example/profile?review=1", false);
    row("https://bazaar.example", true);
    row("https://WWW.bazaar.example/", true);
    row("https://bazaar.example//", false);
    row("https://bazaar.example/?", false);
    row("https://bazaar.example/app/org.palindorvex/", true);
    row("https://bazaar.example/app/org.other", false);
    row("http://bazaar.example/app/org.palindorvex", false);
    // This host counts only together with the path of the package, while the first one also counts
    // alone.
    row("https://myket.example", false);
    row("https://myket.example/app/org.palindorvex", true);
    row("https://www.myket.example/app/org.palindorvex", false);
}

void AppReviewTest::knowsItsLinks()
{
    QFETCH(QString, link);
    QTEST(isAppReviewLink(link, { "bazaar.example", "myket.example", "org.palindorvex" }),
        "isReview");
}

void AppReviewTest::knowsNoStoreThatNobodyNamed()
{
    QVERIFY(!isAppReviewLink("https:///app/", {}));
    QVERIFY(!isAppReviewLink("https://www./", {}));
    QVERIFY(!isAppReviewLink("https://bazaar.example", {}));
}

PALINDORVEX_TEST(AppReviewTest)
#include "app_review_test.moc"
