#include "core/rich_text/markdown.h"
#include "features/compose/attachments/album_view.h"
#include "features/compose/rewrite/rewriting.h"
#include "features/message/sending/message_controller.h"
#include "features/message/sending/message_form.h"
#include "service/data/pictures.h"
#include "support/stage.h"
#include "support/test.h"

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
    void followsTheUpload();
    void leavesSwitchesToTheOwner();
    void picksAMessageToAnswer();
    void closesByItsHandle();
    void retriesTheMessages();
    void rewritesTheText();
    void keepsTheTextWithoutANewOne();
    void leavesNoListBehind();
    void choosesChatsOfOneType();

private:
    std::unique_ptr<Stage> m_stage;
    std::shared_ptr<message::MessageController> m_messages;
};

void FormPartsTest::init()
{
    m_stage = std::make_unique<Stage>();
    m_stage->signIn();
    m_messages = m_stage->container.read(message::messageControllerProvider);
}

void FormPartsTest::cleanup()
{
    m_messages.reset();
    m_stage.reset();
}

void FormPartsTest::tellsHowAnAlbumFares_data()
{
    QTest::addColumn<QList<AlbumFile>>("files");
    QTest::addColumn<QString>("status");
    const AlbumFile ready { "1", "a.jpg", {}, 7, false };
    const AlbumFile uploading { "2", "b.jpg" };
    const AlbumFile failed { "3", "c.jpg", {}, 0, false, true };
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
    const QList<AlbumFile> files { { "1", "a.JPG", service::photo(1), 7, false },
        { "2", "b.gif", {}, 8, false }, { "3", "c.pdf", {}, 9, false } };
    auto* page = m_stage->open(
        "ComposeGallery/AttachmentPage", { { "album", QVariant::fromValue(files) } });
    for (const auto* name :
        { "album-0", "album-1", "album-2", "album-remove-1", "attachment-remove-all" })
        m_stage->click(name);
    QCOMPARE(page->property("asked").toString(), "edit0 remove1 remove ");

    page = m_stage->open("ComposeGallery/AttachmentPage");
    m_stage->click("send-add-file");
    m_stage->click("send-add-poll");
    QCOMPARE(page->property("asked").toString(), "file poll ");

    page = m_stage->open("ComposeGallery/AttachmentPage", { { "fileName", "a.pdf" } });
    m_stage->click("attachment-retry");
    QCOMPARE(page->property("asked").toString(), "again ");
}

void FormPartsTest::followsTheUpload()
{
    m_stage->open("ComposeGallery/AttachmentPage", { { "fileName", "a.gif" } });
    const auto status
        = [this] { return m_stage->find("attachment-status")->property("text").toString(); };
    QCOMPARE(status(), "آپلود نشد");
    QVERIFY(!m_stage->find("attachment-edit"));
    auto upload = m_messages->upload(service::photo(1), "a.gif");
    QCoreApplication::processEvents();
    QVERIFY(status().startsWith("در حال آپلود") || status() == "آماده‌ی ارسال");
    QVERIFY(await(std::move(upload)));
    QTRY_COMPARE(status(), "آماده‌ی ارسال");
}

void FormPartsTest::leavesSwitchesToTheOwner()
{
    auto* page = m_stage->open("ComposeGallery/AttachmentPage");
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
    auto* sheet = m_stage->popUp("Compose/ReplyPickerSheet");
    QVERIFY(m_stage->service.waitFor("GET /api/v1/messages"));
    QTRY_VERIFY(!m_messages->state().items.isEmpty());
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
    QTRY_VERIFY(!m_messages->state().items.isEmpty());

    const int id = m_messages->state().items.first().id;
    m_stage->await("reply-" + QString::number(id));
    m_stage->click("reply-" + QString::number(id));
    QCOMPARE(m_messages->state().selectedReplyMessage->id, id);
    QTRY_VERIFY(!sheet->property("visible").toBool());

    m_stage->open("ComposeGallery/AttachmentPage");
    m_stage->click("reply-clear");
    QVERIFY(!m_messages->state().selectedReplyMessage);
    QTRY_VERIFY(!m_stage->find("reply-bar"));
}

void FormPartsTest::closesByItsHandle()
{
    auto* sheet = m_stage->popUp("Compose/ReplyPickerSheet", {}, { 420, 800 });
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
    m_stage->popUp("Compose/ReplyPickerSheet");
    m_stage->await("تلاش مجدد");
    m_stage->click("تلاش مجدد");
    QTRY_VERIFY(!m_messages->state().items.isEmpty());
}

void FormPartsTest::rewritesTheText()
{
    const auto editor = m_stage->container.read(message::contentControllerProvider);
    editor->replaceText(0, 0, "حراج 5 * 3 [کتاب] شروع شد");
    m_stage->service.next("POST /api/v1/ai/refine", Fault::refused(429, "سقف امروز پر شده است."));
    auto* sheet = m_stage->popUp("Compose/RefineSheet");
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
    QCOMPARE(editor->plainText(), "حراج 5 * 3 [کتاب]\nسایت\n");
    QCOMPARE(editor->document().attributesAt(0), Attributes({ { Attribute::bold, true } }));
    QCOMPARE(editor->document().attributesAt(6), Attributes());
    editor->undo();
    QCOMPARE(editor->plainText(), "حراج 5 * 3 [کتاب] شروع شد\n");
}

void FormPartsTest::keepsTheTextWithoutANewOne()
{
    const auto editor = m_stage->container.read(message::contentControllerProvider);
    editor->replaceText(0, 0, "حراج پاییزهٔ کتاب شروع شد");
    m_stage->service.next("POST /api/v1/ai/refine",
        Fault::answered({ { "status", true }, { "message", "" }, { "data", { { "text", "" } } } }));
    auto* sheet = m_stage->popUp("Compose/RefineSheet", {}, { 420, 600 });
    auto* wishes = sheet->property("contentItem").value<QQuickItem*>();
    wishes->setProperty("contentY", 200);
    m_stage->click("refine-submit");
    m_stage->await("refine-error");
    QVERIFY(!m_stage->find("refine-apply"));
    // It stands above the wishes, however far down these were.
    QCOMPARE(wishes->property("contentY").toReal(), 0);
}

void FormPartsTest::leavesNoListBehind()
{
    const auto editor = m_stage->container.read(message::contentControllerProvider);
    editor->replaceText(0, 0, "رمان\nشعر");
    editor->format(0, 9, Attribute::list, ListKind::bullet);
    const auto before = editor->document();
    Rewriting rewriting;
    await(m_messages->refine({ .text = "رمان شعر" }));
    rewriting.apply();
    QCOMPARE(quillDeltaToMarkdown(editor->document()), m_messages->state().aiText);
    editor->undo();
    QCOMPARE(editor->document(), before);
}

void FormPartsTest::choosesChatsOfOneType()
{
    await(m_messages->indexChat());
    m_stage->open("ComposeGallery/ChatListsPage", {}, { 1280, 1000 });
    m_stage->click("card-gap");
    QVERIFY(!m_stage->find("all-gap-channel"));
    m_stage->click("card-telegram");
    m_stage->await("all-telegram-group");
    m_stage->settle();
    m_stage->click("all-telegram-group");
    const auto chosen = m_messages->getSelectedChatIds();
    QVERIFY(!chosen.isEmpty());
    for (const auto& platform : m_messages->state().platforms) {
        for (const auto& chat : platform.chats)
            QCOMPARE(chat.isSelected,
                platform.name == "telegram" && chat.type == "group" && chat.canSend);
    }
    m_stage->settle();
    m_stage->click("all-telegram-group");
    QVERIFY(m_messages->getSelectedChatIds().isEmpty());
}

PALINDORVEX_TEST(FormPartsTest)
#include "form_parts_test.moc"
