#include "core/design/chat_tokens.h"
#include "core/text/persian_format.h"
#include "harness/stage.h"
#include "harness/test.h"

using namespace palindorvex;
using namespace std::chrono_literals;

/// The small pieces that message screens share.
class PiecesTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void writesInPersian_data();
    void writesInPersian();
    void shortensFileNames_data();
    void shortensFileNames();
    void knowsFiles();
    void fitsBubbles();
    void leavesChoicesToTheOwner();
};

void PiecesTest::writesInPersian_data()
{
    QTest::addColumn<QString>("written");
    QTest::addColumn<QString>("expected");
    QTest::newRow("fraction") << faNum(-2.5) << "-۲.۵";
    QTest::newRow("large") << faNum(100000.0) << "۱۰۰۰۰۰";
    QTest::newRow("clock") << faClock(7, 5) << "۰۷:۰۵";
    QTest::newRow("seconds") << faDuration(5s) << "۰۰:۰۵";
    QTest::newRow("below an hour") << faDuration(3599s) << "۵۹:۵۹";
    QTest::newRow("an hour") << faDuration(3600s) << "۱:۰۰:۰۰";
    QTest::newRow("ten hours") << faDuration(36005s) << "۱۰:۰۰:۰۵";
    QTest::newRow("no size") << faBytes({}) + faBytes(0) + faBytes(-1) << "";
    QTest::newRow("bytes") << faBytes(1023) << "۱۰۲۳ بایت";
    QTest::newRow("one decimal") << faBytes(10239) << "۱۰.۰ کیلوبایت";
    QTest::newRow("no decimal") << faBytes(10240) << "۱۰ کیلوبایت";
    QTest::newRow("megabyte") << faBytes(1048576) << "۱.۰ مگابایت";
    QTest::newRow("no larger unit") << faBytes(2199023255552) << "۲۰۴۸ گیگابایت";
}

void PiecesTest::writesInPersian()
{
    QFETCH(QString, written);
    QTEST(written, "expected");
}

void PiecesTest::shortensFileNames_data()
{
    QTest::addColumn<QString>("name");
    QTest::addColumn<QString>("shown");
    QTest::newRow("long") << "quarterly_sales_report_2024_final.xlsx"
                          << "quarterly_sale…24_final.xlsx";
    QTest::newRow("without an ending") << "abcdefghijklmnopqrstuvwxyz"
                                       << "abcdefghijklmn…stuvwxyz";
    QTest::newRow("hidden") << ".hidden_file_with_long_name_here"
                            << ".hidden_file_w…ame_here";
    QTest::newRow("base of 18") << "abcdefghijklmnopqr.longending"
                                << "abcdefghijklmn…opqr.longending";
    QTest::newRow("short") << "abcdefghijklmnop_qr.pdf"
                           << "abcdefghijklmnop_qr.pdf";
    QTest::newRow("long ending") << "short.verylongextensionname123456"
                                 << "short.verylongextensionname123456";
    QTest::newRow("emoji at both cuts") << "abcdefghijklm🎂nopqrstuvw🇮🇷xyzabc.pdf"
                                        << "abcdefghijklm…🇮🇷xyzabc.pdf";
}

void PiecesTest::shortensFileNames()
{
    QFETCH(QString, name);
    QTEST(faTruncateFileName(name), "shown");
}

void PiecesTest::knowsFiles()
{
    QCOMPARE(FileKind::of("REPORT.PDF").label, "پی‌دی‌اف");
    QCOMPARE(FileKind::of("pdf").label, "پی‌دی‌اف");
    QCOMPARE(FileKind::of("archive.tar.gz").label, "سند");
    QCOMPARE(FileKind::of({}).label, "سند");
}

void PiecesTest::fitsBubbles()
{
    QCOMPARE(ChatTokens::maxBubbleWidth(1100), 620);
    QCOMPARE(ChatTokens::maxBubbleWidth(1099), 681.38);
    QCOMPARE(ChatTokens::maxBubbleWidth(699), 559.2);
}

void PiecesTest::leavesChoicesToTheOwner()
{
    Stage stage;
    auto* page = stage.open("MessageGallery/Pieces");
    stage.click("split-long");
    QCOMPARE(page->property("splitLong").toBool(), false);
    stage.click("split-long");
    QCOMPARE(page->property("splitLong").toBool(), true);
    // The switch doesn't change by itself when its owner keeps the old choice.
    stage.click("refusing");
    QCOMPARE(stage.find("refusing")->property("checked").toBool(), false);

    stage.click("kind-news");
    QCOMPARE(page->property("kind").toString(), "news");
    stage.click("kind-news");
    QCOMPARE(stage.find("kind-news")->property("checked").toBool(), true);
    stage.click("kind-all");
    QCOMPARE(page->property("kind").toString(), "");
}

PALINDORVEX_TEST(PiecesTest)
#include "pieces_test.moc"
