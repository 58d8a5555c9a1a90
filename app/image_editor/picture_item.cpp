#include "image_editor/picture_item.h"

#include <QPainter>
#include <QQuickWindow>
#include <QSGImageNode>

namespace palindorvex::image_editor {

namespace {

/// The image on grey and white squares, which show where it is transparent.
QImage onSquares(const QImage& image)
{
    constexpr int square = 12;
    QImage squares(2 * square, 2 * square, QImage::Format_RGB32);
    squares.fill(QColor(0xC9CFDB));
    QPainter dark(&squares);
    dark.fillRect(0, 0, square, square, QColor(0xFFFFFF));
    dark.fillRect(square, square, square, square, QColor(0xFFFFFF));
    dark.end();

    QImage ground(image.size(), QImage::Format_RGB32);
    QPainter painter(&ground);
    painter.fillRect(ground.rect(), QBrush(squares));
    painter.drawImage(0, 0, image);
    return ground;
}

}

PictureItem::PictureItem(QQuickItem* parent)
    : QQuickItem(parent)
{
    setFlag(ItemHasContents);
}

void PictureItem::setImage(const QImage& image)
{
    m_image = image.hasAlphaChannel() ? onSquares(image) : image;
    m_isNew = true;
    update();
}

QSGNode* PictureItem::updatePaintNode(QSGNode* node, UpdatePaintNodeData*)
{
    auto* picture = static_cast<QSGImageNode*>(node);
    if (m_image.isNull()) {
        delete picture;
        return nullptr;
    }
    if (!picture) {
        picture = window()->createImageNode();
        picture->setOwnsTexture(true);
        picture->setFiltering(QSGTexture::Linear);
    }
    if (m_isNew || !picture->texture())
        picture->setTexture(window()->createTextureFromImage(m_image));
    m_isNew = false;
    picture->setRect(boundingRect());
    return picture;
}

}
