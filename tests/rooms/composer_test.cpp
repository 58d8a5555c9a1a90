#include "harness/test.h"
#include "prepared_recorder.h"
#include "room.h"

#include "features/rooms/sending/attached/recent_files.h"
#include "features/rooms/sending/editor/larger_text.h"
#include "features/rooms/sending/editor/line_measure.h"

#include <QBuffer>

using namespace palindorvex;
using namespace palindorvex::rooms;

/// The controls around the text of a room's next message: voice
/// notes, files, schedule, polls and formats.
class ComposerTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void init()
    {
        m_stage = std::make_unique<Stage>();
        m_stage->signIn();
        m_microphone = std::make_shared<PreparedRecording>();
        m_stage->container.replace<engine::AudioRecording>(audioRecordingProvider, m_microphone);
    }
    void cleanup() { m_stage.reset(); }

    void sendsAVoiceNoteAndKeepsNothingOfIt();
    void saysWhyThereIsNoNote();
    void leavesNoRecordingBehind_data();
    void leavesNoRecordingBehind();
    void keepsWhatComesBackDuringARecording();
    void keepsWhatComesBackWhileFilesArePicked();
    void keepsWhatComesBackBehindASheet_data();
    void keepsWhatComesBackBehindASheet();
    void tellsOfAFailureWhereTheUserLooks();
    void typesOverARefusedText();
    void widensForMoreThanALine_data();
    void widensForMoreThanALine();
    void keepsItsButtonsStillWhileItGrows();
    void changesTheMessageOnlyOnceTheLargerTextIsConfirmed();
    void remembersRecentFiles();
    void editsAPictureBeforeItIsSent();
    void writesAndSendsByKeyboard();
    void sendsOnceWhenPressedTwice();
    void opensEverythingByKeyboard();
    void leavesTheKeyboardToWhatIsOpenedNext();

private:
    Json lastPosted() { return m_stage->service.requests("POST /api/v1/messages").last().json(); }
    RoomComposer& openPage()
    {
        m_page = m_stage->open("Rooms/RoomScreen", { { "roomId", Room::id } });
        if (!QTest::qWaitFor([&] { return hasKeyboard("room-text"); }, 15'000))
            qFatal("the page did not come");
        return *qvariant_cast<RoomController*>(m_stage->find("conversation")->property("room"))
                    ->composer();
    }
    bool hasKeyboard(const QString& name)
    {
        const auto* control = m_stage->find(name);
        return control && control->hasActiveFocus();
    }
    /// Reaches the control with Tab and presses it. Controls before
    /// the text are reached with Shift+Tab.
    void pressByKeyboard(const QString& name)
    {
        if (!m_stage->await(name))
            return;
        for (int i = 0; i < 30 && !hasKeyboard(name); ++i)
            i < 10 ? m_stage->press(Qt::Key_Tab)
                   : m_stage->press(Qt::Key_Backtab, Qt::ShiftModifier);
        QVERIFY2(hasKeyboard(name), qPrintable(name));
        m_stage->press(Qt::Key_Return);
    }

    std::unique_ptr<Stage> m_stage;
    QQuickItem* m_page = nullptr;
    std::shared_ptr<PreparedRecording> m_microphone;
};

void ComposerTest::sendsAVoiceNoteAndKeepsNothingOfIt()
{
    Room room(*m_stage);
    auto& voice = *room.composer().voice();
    voice.start();
    QVERIFY(voice.isStarting());
    QTRY_VERIFY(voice.isRecording());
    const auto path = m_microphone->newest->path();
    QVERIFY(QFile::exists(path));
    Q_EMIT m_microphone->newest->level(-22.5);
    QCOMPARE(voice.level(), 0.5);
    // A note has to be at least 800 ms long.
    QTest::qWait(850);
    voice.finish();
    voice.finish();

    QTRY_VERIFY(room.composer().isVoice());
    QVERIFY(!voice.isRecording());
    QTRY_VERIFY(!room.composer().attachments()->isUploading());
    QTRY_VERIFY(!QFile::exists(path));
    const auto uploads = m_stage->service.requests("POST /api/v1/media");
    QCOMPARE(uploads.size(), 1);
    QVERIFY(uploads.first().body.contains("voice"));
    room.composer().send();
    QTRY_VERIFY(room.rows().first().message->type == "voice");
}

void ComposerTest::saysWhyThereIsNoNote()
{
    Room room(*m_stage);
    auto& voice = *room.composer().voice();
    voice.start();
    QTRY_VERIFY(voice.isRecording());
    voice.finish();
    QCOMPARE(m_stage->notice(), "پیام صوتی خیلی کوتاه بود.");
    QVERIFY(!voice.isRecording());

    // The user opens another page in the middle of a recording.
    {
        Room left(*m_stage, 1);
        left.composer().voice()->start();
        QTRY_VERIFY(left.composer().voice()->isRecording());
        QTest::qWait(850);
        left.page->dispose();
    }
    QCOMPARE(m_stage->notice(), "پیام صوتی نیمه‌کاره ماند و پاک شد.");

    m_microphone->hasMicrophone = false;
    voice.start();
    QCOMPARE(m_stage->notice(), "ضبط صدا ممکن نشد.");
    QVERIFY(!voice.isStarting() && !voice.isRecording());
    QVERIFY(room.composer().attachments()->isEmpty());
}

void ComposerTest::leavesNoRecordingBehind_data()
{
    QTest::addColumn<std::function<void(Room&)>>("end");
    QTest::newRow("deleted") << std::function(
        [](Room& room) { room.composer().voice()->cancel(); });
    QTest::newRow("the page is left") << std::function([](Room& room) { room.page->dispose(); });
}

void ComposerTest::leavesNoRecordingBehind()
{
    QFETCH(std::function<void(Room&)>, end);
    Room room(*m_stage);
    room.composer().voice()->start();
    const auto path = m_microphone->newest->path();
    end(room);
    QTRY_VERIFY(!m_microphone->newest);
    QVERIFY(!QFile::exists(path));
    QVERIFY(room.composer().attachments()->isEmpty());
}

void ComposerTest::keepsWhatComesBackDuringARecording()
{
    Room room(*m_stage);
    m_stage->service.next("POST /api/v1/messages", Fault::refused(500).held());
    room.send("نرفت");
    QVERIFY(m_stage->service.waitFor("POST /api/v1/messages"));
    room.composer().voice()->start();
    QVERIFY(m_stage->service.release());
    QTRY_COMPARE(room.rows().first().state, DeliveryState::Failed);
    QCOMPARE(room.text(), "");
    // The microphone is unplugged: what it has recorded until then stays.
    m_microphone->newest->stop();
    QTRY_VERIFY(room.composer().isVoice());
    QTRY_VERIFY(!room.composer().attachments()->isUploading());
    QCOMPARE(room.text(), "");
    room.composer().send();
    QTRY_COMPARE(room.text(), "نرفت");
}

void ComposerTest::keepsWhatComesBackWhileFilesArePicked()
{
    struct OpenDialog : engine::FileSelector {
        Callback choose;
        void open(const QString&, const Filter&, bool, Callback callback) override
        {
            choose = callback;
        }
        void save(const QString&, const QString&, Callback) override { }
    };
    const auto dialog = std::make_shared<OpenDialog>();
    m_stage->container.replace<engine::FileSelector>(fileSelectorProvider, dialog);
    Room room(*m_stage);
    room.composer().attach({ { "paper", "first.pdf" } });
    QTRY_VERIFY(!room.composer().attachments()->isUploading());
    m_stage->service.next("POST /api/v1/messages", Fault::refused(500).held());
    room.send("نرفت");
    QVERIFY(m_stage->service.waitFor("POST /api/v1/messages"));
    room.composer().attachments()->pickFile();
    QVERIFY(m_stage->service.release());
    QTRY_COMPARE(room.rows().first().state, DeliveryState::Failed);
    QTest::qWait(20);
    QCOMPARE(room.text(), "");
    dialog->choose({});
    QTRY_COMPARE(room.text(), "نرفت");
    QCOMPARE(room.composer().attachments()->fileName(), "first.pdf");
}

void ComposerTest::keepsWhatComesBackBehindASheet_data()
{
    QTest::addColumn<bool>("isPoll");
    QTest::newRow("the larger editor") << false;
    QTest::newRow("a poll") << true;
}

void ComposerTest::keepsWhatComesBackBehindASheet()
{
    QFETCH(bool, isPoll);
    auto& composer = openPage();
    const message::PollDraft failed { "first?", { "a", "b" } };
    m_stage->service.next("POST /api/v1/messages", Fault::refused(500).held());
    if (isPoll) {
        composer.sendPoll(failed);
        m_stage->click("room-attach");
        m_stage->click("attach-poll");
        QTRY_VERIFY(hasKeyboard("poll-question"));
    } else {
        m_stage->type("first");
        composer.send();
        m_stage->click("room-expand");
        QTRY_VERIFY(hasKeyboard("larger-text"));
    }
    QVERIFY(m_stage->service.waitFor("POST /api/v1/messages"));
    m_stage->type("second");
    QVERIFY(m_stage->service.release());
    QTRY_VERIFY(!m_stage->notice().isEmpty());
    m_stage->settle();

    if (isPoll) {
        for (const auto* option : { "one", "two" }) {
            m_stage->press(Qt::Key_Return);
            m_stage->type(option);
        }
        m_stage->click("poll-submit");
        QVERIFY(m_stage->service.waitFor("POST /api/v1/messages", 2));
        QCOMPARE(toQString(lastPosted().at("poll").at("question").as_string()), "second");
        QTRY_COMPARE(composer.poll(), failed);
    } else {
        m_stage->click("larger-confirm");
        m_stage->settle();
        QCOMPARE(composer.editor()->plainText(), "second\n");
        composer.send();
        QTRY_COMPARE(composer.editor()->plainText(), "first\n");
    }
}

void ComposerTest::tellsOfAFailureWhereTheUserLooks()
{
    auto& composer = openPage();
    m_stage->service.next("POST /api/v1/messages", Fault::refused(500), 2);
    m_stage->type("نرفت");
    composer.send();
    QTRY_COMPARE(composer.editor()->plainText(), "نرفت\n");
    QVERIFY(!composer.problem().isEmpty());
    QCOMPARE(m_stage->notice(), "");

    // Another page covers the room while the message is refused.
    composer.send();
    m_page->setVisible(false);
    QTRY_VERIFY(!m_stage->notice().isEmpty());
    QTest::qWait(1200);
    QVERIFY(composer.editor()->isEmpty());
    m_page->setVisible(true);
    QTRY_COMPARE(composer.editor()->plainText(), "نرفت\n");

    // The refused text is still selected after another page was open, so that typing replaces it.
    m_page->setVisible(false);
    m_stage->settle();
    m_page->setVisible(true);
    composer.editor()->insertAtCursor("تازه");
    QTRY_COMPARE(composer.editor()->plainText(), "تازه\n");
}

void ComposerTest::typesOverARefusedText()
{
    auto& composer = openPage();
    m_stage->service.next("POST /api/v1/messages", Fault::refused(500));
    m_stage->type("سلام");
    composer.send();
    QTRY_COMPARE(composer.editor()->plainText(), "سلام\n");

    // The larger editor goes on with the refused message, and doesn't begin another one.
    m_stage->click("room-expand");
    QTRY_VERIFY(hasKeyboard("larger-text"));
    m_stage->press(Qt::Key_End, Qt::ControlModifier);
    m_stage->type("!");
    m_stage->click("larger-confirm");
    QTRY_VERIFY(hasKeyboard("room-text"));
    QCOMPARE(composer.editor()->plainText(), "سلام!\n");

    m_stage->service.next("POST /api/v1/messages", Fault::refused(500));
    composer.send();
    QTRY_COMPARE(composer.editor()->plainText(), "سلام!\n");
    // The new text begins with the same letter as the refused one.
    m_stage->type("ساعت نه");
    QCOMPARE(composer.editor()->plainText(), "ساعت نه\n");
    composer.send();
    QTRY_COMPARE(composer.editor()->plainText(), "سلام!\n");
}

void ComposerTest::widensForMoreThanALine_data()
{
    QTest::addColumn<QString>("text");
    QTest::addColumn<bool>("isOverfull");
    QTest::newRow("nothing") << "" << false;
    QTest::newRow("blanks alone") << QString(200, ' ') << false;
    QTest::newRow("a short line") << "سلام به همه" << false;
    QTest::newRow("two lines") << "سلام\nبه همه" << true;
    QTest::newRow("a line break alone") << "\n" << true;
    QTest::newRow("a long line") << QString("سلام به همه ").repeated(6) << true;
    QTest::newRow("a long word") << QString(100, 'm') << true;
}

void ComposerTest::widensForMoreThanALine()
{
    QFETCH(QString, text);
    RichTextController editor;
    LineMeasure measure;
    measure.setEditor(&editor);
    measure.setProperty("width", 200);
    editor.insertAtCursor(text);
    QTEST(measure.property("isOverfull").toBool(), "isOverfull");
    editor.clear();
    QVERIFY(!measure.property("isOverfull").toBool());
}

void ComposerTest::keepsItsButtonsStillWhileItGrows()
{
    openPage();
    const auto places = [this] {
        m_stage->picture();
        QList<QPoint> places;
        for (const auto* name : { "room-send", "room-emoji", "room-schedule", "room-expand" })
            places.append(m_stage->find(name)->mapToScene({}).toPoint());
        return places;
    };
    m_stage->type("one");
    m_stage->settle();
    // The text gets the whole width, and then one line more, and is a single line again.
    for (const auto key :
        { Qt::Key_Return, Qt::Key_Return, Qt::Key_Backspace, Qt::Key_Backspace }) {
        m_stage->press(key);
        const auto atOnce = places();
        m_stage->settle();
        QCOMPARE(places(), atOnce);
    }
}

void ComposerTest::changesTheMessageOnlyOnceTheLargerTextIsConfirmed()
{
    RichTextController message;
    message.insertAtCursor("یک دو سه");
    message.format(3, 2, Attribute::bold, true);
    const auto before = message.document();
    LargerText larger;
    larger.start(&message);
    QVERIFY(!larger.isChanged());
    QVERIFY(!larger.canBeRewritten());
    larger.editor()->insertAtCursor(" چهار\nپنج");
    larger.editor()->formatSelection(Attribute::list, ListKind::bullet);
    QVERIFY(larger.isChanged());
    QVERIFY(larger.canBeRewritten());
    QCOMPARE(message.document(), before);

    larger.confirm();
    QCOMPARE(message.document(), larger.editor()->document());
    QCOMPARE(message.selection().end(), message.document().length() - 1);
    message.undo();
    QCOMPARE(message.document(), before);
}

void ComposerTest::remembersRecentFiles()
{
    Room room(*m_stage);
    RecentFiles files(m_stage->container);
    room.composer().attach({ { "a", "album-1.jpg" }, { "b", "album-2.jpg" } });
    for (int i = 0; i < 13; ++i)
        room.composer().attach({ { "12345", QString::number(i) + ".pdf" } });
    room.composer().attach({ { "1", "5.pdf" } });
    QStringList names;
    for (const auto& file : files.load())
        names.append(file.name.section('.', 0, 0));
    QCOMPARE(names.join(' '), "5 12 11 10 9 8 7 6 4 3 2 1");
    QCOMPARE(files.load().first().size, 1);
}

void ComposerTest::editsAPictureBeforeItIsSent()
{
    auto& composer = openPage();
    QImage picture(40, 40, QImage::Format_RGB32);
    picture.fill(Qt::red);
    QBuffer png;
    png.open(QIODevice::WriteOnly);
    picture.save(&png, "PNG");
    composer.attach({ { png.data(), "cover.png" } });
    QTRY_VERIFY(!composer.attachments()->isUploading());
    m_stage->click("attachment-edit");
    m_stage->await("editorDone");
}

void ComposerTest::writesAndSendsByKeyboard()
{
    auto& composer = openPage();
    m_stage->type("one");
    m_stage->press(Qt::Key_Return);
    m_stage->type("two");
    QCOMPARE(composer.editor()->plainText(), "one\ntwo\n");
    m_stage->press(Qt::Key_Home, Qt::ShiftModifier);
    m_stage->await("format-bold");
    m_stage->press(Qt::Key_B, Qt::ControlModifier);
    QVERIFY(m_stage->find("format-bold")->property("isActive").toBool());
    m_stage->press(Qt::Key_Return, Qt::ControlModifier);
    QVERIFY(m_stage->service.waitFor("POST /api/v1/messages"));
    QCOMPARE(toQString(lastPosted().at("content").as_string()), "one\n**two**");
    QVERIFY(hasKeyboard("room-text"));
}

void ComposerTest::sendsOnceWhenPressedTwice()
{
    auto& composer = openPage();
    m_stage->type("one");
    const auto* button = m_stage->find("room-send");
    QTRY_VERIFY(button->property("isFilled").toBool());
    QTest::mouseDClick(&m_stage->window(), Qt::LeftButton, {},
        button->mapToScene({ button->width() / 2, button->height() / 2 }).toPoint());
    QVERIFY(m_stage->service.waitFor("POST /api/v1/messages"));
    QVERIFY(!composer.voice()->isRecording());
    // A text of blanks can't be sent.
    m_stage->type("   ");
    QVERIFY(!composer.canSend());
}

void ComposerTest::opensEverythingByKeyboard()
{
    auto& composer = openPage();
    pressByKeyboard("room-emoji");
    m_stage->await("room-emoji-panel");
    QVERIFY(hasKeyboard("room-text"));
    m_stage->press(Qt::Key_Escape);
    QTRY_VERIFY(!m_stage->find("room-emoji-panel"));

    pressByKeyboard("room-schedule");
    m_stage->await("schedule-confirm");
    pressByKeyboard("schedule-confirm");
    QTRY_VERIFY(composer.isScheduled());
    QTRY_VERIFY(hasKeyboard("room-text"));

    pressByKeyboard("room-extras");
    pressByKeyboard("extras-signature");
    QVERIFY(!composer.applySignature());
    m_stage->press(Qt::Key_Escape);
    QTRY_VERIFY(hasKeyboard("room-text"));

    pressByKeyboard("room-attach");
    m_stage->await("attach-poll");
    m_stage->press(Qt::Key_Down);
    m_stage->press(Qt::Key_Down);
    m_stage->press(Qt::Key_Return);
    QTRY_VERIFY(hasKeyboard("poll-question"));
    m_stage->type("when?");
    m_stage->press(Qt::Key_Return);
    m_stage->type("now");
    m_stage->press(Qt::Key_Return);
    m_stage->type("later");
    m_stage->press(Qt::Key_Return, Qt::ControlModifier);
    QVERIFY(m_stage->service.waitFor("POST /api/v1/messages"));
    QCOMPARE(lastPosted().at("chat_room_id"), Json(Room::id));
    QCOMPARE(toQString(lastPosted().at("poll").at("question").as_string()), "when?");
    QVERIFY(!composer.isScheduled());
}

/// Users who know their way open the next panel before the last one has faded out.
void ComposerTest::leavesTheKeyboardToWhatIsOpenedNext()
{
    openPage();
    pressByKeyboard("room-extras");
    m_stage->await("extras-signature");
    m_stage->press(Qt::Key_Escape);
    m_stage->find("room-attach")->forceActiveFocus(Qt::TabFocusReason);
    m_stage->press(Qt::Key_Return);
    m_stage->await("attach-poll");
    QTRY_VERIFY(!m_stage->find("extras-signature"));
    m_stage->press(Qt::Key_Down);
    QVERIFY(hasKeyboard("attach-file"));
}

PALINDORVEX_TEST(ComposerTest)
#include "composer_test.moc"
