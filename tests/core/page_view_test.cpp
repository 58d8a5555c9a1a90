/*
 * Checks what a view of stacked pages shows while its list of pages changes: where a new page
 * starts, when a covered one is made, and that something can be seen throughout. The tests give
 * entries to a `PageModel` that the view is opened with, and then look at the view's child items,
 * their opacity, place and content. Some checks stand directly after `show()`, before events are
 * handled, and see the start of a change; the `QTRY` checks wait for its end.
 */
#include "core/design/theme.h"
#include "core/router/router.h"
#include "harness/stage.h"
#include "harness/test.h"

using namespace palindorvex;

namespace {

/// The pages that the view holds, the lowest first.
QList<QQuickItem*> pagesOf(QQuickItem* view)
{
    auto pages = view->childItems();
    // A property that an item doesn't have reads as an invalid variant, so other children of the
    // view drop out here.
    pages.removeIf([](const QQuickItem* item) { return !item->property("pageId").isValid(); });
    return pages;
}

/// The item that the page shows; null until it is made.
QQuickItem* contentOf(const QQuickItem* page)
{
    for (const auto* child : page->childItems()) {
        // A child without an `item`, or with one that is not made yet, gives null here, and the
        // search goes on.
        if (auto* content = child->property("item").value<QQuickItem*>())
            return content;
    }
    return nullptr;
}

bool isMade(const QQuickItem* page) { return contentOf(page); }

// Maps the page's top left corner to its parent, so that a shift or a scale made by a transform
// counts too, which `x` and `y` alone would miss.
QPointF placeOf(const QQuickItem* page) { return page->mapToItem(page->parentItem(), QPointF()); }

}

class PageViewTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void movesPagesInAndOut_data();
    void movesPagesInAndOut();
    void makesACoveredPageOnlyWhenItIsSeen();
    void keepsUpWithAHastyUser_data();
    void keepsUpWithAHastyUser();
    void looksTheSameWhileItIsLeft();
};

void PageViewTest::movesPagesInAndOut_data()
{
    QTest::addColumn<PageTransition>("transition");
    QTest::addColumn<bool>("reducedMotion");
    // Where the top left corner of the new page stands at first, in a view of 1000 by 600. A fade
    // starts 9 below its place, a slide 80 to the left, a slide up 24 below.
    QTest::addColumn<QPointF>("from");
    // The window reads from right to left, so a page that slides in comes from the left.
    QTest::newRow("fade") << PageTransitions::Fade << false << QPointF(0, 0.015 * 600);
    QTest::newRow("slide") << PageTransitions::Slide << false << QPointF(-0.08 * 1000, 0);
    QTest::newRow("slide up") << PageTransitions::SlideUp << false << QPointF(0, 0.04 * 600);
    // A page that is scaled to 0.97 around its middle loses 1.5 percent on each side, so its
    // corner stands 15 to the right and 9 down.
    QTest::newRow("scale") << PageTransitions::Scale << false << QPointF(0.015 * 1000, 0.015 * 600);
    // Starts from the same place as the slide with motion. The difference shows in the number of
    // steps, which is compared at the end.
    QTest::newRow("without motion") << PageTransitions::Slide << true << QPointF(-0.08 * 1000, 0);
}

void PageViewTest::movesPagesInAndOut()
{
    QFETCH(PageTransition, transition);
    QFETCH(bool, reducedMotion);
    QFETCH(QPointF, from);
    Stage stage;
    stage.container.read(themeProvider)->setReducedMotion(reducedMotion);
    PageModel pages;
    const QUrl source("qrc:/qt/qml/Palindorvex/Core/Error404.qml");
    pages.show({ { "first", source } });
    auto* view
        = stage.open("Core/PageView", { { "pages", QVariant::fromValue(&pages) } }, { 1000, 600 });

    int firstSteps = 0;
    // Counts the changes of opacity: one at most means that the page was simply there, while a
    // fade would make many.
    connect(pagesOf(view).first(), &QQuickItem::opacityChanged, this, [&] { ++firstSteps; });
    QTRY_COMPARE(pagesOf(view).first()->opacity(), 1.0);
    // There is nothing that the first page could fade in over.
    QVERIFY(firstSteps <= 1);

    pages.show({ { "second", source, {}, transition } });
    // No events have been handled since `show()`, so the second page is still at the very start of
    // its way.
    QCOMPARE(pagesOf(view).size(), 2);
    auto* second = pagesOf(view).last();
    QCOMPARE(placeOf(second), from);
    QCOMPARE(second->opacity(), 0.0);
    int steps = 0;
    // Connected after the opacity was found to be 0, so only the way up to 1 is counted.
    connect(second, &QQuickItem::opacityChanged, this, [&steps] { ++steps; });

    // The first page is removed once the second one covers it.
    QTRY_COMPARE(pagesOf(view), QList { second });
    QCOMPARE(placeOf(second), QPointF());
    QCOMPARE(second->opacity(), 1.0);
    // Without motion the opacity jumps from 0 to 1 in a single step. With motion it has to take
    // more than one.
    QCOMPARE(steps == 1, reducedMotion);
}

void PageViewTest::makesACoveredPageOnlyWhenItIsSeen()
{
    Stage stage;
    PageModel pages;
    const QUrl source("qrc:/qt/qml/Palindorvex/Core/Error404.qml");
    const PageEntry list { "list", source, {}, PageTransitions::Fade };
    const PageEntry detail { "detail", source, {}, PageTransitions::Scale };
    pages.show({ list, detail });
    auto* view = stage.open("Core/PageView", { { "pages", QVariant::fromValue(&pages) } });
    QCOMPARE(pagesOf(view).size(), 2);
    QTRY_COMPARE(pagesOf(view).last()->opacity(), 1.0);
    // The upper page has come to rest, and still nothing was spent on the one that it hides.
    QVERIFY(!isMade(pagesOf(view).first()));

    // The entry has the same key as before, so this uncovers the lower page. Its content has to be
    // there by the time the upper page is gone, or the view would be empty for a moment.
    pages.show({ list });
    QTRY_COMPARE(pagesOf(view).size(), 1);
    QVERIFY(isMade(pagesOf(view).first()));
    QTRY_COMPARE(pagesOf(view).first()->opacity(), 1.0);
}

void PageViewTest::keepsUpWithAHastyUser_data()
{
    // The pages that are opened one after the other, each while the one before it is still being
    // made.
    QTest::addColumn<QList<QStringList>>("way");
    // Whether the page on top at the end has to be the very item that was there at the start, and
    // not a second one made for the same key.
    QTest::addColumn<bool>("isBackWhereItBegan");
    QTest::newRow("on to another page") << QList<QStringList> { { "b" }, { "c" } } << false;
    QTest::newRow("back at once") << QList<QStringList> { { "b" }, { "a" } } << true;
    QTest::newRow("another one over it")
        << QList<QStringList> { { "a", "b" }, { "a", "b", "c" } } << false;
    QTest::newRow("over it and back")
        << QList<QStringList> { { "a", "b" }, { "a", "b", "c" }, { "a" } } << true;
    QTest::newRow("to and fro") << QList<QStringList> { { "b" }, { "a" }, { "b" }, { "a" } }
                                << true;
}

void PageViewTest::keepsUpWithAHastyUser()
{
    QFETCH(QList<QStringList>, way);
    QFETCH(bool, isBackWhereItBegan);
    Stage stage;
    PageModel pages;
    const auto open = [&pages](const QStringList& keys) {
        QList<PageEntry> entries;
        for (const auto& key : keys)
            entries.append({ key, QUrl("qrc:/qt/qml/Palindorvex/Core/Error404.qml"), {},
                PageTransitions::Fade });
        pages.show(entries);
    };
    open({ "a" });
    auto* view = stage.open("Core/PageView", { { "pages", QVariant::fromValue(&pages) } });
    // A page counts as seen only when all three hold: an opaque page whose content isn't made yet
    // would still show nothing.
    const auto isInPlace = [](const QQuickItem* page) {
        return page->isVisible() && page->opacity() == 1 && isMade(page);
    };
    auto* first = pagesOf(view).first();
    QTRY_VERIFY(isInPlace(first));

    for (const auto& keys : way) {
        open(keys);
        // One round of events lets the view begin with the change, but doesn't wait for the page
        // to be whole before the next list comes.
        QCoreApplication::processEvents();
    }
    bool isAlwaysSomethingToSee = true;
    // `QTRY_VERIFY` calls this again and again until it is true, so each try also looks whether
    // some page is in place. One try without any leaves the flag false for good.
    const auto hasCome = [&] {
        isAlwaysSomethingToSee &= std::ranges::any_of(pagesOf(view), isInPlace);
        return pagesOf(view).size() == way.last().size() && isInPlace(pagesOf(view).last());
    };
    QTRY_VERIFY(hasCome());
    QVERIFY(isAlwaysSomethingToSee);
    // A page that is covered or left is disabled, so one that comes back has to be enabled again.
    QVERIFY(pagesOf(view).last()->isEnabled());
    QCOMPARE(pagesOf(view).last() == first, isBackWhereItBegan);
}

void PageViewTest::looksTheSameWhileItIsLeft()
{
    Stage stage;
    // Without motion, a difference between the two pictures can't come from a page on its way.
    stage.container.read(themeProvider)->setReducedMotion(true);
    PageModel pages;
    const PageEntry flow { "flow", QUrl("qrc:/qt/qml/Palindorvex/Shelf/FlowExample.qml"),
        { { "current", 0 } } };
    const PageEntry over { "over", QUrl("qrc:/qt/qml/Palindorvex/Core/Error404.qml") };
    pages.show({ flow });
    auto* view = stage.open("Core/PageView", { { "pages", QVariant::fromValue(&pages) } });
    auto* next = stage.await("nextStep");
    stage.settle();
    // No control may have the keyboard's ring or the pointer's light: those do go when the page is
    // left.
    stage.window().activeFocusItem()->setFocus(false);
    QTest::mouseMove(&stage.window(), { 1, 1 });
    stage.settle();
    const auto before = stage.picture();

    pages.show({ flow, over });
    // The button is disabled as soon as another page is shown over it, but must not look so yet:
    // the user would see the old page turn grey just before it goes.
    QVERIFY(!next->isEnabled());
    QCOMPARE(stage.picture(), before);

    // A button that was disabled meanwhile looks so when the page is back.
    QTRY_VERIFY(!next->isVisible());
    // Changes the step while the page is covered, so that the button has a reason of its own to be
    // disabled once the page is back.
    contentOf(pagesOf(view).first())->setProperty("current", 1);
    pages.show({ flow });
    next = stage.await("nextStep");
    QVERIFY(!next->isEnabled() && next->property("dimmed").toBool());
}

PALINDORVEX_TEST(PageViewTest)
#include "page_view_test.moc"
