#include "image_editor/image_editing.h"

#include "harness/held_threads.h"
#include "harness/stage.h"
#include "harness/test.h"
#include "image_editor/photo.h"

#include <QImageReader>

using namespace palindorvex;

class ImageEditingTest : public QObject {
    Q_OBJECT
private Q_SLOTS:
    void givesTheEditedFile_data()
    {
        QTest::addColumn<QString>("name");
        QTest::addColumn<QByteArray>("format");
        QTest::addColumn<QString>("edited");
        QTest::newRow("jpeg") << "shelf.jpeg" << QByteArray("jpeg") << "shelf.jpg";
        QTest::newRow("png") << "SHELF.PNG" << QByteArray("png") << "SHELF.png";
        QTest::newRow("webp") << "shelf.webp" << QByteArray("jpeg") << "shelf.jpg";
    }
    void givesTheEditedFile()
    {
        QFETCH(QString, name);
        ImageEditing editing;
        auto result = openImageEditor(editing, fileOf(photo({ 3000, 2250 }), "WEBP"), name);
        QTRY_COMPARE(editing.phase(), ImageEditing::Editing);
        editing.openTool(ImageEditing::Filter);
        editing.setFilter(int(ImageEditing::filters().indexOf("Mono")));
        editing.finishTool();
        editing.finish();
        const auto image = await(std::move(result));
        QVERIFY(image);
        QTEST(image->name, "edited");
        QBuffer buffer;
        buffer.setData(image->bytes);
        QImageReader reader(&buffer);
        QTEST(reader.format(), "format");
        QCOMPARE(reader.size(), QSize(2560, 1920));
        QVERIFY(QColor(reader.read().pixel(1280, 1400)).saturation() < 6);
    }

    void givesNothingWithoutAChange_data()
    {
        QTest::addColumn<std::function<void(ImageEditing&)>>("edit");
        const auto blur = [](ImageEditing& editing) {
            editing.openTool(ImageEditing::Blur);
            editing.setBlur(50);
            editing.keep();
            editing.finishTool();
        };
        const auto row = [](const char* name, std::function<void(ImageEditing&)> edit) {
            QTest::newRow(name) << edit;
        };
        row("untouched", [](ImageEditing& editing) { editing.finish(); });
        row("undone", [blur](ImageEditing& editing) {
            blur(editing);
            editing.undo();
            editing.finish();
        });
        row("left", [](ImageEditing& editing) { editing.leave(); });
        row("thrown away", [blur](ImageEditing& editing) {
            blur(editing);
            editing.leave();
            QVERIFY(editing.isAsking());
            editing.discard();
        });
    }
    void givesNothingWithoutAChange()
    {
        QFETCH(std::function<void(ImageEditing&)>, edit);
        ImageEditing editing;
        auto result = openImageEditor(editing, fileOf(photo({ 400, 300 }), "JPG"), "shelf.jpg");
        QTRY_COMPARE(editing.phase(), ImageEditing::Editing);
        edit(editing);
        QVERIFY(!await(std::move(result)));
        QCOMPARE(editing.phase(), ImageEditing::Closed);
    }

    /// What the user has confirmed isn't lost when they press Escape once more.
    void theResultCanNotBeLeft()
    {
        ImageEditing editing;
        auto result = openImageEditor(editing, fileOf(photo({ 400, 300 }), "JPG"), "shelf.jpg");
        QTRY_COMPARE(editing.phase(), ImageEditing::Editing);
        editing.openTool(ImageEditing::Filter);
        editing.setFilter(2);
        editing.finishTool();
        {
            const HeldThreads painting;
            editing.finish();
            QCOMPARE(editing.phase(), ImageEditing::Saving);
            editing.leave();
        }
        QVERIFY(await(std::move(result)));
    }

    void theWaitEndsWithTheEditor()
    {
        auto editing = std::make_unique<ImageEditing>();
        auto result = openImageEditor(*editing, fileOf(photo({ 400, 300 }), "JPG"), "shelf.jpg");
        editing.reset();
        QVERIFY(!await(std::move(result)));
    }

    void aToolIsOneStep()
    {
        ImageEditing editing;
        editing.open(fileOf(photo({ 400, 300 }), "JPG"), "shelf.jpg");
        QTRY_COMPARE(editing.phase(), ImageEditing::Editing);
        editing.openTool(ImageEditing::Tune);
        for (const int value : { 20, 40 }) {
            editing.tune(0, value);
            editing.keep();
        }
        editing.undo();
        QCOMPARE(editing.tunings()[0], 20);
        editing.redo();
        editing.finishTool();
        QCOMPARE(editing.tunings()[0], 40);
        editing.undo();
        QCOMPARE(editing.tunings()[0], 0);
        QVERIFY(!editing.canUndo() && editing.canRedo());
    }

    void showsTheFiltersOnWhatIsLeftOfThePicture_data()
    {
        QTest::addColumn<image_editor::Crop>("crop");
        const QRectF books(1300, 1050, 900, 700);
        const auto row
            = [](const char* name, const image_editor::Crop& crop) { QTest::newRow(name) << crop; };
        row("untouched", {});
        row("turned", { .quarterTurns = 3 });
        row("turned and flipped", { .quarterTurns = 1, .isFlipped = true });
        row("cropped", { .area = books });
        row("all of it", { .quarterTurns = 2, .isFlipped = true, .area = books });
    }
    void showsTheFiltersOnWhatIsLeftOfThePicture()
    {
        QFETCH(image_editor::Crop, crop);
        ImageEditing editing;
        editing.open(fileOf(photo({ 4000, 3000 }), "JPG"), "shelf.jpg");
        QTRY_COMPARE(editing.phase(), ImageEditing::Editing);
        editing.change({ .crop = crop });
        editing.openTool(ImageEditing::Filter);
        const auto sample = editing.filterSample(0);
        QCOMPARE(sample.width(), sample.height());

        const auto whole
            = image_editor::Renderer(photo({ 4000, 3000 })).render(editing.edit(), { 800, 800 });
        const int side = std::min(whole.width(), whole.height());
        const QPoint corner((whole.width() - side) / 2, (whole.height() - side) / 2);
        for (const auto place : { QPointF(0.12, 0.2), { 0.5, 0.5 }, { 0.85, 0.3 }, { 0.3, 0.9 } }) {
            const auto seen = sample.pixelColor((place * sample.width()).toPoint());
            const auto wanted = whole.pixelColor(corner + (place * side).toPoint());
            const int difference = std::abs(seen.red() - wanted.red())
                + std::abs(seen.green() - wanted.green()) + std::abs(seen.blue() - wanted.blue());
            QVERIFY2(difference < 40, qPrintable(seen.name() + " for " + wanted.name()));
        }
    }

    void aFileThatIsNoPictureIsSaid()
    {
        ImageEditing editing;
        auto result = openImageEditor(editing, "%PDF-1.7", "scan.png");
        QTRY_COMPARE(editing.phase(), ImageEditing::Unreadable);
        editing.leave();
        QVERIFY(!await(std::move(result)));
    }
};

PALINDORVEX_TEST(ImageEditingTest)
#include "image_editing_test.moc"
