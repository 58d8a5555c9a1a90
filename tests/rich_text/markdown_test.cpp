#include "core/rich_text/markdown.h"
#include "core/rich_text/rich_text_controller.h"
#include "harness/test.h"

using namespace palindorvex;

namespace {

RichText read(const char* json) { return fromJson<RichText>(parseJson(json)); }

}

class MarkdownTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void writes_data()
    {
        QTest::addColumn<QByteArray>("document");
        QTest::addColumn<QString>("markdown");
        const auto row = [](const char* name, const char* document, const QString& markdown) {
            QTest::newRow(name) << QByteArray(document) << markdown;
        };
        row("nothing", R"([{"insert":"\n"}])", "");
        row("outer blanks go, inner blank lines stay", R"([{"insert":"  a\n\nb\n\n\n"}])",
            "a\n\nb");
        row("bold, italic and struck",
            R"([{"insert":"a","attributes":{"bold":true,"italic":true,"strike":true}},{"insert":"\n"}])",
            "**__~~a~~__**");
        row("code alone keeps its marks",
            R"([{"insert":"a","attributes":{"bold":true,"code":true}},{"insert":"\n"}])", "`a`");
        row("a link alone keeps its marks",
            R"([{"insert":"a","attributes":{"bold":true,"link":"https://x.ir"}},{"insert":"\n"}])",
            "[a](https://x.ir)");
        row("a linked address is written once",
            R"([{"insert":"https://X.ir/","attributes":{"bold":true,"link":"https://x.ir"}},{"insert":"\n"}])",
            "**https://X.ir/**");
        row("an address may hold what would end it",
            R"([{"insert":"a","attributes":{"link":"https://x.ir/a (1) b"}},{"insert":"\n"}])",
            "[a](https://x.ir/a%20%281%29%20b)");
        row("neighbouring runs each have their marks",
            R"([{"insert":"a","attributes":{"bold":true}},{"insert":"b","attributes":{"bold":true,"underline":true}},{"insert":"\n"}])",
            "**a****b**");
        row("a bold run over two lines",
            R"([{"insert":"a\nb","attributes":{"bold":true}},{"insert":"\n"}])", "**a**\n**b**");
        row("lists",
            R"([{"insert":"a"},{"insert":"\n","attributes":{"list":"bullet"}},{"insert":"b"},{"insert":"\n","attributes":{"list":"ordered"}},{"insert":"c"},{"insert":"\n","attributes":{"list":"ordered"}}])",
            "- a\n1. b\n1. c");
        row("a checklist",
            R"([{"insert":"a"},{"insert":"\n","attributes":{"list":"checked"}},{"insert":"b"},{"insert":"\n","attributes":{"list":"unchecked"}},{"insert":"c"},{"insert":"\n","attributes":{"list":"checked"}}])",
            "- [x] a\n- [ ] b\n- [x] c");
        row("code lines share one fence",
            R"([{"insert":"a"},{"insert":"\n","attributes":{"code-block":true}},{"insert":"b"},{"insert":"\n","attributes":{"code-block":true}},{"insert":"c\n"}])",
            "```a\nb```\nc");
        row("code at the end",
            R"([{"insert":"a"},{"insert":"\n","attributes":{"code-block":true}}])", "```a```");
        row("pictures and unknown formats",
            R"([{"insert":{"image":"x"}},{"insert":"a","attributes":{"color":"#fff","header":1}},{"insert":"\n"}])",
            "a");
    }
    void writes()
    {
        QFETCH(QByteArray, document);
        QTEST(quillDeltaToMarkdown(read(document)), "markdown");
    }

    void reads_data()
    {
        QTest::addColumn<QString>("markdown");
        QTest::addColumn<TextPiece>("words");
        const Attributes bold { { "bold", true } };
        const Attributes italic { { "italic", true } };
        const auto link = [](const QString& address) { return Attributes { { "link", address } }; };
        const auto row = [](const char* name, const char* markdown, const TextPiece& words) {
            QTest::newRow(name) << QString(markdown) << words;
        };
        row("each mark", "a **b** ~~c~~ *d* [e](https://x.ir)",
            { { "a ", {} }, { "b", bold }, { " ", {} }, { "c", { { "strike", true } } },
                { " ", {} }, { "d", italic }, { " ", {} }, { "e", link("https://x.ir") } });
        row("marks don't nest", "**a ~~b~~**", { { "a ~~b~~", bold } });
        row("italics as the service stores them", "__a__ b_c", { { "a", italic }, { " b_c", {} } });
        row("italics in bold", "**__a__**", { { "a", { { "bold", true }, { "italic", true } } } });
        row("an address keeps its underscores", "در https://x.ir/__a__ __b__",
            { { "در https://x.ir/__a__ ", {} }, { "b", italic } });
        row("a stray star stays", "2*3", { { "2*3", {} } });
        row("a code to dial, and an italic word", "*780# و *d*",
            { { "*780# و ", {} }, { "d", italic } });
        row("bold in italics", "*a **b** c*", { { "a **b** c", italic } });
        row("brackets in an address", "[a](https://x.ir/b_(c)) [d](https://x.ir/e_(f)",
            { { "a", link("https://x.ir/b_(c)") }, { " ", {} },
                { "d", link("https://x.ir/e_(f") } });
        row("nothing between brackets", "[]", { { "[]", {} } });
    }
    void reads()
    {
        QFETCH(QString, markdown);
        QFETCH(TextPiece, words);
        QCOMPARE(markdownToQuillDocument(markdown), RichText(words));
    }

    void readsWholeTexts()
    {
        QCOMPARE(markdownToQuillDocument({}).plainText(), "\n");
        QCOMPARE(markdownToQuillDocument("a\r\nb\n").plainText(), "a\nb\n\n");
        QCOMPARE(markdownToQuillDocument("[a](https://x.ir/b c)").plainText(),
            "[a](https://x.ir/b c)\n");
        const QString list = "1. x\na\n1. b\n1. c\n```\n1. d\n1. e\n```";
        const auto read = markdownToQuillDocument(list);
        QCOMPARE(read.plainText(), "1. x\na\nb\nc\n```\n1. d\n1. e\n```\n");
        QCOMPARE(quillDeltaToMarkdown(read), list);
        const auto longLine = QString("متن ").repeated(50'000) + ".";
        QCOMPARE(markdownToQuillDocument(longLine).plainText(), longLine + "\n");
        const auto controller = quillControllerFromMarkdown("سلام **دنیا**");
        QCOMPARE(controller->selection(), (TextSelection { 9, 9 }));
    }

    /// A stored text has to stay the same when it is opened and saved again.
    void survivesEditing_data()
    {
        QTest::addColumn<QString>("markdown");
        for (const char* markdown :
            { "سلام **دنیا** و ~~خط~~", "**__a__**", "x __a__ __b__y_z", "- a\n- b\n1. c", "`a`",
                "[کانال ما](https://x.ir/a%20%28b%29)", "2*3=6", "```a\nb```\nc", "a\n\nb",
                "__________", "***", "* * *", "~~~~~~~~~~", "**********\nحراج", "2 * 3 * 4",
                "جعبه ۱۰*۲۰*۳۰ یا 10*20*30", "***a***", "*780#", "*780#,*789#", "*140*11#",
                "*#*#4636#*#*", "*شرایط دارد **مهم**", "**a*", "***780#** و ***789#**",
                "**رایگان*** و **ارسال**", "**سایت: https://x.ir/a**", "@_my_shop_, 9~12 و 14~18",
                "101. a\n105. b", "کد `*a*` و ```x = '*b*'\n*c* __d__\n```" })
            QTest::newRow(markdown) << QString(markdown);
    }
    void survivesEditing()
    {
        QFETCH(QString, markdown);
        QCOMPARE(quillDeltaToMarkdown(markdownToQuillDocument(markdown)), markdown);
    }

    void comparesAddresses_data()
    {
        QTest::addColumn<QString>("text");
        QTest::addColumn<QString>("link");
        QTest::addColumn<bool>("same");
        QTest::newRow("same") << "https://x.ir/a"
                              << "https://x.ir/a" << true;
        QTest::newRow("host and slash") << "HTTPS://X.ir/a/"
                                        << "https://x.ir/a" << true;
        QTest::newRow("the path's case counts") << "https://x.ir/A"
                                                << "https://x.ir/a" << false;
        QTest::newRow("direction marks")
            << QString(QChar(0x2066)) + "https://x.ir" + QChar(0x2069) << "https://x.ir" << true;
        QTest::newRow("escapes") << "https://x.ir/سلام"
                                 << "https://x.ir/%D8%B3%D9%84%D8%A7%D9%85" << true;
        QTest::newRow("no UTF-8") << "https://x.ir/%FF"
                                  << "https://x.ir/%FF" << true;
        QTest::newRow("broken escape") << "https://x.ir/%2"
                                       << "https://x.ir/%2" << true;
        QTest::newRow("words") << "سایت"
                               << "https://x.ir" << false;
        QTest::newRow("no scheme") << "x.ir"
                                   << "x.ir" << false;
    }
    void comparesAddresses()
    {
        QFETCH(QString, text);
        QFETCH(QString, link);
        QTEST(isSameUrlLink(text, link), "same");
    }
};

PALINDORVEX_TEST(MarkdownTest)
#include "markdown_test.moc"
