#include "core/storage/preferences.h"
#include "editor/emoji_model.h"
#include "editor/emoji_table.h"
#include "support/stage.h"
#include "support/test.h"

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
    void bench() {
        Stage stage;
        QElapsedTimer t; t.start(); EmojiTable::shared(); qInfo("table %f ms", t.nsecsElapsed()/1e6);
        t.restart(); EmojiModel m; m.setSearched("qal"); qInfo("search %f ms", t.nsecsElapsed()/1e6);
        t.restart(); stage.open("Editor/AppEmojiPicker", {}, { 720, 400 }); qInfo("open %f ms", t.nsecsElapsed()/1e6);
        stage.settle();
        t.restart(); stage.click("emojiCategory-smileys"); qInfo("category %f ms (30 ms settle in it)", t.nsecsElapsed()/1e6);
        stage.settle();
        QQuickItem* grid = stage.find("grinning"); 
        grid = stage.find("خنده")->parentItem()->parentItem();
        qInfo() << grid;
        int frames = 0; double worstSync=0, worstRender=0, sync=0, render=0, gui=0, worstGui=0; QElapsedTimer st;
        auto& w = stage.window();
        QObject::connect(&w, &QQuickWindow::beforeSynchronizing, &w, [&] { st.start(); }, Qt::DirectConnection);
        QObject::connect(&w, &QQuickWindow::afterSynchronizing, &w, [&] { double x = st.nsecsElapsed()/1e6; sync += x; worstSync=std::max(worstSync,x); st.restart(); }, Qt::DirectConnection);
        QObject::connect(&w, &QQuickWindow::afterRendering, &w, [&] { double x = st.nsecsElapsed()/1e6; render += x; worstRender=std::max(worstRender,x); }, Qt::DirectConnection);
        QObject::connect(&w, &QQuickWindow::frameSwapped, [&] { ++frames; });
        for (int i = 0; i < 60; ++i) { const int f = frames; t.restart(); grid->setProperty("contentY", i * 25.0); double x=t.nsecsElapsed()/1e6; gui+=x; worstGui=std::max(worstGui,x); while (frames == f) QCoreApplication::processEvents(QEventLoop::AllEvents, 1); }
        qInfo("gui %f/%f sync %f/%f render %f/%f frames %d", gui/60, worstGui, sync/frames, worstSync, render/frames, worstRender, frames);
    }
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
        QTest::newRow("English") << "thumbs u" << "👍";
        QTest::newRow("Persian") << "قلب قرمز" << "❤️";
        QTest::newRow("a country") << "ایران" << "🇮🇷";
        QTest::newRow("Arabic letters") << "كيك تولد" << "🎂";
        QTest::newRow("a word within") << "فوق العاده" << "👍";
    }
    void findsByWords()
    {
        Stage stage;
        QFETCH(QString, searched);
        QFETCH(QString, found);
        EmojiModel model;
        model.setSearched(searched);
        QVERIFY2(emojiOf(model).mid(0, 3).contains(found), qPrintable(emojiOf(model).join(' ')));
        model.setSearched("xyzzy");
        QCOMPARE(model.count(), 0);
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
