#include "features/rooms/conversation/room_controller.h"
#include "harness/test.h"
#include "shell/frame.h"

using namespace palindorvex;

/// Tests what happens when somebody knows the way and waits for nothing, while the machine is slow.
class HurryTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void init();
    void cleanup() { m_stage.reset(); }

    void writesIntoAPageThatIsStillOpening();
    void sendsToTheRoomThatIsStillOpening_data();
    void sendsToTheRoomThatIsStillOpening();
    void takesNothingAlongToAnotherPage();
    void losesNothingToAClick();
    void sendsAPollAndNothingElse();
    void mixesNothingWithTheMessageThatFailed();
    void deletesTheRoomThatWasChosen();
    void closesOneThingWithEachEscape();

private:
    void open(const QString& page, const QString& control)
    {
        openSignedIn(*m_stage, page);
        // With motion, popups take their time to open and close.
        m_stage->container.read(themeProvider)->setReducedMotion(false);
        reach(control);
    }
    void reach(const QString& control)
    {
        m_stage->await(control)->forceActiveFocus(Qt::TabFocusReason);
        m_stage->settle();
    }
    /// Presses a key whatever is under way, as fast as a quick hand goes from key to key.
    void press(Qt::Key key, Qt::KeyboardModifiers modifiers = {})
    {
        QTest::keyClick(&m_stage->window(), key, modifiers);
        QTest::qWait(80);
    }
    void press(std::initializer_list<Qt::Key> keys)
    {
        for (const auto key : keys)
            press(key);
    }
    void type(const QString& text) { m_stage->typeAtOnce(text); }
    /// The text in the editor of the page; empty before the editor is there.
    QString text() const
    {
        const auto* editor = m_stage->find("editorText");
        return editor ? editor->property("text").toString() : QString();
    }
    QString written() const
    {
        const auto* room
            = m_stage->find("conversation")->property("room").value<rooms::RoomController*>();
        return room->composer()->editor()->plainText().trimmed();
    }
    /// The messages that the service was asked to send, once no more requests come.
    QList<Json> sent()
    {
        m_stage->service.waitFor("POST /api/v1/messages");
        QTest::qWait(500);
        QList<Json> messages;
        for (const auto& request : m_stage->service.requests("POST /api/v1/messages"))
            messages.append(request.json());
        return messages;
    }

    std::unique_ptr<Stage> m_stage;
};

void HurryTest::init() { m_stage = std::make_unique<Stage>(); }

void HurryTest::writesIntoAPageThatIsStillOpening()
{
    open("/", "accountMenu");
    m_stage->container.read(goRouterProvider)->goNamed("send");
    type("سلام");
    press(Qt::Key_Tab);
    QTRY_VERIFY_WITH_TIMEOUT(text().contains("سلام"), 15'000);
    // Tab leads to the first button of the editor, and not into the frame around the page.
    QTRY_COMPARE(m_stage->window().activeFocusItem()->objectName(), "editorRefine");
    // The page must not have scrolled, though the keys came before it was laid out.
    m_stage->settle();
    QCOMPARE(m_stage->find("send-steps")->property("contentY").toReal(), 0);
}

/// The room's back button is there before its text field, and must not get what is typed for the
/// text.
void HurryTest::sendsToTheRoomThatIsStillOpening_data()
{
    QTest::addColumn<int>("delay");
    QTest::newRow("at once") << 0;
    QTest::newRow("over a slow line") << 300;
    QTest::newRow("over a very slow line") << 900;
}

void HurryTest::sendsToTheRoomThatIsStillOpening()
{
    QFETCH(int, delay);
    open("/chat-rooms", "room-2");
    m_stage->service.next("GET /api/v1/chat-rooms/*", Fault::none().late(delay), 3);
    press(Qt::Key_Return);
    type("تا شب باز هستیم");
    press(Qt::Key_Return, Qt::ControlModifier);
    const auto messages = sent();
    QCOMPARE(messages.size(), 1);
    QCOMPARE(messages.first().at("content"), toJsonString("تا شب باز هستیم"));
    QCOMPARE(messages.first().at("chat_room_id"), Json(2));
}

void HurryTest::takesNothingAlongToAnotherPage()
{
    open("/chat-rooms", "room-2");
    m_stage->service.next("GET /api/v1/chat-rooms/*", Fault::none().late(5000), 3);
    press(Qt::Key_Return);
    type("برای این اتاق");
    QTest::qWait(300);
    m_stage->container.read(goRouterProvider)->goNamed("send");
    QTRY_VERIFY_WITH_TIMEOUT(m_stage->find("editorText"), 15'000);
    type("برای همه");
    QTRY_VERIFY(!text().isEmpty());
    m_stage->settle();
    QCOMPARE(text(), "برای همه");
}

/// All that was typed is in the text before a click counts.
void HurryTest::losesNothingToAClick()
{
    open("/chat-rooms/2", "room-text");
    const auto* other = m_stage->find("sidebar-chat-rooms");
    const auto place = other->mapToScene(other->boundingRect().center()).toPoint();
    QStringList expected;
    for (int number = 1; number <= 12; ++number) {
        expected.append(QString("پیام شمارهٔ %1 از دوازده").arg(number));
        type(expected.last());
        // Both events come in one turn, as after the program was busy.
        for (const auto event : { QEvent::KeyPress, QEvent::KeyRelease })
            qt_handleKeyEvent(&m_stage->window(), event, Qt::Key_Return, Qt::ControlModifier);
    }
    // Typing doesn't wait for a menu that closes, either.
    m_stage->click("room-attach");
    m_stage->settle();
    press(Qt::Key_Escape);
    type("نیمه‌کاره");
    QTest::mouseClick(&m_stage->window(), Qt::LeftButton, {}, place);
    QTRY_COMPARE(m_stage->service.requests("POST /api/v1/messages").size(), expected.size());
    QStringList contents;
    for (const auto& message : sent())
        contents.append(toQString(message.at("content").as_string()));
    QCOMPARE(contents, expected);
    m_stage->click("room-2");
    m_stage->await("room-text");
    QTRY_COMPARE(written(), "نیمه‌کاره");
}

/// The half-written message below the sheet must not be sent by the second Enter for the poll.
void HurryTest::sendsAPollAndNothingElse()
{
    open("/chat-rooms/2", "room-text");
    type("نیمه‌کاره");
    reach("room-attach");
    press({ Qt::Key_Return, Qt::Key_Down, Qt::Key_Down, Qt::Key_Return });
    for (const auto* words : { "کی برسیم؟", "صبح", "عصر" }) {
        type(words);
        if (words != std::string_view("عصر"))
            press(Qt::Key_Return);
    }
    press(Qt::Key_Return, Qt::ControlModifier);
    press(Qt::Key_Return, Qt::ControlModifier);
    const auto messages = sent();
    QCOMPARE(messages.size(), 1);
    QCOMPARE(messages.first().at("poll").at("question"), toJsonString("کی برسیم؟"));
    QCOMPARE(messages.first().at("poll").at("options").as_array().size(), 2u);
    QCOMPARE(written(), "نیمه‌کاره");
}

/// A message that failed comes back to the editor when nobody writes there any more, and is sent
/// again only after the user has seen it.
void HurryTest::mixesNothingWithTheMessageThatFailed()
{
    open("/chat-rooms/2", "room-text");
    m_stage->service.next("POST /api/v1/messages", Fault::refused(422).late(100));
    QStringList expected;
    for (const auto* words : { "یک", "دو", "سه" }) {
        type(words);
        press(Qt::Key_Return, Qt::ControlModifier);
        press(Qt::Key_Return, Qt::ControlModifier);
        QTest::qWait(150);
        expected.append(words);
    }
    QTRY_COMPARE(written(), "یک");
    QStringList contents;
    for (const auto& message : sent())
        contents.append(toQString(message.at("content").as_string()));
    QCOMPARE(contents, expected);
}

void HurryTest::deletesTheRoomThatWasChosen()
{
    open("/chat-rooms", "room-options-2");
    press({ Qt::Key_Return, Qt::Key_Down, Qt::Key_Down, Qt::Key_Return });
    // Tab leads from "cancel" to the button that deletes.
    press({ Qt::Key_Tab, Qt::Key_Return, Qt::Key_Return });
    QVERIFY(m_stage->service.waitFor("DELETE /api/v1/chat-rooms/2"));
    QTest::qWait(500);
    QCOMPARE(m_stage->service.requests("DELETE *").size(), 1);
    QVERIFY(!m_stage->find("platform-unlink-confirm"));
}

void HurryTest::closesOneThingWithEachEscape()
{
    open("/chat-rooms/2", "room-expand");
    press(Qt::Key_Return);
    type("متن");
    // The keys open the question, decline it by Enter and by Escape, open it again, and confirm it.
    for (const auto key : { Qt::Key_Escape, Qt::Key_Return, Qt::Key_Escape, Qt::Key_Escape,
             Qt::Key_Escape, Qt::Key_Tab, Qt::Key_Return })
        m_stage->press(key);
    type("سلام");
    QTRY_COMPARE_WITH_TIMEOUT(written(), "سلام", 5000);
    QTRY_VERIFY(!m_stage->find("larger-text"));
}

PALINDORVEX_TEST(HurryTest)
#include "hurry_test.moc"
