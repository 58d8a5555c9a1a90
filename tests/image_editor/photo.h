#pragma once

#include <QBuffer>
#include <QImage>
#include <QPainter>

namespace palindorvex {

/// A photo of a shelf with three books under an evening sky; the red book stands in the middle.
inline QImage photo(QSize size = { 4000, 3000 })
{
    QImage image(size, QImage::Format_RGB32);
    QPainter painter(&image);
    painter.setRenderHint(QPainter::Antialiasing);
    painter.scale(size.width() / 400.0, size.height() / 300.0);
    QLinearGradient sky(0, 0, 0, 220);
    sky.setColorAt(0, "#2E4A7D");
    sky.setColorAt(0.6, "#E8946A");
    sky.setColorAt(1, "#F7D9A8");
    painter.fillRect(0, 0, 400, 300, sky);
    painter.setPen(Qt::NoPen);
    painter.setBrush(QColor("#FFF3D6"));
    painter.drawEllipse(QPointF(310, 90), 26, 26);
    painter.setBrush(QColor("#5C6F52"));
    painter.drawPolygon(QPolygonF { { 0, 190 }, { 90, 130 }, { 190, 200 }, { 300, 150 },
        { 400, 205 }, { 400, 300 }, { 0, 300 } });
    painter.fillRect(0, 250, 400, 50, QColor("#6B4A34"));
    painter.fillRect(110, 130, 50, 120, QColor("#1F7A6E"));
    painter.fillRect(165, 110, 70, 140, QColor("#D62839"));
    painter.fillRect(240, 140, 46, 110, QColor("#F2C14E"));
    painter.fillRect(180, 130, 40, 6, QColor("#F5EBDD"));
    painter.fillRect(180, 142, 28, 4, QColor("#F5EBDD"));
    return image;
}

inline QByteArray fileOf(const QImage& image, const char* format)
{
    QByteArray bytes;
    QBuffer buffer(&bytes);
    buffer.open(QBuffer::WriteOnly);
    image.save(&buffer, format, 95);
    return bytes;
}

}
