#include "core/network/network_service.h"
#include "core/router/router.h"
#include "features/rooms/menu/message_menu.h"
#include "harness/test.h"
#include "room.h"
#include "rooms/contents.h"

#include <QClipboard>
#include <QGuiApplication>
#include <QStyleHints>

using namespace palindorvex;
using namespace palindorvex::rooms;
using message::Delivery;
using message::Message;

/// The actions in the menu of a room's messages.
class MenuTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void init()
    {
        m_stage = std::make_unique<Stage>();
        m_stage->signIn();
    }
    void cleanup() { m_stage.reset(); }

    void offersWhatFits_data();
    void offersWhatFits();
    void keepsMessageAndMenuInTheWindow_data();
    void keepsMessageAndMenuInTheWindow();
    void copiesWhatIsRead();
    void answersByKeyboardAlone();
    void opensOverALongMessage();
    void picksNothingWithADoubleClick();
    void sendsAFailedMessageAgain();
    void followsARetryWhoseAnswerWasLost();
    void retriesOnlyWhereItMayHelp();
    void editsWithoutCuttingAnything();
    void keepsAnEditThatWasRefused();
    void replacesNoTextUnseen();
    void tellsWhyAPlanStands();
    void deletesEverywhere();
    void dragsNothingBelowASheet();
    void dropsARewriteOfAClosedSheet();

private:
    void open(int id = Room::id)
    {
        m_room = m_stage->open("Rooms/RoomScreen", { { "roomId", id } })
                     ->property("room")
                     .value<RoomController*>();
        QTRY_VERIFY(m_room->messages()->askedAt());
        m_stage->settle();
    }
    Message newest() { return m_room->messages()->list()->rows().first().message; }
    /// Sends a text and waits until it has arrived or failed.
    void send(const QString& text)
    {
        m_room->composer()->editor()->insertAtCursor(text);
        m_room->composer()->send();
        QTRY_VERIFY_WITH_TIMEOUT(
            newest().content == text && !newest().hasPendingDelivery(), 15'000);
        m_stage->settle();
    }
    QQuickItem* bubble() { return m_stage->await("message-" + QString::number(newest().id)); }
    void openMenu()
    {
        m_stage->click(bubble()->objectName());
        m_stage->await("message-show");
        m_stage->settle();
    }
    void pick(const QString& action)
    {
        openMenu();
        m_stage->click("message-" + action);
        QTRY_VERIFY(!m_stage->find("message-show"));
    }

    std::unique_ptr<Stage> m_stage;
    RoomController* m_room = nullptr;
};

void MenuTest::offersWhatFits_data()
{
    const auto now = QDateTime::currentDateTime();
    const Message sent { .id = 1,
        .content = "خبر",
        .type = "text",
        .platformStatus = { { "telegram", Delivery::Success } },
        .createdAt = now };
    QTest::addColumn<Message>("message");
    QTest::addColumn<QString>("offered");
    const auto row = [&](const char* name, const auto& change, const QString& offered) {
        auto message = sent;
        change(message);
        QTest::newRow(name) << message << offered;
    };
    row("sent", [](auto&) { }, "reply copy edit show remove");
    row("without words", [](auto& message) { message.content = " "; }, "reply show remove");
    row(
        "planned",
        [](auto& message) {
            message.canCancel = true;
            message.platformStatus[0].status = Delivery::Pending;
        },
        "reply copy edit show reschedule cancel");
    row("called off", [](auto& message) { message.isCancelled = true; }, "reply copy show");
    row("being deleted", [](auto& message) { message.removalRequested = true; }, "reply copy show");
    row("deleted", [&](auto& message) { message.removedAt = now; }, "copy show");
    row(
        "deleted in part",
        [&](auto& message) {
            message.removedAt = now;
            message.removal = { { "telegram", { .failed = 1 } } };
        },
        "copy show remove");
}

void MenuTest::offersWhatFits()
{
    QFETCH(Message, message);
    QStringList offered;
    for (const auto& action : messageActions(message, false))
        offered.append(action.key);
    QTEST(offered.join(' '), "offered");
}

void MenuTest::keepsMessageAndMenuInTheWindow_data()
{
    QTest::addColumn<QRectF>("bubble");
    QTest::addColumn<QRectF>("shown");
    QTest::addColumn<QRectF>("menu");
    // All places are for a window of 400 × 600 and a menu with a height of 200.
    const auto row = [](const char* name, QRectF bubble, QRectF shown, QRectF menu) {
        QTest::newRow(name) << bubble << shown << menu;
    };
    row("in its place", { 180, 100, 200, 60 }, { 180, 100, 200, 60 }, { 120, 170, 248, 200 });
    row("the lowest", { 180, 530, 200, 60 }, { 180, 314, 200, 60 }, { 120, 384, 248, 200 });
    row("taller than the window", { 80, -300, 300, 1000 }, { 80, 8, 300, 366 },
        { 120, 384, 248, 200 });
    row("narrow, at the far side", { 4, 100, 60, 60 }, { 4, 100, 60, 60 }, { 16, 170, 248, 200 });
}

void MenuTest::keepsMessageAndMenuInTheWindow()
{
    QFETCH(QRectF, bubble);
    const auto place = menuPlace({ 400, 600 }, bubble, 200, true);
    QTEST(place.bubble, "shown");
    QTEST(place.menu, "menu");
    // In English, the same places are mirrored.
    const auto mirrored = [](QRectF area) {
        area.moveLeft(400 - area.right());
        return area;
    };
    QCOMPARE(menuPlace({ 400, 600 }, mirrored(bubble), 200, false).menu, mirrored(place.menu));
}

void MenuTest::copiesWhatIsRead()
{
    Message message { .content
        = "**خبر**: snake_case_name و `make all`\n[کتاب](https://a.example)\n**قیمت**\n2) نو" };
    MessageMenus::copy(message);
    QCOMPARE(
        QGuiApplication::clipboard()->text(), "خبر: snake_case_name و make all\nکتاب\nقیمت\n2) نو");
    QCOMPARE(m_stage->notice(), "متن کپی شد");
}

void MenuTest::answersByKeyboardAlone()
{
    open();
    send("فردا باز هستیم");
    const std::pair<Qt::Key, Qt::KeyboardModifiers> keys[]
        = { { Qt::Key_Return, {} }, { Qt::Key_Menu, {} }, { Qt::Key_F10, Qt::ShiftModifier } };
    for (const auto& [key, modifiers] : keys) {
        for (int tabs = 0; tabs < 60 && !bubble()->hasActiveFocus(); ++tabs)
            m_stage->press(Qt::Key_Backtab, Qt::ShiftModifier);
        QVERIFY(bubble()->hasActiveFocus());
        m_stage->press(key, modifiers);
        QVERIFY(m_stage->await("message-reply"));
        m_stage->settle();
        // Escape closes the menu, and the focus is back on the message.
        m_stage->press(Qt::Key_Escape);
        QTRY_VERIFY(!m_stage->find("message-reply"));
        QTRY_VERIFY(bubble()->hasActiveFocus());
        m_stage->press(key, modifiers);
        m_stage->await("message-reply");
        m_stage->settle();
        m_stage->press(Qt::Key_Down);
        m_stage->press(Qt::Key_Up);
        m_stage->press(Qt::Key_Return);
        QTRY_COMPARE(m_room->composer()->reply().id, newest().id);
        QTRY_VERIFY(m_stage->find("room-text")->hasActiveFocus());
        m_room->composer()->clearReply();
    }
}

void MenuTest::opensOverALongMessage()
{
    open();
    send(QString("یک سطر از فهرست بلند کتاب‌ها\n").repeated(60).trimmed());
    QVERIFY(bubble()->height() > m_stage->window().height());
    bubble()->forceActiveFocus(Qt::TabFocusReason);
    m_stage->settle();
    // The middle of the bubble, where a menu might open, lies below the window.
    m_stage->press(Qt::Key_F10, Qt::ShiftModifier);
    QVERIFY(m_stage->await("message-remove"));
    m_stage->settle();
    const auto* last = m_stage->find("message-remove");
    QVERIFY(last->mapToScene({ 0, last->height() }).y() < m_stage->window().height());
}

void MenuTest::picksNothingWithADoubleClick()
{
    // Both clicks count as a double click, however slow the machine is.
    auto* hints = QGuiApplication::styleHints();
    const int interval = hints->mouseDoubleClickInterval();
    const auto reset = qScopeGuard([=] { hints->setMouseDoubleClickInterval(interval); });
    hints->setMouseDoubleClickInterval(60'000);
    open();
    const auto middle = bubble()->mapToScene({ bubble()->width() / 2, bubble()->height() / 2 });
    openMenu();
    // An action of the menu now lies where the bubble was pressed.
    QTest::mouseClick(&m_stage->window(), Qt::LeftButton, {}, middle.toPoint());
    m_stage->settle(300);
    QVERIFY(m_stage->find("message-show"));
}

void MenuTest::sendsAFailedMessageAgain()
{
    m_stage->service.failDeliveries("telegram", "ربات از کانال حذف شده است.");
    open();
    send("فردا باز هستیم");
    QVERIFY(newest().hasRetryableDelivery());
    const auto retry = "POST /api/v1/messages/*/retry";
    m_stage->service.next(retry, Fault::declined("بعداً."));
    pick("retry");
    QTRY_COMPARE(m_stage->notice(), "بعداً.");
    m_stage->service.failDeliveries("telegram", "");
    pick("retry");
    QTRY_VERIFY_WITH_TIMEOUT(!newest().hasRetryableDelivery(), 10'000);
    QCOMPARE(m_stage->service.requests(retry).size(), 2);
    QVERIFY(m_stage->service.requests(retry).last().body.contains(QByteArray::number(Room::id)));
}

void MenuTest::followsARetryWhoseAnswerWasLost()
{
    m_stage->service.failDeliveries("telegram", "ربات از کانال حذف شده است.");
    open();
    send("فردا باز هستیم");
    m_stage->service.next("POST /api/v1/messages/*/retry", Fault::answerLost());
    m_stage->click("retry-all");
    // Nothing offers to send the message again until it is known whether it has arrived.
    QTRY_COMPARE(m_room->messages()->underWay().size(), 1);
    QTRY_VERIFY(!m_stage->find("retry-all"));
    QVERIFY(!m_room->canRetry(newest()));
}

void MenuTest::retriesOnlyWhereItMayHelp()
{
    Message message { .type = "text",
        .platformStatus = { { "telegram", Delivery::Failed }, { "bale", Delivery::Success } },
        .createdAt = QDateTime::currentDateTime() };
    QVERIFY(canRetry(message, { "telegram", "bale" }));
    // The message was sent before the room lost its Telegram channel.
    QVERIFY(!canRetry(message, { "bale" }));
    message.platformStatus[0].failures = { { .title = "کانال", .retryable = false } };
    QVERIFY(!canRetry(message, { "telegram", "bale" }));
}

void MenuTest::editsWithoutCuttingAnything()
{
    constexpr auto edits = "POST /api/v1/messages/*/edit";
    open();
    send("نشانی تازهٔ فروشگاه");
    pick("edit");
    QVERIFY(m_stage->await("editorText"));
    QTRY_VERIFY(m_stage->find("editorText")->hasActiveFocus());
    m_stage->type("*2*");
    QGuiApplication::clipboard()->setText(QString(4100, 'a'));
    m_stage->press(Qt::Key_V, Qt::ControlModifier);
    // The text is too long for the messengers: it can't be saved, but it isn't cut either.
    QTRY_VERIFY(!m_stage->find("submit")->isEnabled());
    m_stage->press(Qt::Key_Z, Qt::ControlModifier);
    QTRY_VERIFY(m_stage->find("submit")->isEnabled());
    QVERIFY(m_stage->service.requests(edits).isEmpty());
    m_stage->click("submit");
    QTRY_VERIFY(!m_stage->find("edit-message"));
    QTRY_VERIFY(newest().editedAt);
    QVERIFY(newest().content.contains("2"));
}

void MenuTest::keepsAnEditThatWasRefused()
{
    open();
    send("نشانی تازه");
    pick("edit");
    m_stage->await("editorText");
    QTRY_VERIFY(m_stage->find("editorText")->hasActiveFocus());
    m_stage->type("!");
    m_stage->service.next("POST /api/v1/messages/*/edit", Fault::declined("بعداً."));
    m_stage->click("submit");
    QTRY_COMPARE(m_stage->notice(), "بعداً.");
    // The page asks before the edit is given up, and the user stays.
    m_stage->click("cancel");
    m_stage->click("می‌مونم");
    m_stage->click("submit");
    QTRY_VERIFY(!m_stage->find("submit"));
    QTRY_VERIFY(newest().content.contains("!"));
}

void MenuTest::replacesNoTextUnseen()
{
    open();
    send("قیمت: ۳۰۰");
    const auto path = "/api/v1/messages/" + QString::number(newest().id);
    const auto writeElsewhere = [&](const char* text) {
        QVERIFY(await(m_stage->container.read(networkServiceProvider)
                ->send({ .method = "POST",
                    .path = path + "/edit",
                    .body = Json { { "content", text } } })));
    };
    const auto stored
        = [&] { return toQString(m_stage->service.data(path).at("content").as_string()); };

    // A colleague has changed the price since the room was opened: the editor shows theirs.
    writeElsewhere("قیمت: ۲۵۰");
    pick("edit");
    m_stage->await("editorText");
    QTRY_COMPARE(newest().content, "قیمت: ۲۵۰");
    QTRY_VERIFY(m_stage->find("editorText")->hasActiveFocus());
    m_stage->press(Qt::Key_End, Qt::ControlModifier);
    m_stage->type("!");

    // And changes it once more before this edit is saved.
    writeElsewhere("قیمت: ۲۰۰");
    m_stage->click("submit");
    const auto* warning = m_stage->await("edit-warning");
    QVERIFY(warning && warning->property("text").toString().contains("قیمت: ۲۰۰"));
    QCOMPARE(stored(), "قیمت: ۲۰۰");
    m_stage->click("submit");
    QTRY_VERIFY(!m_stage->find("submit"));
    QCOMPARE(stored(), "قیمت: ۲۵۰!");

    // Without a change here, the present text goes out again, not the one that was opened.
    pick("edit");
    m_stage->await("editorText");
    m_stage->settle();
    writeElsewhere("قیمت: ۱۵۰");
    // When the text can't be read again, nothing is written.
    m_stage->service.next("GET " + path, Fault::refused(503, "بعداً."));
    m_stage->service.forgetRequests();
    m_stage->click("submit");
    QTRY_COMPARE(m_stage->notice(), "بعداً.");
    QVERIFY(m_stage->service.requests("POST *").isEmpty());
    m_stage->click("submit");
    QTRY_VERIFY(!m_stage->find("submit"));
    QCOMPARE(stored(), "قیمت: ۱۵۰");
}

void MenuTest::tellsWhyAPlanStands()
{
    constexpr auto cancels = "DELETE /api/v1/messages/*/cancel";
    open();
    message::SendTimeChoice time;
    m_room->composer()->offerTime(&time);
    QVERIFY(m_room->composer()->schedule(&time));
    m_room->composer()->editor()->insertAtCursor("جشن کتاب");
    m_room->composer()->send();
    QTRY_VERIFY_WITH_TIMEOUT(newest().canCancel, 10'000);
    m_stage->settle();

    pick("cancel");
    m_stage->click("cancel-decline");
    QTRY_VERIFY(!m_stage->find("cancel-confirm"));
    QVERIFY(m_stage->service.requests(cancels).isEmpty());

    m_stage->service.next(cancels, Fault::declined("ارسال شروع شده است."));
    pick("cancel");
    m_stage->click("cancel-confirm");
    QTRY_COMPARE(m_stage->notice(), "ارسال شروع شده است.");
    QVERIFY(newest().canCancel);
    m_stage->settle();
    pick("cancel");
    m_stage->click("cancel-confirm");
    QTRY_VERIFY(newest().isCancelled);
}

void MenuTest::deletesEverywhere()
{
    open();
    send("اشتباهی فرستادم");
    pick("remove");
    m_stage->click("بله، حذف کن");
    QTRY_VERIFY(newest().removedAt);
    QCOMPARE(newest().removalFailed(), 0);
    m_stage->settle();
    openMenu();
    QVERIFY(!m_stage->find("message-reply"));
    QVERIFY(!m_stage->find("message-remove"));
}

void MenuTest::dragsNothingBelowASheet()
{
    open();
    const auto dragAcross = [&] {
        m_stage->settle();
        for (int y = 120; y < 640; y += 40)
            m_stage->drag({ 880, y }, { -90, 0 });
        return m_room->composer()->reply().id;
    };
    m_stage->click("room-schedule");
    m_stage->await("schedule-confirm");
    QCOMPARE(dragAcross(), 0);
    m_stage->press(Qt::Key_Escape);
    QTRY_VERIFY(!m_stage->find("schedule-confirm"));
    // Without the sheet above it, the same drag moves the message.
    QVERIFY(dragAcross() != 0);
}

void MenuTest::dropsARewriteOfAClosedSheet()
{
    constexpr auto rewrites = "POST /api/v1/ai/refine";
    open();
    m_room->composer()->editor()->insertAtCursor("فردا از ساعت نه صبح باز هستیم");
    m_stage->click("room-expand");
    m_stage->click("larger-rewrite");
    m_stage->service.next(rewrites, Fault::none().held());
    m_stage->click("refine-submit");
    QVERIFY(m_stage->service.waitFor(rewrites));
    m_stage->press(Qt::Key_Escape);
    QTRY_VERIFY(!m_stage->find("refine-submit"));
    m_stage->click("larger-rewrite");
    m_stage->await("refine-submit");
    QVERIFY(m_stage->service.release());
    m_stage->click("refine-emoji");
    m_stage->settle();
    QVERIFY(!m_stage->find("refine-apply"));
    // The next request belongs to the open sheet, which shows its answer.
    m_stage->click("refine-submit");
    QVERIFY(m_stage->await("refine-apply"));
    QCOMPARE(m_stage->service.requests(rewrites).size(), 2);
}

PALINDORVEX_TEST(MenuTest)
#include "menu_test.moc"
