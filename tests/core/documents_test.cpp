#include "core/system/documents.h"
#include "full_disk.h"
#include "harness/stage.h"
#include "harness/test.h"

#include <QFileInfo>

using namespace palindorvex;

class DocumentsTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void opensDocumentsSafely_data();
    void opensDocumentsSafely();
    void opensNoPartOfADocument();
    void deletesOldDocumentsOnly();
#ifdef Q_OS_WIN
    void saysOnceThatADocumentIsForeign();
#endif
};

void DocumentsTest::opensDocumentsSafely_data()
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

void DocumentsTest::opensDocumentsSafely()
{
    QFETCH(QString, name);
    QFETCH(QString, opened);
    Stage stage;
    await(downloadDocument({ .bytes = "content", .name = name, .path = "/no/such/file" }));
    QCOMPARE(stage.launcher->opened.size(), 1);
    const QFileInfo file(stage.launcher->opened.first().toLocalFile());
    // A downloaded program isn't started: its folder is opened instead.
    QCOMPARE(file.isDir(), opened.isEmpty());
    if (file.isFile()) {
        QCOMPARE(file.fileName(), opened);
        // Whoever works on the document is asked to save it elsewhere.
        QVERIFY(!file.permission(QFile::WriteOwner));
    }
}

void DocumentsTest::opensNoPartOfADocument()
{
    Stage stage;
    stage.service.next("GET /report.pdf", Fault::page(200, QByteArray(100'000, 'x')));
    const auto address = stage.service.url().resolved(QUrl("/report.pdf"));
    {
        const FullDisk disk;
        await(downloadDocument({ .name = "report.pdf", .address = address.toString() }));
    }
    // The browser opens the address instead, since it may store the file elsewhere.
    QCOMPARE(stage.launcher->opened, QList { address });
}

void DocumentsTest::deletesOldDocumentsOnly()
{
    Stage stage;
    const auto open = [&] {
        await(downloadDocument({ .bytes = "content", .name = "report.pdf" }));
        return stage.launcher->opened.last().toLocalFile();
    };
    const auto age = [](const QString& path, int hours) {
        QFile::setPermissions(path, QFile::ReadOwner | QFile::WriteOwner);
        QFile file(path);
        QVERIFY(file.open(QIODevice::ReadWrite));
        QVERIFY(file.setFileTime(
            QDateTime::currentDateTime().addSecs(-hours * 3600), QFile::FileModificationTime));
    };
    const auto first = open();
    const auto second = open();
    const auto third = open();
    const auto own = QFileInfo(second).path() + "/my report.pdf";
    QVERIFY(QFile::copy(second, own));
    for (const auto& path : { first, second, own })
        age(path, 73);
    age(third, 71);
    for (const auto& path : { first, second, third })
        QFile::setPermissions(path, QFile::ReadOwner);

    open();
    QVERIFY(!QFileInfo::exists(first));
    QVERIFY(!QFileInfo::exists(second));
#ifndef Q_OS_WIN
    // Wine keeps the mark "from the internet" as a file beside the document, and so the folder.
    QVERIFY(!QFileInfo::exists(QFileInfo(first).path()));
#endif
    QVERIFY(QFileInfo::exists(own));
    QVERIFY(QFileInfo::exists(third));
}

#ifdef Q_OS_WIN
void DocumentsTest::saysOnceThatADocumentIsForeign()
{
    Stage stage;
    await(downloadDocument({ .bytes = "content", .name = "report.docx" }));
    const auto path = stage.launcher->opened.last().toLocalFile();
    QFile mark(path + ":Zone.Identifier");
    QVERIFY(mark.open(QIODevice::ReadOnly));
    QVERIFY(mark.readAll().contains("ZoneId=3"));
    mark.close();
    // Windows deletes the mark when the user allows what the document holds.
    QVERIFY(mark.remove());
    await(downloadDocument({ .name = "report.docx", .path = path }));
    QCOMPARE(stage.launcher->opened.size(), 2);
    QVERIFY(!mark.exists());
}
#endif

PALINDORVEX_TEST(DocumentsTest)
#include "documents_test.moc"
