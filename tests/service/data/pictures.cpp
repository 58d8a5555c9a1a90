#include "service/data/pictures.h"

#include <QBuffer>
#include <QImage>
#include <QPainter>

#include <random>

namespace palindorvex::service {

namespace {

constexpr QRgb covers[] = { 0xff264653, 0xff2a9d8f, 0xffe9c46a, 0xfff4a261, 0xffe76f51, 0xff6d597a,
    0xffb56576, 0xff355070, 0xff588157, 0xffbc4749 };

/// Random numbers that are the same on every machine, which those of the standard library's
/// distributions are not.
class Dice {
public:
    explicit Dice(uint seed)
        : m_engine(seed * 2654435761u + 1)
    {
    }
    int below(int bound) { return int(m_engine() % uint(bound)); }
    QColor cover() { return covers[below(std::size(covers))]; }

private:
    std::mt19937 m_engine;
};

QByteArray png(const QImage& image)
{
    QBuffer buffer;
    buffer.open(QIODevice::WriteOnly);
    image.save(&buffer, "PNG");
    return buffer.data();
}

void drawBook(QPainter& painter, const QRect& book, Dice& dice)
{
    const auto colour = dice.cover();
    painter.fillRect(book, colour);
    const int band = book.height() / 12;
    painter.fillRect(book.x(), book.y() + band * 2, book.width(), band / 2, colour.lighter(150));
    painter.fillRect(book.x(), book.bottom() - band * 3, book.width(), band, colour.darker(130));
}

}

QByteArray avatarPicture(uint seed)
{
    Dice dice(seed);
    QImage image(160, 160, QImage::Format_RGB32);
    QPainter painter(&image);
    painter.setRenderHint(QPainter::Antialiasing);
    const auto colour = dice.cover();
    painter.fillRect(image.rect(), colour);
    painter.setPen(Qt::NoPen);
    painter.setBrush(colour.lighter(135));
    painter.drawEllipse(QPoint(40 + dice.below(80), 40 + dice.below(80)), 52, 52);
    painter.setBrush(QColor(255, 255, 255, 215));
    painter.drawRoundedRect(50, 46, 60, 74, 6, 6);
    painter.setBrush(colour.darker(120));
    painter.drawRect(58, 46, 5, 74);
    painter.end();
    return png(image);
}

QImage shelf(uint seed, int width, int height)
{
    Dice dice(seed);
    QImage image(width, height, QImage::Format_RGB32);
    QPainter painter(&image);
    painter.fillRect(image.rect(), dice.cover().lighter(165));
    const int board = height * 5 / 6;
    for (int x = width / 24; x < width * 23 / 24;) {
        const int thickness = width / 32 + dice.below(width / 24);
        const int tall = height * (45 + dice.below(28)) / 100;
        drawBook(painter, { x, board - tall, thickness, tall }, dice);
        x += thickness + dice.below(4) * width / 300;
    }
    painter.fillRect(0, board, width, height / 28, QColor(0xff7f5539));
    return image;
}

QByteArray photo(uint seed) { return png(shelf(seed, 960, 720)); }

QByteArray linkingCode(uint seed)
{
    constexpr int modules = 33, scale = 8, margin = 4;
    Dice dice(seed);
    QImage image(
        (modules + 2 * margin) * scale, (modules + 2 * margin) * scale, QImage::Format_Grayscale8);
    image.fill(Qt::white);
    QPainter painter(&image);
    painter.scale(scale, scale);
    painter.translate(margin, margin);
    for (int i = 0; i < modules * modules; ++i) {
        if (dice.below(2))
            painter.fillRect(i % modules, i / modules, 1, 1, Qt::black);
    }
    for (const QPoint corner : { QPoint(0, 0), QPoint(modules - 7, 0), QPoint(0, modules - 7) }) {
        painter.fillRect(corner.x() - 1, corner.y() - 1, 9, 9, Qt::white);
        painter.fillRect(corner.x(), corner.y(), 7, 7, Qt::black);
        painter.fillRect(corner.x() + 1, corner.y() + 1, 5, 5, Qt::white);
        painter.fillRect(corner.x() + 2, corner.y() + 2, 3, 3, Qt::black);
    }
    painter.end();
    return png(image);
}

}
