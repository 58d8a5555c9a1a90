#include "core/network/outage.h"
#include "core/pages/paged_model.h"
#include "harness/stage.h"
#include "harness/test.h"

using namespace palindorvex;
using namespace std::chrono_literals;

namespace {

constexpr auto list = "GET /api/v1/books";
constexpr auto notice = "کتاب‌ها دریافت نشد";
constexpr auto noRest = "ادامه‌ی فهرست دریافت نشد";

Fault page(int first, int lastPage)
{
    boost::json::array books;
    for (int id = first; id < first + 30; ++id)
        books.push_back({ { "id", id }, { "title", std::to_string(id) } });
    return Fault::answered({ { "status", true }, { "message", "" },
        { "data",
            { { "data", books }, { "links", { { "first", "" }, { "last", "" } } },
                { "meta",
                    { { "current_page", 1 }, { "last_page", lastPage },
                        { "links", boost::json::array() }, { "path", "" }, { "per_page", 30 },
                        { "total", 30 * lastPage } } } } } });
}

/// A page with thirty books, which notices within moments that the service is back.
struct Books : Stage {
    explicit Books(int lastPage = 1)
    {
        container.replace(outageProvider, std::make_shared<Outage>(50ms));
        signIn();
        service.next(list, page(1, lastPage));
        open("Shelf/ListExample");
        await("book1");
        view = find("list");
    }
    void turn() { view->property("model").value<PagedModel*>()->turnTo(1); }
    qreal place() const { return view->property("contentY").toReal(); }
    qreal start() const { return view->property("originY").toReal(); }

    QQuickItem* view = nullptr;
};

}

class ListPageTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void showsOneListAfterTheOther();
    void showsItsSkeletonUntilASlowListIsThere();
    void keepsItsPlaceUnderAHeaderThatGrows();
    void pressesNoRowThatHasJustComeThere();
    void loadsAgainWhenItIsPulled();
    void loadsAgainAfterAnOutage_data();
    void loadsAgainAfterAnOutage();
};

/// Whoever filters a list or turns its page sees the old rows until the new ones are there.
void ListPageTest::showsOneListAfterTheOther()
{
    Books books;
    books.settle();
    books.press(Qt::Key_End);
    const auto* seen = books.await("book30");
    QVERIFY(seen && seen->isEnabled());
    bool hasGap = false;
    connect(&books.window(), &QQuickWindow::afterAnimating, this,
        [&] { hasGap |= !books.find("book30") && !books.find("book31"); });
    books.service.next(list, page(31, 1).held());
    books.turn();
    QVERIFY(books.service.waitFor(list, 2));
    QTRY_VERIFY(!seen->isEnabled());
    QVERIFY(books.service.release());
    QVERIFY(books.await("book31"));
    QVERIFY(!hasGap);
    QTRY_COMPARE(books.place(), books.start());
}

void ListPageTest::showsItsSkeletonUntilASlowListIsThere()
{
    Books books;
    books.settle();
    bool saysThatThereIsNothing = false;
    connect(&books.window(), &QQuickWindow::afterAnimating, this,
        [&] { saysThatThereIsNothing |= bool(books.find("هنوز کتابی نداری")); });
    books.service.next(list, page(31, 1).held());
    books.turn();
    QTRY_VERIFY(!books.find("book1"));
    QVERIFY(books.service.release());
    // The answer is there by now, but the skeleton stays for a while: one that flashes by is worse
    // than a wait.
    QTest::qWait(50);
    QVERIFY(!books.find("book31"));
    QVERIFY(books.await("book31"));
    QVERIFY(!saysThatThereIsNothing);
}

/// Whoever reads further down stays there; whoever reads the first rows sees what is new above
/// them.
void ListPageTest::keepsItsPlaceUnderAHeaderThatGrows()
{
    Books books;
    books.settle();
    QCOMPARE(books.place(), books.start());
    books.service.next(list, Fault::refused(500), StandIn::always);
    books.press(Qt::Key_F5);
    QVERIFY(books.await(notice));
    QTRY_COMPARE(books.place(), books.start());

    for (int presses = 0; presses < 3; ++presses)
        books.press(Qt::Key_PageDown);
    const auto place = books.place();
    QVERIFY(place > 600);
    books.press(Qt::Key_F5);
    QVERIFY(books.service.waitFor(list, 3));
    books.settle();
    QCOMPARE(books.place(), place);
}

void ListPageTest::pressesNoRowThatHasJustComeThere()
{
    Books books;
    books.settle();
    const auto* seen = books.find("book3");
    const auto place = seen->mapToScene({ seen->width() / 2, seen->height() / 2 }).toPoint();
    const auto isPressed = [&](const QString& book) {
        QTest::mousePress(&books.window(), Qt::LeftButton, {}, place);
        const bool isPressed = books.find(book)->property("pressed").toBool();
        QTest::mouseRelease(&books.window(), Qt::LeftButton, {}, place);
        return isPressed;
    };
    QVERIFY(isPressed("book3"));
    // A new book stands above the others.
    books.service.next(list, page(0, 1));
    books.press(Qt::Key_F5);
    QVERIFY(books.await("book0"));
    QVERIFY(!isPressed("book2"));
    QTRY_VERIFY(isPressed("book2"));
}

void ListPageTest::loadsAgainWhenItIsPulled()
{
    Books books;
    books.settle();
    books.drag({ 640, 300 }, { 0, 350 });
    QVERIFY(books.service.waitFor(list, 2));
}

void ListPageTest::loadsAgainAfterAnOutage_data()
{
    QTest::addColumn<bool>("isGrowing");
    QTest::newRow("the same rows") << false;
    QTest::newRow("the next ones") << true;
}

void ListPageTest::loadsAgainAfterAnOutage()
{
    QFETCH(bool, isGrowing);
    Books books(isGrowing ? 2 : 1);
    books.service.setDown(true);
    books.press(isGrowing ? Qt::Key_End : Qt::Key_F5);
    const auto* failure = isGrowing ? noRest : notice;
    QVERIFY(books.await(failure));

    books.service.next(list, page(isGrowing ? 31 : 1, isGrowing ? 2 : 1), StandIn::always);
    books.service.setDown(false);
    QTRY_VERIFY(!books.find(failure));
    QTRY_COMPARE(books.view->property("count").toInt(), isGrowing ? 60 : 30);
}

PALINDORVEX_TEST(ListPageTest)
#include "list_page_test.moc"
