#include "image_editor/renderer.h"

#include "harness/test.h"
#include "image_editor/adjustments.h"
#include "image_editor/layer_painter.h"
#include "image_editor/photo.h"

using namespace palindorvex;
using namespace palindorvex::image_editor;

namespace {

constexpr QSize limit { 2560, 2560 };
const QColor red("#D62839"), teal("#1F7A6E"), yellow("#F2C14E");

bool isLike(const QColor& color, const QColor& other, int distance = 12)
{
    return std::abs(color.red() - other.red()) <= distance
        && std::abs(color.green() - other.green()) <= distance
        && std::abs(color.blue() - other.blue()) <= distance;
}

/// The colour at a place of the picture, both numbers from 0 to 1.
QColor at(const QImage& image, qreal x, qreal y)
{
    return image.pixelColor(int(x * image.width()), int(y * image.height()));
}

Layer drawn(Drawing::Shape shape, QPolygonF points, qreal width = 80)
{
    return { Drawing { .shape = shape, .points = points, .color = Qt::white, .width = width }, {} };
}

qreal meanDifference(const QImage& a, const QImage& b)
{
    qreal sum = 0;
    for (int y = 0; y < a.height(); ++y) {
        for (int x = 0; x < a.width(); ++x)
            sum += std::abs(qGray(a.pixel(x, y)) - qGray(b.pixel(x, y)));
    }
    return sum / a.width() / a.height();
}

}

class RendererTest : public QObject {
    Q_OBJECT
private Q_SLOTS:
    void keepsWithinTheLimit()
    {
        Renderer renderer(photo());
        QCOMPARE(renderer.render({}, limit).size(), QSize(2560, 1920));
        Edit small;
        small.crop.area = { 1000, 1000, 900, 600 };
        QCOMPARE(renderer.render(small, limit).size(), QSize(900, 600));
    }

    void cropsTurnsAndFlips()
    {
        Renderer renderer(photo());
        Edit edit;
        edit.crop.area = { 1100, 1450, 1760, 1000 }; // the three books
        auto books = renderer.render(edit, limit);
        QVERIFY(isLike(at(books, 0.1, 0.5), teal) && isLike(at(books, 0.9, 0.5), yellow));

        edit.crop.flip();
        books = renderer.render(edit, limit);
        QVERIFY(isLike(at(books, 0.1, 0.5), yellow) && isLike(at(books, 0.9, 0.5), teal));

        // The picture turns as it is seen now: what was at the right comes to the top.
        edit.crop.turnLeft();
        books = renderer.render(edit, limit);
        QCOMPARE(books.size(), QSize(1000, 1760));
        QVERIFY(isLike(at(books, 0.5, 0.1), teal) && isLike(at(books, 0.5, 0.9), yellow));

        for (int i = 0; i < 3; ++i)
            edit.crop.turnLeft();
        edit.crop.flip();
        QCOMPARE(edit.crop.quarterTurns, 0);
        QVERIFY(!edit.crop.isFlipped);
    }

    void layersGoWithThePicture()
    {
        Renderer renderer(photo());
        Edit edit;
        edit.layers = { drawn(Drawing::Line, { { 1650, 2000 }, { 2350, 2000 } }) };
        QVERIFY(isLike(at(renderer.render(edit, limit), 0.5, 2000 / 3000.0), Qt::white));
        edit.crop.area = { 1650, 1500, 700, 1000 };
        edit.crop.turnLeft();
        const auto book = renderer.render(edit, limit);
        QVERIFY(isLike(at(book, 0.5, 0.5), Qt::white));
        QVERIFY(isLike(at(book, 0.2, 0.5), red));
    }

    void theEraserTakesOnlyTheDrawing()
    {
        Renderer renderer(photo());
        Edit edit;
        const auto line = drawn(Drawing::Free, { { 1700, 2000 }, { 2000, 2000 }, { 2300, 2000 } });
        const Erasure wipe { { { 2000, 1900 }, { 2000, 2100 } }, 160 };
        QVERIFY(isTouched(line, wipe));
        edit.layers = { erased(line, wipe) };
        const auto image = renderer.render(edit, limit);
        QVERIFY(isLike(at(image, 0.5, 2 / 3.0), red));
        QVERIFY(isLike(at(image, 0.44, 2 / 3.0), Qt::white));
        QVERIFY(!isHit(edit.layers[0], { 2000, 2000 }, 10));
    }

    /// The result that is sent looks like its preview.
    void previewAndResultAgree_data()
    {
        QTest::addColumn<Edit>("edit");
        Edit edit;
        edit.blur = 40;
        QTest::newRow("blur") << edit;
        edit = {};
        edit.tunings = { 20, 30, -40, 10, 25, -30, 60, 20, 15 };
        QTest::newRow("every tuning") << edit;
        edit = {};
        edit.layers = { drawn(Drawing::Pixelate, { { 1500, 1000 }, { 2600, 2400 } }),
            drawn(Drawing::Blur, { { 200, 1200 }, { 1400, 2900 } }),
            drawn(Drawing::DashedLine, { { 200, 200 }, { 3800, 700 } }),
            drawn(Drawing::Arrow, { { 300, 2800 }, { 2900, 1000 } }),
            drawn(Drawing::Circle, { { 2700, 500 }, { 3500, 1300 } }) };
        QTest::newRow("drawings and covers") << edit;
        edit = {};
        edit.crop.area = { 500, 400, 3000, 2200 };
        edit.layers = { { Writing { .text = "کتاب‌های تازه\nرسید",
                              .color = Qt::white,
                              .hasPlate = true,
                              .lineWidth = 2000 },
            QTransform(3, 0, 0, 3, 2000, 1400) } };
        QTest::newRow("a text") << edit;
    }
    void previewAndResultAgree()
    {
        QFETCH(Edit, edit);
        Renderer renderer(photo());
        const auto preview = renderer.render(edit, { 800, 800 });
        const auto result = renderer.render(edit, limit);
        const auto untouched = renderer.render({ .crop = edit.crop }, { 800, 800 });
        QVERIFY(meanDifference(preview, untouched) > 1);
        QVERIFY(meanDifference(preview,
                    result.scaled(preview.size(), Qt::IgnoreAspectRatio, Qt::SmoothTransformation))
            < 1);
    }

    /// A phone number below a Persian line stays as it was typed.
    void writesEachLineByItself()
    {
        const auto lastLine = [](const QString& first) {
            Edit edit;
            edit.layers = { { Writing { .text = first + "\n0912-345", .lineWidth = 2000 },
                QTransform(3, 0, 0, 3, 2000, 1500) } };
            return Renderer(photo()).render(edit, { 800, 800 }).copy(0, 310, 800, 290);
        };
        QCOMPARE(lastLine("آ"), lastLine("."));
    }

    /// A program that tries out digits below the same cover never finds the right ones.
    void coversHideWhatLiesUnderThem_data()
    {
        QTest::addColumn<Drawing::Shape>("cover");
        QTest::addColumn<int>("count");
        QTest::addColumn<QColor>("ground");
        QTest::newRow("pixelate") << Drawing::Pixelate << 1 << QColor(Qt::white);
        QTest::newRow("blur") << Drawing::Blur << 1 << QColor(Qt::white);
        QTest::newRow("one cover for each digit") << Drawing::Pixelate << 16 << QColor(Qt::white);
        QTest::newRow("a transparent picture") << Drawing::Blur << 1 << QColor(Qt::transparent);
    }
    void coversHideWhatLiesUnderThem()
    {
        QFETCH(Drawing::Shape, cover);
        QFETCH(int, count);
        QFETCH(QColor, ground);
        const auto sent = [&](const QString& number) {
            QImage print(1600, 900, QImage::Format_ARGB32_Premultiplied);
            print.fill(ground);
            QPainter painter(&print);
            QFont font("Dana");
            font.setPixelSize(80);
            painter.setFont(font);
            painter.drawText(QRect(200, 380, 1200, 100), Qt::AlignCenter, number);
            painter.end();
            Edit edit;
            for (int i = 0; i < count; ++i) {
                const qreal width = 1200.0 / count;
                edit.layers.append(
                    drawn(cover, { { 200 + i * width, 380 }, { 200 + (i + 1) * width, 480 } }));
            }
            return Renderer(print).render(edit, limit);
        };
        const auto number = sent("6037997512345678"), other = sent("5022291087654321");
        int difference = 0;
        for (int y = 0; y < number.height(); ++y) {
            for (int x = 0; x < number.width(); ++x)
                difference = std::max(
                    difference, std::abs(qGray(number.pixel(x, y)) - qGray(other.pixel(x, y))));
        }
        QVERIFY2(difference <= 2, qPrintable(QString::number(difference)));
    }

    void filtersAndTuningsChangeTheColours()
    {
        Renderer renderer(photo({ 800, 600 }));
        const auto book
            = [&](const Edit& edit) { return at(renderer.render(edit, limit), 0.5, 0.7); };
        const auto tuned = [&](Tuning tuning, int value) {
            Edit edit;
            edit.tunings[int(tuning)] = value;
            return book(edit);
        };
        const auto mono = book({ .filter = int(filterNames().indexOf("Mono")) });
        QVERIFY(mono.red() == mono.green() && mono.green() == mono.blue());
        QCOMPARE(tuned(Tuning::Saturation, -100).saturation(), 0);
        QVERIFY(tuned(Tuning::Brightness, 50).lightness() > red.lightness());
        QVERIFY(tuned(Tuning::Exposure, -50).lightness() < red.lightness());
        QVERIFY(tuned(Tuning::Temperature, -80).red() < red.red());
        QVERIFY(isLike(tuned(Tuning::Brightness, 0), red, 2));
    }
};

PALINDORVEX_TEST(RendererTest)
#include "renderer_test.moc"
