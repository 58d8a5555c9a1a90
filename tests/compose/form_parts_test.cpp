#include "core/rich_text/markdown.h"
#include "core/text/isolation.h"
#include "features/compose/attachments/album_view.h"
#include "features/compose/rewrite/rewriting.h"
#include "features/message/sending/chat_selection.h"
#include "features/message/sending/message_controller.h"
#include "harness/stage.h"
#include "harness/test.h"
#include "service/data/pictures.h"

using namespace palindorvex;
using namespace palindorvex::compose;

/// What stands in the form besides the recipients: files, the answered message, the rewriting.
class FormPartsTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void init();
    void cleanup();
    void tellsHowAnAlbumFares_data();
    void tellsHowAnAlbumFares();
    void hasActionsForEachFile();
    void leadsOnFromARemovedFile();
    void tellsHowAFileFares_data();
    void tellsHowAFileFares();
    void leavesSwitchesToTheOwner();
    void picksAMessageToAnswer();
    void closesByItsHandle();
    void retriesTheMessages();
    void rewritesTheText();
    void keepsTheTextWithoutANewOne();
    void leavesNoListBehind();
    void showsTheLinesOfTheNewText();
    void dropsALateText();
    void choosesChatsOfOneType();

private:
    QQuickItem* openFiles(const QList<AlbumFile>& files = {})
    {
        return m_stage->open("ComposeGallery/AttachmentPage",
            { { "messages", QVariant::fromValue(m_messages.get()) },
                { "files", QVariant::fromValue(files) } });
    }
    QObject* pickReply(QSize size = { 1280, 720 })
    {
        return m_stage->popUp("Compose/ReplyPickerSheet",
            { { "messages", QVariant::fromValue(m_messages.get()) } }, size);
    }
    QObject* refine(QSize size = { 1280, 720 })
    {
        return m_stage->popUp(
            "Compose/RefineSheet", { { "editor", QVariant::fromValue(m_editor.get()) } }, size);
    }

    std::unique_ptr<Stage> m_stage;
    std::shared_ptr<message::MessageController> m_messages;
    std::unique_ptr<RichTextController> m_editor;
};

void FormPartsTest::init()
{
    m_stage = std::make_unique<Stage>();
    m_stage->signIn();
    m_messages = std::make_shared<message::MessageController>(m_stage->container);
    m_editor = std::make_unique<RichTextController>();
}

void FormPartsTest::cleanup()
{
    m_stage.reset();
    m_messages.reset();
    m_editor.reset();
}

void FormPartsTest::tellsHowAnAlbumFares_data()
{
    QTest::addColumn<QList<AlbumFile>>("files");
    QTest::addColumn<QString>("status");
    const AlbumFile ready { "1", "a.jpg", {}, media::Media(), false };
    const AlbumFile uploading { "2", "b.jpg" };
    const AlbumFile failed { "3", "c.jpg", {}, {}, false };
    QTest::newRow("uploading first") << QList { ready, uploading, failed } << "در حال آپلود ۱…";
    QTest::newRow("failed") << QList { ready, failed } << "۱ ناموفق";
    QTest::newRow("ready") << QList { ready } << "۱ آماده";
}

void FormPartsTest::tellsHowAnAlbumFares()
{
    QFETCH(QList<AlbumFile>, files);
    AlbumView album;
    album.setFiles(files);
    QCOMPARE(album.count(), files.size());
    QTEST(album.status(), "status");
}

void FormPartsTest::hasActionsForEachFile()
{
    const media::Media media;
    auto* page = openFiles({ { "1", "a.JPG", service::photo(1), media, false },
        { "2", "b.gif", {}, media, false }, { "3", "c.pdf", {}, media, false } });
    for (const auto* name :
        { "album-0", "album-1", "album-2", "album-remove-1", "attachment-remove-all" })
        m_stage->click(name);
    QCOMPARE(page->property("asked").toString(), "edit0 remove1 remove ");

    page = openFiles();
    m_stage->click("send-add-file");
    m_stage->click("send-add-poll");
    QCOMPARE(page->property("asked").toString(), "file poll ");

    page = openFiles({ { "1", "a.pdf", {}, {}, false } });
    m_stage->click("attachment-retry");
    QCOMPARE(page->property("asked").toString(), "again ");
}

void FormPartsTest::leadsOnFromARemovedFile()
{
    QList<AlbumFile> files;
    for (const auto* name : { "a.pdf", "b.pdf", "c.pdf" })
        files.append({ name, name, {}, media::Media(), false });
    auto* page = openFiles(files);
    const auto focused = [this] { return m_stage->window().activeFocusItem()->objectName(); };
    const auto removeFile = [&](int index) {
        files.removeAt(index);
        page->setProperty("files", QVariant::fromValue(files));
        m_stage->settle(30);
    };
    m_stage->await("album-remove-2")->forceActiveFocus(Qt::TabFocusReason);
    removeFile(2);
    QCOMPARE(focused(), "album-remove-1");

    // The last file is shown as a card of its own. The next key must not press a button that has
    // come to this place.
    removeFile(1);
    QCOMPARE(focused(), "");
    m_stage->await("attachment-remove")->forceActiveFocus(Qt::TabFocusReason);
    removeFile(0);
    QCOMPARE(focused(), "");
    m_stage->press(Qt::Key_Tab);
    QCOMPARE(focused(), "send-add-file");
}

void FormPartsTest::tellsHowAFileFares_data()
{
    QTest::addColumn<AlbumFile>("file");
    QTest::addColumn<QString>("status");
    QTest::newRow("failed") << AlbumFile { "1", "a.gif", {}, {}, false } << "آپلود نشد";
    QTest::newRow("uploading") << AlbumFile { "1", "a.gif", {}, {}, true, 0.4 }
                               << "در حال آپلود… ۴۰٪";
    QTest::newRow("ready") << AlbumFile { "1", "a.gif", {}, media::Media(), false }
                           << "آماده‌ی ارسال";
}

void FormPartsTest::tellsHowAFileFares()
{
    QFETCH(AlbumFile, file);
    openFiles({ file });
    QTEST(m_stage->find("attachment-status")->property("text").toString(), "status");
    QVERIFY(!m_stage->find("attachment-edit"));
}

void FormPartsTest::leavesSwitchesToTheOwner()
{
    auto* page = openFiles();
    m_stage->click("send-extras-signature");
    m_stage->click("send-as-file");
    QCOMPARE(page->property("applySignature").toBool(), false);
    QCOMPARE(page->property("applyReplacements").toBool(), true);
    QCOMPARE(page->property("asFile").toBool(), true);
    m_stage->click("send-extras-signature");
    QCOMPARE(page->property("applySignature").toBool(), true);
}

void FormPartsTest::picksAMessageToAnswer()
{
    auto* sheet = pickReply();
    QVERIFY(m_stage->service.waitFor("GET /api/v1/messages"));
    QTRY_VERIFY(!m_messages->items().isEmpty());
    const auto first = m_stage->service.requests("GET /api/v1/messages").last();
    QCOMPARE(first.value("status"), "mine");
    QCOMPARE(first.value("per_page"), "20");

    m_stage->click("reply-search");
    m_stage->type("کتاب");
    m_stage->settle();
    QCOMPARE(m_stage->service.requests("GET /api/v1/messages").size(), 1);
    m_stage->press(Qt::Key_Return);
    QVERIFY(m_stage->service.waitFor("GET /api/v1/messages", 2));
    QCOMPARE(m_stage->service.requests("GET /api/v1/messages").last().value("search"), "کتاب");
    QTRY_VERIFY(!m_messages->items().isEmpty());

    const auto id = m_messages->items().first().id;
    m_stage->await("reply-" + QString::number(id));
    m_stage->click("reply-" + QString::number(id));
    QCOMPARE(m_messages->selectedReplyMessage()->id, id);
    QTRY_VERIFY(!sheet->property("visible").toBool());

    openFiles();
    m_stage->click("reply-clear");
    QVERIFY(!m_messages->selectedReplyMessage());
    QTRY_VERIFY(!m_stage->find("reply-bar"));
}

void FormPartsTest::closesByItsHandle()
{
    auto* sheet = pickReply({ 420, 800 });
    m_stage->settle();
    const auto top = sheet->property("y").toReal();
    const QPoint handle(210, int(top) + 12);
    m_stage->drag(handle, { 0, 50 });
    QVERIFY(sheet->property("y").toReal() > top);
    QTRY_COMPARE(sheet->property("y").toReal(), top);
    m_stage->drag(handle, { 0, 200 });
    QTRY_VERIFY(!sheet->property("visible").toBool());
}

void FormPartsTest::retriesTheMessages()
{
    m_stage->service.next("GET /api/v1/messages", Fault::refused(503));
    pickReply();
    m_stage->await("تلاش مجدد");
    m_stage->click("تلاش مجدد");
    QTRY_VERIFY(!m_messages->items().isEmpty());
}

void FormPartsTest::rewritesTheText()
{
    m_editor->replaceText(0, 0, "حراج 5 * 3 [کتاب] شروع شد");
    m_stage->service.next("POST /api/v1/ai/refine", Fault::refused(429, "سقف امروز پر شده است."));
    auto* sheet = refine();
    m_stage->click("refine-friendly");
    m_stage->click("refine-submit");
    m_stage->await("refine-error");
    QCOMPARE(m_stage->find("refine-error")->property("text").toString(), "سقف امروز پر شده است.");

    m_stage->service.next("POST /api/v1/ai/refine",
        Fault::answered({ { "status", true }, { "message", "" },
            { "data", { { "text", "**حراج** 5 * 3 [کتاب]\n[سایت](https://example.com)" } } } }));
    m_stage->click("refine-submit");
    m_stage->await("refine-apply");
    const auto wish = m_stage->service.requests("POST /api/v1/ai/refine").last().json();
    QCOMPARE(wish.at("tone"), Json("friendly"));
    QCOMPARE(wish.at("length"), Json("medium"));
    m_stage->click("refine-apply");
    QTRY_VERIFY(!sheet->property("visible").toBool());
    QCOMPARE(m_editor->plainText(), "حراج 5 * 3 [کتاب]\nسایت\n");
    QCOMPARE(m_editor->document().attributesAt(0), Attributes({ { Attribute::bold, true } }));
    QCOMPARE(m_editor->document().attributesAt(6), Attributes());
    m_editor->undo();
    QCOMPARE(m_editor->plainText(), "حراج 5 * 3 [کتاب] شروع شد\n");
}

void FormPartsTest::keepsTheTextWithoutANewOne()
{
    m_editor->replaceText(0, 0, "حراج پاییزهٔ کتاب شروع شد");
    m_stage->service.next("POST /api/v1/ai/refine",
        Fault::answered({ { "status", true }, { "message", "" }, { "data", { { "text", "" } } } }));
    auto* sheet = refine({ 420, 600 });
    auto* wishes = sheet->property("contentItem").value<QQuickItem*>();
    wishes->setProperty("contentY", 200);
    m_stage->click("refine-submit");
    m_stage->await("refine-error");
    QVERIFY(!m_stage->find("refine-apply"));
    // The error stands above the wishes, and is scrolled into sight.
    QCOMPARE(wishes->property("contentY").toReal(), 0);
}

void FormPartsTest::leavesNoListBehind()
{
    m_editor->replaceText(0, 0, "رمان\nشعر");
    m_editor->format(0, 9, Attribute::list, ListKind::bullet);
    const auto before = m_editor->document();
    Rewriting rewriting;
    rewriting.setEditor(m_editor.get());
    rewriting.submit();
    QTRY_VERIFY(rewriting.hasResult());
    rewriting.apply();
    QCOMPARE(quillDeltaToMarkdown(m_editor->document()), rewriting.result());
    m_editor->undo();
    QCOMPARE(m_editor->document(), before);
}

void FormPartsTest::showsTheLinesOfTheNewText()
{
    m_editor->replaceText(0, 0, "حراج پاییزهٔ کتاب شروع شد");
    m_stage->service.next("POST /api/v1/ai/refine",
        Fault::answered({ { "status", true }, { "message", "" },
            { "data", { { "text", "یک\n**دو**\n*780#\n\nسه" } } } }));
    refine();
    m_stage->click("refine-submit");
    const auto* result = m_stage->await("refine-result");
    QString shown;
    QMetaObject::invokeMethod(const_cast<QQuickItem*>(result), "getText",
        Q_RETURN_ARG(QString, shown), Q_ARG(int, 0), Q_ARG(int, 100));
    shown.replace(QChar::LineSeparator, '\n').replace(QChar::ParagraphSeparator, '\n');
    QCOMPARE(withoutIsolates(shown), "یک\nدو\n*780#\n\nسه");
}

void FormPartsTest::dropsALateText()
{
    m_editor->replaceText(0, 0, "حراج پاییزهٔ کتاب شروع شد");
    m_stage->service.next("POST /api/v1/ai/refine", Fault::none().held());
    Rewriting rewriting;
    rewriting.setEditor(m_editor.get());
    rewriting.submit();
    QVERIFY(m_stage->service.waitFor("POST /api/v1/ai/refine"));
    // This is what the sheet does when it is closed and opened again.
    rewriting.start();
    m_stage->service.release();
    QTest::qWait(50);
    QVERIFY(!rewriting.hasResult() && !rewriting.property("isBusy").toBool());
}

void FormPartsTest::choosesChatsOfOneType()
{
    const auto chats = m_stage->container.read(message::sendableChatsProvider);
    await(chats->load());
    const auto selection = std::make_shared<message::ChatSelection>(m_stage->container);
    m_stage->open("ComposeGallery/ChatListsPage",
        { { "selection", QVariant::fromValue(selection.get()) } }, { 1280, 1000 });
    m_stage->click("card-gap");
    QVERIFY(!m_stage->find("all-gap-channel"));
    m_stage->click("card-telegram");
    m_stage->await("all-telegram-group");
    m_stage->settle();
    m_stage->click("all-telegram-group");
    QVERIFY(!selection->recipients().isEmpty());
    for (const auto& platform : chats->platforms()) {
        for (const auto& chat : platform.chats)
            QCOMPARE(selection->contains(platform.name, chat.id),
                platform.name == "telegram" && chat.type == "group" && chat.canSend);
    }
    m_stage->settle();
    m_stage->click("all-telegram-group");
    QVERIFY(selection->recipients().isEmpty());
}

PALINDORVEX_TEST(FormPartsTest)
#include "form_parts_test.moc"
