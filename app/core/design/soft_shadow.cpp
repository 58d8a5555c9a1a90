#include "core/design/soft_shadow.h"

#include <QImage>
#include <QQuickWindow>
#include <QSGNinePatchNode>

#include <algorithm>
#include <cmath>
#include <vector>

namespace palindorvex {

namespace {

qreal sigma(qreal blur) { return blur * 0.57735 + 0.5; }

/// How much of the shadow lies over each pixel of one direction: a box seen through a soft lens.
std::vector<qreal> profile(int box, int margin, qreal sigma)
{
    std::vector<qreal> profile;
    const qreal scale = 1 / (sigma * M_SQRT2);
    for (int pixel = 0; pixel < box + 2 * margin; ++pixel) {
        const qreal from = pixel + 0.5 - margin;
        profile.push_back((std::erf(from * scale) - std::erf((from - box) * scale)) / 2);
    }
    return profile;
}

QImage paint(QSize box, int margin, qreal sigma, const QColor& color)
{
    const auto across = profile(box.width(), margin, sigma);
    const auto down = profile(box.height(), margin, sigma);
    QImage image(int(across.size()), int(down.size()), QImage::Format_ARGB32_Premultiplied);
    for (int y = 0; y < image.height(); ++y) {
        auto* line = reinterpret_cast<QRgb*>(image.scanLine(y));
        for (int x = 0; x < image.width(); ++x) {
            const int alpha = qRound(color.alpha() * across[x] * down[y]);
            line[x] = qPremultiply(qRgba(color.red(), color.green(), color.blue(), alpha));
        }
    }
    return image;
}

}

SoftShadow::SoftShadow()
{
    setFlag(ItemHasContents);
    connect(this, &SoftShadow::changed, this, [this] {
        m_needsTexture = true;
        update();
    });
}

void SoftShadow::geometryChange(const QRectF& now, const QRectF& before)
{
    QQuickItem::geometryChange(now, before);
    m_needsTexture = true;
    update();
}

QSGNode* SoftShadow::updatePaintNode(QSGNode* old, UpdatePaintNodeData*)
{
    if (width() < 1 || height() < 1 || m_color.alpha() == 0) {
        delete old;
        return nullptr;
    }
    auto* node = old ? static_cast<QSGNinePatchNode*>(old) : window()->createNinePatchNode();
    const int margin = int(std::ceil(2.5 * sigma(m_blur)));
    if (m_needsTexture || !old) {
        // The middle of a large box is stretched; a small one is painted as it is.
        const int largest = 2 * margin + 1;
        const QSize box(std::min(int(width()), largest), std::min(int(height()), largest));
        const QImage image = paint(box, margin, sigma(m_blur), m_color);
        node->setTexture(window()->createTextureFromImage(image));
        const qreal side = (image.width() - 1) / 2;
        const qreal top = (image.height() - 1) / 2;
        node->setPadding(side, top, side, top);
        node->setDevicePixelRatio(1);
        m_needsTexture = false;
    }
    node->setBounds(
        boundingRect().adjusted(-margin, -margin, margin, margin).translated(0, m_offset));
    node->update();
    return node;
}

}
