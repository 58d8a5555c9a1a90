#include "core/text/text.h"
#include "features/platform_kit/extras/extras_markdown.h"
#include "features/platform_kit/extras/extras_preview.h"
#include "features/platform_kit/extras/extras_text.h"
#include "harness/test.h"

#include <QRandomGenerator>

using namespace palindorvex;
using namespace palindorvex::platform_kit;

namespace {

const Attributes bold { { "bold", true } };
const Attributes italic { { "italic", true } };
const Attributes struck { { "strike", true } };

Attributes operator+(Attributes a, const Attributes& b)
{
    a.insert(b);
    return a;
}

Attributes linkTo(const QString& address) { return { { Attribute::link, address } }; }

}

/// The markdown of signatures and replacements.
class ExtrasMarkdownTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void writesAndReads_data();
    void writesAndReads();
    void writesWhatItCantRead_data();
    void writesWhatItCantRead();
    void readsTextAsText_data();
    void readsTextAsText();
    void readsWhateverItWrites();
    void keepsWhatNobodyChanged();
    void showsWhatIsSent();
};

void ExtrasMarkdownTest::writesAndReads_data()
{
    QTest::addColumn<TextPiece>("pieces");
    QTest::addColumn<QString>("markdown");
    const auto row = [](const char* name, const TextPiece& pieces, const char* markdown) {
        QTest::newRow(name) << pieces << markdown;
    };
    row("nothing", {}, "");
    row("an empty line at the end", { { "الف\n\n", {} } }, "الف\n");
    row("bold and italic", { { "a", bold + italic } }, "***a***");
    row("all marks", { { "a", bold + italic + struck } }, "***~~a~~***");
    row("a bold link", { { "a", bold + linkTo("https://x.ir") } }, "**[a](https://x.ir)**");
    row("marks at the next letter",
        { { "کتاب", bold }, { "خانه", {} }, { "ها", italic }, { "ی", bold + italic } },
        "**کتاب**خانه*ها****ی***");
    row("struck beside italic", { { "a", italic }, { "b", italic + struck }, { "c", bold } },
        "*a**~~b~~***c**");
    row("a bold star", { { "2*3", bold } }, "**2*3**");
    row("brackets in a link", { { "[۱] فروشگاه", linkTo("https://x.ir") } },
        "[[۱] فروشگاه](https://x.ir)");
    row("underscores", { { "__a__ b_c", {} } }, "__a__ b_c");
}

void ExtrasMarkdownTest::writesAndReads()
{
    QFETCH(TextPiece, pieces);
    QFETCH(QString, markdown);
    const RichText document(pieces);
    QCOMPARE(markdownOf(document), markdown);
    QCOMPARE(documentOf(markdown), document);
}

void ExtrasMarkdownTest::writesWhatItCantRead_data()
{
    QTest::addColumn<TextPiece>("pieces");
    QTest::addColumn<QString>("markdown");
    QTest::newRow("blanks stay outside")
        << TextPiece { { " a ", bold }, { "  ", italic }, { "\n", {} } } << " **a**   ";
    QTest::newRow("a bold text over two lines") << TextPiece { { "a\nb", bold } } << "**a**\n**b**";
    QTest::newRow("other formats are left out")
        << TextPiece { { "a", bold }, { "b", bold + Attributes { { Attribute::underline, true } } },
               { "\n", { { Attribute::list, ListKind::bullet } } } }
        << "**ab**";
    QTest::newRow("an address that would break")
        << TextPiece { { "a", linkTo("https://x.ir/a b)") } } << "[a](https://x.ir/a%20b%29)";
    QTest::newRow("an address is its own link")
        << TextPiece { { "https://X.ir/", linkTo("https://x.ir") } } << "https://X.ir/";
}

void ExtrasMarkdownTest::writesWhatItCantRead()
{
    QFETCH(TextPiece, pieces);
    QTEST(markdownOf(RichText(pieces)), "markdown");
}

void ExtrasMarkdownTest::readsTextAsText_data()
{
    QTest::addColumn<QString>("text");
    for (const char* text : { "**********", "* * *", "~~~~~~", "**** حراج ****", "* الف\n* ب", "**",
             "***a", "a * b * c", "[۱] و (۲)", "[a]()", "[a](b c)", "~~ a ~~", "2 ** 3" })
        QTest::newRow(text) << text;
}

void ExtrasMarkdownTest::readsTextAsText()
{
    QFETCH(QString, text);
    QCOMPARE(documentOf(text), RichText({ { text + "\n", {} } }));
}

/// Tries random pieces beside each other, in any order.
void ExtrasMarkdownTest::readsWhateverItWrites()
{
    QRandomGenerator random(20240320);
    const QStringList texts { "a", "ب", "دو واژه", "[۱]", "x_y", "1403/05/12", "، و" };
    for (int i = 0; i < 5000; ++i) {
        TextPiece pieces;
        for (int piece = random.bounded(1, 6); piece > 0; --piece) {
            Attributes attributes;
            for (const auto& format : { bold, italic, struck, linkTo("https://x.ir/?a=1&b=*") }) {
                if (random.bounded(3) == 0)
                    attributes = attributes + format;
            }
            pieces.append({ texts[random.bounded(int(texts.size()))], attributes });
        }
        const RichText document(pieces);
        const auto markdown = markdownOf(document);
        QVERIFY2(documentOf(markdown) == document, qPrintable(markdown));
    }
}

void ExtrasMarkdownTest::keepsWhatNobodyChanged()
{
    const QString stored = "~~**a**~~ **b****c**\r\n__d__ ";
    ExtrasText text(stored);
    QCOMPARE(text.markdown(), stored);
    text.controller()->insertAtCursor("!");
    QVERIFY(text.markdown().endsWith("__d__ !"));
    text.controller()->undo();
    QCOMPARE(text.markdown(), stored);
}

void ExtrasMarkdownTest::showsWhatIsSent()
{
    const auto evening = QDateTime::fromString("2024-03-19T20:45:00Z", Qt::ISODate);
    QCOMPARE(fillVariables("{date} {jdate} {time} {Date}", evening),
        "1403/01/01 1403/01/01 00:15 {Date}");

    const auto html = previewHtml("***فروشگاه***ما <b>\nhttps://x.ir. @shop");
    QVERIFY2(html.contains("<b><i>فروشگاه</i></b>ما &lt;b&gt;"), qPrintable(html));
    QVERIFY2(html.contains("href=\"https://x.ir\""), qPrintable(html));
    QVERIFY2(html.contains("\u2066@shop\u2069"), qPrintable(html));
    QVERIFY2(html.contains("dir=\"rtl\""), qPrintable(html));
    QVERIFY(previewHtml("@shop هر روز باز است").contains("dir=\"rtl\""));
}

PALINDORVEX_TEST(ExtrasMarkdownTest)
#include "markdown_test.moc"
