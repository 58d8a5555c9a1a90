#include "core/storage/preferences.h"
#include "editor/emoji_model.h"
#include "harness/stage.h"
#include "harness/test.h"

#include <QSignalSpy>

using namespace palindorvex;
using namespace palindorvex::editor;

namespace {

QStringList emojiOf(const EmojiModel& model)
{
    QStringList emoji;
    for (int row = 0; row < model.rowCount(); ++row)
        emoji.append(model.data(model.index(row), EmojiModel::EmojiRole).toString());
    return emoji;
}

}

class EmojiTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void fitsItsWidth_data()
    {
        QTest::addColumn<qreal>("width");
        QTest::addColumn<int>("columns");
        QTest::newRow("narrow") << 300.0 << 7;
        QTest::newRow("wide") << 700.0 << 15;
        QTest::newRow("very wide") << 1000.0 << 16;
        QTest::newRow("endless") << qInf() << 7;
        QTest::newRow("no number") << qQNaN() << 7;
    }
    void fitsItsWidth()
    {
        Stage stage;
        QFETCH(qreal, width);
        QTEST(EmojiModel().columns(width), "columns");
    }

    void findsByWords_data()
    {
        QTest::addColumn<QString>("searched");
        QTest::addColumn<QString>("found");
        QTest::newRow("English") << "thumbs u"
                                 << "👍";
        QTest::newRow("Persian") << "قلب قرمز"
                                 << "❤️";
        QTest::newRow("a country") << "ایران"
                                   << "🇮🇷";
        QTest::newRow("Arabic letters") << "كيك تولد"
                                        << "🎂";
        QTest::newRow("a word within") << "فوق العاده"
                                       << "👍";
    }
    void findsByWords()
    {
        Stage stage;
        QFETCH(QString, searched);
        QFETCH(QString, found);
        EmojiModel model;
        model.setSearched(searched);
        QVERIFY2(emojiOf(model).mid(0, 3).contains(found), qPrintable(emojiOf(model).join(' ')));
        for (const auto* unknown : { "xyzzy", "؟!" }) {
            model.setSearched(unknown);
            QCOMPARE(model.count(), 0);
        }
    }

    /// Windows draws the flags of countries as pairs of letters.
    void leavesOutWhatTheSystemCannotDraw()
    {
        struct WithoutCountries : engine::EmojiSupport {
            bool canShow(const QString& emoji) const override { return emoji != "🇦🇨"; }
        };
        const WithoutCountries support;
        const EmojiTable table(&support);
        QVERIFY(table.search("ایران").isEmpty());
        QCOMPARE(table.search("pirate flag").value(0).text, "🏴‍☠️");
    }

    void remembersTheLatest()
    {
        Stage stage;
        EmojiModel model;
        QCOMPARE(model.count(), 0);
        model.setCategory("food");
        const auto food = emojiOf(model).mid(0, 30);
        for (const auto& emoji : food)
            model.use(emoji);
        model.use(food[10]);
        model.setCategory("recent");
        const auto recent = emojiOf(model);
        QCOMPARE(recent.size(), 28);
        QCOMPARE(recent[0], food[10]);
        QCOMPARE(recent[1], food[29]);
        QCOMPARE(recent.count(food[10]), 1);
    }

    void offersSkinTones()
    {
        Stage stage;
        auto* picker = stage.open("Editor/AppEmojiPicker", {}, { 320, 300 });
        QSignalSpy picked(picker, SIGNAL(picked(QString)));
        stage.click("emojiSearch");
        stage.type("thumbs up");
        auto* cell = stage.await("پسندیدن");
        const auto centre = cell->mapToScene({ cell->width() / 2, cell->height() / 2 }).toPoint();
        QTest::mouseClick(&stage.window(), Qt::RightButton, {}, centre);
        stage.click("skinTone-3");
        QCOMPARE(picked.value(0), QVariantList { "👍🏽" });
    }

    void isUsedByKeysAlone()
    {
        Stage stage;
        auto* picker = stage.open("Editor/AppEmojiPicker", {}, { 320, 300 });
        QSignalSpy picked(picker, SIGNAL(picked(QString)));
        stage.click("emojiCategory-food");
        for (int presses = 0; presses < 20 && !stage.find("emojiGrid")->hasActiveFocus(); ++presses)
            stage.press(Qt::Key_Tab);
        // The window reads from right to left.
        stage.press(Qt::Key_Left);
        stage.press(Qt::Key_Return);
        QCOMPARE(picked.value(0), QVariantList { "🍈" });

        stage.find("emojiSearch")->forceActiveFocus(Qt::TabFocusReason);
        stage.press(Qt::Key_Return);
        stage.type("thumbs up");
        stage.press(Qt::Key_Down);
        stage.press(Qt::Key_Return);
        QCOMPARE(picked.value(1), QVariantList { "👍" });
        stage.press(Qt::Key_Menu);
        QVERIFY(stage.await("skinTone-3"));
        stage.settle();
        stage.press(Qt::Key_Left);
        stage.press(Qt::Key_Left);
        stage.press(Qt::Key_Return);
        QCOMPARE(picked.value(2), QVariantList { "👍🏻" });
    }

    void beginsEachCategoryAtItsTop()
    {
        Stage stage;
        stage.open("Editor/AppEmojiPicker", {}, { 320, 300 });
        stage.click("emojiCategory-smileys");
        auto* grid = stage.await("emojiGrid");
        const auto top = grid->property("contentY");
        grid->setProperty("contentY", 800);
        stage.click("emojiCategory-food");
        QCOMPARE(grid->property("contentY"), top);
    }

    void deletesWhileTheKeyIsHeld()
    {
        Stage stage;
        auto* picker = stage.open("Editor/AppEmojiPicker", { { "erasable", true } }, { 320, 300 });
        QSignalSpy deleted(picker, SIGNAL(backspace()));
        stage.click("emojiBackspace");
        QCOMPARE(deleted.size(), 1);

        auto* key = stage.find("emojiBackspace");
        const auto centre = key->mapToScene({ key->width() / 2, key->height() / 2 }).toPoint();
        QTest::mousePress(&stage.window(), Qt::LeftButton, {}, centre);
        QTRY_VERIFY_WITH_TIMEOUT(deleted.size() >= 4, 3000);
        QTest::mouseRelease(&stage.window(), Qt::LeftButton, {}, centre);
        const auto held = deleted.size();
        QTest::qWait(250);
        QCOMPARE(deleted.size(), held);
    }
};

PALINDORVEX_TEST(EmojiTest)
#include "emoji_test.moc"
