/*
 * Plays a user on example pages: one that loads a book and edits it in a sheet, a flow of steps,
 * and one that turns from one book to the next. The tests queue the service's answers, then click,
 * type and press keys through the stage, and look at what is shown. `await` waits until an item is
 * there, while `find` tells only whether it is there now. That is why items that have to vanish
 * are looked for with `find`, mostly inside a `QTRY` check.
 */
#include "core/router/router.h"
#include "harness/stage.h"
#include "harness/test.h"

#include <QClipboard>
#include <QGuiApplication>

using namespace palindorvex;

namespace {

constexpr auto book = "/api/v1/book";

Fault answered(const char* title)
{
    return Fault::answered(
        { { "status", true }, { "message", "" }, { "data", { { "id", 1 }, { "title", title } } } });
}

/// A flow of steps in a router with two pages, from which the user can go back or away.
struct Flow : Stage {
    Flow()
    {
        const auto routes = std::make_shared<RouteTable>();
        routes->routes
            = { { .path = "/flow", .name = "flow" }, { .path = "/away", .name = "away" } };
        // Has to come before the router is read, so that it knows these two routes.
        container.replace(routeTableProvider, routes);
        signIn();
        router = container.read(goRouterProvider);
        router->start();
        // Visited first, so that the way back from the flow leads somewhere.
        router->go("/away");
        router->go("/flow");
        // The routes name no page, so the stage opens it. The router gives only the path and the
        // attempts to leave.
        page = open("Shelf/FlowExample", { { "current", 0 } });
    }
    int step() const { return page->property("current").toInt(); }

    std::shared_ptr<Router> router;
    QQuickItem* page = nullptr;
};

// Queues the book before the page asks for it, and returns once its title is shown. The tests sign
// in before they call this.
void openBook(Stage& stage)
{
    stage.service.next(QString("GET ") + book, answered("بوف کور"));
    stage.open("Shelf/DetailExample");
    stage.await("bookTitle");
}

QString textOf(Stage& stage, const QString& name)
{
    return stage.await(name)->property("text").toString();
}

}

/// What every page about one thing, every form and every flow does by itself.
class PagesTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void keepsAFormOpenUntilItIsSaved();
    void asksBeforeAFormIsThrownAway();
    void savesByTheKeyAfterTheText();
    void writesOnWhereSomethingWasPasted();
    void savesForAPageThatWasLeft();
    void showsWhatItHasWhileItRefreshes();
    void refreshesNothingUnderASheet();
    void goesByStepsAndBack();
    void leavesTheKeyboardToThePageOverIt();
    void asksBeforeAFlowIsLeft_data();
    void asksBeforeAFlowIsLeft();
    void keepsTheLastBookUntilTheNextIsWhole();
    void showsASkeletonLateAndForAWhile();
    void showsWhatIsKnownWithoutASkeletonBefore();
};

void PagesTest::keepsAFormOpenUntilItIsSaved()
{
    Stage stage;
    stage.signIn();
    openBook(stage);
    stage.click("edit");
    stage.await("bookName")->setProperty("text", "سووشون");
    // The Return key below goes to the item that has the focus, so the field must have it first.
    QTRY_VERIFY(stage.find("bookName")->hasActiveFocus());
    // Held, so that the form is still saving while the test types and tries to close it in two
    // ways.
    stage.service.next(QString("PATCH ") + book, Fault::declined("این عنوان هست.").held());
    stage.press(Qt::Key_Return);
    QVERIFY(stage.service.waitFor(QString("PATCH ") + book));
    // Words that are typed while the form saves are not in what was sent, and would go with the
    // sheet: the form takes none.
    stage.type("؛ چاپ دوم");
    stage.press(Qt::Key_Escape);
    stage.click("sheet-close");
    QVERIFY(stage.find("bookName"));

    QVERIFY(stage.service.release());
    QVERIFY(stage.await("این عنوان هست."));
    // Neither the refusal nor the words typed meanwhile have changed the text.
    QCOMPARE(textOf(stage, "bookName"), "سووشون");

    stage.service.next(
        QString("PATCH ") + book, Fault::answered({ { "status", true }, { "message", "" } }));
    // The field takes the keyboard again after the refusal, so the user can press Return without a
    // click.
    QTRY_VERIFY(stage.find("bookName")->hasActiveFocus());
    stage.press(Qt::Key_Return);
    QTRY_VERIFY(!stage.find("bookName"));
    QCOMPARE(textOf(stage, "bookTitle"), "سووشون");
}

void PagesTest::asksBeforeAFormIsThrownAway()
{
    Stage stage;
    stage.signIn();
    openBook(stage);
    stage.click("edit");
    stage.await("bookName");
    // Nothing was changed yet, so the form closes without a question.
    stage.press(Qt::Key_Escape);
    QTRY_VERIFY(!stage.find("bookName"));

    stage.click("edit");
    stage.await("bookName")->setProperty("text", "سووشون");
    stage.press(Qt::Key_Escape);
    stage.click("می‌مونم");
    QCOMPARE(textOf(stage, "bookName"), "سووشون");
    stage.click("sheet-close");
    stage.click("رها کن");
    QTRY_VERIFY(!stage.find("bookName"));
}

/// Tab leads from the text to the button that saves. Those that close the form come after it.
void PagesTest::savesByTheKeyAfterTheText()
{
    Stage stage;
    stage.signIn();
    openBook(stage);
    stage.click("edit");
    stage.await("bookBlurb")->forceActiveFocus();
    stage.type("رمان");
    for (const auto* button : { "submit", "cancel", "sheet-close" }) {
        stage.press(Qt::Key_Tab);
        QCOMPARE(stage.window().activeFocusItem()->objectName(), button);
    }
}

void PagesTest::writesOnWhereSomethingWasPasted()
{
    Stage stage;
    stage.signIn();
    openBook(stage);
    stage.click("edit");
    // The cursor is first put in the other field. If the menu of the name didn't bring the
    // keyboard along, the "?" would end up here.
    stage.click("bookBlurb");
    stage.type("رمان");
    QGuiApplication::clipboard()->setText("!");
    const auto* name = stage.find("bookName");
    // Mouse events are sent to the window, so the middle of the field is needed in the scene's
    // coordinates.
    const auto place = name->mapToScene({ name->width() / 2, name->height() / 2 });
    QTest::mouseClick(&stage.window(), Qt::RightButton, {}, place.toPoint());
    // The entry "Paste" of the menu that the right click has opened.
    stage.click("چسباندن");
    stage.settle();
    stage.type("?");
    QCOMPARE(textOf(stage, "bookName"), "بوف کور!?");
    QCOMPARE(textOf(stage, "bookBlurb"), "رمان");
}

void PagesTest::savesForAPageThatWasLeft()
{
    Stage stage;
    stage.signIn();
    openBook(stage);
    stage.click("edit");
    stage.await("bookName")->setProperty("text", "سووشون");
    stage.service.next(QString("PATCH ") + book,
        Fault::answered({ { "status", true }, { "message", "" } }).held());
    stage.click("submit");
    QVERIFY(stage.service.waitFor(QString("PATCH ") + book));
    // Takes the form away while its save is still under way.
    stage.open("Core/Error404");
    // Nothing is compared after this. What counts is that the answer can arrive when the items
    // that asked for it are gone.
    QVERIFY(stage.service.release());
    stage.settle();
}

void PagesTest::showsWhatItHasWhileItRefreshes()
{
    Stage stage;
    stage.signIn();
    const QString load = QString("GET ") + book;
    // The first load fails and the second brings the book: "تلاش مجدد", "try again", leads from
    // one to the other.
    stage.service.next(load, Fault::refused(503));
    stage.service.next(load, answered("بوف کور"));
    stage.open("Shelf/DetailExample");
    stage.click("تلاش مجدد");
    QCOMPARE(textOf(stage, "bookTitle"), "بوف کور");

    stage.service.next(load, Fault::refused(503).held());
    stage.press(Qt::Key_F5);
    // The refresh is under way, and its answer held: the title must not give way to a sign of
    // loading.
    QVERIFY(stage.service.waitFor(load, 3) && stage.find("bookTitle"));
    QVERIFY(stage.service.release());
    // A 404 says that there is no such book, so its title may not stay beside the message.
    stage.service.next(load, Fault::refused(404));
    stage.click("تلاش مجدد");
    QVERIFY(stage.await("این کتاب پیدا نشد"));
    QVERIFY(!stage.find("bookTitle"));
}

void PagesTest::refreshesNothingUnderASheet()
{
    Stage stage;
    stage.signIn();
    const QString load = QString("GET ") + book;
    openBook(stage);
    stage.click("edit");
    stage.await("bookName");
    stage.press(Qt::Key_F5);
    // The page isn't refreshed either when something is written in the form, and Escape doesn't
    // close it.
    stage.await("bookName")->setProperty("text", "سووشون");
    stage.press(Qt::Key_F5);
    stage.settle();
    // The one request is that of `openBook`; neither F5 has added another.
    QCOMPARE(stage.service.requests(load).size(), 1);

    stage.click("sheet-close");
    stage.click("رها کن");
    QTRY_VERIFY(!stage.find("bookName"));
    // The same key works once the sheet is closed, so it was the sheet that kept it from the page.
    stage.press(Qt::Key_F5);
    QVERIFY(stage.service.waitFor(load, 2));
}

void PagesTest::goesByStepsAndBack()
{
    Flow flow;
    flow.click("nextStep");
    QTRY_COMPARE(flow.step(), 1);
    // The step opens with the keyboard in its field.
    QTRY_VERIFY(flow.await("phone")->hasActiveFocus());
    flow.type("0912");
    flow.press(Qt::Key_Return);
    // Return didn't lead on with this short number, so one step back goes from 1 to 0. The router
    // stays on the flow.
    flow.router->goBack();
    QCOMPARE(flow.step(), 0);
    QTRY_VERIFY(!flow.find("phone"));
    flow.click("nextStep");
    // The field was gone in between, so its text must have been kept outside it.
    QCOMPARE(textOf(flow, "phone"), "0912");
}

void PagesTest::leavesTheKeyboardToThePageOverIt()
{
    Flow flow;
    flow.settle();
    // Stands for a flow that another page covers, as the page view disables what is below.
    flow.page->setEnabled(false);
    // Two controls, with the focus on the second, so that a jump to the first in the order of Tab
    // would be noticed. They are declared after the flow and so destroyed before its window.
    QQuickItem first(flow.window().contentItem());
    QQuickItem second(flow.window().contentItem());
    for (auto* control : { &first, &second })
        control->setActiveFocusOnTab(true);
    second.forceActiveFocus();
    // On an enabled page this step takes the keyboard into its field.
    flow.page->setProperty("current", 1);
    flow.settle();
    QVERIFY(second.hasActiveFocus());
}

void PagesTest::asksBeforeAFlowIsLeft_data()
{
    using Way = std::function<void(Router&)>;
    QTest::addColumn<Way>("way");
    QTest::newRow("back") << Way([](Router& router) { router.goBack(); });
    QTest::newRow("elsewhere") << Way([](Router& router) { router.goNamed("away"); });
}

void PagesTest::asksBeforeAFlowIsLeft()
{
    QFETCH(std::function<void(Router&)>, way);
    Flow flow;
    // Gives the flow something to lose, so that it asks.
    flow.page->setProperty("phone", "0912");
    way(*flow.router);
    flow.click("می‌مونم");
    QCOMPARE(flow.router->path(), "/flow");
    // Waits until the first question is gone, or the next click could hit its button instead of
    // the one in the second.
    QTRY_VERIFY(!flow.find("رها کن"));
    way(*flow.router);
    flow.click("رها کن");
    QTRY_COMPARE(flow.router->path(), "/away");

    // Nobody is asked once the session has ended.
    flow.router->go("/flow");
    flow.container.read(authStateProvider)->setSignedOut();
    QTRY_VERIFY(flow.router->path() != "/flow");
}

void PagesTest::keepsTheLastBookUntilTheNextIsWhole()
{
    Stage stage;
    auto* page = stage.open("Shelf/TurnExample", { { "book", "first" }, { "isHalfMade", true } });
    auto* first = stage.await("firstBook");
    stage.settle();
    // Taken as a point, so that a click there hits whatever the page shows at that time.
    const auto place = first->mapToScene({ first->width() / 2, first->height() / 2 }).toPoint();

    page->setProperty("book", "second");
    QTest::qWait(40);
    QVERIFY(stage.find("firstBook") && !stage.find("secondBook"));
    stage.click(place);
    // The old book is still to be seen but no longer chosen, so a click on it must do nothing.
    QCOMPARE(page->property("presses").toInt(), 0);

    page->setProperty("isHalfMade", false);
    QVERIFY(stage.await("secondBook"));
    QTRY_VERIFY(!stage.find("firstBook"));
    stage.click(place);
    // The same point works on the new book, so the click before was ignored and had not missed.
    QCOMPARE(page->property("presses").toInt(), 1);
}

void PagesTest::showsASkeletonLateAndForAWhile()
{
    Stage stage;
    auto* page = stage.open("Shelf/TurnExample", { { "book", "first" } });
    stage.await("firstBook");

    QElapsedTimer clock;
    // Started before the book is taken away, so that the whole delay is measured. A load of under
    // 200 ms would show no skeleton.
    clock.start();
    page->setProperty("book", "");
    stage.await("skeleton");
    QVERIFY(clock.elapsed() >= 200);
    QVERIFY(!stage.find("firstBook"));

    page->setProperty("book", "second");
    QTest::qWait(50);
    // The second book is known already, but a skeleton that has once appeared stays for a while,
    // so that it doesn't just flash.
    QVERIFY(stage.find("skeleton") && !stage.find("secondBook"));
    QVERIFY(stage.await("secondBook"));
}

void PagesTest::showsWhatIsKnownWithoutASkeletonBefore()
{
    Stage stage;
    stage.open("Shelf/TurnExample", { { "book", "second" }, { "isHalfMade", true } });
    // Waits for whichever comes first. It has to be the book, although that is only half made when
    // the page opens.
    QTRY_VERIFY(stage.find("skeleton") || stage.find("secondBook"));
    QVERIFY(!stage.find("skeleton"));
}

PALINDORVEX_TEST(PagesTest)
#include "pages_test.moc"
