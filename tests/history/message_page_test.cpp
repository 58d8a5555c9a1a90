#include "core/rich_text/rich_text_controller.h"
#include "features/history/detail/message_page.h"
#include "harness/test.h"
#include "history/shop.h"

using namespace palindorvex;
using namespace palindorvex::history;
using message::Delivery;
using message::Message;

namespace {

constexpr auto one = "GET /api/v1/messages/*";
constexpr auto edits = "POST /api/v1/messages/*/edit";

bool isRetryable(const Message& message)
{
    return messageStateOf(message) == MessageState::Partly && message.hasRetryableDelivery();
}

bool isDelivered(const Message& message)
{
    return messageStateOf(message) == MessageState::Sent && message.type == "text"
        && !message.removedAt && message.platformStatus.first().status == Delivery::Success;
}

}

/// Tests the page of one message.
class MessagePageTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void sendsAgainWhatDidNotArrive();
    void doesNotRetryTwice();
    void knowsAFailureFromAMissingMessage();
    void editsInPlace();
    void keepsATextThatIsTooLong();
    void asksBeforeAnEditIsLost();
    void removesEverywhere();
    void waitsWithTheRemovalForTheSending();
    void cancelsAPlan();
    void showsTheCancelledPlanAfterALostAnswer();
    void tellsOfARefusalAfterThePageWasLeft();
    void writesToTheSupport();
    void looksThroughAnAlbum();
};

void MessagePageTest::sendsAgainWhatDidNotArrive()
{
    Shop shop;
    const auto message = shop.find(isRetryable);
    shop.open(message);
    QVERIFY(shop.stage.await("retryAll"));
    QCOMPARE(shop.textOf("messageState"), stateLabel(MessageState::Partly));
    shop.stage.click("retryAll");
    QTRY_COMPARE(shop.textOf("messageState"), stateLabel(MessageState::Sent));
    QVERIFY(!shop.stage.find("retryAll"));
    QCOMPARE(shop.stage.service.requests("POST /api/v1/messages/*/retry").size(), 1);
}

void MessagePageTest::doesNotRetryTwice()
{
    Shop shop;
    const auto message = shop.find(isRetryable);
    shop.open(message);
    QVERIFY(shop.stage.await("retryAll"));
    shop.stage.service.next("POST /api/v1/messages/*/retry", Fault::answerLost());
    shop.stage.click("retryAll");
    // The result of this try is unknown. Another one could send the message twice, so the button is
    // disabled.
    QVERIFY(shop.stage.await("check-delivery"));
    QVERIFY(!shop.stage.find("retryAll")->isEnabled());
    shop.stage.click("retryAll");
    QCOMPARE(shop.stage.service.requests("POST /api/v1/messages/*/retry").size(), 1);
}

void MessagePageTest::knowsAFailureFromAMissingMessage()
{
    Shop shop;
    const auto message = shop.find(isDelivered);
    shop.stage.service.next(one, Fault::refused(422, "سرویس خسته است."));
    shop.open(message);
    QVERIFY(shop.stage.await("سرویس خسته است."));
    QVERIFY(!shop.stage.find("این پیام پیدا نشد"));
    shop.stage.click("تلاش مجدد");
    QVERIFY(shop.stage.await("messageState"));

    // The record from the previous page stays visible when loading fails.
    shop.stage.service.next(one, Fault::refused(500));
    shop.open(message, true);
    QVERIFY(shop.stage.await("تلاش مجدد"));
    QVERIFY(shop.stage.await("messageState"));

    shop.stage.service.next(one, Fault::refused(404));
    shop.open(message, true);
    QVERIFY(shop.stage.await("این پیام پیدا نشد"));
}

void MessagePageTest::editsInPlace()
{
    Shop shop;
    const auto message = shop.find(isDelivered);
    shop.open(message);
    shop.stage.await("editMessage");
    shop.stage.click("editMessage");
    QVERIFY(shop.stage.await("editorText"));
    QTRY_VERIFY(shop.stage.find("editorText")->hasActiveFocus());
    shop.stage.type(" تازه");
    shop.stage.service.next(edits, Fault::refused(503, "بعداً."));
    shop.stage.click("saveEdit");
    QTRY_COMPARE(shop.stage.notice(), "بعداً.");
    // The edited text is still there after the refusal.
    QTRY_VERIFY(shop.stage.find("saveEdit") && shop.stage.find("saveEdit")->isEnabled());
    shop.stage.click("saveEdit");
    QTRY_VERIFY(!shop.stage.find("saveEdit"));
    QTRY_COMPARE(shop.stage.window().activeFocusItem()->objectName(), "editMessage");
    QVERIFY(shop.message(message.id).content.endsWith("تازه"));
}

void MessagePageTest::keepsATextThatIsTooLong()
{
    Shop shop;
    const auto page = shop.stage.container.read(messagePageProvider);
    Message caption { .id = 1,
        .content = "__کج__ " + QString(1100, 'a'),
        .type = "photo",
        .platformStatus = { { "telegram", Delivery::Success }, { "eitaa", Delivery::NotChosen } } };
    auto* editing = page->editing();
    editing->open(caption);
    QCOMPARE(editing->limit(), 1024);
    QVERIFY2(editing->problem().contains("۷۹"), qPrintable(editing->problem()));
    auto* text = editing->text();
    text->replaceText(0, 0, "b");
    // The editor doesn't shorten a text that is too long.
    QCOMPARE(text->plainText().trimmed().size(), 1104);
    editing->save();
    QVERIFY(shop.stage.service.requests(edits).isEmpty());
    text->replaceText(100, 200, "");
    QCOMPARE(editing->problem(), "");
    text->clear();
    QVERIFY(!editing->problem().isEmpty());

    caption.platformStatus[0].status = Delivery::NotChosen;
    caption.platformStatus[1].status = Delivery::Success;
    editing->open(caption);
    QCOMPARE(editing->problem(), "");
}

void MessagePageTest::asksBeforeAnEditIsLost()
{
    Shop shop;
    shop.open(shop.find(isDelivered));
    shop.stage.await("editMessage");
    shop.stage.click("editMessage");
    shop.stage.await("editorText");
    QTRY_VERIFY(shop.stage.find("editorText")->hasActiveFocus());
    shop.router->push("/messages");
    shop.router->push("/messages/send");
    shop.stage.type("x");
    QCoreApplication::processEvents();
    shop.router->goBack();
    QCOMPARE(shop.router->path(), "/messages/send");
    QVERIFY(shop.stage.await("می‌مونم"));
    shop.stage.click("رها کن");
    QTRY_COMPARE(shop.router->path(), "/messages");
}

void MessagePageTest::removesEverywhere()
{
    Shop shop;
    const auto message = shop.find([](const Message& message) {
        const auto targets = targetsOf(message);
        return isDelivered(message)
            && targets.first().name == "telegram"
            // Messages to Rubika are left out, because the shop has switched sending to it off.
            && std::ranges::none_of(
                targets, [](const auto& target) { return target.name.startsWith("rubika"); });
    });
    shop.stage.service.failDeliveries("telegram", "ربات دسترسی ندارد.");
    shop.open(message);
    shop.stage.await("removeMessage");
    shop.press("removeMessage");
    shop.stage.click("بله، حذف کن");
    // One messenger has failed to delete the message, so the page gives the reason and a button to
    // try again.
    QVERIFY(shop.stage.await("حذف دوباره"));
    QVERIFY(!shop.stage.find("editMessage")->isEnabled());
    shop.stage.service.failDeliveries("telegram", "");
    shop.press("removeMessage");
    shop.stage.click("بله، حذف کن");
    QTRY_VERIFY(!shop.stage.find("removeMessage"));
    QCOMPARE(shop.message(message.id).removalFailed(), 0);
}

void MessagePageTest::waitsWithTheRemovalForTheSending()
{
    Shop shop(Pace::ByHand);
    const auto message = shop.messages("per_page=1").first();
    QVERIFY(message.hasPendingDelivery());
    shop.open(message);
    shop.stage.await("removeMessage");
    shop.press("removeMessage");
    shop.stage.click("بله، حذف کن");
    QVERIFY(shop.stage.await("beingRemoved"));
    QVERIFY(!shop.stage.find("removeMessage"));
    shop.stage.service.passTime(60'000);
    // The page notices by itself that the message was deleted.
    QTRY_VERIFY_WITH_TIMEOUT(!shop.stage.find("beingRemoved"), 15'000);
    QVERIFY(shop.message(message.id).removedAt);
}

void MessagePageTest::cancelsAPlan()
{
    Shop shop;
    const auto message = shop.find([](const Message& message) { return message.canCancel; });
    shop.open(message);
    shop.stage.await("cancelSend");
    shop.press("cancelSend");
    shop.stage.click("نه، بمونه");
    QVERIFY(shop.stage.service.requests("DELETE /api/v1/messages/*/cancel").isEmpty());
    shop.stage.settle();
    shop.press("cancelSend");
    shop.stage.press(Qt::Key_Tab);
    shop.stage.press(Qt::Key_Return);
    QTRY_COMPARE(shop.textOf("planState"), "ارسالش لغو شد");
    QVERIFY(!shop.stage.find("cancelSend") && !shop.stage.find("changeTime"));
}

void MessagePageTest::showsTheCancelledPlanAfterALostAnswer()
{
    Shop shop;
    const auto message = shop.find([](const Message& message) { return message.canCancel; });
    auto page = shop.stage.container.read(messagePageProvider);
    page->start(message.id, message);
    QTRY_VERIFY(!page->loading().isRunning);
    shop.stage.service.next("DELETE /api/v1/messages/*/cancel", Fault::answerLost());
    page->cancel();
    QTRY_VERIFY(page->message().isCancelled);
    QVERIFY(!page->message().canCancel);
}

void MessagePageTest::tellsOfARefusalAfterThePageWasLeft()
{
    Shop shop;
    const auto message = shop.find([](const Message& message) { return message.canCancel; });
    auto page = shop.stage.container.read(messagePageProvider);
    page->start(message.id, message);
    shop.stage.service.next("DELETE /api/v1/messages/*/cancel",
        Fault::declined("دیگر لغو نمی‌شود.").held());
    page->cancel();
    QVERIFY(shop.stage.service.waitFor("DELETE /api/v1/messages/*/cancel"));
    page.reset();
    shop.stage.service.release();
    // The message goes out after all, so the user has to be told, also on another page.
    QTRY_COMPARE(shop.stage.notice(), "دیگر لغو نمی‌شود.");
}

void MessagePageTest::writesToTheSupport()
{
    constexpr auto tickets = "POST /api/v1/tickets";
    Shop shop;
    const auto message = shop.find(isRetryable);
    shop.open(message);
    shop.stage.await("reportMessage");
    shop.stage.click("reportMessage");
    shop.stage.click("submit");
    QVERIFY(shop.stage.await("اول توضیح مشکل رو بنویس."));
    shop.stage.click("reportText");
    shop.stage.type("به تلگرام نرسید");
    shop.stage.click("sheet-close");
    QTRY_VERIFY(!shop.stage.find("submit"));
    shop.stage.click("reportMessage");
    QTRY_COMPARE(shop.textOf("reportText"), "به تلگرام نرسید");
    // The service may accept the report with an empty message. The form has to close all the same,
    // or the report would be sent twice.
    shop.stage.service.next(tickets, Fault::changed({ { "message", "" } }));
    shop.stage.click("submit");
    QTRY_VERIFY(!shop.stage.find("submit"));
    QCOMPARE(shop.stage.service.requests(tickets).size(), 1);
    shop.stage.click("reportMessage");
    QTRY_COMPARE(shop.textOf("reportText"), "");
}

void MessagePageTest::looksThroughAnAlbum()
{
    Shop shop;
    const auto message = shop.find([](const Message& message) {
        return message.type == "album" && !message.isAttachmentExpired()
            && message.albumItems.size() > 2;
    });
    shop.open(message);
    QVERIFY(shop.stage.await("albumItem-1"));
    shop.stage.click("albumItem-1");
    const auto place = [&] { return latinDigits(shop.textOf("albumCounter")); };
    QTRY_VERIFY(place().contains("2 / "));
    // In a mirrored window, the left arrow key leads to the next file.
    shop.stage.press(Qt::Key_Left);
    QTRY_VERIFY(place().contains("3 / "));
    shop.stage.click("previousItem");
    QTRY_VERIFY(place().contains("2 / "));
    shop.stage.settle();
    // The shown file stays when the window's width changes.
    for (const int width : { 500, 1280 }) {
        shop.stage.window().resize(width, 720);
        QTRY_COMPARE(shop.stage.picture().width(), width);
        shop.stage.settle();
        QVERIFY2(place().contains("2 / "), qPrintable(place()));
    }
    shop.stage.press(Qt::Key_Escape);
    QTRY_VERIFY(!shop.stage.find("albumCounter"));
}

PALINDORVEX_TEST(MessagePageTest)
#include "message_page_test.moc"
