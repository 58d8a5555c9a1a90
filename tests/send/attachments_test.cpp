#include "engine/plugins.h"
#include "form.h"
#include "prepared_selector.h"
#include "support/test.h"

#include <QSignalSpy>
#include <QTemporaryDir>

using namespace palindorvex;
using namespace palindorvex::compose;
using namespace palindorvex::send;

/// Files on their way into the message, while they come, go and change.
class AttachmentsTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void takesFilesUpToTheLimit_data();
    void takesFilesUpToTheLimit();
    void offersThePhotosOfACamera();
    void takesDroppedFilesOfKnownKinds();
    void waitsForPickedFiles();
    void uploadsTheAlbumWhileItChanges();
    void leavesOneFileAlone();
    void uploadsAgainWhatFailed();
    void marksAFileThatFailed();
};

void AttachmentsTest::takesFilesUpToTheLimit_data()
{
    QTest::addColumn<QList<qint64>>("sizes");
    QTest::addColumn<int>("taken");
    QTest::addColumn<QString>("notice");
    QTest::addColumn<QString>("toast");

    constexpr qint64 limit = 50 * 1024 * 1024;
    QTest::newRow("one at the limit") << QList { limit } << 1 << ""
                                      << "";
    QTest::newRow("one above it") << QList { limit + 1 } << 0 << ""
                                  << "حجم فایل نباید بیشتر از ۵۰ مگابایت باشد.";
    QTest::newRow("one of three")
        << QList<qint64> { 5, limit + 1, 6 } << 2
        << "بعضی فایل‌ها بیشتر از ۵۰ مگابایت بودن و اضافه نشدن."
        << "";
}

void AttachmentsTest::takesFilesUpToTheLimit()
{
    QFETCH(QList<qint64>, sizes);
    QTemporaryDir folder;
    const auto selector = std::make_shared<PreparedSelector>();
    for (const auto size : sizes) {
        selector->paths.append(folder.filePath(QString("%1.jpg").arg(selector->paths.size())));
        QFile file(selector->paths.last());
        QVERIFY(file.open(QIODevice::WriteOnly) && file.resize(size));
    }
    Stage stage;
    stage.signIn();
    stage.container.replace<engine::FileSelector>(fileSelectorProvider, selector);
    const auto attachments = stage.container.read(attachmentsProvider);
    QSignalSpy notices(attachments.get(), &Attachments::leftOut);
    attachments->pickFile();
    QTRY_VERIFY(!attachments->isEmpty() || !stage.notice().isEmpty());
    QTEST(int(attachments->album().size()) + attachments->hasFile(), "taken");
    QTEST(notices.isEmpty() ? QString() : notices.first().first().toString(), "notice");
    QTEST(stage.notice(), "toast");
}

void AttachmentsTest::offersThePhotosOfACamera()
{
    engine::Services services;
    engine::PluginRegistrar registrar(services);
    plugins::registerFileSelection(&registrar);
    Stage stage;
    stage.signIn();
    stage.container.replace(fileSelectorProvider, services.get<engine::FileSelector>());
    stage.open("Send/SendMessageScreen");
    stage.click("send-add-file");

    const auto parts = stage.window().findChildren<QObject*>(QString(), Qt::FindDirectChildrenOnly);
    const auto dialog = std::ranges::find_if(
        parts, [](const QObject* part) { return part->property("nameFilters").isValid(); });
    QVERIFY(dialog != parts.end());
    const auto offered = (*dialog)->property("nameFilters").toStringList().first();
    QVERIFY(offered.contains("*.jpg ") && offered.contains("*.JPG "));
    QMetaObject::invokeMethod(*dialog, "reject");
}

void AttachmentsTest::takesDroppedFilesOfKnownKinds()
{
    Form form;
    const auto dropped = [](const QString& name) {
        return QVariantMap { { "name", name }, { "bytes", QByteArray("x") } };
    };
    form.send->attachments()->drop({ dropped("setup.exe"), dropped("Report.PDF") });
    QCOMPARE(form.stage.notice(), "فایل انتخاب‌شده مجاز نیست");
    QCOMPARE(form.send->attachments()->fileName(), "Report.PDF");
}

void AttachmentsTest::waitsForPickedFiles()
{
    QTemporaryDir folder;
    QFile file(folder.filePath("a.jpg"));
    QVERIFY(file.open(QIODevice::WriteOnly) && file.resize(1000));
    const auto selector = std::make_shared<PreparedSelector>();
    selector->paths = { file.fileName() };
    Form form;
    form.leave();
    form.stage.container.replace<engine::FileSelector>(fileSelectorProvider, selector);
    form.reopen();
    form.write("با عکس");
    form.choose({ "telegram" });

    // The file is still being read from the disk.
    auto& files = *form.send->attachments();
    files.pickFile();
    form.send->submit();
    QCOMPARE(form.send->error(), "لطفاً منتظر بمانید تا بارگذاری کامل شود.");
    QTRY_COMPARE(files.fileName(), "a.jpg");

    // It belongs to this message, not to the next one.
    files.pickFile();
    form.send->startAnew();
    QTest::qWait(100);
    QVERIFY(files.isEmpty());
}

void AttachmentsTest::uploadsTheAlbumWhileItChanges()
{
    Form form;
    auto& files = *form.send->attachments();
    form.stage.service.next("POST /api/v1/media", Fault::none().held());
    files.attach(
        { { "1", "a.jpg" }, { "2", "b.mp4" }, { "3", "archive.tar.gz" }, { "4", "d.mp3" } });
    QVERIFY(form.stage.service.waitFor("POST /api/v1/media"));
    // The answer for the first file must not become that of the next one.
    files.removeAlbumFile(0);
    form.stage.service.release();
    QTRY_VERIFY(!files.isAlbumUploading());

    const auto items = files.albumItems();
    QCOMPARE(items.size(), 3);
    QCOMPARE(items[0].type, "video");
    QCOMPARE(items[1].type, "document");
    QCOMPARE(items[2].type, "audio");
    QSet<int> ids;
    for (const auto& file : files.album()) {
        QVERIFY(file.isReady());
        ids.insert(file.mediaId);
    }
    QCOMPARE(ids.size(), 3);
}

void AttachmentsTest::leavesOneFileAlone()
{
    Form form;
    auto& files = *form.send->attachments();
    files.attach({ { "1", "a.jpg" }, { "2", "b.pdf" } });
    QTRY_VERIFY(!files.isAlbumUploading());
    files.removeAlbumFile(0);
    QVERIFY(files.album().isEmpty());
    QCOMPARE(files.fileName(), "b.pdf");
    QVERIFY(form.messages->state().isUploading);
    QTRY_VERIFY(form.messages->state().hasMedia());

    form.write("با فایل");
    form.choose({ "telegram" });
    form.send->submit();
    QTRY_COMPARE(form.messages->state().streamStatus, "finished");
    QVERIFY(find(form.posted().last(), "media_id")->is_int64());
}

void AttachmentsTest::uploadsAgainWhatFailed()
{
    Form form;
    auto& files = *form.send->attachments();
    form.stage.service.next("POST /api/v1/media", Fault::refused(500));
    files.attach({ { "1", "a.jpg" }, { "2", "b.jpg" } });
    QTRY_VERIFY(files.hasAlbumFailed() && !files.isAlbumUploading());
    files.uploadAgain();
    QTRY_VERIFY(files.album().first().isReady() && files.album().last().isReady());
    QCOMPARE(form.stage.service.requests("POST /api/v1/media").size(), 3);

    form.stage.service.next("POST /api/v1/media", Fault::refused(500));
    files.attach({ { "4", "d.jpg" } });
    const auto& state = form.messages->state();
    QTRY_VERIFY(!state.isUploading);
    QVERIFY(!state.hasMedia());
    files.uploadAgain();
    QTRY_VERIFY(state.hasMedia());
    QCOMPARE(files.fileName(), "d.jpg");
}

void AttachmentsTest::marksAFileThatFailed()
{
    Form form;
    auto& files = *form.send->attachments();
    form.stage.service.next("POST /api/v1/media", Fault::refused(500));
    files.attach({ { "1", "a.jpg" }, { "2", "b.jpg" }, { "3", "c.jpg" } });
    QTRY_VERIFY(!files.isAlbumUploading());
    QVERIFY(files.album().first().isError && files.album().last().isReady());
    form.choose({ "telegram" });
    form.send->submit();
    QCOMPARE(form.send->error(),
        "آپلود بعضی فایل‌ها ناموفق بود؛ حذفشون کن یا دوباره انتخاب کن.");
}

PALINDORVEX_TEST(AttachmentsTest)
#include "attachments_test.moc"
