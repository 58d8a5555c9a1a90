#include "core/gallery/shelf.h"
#include "harness/stage.h"
#include "harness/test.h"

#include <QPointer>
#include <QSignalSpy>

using namespace palindorvex;

namespace {

constexpr auto list = "GET /api/v1/books";

// Builds the service's answer. `current_page` is 1 whichever page was asked for, so a test can't
// pass by a number that the list took from there. `total` follows from `lastPage` alone: 3 pages
// claim 12 entries, even if fewer ids are given.
Json page(const QList<int>& ids, int lastPage, int perPage = 4)
{
    boost::json::array books;
    for (const int id : ids)
        books.push_back({ { "id", id }, { "title", std::to_string(id) }, { "shelf", "s" } });
    return { { "status", true }, { "message", "" },
        { "data",
            { { "data", books }, { "links", { { "first", "" }, { "last", "" } } },
                { "meta",
                    { { "current_page", 1 }, { "last_page", lastPage },
                        { "links", boost::json::array() }, { "path", "" }, { "per_page", perPage },
                        { "total", 4 * lastPage } } } } } };
}

/// A shelf whose service answers with the pages that the test gives it.
struct Reading : Stage {
    Reading() { signIn(); }

    std::shared_ptr<Shelf> shelf = container.read(shelfProvider);
    // Refers to the list that the shelf gives out, so it stands after `shelf` and must not be used
    // once that list is destroyed.
    PagedList<Book>& books = *shelf->books();

    void next(const QList<int>& ids, int lastPage = 3)
    {
        answer(Fault::answered(page(ids, lastPage)));
    }
    void answer(const Fault& fault) { service.next(list, fault); }
    void wait() { QTRY_VERIFY(!books.loading().isRunning); }
    // Takes the way of a view that is scrolled to its end: it asks `canFetchMore` first, and then
    // fetches.
    void grow()
    {
        QVERIFY(books.canFetchMore({}));
        books.fetchMore({});
        wait();
    }
    void refresh()
    {
        books.refresh();
        wait();
    }
    QList<int> ids() const
    {
        QList<int> ids;
        for (const auto& book : books.rows())
            ids.append(int(book.id));
        return ids;
    }
    // Needs at least one request for the list, since `last()` has nothing to return from an empty
    // one.
    QString askedPage() const { return service.requests(list).last().value("page"); }
};

using Ids = QList<int>;

}

/// A list that comes by pages, in every order of events.
class PagedListTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void listsEachEntryOnce();
    void missesNothingWhereSomethingHasGone();
    void goesOnOnlyAfterSuccess();
    void keepsWhatFollowsARefresh_data();
    void keepsWhatFollowsARefresh();
    void dropsThePagesOfAnotherList();
    void removesOldRowsInTime();
    void undoesNoChangeThatItHasNotHeardOf_data();
    void undoesNoChangeThatItHasNotHeardOf();
    void turnsItsPages();
    void takesNoAnswerForTheLastUser();
    void endsWithItsPage();
    void scrollsThroughTenThousand();
};

void PagedListTest::listsEachEntryOnce()
{
    Reading reading;
    reading.next({ 9, 8, 7, 6 });
    reading.refresh();
    // Two new entries at the service have moved the others down, so that two come a second time.
    reading.next({ 7, 6, 5, 4 });
    // Of 7, 6, 5 and 4 the first two are known, so only 5 and 4 are added.
    reading.grow();
    QCOMPARE(reading.ids(), Ids({ 9, 8, 7, 6, 5, 4 }));
    QCOMPARE(reading.askedPage(), "2");

    // Four new entries have moved the others so far that a whole page brings nothing new: the next
    // one is loaded at once.
    reading.next({ 7, 6, 5, 4 }, 4);
    // The answers now speak of four pages, so that there is one left to go on with after the third
    // has brought nothing. A single `grow()` uses up both answers.
    reading.next({ 3, 2 }, 4);
    reading.grow();
    QCOMPARE(reading.ids(), Ids({ 9, 8, 7, 6, 5, 4, 3, 2 }));
}

void PagedListTest::missesNothingWhereSomethingHasGone()
{
    Reading reading;
    reading.next({ 9, 8, 7, 6 });
    reading.refresh();
    reading.service.next("DELETE /api/v1/books/*", Fault::answered(page({}, 1)));
    await(reading.shelf->remove(8));
    // With 8 gone, the service's entries have moved up, and 5 now stands on page 1. Page 2 would
    // begin after it, so 5 would be missed. The three rows left don't fill a page of four: page 1
    // is asked for again.
    reading.next({ 9, 7, 6, 5 });
    reading.grow();
    QCOMPARE(reading.ids(), Ids({ 9, 7, 6, 5 }));
    QCOMPARE(reading.askedPage(), "1");
}

void PagedListTest::goesOnOnlyAfterSuccess()
{
    Reading reading;
    // Nothing can follow before a first load has succeeded, so a view can't start one by itself.
    QVERIFY(!reading.books.canFetchMore({}));
    reading.next({ 9, 8, 7, 6 }, 2);
    reading.refresh();
    reading.answer(Fault::refused(503, "بسته است."));
    reading.grow();
    QCOMPARE(reading.books.loading().error, "بسته است.");
    QCOMPARE(reading.ids().size(), 4);
    // The rows stay, but a view may not fetch again by itself, or it would repeat the failing
    // request as long as its end is in sight.
    QVERIFY(!reading.books.canFetchMore({}));

    reading.next({ 5, 4 }, 2);
    // Asking expressly is still possible. The failed page didn't count, so it is page 2 again, and
    // as the last of two it leaves nothing more to load.
    reading.books.loadMore();
    reading.wait();
    QCOMPARE(reading.askedPage(), "2");
    QCOMPARE(reading.ids().size(), 6);
    QVERIFY(!reading.books.hasMore());
}

void PagedListTest::keepsWhatFollowsARefresh_data()
{
    QTest::addColumn<Ids>("fresh");
    QTest::addColumn<int>("lastPage");
    QTest::addColumn<Ids>("shown");
    // The list holds 9 to 2 from two pages before each refresh. Here 9 and 8 are in both, so the
    // rows from 7 on can follow the fresh ones.
    QTest::newRow("new ones") << Ids { 11, 10, 9, 8 } << 3
                              << Ids { 11, 10, 9, 8, 7, 6, 5, 4, 3, 2 };
    // 8 is missing between 9 and 7, so it was removed at the service and goes here too.
    QTest::newRow("one has gone") << Ids { 9, 7, 6, 5 } << 3 << Ids { 9, 7, 6, 5, 4, 3, 2 };
    // 3 now stands first and must not appear a second time at its old place. What is kept follows
    // 7, not 3.
    QTest::newRow("one has moved up") << Ids { 3, 9, 8, 7 } << 3 << Ids { 3, 9, 8, 7, 6, 5, 4, 2 };
    // No fresh id is known, so unseen entries may lie between 21 and 9. The old rows go, since
    // joining them would hide that gap.
    QTest::newRow("a gap between") << Ids { 24, 23, 22, 21 } << 7 << Ids { 24, 23, 22, 21 };
    // With a single page the answer is the whole list, and what isn't in it has gone.
    QTest::newRow("little is left") << Ids { 9, 2 } << 1 << Ids { 9, 2 };
}

void PagedListTest::keepsWhatFollowsARefresh()
{
    QFETCH(Ids, fresh);
    QFETCH(int, lastPage);
    Reading reading;
    reading.next({ 9, 8, 7, 6 });
    reading.refresh();
    reading.next({ 5, 4, 3, 2 });
    reading.grow();

    // A refresh that fails takes no rows away.
    reading.answer(Fault::refused(503));
    reading.refresh();
    QCOMPARE(reading.ids().size(), 8);
    reading.answer(Fault::answered(page(fresh, lastPage)).held());
    reading.books.refresh();
    // The fourth request, after two pages and the refused refresh. Its answer is held, and until
    // it comes the eight rows stay.
    QVERIFY(reading.service.waitFor(list, 4));
    QCOMPARE(reading.ids().size(), 8);
    QVERIFY(reading.service.release());
    reading.wait();
    QTEST(reading.ids(), "shown");
}

void PagedListTest::dropsThePagesOfAnotherList()
{
    Reading reading;
    reading.next({ 9, 8, 7, 6 });
    reading.refresh();
    reading.answer(Fault::answered(page({ 5, 4 }, 3)).held());
    reading.books.fetchMore({});
    QVERIFY(reading.service.waitFor(list, 2));

    reading.next({ 1, 2 }, 1);
    reading.shelf->choose("شعر");
    // The rows on show are still those of the shelf before: something to look at, but not a loaded
    // list.
    QVERIFY(reading.books.hasOldRows() && !reading.books.loading().isLoaded);
    reading.wait();
    QVERIFY(reading.service.release());
    QTest::qWait(50);
    QCOMPARE(reading.ids(), Ids({ 1, 2 }));
    // The late answer spoke of three pages. Had it been taken, there would be more to load.
    QVERIFY(!reading.books.loading().isRunning && !reading.books.hasMore());

    // A book that stands on both shelves doesn't join the two lists.
    reading.next({ 4, 2 }, 3);
    reading.shelf->choose("داستان");
    reading.wait();
    QCOMPARE(reading.ids(), Ids({ 4, 2 }));
}

void PagedListTest::removesOldRowsInTime()
{
    Reading reading;
    reading.next({ 9, 8 }, 1);
    reading.refresh();
    reading.answer(Fault::refused(503));
    reading.shelf->choose("شعر");
    QCOMPARE(reading.ids().size(), 2);
    reading.wait();
    // Rows of another shelf may bridge a load, but not outlast its failure.
    QVERIFY(reading.ids().isEmpty() && !reading.books.hasOldRows());

    reading.next({ 9, 8 }, 1);
    reading.refresh();
    reading.answer(Fault::answered(page({ 1 }, 1)).held());
    reading.shelf->choose("داستان");
    // The answer is still held, so it is time alone that removes the old rows here.
    QTRY_VERIFY_WITH_TIMEOUT(reading.ids().isEmpty(), 1000);
    QVERIFY(!reading.books.hasOldRows() && reading.books.loading().isRunning);
    QVERIFY(reading.service.release());
    reading.wait();
    QCOMPARE(reading.ids(), Ids({ 1 }));
}

void PagedListTest::undoesNoChangeThatItHasNotHeardOf_data()
{
    QTest::addColumn<bool>("isAccepted");
    QTest::newRow("accepted") << true;
    QTest::newRow("refused") << false;
}

void PagedListTest::undoesNoChangeThatItHasNotHeardOf()
{
    QFETCH(bool, isAccepted);
    Reading reading;
    reading.next({ 9, 8 }, 1);
    reading.refresh();
    const auto isRead = [&] { return reading.books.rows().first().isRead; };
    const auto agreed = Fault::answered(page({}, 1));
    reading.service.next(
        "PATCH /api/v1/books/9", (isAccepted ? agreed : Fault::declined("نه")).held());
    auto marking = reading.shelf->read(9);
    // The mark shows at once, while the service still holds back its answer.
    QVERIFY(isRead());

    // This answer was made before the service has made the change.
    QVERIFY(reading.service.waitFor("PATCH /api/v1/books/9"));
    reading.next({ 9, 8 }, 1);
    reading.refresh();
    QVERIFY(isRead());

    // This load is asked for before the change, but answered after it: the service is asked again.
    reading.answer(Fault::answered(page({ 9, 8 }, 1)).held());
    reading.books.refresh();
    QVERIFY(reading.service.waitFor(list, 3));
    auto read = page({ 9 }, 1);
    // Only this answer says anything about `is_read`; the others leave it out.
    read.at("data").at("data").at(0).as_object()["is_read"] = isAccepted;
    reading.answer(Fault::answered(read));
    // Lets the answer to the change go, which was held first. The next release is for the list.
    QVERIFY(reading.service.release());
    QCOMPARE(await(std::move(marking)).isSuccessful, isAccepted);
    QCOMPARE(isRead(), isAccepted);
    QVERIFY(reading.service.release());
    reading.wait();
    // The first refresh, the one during the change, the one that was held, and its repetition.
    QCOMPARE(reading.service.requests(list).size(), 4);
    QCOMPARE(isRead(), isAccepted);
}

void PagedListTest::turnsItsPages()
{
    Reading reading;
    const auto shelf = reading.container.read(turnedShelfProvider);
    auto& books = *shelf->books();
    const auto settled = [&] { return !books.loading().isRunning; };
    reading.next({ 9, 8 }, 3);
    books.refresh();
    QTRY_VERIFY(settled());
    // There are three pages, but this list replaces its rows by turning. Scrolling must not append
    // to them.
    QVERIFY(!books.canFetchMore({}));

    reading.next({ 5, 4 }, 3);
    books.turnTo(3);
    QVERIFY(books.hasOldRows());
    QTRY_VERIFY(settled());
    QCOMPARE(books.property("page"), 3);
    reading.next({ 5 }, 3);
    // Refreshes the page that is open and not the first one. The single row replaces both rows of
    // before.
    books.refresh();
    QTRY_VERIFY(settled());
    QCOMPARE(reading.askedPage(), "3");
    QCOMPARE(books.rowCount(), 1);
}

void PagedListTest::takesNoAnswerForTheLastUser()
{
    Reading reading;
    reading.next({ 9, 8 }, 1);
    reading.refresh();
    reading.answer(Fault::answered(page({ 7 }, 1)).held());
    reading.books.refresh();
    QVERIFY(reading.service.waitFor(list, 2));
    // The request is still under way when the list is reset. The old rows may stand, but 7, which
    // was asked for earlier, must not join them.
    reading.shelf->reset();
    QVERIFY(reading.service.release());
    QTest::qWait(50);
    QCOMPARE(reading.ids(), Ids({ 9, 8 }));
}

void PagedListTest::endsWithItsPage()
{
    Reading reading;
    // Becomes null when the list is destroyed, which the reference in `Reading` couldn't tell.
    const QPointer books = &reading.books;
    reading.answer(Fault::answered(page({ 9, 8 }, 1)).held());
    books->refresh();
    QVERIFY(reading.service.waitFor(list));
    reading.shelf.reset();
    QVERIFY(reading.service.release());
    QTRY_VERIFY(!books);
    // The answer that came after the end has not started another load.
    QCOMPARE(reading.service.requests(list).size(), 1);
}

void PagedListTest::scrollsThroughTenThousand()
{
    Reading reading;
    QList<Book> kept;
    for (int id = 10000; id > 0; --id)
        kept.append({ .id = id, .title = "پیام" });
    reading.books.show(kept);
    // Made after `show()`, so that they count only what the refresh does.
    const QSignalSpy inserted(&reading.books, &QAbstractItemModel::rowsInserted);
    const QSignalSpy removed(&reading.books, &QAbstractItemModel::rowsRemoved);

    QElapsedTimer time;
    time.start();
    // 10002 entries at four to a page make 2501 pages. 10000 and 9999 are known, so the two new
    // rows come in by one insertion, and nothing is removed that a view would have to build again.
    reading.next({ 10002, 10001, 10000, 9999 }, 2501);
    reading.refresh();
    QCOMPARE(reading.ids().first(), 10002);
    QCOMPARE(reading.ids().size(), 10002);
    QCOMPARE(inserted.size(), 1);
    QCOMPARE(removed.size(), 0);
    QVERIFY2(time.elapsed() < 500, qPrintable(QString::number(time.elapsed())));
}

PALINDORVEX_TEST(PagedListTest)
#include "paged_list_test.moc"
