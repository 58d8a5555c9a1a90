#include "core/design/theme.h"
#include "core/rich_text/markdown.h"
#include "core/text/isolation.h"
#include "core/text/whole_emoji.h"
#include "harness/stage.h"
#include "harness/test.h"
#include "harness/work_clock.h"

#include <QClipboard>
#include <QGuiApplication>
#include <QInputMethodEvent>
#include <QMimeData>

using namespace palindorvex;

namespace {

/// An editor on the screen that has the keyboard.
struct Desk {
    Stage stage;
    std::unique_ptr<RichTextController> text;
    QQuickItem* editor = nullptr;

    explicit Desk(const QString& markdown = {}, int maxLength = 1000)
        : text(quillControllerFromMarkdown(markdown))
    {
        editor = stage.open("Editor/RichTextEditorWidget",
            { { "controller", QVariant::fromValue(text.get()) }, { "maxLength", maxLength } });
        field()->forceActiveFocus();
    }
    ~Desk()
    {
        editor->setProperty("controller", QVariant::fromValue<RichTextController*>(nullptr));
    }

    QQuickItem* field() { return stage.find("editorText"); }
    QString shown() { return field()->property("text").toString(); }
    QString markdown() const { return quillDeltaToMarkdown(text->document()); }
    void select(int from, int to)
    {
        QMetaObject::invokeMethod(field(), "select", Q_ARG(int, from), Q_ARG(int, to));
    }
};

void copy(const QString& text, const QString& html = {})
{
    auto* copied = new QMimeData;
    copied->setText(text);
    if (!html.isEmpty())
        copied->setHtml(html);
    QGuiApplication::clipboard()->setMimeData(copied);
}

}

class EditorTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void writesWhatIsTyped()
    {
        Desk desk;
        desk.stage.type("سلام hello");
        desk.stage.press(Qt::Key_Return);
        desk.stage.type("دنیاx");
        desk.stage.press(Qt::Key_Backspace);
        // The editor leaves this key to the page, which sends the text.
        desk.stage.press(Qt::Key_Return, Qt::ControlModifier);
        desk.stage.press(Qt::Key_Left);
        QCOMPARE(desk.markdown(), "سلام hello\nدنیا");
        QCOMPARE(desk.shown(), "سلام hello\nدنیا");
        QCOMPARE(desk.text->selection(), (TextSelection { 15, 15 }));
        desk.stage.press(Qt::Key_Backspace, Qt::ControlModifier);
        QCOMPARE(desk.text->plainText(), desk.shown() + "\n");
    }

    void theCaretStaysInSightInALowerField()
    {
        Desk desk(QString("یک کتاب خوب برای شب‌های بلند زمستان.\n")
                .repeated(24));
        desk.editor->setProperty("maxHeight", 440);
        desk.stage.press(Qt::Key_End, Qt::ControlModifier);
        desk.stage.settle();
        desk.editor->setProperty("maxHeight", 320);
        const auto caret = desk.field()->property("cursorRectangle").toRectF();
        const auto* area = desk.field()->parentItem()->parentItem();
        QTRY_VERIFY(desk.field()->mapRectToItem(area, caret).bottom() <= area->height());
    }

    void linesRunLikeTheirLetters()
    {
        Desk desk;
        const auto beginsAtTheLeft = [&] {
            const auto x = [&](int position) {
                QRectF caret;
                QMetaObject::invokeMethod(desk.field(), "positionToRectangle",
                    Q_RETURN_ARG(QRectF, caret), Q_ARG(int, position));
                return caret.x();
            };
            return x(0) < x(int(desk.shown().size()));
        };
        desk.stage.type("@golyas");
        QVERIFY(beginsAtTheLeft());
        desk.stage.type(" کانال");
        QVERIFY(!beginsAtTheLeft());
        // Windows also switches its language by these keys.
        desk.stage.press(Qt::Key_Direction_L, Qt::ControlModifier | Qt::ShiftModifier);
        QVERIFY(!beginsAtTheLeft());
    }

    void typingKeepsTheFormatsAroundIt()
    {
        Desk desk("a **bcd** e");
        desk.select(3, 4);
        desk.stage.type("xy");
        QCOMPARE(desk.markdown(), "a **bxyd** e");
        desk.select(0, 0);
        desk.stage.press(Qt::Key_Delete);
        QCOMPARE(desk.markdown(), "**bxyd** e");
        desk.select(1, 7);
        desk.stage.type("z");
        QCOMPARE(desk.markdown(), "**z**");
    }

    void runsAsItsMessageWill()
    {
        Desk desk("12.5, 34.5\nسلام\n@shop\n@shop سلام");
        const auto placeOf = [&desk](int position) {
            QRectF place;
            QMetaObject::invokeMethod(desk.field(), "positionToRectangle",
                Q_RETURN_ARG(QRectF, place), Q_ARG(int, position));
            return place.x();
        };
        QVERIFY(placeOf(0) < placeOf(9));
        QVERIFY(placeOf(16) < placeOf(21));
        // A sentence may go on behind its first name or number, so the line begins on the same
        // side.
        QCOMPARE(placeOf(10), placeOf(11));
        QCOMPARE(placeOf(21), placeOf(11));
        QVERIFY(placeOf(22) > placeOf(32));
    }

    void joinedLinesStayWhatTheFirstWas()
    {
        Desk desk("ab\ncd");
        desk.text->updateSelection(0, 0);
        desk.text->formatSelection(Attribute::list, ListKind::bullet);
        desk.select(1, 4);
        desk.stage.press(Qt::Key_Delete);
        QCOMPARE(desk.markdown(), "- ad");
        QCOMPARE(desk.shown(), "ad");
        desk.stage.press(Qt::Key_Z, Qt::ControlModifier);
        QCOMPARE(desk.markdown(), "- ab\ncd");
        QCOMPARE(desk.shown(), "ab\ncd");
    }

    /// Persian keyboards and the system's emoji panel write through an input method.
    void takesTextFromInputMethods()
    {
        Desk desk("a **b** c a");
        desk.select(1, 1);
        QInputMethodEvent composing("که", {});
        QCoreApplication::sendEvent(desk.field(), &composing);
        QCOMPARE(desk.markdown(), "a **b** c a");
        QInputMethodEvent committed;
        committed.setCommitString("👍🏽");
        QCoreApplication::sendEvent(desk.field(), &committed);
        QCOMPARE(desk.markdown(), "a👍🏽 **b** c a");
        QVERIFY(desk.shown().startsWith("a👍🏽 b"));
        // Qt tells of a line with such an emoji as changed from end to end.
        committed.setCommitString("1️⃣");
        QCoreApplication::sendEvent(desk.field(), &committed);
        committed.setCommitString("د");
        QCoreApplication::sendEvent(desk.field(), &committed);
        QCOMPARE(desk.markdown(), "a👍🏽1️⃣د **b** c a");
    }

    void anEmojiStaysAsItWasWritten()
    {
        Desk desk;
        QString text;
        // Some keyboards send an emoji in parts.
        for (const auto* part : { "🏳️", "\u200D", "🌈", "1️⃣", "\u20E3", "د" }) {
            QInputMethodEvent committed;
            committed.setCommitString(part);
            QCoreApplication::sendEvent(desk.field(), &committed);
            text += part;
            QCOMPARE(desk.text->plainText(), text + "\n");
            QCOMPARE(desk.shown(), withWholeEmoji(text));
        }
        desk.stage.press(Qt::Key_Home);
        desk.stage.press(Qt::Key_Delete);
        QCOMPARE(desk.text->plainText(), text.mid(6) + "\n");
        desk.stage.press(Qt::Key_Z, Qt::ControlModifier);
        QCOMPARE(desk.text->plainText(), text + "\n");
    }

    void sameLettersTakeThePlaceOfThoseSelected()
    {
        Desk desk("یک کتاب");
        desk.select(3, 7);
        QInputMethodEvent committed;
        committed.setCommitString("کتاب");
        QCoreApplication::sendEvent(desk.field(), &committed);
        desk.stage.press(Qt::Key_Backspace);
        QCOMPARE(desk.markdown(), "یک کتا");
    }

    void showsWhatOthersWrite()
    {
        Desk desk("سلام");
        desk.text->setDocument(markdownToQuillDocument("یک\n**دو**\nسه"));
        QCOMPARE(desk.shown(), "یک\nدو\nسه");
        desk.text->updateSelection(0, 6);
        QCOMPARE(desk.field()->property("selectedText").toString(), "یک\nدو\n");
        desk.text->clear();
        QCOMPARE(desk.shown(), "");
    }

    void keysFormatAndTakeBack()
    {
        Desk desk;
        desk.stage.press(Qt::Key_B, Qt::ControlModifier);
        desk.stage.type("ab");
        desk.stage.press(Qt::Key_B, Qt::ControlModifier);
        desk.stage.type("c");
        QCOMPARE(desk.markdown(), "**ab**c");
        desk.stage.press(Qt::Key_A, Qt::ControlModifier);
        desk.stage.press(Qt::Key_I, Qt::ControlModifier);
        QCOMPARE(desk.markdown(), "**__ab__**__c__");
        desk.stage.press(Qt::Key_Z, Qt::ControlModifier);
        desk.stage.press(Qt::Key_Z, Qt::ControlModifier);
        QCOMPARE(desk.shown(), "");
        desk.stage.press(Qt::Key_Z, Qt::ControlModifier | Qt::ShiftModifier);
        QCOMPARE(desk.markdown(), "**ab**c");
    }

    void copiesAndPastesWithFormats()
    {
        Desk desk("a **b ** c");
        desk.select(1, 4);
        desk.stage.press(Qt::Key_C, Qt::ControlModifier);
        QCOMPARE(QGuiApplication::clipboard()->text(), " b ");
        desk.select(6, 6);
        desk.stage.press(Qt::Key_V, Qt::ControlModifier);
        QCOMPARE(desk.markdown(), "a **b**  c **b**");
        copy("x y", "<b>x</b> <font color='red'>y</font>");
        desk.stage.press(Qt::Key_A, Qt::ControlModifier);
        desk.stage.press(Qt::Key_V, Qt::ControlModifier);
        QCOMPARE(desk.markdown(), "**x** y");
        desk.stage.press(Qt::Key_V, Qt::ControlModifier | Qt::ShiftModifier);
        QCOMPARE(desk.markdown(), "**x** yx y");
        // Web pages set paragraphs apart by their look alone.
        copy("a\n\nb", "<p>a</p><p>b</p>");
        desk.stage.press(Qt::Key_A, Qt::ControlModifier);
        desk.stage.press(Qt::Key_V, Qt::ControlModifier);
        QCOMPARE(desk.markdown(), "a\n\nb");
        desk.text->undo();
        // Word writes its lists so.
        copy("· a", "<p>·<span>&nbsp;&nbsp;&nbsp; </span>a</p>");
        desk.stage.press(Qt::Key_A, Qt::ControlModifier);
        desk.stage.press(Qt::Key_V, Qt::ControlModifier);
        QCOMPARE(desk.markdown(), "· a");
        desk.text->undo();
        copy("x y", "<b>x</b> <font color='red'>y</font>");
        const auto pasteOverAll = [&] {
            desk.stage.press(Qt::Key_A, Qt::ControlModifier);
            desk.stage.press(Qt::Key_V, Qt::ControlModifier);
            desk.stage.press(Qt::Key_V, Qt::ControlModifier | Qt::ShiftModifier);
            return desk.markdown();
        };
        // A copied picture has no words that could take the place of the selected ones.
        copy({}, "<img src='https://x.ir/a.png' alt='Our shop'>");
        QCOMPARE(pasteOverAll(), "**x** yx y");
        // A file that was copied in a file manager has only its address.
        auto* file = new QMimeData;
        file->setUrls({ QUrl("file:///home/a.png") });
        file->setText("file:///home/a.png");
        QGuiApplication::clipboard()->setMimeData(file);
        QCOMPARE(pasteOverAll(), "**x** yx y");
    }

    void pastesCellsOfASpreadsheet()
    {
        Desk desk("قیمت  تومان");
        const QString table = "<body>\n<table>\n<tr><td>%1</td></tr>\n</table>\n</body>";
        desk.select(5, 5);
        copy("120000\r\n", table.arg("120000"));
        desk.stage.press(Qt::Key_V, Qt::ControlModifier);
        QCOMPARE(desk.markdown(), "قیمت 120000 تومان");
        desk.stage.press(Qt::Key_V, Qt::ControlModifier | Qt::ShiftModifier);
        QCOMPARE(desk.markdown(), "قیمت 120000120000 تومان");

        const auto pasted = [&](const QString& text, const QString& html) {
            copy(text, html);
            desk.stage.press(Qt::Key_A, Qt::ControlModifier);
            desk.stage.press(Qt::Key_V, Qt::ControlModifier);
            return desk.markdown();
        };
        QCOMPARE(pasted("a\t1\r\nb\t2\r\n", table.arg("a</td><td>1</td></tr><tr><td>b</td><td>2")),
            "a\t1\nb\t2");
        // A web page with a table in it keeps its formats.
        QVERIFY(pasted("x\ny", "<b>x</b>" + table.arg("y")).startsWith("**x**"));
    }

    void pastesFromItsMenu()
    {
        Desk desk("ab");
        copy("x");
        const auto place = desk.field()->mapToScene({ 60, 60 }).toPoint();
        QTest::mouseClick(&desk.stage.window(), Qt::RightButton, {}, place);
        desk.stage.click("چسباندن");
        QCOMPARE(desk.markdown(), "abx");
        QVERIFY(desk.text->canUndo());

        desk.stage.settle();
        desk.field()->forceActiveFocus();
        desk.stage.press(Qt::Key_Menu);
        QVERIFY(desk.stage.await("چسباندن"));
        desk.stage.press(Qt::Key_Escape);
    }

    void stopsAtItsLimit()
    {
        Desk desk("abcd", 6);
        desk.stage.type("efg");
        QCOMPARE(desk.shown(), "abcdef");
        desk.select(2, 2);
        desk.stage.type("X");
        QCOMPARE(desk.shown(), "abcdef");
        QCOMPARE(desk.text->selection(), (TextSelection { 2, 2 }));
        copy("12345😀");
        desk.select(0, 6);
        desk.stage.press(Qt::Key_V, Qt::ControlModifier);
        QCOMPARE(desk.shown(), "12345");
    }

    void countsWhatIsWritten_data()
    {
        QTest::addColumn<QString>("text");
        QTest::addColumn<QString>("counted");
        QTest::addColumn<QColor>("color");
        Container container;
        const auto theme = container.read(themeProvider);
        const auto faint = theme->onSurfaceVariant;
        QTest::newRow("blanks around") << " a b \n\n"
                                       << "3 / 100" << faint;
        QTest::newRow("a tenth left") << QString(90, 'a') << "90 / 100" << faint;
        QTest::newRow("less") << QString(91, 'a') << "91 / 100" << theme->deepened(theme->warning);
        QTest::newRow("too long") << QString(101, 'a') << "101 / 100" << theme->error;
    }
    void countsWhatIsWritten()
    {
        QFETCH(QString, text);
        Desk desk(text, 100);
        auto* counter = desk.stage.find("editorCounter");
        QTEST(counter->property("text").toString(), "counted");
        QTEST(counter->property("color").value<QColor>(), "color");
    }

    void toolbarFormatsTheSelection_data()
    {
        QTest::addColumn<QString>("button");
        QTest::addColumn<QString>("markdown");
        QTest::newRow("bold") << "editorBold"
                              << "a **b**";
        QTest::newRow("italic") << "editorItalic"
                                << "a __b__";
        QTest::newRow("struck") << "editorStrike"
                                << "a ~~b~~";
        QTest::newRow("underlined has no markdown") << "editorUnderline"
                                                    << "a b";
        QTest::newRow("bullets") << "editorBulletList"
                                 << "- a b";
        QTest::newRow("numbers") << "editorNumberedList"
                                 << "1. a b";
    }
    void toolbarFormatsTheSelection()
    {
        QFETCH(QString, button);
        Desk desk("a b");
        desk.select(2, 3);
        desk.stage.click(button);
        desk.stage.click(button);
        QTEST(desk.markdown(), "markdown");
        QVERIFY(desk.field()->hasActiveFocus());
        QCOMPARE(desk.text->selection(), (TextSelection { 2, 3 }));
    }

    void toolbarFitsItsWidth_data()
    {
        QTest::addColumn<int>("width");
        QTest::addColumn<int>("height");
        QTest::newRow("wide") << 540 << 44;
        QTest::newRow("narrow") << 539 << 77;
    }
    void toolbarFitsItsWidth()
    {
        QFETCH(int, width);
        QFETCH(int, height);
        Desk desk;
        desk.editor->setWidth(width);
        QCOMPARE(
            desk.editor->implicitHeight() - desk.editor->property("editorHeight").toReal(), height);
        QVERIFY(!desk.stage.find("editorRefine"));
    }

    void growsWithItsTextAndFollowsTheCaret()
    {
        Desk desk;
        desk.editor->setProperty("editorHeight", 100);
        desk.editor->setProperty("maxHeight", 200);
        const auto height = [&] { return desk.editor->implicitHeight() - 44; };
        QCOMPARE(height(), 100);
        for (int line = 0; line < 5; ++line)
            desk.stage.press(Qt::Key_Return);
        QCOMPARE(height(), 6 * 22 + 24);
        for (int line = 0; line < 20; ++line)
            desk.stage.press(Qt::Key_Return);
        QCOMPARE(height(), 200);
        const auto caret = desk.field()->property("cursorRectangle").toRectF();
        const auto bottom = desk.field()->mapToItem(desk.editor, caret.bottomLeft()).y();
        QVERIFY2(bottom > 150 && bottom <= 200, qPrintable(QString::number(bottom)));
    }

    void insertsLinks()
    {
        Desk desk("به سایت ما");
        desk.select(7, 3);
        desk.stage.click("editorLink");
        QCOMPARE(desk.stage.await("linkText")->property("text").toString(), "سایت");
        desk.stage.click("linkSubmit");
        QCOMPARE(
            desk.stage.find("linkAddress")->property("error").toString(), "آدرس لینک لازم است");

        desk.stage.click("linkAddress");
        desk.stage.type("ftp://x.ir");
        desk.stage.press(Qt::Key_Return);
        QCOMPARE(desk.stage.find("linkAddress")->property("error").toString(),
            "آدرس باید با " + isolateLink("http://") + " یا " + isolateLink("https://")
                + " شروع شود");

        desk.stage.press(Qt::Key_A, Qt::ControlModifier);
        copy(" HTTPS://x.ir/a b ");
        desk.stage.press(Qt::Key_V, Qt::ControlModifier);
        desk.stage.click("linkText");
        desk.stage.press(Qt::Key_A, Qt::ControlModifier);
        desk.stage.type(" ");
        desk.stage.press(Qt::Key_Return);
        QCOMPARE(desk.stage.find("linkText")->property("error").toString(), "متن نمایشی لازم است");
        desk.stage.type("کانال");
        desk.stage.press(Qt::Key_Return);
        QTRY_VERIFY(!desk.stage.find("linkText"));
        QCOMPARE(desk.markdown(), "به [کانال](HTTPS://x.ir/ab) ما");
        QCOMPARE(desk.text->selection(), (TextSelection { 8, 8 }));
        QVERIFY(desk.field()->hasActiveFocus());
    }

    void insertsOneEmoji()
    {
        Desk desk("abc");
        desk.select(0, 2);
        desk.stage.click("editorEmoji");
        desk.stage.await("emojiPicker");
        QVERIFY(!desk.stage.find("emojiBackspace"));
        desk.stage.click("editorCounter");
        QTRY_VERIFY(!desk.stage.find("emojiPicker"));
        QCOMPARE(desk.markdown(), "abc");

        desk.stage.click("editorEmoji");
        desk.stage.click("emojiCategory-smileys");
        desk.stage.click("خنده");
        // Whoever goes on writing doesn't wait until the picker has closed.
        desk.stage.type("d");
        QTRY_VERIFY(!desk.stage.find("emojiPicker"));
        QCOMPARE(desk.markdown(), "😀dc");

        desk.stage.click("editorEmoji");
        desk.stage.await("emojiPicker");
        desk.stage.type("e");
        desk.stage.press(Qt::Key_Return);
        desk.stage.type("f");
        desk.stage.click("emojiSearch");
        desk.stage.type("heart");
        desk.stage.click("emojiSearch");
        desk.stage.type("g");
        QCOMPARE(desk.markdown(), "😀de\nfgc");
    }

    void choosesAnEmojiByKeysAlone()
    {
        Desk desk("a");
        auto* button = desk.stage.find("editorEmoji");
        button->forceActiveFocus(Qt::TabFocusReason);
        desk.stage.press(Qt::Key_Return);
        QTRY_VERIFY(desk.stage.await("emojiGrid")->hasActiveFocus());
        desk.stage.press(Qt::Key_Escape);
        QTRY_VERIFY(!desk.stage.find("emojiPicker"));
        QVERIFY(desk.field()->hasActiveFocus());
    }

    void leavesTheTextToOthersWhenItGoes()
    {
        auto text = quillControllerFromMarkdown("abc");
        {
            Stage stage;
            stage.open("Editor/RichTextEditorWidget",
                { { "controller", QVariant::fromValue(text.get()) }, { "maxLength", 3 } });
            text->insertAtCursor("d");
            QCOMPARE(text->plainText(), "abc\n");
        }
        text->insertAtCursor("d");
        QCOMPARE(text->plainText(), "abcd\n");
    }

    /// A frame has 16 ms, and a keystroke isn't all that happens in it.
    void staysFluidInLongTexts()
    {
        Desk desk(QString("متن **درشت** و [پیوند](https://x.ir) در یک خط معمولی\n").repeated(400),
            100'000);
        desk.select(5000, 5000);
        desk.stage.settle();
        const WorkClock clock;
        desk.stage.type(QString("سلام دنیا ").repeated(5));
        const auto perKey = clock.milliseconds() / 50;
        QVERIFY2(perKey < 8, qPrintable(QString("%1 ms a key").arg(perKey)));
    }
};

PALINDORVEX_TEST(EditorTest)
#include "editor_test.moc"
