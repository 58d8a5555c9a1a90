#include "core/rich_text/html.h"
#include "core/rich_text/markdown.h"
#include "core/rich_text/markdown_view.h"
#include "core/text/digits.h"
#include "core/text/first_character.h"
#include "core/text/isolation.h"
#include "core/text/text.h"
#include "core/text/whole_emoji.h"
#include "harness/stage.h"
#include "harness/test.h"

#include <QClipboard>
#include <QMimeData>
#include <QTextDocument>

using namespace palindorvex;

namespace {

/// The text with braces for its isolating marks, a "<" where a line runs from right to left, and
/// bars for its word joiners, so that a test can name them.
QString marked(QString text)
{
    return text.replace(QChar(0x2066), '{')
        .replace(QChar(0x2067), '<')
        .replace(QChar(0x2069), '}')
        .replace(QChar(0x2060), '|');
}

}

/// Tests how messages are prepared to be read.
class ReadingTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void showsMarkdown_data()
    {
        QTest::addColumn<QString>("markdown");
        QTest::addColumn<QString>("shown");
        const auto row = [](const char* markdown, const char* shown) {
            QTest::newRow(markdown) << QString(markdown) << QString(shown);
        };
        row("**a __b__**", "<p><b>a </b><b><i>b</i></b></p>");
        row("**a **b **__c __**d **e** f **g**",
            "<p><b>a </b>b <b><i>c </i></b>d <b>e</b> f <b>g</b></p>");
        row("a: __ b: __ c: ____ d: ____", "<p>a: __ b: __ c: ____ d: ____</p>");
        row("**a!**  \n**(b)**  \n2 ** 3", "<p><b>a!</b></p><p><b>(b)</b></p><p>2 ** 3</p>");
        row("** a** b** c **d ** e**", "<p><b> a</b> b<b> c </b>d ** e**</p>");
        row("*780*1#, *780*#, **100*2*3** *a*", "<p>*780*1#, *780*#, <b>100*2*3</b> <i>a</i></p>");
        row("***780#** **a*** **b** *780# c*", "<p><b>*780#</b> <b>a*</b> <b>b</b> *780# c*</p>");
        row("_my_shop_ _a b_ 9~12 14~18", "<p>_my_shop_ <i>a b</i> 9~12 14~18</p>");
        row("* `a*b*c`\n* [d](https://x.ir/e*f*g)",
            "<ul><li><code>a*b*c</code></li><li><a href=\"https://x.ir/e*f*g\">d</a></li></ul>");
        row("a\n\nb", "<p>a</p><p style=\"-qt-paragraph-type:empty\"><br></p><p>b</p>");
        row("# a\nb\n#c", "<p><b>a</b></p><p>b</p><p>#c</p>");
        row("a  \nb", "<p>a</p><p>b</p>");
        row("- a\n- b\nc\nd", "<ul><li>a</li><li>b</li></ul><p>c</p><p>d</p>");
        row("1. a\n1. **b**", "<p>1. a</p><p>2. <b>b</b></p>");
        row("5. **(a)**\n1) b",
            "<p>5. <b>(a)</b></p>"
            "<p>1) b</p>");
        row("1. a\n1. b\n5. c\n1. d",
            "<p>1. a</p><p>2. b</p>"
            "<p>5. c</p>"
            "<p>1. d</p>");
        row("a:\n```\nif (b) {\n  **c**\n}\n```\n5. d ``` e",
            "<p>a:</p><p dir=\"ltr\"><code>if (b) {<br>  **c**<br>}</code></p>"
            "<p>5. d ``` e</p>");
        row("01. a\n002. b", "<p>01. a</p><p>002. b</p>");
        row("a <b>b</b> & c", "<p>a &lt;b&gt;b&lt;/b&gt; &amp; c</p>");
        row("[a](javascript:b) ![c](file:///d)", "<p>a !c</p>");
    }
    void showsMarkdown()
    {
        QFETCH(QString, markdown);
        QFETCH(QString, shown);
        const auto html = withoutIsolates(markdownToHtml(markdown));
        QVERIFY2(html.endsWith("<div dir=\"ltr\">" + shown + "</div>"), qPrintable(html));
    }

    void keepsEmptyLinesAndBlanks()
    {
        QTextDocument page;
        page.setHtml(markdownToHtml("- a\n\n- b\n   c  d"));
        QCOMPARE(withoutIsolates(page.toPlainText()), "a\n\nb\n   c  d");
    }

    /// Words that name another site than their link leads to give way to the address.
    void showsWhereLinksLead()
    {
        const std::pair<QString, QString> cases[] = {
            { "[https://bank.ir](https://other.ir)", "https://other.ir" },
            { "[bank.ir](https://other.ir)", "https://other.ir" },
            { "[👈 ورود به www.Bank.ir/login](https://other.ir/a)", "https://other.ir/a" },
            { "[https://bank.ir](https://bank.ir@other.ir)", "https://other.ir" },
            { "[https://bank.ir](https://bank.ir.other.ir)", "https://bank.ir.other.ir" },
            { "[ba\u200cnk\u2024ir](https://other.ir)", "https://other.ir" },
            { "[\u202eri.knab](https://other.ir)", "https://other.ir" },
            { "[ban\ufe0fk.ir](https://other.ir)", "https://other.ir" },
            { "[bank**.ir**](https://other.ir)", "https://other.ir" },
            { "[www.bank.shop](https://other.ir)", "https://other.ir" },
            { "[https://bank.ir](https://b\u0430nk.ir)", "https://xn--bnk-6cd.ir" },
            { "[bank.ir](https://www.bank.ir/a.b)", "bank.ir" },
            { "[https://bank.ir/a.html](https://my.bank.ir)", "https://bank.ir/a.html" },
            { "[@sara.shop](https://instagram.com/sara.shop)", "@sara.shop" },
            { "[sara.shop](https://instagram.com/sara.shop)", "sara.shop" },
            { "[catalog.pdf](https://x.ir/f/12)", "catalog.pdf" },
            { "[info@x.ir](mailto:info@x.ir)", "info@x.ir" },
            { "[نسخه‌ی 1.9](https://x.ir)", "نسخه‌ی 1.9" },
        };
        for (const auto& [markdown, shown] : cases)
            QCOMPARE(stripMd(markdown), shown);
    }

    void showsOneLine()
    {
        QCOMPARE(stripMd("**درشت** [سایت](https://x.ir) `کد`\n\n# سر\n- یک\n1. دو"),
            "درشت سایت کد سر یک دو");
        QCOMPARE(stripMd("**a** __b__ ~~c~~ _d e_ *f*\n>g\n> h"), "a b c d e f >g h");
        QCOMPARE(stripMd("@a_b_c، 2*3*4, 4 * 5 * 6, *780*#: https://x.ir/d_e_f"),
            "@a_b_c، 2*3*4, 4 * 5 * 6, *780*#: https://x.ir/d_e_f");
        QCOMPARE(stripMd("```\nif (a)\n    b_c();\n```"), "if (a)     b_c();");
        QCOMPARE(
            plainMarkdown("@_my_shop_\n\n101. **a**\n105. `b`"), "@_my_shop_\n\n101. a\n105. b");
        QCOMPARE(marked(stripMarkdown("به **@shop** بیایید")), "<به {@shop} بیایید}");
        // The number below a link would change places with it.
        QCOMPARE(marked(stripMarkdown("سایت: https://x.ir\n0912 123 4567")),
            "<سایت: {https:/|/|x.ir}} {{0912 123 4567}}");
        QCOMPARE(stripMarkdown({}), "");
    }

    void copiesWhatWasWritten()
    {
        const QString text = "سفارش با @shop_1 یا https://x.ir/a-b/c 1️⃣ 🏳️\u200D🌈 👩\u200D⚕️ "
                             "👩\u200D❤️\u200D💋\u200D👨 👁️\u200D🗨️";
        Stage stage;
        auto* reader = stage.open("Core/MarkdownReader", { { "markdown", text } });
        reader->forceActiveFocus();
        stage.press(Qt::Key_A, Qt::ControlModifier);
        stage.press(Qt::Key_C, Qt::ControlModifier);
        const auto* clipboard = QGuiApplication::clipboard();
        QCOMPARE(clipboard->text(), text);
        if (clipboard->supportsSelection())
            QCOMPARE(clipboard->text(QClipboard::Selection), text);
        // Other programs and the editor paste the HTML and not the plain text.
        const auto html = clipboard->mimeData()->html();
        QCOMPARE(withoutIsolates(html), html);
        QCOMPARE(fromHtml(html).plainText(), text + "\n");
    }

    void runsAsItsFirstLetter_data()
    {
        QTest::addColumn<QString>("text");
        QTest::addColumn<Qt::LayoutDirection>("direction");
        QTest::newRow("Persian") << "12 سلام hello" << Qt::RightToLeft;
        QTest::newRow("English") << "😀 hello سلام" << Qt::LeftToRight;
        QTest::newRow("a ticked box") << "- [x] سلام" << Qt::RightToLeft;
        QTest::newRow("no letter") << "12 😀!" << Qt::RightToLeft;
        QTest::newRow("a phone number") << "0912 345 6789" << Qt::LeftToRight;
        QTest::newRow("a card") << "💳 6037 9975" << Qt::LeftToRight;
        QTest::newRow("hours") << "9:00 - 21:30" << Qt::LeftToRight;
        QTest::newRow("one in Persian digits") << "۰۹۱۲ ۳۴۵ ۶۷۸۹" << Qt::LeftToRight;
        QTest::newRow("Hebrew") << "שלום" << Qt::RightToLeft;
        QTest::newRow("a name") << "@shop هر روز باز است" << Qt::RightToLeft;
        QTest::newRow("an address") << "https://x.ir\nسلام" << Qt::RightToLeft;
        QTest::newRow("an address alone") << "https://x.ir" << Qt::LeftToRight;
    }
    void runsAsItsFirstLetter()
    {
        QFETCH(QString, text);
        QTEST(directionOf(text), "direction");
    }

    void findsTheFirstCharacter()
    {
        const std::pair<QString, QString> cases[] = { { "🌹 گل و گیاه", "🌹" },
            { "🇮🇷 اخبار", "🇮🇷" }, { "👨‍👩‍👧‍👦", "👨‍👩‍👧‍👦" },
            { "\u200f Tea", "T" }, { " ", "" } };
        for (const auto& [title, character] : cases)
            QCOMPARE(firstCharacter(title), character);
    }

    void isolatesTokens_data()
    {
        QTest::addColumn<QString>("text");
        QTest::addColumn<QString>("isolated");
        const auto row = [](const char* text, const char* isolated) {
            QTest::newRow(text) << QString(text) << QString(isolated);
        };
        row("join @shop", "join @shop");
        row("در @shop_1.", "در {@shop_1}.");
        row("فرمان /start و #خبر و #news!", "فرمان {/start} و #خبر و {#news}!");
        row("تلفن:\n0912 345 6789\n9:00 - 21:30\n1. 25 30",
            "تلفن:\n{0912 345 6789}\n9:00 - 21:30\n1. 25 30");
        row("کد *780*1# را بگیر", "کد {*780*1#} را بگیر");
        row("الف a/b و c@d.ir", "الف a/b و c@d.ir");
    }
    void isolatesTokens()
    {
        QFETCH(QString, text);
        const auto isolated = isolateLtrTokens(text);
        QTEST(marked(isolated), "isolated");
        QCOMPARE(isolateLtrTokens(isolated), isolated);
    }

    void isolatesMarkdown()
    {
        QCOMPARE(marked(isolateLtrTokens("join @shop", true)), "join {@shop}");
        const std::pair<QString, QString> cases[] = {
            { "`@a` [@b](https://x.ir) @c در",
                "<code>@a</code> <a href=\"https://x.ir\">@b</a> {@c} در" },
            { "see https://x.ir/a_b-c.",
                "see <a href=\"https://x.ir/a_b-c\">{https:/|/|x.ir/|a_b-|c}</a>." },
            { "**see https://x.ir/a**",
                "<b>see </b><a href=\"https://x.ir/a\"><b>{https:/|/|x.ir/|a}</b></a>" },
            { "«https://x.ir»؟ https://x.ir🌹",
                "«<a href=\"https://x.ir\">{https:/|/|x.ir}</a>»؟ "
                "<a href=\"https://x.ir\">{https:/|/|x.ir}</a>🌹" },
            { "https://x.ir\u00a0و", "<a href=\"https://x.ir\">{https:/|/|x.ir}</a>\u00a0و" },
            { "در https://x.ir/شهر/ab?q=#d",
                "در <a href=\"https://x.ir/شهر/ab?q=#d\">{https:/|/|x.ir/|شهر/|ab?q=#d}</a>" }
        };
        for (const auto& [markdown, shown] : cases)
            QCOMPARE(marked(toHtml(readMarkdown(markdown))).sliced(4), shown + "}</p>");
    }

    void writesDigitsAndDays()
    {
        QCOMPARE(localizedDigits(2024), "۲۰۲۴");
        QCOMPARE(localizedDigits("3.5"), "۳.۵");
        QCOMPARE(clockLabel(QDateTime({ 2024, 1, 1 }, { 9, 5 })), "۰۹:۰۵");
        const auto now = QDateTime::currentDateTime();
        QCOMPARE(relativeDayLabel(now.addDays(-1)), "دیروز");
        QCOMPARE(relativeDayLabel(QDateTime({ 2021, 3, 20 }, { 12, 0 })), "شنبه ۳۰ اسفند ۱۳۹۹");
        const auto later = relativeDayLabel(now.addDays(2));
        QVERIFY2(later.count(' ') >= 2 && !later.contains("فردا"), qPrintable(later));
        setLanguage(Language::English);
        QCOMPARE(localizedDigits(2024), "2024");
        QCOMPARE(relativeDayLabel(now), "Today");
        setLanguage(Language::Persian);
    }
};

PALINDORVEX_TEST(ReadingTest)
#include "reading_test.moc"
