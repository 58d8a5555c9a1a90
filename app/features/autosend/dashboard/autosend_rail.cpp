#include "features/autosend/dashboard/autosend_rail.h"

#include <QGuiApplication>

#include <algorithm>

namespace palindorvex::autosend {

namespace {

/// How far from the reading start the line runs: below the middle of the sources' pictures.
constexpr qreal distance = 33;
constexpr qreal bend = 8;

QColor withAlpha(QColor color, int alpha)
{
    color.setAlpha(alpha);
    return color;
}

void addPost(Triangles& triangles, QPointF place, const QColor& color, const QColor& ground)
{
    addDisc(triangles, place, 7, withAlpha(color, 60), 10);
    addDisc(triangles, place, 5, ground);
    addDisc(triangles, place, 3.6, color);
}

}

RailShape::RailShape(AutosendRail::Kind kind, QSizeF size, bool isMirrored)
    : m_kind(kind)
    , m_size(size)
    , m_isMirrored(isMirrored)
{
}

qreal RailShape::x() const { return at(distance, 0).x(); }

qreal RailShape::bottom() const
{
    return m_kind == AutosendRail::End ? m_size.height() / 2 - bend : m_size.height();
}

QList<QPointF> RailShape::branch() const
{
    constexpr int steps = 6;
    const qreal middle = m_size.height() / 2;
    QList<QPointF> points;
    for (int step = 0; step <= steps; ++step) {
        const qreal t = qreal(step) / steps;
        points.append(at(distance + bend * t * t, middle - bend * (1 - t) * (1 - t)));
    }
    points.append(at(m_size.width(), middle));
    return points;
}

QPointF RailShape::postAt(qreal progress) const
{
    const qreal y = progress * m_size.height();
    const qreal middle = m_size.height() / 2;
    if (m_kind != AutosendRail::End || y <= middle)
        return at(distance, std::clamp(y, 0.0, m_size.height()));
    return at(distance + (m_size.width() - distance) * std::min(1.0, y / middle - 1), middle);
}

QPointF RailShape::at(qreal distance, qreal y) const
{
    return { m_isMirrored ? m_size.width() - distance : distance, y };
}

AutosendRail::AutosendRail()
{
    setImplicitWidth(46);
    connect(this, &AutosendRail::changed, this, &QQuickItem::update);
}

Triangles AutosendRail::draw() const
{
    const RailShape shape(m_kind, size(), QGuiApplication::isRightToLeft());
    const QPointF top(shape.x(), 0);
    Triangles triangles;
    addLine(triangles, { top, { shape.x(), shape.bottom() } }, 2, m_track, m_track);
    if (m_kind != Straight) {
        const auto& color = m_isDone ? m_color : m_track;
        addLine(triangles, shape.branch(), m_isDone ? 2.4 : 2, color, color);
    }
    if (const qreal lit = std::min(shape.bottom(), m_fill * height()); lit > 0)
        addLine(triangles, { top, { shape.x(), lit } }, 2.4, m_color, m_color);
    if (m_post >= 0) {
        const auto place = shape.postAt(m_post);
        // The post leaves a trail while it moves down.
        if (place.x() == top.x())
            addLine(
                triangles, { place - QPointF(0, 16), place }, 3, withAlpha(m_color, 0), m_color);
        addPost(triangles, place, m_color, m_ground);
    }
    return triangles;
}

}
