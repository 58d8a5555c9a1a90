#include "core/router/router.h"
#include "harness/stage.h"
#include "harness/test.h"

using namespace palindorvex;

namespace {

RouteTable sampleRoutes()
{
    const auto withNumber = [](const RouteMatch& match) -> std::optional<QVariantMap> {
        bool isNumber = false;
        const int id = match.parameters["id"].toInt(&isNumber);
        return isNumber ? std::optional(QVariantMap { { "id", id } }) : std::nullopt;
    };
    const auto withTab = [](const RouteMatch& match) {
        return std::optional(QVariantMap { { "tab", match.query.queryItemValue("tab") } });
    };
    return {
        .frame = "Frame",
        .routes = {
            { .path = "/loading", .page = "Loading", .isPublic = true },
            { .path = "/auth", .name = "auth", .page = "Auth", .isPublic = true },
            { .path = "/terms", .name = "terms", .page = "Terms", .isPublic = true },
            { .path = "/", .name = "dashboard", .page = "Dashboard" },
            { .path = "/profile", .name = "profile", .page = "Profile", .arguments = withTab },
            { .path = "/messages/send", .name = "send", .page = "Send" },
            { .path = "/messages", .name = "messages", .page = "Messages" },
            { .path = "/messages/:id", .name = "message", .parent = "/messages", .page = "Message",
                .arguments = withNumber },
            { .path = "/platforms", .name = "platforms", .page = "Platforms" },
            { .path = "/platforms/telegram", .name = "telegram", .page = "Telegram",
                .redirect = [] { return std::optional<QString>("/platforms"); } },
        },
        .destinations = { "/", "/messages/send", "/messages", "/platforms" },
    };
}

/// The names of the open pages' files, the lowest page first.
QStringList openPages(const PageModel& model)
{
    QStringList pages;
    for (int row = 0; row < model.rowCount(); ++row) {
        const auto index = model.index(row);
        if (model.data(index, PageModel::OpenRole).toBool())
            pages.append(model.data(index, PageModel::SourceRole).toUrl().fileName().chopped(4));
    }
    return pages;
}

QVariantMap topArguments(const PageModel& model)
{
    return model.data(model.index(model.rowCount() - 1), PageModel::ArgumentsRole).toMap();
}

}

class RouterTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void leadsEverybodyWhereTheyMayGo_data();
    void leadsEverybodyWhereTheyMayGo();
    void returnsOnlyIntoTheApplication_data();
    void returnsOnlyIntoTheApplication();
    void followsTheSession();
    void opensThePagesOfALocation_data();
    void opensThePagesOfALocation();
    void keepsAPageAndTellsItsNewQuery();
    void takesLargeIdsFromQml();
    void goesBack();
    void remembersTheLastLocations();
};

void RouterTest::leadsEverybodyWhereTheyMayGo_data()
{
    QTest::addColumn<bool>("isStarting");
    QTest::addColumn<bool>("isSignedIn");
    QTest::addColumn<QString>("location");
    QTest::addColumn<QString>("target");

    const QString stays;
    QTest::newRow("starting") << true << false << "/messages/42"
                              << "/loading?from=%2Fmessages%2F42";
    QTest::newRow("starting with a query") << true << true << "/news?a=1&b=2"
                                           << "/loading?from=%2Fnews%3Fa%3D1%26b%3D2";
    QTest::newRow("starting at home") << true << false << "/"
                                      << "/loading";
    QTest::newRow("still loading") << true << false << "/loading?from=%2Fnews" << stays;
    QTest::newRow("started, signed in") << false << true << "/loading?from=%2Fmessages%2F42"
                                        << "/messages/42";
    QTest::newRow("started, signed out") << false << false << "/loading?from=%2Fmessages%2F42"
                                         << "/auth?from=%2Fmessages%2F42";
    QTest::newRow("started for a public page") << false << false << "/loading?from=%2Fterms"
                                               << "/terms";
    QTest::newRow("started at home, signed out") << false << false << "/loading"
                                                 << "/auth";
    QTest::newRow("signed in at the sign-in") << false << true << "/auth?from=%2Fnews%3Fa%3D1"
                                              << "/news?a=1";
    QTest::newRow("signed in without a way back") << false << true << "/auth"
                                                  << "/";
    QTest::newRow("signed in anywhere") << false << true << "/messages" << stays;
    QTest::newRow("signed out at a public page") << false << false << "/privacy" << stays;
    QTest::newRow("signed out at home") << false << false << "/"
                                        << "/auth";
    QTest::newRow("signed out elsewhere") << false << false << "/messages/42"
                                          << "/auth?from=%2Fmessages%2F42";
    QTest::newRow("a way back to a strange site")
        << false << true << "/auth?from=https%3A%2F%2Fevil.example"
        << "/";
}

void RouterTest::leadsEverybodyWhereTheyMayGo()
{
    QFETCH(bool, isStarting);
    QFETCH(bool, isSignedIn);
    QFETCH(QString, location);
    QFETCH(QString, target);
    const QUrl url(location);
    QCOMPARE(appRedirect(isStarting, url.path(), isSignedIn, url).value_or(QString()), target);
}

void RouterTest::returnsOnlyIntoTheApplication_data()
{
    QTest::addColumn<QString>("from");
    QTest::addColumn<bool>("isSafe");
    QTest::newRow("a page with its query") << "/messages/42?tab=files" << true;
    QTest::newRow("home") << "/" << false;
    QTest::newRow("home with a query") << "/?a=1" << false;
    QTest::newRow("the sign-in") << "/auth?from=%2Fnews" << false;
    QTest::newRow("the loading page") << "/loading" << false;
    QTest::newRow("another host") << "//evil.example/news" << false;
    QTest::newRow("a full address") << "https://evil.example" << false;
    QTest::newRow("a backslash") << "/\\evil.example" << false;
    QTest::newRow("nothing") << "" << false;
}

void RouterTest::returnsOnlyIntoTheApplication()
{
    QFETCH(QString, from);
    QFETCH(bool, isSafe);
    QCOMPARE(safeFrom(from).has_value(), isSafe);
}

void RouterTest::followsTheSession()
{
    const auto session = std::make_shared<AuthState>();
    Router router(sampleRoutes(), session);
    router.go("/messages/42");
    QCOMPARE(openPages(*router.rootPages()), QStringList());

    router.start();
    QCOMPARE(router.location(), "/auth?from=%2Fmessages%2F42");
    QCOMPARE(openPages(*router.rootPages()), QStringList { "Auth" });

    session->setSignedIn("7");
    QTRY_COMPARE(router.location(), "/messages/42");
    QCOMPARE(openPages(*router.rootPages()), QStringList { "Frame" });

    session->setSignedOut();
    QTRY_COMPARE(router.path(), "/auth");
    QCOMPARE(openPages(*router.framePages()), QStringList());

    // The same user returns to the page after the next sign-in; another one begins at the home
    // page.
    session->setSignedIn("7");
    QTRY_COMPARE(router.location(), "/messages/42");
    session->setSignedOut();
    QTRY_COMPARE(router.path(), "/auth");
    session->setSignedIn("8");
    QTRY_COMPARE(router.location(), "/");
}

void RouterTest::opensThePagesOfALocation_data()
{
    QTest::addColumn<QString>("location");
    QTest::addColumn<QStringList>("pages");
    QTest::addColumn<bool>("isInFrame");
    QTest::newRow("a page") << "/messages" << QStringList { "Messages" } << true;
    QTest::newRow("a page over its parent")
        << "/messages/42" << QStringList { "Messages", "Message" } << true;
    QTest::newRow("a word that is no id") << "/messages/send" << QStringList { "Send" } << true;
    QTest::newRow("an id that is no number")
        << "/messages/abc" << QStringList { "Messages", "Error404" } << true;
    QTest::newRow("a forbidden page")
        << "/platforms/telegram" << QStringList { "Platforms" } << true;
    QTest::newRow("a location that leads nowhere")
        << "/nowhere" << QStringList { "Error404" } << false;
}

void RouterTest::opensThePagesOfALocation()
{
    QFETCH(QString, location);
    QFETCH(QStringList, pages);
    QFETCH(bool, isInFrame);
    const auto session = std::make_shared<AuthState>();
    session->setSignedIn();
    Router router(sampleRoutes(), session);
    router.start();

    router.go(location);

    QCOMPARE(router.isInFrame(), isInFrame);
    QCOMPARE(openPages(isInFrame ? *router.framePages() : *router.rootPages()), pages);
}

void RouterTest::keepsAPageAndTellsItsNewQuery()
{
    const auto session = std::make_shared<AuthState>();
    session->setSignedIn();
    Router router(sampleRoutes(), session);
    router.start();
    router.goNamed("profile");
    const auto* pages = router.framePages();
    const auto profile = [pages] { return pages->index(pages->rowCount() - 1); };
    const auto id = profile().data(PageModel::IdRole);

    router.goNamed("profile", { { "tab", "devices" } });

    QCOMPARE(router.location(), "/profile?tab=devices");
    QCOMPARE(profile().data(PageModel::IdRole), id);
    QCOMPARE(topArguments(*pages)["tab"], "devices");
}

void RouterTest::takesLargeIdsFromQml()
{
    const auto session = std::make_shared<AuthState>();
    session->setSignedIn();
    Router router(sampleRoutes(), session);
    router.start();
    // QML gives a number above 32 bits as a floating-point number.
    router.goNamed("profile", { { "id", 9'000'000'000.0 } });
    QCOMPARE(router.location(), "/profile?id=9000000000");
}

void RouterTest::goesBack()
{
    const auto session = std::make_shared<AuthState>();
    session->setSignedIn();
    Router router(sampleRoutes(), session);
    const auto backFrom = [&router](const QString& location) {
        router.go(location);
        router.goBack();
        return router.location();
    };

    // Without a history, a page goes back to its list, and a list to the home page.
    router.go("/messages/send");
    router.start();
    router.goBack();
    QCOMPARE(router.location(), "/");
    router.goBack();
    QCOMPARE(router.location(), "/");
    QVERIFY(!router.hasWayBack());

    router.go("/platforms");
    QVERIFY(router.hasWayBack());
    QCOMPARE(backFrom("/profile?tab=devices"), "/platforms");
    QCOMPARE(backFrom("/messages/42"), "/messages");

    // The page of the message was closed, so the way back doesn't lead to it.
    router.goBack();
    QCOMPARE(router.location(), "/platforms");
    router.go("/messages");

    router.push("/profile");
    QCOMPARE(openPages(*router.framePages()), QStringList({ "Messages", "Profile" }));
    router.goBack();
    QCOMPARE(openPages(*router.framePages()), QStringList { "Messages" });
}

void RouterTest::remembersTheLastLocations()
{
    NavHistory history;
    for (const auto* location : { "/a", "/b", "/b", "/a" })
        history.visit(location);
    // The second "/a" counted as going back.
    QCOMPARE(history.locations(), QStringList { "/a" });
    QVERIFY(!history.back());
    QCOMPARE(history.locations(), QStringList { "/a" });

    for (int number = 1; number <= 31; ++number)
        history.visit("/" + QString::number(number));
    QCOMPARE(history.locations().size(), 30);
    QCOMPARE(history.locations().first(), "/2");
    QCOMPARE(history.back().value(), "/30");
}

PALINDORVEX_TEST(RouterTest)
#include "router_test.moc"
