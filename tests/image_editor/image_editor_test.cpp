#include "harness/test.h"
#include "harness/work_clock.h"
#include "image_editor/canvas.h"
#include "image_editor/editor_hand.h"

#include <QSignalSpy>

using namespace palindorvex;
using image_editor::Brush;

/// Tests the editor on the screen, with mouse and keyboard.
class ImageEditorTest : public QObject {
    Q_OBJECT
private Q_SLOTS:
    void drawsOnThePhotoAndGivesIt()
    {
        Stage stage;
        EditorHand hand(stage);
        QSignalSpy edited(hand.editor(), SIGNAL(edited(QVariant, QString)));
        stage.click("قلم");
        hand.choose(Brush::Line);
        hand.drag({ { 0.42, 0.7 }, { 0.58, 0.7 } });
        stage.click("editorDone");
        stage.click("editorDone");
        QTRY_COMPARE(edited.size(), 1);
        QCOMPARE(edited[0][1].toString(), "shelf.jpg");
        const auto image = QImage::fromData(edited[0][0].toByteArray());
        QCOMPARE(image.size(), QSize(2560, 1920));
        // The pen begins in red, a little lighter than the book under it.
        const QColor pen(image.pixel(1280, 1344)), book(image.pixel(1280, 1500));
        QVERIFY2(pen.green() > book.green() + 15, qPrintable(pen.name() + " " + book.name()));
        QVERIFY(!stage.find("canvas"));
    }

    /// Every press adds a corner to a polygon, and undo removes one.
    void drawsAPolygonCornerByCorner()
    {
        Stage stage;
        EditorHand hand(stage);
        hand.openTool(ImageEditing::Paint);
        hand.choose(Brush::Polygon);
        const auto corners = [&] {
            const auto& layers = hand.editing.edit().layers;
            return std::get<image_editor::Drawing>(layers.last().content).points.size();
        };
        hand.drag({ { 0.2, 0.2 }, { 0.6, 0.2 } });
        hand.drag({ { 0.6, 0.6 } });
        hand.drag({ { 0.2, 0.6 } });
        QCOMPARE(corners(), 4);
        hand.editing.undo();
        QCOMPARE(corners(), 3);
        hand.drag({ { 0.4, 0.7 } });
        hand.drag({ { 0.2, 0.2 } });
        QCOMPARE(corners(), 4);
        hand.drag({ { 0.7, 0.7 }, { 0.9, 0.7 } });
        QCOMPARE(hand.editing.edit().layers.size(), 2);
        while (hand.editing.canUndo())
            hand.editing.undo();
        hand.drag({ { 0.7, 0.7 }, { 0.9, 0.7 } });
        QCOMPARE(corners(), 2);
    }

    void asksBeforeADrawingIsLost()
    {
        Stage stage;
        EditorHand hand(stage);
        hand.openTool(ImageEditing::Paint);
        hand.drag({ { 0.1, 0.1 }, { 0.4, 0.2 } });
        hand.editing.finishTool();
        hand.openTool(ImageEditing::Text);
        stage.type("تخفیف");
        stage.click("toolBack");
        // Only the text would be lost, not the drawing.
        QVERIFY(stage.await("ابزار «متن» بسته شود؟"));
        stage.press(Qt::Key_Escape);
        stage.type(" ویژه");
        QCOMPARE(stage.find("writingField")->property("text").toString(), "تخفیف ویژه");
        stage.click("toolBack");
        stage.click("closeEditor");
        stage.click("editorCancel");
        QVERIFY(stage.await("ویرایشگر بسته شود؟"));
        stage.click("keepEditing");
        QCOMPARE(hand.editing.edit().layers.size(), 1);
        stage.press(Qt::Key_Escape);
        stage.click("closeEditor");
        QCOMPARE(hand.editing.phase(), ImageEditing::Closed);
    }

    /// Behind Persian words, Qt would write a card number backwards.
    void keepsNumbersBehindWordsInOrder()
    {
        Stage stage;
        EditorHand hand(stage);
        stage.click("متن");
        stage.type("کارت: 6037-9975-1234-5678 تلفن 0912-3456789 ساعت 8-20");
        QCOMPARE(stage.find("writingField")->property("text").toString(),
            "کارت: \u200E6037-9975-1234-5678 تلفن \u200E0912-3456789 ساعت 8-20");
    }

    void writesMovesAndRewritesAText()
    {
        Stage stage;
        EditorHand hand(stage);
        const auto text = [&] {
            const auto& layers = hand.editing.edit().layers;
            return layers.isEmpty() ? QString()
                                    : std::get<image_editor::Writing>(layers.last().content).text;
        };
        const auto place
            = [&] { return hand.editing.edit().layers.last().placement.map(QPointF()); };
        stage.click("متن");
        stage.type("تخفیف");
        stage.click("editorDone");
        QCOMPARE(text(), "تخفیف");
        QVERIFY(QLineF(place(), { 2000, 1500 }).length() < 20);
        // The picture grows into the room that the tool leaves.
        stage.settle();

        hand.drag({ { 0.5, 0.5 }, { 0.4, 0.4 }, { 0.25, 0.25 } });
        QVERIFY(QLineF(place(), { 1000, 750 }).length() < 20);

        // A new look of the text is a change, too.
        stage.click("editLayer");
        stage.click("پس‌زمینه متن");
        stage.click("toolBack");
        stage.click("closeEditor");
        QCOMPARE(text(), "تخفیف");

        stage.click("editLayer");
        stage.type(" ویژه");
        stage.click("editorDone");
        QCOMPARE(text(), "تخفیف ویژه");
        stage.press(Qt::Key_Z, Qt::ControlModifier);
        QCOMPARE(text(), "تخفیف");
        stage.press(Qt::Key_Y, Qt::ControlModifier);
        QCOMPARE(text(), "تخفیف ویژه");

        // A layer that was removed by undo and came back by redo isn't selected any more.
        QTest::mouseClick(&stage.window(), Qt::LeftButton, {}, hand.onScreen({ 0.25, 0.25 }));
        stage.click("removeLayer");
        QVERIFY(hand.editing.edit().layers.isEmpty());
    }

    void cropsByTheCorner()
    {
        Stage stage;
        EditorHand hand(stage);
        hand.openTool(ImageEditing::Crop);
        hand.drag({ { 0, 0 }, { 0.25, 0.1 }, { 0.5, 0.5 } });
        const auto free = hand.editing.edit().crop.area;
        QVERIFY(QLineF(free.topLeft(), { 2000, 1500 }).length() < 20);
        stage.click("\u20661*1\u2069");
        const auto square = hand.editing.edit().crop.area;
        QVERIFY(std::abs(square.width() - square.height()) < 1 && square.height() > 2990);
        stage.click("editorDone");
        const auto shown = hand.canvas()->property("pictureRect").toRectF();
        QVERIFY(std::abs(shown.width() - shown.height()) < 1);

        // The ratio of one crop doesn't hold for the next one.
        hand.openTool(ImageEditing::Crop);
        QCOMPARE(stage.find("cropFrame")->property("ratio").toInt(), 0);
    }

    void hasNoTitleInAVeryNarrowWindow()
    {
        Stage stage;
        EditorHand hand(stage, { 339, 700 });
        QVERIFY(!stage.find("editorTitle"));
        stage.window().resize(340, 700);
        QVERIFY(stage.await("editorTitle"));
    }

    /// A blur that was only pressed, and not drawn, covers nothing and is no step.
    void coversOnlyWhereItIsDrawn()
    {
        Stage stage;
        EditorHand hand(stage);
        hand.openTool(ImageEditing::Paint);
        hand.choose(Brush::Pixelate);
        hand.drag({ { 0.5, 0.5 } });
        QVERIFY(!hand.editing.canUndo());
        hand.drag({ { 0.4, 0.4 }, { 0.6, 0.6 } });
        QVERIFY(hand.editing.canUndo());
    }

    /// A frame leaves 16 ms, in which the hand must not wait for 12 megapixels.
    void staysFluidOnALargePhoto()
    {
        Stage stage;
        EditorHand hand(stage);
        hand.openTool(ImageEditing::Paint);
        QTest::mousePress(&stage.window(), Qt::LeftButton, {}, hand.onScreen({ 0.1, 0.1 }));
        const WorkClock clock;
        constexpr int moves = 100;
        for (int i = 0; i < moves; ++i) {
            QTest::mouseMove(
                &stage.window(), hand.onScreen({ 0.1 + i * 0.008, 0.5 + 0.3 * std::sin(i / 8.0) }));
            QCoreApplication::processEvents();
        }
        const qreal each = clock.milliseconds() / moves;
        QVERIFY2(each < 16, qPrintable(QString::number(each)));
    }

    /// Somebody who hides a number by scribbling over it makes thousands of points.
    void aLongStrokeIsPaintedAsFastAsAShortOne()
    {
        Stage stage;
        EditorHand hand(stage);
        hand.openTool(ImageEditing::Paint);
        QTest::mousePress(&stage.window(), Qt::LeftButton, {}, hand.onScreen({ 0.5, 0.5 }));
        for (int i = 0; i < 4000; ++i) {
            QTest::mouseMove(&stage.window(),
                hand.onScreen({ 0.5 + 0.4 * std::sin(i / 37.0), 0.5 + 0.3 * std::sin(i / 8.0) }));
        }
        QImage screen(stage.window().size(), QImage::Format_ARGB32_Premultiplied);
        screen.fill(Qt::transparent);
        QPainter painter(&screen);
        const WorkClock clock;
        qobject_cast<image_editor::Canvas*>(hand.canvas())->paint(&painter);
        const qreal worked = clock.milliseconds();
        QVERIFY2(worked < 16, qPrintable(QString::number(worked)));
        const auto place = hand.onScreen({ 0.5, 0.5 }) - hand.canvas()->mapToScene({}).toPoint();
        QCOMPARE(screen.pixelColor(place), QColor("#EF4444"));
    }
};

PALINDORVEX_TEST(ImageEditorTest)
#include "image_editor_test.moc"
