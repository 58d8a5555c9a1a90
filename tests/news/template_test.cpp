#include "core/design/theme.h"
#include "features/news/text/news_template_controller.h"
#include "features/news/text/template_link_form.h"
#include "features/news/text/template_looks.h"
#include "harness/stage.h"
#include "harness/test.h"

#include <QRandomGenerator>

using namespace palindorvex;
using namespace palindorvex::news;

/// The message text of a watch: whatever happens to it, its fields stay whole.
class TemplateTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void keepsWhatIsStored_data();
    void keepsWhatIsStored();
    void guardsItsFields_data();
    void guardsItsFields();
    void passesFieldsInOneStep();
    void selectsWholeFields();
    void takesPartsInAndOut();
    void wrapsInMarks();
    void linksKeepTheirFields();
    void refusesHalfALink_data();
    void refusesHalfALink();
    void neverCutsWhatIsThere();
    void looksThroughLines();
    void writesWithItsTools();
    void underlinesLinksBelowTheirLetters();
    void survivesAnyEdit();
    void survivesAnyKey();
};

namespace {

const NewsTexts names { { "{title}", "تیتر" }, { "{summary}", "متن" }, { "{full_text}", "متن" },
    { "{source}", "خبرگزاری" }, { "{link}", "لینک خبر" } };

struct Sheet {
    NewsTemplateController text;

    explicit Sheet(const QString& stored, int limit = 1000)
    {
        text.setUp(names, limit);
        text.begin(stored);
    }
    qsizetype place(const QString& words) const { return text.plainText().indexOf(words); }
    void select(const QString& words)
    {
        const int start = int(place(words));
        text.updateSelection(start, start + int(words.size()));
    }
};

QStringList keysIn(const NewsTemplateController& text)
{
    QStringList keys;
    for (const auto& field : fieldsIn(text.document().inserts()))
        keys.append(field.key);
    return keys;
}

/// Tells what is wrong with the fields of a text: half a field, a mark without its field, or a
/// wrong name. Empty when nothing is.
QString damageIn(const NewsTemplateController& text)
{
    auto rest = text.plainText();
    const auto fields = fieldsIn(text.document().inserts());
    for (auto field = fields.rbegin(); field != fields.rend(); ++field) {
        const auto length = field->end - field->start;
        if (rest.mid(field->start + 1, length - 2) != names.find(field->key))
            return "a field lost its name: " + rest.mid(field->start, length);
        rest.remove(field->start, length);
    }
    return rest.contains(fieldMark) ? "half a field is left: " + rest : QString();
}

/// Whether a single edit can have made this change: it removes fields that stand together, and puts
/// others in their place.
bool isOneEdit(const QStringList& before, const QStringList& after)
{
    qsizetype start = 0, end = 0;
    while (start < std::min(before.size(), after.size()) && before[start] == after[start])
        ++start;
    while (end < std::min(before.size(), after.size()) - start
        && before[before.size() - 1 - end] == after[after.size() - 1 - end])
        ++end;
    return after.size() - start - end <= 4;
}

}

void TemplateTest::keepsWhatIsStored_data()
{
    QTest::addColumn<QString>("stored");
    QTest::newRow("the service's own") << NewsMessageInfo().defaultTemplate;
    QTest::newRow("two fields of one name") << "{summary}{full_text} {summary}";
    QTest::newRow("the same field twice in a row") << "{title}{title}";
    QTest::newRow("an unknown field") << "{author} [{title}]({link})";
    QTest::newRow("empty lines at the end") << "{title}\n\n";
    QTest::newRow("nothing") << "";
}

void TemplateTest::keepsWhatIsStored()
{
    QFETCH(QString, stored);
    Sheet sheet(stored);
    QCOMPARE(sheet.text.stored(), stored);
    QCOMPARE(damageIn(sheet.text), QString());
    sheet.text.write("x");
    sheet.text.undo();
    QCOMPARE(sheet.text.stored(), stored);
}

void TemplateTest::guardsItsFields_data()
{
    QTest::addColumn<int>("index");
    QTest::addColumn<int>("length");
    QTest::addColumn<QString>("written");
    QTest::addColumn<QString>("stored");
    // a⁣تیتر⁣b⁣خبرگزاری⁣c: the fields stand at 1 to 7 and 8 to 19.
    QTest::newRow("into a field") << 3 << 0 << "x"
                                  << "a{title}xb{source}c";
    QTest::newRow("behind its first mark") << 2 << 0 << "x"
                                           << "a{title}xb{source}c";
    QTest::newRow("before a field") << 1 << 0 << "x"
                                    << "ax{title}b{source}c";
    QTest::newRow("behind a field") << 7 << 0 << "x"
                                    << "a{title}xb{source}c";
    QTest::newRow("a letter of a field") << 3 << 1 << ""
                                         << "ab{source}c";
    QTest::newRow("its last mark") << 6 << 1 << ""
                                   << "ab{source}c";
    QTest::newRow("from field to field") << 4 << 8 << "x"
                                         << "axc";
    QTest::newRow("a letter between them") << 7 << 1 << ""
                                           << "a{title}{source}c";
    QTest::newRow("marks from elsewhere") << 0 << 0 << "\u2063x\u2063\r\ny"
                                          << "x\nya{title}b{source}c";
}

void TemplateTest::guardsItsFields()
{
    QFETCH(int, index);
    QFETCH(int, length);
    QFETCH(QString, written);
    Sheet sheet("a{title}b{source}c");
    sheet.text.replaceText(index, length, written);
    QTEST(sheet.text.stored(), "stored");
    QCOMPARE(damageIn(sheet.text), QString());
    sheet.text.undo();
    QCOMPARE(sheet.text.stored(), "a{title}b{source}c");
}

void TemplateTest::passesFieldsInOneStep()
{
    Sheet sheet("a{title}b");
    const auto caretAfter = [&](int from, int to, bool isStep) {
        sheet.text.updateSelection(from, from);
        sheet.text.updateSelection(to, to, isStep);
        return int(sheet.text.selection().extent);
    };
    QCOMPARE(caretAfter(1, 2, true), 7);
    QCOMPARE(caretAfter(7, 6, true), 1);
    // A click into a field puts the caret at the nearer end of the field.
    QCOMPARE(caretAfter(8, 2, false), 1);
    QCOMPARE(caretAfter(0, 6, false), 7);
}

void TemplateTest::selectsWholeFields()
{
    Sheet sheet("a{title}b");
    const auto select = [&](int base, int extent, bool isStep) {
        sheet.text.updateSelection(base, extent, isStep);
        return sheet.text.selection();
    };
    QCOMPARE(select(0, 3, false), (TextSelection { 0, 7 }));
    QCOMPARE(select(8, 5, false), (TextSelection { 8, 1 }));
    QCOMPARE(select(3, 5, false), (TextSelection { 1, 7 }));
    // Shift and an arrow key can make the selection smaller again.
    QCOMPARE(select(0, 6, true), (TextSelection { 0, 1 }));
}

void TemplateTest::takesPartsInAndOut()
{
    Sheet sheet("a {title} b {title}{source}");
    const auto isUsed = [&](int place) {
        const auto row = sheet.text.parts()->index(place, 0).data(RowModel<int>::RowRole);
        return row.value<NewsTemplatePart>().isUsed;
    };
    QVERIFY(isUsed(0) && !isUsed(1));
    sheet.text.togglePart("{title}");
    QCOMPARE(sheet.text.stored(), "a b{source}");
    QVERIFY(!isUsed(0));
    sheet.text.undo();
    QCOMPARE(sheet.text.stored(), "a {title} b {title}{source}");
    sheet.text.updateSelection(1, 1);
    sheet.text.togglePart("{full_text}");
    QCOMPARE(sheet.text.stored(), "a{full_text} {title} b {title}{source}");
    QVERIFY(!isUsed(1) && isUsed(2));
}

void TemplateTest::wrapsInMarks()
{
    Sheet sheet("یک {title} دو");
    sheet.select("تیتر");
    sheet.text.wrap("**");
    QCOMPARE(sheet.text.stored(), "یک **{title}** دو");
    QCOMPARE(plainTextOf(sheet.text.selectedText().inserts()), "**\u2063تیتر\u2063**\n");
    sheet.text.updateSelection(0, 0);
    sheet.text.formatSelection(Attribute::strike, true);
    sheet.text.insertAtCursor("x");
    QCOMPARE(sheet.text.stored(), "~~x~~یک **{title}** دو");
}

void TemplateTest::linksKeepTheirFields()
{
    Sheet sheet("ادامه در {source}، همین");
    sheet.text.updateSelection(0, int(sheet.place("،")));
    TemplateLinkForm form;
    form.begin(&sheet.text);
    QCOMPARE(form.property("text").toString(), "ادامه در خبرگزاری");
    QVERIFY(form.linkStory("[ادامه‌ی خبر] در خبرگزاری"));
    QCOMPARE(sheet.text.stored(), "[(ادامه‌ی خبر) در {source}]({link})، همین");
    sheet.text.undo();
    QCOMPARE(sheet.text.stored(), "ادامه در {source}، همین");
}

void TemplateTest::refusesHalfALink_data()
{
    QTest::addColumn<QString>("text");
    QTest::addColumn<QString>("address");
    QTest::addColumn<bool>("isLinked");
    QTest::newRow("a web page") << "a"
                                << " https://x.example/a " << true;
    QTest::newRow("without encryption") << "a"
                                        << "http://x.example" << true;
    QTest::newRow("no text") << " "
                             << "https://x.example" << false;
    QTest::newRow("another scheme") << "a"
                                    << "ftp://x.example" << false;
    QTest::newRow("no host") << "a"
                             << "https://" << false;
    QTest::newRow("a blank") << "a"
                             << "https://x.example/a b" << false;
    QTest::newRow("a bracket") << "a"
                               << "https://x.example/(a)" << false;
}

void TemplateTest::refusesHalfALink()
{
    QFETCH(QString, text);
    QFETCH(QString, address);
    Sheet sheet("");
    TemplateLinkForm form;
    form.begin(&sheet.text);
    QTEST(form.linkAddress(text, address), "isLinked");
    QFETCH(bool, isLinked);
    QCOMPARE(sheet.text.stored(), isLinked ? "[a](" + address.trimmed() + ")" : QString());
}

void TemplateTest::neverCutsWhatIsThere()
{
    Sheet sheet("{title}{title}{title}", 10);
    sheet.text.insertAtCursor("x");
    sheet.text.togglePart("{source}");
    sheet.text.wrap("**");
    QCOMPARE(sheet.text.stored(), "{title}{title}{title}");
    // Where there is no room for an emoji, the selected letter isn't deleted for it.
    sheet.text.write("abcdefghij");
    sheet.text.updateSelection(0, 1);
    sheet.text.insertAtCursor("😀");
    QCOMPARE(sheet.text.stored(), "abcdefghij");
    sheet.text.updateSelection(0, 9);
    sheet.text.replaceText(0, 9, "12345678😀");
    QCOMPARE(sheet.text.stored(), "12345678j");
}

void TemplateTest::looksThroughLines()
{
    Sheet sheet("**a\n{title}** --[b]({link})-- **c");
    const auto looks = templateLooks(sheet.text.document().inserts());
    const auto lookOf = [&](const QString& words) { return looks[sheet.place(words)]; };
    QCOMPARE(lookOf("a"), TemplateLooks(TemplateLook::Bold));
    QCOMPARE(lookOf("تیتر"), TemplateLook::Bold | TemplateLook::Field);
    QCOMPARE(lookOf("**"), TemplateLooks(TemplateLook::Mark));
    QCOMPARE(lookOf("b"), TemplateLook::Underlined | TemplateLook::Link);
    QVERIFY(lookOf("](") & TemplateLook::Mark);
    QCOMPARE(lookOf("c"), TemplateLooks());
}

void TemplateTest::writesWithItsTools()
{
    Stage stage;
    Sheet sheet("{title} تازه");
    auto* field = stage.open("News/NewsTemplateField",
        { { "controller", QVariant::fromValue(&sheet.text) }, { "maxLength", 1000 } });
    sheet.select("تازه");
    stage.click("format-||");
    QCOMPARE(sheet.text.stored(), "{title} ||تازه||");
    // After a press of a tool, the keys are for the text again: the arrow goes to the start of the
    // selection.
    stage.press(Qt::Key_Right);
    stage.click("news-emoji");
    stage.click("🔥");
    QTRY_COMPARE(sheet.text.stored(), "{title} 🔥||تازه||");

    stage.click("news-parts");
    stage.click("part-{title}");
    QTRY_COMPARE(sheet.text.stored(), " 🔥||تازه||");
    stage.click("news-parts");
    stage.click("part-{source}");
    QTRY_VERIFY(sheet.text.stored().contains("{source}"));

    auto* edit = stage.find("editorText");
    QTRY_VERIFY(edit->hasActiveFocus());
    stage.press(Qt::Key_A, Qt::ControlModifier);
    stage.press(Qt::Key_Delete);
    stage.click("news-link");
    stage.await("news-link-label");
    stage.type("متن کامل");
    stage.press(Qt::Key_Return);
    QTRY_COMPARE(sheet.text.stored(), "[متن کامل]({link})");
    QTRY_VERIFY(edit->hasActiveFocus());
    field->setProperty("controller", QVariant::fromValue<NewsTemplateController*>(nullptr));
}

/// The underline of a link must have the same height when the link ends with a field.
void TemplateTest::underlinesLinksBelowTheirLetters()
{
    Stage stage;
    Sheet sheet("[خبر]({link})\n[خبر {source}]({link})");
    auto* field = stage.open("News/NewsTemplateField",
        { { "controller", QVariant::fromValue(&sheet.text) }, { "maxLength", 1000 } });
    stage.settle();
    const auto picture = stage.picture();
    const auto ink = stage.container.read(themeProvider)->property("primary").value<QColor>();
    auto* edit = stage.find("editorText");
    // Some systems draw a thin line a little lighter.
    const auto isInk = [&](const QColor& color) {
        return std::abs(color.red() - ink.red()) < 80 && std::abs(color.blue() - ink.blue()) < 80;
    };
    // The distance from the top of a line to its underline, the last row where the link's colour
    // goes on for long.
    const auto underline = [&](int position) {
        QRectF line;
        QMetaObject::invokeMethod(
            edit, "positionToRectangle", Q_RETURN_ARG(QRectF, line), Q_ARG(int, position));
        const int top = int(edit->mapToScene(line.topLeft()).y());
        int last = 0;
        for (int y = 0; y < 27; ++y) {
            for (int x = 0, length = 0; x < picture.width(); ++x) {
                length = isInk(picture.pixelColor(x, top + y)) ? length + 1 : 0;
                if (length > 15)
                    last = y;
            }
        }
        return last;
    };
    QVERIFY(underline(1) > 15);
    QCOMPARE(underline(int(sheet.text.plainText().indexOf('\n')) + 2), underline(1));
    field->setProperty("controller", QVariant::fromValue<NewsTemplateController*>(nullptr));
}

/// Makes random edits of every kind at random places.
void TemplateTest::survivesAnyEdit()
{
    Sheet sheet("📰 **{title}**\n\n{summary}{full_text}\n[در {source}]({link})", 120);
    QRandomGenerator random(7);
    const QStringList pieces { "x", "", "\n", "سلام دنیا", "\u2063", "\u2063تیتر\u2063", "**",
        "😀" };
    const QStringList marks { "**", "__", "||", "##" };
    for (int i = 0; i < 5000; ++i) {
        auto& text = sheet.text;
        const auto before = keysIn(text);
        const int length = int(text.document().length());
        const int from = random.bounded(length + 1), to = random.bounded(length + 1);
        const auto piece = pieces[random.bounded(int(pieces.size()))];
        const int way = random.bounded(12);
        switch (way) {
        case 0:
        case 1:
            text.replaceText(from, random.bounded(4), piece);
            break;
        case 2:
            text.updateSelection(from, to, random.bounded(2));
            break;
        case 3:
            text.insertAtCursor(piece);
            break;
        case 4:
            text.backspace();
            break;
        case 5:
            text.paste(text.selectedText());
            break;
        case 6:
            text.wrap(marks[random.bounded(4)]);
            break;
        case 7:
            text.togglePart(names[random.bounded(int(names.size()))].first);
            break;
        case 8:
            text.insertLink(text.selectedWords() + piece, "{link}");
            break;
        case 9:
            text.breakLine();
            break;
        default:
            random.bounded(2) ? text.undo() : text.redo();
        }
        QCOMPARE(damageIn(text), QString());
        if (way < 5 || way == 6 || way == 9)
            QVERIFY2(isOneEdit(before, keysIn(text)), qPrintable(text.stored()));
        if (!text.stored().contains("{title}"))
            text.togglePart("{title}");
    }
}

/// Makes random edits in the field on screen, with keys, mouse and clipboard.
void TemplateTest::survivesAnyKey()
{
    Stage stage;
    Sheet sheet("📰 **{title}**\n\n{summary}{full_text}\n[در {source}]({link})", 300);
    auto* field = stage.open("News/NewsTemplateField",
        { { "controller", QVariant::fromValue(&sheet.text) }, { "maxLength", 300 } });
    auto* edit = stage.find("editorText");
    edit->forceActiveFocus();
    QRandomGenerator random(11);
    const Qt::Key keys[] = { Qt::Key_Left, Qt::Key_Right, Qt::Key_Up, Qt::Key_Down, Qt::Key_Home,
        Qt::Key_End, Qt::Key_Backspace, Qt::Key_Delete, Qt::Key_Return, Qt::Key_Z, Qt::Key_Y,
        Qt::Key_X, Qt::Key_C, Qt::Key_V, Qt::Key_B };
    int changes = 0;
    for (int i = 0; i < 1500; ++i) {
        const auto key = keys[random.bounded(int(std::size(keys)))];
        const bool isLetter = key >= Qt::Key_A && key <= Qt::Key_Z;
        Qt::KeyboardModifiers modifiers = isLetter ? Qt::ControlModifier : Qt::NoModifier;
        if (!isLetter && random.bounded(3) == 0)
            modifiers |= Qt::ShiftModifier;
        if (!isLetter && random.bounded(4) == 0)
            modifiers |= Qt::ControlModifier;
        const auto before = sheet.text.stored();
        switch (random.bounded(8)) {
        case 0:
            stage.type(random.bounded(2) ? "x" : "سلام ");
            break;
        case 1: {
            const QPoint place(random.bounded(1000, 1070), random.bounded(50, 130));
            stage.drag(place, { random.bounded(-200, 200), random.bounded(-40, 40) });
            break;
        }
        case 2:
            QTest::mouseDClick(&stage.window(), Qt::LeftButton, {},
                { random.bounded(1100, 1270), random.bounded(10, 130) });
            break;
        default:
            stage.press(key, modifiers);
        }
        changes += before != sheet.text.stored();
        const auto shown = edit->property("text").toString();
        const auto info = QString("%1: key %2 %3, %4")
                              .arg(i)
                              .arg(int(key), 0, 16)
                              .arg(int(modifiers), 0, 16)
                              .arg(before);
        QVERIFY2(shown + "\n" == sheet.text.plainText(), qPrintable(info));
        QVERIFY2(damageIn(sheet.text).isEmpty(), qPrintable(info + damageIn(sheet.text)));
        const auto& selection = sheet.text.selection();
        QCOMPARE(edit->property("cursorPosition").toInt(), int(selection.extent));
        if (keysIn(sheet.text).size() < 3)
            sheet.text.write("{title} و {source}{source}\n" + sheet.text.stored());
    }
    QVERIFY2(changes > 500, qPrintable(QString::number(changes)));
    field->setProperty("controller", QVariant::fromValue<NewsTemplateController*>(nullptr));
}

PALINDORVEX_TEST(TemplateTest)
#include "template_test.moc"
