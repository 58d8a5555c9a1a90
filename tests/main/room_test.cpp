/*
 * Uses a chat room through the window as its user would, then compares what the service received
 * with what the room's list shows. init() gives each test a new Stage and replaces its microphone,
 * file selector and players before a page opens. open() then signs in, enters room 2 and keeps its
 * controller in m_room, on which send(), attach() and newest() rely. Tests with data rows go
 * through start(), whose row sets size, theme and input, and press(), send() and pickOf() follow
 * that input.
 */
#include "core/design/theme.h"
#include "core/startup/logout.h"
#include "core/system/native_services.h"
#include "engine/plugins.h"
#include "features/rooms/conversation/room_controller.h"
#include "harness/prepared_selector.h"
#include "harness/test.h"
#include "rooms/prepared_recorder.h"
#include "shell/frame.h"

using namespace palindorvex;
using namespace palindorvex::rooms;

/// Tests a room in the whole program, as somebody has it open all day.
class RoomTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void init();
    // Ends the program of one test before init() builds the next, as the test object itself
    // outlives them all.
    void cleanup() { m_stage.reset(); }

    void sendsEverything_data();
    void sendsEverything();
    // Shares the rows, so both tests run once by mouse in a narrow window and once by keyboard in
    // a wide one.
    void worksWithSentMessages_data() { sendsEverything_data(); }
    void worksWithSentMessages();
    void keepsWhatIsWrittenOnEveryWay();
    void showsTheEditorClearOfTheBar();
    void leavesNothingBehindASignOut();

private:
    /// Opens the room in the size and theme of the test's row.
    void start()
    {
        // QFETCH needs a data row, so only tests with a _data function may call start(); the
        // others call open().
        QFETCH(QSize, size);
        QFETCH(Theme::Mode, theme);
        QFETCH(bool, isByKeyboard);
        m_isByKeyboard = isByKeyboard;
        m_stage->container.read(themeProvider)->setMode(theme);
        open(size);
    }
    // Enters the room from the list. It uses press(), so m_isByKeyboard has to be set before. The
    // controller is read from the page's item, which is there only after the pages have come to
    // rest.
    void open(QSize size)
    {
        openSignedIn(*m_stage, "/chat-rooms", size);
        press("room-2");
        m_stage->await("room-text");
        awaitPages(*m_stage);
        m_room = m_stage->find("conversation")->property("room").value<RoomController*>();
    }
    /// Presses a control by mouse or by keyboard.
    void press(const QString& name)
    {
        if (!m_isByKeyboard)
            return m_stage->click(name);
        const auto* control = m_stage->await(name);
        // Goes 15 steps forward and then up to 45 back, so a control that lies before the starting
        // point is reached too, even if Tab gets no further at some item.
        for (int i = 0; i < 60 && !control->hasActiveFocus(); ++i)
            i < 15 ? m_stage->press(Qt::Key_Tab)
                   : m_stage->press(Qt::Key_Backtab, Qt::ShiftModifier);
        // A failed check returns from press() alone; the test itself runs on, already marked as
        // failed.
        QVERIFY2(control->hasActiveFocus(), qPrintable(name));
        m_stage->press(Qt::Key_Return);
    }
    // Waits for the uploads first, so that the message goes out with its files. The keyboard way
    // needs the focus to be in the composer, since it presses Ctrl+Return there.
    void send()
    {
        QTRY_VERIFY(!m_room->composer()->attachments()->isUploading());
        m_isByKeyboard ? m_stage->press(Qt::Key_Return, Qt::ControlModifier) : press("room-send");
    }
    /// Presses a control, and then an entry of the menu that it opens.
    void pickOf(const QString& control, const QString& action)
    {
        press(control);
        const auto* item = m_stage->await(action);
        // The menu has to stand still before a click, or the entry could move away from under it.
        m_stage->settle();
        if (!m_isByKeyboard)
            return m_stage->click(action);
        // Walks down until the wanted entry is highlighted, at most ten steps, so the entry's
        // place in the menu doesn't matter.
        for (int i = 0; i < 10 && !item->property("highlighted").toBool(); ++i)
            m_stage->press(Qt::Key_Down);
        m_stage->press(Qt::Key_Return);
    }
    // Expects a composer without files, since it compares the number of all attached files with
    // that of the names given here.
    void attach(const QStringList& names)
    {
        // The selector is shared by all calls in a test, so the paths of the call before have to
        // go.
        m_selector->paths.clear();
        for (const auto& name : names)
            m_selector->paths.append(file(name));
        pickOf("room-attach", "attach-file");
        QTRY_COMPARE(m_room->composer()->attachments()->files().size(), names.size());
    }
    // The list has its newest message first. It must not be empty here, and the answer may change
    // from call to call as messages arrive.
    message::Message newest() { return m_room->messages()->list()->rows().first().message; }
    // Writes the file into the temporary folder and returns its path. A picture is drawn for real,
    // 600 by 400, while any other name gets just the first line of a PDF.
    QString file(const QString& name)
    {
        const auto path = m_files.filePath(name);
        QFile file(path);
        if (name.endsWith(".png")) {
            QImage picture(600, 400, QImage::Format_RGB32);
            picture.fill(Qt::darkCyan);
            picture.save(path);
        } else if (file.open(QIODevice::WriteOnly)) {
            file.write("%PDF-1.4\n");
        }
        return path;
    }

    std::unique_ptr<Stage> m_stage;
    // Holds the players that init() registers, from where they are handed to the container.
    engine::Services m_services;
    // Shared with the container, so that a test can see what the program does with its recording.
    std::shared_ptr<PreparedRecording> m_microphone;
    std::shared_ptr<PreparedSelector> m_selector;
    QTemporaryDir m_files;
    // Not owned. It is set by open() and belongs to the room's page, so it has to be read again
    // after another room was shown.
    RoomController* m_room = nullptr;
    bool m_isByKeyboard = false;
};

void RoomTest::init()
{
    m_stage = std::make_unique<Stage>();
    m_microphone = std::make_shared<PreparedRecording>();
    m_selector = std::make_shared<PreparedSelector>();
    m_stage->container.replace<engine::AudioRecording>(audioRecordingProvider, m_microphone);
    m_stage->container.replace<engine::FileSelector>(fileSelectorProvider, m_selector);
    // The test uses the real players of the program.
    engine::PluginRegistrar registrar(m_services);
    plugins::registerAudioPlayback(&registrar);
    plugins::registerVideoPlayback(&registrar);
    m_stage->container.replace(audioPlaybackProvider, m_services.get<engine::AudioPlayback>());
    m_stage->container.replace(videoPlaybackProvider, m_services.get<engine::VideoPlayback>());
    m_isByKeyboard = false;
}

void RoomTest::sendsEverything_data()
{
    QTest::addColumn<QSize>("size");
    QTest::addColumn<Theme::Mode>("theme");
    QTest::addColumn<bool>("isByKeyboard");
    QTest::newRow("by mouse") << QSize(380, 800) << Theme::Mode::Light << false;
    QTest::newRow("by keyboard") << QSize(1600, 900) << Theme::Mode::Dark << true;
}

void RoomTest::sendsEverything()
{
    start();
    // Waits until the service has had exactly this many messages since the test began, and returns
    // the last one's body. The lambda returns a value, so the QTRY macros, which return without
    // one, can't be used in it.
    const auto posted = [this](int count) {
        const auto requests = [this] { return m_stage->service.requests("POST /api/v1/messages"); };
        if (!QTest::qWaitFor([&] { return requests().size() == count; }))
            QTest::qFail("it was not sent", __FILE__, __LINE__);
        return requests().last().json();
    };
    // By keyboard there is no click, so the typing also shows that the room opens with the focus
    // in its text field.
    if (!m_isByKeyboard)
        m_stage->click("room-text");
    m_stage->type("تا شب باز هستیم");
    send();
    QCOMPARE(posted(1).at("content"), toJsonString("تا شب باز هستیم"));

    // Three pictures leave as one album, which is one request with three items, while the single
    // file after it leaves as media_id.
    attach({ "a.png", "b.png", "c.png" });
    send();
    QCOMPARE(posted(2).at("album_items").as_array().size(), 3u);
    attach({ "catalogue.pdf" });
    send();
    const auto file = posted(3).at("media_id");
    QVERIFY(file.is_int64());

    // With nothing written or attached, the send button starts a recording.
    press("room-send");
    m_stage->await("voice-finish");
    // A voice note has to last that long.
    QTest::qWait(850);
    press("voice-finish");
    QTRY_VERIFY(m_room->composer()->isVoice());
    send();
    // A voice note also travels as media_id, so it has to differ from the document's.
    QVERIFY(posted(4).at("media_id") != file);

    pickOf("room-attach", "attach-poll");
    QTRY_VERIFY(m_stage->await("poll-question")->hasActiveFocus());
    for (const auto* words : { "کی برسیم؟", "صبح", "عصر" }) {
        // The question is still empty in the first round, so Return is pressed only before the
        // second and third words. That leaves one question and two options.
        if (m_stage->find("poll-question")->property("text").toString().size())
            m_stage->press(Qt::Key_Return);
        m_stage->type(words);
    }
    m_isByKeyboard ? m_stage->press(Qt::Key_Return, Qt::ControlModifier)
                   : m_stage->click("ارسال نظرسنجی");
    QCOMPARE(posted(5).at("poll").at("options").as_array().size(), 2u);

    // Each message has reached all the chats that take it, and has its ticks.
    QTRY_VERIFY_WITH_TIMEOUT(newest().type == "poll" && !newest().hasPendingDelivery(), 15'000);
    QStringList kinds;
    // The newest comes first, so the kinds read backwards: the poll was sent last and the text
    // first.
    for (const auto& listed : m_room->messages()->list()->rows().first(5)) {
        kinds.append(listed.message.type);
        QCOMPARE(bubbleRow(listed.message, m_room->room().messengers()).state, DeliveryState::Read);
    }
    QCOMPARE(kinds.join(' '), "poll voice document album text");
    for (const auto& request : m_stage->service.requests("POST /api/v1/messages"))
        QCOMPARE(request.json().at("chat_room_id"), Json(2));
}

void RoomTest::worksWithSentMessages()
{
    auto& service = m_stage->service;
    // Set before the message is sent, so that its first delivery to Telegram fails and there is
    // something to retry.
    service.failDeliveries("telegram", "ربات از کانال حذف شده است.");
    start();
    // Opens the menu of whichever message is newest at that moment, so each step below works on
    // the message that the step before has left on top.
    const auto pick = [this](const QString& action) {
        // Without a pause, this press would count as the second one of a double click.
        m_stage->settle(500);
        pickOf("message-" + QString::number(newest().id), "message-" + action);
    };
    if (!m_isByKeyboard)
        m_stage->click("room-text");
    m_stage->type("فردا از ساعت نه باز هستیم");
    send();
    QTRY_VERIFY_WITH_TIMEOUT(newest().hasRetryableDelivery(), 15'000);
    service.failDeliveries("telegram", "");
    pick("retry");
    QTRY_VERIFY_WITH_TIMEOUT(
        !newest().hasRetryableDelivery() && !newest().hasPendingDelivery(), 10'000);
    QCOMPARE(service.requests("POST /api/v1/messages/*/retry").size(), 1);

    pick("edit");
    m_stage->await("editorText");
    // Without the focus in the editor, the keys below would go to another item.
    QTRY_VERIFY(m_stage->find("editorText")->hasActiveFocus());
    // Moves the cursor behind the last word, so that the new words are added to the old ones.
    m_stage->press(Qt::Key_End, Qt::ControlModifier);
    m_stage->type("، تا شب");
    press("submit");
    QTRY_VERIFY(newest().editedAt);
    QTRY_VERIFY(!m_stage->find("submit"));

    // The id is kept because the reply itself becomes the newest message once it is sent.
    const auto answered = newest().id;
    if (m_isByKeyboard) {
        pick("reply");
    } else {
        m_stage->settle();
        const auto* bubble = m_stage->find("message-" + QString::number(answered));
        // Starts near the lower left corner of the bubble and pulls it 90 to the left, which
        // answers the message as the menu entry does.
        m_stage->drag(bubble->mapToScene({ 40, bubble->height() - 8 }).toPoint(), { -90, 0 });
    }
    QTRY_VERIFY(m_stage->find("room-text")->hasActiveFocus());
    m_stage->type("و پس‌فردا هم");
    send();
    QTRY_VERIFY_WITH_TIMEOUT(
        newest().replyToId == answered && !newest().hasPendingDelivery(), 15'000);

    // The removal asks for a yes first. The message then stays in the list, marked by removedAt,
    // so newest() still finds it.
    pick("remove");
    m_stage->await("بله، حذف کن");
    m_stage->settle();
    press("بله، حذف کن");
    QTRY_VERIFY_WITH_TIMEOUT(newest().removedAt, 10'000);
}

/// The round button of the bar reaches over the page, and must not cover the buttons of the editor.
void RoomTest::showsTheEditorClearOfTheBar()
{
    // Opens the page of a message and no room, so m_room is not set in this test.
    openSignedIn(*m_stage, "/messages/51201", { 380, 700 });
    m_stage->click("editMessage");
    m_stage->await("saveEdit");
    m_stage->settle();
    // Gives the rectangle in the scene, because items with different parents can be compared only
    // there.
    const auto placeOf = [this](const QString& name) {
        const auto* item = m_stage->find(name);
        return item->mapRectToScene(item->boundingRect());
    };
    QVERIFY(!placeOf("saveEdit").intersects(placeOf("bar-send")));
    QVERIFY(!placeOf("cancelEdit").intersects(placeOf("bar-send")));
}

/// What is written stays when the user goes to other pages and rooms, and when theme and size
/// change.
void RoomTest::keepsWhatIsWrittenOnEveryWay()
{
    open({ 1280, 800 });
    const auto router = m_stage->container.read(goRouterProvider);
    // The item itself is remembered, to show later that the same text field lives on instead of a
    // new one with the same words.
    auto* text = m_stage->find("room-text");
    m_stage->click("room-text");
    m_stage->type("نیمه‌کاره");
    attach({ "a.png", "b.png" });

    const auto theme = m_stage->container.read(themeProvider);
    theme->setMode(Theme::Mode::Dark);
    m_stage->settle(300);
    // Goes from wide to narrow and back to wide, so that the room is laid out anew with the text
    // and files in it.
    m_stage->window().resize(380, 700);
    m_stage->settle(300);
    m_stage->window().resize(1600, 900);
    m_stage->settle(300);
    QCOMPARE(m_stage->find("room-text"), text);
    QCOMPARE(m_room->composer()->editor()->plainText().trimmed(), "نیمه‌کاره");

    // The page of a message opens over the room.
    const auto id = QString::number(newest().id);
    pickOf("message-" + id, "message-show");
    awaitPages(*m_stage);
    QCOMPARE(router->path(), "/messages/" + id);
    // Alt and Left lead back to the room, where the text field should still be the same item.
    m_stage->press(Qt::Key_Left, Qt::AltModifier);
    awaitPages(*m_stage);
    QCOMPARE(router->path(), "/chat-rooms/2");
    QCOMPARE(m_stage->find("room-text"), text);
    QTRY_VERIFY(text->hasActiveFocus());

    // The first chip below the bubble opens the sheet of a messenger.
    const auto* bubble = m_stage->await("message-" + id);
    // The click goes 18 to the left of the bubble's lower right corner and 13 below it, so it
    // lands outside the bubble.
    const auto corner = bubble->mapToScene({ bubble->width(), bubble->height() });
    QTest::mouseClick(
        &m_stage->window(), Qt::LeftButton, {}, (corner + QPointF(-18, 13)).toPoint());
    m_stage->await("fare-message");
    m_stage->settle();
    m_stage->press(Qt::Key_Escape);
    QTRY_VERIFY(!m_stage->find("fare-message"));
    QTRY_VERIFY(text->hasActiveFocus());

    // The user goes to another room and comes back.
    router->go("/chat-rooms/1");
    awaitPages(*m_stage);
    auto* other = m_stage->find("conversation")->property("room").value<RoomController*>();
    QCOMPARE(other->room().id, 1);
    QVERIFY(other->composer()->editor()->isEmpty());
    router->go("/chat-rooms/2");
    awaitPages(*m_stage);
    // The room's page was opened again, so the controller is read anew. The text is polled, as it
    // may come back a moment after the page.
    m_room = m_stage->find("conversation")->property("room").value<RoomController*>();
    QTRY_COMPARE(m_room->composer()->editor()->plainText().trimmed(), "نیمه‌کاره");
    QCOMPARE(m_room->composer()->attachments()->files().size(), 2);
    send();
    QVERIFY(m_stage->service.waitFor("POST /api/v1/messages"));
    // Nothing was sent earlier in this test, so the first request is the one with the draft and
    // its two pictures.
    const auto sent = m_stage->service.requests("POST /api/v1/messages").first().json();
    QCOMPARE(sent.at("chat_room_id"), Json(2));
    QCOMPARE(sent.at("album_items").as_array().size(), 2u);

    // A recording goes on when theme and size change.
    QTRY_VERIFY_WITH_TIMEOUT(newest().type == "album" && !newest().hasPendingDelivery(), 15'000);
    m_stage->click("room-send");
    QTRY_VERIFY(m_room->composer()->voice()->isRecording());
    theme->setMode(Theme::Mode::Light);
    m_stage->window().resize(380, 700);
    // A voice note has to last that long.
    QTest::qWait(850);
    // The menu of a message gives the keyboard back to the recording.
    press("message-" + QString::number(newest().id));
    m_stage->await("message-show");
    m_stage->settle();
    m_stage->press(Qt::Key_Escape);
    // Closing the menu must bring the focus here by itself, since the Return below finishes the
    // recording only from this button.
    QTRY_VERIFY(m_stage->find("voice-finish")->hasActiveFocus());
    m_stage->press(Qt::Key_Return);
    QTRY_VERIFY(m_room->composer()->isVoice());
}

void RoomTest::leavesNothingBehindASignOut()
{
    open({ 1280, 800 });
    m_stage->click("room-text");
    m_stage->click("room-send");
    QTRY_VERIFY(m_room->composer()->voice()->isRecording());
    // The answer to the next list request is held back, so the refresh is still open while the
    // user signs out.
    m_stage->service.next("GET /api/v1/messages", Fault::none().held());
    m_room->refresh();
    await(m_stage->container.read(logoutProvider)->run());
    m_stage->await("phone");
    // The recording must end with the session, although nobody has finished it.
    QTRY_VERIFY(!m_microphone->newest);
    // The held answer arrives only now, with its user gone, and must not disturb the pages that
    // follow.
    m_stage->service.release();
    awaitPages(*m_stage);
    m_stage->signIn("09120000000");
    // This user has no such room.
    m_stage->await("اتاق چت پیدا نشد");
    QVERIFY(!m_stage->find("conversation"));
}

PALINDORVEX_TEST(RoomTest)
#include "room_test.moc"
