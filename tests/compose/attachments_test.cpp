#include "engine/plugins.h"
#include "features/compose/attachments/attachments.h"
#include "harness/held_threads.h"
#include "harness/prepared_selector.h"
#include "harness/stage.h"
#include "harness/test.h"

#include <QSignalSpy>
#include <QTemporaryDir>

using namespace palindorvex;
using namespace palindorvex::compose;

namespace {

/// A page with files for its next message.
struct FilesPage {
    FilesPage() { stage.signIn(); }
    ~FilesPage() { files->dispose(); }

    /// The ids by which the service knows the files, in the order shown; 0 for a file that it
    /// doesn't have.
    QList<qint64> uploaded() const
    {
        QList<qint64> ids;
        for (const auto& file : files->files())
            ids.append(file.media ? file.media->id : 0);
        return ids;
    }
    int uploads() const { return int(stage.service.requests("POST /api/v1/media").size()); }

    Stage stage;
    std::shared_ptr<Attachments> files = std::make_shared<Attachments>(stage.container);
};

}

/// Files that are added to a message, uploaded, changed and removed.
class AttachmentsTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void takesFilesUpToTheLimit_data();
    void takesFilesUpToTheLimit();
    void offersThePhotosOfACamera();
    void takesDroppedFilesOfKnownKinds();
    void forgetsPickedFilesOfTheLastMessage();
    void uploadsTheAlbumWhileItChanges();
    void leavesOneFileAlone();
    void uploadsOnlyTheNewestFile();
    void saysWhyAFileIsRefused();
    void uploadsAgainWhatFailed_data();
    void uploadsAgainWhatFailed();
    void comesBackWithItsFiles();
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
    const auto attachments = std::make_shared<Attachments>(stage.container);
    QSignalSpy notices(attachments.get(), &Attachments::leftOut);
    attachments->pickFile();
    QTRY_VERIFY(!attachments->isEmpty() || !stage.notice().isEmpty());
    QTEST(int(attachments->files().size()), "taken");
    QTEST(notices.isEmpty() ? QString() : notices.first().first().toString(), "notice");
    QTEST(stage.notice(), "toast");
    attachments->dispose();
}

void AttachmentsTest::offersThePhotosOfACamera()
{
    engine::Services services;
    engine::PluginRegistrar registrar(services);
    plugins::registerFileSelection(&registrar);
    Stage stage;
    stage.signIn();
    stage.container.replace(fileSelectorProvider, services.get<engine::FileSelector>());
    stage.open("Core/Error404");
    const auto files = std::make_shared<Attachments>(stage.container);
    files->pickFile();

    const auto parts = stage.window().findChildren<QObject*>(QString(), Qt::FindDirectChildrenOnly);
    const auto dialog = std::ranges::find_if(
        parts, [](const QObject* part) { return part->property("nameFilters").isValid(); });
    QVERIFY(dialog != parts.end());
    const auto offered = (*dialog)->property("nameFilters").toStringList().first();
    QVERIFY(offered.contains("*.jpg "));
#ifdef Q_OS_LINUX
    QVERIFY(offered.contains("*.JPG "));
#endif
    QMetaObject::invokeMethod(*dialog, "reject");
}

void AttachmentsTest::takesDroppedFilesOfKnownKinds()
{
    FilesPage page;
    const auto dropped = [](const QString& name) {
        return QVariantMap { { "name", name }, { "bytes", QByteArray("x") } };
    };
    page.files->drop({ dropped("setup.exe"), dropped("Report.PDF") });
    QCOMPARE(page.stage.notice(), "فایل انتخاب‌شده مجاز نیست");
    QCOMPARE(page.files->fileName(), "Report.PDF");
}

void AttachmentsTest::forgetsPickedFilesOfTheLastMessage()
{
    QTemporaryDir folder;
    QFile file(folder.filePath("a.jpg"));
    QVERIFY(file.open(QIODevice::WriteOnly) && file.resize(1000));
    const auto selector = std::make_shared<PreparedSelector>();
    selector->paths = { file.fileName() };
    Stage stage;
    stage.signIn();
    stage.container.replace<engine::FileSelector>(fileSelectorProvider, selector);
    const auto files = std::make_shared<Attachments>(stage.container);

    files->pickFile();
    QTRY_COMPARE(files->fileName(), "a.jpg");
    {
        const HeldThreads disk;
        files->pickFile();
        QVERIFY(files->isPicking());
        files->clear();
    }
    QVERIFY(QThreadPool::globalInstance()->waitForDone());
    QTest::qWait(50);
    QVERIFY(files->isEmpty());
    // A slow disk still reads the first file when the user picks the next.
    {
        const HeldThreads disk;
        files->pickFile();
        files->pickFile();
    }
    QTRY_COMPARE(files->files().size(), 2);
}

void AttachmentsTest::uploadsTheAlbumWhileItChanges()
{
    FilesPage page;
    auto& files = *page.files;
    page.stage.service.next("POST /api/v1/media", Fault::none().held());
    files.attach(
        { { "1", "a.jpg" }, { "2", "b.mp4" }, { "3", "archive.tar.gz" }, { "4", "d.mp3" } });
    QVERIFY(page.stage.service.waitFor("POST /api/v1/media"));
    // The answer for the first file must not become that of the next one.
    files.removeFile(0);
    page.stage.service.release();
    QTRY_VERIFY(!files.isUploading());

    QStringList types;
    for (const auto& file : files.written())
        types.append(file.type);
    QCOMPARE(types, QStringList({ "video", "document", "audio" }));
    const auto ids = page.uploaded();
    QVERIFY(!ids.contains(0));
    QCOMPARE(QSet<qint64>(ids.begin(), ids.end()).size(), 3);
}

void AttachmentsTest::leavesOneFileAlone()
{
    FilesPage page;
    auto& files = *page.files;
    files.attach({ { "1", "a.jpg" }, { "2", "b.pdf" } });
    QTRY_VERIFY(!files.isUploading());
    const auto ofAlbum = page.uploaded().last();
    files.removeFile(0);
    QCOMPARE(files.fileName(), "b.pdf");
    QVERIFY(files.isUploading());
    QTRY_VERIFY(!files.isUploading());
    QVERIFY(page.uploaded().first() && page.uploaded().first() != ofAlbum);
}

void AttachmentsTest::uploadsOnlyTheNewestFile()
{
    FilesPage page;
    auto& files = *page.files;
    page.stage.service.next("POST /api/v1/media", Fault::none().held());
    files.attach({ { "one", "one.txt" } });
    QVERIFY(page.stage.service.waitFor("POST /api/v1/media"));
    files.attach({ { "two!", "two.txt" } });
    QTRY_VERIFY(!files.isUploading());
    QCOMPARE(files.files().first().media->size, 4);

    page.stage.service.next("POST /api/v1/media", Fault::none().held());
    files.attach({ { "three", "three.txt" } });
    QVERIFY(page.stage.service.waitFor("POST /api/v1/media", 3));
    files.clear();
    page.stage.service.release();
    QTest::qWait(50);
    QVERIFY(files.isEmpty() && page.stage.notice().isEmpty());
}

void AttachmentsTest::saysWhyAFileIsRefused()
{
    FilesPage page;
    // The web server in front of the service refuses large files itself, with a page in place of
    // the service's words.
    page.stage.service.next("POST /api/v1/media", Fault::webServer(413));
    page.files->attach({ { "1", "a.jpg" } });
    QTRY_VERIFY(page.stage.notice().startsWith("حجم فایل"));
    QVERIFY(page.files->hasFailed());
}

void AttachmentsTest::uploadsAgainWhatFailed_data()
{
    QTest::addColumn<Fault>("fault");
    QTest::newRow("with an error") << Fault::refused(500);
    // The service has refused the file, although its answer looks as if it had one.
    QTest::newRow("with data") << Fault::declined(
        "این فایل پذیرفته نشد.", Json { { "id", 7 }, { "path", "a" }, { "size", 1 } });
}

void AttachmentsTest::uploadsAgainWhatFailed()
{
    QFETCH(Fault, fault);
    FilesPage page;
    auto& files = *page.files;
    page.stage.service.next("POST /api/v1/media", fault);
    files.attach({ { "1", "a.jpg" }, { "2", "b.jpg" } });
    QTRY_VERIFY(files.hasFailed() && !files.isUploading());
    QVERIFY(files.files().first().isError() && files.files().last().isReady());
    files.uploadAgain();
    QTRY_VERIFY(!files.isUploading());
    QVERIFY(!page.uploaded().contains(0));
    QCOMPARE(page.uploads(), 3);

    page.stage.service.next("POST /api/v1/media", fault);
    files.attach({ { "4", "d.jpg" } });
    QTRY_VERIFY(files.hasFailed());
    files.uploadAgain();
    QTRY_VERIFY(!files.isUploading() && !files.hasFailed());
    QCOMPARE(files.fileName(), "d.jpg");
}

void AttachmentsTest::comesBackWithItsFiles()
{
    FilesPage page;
    page.files->attach({ { "1", "a.jpg" }, { "2", "b.jpg" } });
    page.stage.service.next("POST /api/v1/media", Fault::refused(500));
    QTRY_VERIFY(!page.files->isUploading());
    const auto kept = page.files->written();

    const auto next = std::make_shared<Attachments>(page.stage.container);
    next->restore(kept);
    // A file that the service has isn't uploaded a second time.
    QTRY_VERIFY(!next->isUploading());
    QCOMPARE(page.uploads(), 3);
    QCOMPARE(next->files().last().media, page.files->files().last().media);
    QCOMPARE(next->files().first().bytes, "1");
}

PALINDORVEX_TEST(AttachmentsTest)
#include "attachments_test.moc"
