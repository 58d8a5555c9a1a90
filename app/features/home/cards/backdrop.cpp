#include "features/home/cards/backdrop.h"

#include "core/design/color_scheme.h"
#include "core/design/shapes.h"

#include <QGuiApplication>

namespace palindorvex::home {

Backdrop::Backdrop()
{
    setFlag(ItemHasContents);
    connect(this, &Backdrop::changed, this, &QQuickItem::update);
}

void Backdrop::geometryChange(const QRectF& now, const QRectF& before)
{
    QQuickItem::geometryChange(now, before);
    update();
}

QColor Backdrop::colorAt(qreal progress) const
{
    if (m_colors.size() < 3)
        return mixed(m_colors.first(), m_colors.last(), progress);
    return progress < m_middle ? mixed(m_colors[0], m_colors[1], progress / m_middle)
                               : mixed(m_colors[1], m_colors.last(),
                                   (progress - m_middle) / (1 - m_middle));
}

QSGNode* Backdrop::updatePaintNode(QSGNode* old, UpdatePaintNodeData*)
{
    if (width() <= 0 || height() <= 0 || m_colors.isEmpty()) {
        delete old;
        return nullptr;
    }
    // Seen from the reading start.
    const auto placeOf = [this](QPointF point) {
        return QGuiApplication::isRightToLeft() ? QPointF(width() - point.x(), point.y()) : point;
    };
    // Colours turn between the corners: with so many columns nobody sees where.
    constexpr int columns = 32;
    std::vector<qreal> cuts;
    for (int column = 1; column < columns; ++column)
        cuts.push_back(width() * column / columns);
    const QPointF way(width(), height());
    const RoundedShape ground(size(), m_radius, std::move(cuts));
    Triangles triangles;
    ground.fill(triangles, [&](QPointF point) {
        return colorAt(QPointF::dotProduct(placeOf(point), way) / QPointF::dotProduct(way, way));
    });
    if (m_hasRings) {
        constexpr qreal stroke = 18;
        const QColor ring(255, 255, 255, 30);
        ground.fillCircle(triangles, placeOf({ width() - 40, 30 }), 90, ring, 90 - stroke);
        ground.fillCircle(
            triangles, placeOf({ width() - 100, height() + 10 }), 60, ring, 60 - stroke);
    }
    auto* node = old ? static_cast<ShapeNode*>(old) : new ShapeNode;
    node->show(triangles);
    return node;
}

}
