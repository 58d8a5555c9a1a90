/*
 * Checks the words for what an edit or a deletion did on each messenger: the short notice, the
 * detailed lines and the question asked beforehand. Rows of data build a message with counts per
 * messenger, the outcome functions turn it into a toast, and `lastToast` reads that back as one
 * string. The dialog is tested on a message that was really sent through the form, up to the
 * request that it causes.
 */
#include "core/design/toasts.h"
#include "features/message/delivery/messenger_results.h"
#include "harness/test.h"
#include "send_form.h"

using namespace palindorvex;
using namespace palindorvex::message;

/// How the user hears what an edit or a deletion did on each messenger.
class OutcomesTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void tellsTheResult_data();
    void tellsTheResult();
    void listsMessengers();
    void asksBeforeDeleting();
};

namespace {

// Joins kind and words, so that one comparison covers both: a plus sign stands for success and an
// exclamation mark for any other kind. The newest toast is in row 0, and without a toast the
// result is empty.
QString lastToast(Container& container)
{
    const auto toasts = container.read(toastsProvider);
    const auto newest = toasts->index(0, 0);
    if (!newest.isValid())
        return {};
    const auto kind = toasts->data(newest, Toasts::KindRole).toInt();
    return (kind == Toasts::Success ? "+" : "!")
        + toasts->data(newest, Toasts::MessageRole).toString();
}

}

void OutcomesTest::tellsTheResult_data()
{
    QTest::addColumn<Message>("message");
    QTest::addColumn<bool>("isEdit");
    QTest::addColumn<QString>("words");
    // Each helper fills one field, so a message tells of an edit or of a deletion but not of both.
    const auto edited
        = [](ByMessenger<MessageEditResult> edit) { return Message { .edit = edit }; };
    const auto removed
        = [](ByMessenger<MessageRemoval> removal) { return Message { .removal = removal }; };

    QTest::newRow("edited") << edited({ { "bale", { .edited = 2 } } }) << true
                            << "+پیام ویرایش شد.";
    // One messenger took the edit and the other can't, so the notice is no plain success and names
    // the one that keeps the old text.
    QTest::newRow("edited where it can be")
        << edited({ { "bale", { .edited = 2 } }, { "whatsapp", { .unsupported = 1 } } }) << true
        << "!ویرایش شد، ولی واتساپ ویرایش این پیام رو پشتیبانی نمی‌کنه و اونجا همون قبلی می‌مونه.";
    // Nothing was edited here. The reason that two chats share is told once, and the failure
    // marked false is left out.
    QTest::newRow("can't be edited")
        << edited({ { "whatsapp",
               { .unsupported = 2,
                   .failures = { { "الف", "دیر شده.", true }, { "ب", "دیر شده.", true },
                       { "ج", "نه.", false } } } } })
        << true
        << "!واتساپ ویرایشش رو پشتیبانی نمی‌کنه\n\nدیر شده.";
    // The failures of all messengers are added up, 1 and 2 to ۳, and the two edits that worked are
    // not mentioned.
    QTest::newRow("edit failed")
        << edited({ { "bale", { .edited = 2, .failed = 1 } }, { "telegram", { .failed = 2 } } })
        << true << "!ویرایش به ۳ چت نرسید و پیام اونجا همون قبلیه؛ دلیلش رو توی جزئیات پیام ببین.";
    // A messenger without any counts has no problem to tell, so this is a success.
    QTest::newRow("deleted") << removed({ { "bale", {} } }) << false
                             << "+پیام از پیام‌رسان‌ها حذف شد.";
    QTest::newRow("deleted where it can be")
        << removed({ { "telegram", { .deleted = 3 } }, { "whatsapp", { .unsupported = 2 } } })
        << false
        << "!حذف شد، ولی واتساپ حذف پیام رو پشتیبانی نمی‌کنه.";
    // Only the 2 failures are counted in the notice, not the 3 chats where the deletion worked.
    QTest::newRow("deletion failed") << removed({ { "telegram", { .deleted = 3, .failed = 2 } } })
                                     << false << "!از ۲ چت حذف نشد؛ دلیلش رو توی جزئیات پیام ببین.";
}

void OutcomesTest::tellsTheResult()
{
    QFETCH(Message, message);
    QFETCH(bool, isEdit);
    // The outcome functions are given no container, so this one has to exist before they run for
    // the toast to land in it.
    Container container;
    (isEdit ? showEditOutcome : showRemovalOutcome)(message);
    QTEST(lastToast(container), "words");
}

void OutcomesTest::listsMessengers()
{
    // The messengers stand in the service's order, not in that of their names.
    const auto message
        = fromJson<Message>(parseJson(R"({"id":1,"type":"text","status":"","platform_status":[],
        "created_at":"2025-01-01T10:00:00","removal":{"telegram":{"deleted":12,"failed":1,
        "failures":[{"title":"کانال","reason":"دسترسی نیست."},{"reason":"بدون نام"}]},"x":3,"bale":{}}})"));
    // The entry `x` is a number instead of an object and is skipped, which leaves two lines.
    // Telegram comes first because the JSON names it first.
    const auto lines = removalOutcomeLines(message);
    QCOMPARE(lines.size(), 2);
    QCOMPARE(lines.first().title, "تلگرام");
    QCOMPARE(lines.first().summary, "از ۱۲ چت حذف شد، ۱ چت حذف نشد");
    QVERIFY(lines.first().hasProblem);
    // A failure without a title shows its reason alone, with no colon before it.
    const QStringList failures { "کانال: دسترسی نیست.", "بدون نام" };
    QCOMPARE(lines.first().failures, failures);
    // The empty entry keeps its line but has nothing to say.
    QVERIFY(lines.last().summary.isEmpty() && !lines.last().hasProblem);
}

void OutcomesTest::asksBeforeDeleting()
{
    SendForm form;
    QVERIFY(form.send("پاک‌شدنی"));
    // The message appears in the state only some time after the sending has begun.
    QTRY_VERIFY(form.state().message);
    auto message = *form.state().message;
    message.status = "auto";
    const auto subject = QVariant::fromValue(message);

    auto* dialog = form.stage.popUp("Message/RemoveMessageDialog", { { "subject", subject } });
    form.stage.click("message-remove-source");
    form.stage.click("نه");
    // Gives a wrongly sent request time to show up before the check that there is none.
    form.stage.settle();
    QVERIFY(form.stage.service.requests("POST /api/v1/messages/*/remove").isEmpty());

    // The dialog is opened for the next message, whose source must not be deleted unless the user
    // ticks the box again.
    QVERIFY(QMetaObject::invokeMethod(dialog, "open"));
    QVERIFY(!form.stage.await("message-remove-source")->property("checked").toBool());
    form.stage.click("message-remove-source");
    form.stage.click("بله، حذف کن");
    QTRY_COMPARE(
        lastToast(form.stage.container), "+پیام از پیام‌رسان‌ها حذف شد.");
    const auto request = form.stage.service.requests("POST /api/v1/messages/*/remove").last();
    // The second tick arrives as `delete_source`, which shows that the box is read when the user
    // agrees.
    QCOMPARE(request.json(), Json({ { "delete_source", true }, { "when_sent", true } }));
}

PALINDORVEX_TEST(OutcomesTest)
#include "outcomes_test.moc"
