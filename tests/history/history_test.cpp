#include "harness/test.h"
#include "history/shop.h"

using namespace palindorvex;
using message::Message;

namespace {

constexpr auto list = "GET /api/v1/messages";

}

/// Tests the list of all sent and scheduled messages.
class HistoryTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void findsAMessageAmongHundreds()
    {
        Shop shop;
        const auto wanted = shop.messages().at(180);
        const auto word = wanted.content.section(' ', 0, 2);
        shop.stage.open("History/HistoryScreen");
        QVERIFY(shop.stage.await("nextPage"));
        QCOMPARE(shop.stage.service.requests(list).last().value("per_page"), "10");
        shop.stage.click("messageSearch");
        shop.stage.type(word);
        // Typing alone sends no search.
        QCOMPARE(shop.stage.service.requests(list).size(), 1);
        shop.stage.press(Qt::Key_Return);
        QVERIFY(shop.stage.await("clearSearch"));
        const auto found = shop.messages(
            "per_page=10&search=" + QString::fromLatin1(QUrl::toPercentEncoding(word)));
        QVERIFY(!found.isEmpty());
        const auto card = "message-" + QString::number(found.first().id);
        QVERIFY(shop.stage.await(card));
        // Rows that have just changed their places take no press for a moment.
        shop.stage.settle(300);
        shop.stage.click(card);
        QCOMPARE(shop.router->path(), "/messages/" + QString::number(found.first().id));

        // Ending the search shows the whole list again.
        shop.stage.click("clearSearch");
        QTRY_VERIFY(!shop.stage.find("clearSearch"));
        QVERIFY(shop.stage.service.waitFor(list, 3));
        QCOMPARE(shop.stage.service.requests(list).last().value("search"), "");
    }

    void filtersAndTurnsPages()
    {
        Shop shop;
        shop.stage.open("History/HistoryScreen");
        QVERIFY(shop.stage.await("nextPage"));
        QVERIFY(!shop.stage.find("previousPage")->isEnabled());
        shop.press("nextPage");
        QVERIFY(shop.stage.service.waitFor(list, 2));
        QCOMPARE(shop.stage.service.requests(list).last().value("page"), "2");
        shop.stage.settle();
        shop.press("kind-failed");
        QVERIFY(shop.stage.service.waitFor(list, 3));
        QCOMPARE(shop.stage.service.requests(list).last().value("page"), "1");
        QCOMPARE(shop.stage.service.requests(list).last().value("status"), "failed");
        shop.press("kind-all");
        QVERIFY(shop.stage.service.waitFor(list, 4));
        QCOMPARE(shop.stage.service.requests(list).last().value("status"), "");
    }

    void opensAtItsBeginning()
    {
        Shop shop;
        shop.stage.service.next(list, Fault::none().held());
        shop.stage.open("History/HistoryScreen");
        shop.stage.settle();
        shop.stage.service.release();
        QVERIFY(shop.stage.await("nextPage"));
        shop.stage.settle();
        const auto* rows = shop.stage.find("list");
        QCOMPARE(rows->property("contentY"), rows->property("originY"));
    }

    void keepsTheChoicesWhereTheyArePressed()
    {
        Shop shop;
        shop.stage.service.next(list, Fault::none().held());
        shop.stage.open("History/HistoryScreen");
        const auto* choice = shop.stage.await("kind-failed");
        QVERIFY(choice);
        shop.stage.settle();
        const auto place = choice->mapToScene({});
        shop.stage.service.release();
        QVERIFY(shop.stage.await("nextPage"));
        shop.stage.settle();
        QCOMPARE(choice->mapToScene({}), place);
        shop.stage.service.next(list, Fault::none().held());
        shop.press("kind-failed");
        shop.stage.settle();
        QCOMPARE(choice->mapToScene({}), place);
        shop.stage.service.release();
    }

    void triesThePageAgainThatFailed()
    {
        Shop shop;
        shop.stage.open("History/HistoryScreen");
        QVERIFY(shop.stage.await("nextPage"));
        shop.stage.service.next(list, Fault::refused(503));
        shop.press("nextPage");
        QVERIFY(shop.stage.await("تلاش مجدد"));
        shop.stage.click("تلاش مجدد");
        QVERIFY(shop.stage.await("previousPage")->isEnabled());
        QCOMPARE(shop.stage.service.requests(list).last().value("page"), "2");
    }

    void saysWhyThereIsNothing()
    {
        Shop shop;
        shop.stage.service.next(list, Fault::declined("فعلاً نمی‌شود."));
        shop.stage.open("History/HistoryScreen");
        QVERIFY(shop.stage.await("فعلاً نمی‌شود."));
        QVERIFY(!shop.stage.find("هنوز پیامی نفرستادی"));
        shop.stage.click("تلاش مجدد");
        QVERIFY(shop.stage.await("nextPage"));
    }

    void showsWhatBecomesOfItsMessages()
    {
        Shop shop;
        const auto planned = shop.find([](const Message& message) { return message.canCancel; });
        shop.stage.open("History/HistoryScreen");
        const auto card = "message-" + QString::number(planned.id);
        QVERIFY(shop.stage.await(card));
        const auto sent = shop.stage.container.read(message::sentMessagesProvider);
        QVERIFY(await(sent->cancelScheduled(planned.id)).isSuccessful);
        QTRY_VERIFY(shop.textOf(card).contains("لغو شده"));
        // The list shows the change without loading again.
        QCOMPARE(shop.stage.service.requests(list).size(), 1);
    }

    /// When the last messenger reports, the button that asks for the delivery goes. Whoever is
    /// about to open a message must still find it in its place.
    void keepsTheRowsInPlaceWhenAMessageArrives()
    {
        Shop shop(Pace::ByHand);
        const auto newest = shop.messages("per_page=1").first();
        QVERIFY(newest.hasPendingDelivery());
        shop.stage.open("History/HistoryScreen");
        QVERIFY(shop.stage.await("check-delivery"));
        shop.stage.settle();
        const auto place = [&] {
            return shop.stage.find("message-" + QString::number(newest.id))->mapToScene({}).y();
        };
        const auto before = place();
        shop.stage.service.passTime(60'000);
        const auto sent = shop.stage.container.read(message::sentMessagesProvider);
        await(sent->refreshDeliveryStatuses({ newest.id }));
        QTRY_VERIFY(!shop.stage.find("check-delivery"));
        shop.stage.settle();
        QCOMPARE(place(), before);

        shop.stage.press(Qt::Key_F5);
        QTRY_VERIFY(place() < before);
    }

    void tellsOnceThatFilesGo()
    {
        Shop shop;
        shop.stage.open("History/HistoryScreen");
        shop.stage.await("closeFileNote");
        shop.stage.click("closeFileNote");
        QTRY_VERIFY(!shop.stage.find("closeFileNote"));
        shop.stage.open("History/HistoryScreen");
        QVERIFY(shop.stage.await("nextPage"));
        QVERIFY(!shop.stage.find("closeFileNote"));
    }
};

PALINDORVEX_TEST(HistoryTest)
#include "history_test.moc"
