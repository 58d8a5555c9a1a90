#include "core/rich_text/html.h"
#include "core/rich_text/markdown.h"
#include "core/rich_text/rich_text_controller.h"
#include "harness/test.h"

using namespace palindorvex;

namespace {

const QString thumb = "👍🏽"; // Four units: the hand and its skin tone.
const QString family = "👨‍👩‍👧‍👦";

RichText document(const QString& text) { return RichText({ { text, {} } }); }

QString markdown(const RichTextController& controller)
{
    return quillDeltaToMarkdown(controller.document());
}

void type(RichTextController& controller, const QString& letters)
{
    for (const auto letter : letters)
        controller.insertAtCursor(QString(letter));
}

}

class EditingTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void insertsAtTheCursor_data()
    {
        QTest::addColumn<TextSelection>("selection");
        QTest::addColumn<QString>("text");
        QTest::addColumn<int>("caret");
        QTest::newRow("caret") << TextSelection { 1, 1 } << "a😀bcd\n" << 3;
        QTest::newRow("selection") << TextSelection { 0, 3 } << "😀d\n" << 2;
        QTest::newRow("selected backwards") << TextSelection { 3, 0 } << "😀d\n" << 2;
        QTest::newRow("never selected") << TextSelection { -1, -1 } << "abcd😀\n" << 6;
        QTest::newRow("outside the text") << TextSelection { 2, 99 } << "ab😀\n" << 4;
    }
    void insertsAtTheCursor()
    {
        QFETCH(TextSelection, selection);
        QFETCH(int, caret);
        RichTextController controller;
        controller.setDocument(document("abcd"), selection);
        controller.insertAtCursor("😀");
        QTEST(controller.plainText(), "text");
        QCOMPARE(controller.selection(), (TextSelection { caret, caret }));
    }

    void deletesWholeCharacters_data()
    {
        QTest::addColumn<QString>("text");
        QTest::addColumn<QString>("deleted");
        QTest::addColumn<QString>("keyPressed");
        QTest::newRow("nothing") << ""
                                 << ""
                                 << "";
        QTest::newRow("letter") << "ab"
                                << "a"
                                << "a";
        QTest::newRow("skin tone") << "a" + thumb << "a"
                                   << "a";
        QTest::newRow("family") << "a" + family << "a"
                                << "a";
        QTest::newRow("one flag of two") << "🇮🇷🇮🇷"
                                         << "🇮🇷"
                                         << "🇮🇷";
        QTest::newRow("line break") << "a\n"
                                    << "a"
                                    << "a";
        // The key takes back the last stroke: the letter before a non-joiner or a vowel mark stays.
        QTest::newRow("non-joiner") << "می\u200c"
                                    << "م"
                                    << "می";
        QTest::newRow("vowel mark") << "کِ"
                                    << ""
                                    << "ک";
    }
    void deletesWholeCharacters()
    {
        QFETCH(QString, text);
        RichTextController controller;
        controller.setDocument(document(text + "\n"), { text.size(), text.size() });
        controller.deleteBackward();
        QTEST(controller.plainText().chopped(1), "deleted");
        controller.setDocument(document(text + "\n"), { text.size(), text.size() });
        controller.backspace();
        QTEST(controller.plainText().chopped(1), "keyPressed");
    }

    void keepsToItsLimit_data()
    {
        QTest::addColumn<QString>("text");
        QTest::addColumn<int>("caret");
        QTest::addColumn<QString>("inserted");
        QTest::addColumn<QString>("result");
        QTest::newRow("exactly full") << "abcde" << 5 << "f"
                                      << "abcdef";
        QTest::newRow("one too many") << "abcdef" << 6 << "g"
                                      << "abcdef";
        QTest::newRow("a long text") << "ab" << 2 << "cdefghij"
                                     << "abcdef";
        QTest::newRow("half an emoji") << "abcde" << 5 << "😀"
                                       << "abcde";
        QTest::newRow("an emoji without its skin") << "abc" << 3 << thumb << "abc";
        // The limit cuts off what is inserted, and not the text behind the caret.
        QTest::newRow("in the middle") << "abcdef" << 2 << "X"
                                       << "abcdef";
        QTest::newRow("a long text in the middle") << "abcd" << 2 << "XYZ"
                                                   << "abXYcd";
    }
    void keepsToItsLimit()
    {
        QFETCH(QString, text);
        QFETCH(int, caret);
        QFETCH(QString, inserted);
        RichTextController controller;
        controller.limitLength(6, this);
        controller.setDocument(document(text), { caret, caret });
        controller.insertAtCursor(inserted);
        QTEST(controller.plainText().chopped(1), "result");
    }

    void cutsATooLongDocumentOnceItIsEdited()
    {
        RichTextController controller;
        controller.limitLength(3, this);
        controller.setDocument(document("ab😀cdef"));
        QCOMPARE(controller.plainText(), "ab😀cdef\n");
        controller.updateSelection(1, 1);
        QCOMPARE(controller.plainText(), "ab😀cdef\n");
        controller.backspace();
        QCOMPARE(controller.plainText(), "b😀\n");
        controller.undo();
        QCOMPARE(controller.plainText(), "ab😀cdef\n");
    }

    void typedTextTakesOnTheStyleAroundIt()
    {
        RichTextController controller;
        controller.setDocument(markdownToQuillDocument("**ab** [cd](https://x.ir)"));
        controller.updateSelection(2, 2);
        type(controller, "X");
        QCOMPARE(markdown(controller), "**abX** [cd](https://x.ir)");
        controller.updateSelection(5, 5);
        type(controller, "Y");
        controller.updateSelection(7, 7);
        type(controller, "Z");
        QCOMPARE(markdown(controller), "**abX** [cYd](https://x.ir)Z");
    }

    void typedAddressesStayText()
    {
        RichTextController controller;
        type(controller, "https://x.ir ");
        QCOMPARE(controller.document().inserts(), (TextPiece { { "https://x.ir \n", {} } }));
    }

    void formatsTheSelectionOrWhatIsTypedNext()
    {
        RichTextController controller;
        controller.setDocument(document("سلام دنیا"), { 5, 9 });
        controller.formatSelection(Attribute::bold, true);
        controller.formatSelection(Attribute::bold, true);
        QCOMPARE(markdown(controller), "سلام **دنیا**");
        QCOMPARE(controller.selectionStyle(), (Attributes { { "bold", true } }));
        controller.updateSelection(6, 7);
        controller.formatSelection(Attribute::bold, QVariant::fromValue(nullptr));
        QCOMPARE(markdown(controller), "سلام **د**ن**یا**");

        controller.clear();
        controller.formatSelection(Attribute::italic, true);
        QVERIFY(controller.selectionStyle().contains("italic"));
        type(controller, "ab");
        QCOMPARE(markdown(controller), "__ab__");
        controller.formatSelection(Attribute::italic, false);
        type(controller, "c");
        QCOMPARE(markdown(controller), "__ab__c");
    }

    void writesLists()
    {
        RichTextController controller;
        controller.formatSelection(Attribute::list, ListKind::bullet);
        type(controller, "a");
        controller.breakLine();
        type(controller, "b");
        controller.breakLine();
        controller.breakLine();
        type(controller, "c");
        QCOMPARE(markdown(controller), "- a\n- b\nc");

        controller.updateSelection(0, 3);
        controller.formatSelection(Attribute::list, ListKind::ordered);
        QCOMPARE(markdown(controller), "1. a\n1. b\nc");

        controller.updateSelection(2, 2);
        controller.backspace();
        QCOMPARE(markdown(controller), "1. a\nb\nc");
        controller.backspace();
        QCOMPARE(markdown(controller), "1. ab\nc");

        // A text that replaces everything doesn't go on with its list.
        controller.updateSelection(0, 4);
        controller.formatSelection(Attribute::list, ListKind::ordered);
        type(controller, "d");
        QCOMPARE(markdown(controller), "d");
    }

    void linksReplaceTheirText()
    {
        RichTextController controller;
        controller.setDocument(document("به سایت ما"), { 7, 3 });
        controller.insertLink("کانال", "https://x.ir");
        QCOMPARE(markdown(controller), "به [کانال](https://x.ir) ما");
        type(controller, "!");
        QCOMPARE(markdown(controller), "به [کانال](https://x.ir)! ما");
    }

    void takesStepsBack()
    {
        RichTextController controller;
        type(controller, "ab cd");
        controller.updateSelection(0, 2);
        controller.formatSelection(Attribute::bold, true);
        controller.insertAtCursor("😀");
        const auto last = controller.document();
        const QStringList steps { "**ab** cd", "ab cd", "ab", "" };
        for (const auto& step : steps) {
            controller.undo();
            QCOMPARE(markdown(controller), step);
        }
        QVERIFY(!controller.canUndo());
        while (controller.canRedo())
            controller.redo();
        QCOMPARE(controller.document(), last);

        controller.undo();
        type(controller, "x");
        QVERIFY(!controller.canRedo());
    }

    void pastesWhatAMessageMayHold_data()
    {
        QTest::addColumn<QString>("html");
        QTest::addColumn<QString>("markdown");
        QTest::newRow("styles") << "<p>a <strong>b</strong> <em>c</em> <del>d</del></p>"
                                << "a **b** __c__ ~~d~~";
        QTest::newRow("looks") << "<h1 style='color:red;font-size:40px'>a</h1><p>b</p>"
                               << "**a**\nb";
        QTest::newRow("links") << "<a href='https://x.ir'>a</a> <a href='file:///etc/passwd'>b</a>"
                               << "[a](https://x.ir) b";
        QTest::newRow("lists") << "<ul><li>a</li><li>b</li></ul><ol><li>c</li></ol>"
                               << "- a\n- b\n1. c";
        QTest::newRow("pictures and scripts") << "a<img src='file:///x.png'><script>b()</script>"
                                              << "a";
        QTest::newRow("emoji that are drawn as pictures")
            << "<b>a</b><img alt='👍🏽' src='x'><img alt='👍🏽' src='x'> b <img alt='Our shop' src='x'>"
            << "**a**👍🏽👍🏽 b";
        QTest::newRow("line breaks") << "a<br>b"
                                     << "a\nb";
        QTest::newRow("an empty line") << "<p>a</p><p><br></p><p>b</p>"
                                       << "a\n\nb";
    }
    void pastesWhatAMessageMayHold()
    {
        QFETCH(QString, html);
        RichTextController controller;
        controller.paste(fromHtml(html));
        QTEST(markdown(controller), "markdown");
        QCOMPARE(
            quillDeltaToMarkdown(fromHtml(toHtml(controller.document()))), markdown(controller));
        controller.undo();
        QVERIFY(!controller.canUndo());
    }

    void survivesStoring()
    {
        const auto document = RichText({ { "سلام", { { "bold", true } } }, { "!", {} },
            { "\n", { { "list", "bullet" } } }, { "x", { { "link", "https://x.ir" } } } });
        QCOMPARE(fromJson<RichText>(parseJson(toBytes(toJson(document)))), document);
        QVERIFY_THROWS_EXCEPTION(ParseError, fromJson<RichText>(parseJson("{}")));
    }
};

PALINDORVEX_TEST(EditingTest)
#include "editing_test.moc"
