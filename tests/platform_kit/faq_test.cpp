#include "core/text/text.h"
#include "features/platform_kit/help/faq.h"
#include "harness/test.h"

#include <QRegularExpression>

using namespace palindorvex;
using namespace palindorvex::platform_kit;

namespace {

/// Whether the text is in that language. An English text begins with a capital letter or a
/// quotation mark, and may quote a Persian button.
bool isIn(Language language, const QString& text)
{
    static const QRegularExpression english("^[A-Z“]");
    static const QRegularExpression persian("[\\x{0600}-\\x{06FF}]");
    return text.contains(language == Language::English ? english : persian);
}

}

class FaqTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void cleanup() { setLanguage(Language::Persian); }

    void answersInBothLanguages_data();
    void answersInBothLanguages();
    void namesTheSheet();
};

void FaqTest::answersInBothLanguages_data()
{
    QTest::addColumn<QList<int>>("lines");
    using Lines = QList<int>;
    QTest::newRow("telegram") << Lines { 8, 1, 1, 1, 1, 1, 1, 2, 1 };
    QTest::newRow("bale") << Lines { 9, 1, 2, 1, 1, 4, 1, 2, 1, 1 };
    QTest::newRow("rubika") << Lines { 8, 1, 5, 1, 2, 1, 1, 2, 1 };
    QTest::newRow("soroush") << Lines { 7, 1, 6, 1, 1, 1, 1, 1, 1, 2, 1 };
    QTest::newRow("eitaa") << Lines { 9, 1, 4, 1, 1, 1, 1, 1, 2 };
    QTest::newRow("whatsapp") << Lines { 1, 1, 1, 1, 1, 1, 1 };
    QTest::newRow("eitaa_account") << Lines { 5, 1, 1, 1, 1, 1, 1, 1, 2 };
    QTest::newRow("splus") << Lines { 5, 1, 1, 1, 1, 1, 1, 1, 2 };
    QTest::newRow("rubika_plus") << Lines { 5, 1, 1, 1, 1, 1, 1, 1, 2 };
    QTest::newRow("instagram") << Lines { 3, 2, 3, 1, 1, 1 };
    QTest::newRow("gap") << Lines {};
}

void FaqTest::answersInBothLanguages()
{
    QFETCH(QList<int>, lines);
    for (const auto spoken : { Language::Persian, Language::English }) {
        setLanguage(spoken);
        QList<int> foundLines;
        for (const auto& faq : faqs(QTest::currentDataTag())) {
            foundLines.append(int(faq.answer.size()));
            for (const auto& line : faq.answer + QStringList { faq.question })
                QVERIFY2(isIn(spoken, line), qPrintable(line));
        }
        QCOMPARE(foundLines, lines);
    }
}

void FaqTest::namesTheSheet()
{
    QCOMPARE(PlatformFaqs::heading("soroush"), "سوالات متداول");
    QCOMPARE(PlatformFaqs::heading("splus"), "رفع مشکل اتصال");
}

PALINDORVEX_TEST(FaqTest)
#include "faq_test.moc"
