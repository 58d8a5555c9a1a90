#include "image_editor/image_file.h"

#include "core/system/pictures.h"
#include "harness/test.h"
#include "image_editor/photo.h"

#include <QQmlEngine>

using namespace palindorvex;
using namespace palindorvex::image_editor;

class ImageFileTest : public QObject {
    Q_OBJECT
private Q_SLOTS:
    void knowsItsFilesByTheirNames_data()
    {
        QTest::addColumn<QString>("name");
        QTest::addColumn<bool>("canEdit");
        QTest::addColumn<QString>("edited");
        QTest::newRow("capitals") << "SHELF.JPG" << true << "SHELF.jpg";
        QTest::newRow("two dots") << "shelf.v2.PNG" << true << "shelf.v2.png";
        QTest::newRow("jpeg") << "shelf.jpeg" << true << "shelf.jpg";
        QTest::newRow("webp") << "shelf.webp" << true << "shelf.jpg";
        QTest::newRow("no dot") << "png" << true << "png.jpg";
        QTest::newRow("pdf") << "shelf.pdf" << false << "shelf.jpg";
        QTest::newRow("gif") << "shelf.gif" << false << "shelf.jpg";
        QTest::newRow("empty") << "" << false << ".jpg";
        QTest::newRow("absent") << QString() << false << ".jpg";
    }
    void knowsItsFilesByTheirNames()
    {
        QFETCH(QString, name);
        QTEST(canEditImage(name), "canEdit");
        QTEST(editedName(name), "edited");
    }

    void keepsTransparencyInPngOnly()
    {
        QImage picture(64, 48, QImage::Format_ARGB32_Premultiplied);
        picture.fill(Qt::transparent);
        QPainter(&picture).fillRect(0, 0, 32, 48, QColor("#1F7A6E"));

        const auto png = QImage::fromData(writePicture(picture, true), "PNG");
        QCOMPARE(png.pixelColor(48, 24).alpha(), 0);
        QCOMPARE(png.pixelColor(16, 24), QColor("#1F7A6E"));

        const auto jpeg = QImage::fromData(writePicture(picture, false), "JPG");
        QVERIFY(qGray(jpeg.pixel(48, 24)) > 250);
    }

    /// Red letters on a blue ground stay sharp: the colours aren't halved.
    void writesJpegColoursAtFullSharpness()
    {
        const auto bytes = writePicture(photo({ 64, 48 }), false);
        // The frame's header: length, depth, height, width, three components with id and sampling.
        const auto frame = bytes.indexOf("\xFF\xC0");
        QVERIFY(frame > 0);
        for (const int component : { 0, 1, 2 })
            QCOMPARE(int(bytes[frame + 11 + 3 * component]), 0x11);
    }

    /// A phone held upright stores its picture lying on its side, with a note to turn it.
    void turnsAPictureUpright()
    {
        QImage lying(40, 20, QImage::Format_RGB32);
        lying.fill(Qt::white);
        QPainter(&lying).fillRect(0, 0, 10, 20, QColor("#D62839"));
        auto bytes = fileOf(lying, "JPG");
        bytes.insert(2,
            QByteArray::fromHex("FFE1002245786966000049492A00080000000100120103000100000006000000"
                                "00000000"));
        const auto upright = readPicture(bytes);
        QCOMPARE(upright.size(), QSize(20, 40));
        QVERIFY(upright.pixelColor(10, 3).green() < 90);
    }

    void opensAPhotoOfFiftyMegapixels()
    {
        QQmlEngine engine;
        Pictures::serve(engine);
        QImage photo(8160, 6120, QImage::Format_RGB32);
        photo.fill("#D62839");
        const auto opened = readPicture(fileOf(photo, "JPG"));
        QVERIFY(opened.width() > 7900);
    }
};

PALINDORVEX_TEST(ImageFileTest)
#include "image_file_test.moc"
