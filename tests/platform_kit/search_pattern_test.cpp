#include "features/platform_kit/extras/search_pattern.h"
#include "harness/test.h"

using namespace palindorvex::platform_kit;

/// A pattern that is wrong must be told, and a good one must never be refused: it would keep the
/// whole chat from being saved.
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
             "(?:a|b)+?", "a{2}b{2,}c{2,5}?", "a{9,10}", "^\\s*$", "\\bکتاب\\b", "(?<=@)\\w+(?!x)",
             "(?<!a)b", "[a-z]", "[\\w-]", "[-a]", "[^\\]\\-\\b]", "[a-b-c]", "[]", "[^]", "[(*+{]",
             "\\p{L}+\\P{Lu}", "\\p{Script=Arabic}", "[\\p{sc=Arab}\\d]", "\\p{gc=Decimal_Number}",
             "\\p{Emoji}", "(a)\\1", "\\2(a)(b)", "(?<سال>\\d{4})\\k<سال>", "\\k<b>(?<b>x)",
             "(?<y>a)|(?<y>b)", "(?:(?<y>a)|b)(?:c|d)", "(?i:a)", "(?im-s:a)", "\\/\\.\\|\\$",
             "\\t\\r\\n\\v\\f\\0\\cJ\\x41\\u0041\\u{1F600}", "[\\uD83D\\uDE00-\\uD83D\\uDE4F]",
             "[😀-🙏]+", "[\\t-\\r]", "\\u{00000041}" })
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
        { "(", ")", "a)b", "[a", "[a\\]", "a]", "{", "}", "a{", "a{,5}", "a{5,2}", "*a", "a**",
            "a+*", "(*a)", "a|*", "^*", "\\b+", "(?=a)*", "(?<=a)+", "(?)", "(?i)a", "(?-:a)",
            "(?P<y>a)", "(?<>a)", "(?<1>a)", "(?<a b>c)", "(?<y>a)(?<y>b)", "(?<y>a(?<y>b))", "\\",
            "\\a", "\\-", "\\_", "\\ ", "\\8", "(a)\\2", "\\k", "\\k<y>", "\\01", "\\x4", "\\u004",
            "\\u{110000}", "\\u{}", "\\c1", "[b-a]", "[\\w-a]", "[a-\\d]", "[\\B]", "[\\1]", "\\p",
            "\\p{}", "\\pL", "\\p{Arabic}", "\\p{gc=Arabic}", "\\p{Script}", "[🙏-😀]" })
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
