#include "features/shell/bar_surface.h"

#include <QPainter>
#include <QPainterPath>

#include <cmath>

namespace palindorvex::shell {

namespace {

constexpr qreal notchRadius = 35;
/// How far the centre of the notch lies below the bar's upper edge.
constexpr qreal notchDepth = 7;
/// The radius of the curve between the upper edge and the notch.
constexpr qreal shoulderRadius = 10;
constexpr int shadowWidth = 12;

void addArc(QPainterPath& path, QPointF centre, qreal radius, QPointF from, QPointF to)
{
    const auto angleOf = [centre](QPointF point) {
        return std::atan2(centre.y() - point.y(), point.x() - centre.x()) * 180 / M_PI;
    };
    const qreal sweep = std::remainder(angleOf(to) - angleOf(from), 360);
    path.arcTo(
        QRectF(centre - QPointF(radius, radius), 2 * QSizeF(radius, radius)), angleOf(from), sweep);
}

/// The bar's upper edge from left to right, with the notch in its middle.
QPainterPath upperEdge(qreal width, qreal top)
{
    const QPointF notch(width / 2, top + notchDepth);
    // Each shoulder is a circle that touches both the edge and the notch.
    const qreal reach = std::sqrt(
        std::pow(notchRadius + shoulderRadius, 2) - std::pow(shoulderRadius - notchDepth, 2));
    const QPointF first(notch.x() - reach, top + shoulderRadius);
    const QPointF second(notch.x() + reach, top + shoulderRadius);
    const auto touch = [notch](QPointF shoulder) {
        return notch + (shoulder - notch) * notchRadius / (notchRadius + shoulderRadius);
    };

    QPainterPath path(QPointF(0, top));
    path.lineTo(first.x(), top);
    addArc(path, first, shoulderRadius, { first.x(), top }, touch(first));
    const QPointF deepest(notch.x(), notch.y() + notchRadius);
    addArc(path, notch, notchRadius, touch(first), deepest);
    addArc(path, notch, notchRadius, deepest, touch(second));
    addArc(path, second, shoulderRadius, touch(second), { second.x(), top });
    path.lineTo(width, top);
    return path;
}

}

BarSurface::BarSurface()
{
    setAntialiasing(true);
    connect(this, &BarSurface::changed, this, [this] { update(); });
}

void BarSurface::paint(QPainter* painter)
{
    const auto edge = upperEdge(width(), m_surfaceTop);
    painter->setBrush(Qt::NoBrush);
    // The shadow falls only above the bar: the page behind the notch stays bright.
    painter->setClipRect(QRectF(0, 0, width(), m_surfaceTop));
    for (int reach = shadowWidth; reach > 0; --reach) {
        painter->setPen(QPen(m_shadow, 2 * reach));
        painter->drawPath(edge);
    }
    painter->setClipping(false);
    auto surface = edge;
    surface.lineTo(width(), height());
    surface.lineTo(0, height());
    painter->fillPath(surface, m_color);
    painter->setPen(QPen(m_outline, 1));
    painter->drawPath(edge);
}

}
