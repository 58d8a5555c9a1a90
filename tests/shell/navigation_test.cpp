/*
 * Checks the rules of navigation without opening a window: which destination a path belongs to,
 * which layout a width gets, and that destinations and links lead where they should. The tables of
 * paths and widths are run row by row against Navigation and destinationOf. The destinations are
 * compared with the application's own routes, so a renamed route shows up here.
 */
#include "features/shell/navigation.h"

#include "config/build_settings.h"
#include "features/shell/social_links.h"
#include "harness/stage.h"
#include "harness/test.h"
#include "main/routes.h"

using namespace palindorvex;
using shell::Navigation;

class NavigationTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void findsThePlaceOfEveryPage_data();
    void findsThePlaceOfEveryPage();
    void followsTheWindowsWidth_data();
    void followsTheWindowsWidth();
    void leadsToPagesThatExist();
    void leadsToNoStranger();
};

void NavigationTest::findsThePlaceOfEveryPage_data()
{
    QTest::addColumn<QString>("path");
    QTest::addColumn<QString>("destination");
    QTest::addColumn<bool>("isBehindMore");
    QTest::addColumn<bool>("hidesBottomBar");
    QTest::newRow("home") << "/"
                          << "/" << false << false;
    // This path is a destination of its own and wins over "/messages", to which "/messages/42"
    // belongs.
    QTest::newRow("a new message") << "/messages/send"
                                   << "/messages/send" << false << false;
    QTest::newRow("a sent message") << "/messages/42"
                                    << "/messages" << true << false;
    // Paths are compared by whole segments, so a shared beginning is not enough. An empty
    // destination means none.
    QTest::newRow("a path that only begins alike") << "/messagesX"
                                                   << "" << false << false;
    QTest::newRow("the rooms") << "/chat-rooms"
                               << "/chat-rooms" << false << false;
    QTest::newRow("a conversation") << "/chat-rooms/7"
                                    << "/chat-rooms" << false << true;
    // Has the same destination as "/tickets" but hides the bar, which the list itself doesn't.
    QTest::newRow("a ticket's files") << "/tickets/15/files"
                                      << "/tickets" << true << true;
    QTest::newRow("the tickets") << "/tickets"
                                 << "/tickets" << true << false;
    QTest::newRow("a page outside the navigation") << "/profile"
                                                   << "" << false << false;
}

void NavigationTest::findsThePlaceOfEveryPage()
{
    QFETCH(QString, path);
    QFETCH(QString, destination);
    QFETCH(bool, isBehindMore);
    QFETCH(bool, hidesBottomBar);
    const Navigation navigation;
    QCOMPARE(destinationOf(path, appRoutes().destinations), destination);
    // Takes the destination, whereas the bottom bar depends on the full path.
    QCOMPARE(navigation.isBehindMore(destination), isBehindMore);
    QCOMPARE(navigation.hidesBottomBar(path), hidesBottomBar);
}

void NavigationTest::followsTheWindowsWidth_data()
{
    QTest::addColumn<qreal>("width");
    QTest::addColumn<int>("layout");
    // The limits belong to the wider layout: 1024 gets the sidebar and 600 the rail. Widths are
    // fractional, so 1023.9 must not be rounded up.
    QTest::newRow("wide") << 1024.0 << int(Navigation::Sidebar);
    QTest::newRow("nearly wide") << 1023.9 << int(Navigation::Rail);
    QTest::newRow("middling") << 600.0 << int(Navigation::Rail);
    QTest::newRow("narrow") << 599.9 << int(Navigation::BottomBar);
}

void NavigationTest::followsTheWindowsWidth()
{
    QFETCH(qreal, width);
    QFETCH(int, layout);
    QCOMPARE(int(Navigation().layoutFor(width)), layout);
}

void NavigationTest::leadsToPagesThatExist()
{
    // Kept in a variable, because the iterators found below point into it.
    const auto routes = appRoutes().routes;
    for (const auto& destination : shell::appDestinations()) {
        const auto route = std::ranges::find(routes, destination.name, &Route::name);
        // Returns on a missing route, before the end iterator could be dereferenced.
        QVERIFY2(route != routes.end(), qPrintable(destination.name));
        QCOMPARE(route->path, destination.path);
    }
}

void NavigationTest::leadsToNoStranger()
{
    const auto links = shell::SocialLinks().all();
    // The loop would pass without checking anything if the list were empty.
    QVERIFY(!links.isEmpty());
    // This build has no addresses for pages on other networks, so all
    // links lead to the product's own site.
    for (const auto& link : links)
        QCOMPARE(link.url, BuildSettings::siteUrl());
}

PALINDORVEX_TEST(NavigationTest)
#include "navigation_test.moc"
