#include "features/platform_kit/extras/search_pattern.h"
#include "harness/test.h"

using namespace palindorvex::platform_kit;

/// A wrong pattern must be reported. A good one must never be refused, as nothing about the chat
/// could be saved then.
class SearchPatternTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void takesGoodPatterns_data();
    void takesGoodPatterns();
    void refusesWrongPatterns_data();
    void refusesWrongPatterns();
    void survivesDeepNesting();
};

void SearchPatternTest::takesGoodPatterns_data()
{
    QTest::addColumn<QString>("pattern");
    for (const char* pattern : { "", " ", "@(\\w+)", "https://x\\.ir/news/(\\d+)", "a||b", "()",
             "(?:a|b)+?", "a{2}b{2,}c{2,5}?", "^\\s*$", "\\bکتاب\\b", "(?<=@)\\w+(?!x)", "(?<!a)b",
             "[a-z]", "[\\w-]", "[\\w\\-.]", "[^\\]]", "[(*+{]", "\\p{L}+\\P{Lu}",
             "\\p{Script=Arabic}", "(a)\\1", "(?<سال>\\d{4})\\k<سال>", "\\/\\.\\|\\$",
             "\\t\\r\\n\\x41\\u0041\\u{1F600}", "[😀-🙏]+" })
        QTest::newRow(pattern) << pattern;
}

void SearchPatternTest::takesGoodPatterns()
{
    QFETCH(QString, pattern);
    QVERIFY(validRegex(pattern));
}

void SearchPatternTest::refusesWrongPatterns_data()
{
    QTest::addColumn<QString>("pattern");
    for (const char* pattern :
        { "(", ")", "a)b", "[a", "[a\\]", "a{5,2}", "*a", "a**", "a+*", "a|*", "^*", "(?)", "(?i)a",
            "(?P<y>a)", "(?<>a)", "(?<y>a)(?<y>b)", "\\", "\\a", "\\ ", "\\8", "(a)\\2", "\\x4",
            "\\u004", "\\u{110000}", "[b-a]", "\\p", "\\p{}", "[🙏-😀]" })
        QTest::newRow(pattern) << pattern;
}

void SearchPatternTest::refusesWrongPatterns()
{
    QFETCH(QString, pattern);
    QVERIFY(!validRegex(pattern));
}

void SearchPatternTest::survivesDeepNesting()
{
    const QString open = QString("(").repeated(3000);
    QVERIFY(!validRegex(open));
    QVERIFY(validRegex(open + QString(")").repeated(3000)));
}

PALINDORVEX_TEST(SearchPatternTest)
#include "search_pattern_test.moc"
