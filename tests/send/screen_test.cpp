#include "core/access/scrolling.h"
#include "core/router/router.h"
#include "features/send/send_controller.h"
#include "harness/prepared_selector.h"
#include "harness/stage.h"
#include "harness/test.h"

#include <QTemporaryDir>

using namespace palindorvex;
using namespace palindorvex::send;

/// The sending screen under the user's hand.
class SendScreenTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void sendsWhatIsTyped();
    void keepsTheEndOfALongText();
    void staysOpenWhileItSends();
    void takesWhatItsSheetsMake();
    void keepsTheDayOfTheCalendar();
    void opensAtItsStart_data();
    void opensAtItsStart();
    void bringsIntoSightWhatTheKeyboardReaches();
    void leavesALowWindowToTheMessage();
    void keepsTheKeyboard();
    void sendsNothingWhileMessengersAreTakenOut();
    void leavesTheMessengersInPlace();
    void unfoldsWhatTheFirstChatBrings();
};

namespace {

/// Prepares a picture, which the dialog for files then gives.
void offerPicture(Stage& stage, const QString& path)
{
    QImage picture(80, 60, QImage::Format_RGB32);
    picture.fill(Qt::darkGreen);
    QVERIFY(picture.save(path));
    const auto selector = std::make_shared<PreparedSelector>();
    selector->paths = { path };
    stage.container.replace<engine::FileSelector>(fileSelectorProvider, selector);
}

void writePoll(Stage& stage)
{
    stage.click("send-add-poll");
    stage.click("poll-question");
    stage.type("کدام کتاب؟");
    stage.click("poll-option-0");
    stage.type("کلیدر");
    stage.click("poll-option-1");
    stage.type("سووشون");
    stage.click("poll-submit");
}

void writeWithHelp(Stage& stage)
{
    stage.click("send-editor");
    stage.type("کتاب‌های تازه از فردا در فروشگاه");
    stage.click("editorRefine");
    stage.click("refine-submit");
    stage.click("refine-apply");
}

SendController& sendOf(const QQuickItem* page)
{
    return *page->property("send").value<SendController*>();
}

void editPicture(Stage& stage, SendController& send)
{
    stage.click("attachment-edit");
    auto& editing = *send.attachments()->imageEditing();
    QTRY_COMPARE(editing.phase(), ImageEditing::Editing);
    editing.setFilter(3);
    editing.keep();
    stage.click("editorDone");
}

}

void SendScreenTest::sendsWhatIsTyped()
{
    Stage stage;
    stage.signIn();
    auto& send = sendOf(stage.open("Send/SendMessageScreen"));
    stage.await("send-submit");
    stage.click("send-submit");
    QTRY_COMPARE(
        stage.await("summary-recipients")->property("text").toString(), "هنوز چتی انتخاب نکردی");
    QVERIFY(stage.service.requests("POST /api/v1/messages").isEmpty());

    stage.click("send-editor");
    stage.type("سلام از نارون");
    send.selection()->applySelectionByIds(
        { "bale:" + QString::number(stage.service.chats("bale").first()) });
    QTRY_COMPARE(stage.await("summary-recipients")->property("text").toString(),
        "۱ چت در ۱ پیام‌رسان");
    stage.settle();
    stage.click("send-submit");
    QVERIFY(stage.service.waitFor("POST /api/v1/messages"));
    QCOMPARE(*find(stage.service.requests("POST /api/v1/messages").first().json(), "content"),
        toJsonString("سلام از نارون"));
    QTRY_COMPARE(stage.await("outcome-title")->property("text").toString(), "ارسال شد");

    stage.settle();
    stage.click("sending-new");
    stage.await("send-editor");
    QVERIFY(send.editor()->isEmpty());
}

/// The button that takes out messengers goes with its problem, and the one that sends stands right
/// below it. A second press on the enter key must not send.
void SendScreenTest::sendsNothingWhileMessengersAreTakenOut()
{
    Stage stage;
    stage.signIn();
    auto& send = sendOf(stage.open("Send/SendMessageScreen"));
    stage.await("send-editor");
    send.setSplitLong(false);
    send.editor()->insertAtCursor(QString(50'000, 'a'));
    send.selection()->applySelectionByIds(
        { "bale:" + QString::number(stage.service.chats("bale").first()),
            "telegram:" + QString::number(stage.service.chats("telegram").first()) });
    stage.await("summary-remedy")->forceActiveFocus(Qt::TabFocusReason);
    stage.settle();
    stage.press(Qt::Key_Return);
    stage.press(Qt::Key_Return);
    QTRY_COMPARE(stage.window().activeFocusItem()->objectName(), "editorText");
    stage.press(Qt::Key_Return);
    stage.settle(500);
    QVERIFY(stage.service.requests("POST /api/v1/messages").isEmpty());
}

/// The list of messengers, with its "try again" buttons, stays in place while the page's other
/// parts come and go.
void SendScreenTest::leavesTheMessengersInPlace()
{
    Stage stage;
    stage.signIn();
    stage.service.failDeliveries("bale", "ربات دیگر مدیر این کانال نیست.");
    auto* page = stage.open("Send/SendMessageScreen");
    auto& send = sendOf(page);
    stage.await("send-editor");
    send.editor()->insertAtCursor("سلام");
    send.selection()->applySelectionByIds(
        { "bale:" + QString::number(stage.service.chats("bale").first()),
            "telegram:" + QString::number(stage.service.chats("telegram").first()) });
    stage.service.next("POST /api/v1/messages", Fault::none().held());
    send.submit();
    const auto* row = stage.await("sending-status-bale")->parentItem()->parentItem();
    stage.settle(400);
    const auto place = row->mapToScene({});
    // This button keeps its place while it is still hidden.
    const auto* onward = page->findChild<QQuickItem*>("sending-view-message");
    QVERIFY(onward);
    const auto next = onward->mapToScene({});
    stage.service.release();
    // The button that retries all comes in the room that was kept for it.
    stage.await("sending-retry-all");
    stage.settle(400);
    QCOMPARE(onward->mapToScene({}), next);
    QCOMPARE(row->mapToScene({}), place);
}

void SendScreenTest::keepsTheEndOfALongText()
{
    Stage stage;
    stage.signIn();
    auto& send = sendOf(stage.open("Send/SendMessageScreen"));
    stage.await("send-editor");
    send.editor()->insertAtCursor(QString(5000, 'a'));
    QCOMPARE(send.editor()->plainText().trimmed().size(), 5000);
}

void SendScreenTest::staysOpenWhileItSends()
{
    Stage stage(Pace::ByHand);
    stage.signIn();
    auto& send = sendOf(stage.open("Send/SendMessageScreen"));
    stage.await("send-editor");
    send.editor()->insertAtCursor("سلام");
    send.selection()->selectAllChats();
    send.deselect(
        { "instagram", "telegram", "whatsapp", "rubika", "rubika_plus", "splus", "eitaa_account" });
    send.submit();
    QTRY_COMPARE(send.view(), SendController::Sending);
    stage.await("outcome-title");

    const auto router = stage.container.read(goRouterProvider);
    const auto location = router->location();
    router->goBack();
    QCOMPARE(router->location(), location);
    QCOMPARE(send.view(), SendController::Sending);
}

void SendScreenTest::takesWhatItsSheetsMake()
{
    QTemporaryDir folder;
    Stage stage;
    stage.signIn();
    offerPicture(stage, folder.filePath("cover.png"));
    auto& send = sendOf(stage.open("Send/SendMessageScreen", {}, { 1280, 1100 }));

    writePoll(stage);
    QTRY_COMPARE(send.poll().options, QStringList({ "کلیدر", "سووشون" }));
    const auto onlyPoll
        = "فقط نظرسنجی ارسال می‌شه، نه متنی که نوشتی.";
    QVERIFY(!stage.find(onlyPoll));
    send.editor()->insertAtCursor("قیمت‌ها عوض شد.");
    stage.await(onlyPoll);
    send.editor()->clear();
    stage.click("poll-remove");

    stage.click("send-reply");
    QTRY_VERIFY(!send.messages()->items().isEmpty());
    const auto answered = send.messages()->items().first().id;
    stage.click("reply-" + QString::number(answered));
    stage.await("reply-bar");

    writeWithHelp(stage);
    QTRY_VERIFY(send.editor()->plainText().startsWith("به اطلاع همراهان گرامی"));

    stage.click("send-add-file");
    const auto uploaded = [&] {
        const auto& files = send.attachments()->files();
        return files.isEmpty() || !files.first().media ? 0 : files.first().media->id;
    };
    QTRY_VERIFY(uploaded());
    const auto original = uploaded();
    editPicture(stage, send);
    QTRY_VERIFY(uploaded() && uploaded() != original);

    send.selection()->applySelectionByIds(
        { "bale:" + QString::number(stage.service.chats("bale").first()) });
    stage.click("when-schedule");
    stage.click("send-time-1");
    const auto sendAt = send.time()->picked();
    stage.click("send-submit");
    QTRY_COMPARE(send.view(), SendController::ScheduledDone);
    const auto body = stage.service.requests("POST /api/v1/messages").first().json();
    QCOMPARE(*find(body, "reply_to"), Json(answered));
    QVERIFY(*find(body, "media_id") != Json(original));
    QCOMPARE(*find(body, "send_at"), toJsonString(message::sendTimeText(*sendAt)));
}

void SendScreenTest::keepsTheDayOfTheCalendar()
{
    Stage stage;
    stage.signIn();
    const auto day = toSolar(QDate::currentDate().addDays(9));
    auto& send = sendOf(stage.open("Send/SendMessageScreen",
        { { "preselectYear", day.year }, { "preselectMonth", day.month },
            { "preselectDay", day.day } }));
    stage.await("dayWheel");
    stage.settle();
    stage.click("when-now");
    QTRY_VERIFY(!stage.find("dayWheel"));
    stage.click("when-schedule");
    const auto* wheel = stage.await("dayWheel");
    stage.settle();
    // The picker that the press has unfolded is scrolled into sight.
    auto* steps = stage.find("send-steps");
    QVERIFY(steps->contains(wheel->mapToItem(steps, wheel->boundingRect().center())));
    QCOMPARE(toSolar(send.time()->picked()->date()), day);
    // A second press on the chosen option changes nothing.
    stage.click("when-schedule");
    stage.settle();
    QVERIFY(send.scheduled() && stage.find("when-schedule")->property("checked").toBool());
}

void SendScreenTest::opensAtItsStart_data()
{
    QTest::addColumn<QSize>("size");
    QTest::newRow("narrow") << QSize(420, 600);
    QTest::newRow("wide and low") << QSize(1280, 600);
}

/// The keyboard is in the text as soon as the page is open, and the page is not scrolled.
void SendScreenTest::opensAtItsStart()
{
    QFETCH(QSize, size);
    Stage stage;
    stage.signIn();
    stage.open("Core/Error404", {}, size);
    stage.press(Qt::Key_Tab);
    stage.open("Send/SendMessageScreen", {}, size);
    const auto* steps = stage.await("send-steps");
    stage.settle();
    QCOMPARE(stage.window().activeFocusItem()->objectName(), "editorText");
    QCOMPARE(steps->property("contentY").toReal(), 0);
}

void SendScreenTest::bringsIntoSightWhatTheKeyboardReaches()
{
    Stage stage;
    stage.signIn();
    stage.open("Send/SendMessageScreen", {}, { 420, 600 });
    auto* steps = stage.await("send-steps");
    const auto isInSight = [&] {
        const auto* focused = stage.window().activeFocusItem();
        const auto caret = focused->property("cursorRectangle");
        const auto place = focused->mapRectToItem(
            steps, caret.isValid() ? caret.toRectF() : focused->boundingRect());
        return place.top() >= 0 && place.bottom() <= steps->height();
    };
    stage.click("send-editor");
    for (int line = 0; line < 12; ++line)
        stage.press(Qt::Key_Return);
    stage.settle();
    QVERIFY(isInSight());
    QStringList reached;
    while (!reached.contains("send-submit") && reached.size() < 100) {
        stage.press(Qt::Key_Tab);
        reached.append(stage.window().activeFocusItem()->objectName());
        QTRY_VERIFY(isInSight() || reached.last() == "send-submit");
    }
    qsizetype place = 0;
    for (const auto* name : { "send-add-file", "recipients-search", "when-now", "send-submit" }) {
        QVERIFY2(reached.indexOf(name, place) >= place, name);
        place = reached.indexOf(name);
    }
}

/// In a low window, the button that sends stands at the end of the form. It stays under the pointer
/// when problems unfold above it.
void SendScreenTest::leavesALowWindowToTheMessage()
{
    Stage stage;
    stage.signIn();
    stage.open("Send/SendMessageScreen", {}, { 820, 370 });
    const auto* submit = stage.await("send-submit");
    stage.settle();
    QVERIFY(!isInSight(*submit));
    QCOMPARE(stage.find("send-steps")->height(), 370);
    bringIntoSight(*submit, submit->boundingRect().adjusted(0, 0, 0, 100));
    stage.settle();
    const auto place = submit->mapToScene({});
    stage.click("send-submit");
    QVERIFY(stage.await("یه متن بنویس یا فایل اضافه کن"));
    stage.settle(500);
    QVERIFY2(std::abs(submit->mapToScene({}).y() - place.y()) < submit->height() / 2,
        qPrintable(QString::number(submit->mapToScene({}).y() - place.y())));
}

/// The first chat brings switches that stand above the time of sending.
void SendScreenTest::unfoldsWhatTheFirstChatBrings()
{
    Stage stage;
    stage.signIn();
    auto& send = sendOf(stage.open("Send/SendMessageScreen", {}, { 1280, 1000 }));
    const auto* time = stage.await("when-now");
    stage.settle();
    QList<qreal> places { time->mapToScene({}).y() };
    // Windows paints in a thread of its own. With the window as receiver, no frame is told after
    // its end.
    connect(&stage.window(), &QQuickWindow::frameSwapped, &stage.window(), [&] {
        if (const auto place = time->mapToScene({}).y(); place != places.last())
            places.append(place);
    });
    send.selection()->applySelectionByIds(
        { "telegram:" + QString::number(stage.service.chats("telegram").first()) });
    QVERIFY(stage.await("send-extras-signature"));
    stage.settle();
    // One leap would be one place more.
    QVERIFY2(places.size() > 2, qPrintable(QString::number(places.size())));
}

void SendScreenTest::keepsTheKeyboard()
{
    Stage stage;
    stage.signIn();
    auto* page = stage.open("Send/SendMessageScreen");
    // Before the page stands something that Tab could reach, as the navigation does in the
    // application.
    QQuickItem frame(page->parentItem());
    frame.setObjectName("frame");
    frame.setActiveFocusOnTab(true);
    frame.stackBefore(page);
    page->forceActiveFocus();

    // The next message can be typed at once.
    auto& send = sendOf(page);
    for (const auto* text : { "سلام", "یک پیام دیگر" }) {
        stage.await("send-editor");
        stage.settle();
        stage.type(text);
        QCOMPARE(send.editor()->plainText().trimmed(), text);
        send.selection()->applySelectionByIds(
            { "bale:" + QString::number(stage.service.chats("bale").first()) });
        stage.settle();
        stage.click("send-submit");
        stage.await("sending-new");
        stage.settle();
        stage.press(Qt::Key_Tab);
        QCOMPARE(stage.window().activeFocusItem()->objectName(), "sending-view-message");
        stage.press(Qt::Key_Tab);
        stage.press(Qt::Key_Space);
    }
}

PALINDORVEX_TEST(SendScreenTest)
#include "screen_test.moc"
