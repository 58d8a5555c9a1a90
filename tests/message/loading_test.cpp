#include "features/message/sending/documents.h"
#include "send_form.h"
#include "support/test.h"

#include <QFileInfo>

using namespace palindorvex;
using namespace palindorvex::message;

/// Lists, single messages, recipients and files, and what happens when they overtake each other.
class LoadingTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void loadsMessagesByPages();
    void showsOnlyTheNewestList();
    void showsOnlyTheNewestMessage();
    void choosesOnlyChatsThatTakeMessages();
    void attachesOnlyTheNewestFile();
    void givesAFileToItsOwnMessage();
    void opensDocumentsSafely_data();
    void opensDocumentsSafely();
    void rewritesAText();
};

void LoadingTest::loadsMessagesByPages()
{
    SendForm form({}, Pace::ByHand);
    await(form.messages->index(true, { .perPage = 5, .search = "50% & more", .withReply = true }));
    const auto query = form.stage.service.requests("GET /api/v1/messages").last();
    QCOMPARE(query.value("search"), "50% & more");
    QCOMPARE(query.value("with_reply"), "true");
    QVERIFY(!query.query.hasQueryItem("status"));

    await(form.messages->index(true, { .perPage = 5 }));
    const auto first = form.state().items;
    QCOMPARE(first.size(), 5);
    QVERIFY(form.state().lastPage > 1);
    await(form.messages->index(false, { .page = 2, .perPage = 5 }));
    QCOMPARE(form.state().items.size(), 10);
    QCOMPARE(form.state().currentPage, 2);

    form.stage.service.next(
        "GET /api/v1/messages", Fault::refused(422, "جست‌وجو کوتاه است."));
    await(form.messages->index(false, {}));
    QCOMPARE(form.state().message, "جست‌وجو کوتاه است.");
    QCOMPARE(form.state().items.size(), 10);
    form.stage.service.next("GET /api/v1/messages", Fault::declined("فعلاً نه."));
    await(form.messages->index(false, {}));
    QCOMPARE(form.state().items.size(), 10);
    await(form.messages->index(false, { .perPage = 5 }));
    QCOMPARE(form.state().items, first);
}

void LoadingTest::showsOnlyTheNewestList()
{
    SendForm form;
    form.stage.service.next("GET /api/v1/messages", Fault::none().held(), 2);
    auto old = form.messages->index(true, { .perPage = 1 });
    auto newer = form.messages->index(true, { .perPage = 2 });
    QVERIFY(form.stage.service.waitFor("GET /api/v1/messages", 2));
    form.stage.service.release();
    await(std::move(old));
    QVERIFY(form.state().isLoadingIndex && form.state().items.isEmpty());

    const Message kept { .id = 5, .content = "مانده" };
    form.messages->showKept({ kept });
    form.stage.service.release();
    await(std::move(newer));
    QCOMPARE(form.state().items, QList { kept });
    QVERIFY(!form.state().isLoadingIndex);
}

void LoadingTest::showsOnlyTheNewestMessage()
{
    SendForm form;
    await(form.messages->index(true, { .perPage = 2 }));
    const auto first = form.state().items.first().id;
    const auto second = form.state().items.last().id;
    form.stage.service.next("GET /api/v1/messages/*", Fault::none().held());
    auto old = form.messages->show(first);
    QVERIFY(form.stage.service.waitFor("GET /api/v1/messages/*"));
    await(form.messages->show(second));
    form.stage.service.release();
    await(std::move(old));
    QCOMPARE(form.state().item->id, second);

    form.stage.service.next("GET /api/v1/messages/*", Fault::refused(404, "این پیام پیدا نشد."));
    await(form.messages->show(first));
    QVERIFY(!form.state().item && !form.state().isSuccessful && !form.state().isLoadingShow);
    QCOMPARE(form.state().message, "این پیام پیدا نشد.");
}

void LoadingTest::choosesOnlyChatsThatTakeMessages()
{
    SendForm form({});
    const Json chats = {
        { { "name", "bale" }, { "status", true },
            { "chats",
                { { { "id", 1 }, { "title", "a" }, { "type", "channel" } },
                    { { "id", 2 }, { "title", "b" }, { "type", "channel" }, { "can_send", false } },
                    { { "id", 3 }, { "title", "c" }, { "type", "group" } } } } },
        { { "name", "eitaa" }, { "status", false },
            { "chats", { { { "id", 1 }, { "title", "d" }, { "type", "channel" } } } } }
    };
    form.stage.service.next("GET /api/v1/chats",
        Fault::answered({ { "status", true }, { "message", "" }, { "data", chats } }));
    await(form.messages->indexChat());
    const auto chosen = [&] { return form.messages->getSelectedChatIds().join(' '); };

    form.messages->selectAllChats();
    QCOMPARE(chosen(), "bale:1 bale:3");
    form.messages->applySelectionByIds({ "eitaa:1", "bale:2", "bale:9", "bale:3", "eitaa:1" });
    QCOMPARE(chosen(), "bale:3 eitaa:1");
    form.messages->toggleAllSelection("bale", "channel", true);
    form.messages->toggleSelection(3, "bale", "channel", false);
    QCOMPARE(chosen(), "bale:1 bale:3 eitaa:1");
    form.messages->toggleSelection(3, "bale", "group", false);
    QCOMPARE(chosen(), "bale:1 eitaa:1");
    form.messages->restartSendMessage();
    QCOMPARE(chosen(), "");
}

void LoadingTest::attachesOnlyTheNewestFile()
{
    SendForm form;
    form.stage.service.next("POST /api/v1/media", Fault::none().held());
    auto replaced = form.messages->upload("one", "one.txt");
    QVERIFY(form.stage.service.waitFor("POST /api/v1/media"));
    const auto second = await(form.messages->upload("two!", "two.txt"));
    QVERIFY(!await(std::move(replaced)));
    QCOMPARE(form.state().media, *second);
    QCOMPARE(second->size, 4);

    form.stage.service.next("POST /api/v1/media", Fault::none().held());
    auto removed = form.messages->upload("three", "three.txt");
    QVERIFY(form.state().isUploading);
    QVERIFY(form.stage.service.waitFor("POST /api/v1/media", 3));
    form.messages->restartMedia();
    QVERIFY(!await(std::move(removed)));
    QVERIFY(!form.state().media && !form.state().isUploading && form.state().message.isEmpty());
}

void LoadingTest::givesAFileToItsOwnMessage()
{
    SendForm form;
    const auto media = await(form.messages->upload("the file", "a.txt"));
    form.messages->setData({ .id = 1 });
    QVERIFY(await(form.messages->download(media->path)));
    QCOMPARE(form.state().item->file, "the file");

    form.stage.service.next("GET /api/v1/media/*", Fault::none().held());
    auto loading = form.messages->download(media->path);
    QVERIFY(form.stage.service.waitFor("GET /api/v1/media/*", 2));
    form.messages->setData({ .id = 2 });
    form.stage.service.release();
    await(std::move(loading));
    QVERIFY(form.state().item->file.isEmpty());
    QVERIFY(!form.state().isDownloading);
}

void LoadingTest::opensDocumentsSafely_data()
{
    QTest::addColumn<QString>("name");
    QTest::addColumn<QString>("opened");
    QTest::newRow("document") << "گزارش.pdf"
                              << "گزارش.pdf";
    QTest::newRow("folders") << "..\\..\\start/../report.pdf"
                             << "report.pdf";
    QTest::newRow("what Windows forbids") << "a:b?.txt. ."
                                          << "ab.txt";
    QTest::newRow("device") << "CON.txt"
                            << "file-CON.txt";
    QTest::newRow("turned round") << QString("annual\u202Efdp.txt") << "annualfdp.txt";
    QTest::newRow("longer than a file system takes")
        << QString(300, QChar(0x0646)) + ".pdf" << QString(76, QChar(0x0646)) + ".pdf";
    QTest::newRow("no name") << "/"
                             << "file-";
    QTest::newRow("program") << "photo.png.EXE"
                             << "";
    QTest::newRow("script behind a dot") << "run.ps1."
                                         << "";
}

void LoadingTest::opensDocumentsSafely()
{
    QFETCH(QString, name);
    QFETCH(QString, opened);
    Stage stage;
    await(downloadDocument({ .bytes = "content", .name = name, .path = "/no/such/file" }));
    QCOMPARE(stage.launcher->opened.size(), 1);
    const QFileInfo file(stage.launcher->opened.first().toLocalFile());
    // A program is only shown in its folder.
    QCOMPARE(file.isDir(), opened.isEmpty());
    if (file.isFile())
        QCOMPARE(file.fileName(), opened);
}

void LoadingTest::rewritesAText()
{
    SendForm form;
    QVERIFY(await(form.messages->refine({ .text = "یک کتاب تازه رسیده است", .emoji = true })));
    QVERIFY(form.state().aiText.contains("کتاب"));
    const auto request = form.stage.service.requests("POST /api/v1/ai/refine").last();
    QVERIFY(request.body.contains(R"("length":"medium","tone":"formal","domain":"general")"));

    form.stage.service.next("POST /api/v1/ai/refine", Fault::refused(429, "ده بار در ساعت."));
    QVERIFY(!await(form.messages->refine({ .text = "متن" })));
    QVERIFY(form.state().aiText.isEmpty() && !form.state().isLoadingAi);
    QCOMPARE(form.state().message, "ده بار در ساعت.");
}

PALINDORVEX_TEST(LoadingTest)
#include "loading_test.moc"
