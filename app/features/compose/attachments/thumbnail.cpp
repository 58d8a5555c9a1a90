#include "features/compose/attachments/thumbnail.h"

#include <QBuffer>
#include <QImageReader>
#include <QPainter>
#include <QPainterPath>
#include <QtConcurrent>

namespace palindorvex::compose {

namespace {

/// The width and height to which pictures are reduced: enough for the largest tile on a fine
/// screen.
constexpr int side = 256;

QImage readSquare(QByteArray bytes)
{
    QBuffer buffer(&bytes);
    QImageReader reader(&buffer);
    reader.setAutoTransform(true);
    if (const auto size = reader.size(); size.width() > side && size.height() > side)
        reader.setScaledSize(size.scaled(side, side, Qt::KeepAspectRatioByExpanding));
    auto picture = reader.read();
    if (picture.isNull())
        return {};
    picture = picture.scaled(side, side, Qt::KeepAspectRatioByExpanding, Qt::SmoothTransformation);
    return picture.copy((picture.width() - side) / 2, (picture.height() - side) / 2, side, side);
}

}

void Thumbnail::setBytes(const QByteArray& bytes)
{
    if (m_bytes == bytes)
        return;
    m_bytes = bytes;
    Q_EMIT changed();
    QtConcurrent::run(readSquare, bytes)
        .then(this, [this, reading = m_readings.take()](const QImage& picture) {
            if (!m_readings.isNewest(reading))
                return;
            m_picture = picture;
            update();
        });
}

void Thumbnail::paint(QPainter* painter)
{
    if (m_picture.isNull())
        return;
    QPainterPath shape;
    shape.addRoundedRect(boundingRect(), m_radius, m_radius);
    painter->setRenderHints(QPainter::Antialiasing | QPainter::SmoothPixmapTransform);
    painter->setPen(Qt::NoPen);
    QBrush brush(m_picture);
    brush.setTransform(QTransform::fromScale(width() / side, height() / side));
    painter->fillPath(shape, brush);
}

}
