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
    if (file.isFile())
        QCOMPARE(file.fileName(), opened);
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

PALINDORVEX_TEST(DocumentsTest)
#include "documents_test.moc"
