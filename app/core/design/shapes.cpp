#include "core/design/shapes.h"

#include "core/design/color_scheme.h"

#include <algorithm>
#include <array>
#include <cmath>

namespace palindorvex {

namespace {

constexpr qreal halfPixel = 0.5;

void addQuad(Triangles& triangles, const QSGGeometry::ColoredPoint2D& a,
    const QSGGeometry::ColoredPoint2D& b, const QSGGeometry::ColoredPoint2D& c,
    const QSGGeometry::ColoredPoint2D& d)
{
    triangles.insert(triangles.end(), { a, b, c, a, c, d });
}

QSGGeometry::ColoredPoint2D corner(QPointF point, const QColor& color, qreal opacity = 1)
{
    // The scene graph wants colours multiplied by their alpha.
    const qreal alpha = color.alphaF() * opacity;
    QSGGeometry::ColoredPoint2D corner;
    corner.set(float(point.x()), float(point.y()), uchar(color.red() * alpha),
        uchar(color.green() * alpha), uchar(color.blue() * alpha), uchar(255 * alpha));
    return corner;
}

/// The direction across the line at one of its points. The pieces on both sides share it, and so
/// meet without a gap.
QPointF acrossAt(const QList<QPointF>& points, qsizetype place)
{
    const auto before = points[std::max<qsizetype>(place - 1, 0)];
    const auto after = points[std::min(place + 1, points.size() - 1)];
    const auto way = after - before;
    const qreal length = std::max(std::hypot(way.x(), way.y()), 1e-6);
    return { -way.y() / length, way.x() / length };
}

}

void addCorner(Triangles& triangles, QPointF point, const QColor& color, qreal opacity)
{
    triangles.push_back(corner(point, color, opacity));
}

void addLine(Triangles& triangles, const QList<QPointF>& points, qreal width, const QColor& from,
    const QColor& to)
{
    const qreal edge = width / 2;
    const struct {
        qreal distance;
        qreal opacity;
    } bands[] = { { -edge - halfPixel, 0 }, { -edge + halfPixel, 1 }, { edge - halfPixel, 1 },
        { edge + halfPixel, 0 } };
    const auto at = [&](qsizetype place, int band) {
        const auto color = mixed(from, to, qreal(place) / qreal(points.size() - 1));
        return corner(points[place] + acrossAt(points, place) * bands[band].distance, color,
            bands[band].opacity);
    };
    for (qsizetype place = 1; place < points.size(); ++place) {
        for (int band = 1; band < 4; ++band)
            addQuad(triangles, at(place - 1, band - 1), at(place, band - 1), at(place, band),
                at(place - 1, band));
    }
}

void addDisc(Triangles& triangles, QPointF centre, qreal radius, const QColor& color, qreal fading)
{
    constexpr int steps = 24;
    const auto at = [&](int step, qreal distance, qreal opacity) {
        const qreal angle = 2 * M_PI * step / steps;
        return corner(
            centre + QPointF(std::cos(angle), std::sin(angle)) * distance, color, opacity);
    };
    const qreal inner = std::max(0.0, radius - fading / 2);
    const qreal outer = radius + fading / 2;
    for (int step = 1; step <= steps; ++step) {
        triangles.insert(
            triangles.end(), { corner(centre, color), at(step - 1, inner, 1), at(step, inner, 1) });
        addQuad(triangles, at(step - 1, inner, 1), at(step - 1, outer, 0), at(step, outer, 0),
            at(step, inner, 1));
    }
}

RoundedShape::RoundedShape(QSizeF size, qreal radius, std::vector<qreal> cuts)
    : m_size(size)
    , m_radius(std::clamp(radius, 0.0, std::min(size.width(), size.height()) / 2))
    , m_columns(std::move(cuts))
{
    const int steps = m_radius < 1 ? 1 : std::clamp(int(m_radius), 4, 16);
    for (int step = 0; step <= steps; ++step) {
        const qreal x = m_radius * (1 - std::cos(step * M_PI_2 / steps));
        m_columns.push_back(x);
        m_columns.push_back(size.width() - x);
    }
    std::erase_if(m_columns, [size](qreal x) { return x < 0 || x > size.width(); });
    std::sort(m_columns.begin(), m_columns.end());
}

RoundedShape::EdgePoint RoundedShape::topAt(qreal x) const
{
    const qreal fromSide = std::min(x, m_size.width() - x);
    if (fromSide >= m_radius)
        return { { x, 0 }, { 0, -1 } };
    const qreal cosine = 1 - fromSide / m_radius;
    const qreal sine = std::sqrt(1 - cosine * cosine);
    const bool onLeft = x < m_size.width() / 2;
    return { { x, m_radius * (1 - sine) }, { onLeft ? -cosine : cosine, -sine } };
}

RoundedShape::EdgePoint RoundedShape::bottomAt(qreal x) const
{
    const auto top = topAt(x);
    return { { x, m_size.height() - top.point.y() }, { top.normal.x(), -top.normal.y() } };
}

std::vector<RoundedShape::EdgePoint> RoundedShape::outline() const
{
    std::vector<EdgePoint> outline;
    for (const qreal x : m_columns)
        outline.push_back(topAt(x));
    for (auto x = m_columns.rbegin(); x != m_columns.rend(); ++x)
        outline.push_back(bottomAt(*x));
    outline.push_back(outline.front());
    return outline;
}

void RoundedShape::fill(Triangles& triangles, const ColorAt& colorAt) const
{
    const auto inner = [&](const EdgePoint& edge) {
        return corner(edge.point - edge.normal * halfPixel, colorAt(edge.point));
    };
    const auto outer = [&](const EdgePoint& edge) {
        return corner(edge.point + edge.normal * halfPixel, colorAt(edge.point), 0);
    };
    for (size_t i = 1; i < m_columns.size(); ++i) {
        const qreal from = m_columns[i - 1];
        const qreal to = m_columns[i];
        addQuad(triangles, inner(topAt(from)), inner(topAt(to)), inner(bottomAt(to)),
            inner(bottomAt(from)));
    }
    const auto edges = outline();
    for (size_t i = 1; i < edges.size(); ++i)
        addQuad(
            triangles, inner(edges[i - 1]), outer(edges[i - 1]), outer(edges[i]), inner(edges[i]));
}

void RoundedShape::ring(
    Triangles& triangles, qreal distance, qreal thickness, const QColor& color) const
{
    const struct {
        qreal distance;
        qreal opacity;
    } lines[] = { { distance - halfPixel, 0 }, { distance + halfPixel, 1 },
        { distance + thickness - halfPixel, 1 }, { distance + thickness + halfPixel, 0 } };
    const auto edges = outline();
    const auto at = [&](const EdgePoint& edge, int line) {
        return corner(edge.point + edge.normal * lines[line].distance, color, lines[line].opacity);
    };
    for (size_t i = 1; i < edges.size(); ++i) {
        for (int line = 1; line < 4; ++line)
            addQuad(triangles, at(edges[i - 1], line - 1), at(edges[i - 1], line),
                at(edges[i], line), at(edges[i], line - 1));
    }
}

void RoundedShape::fillCircle(
    Triangles& triangles, QPointF centre, qreal radius, const QColor& color, qreal hole) const
{
    const qreal start = std::max(0.0, centre.x() - radius);
    const qreal end = std::min(m_size.width(), centre.x() + radius);
    std::vector<qreal> columns;
    std::copy_if(m_columns.begin(), m_columns.end(), std::back_inserter(columns),
        [=](qreal x) { return x > start && x < end; });
    constexpr int steps = 32;
    for (int step = 0; step <= steps; ++step)
        columns.push_back(start + (end - start) * step / steps);
    std::sort(columns.begin(), columns.end());

    const auto half = [&](qreal x, qreal of) {
        const qreal across = x - centre.x();
        return std::sqrt(std::max(0.0, of * of - across * across));
    };
    // Four points from top to bottom at x: the circle's upper edge, the hole's upper and lower
    // edge, and the circle's lower edge.
    const auto cut = [&](qreal x) {
        const qreal top = topAt(x).point.y();
        const qreal bottom = bottomAt(x).point.y();
        const auto at = [&](qreal y) { return QPointF(x, std::clamp(y, top, bottom)); };
        return std::array { at(centre.y() - half(x, radius)), at(centre.y() - half(x, hole)),
            at(centre.y() + half(x, hole)), at(centre.y() + half(x, radius)) };
    };
    for (size_t i = 1; i < columns.size(); ++i) {
        const auto from = cut(columns[i - 1]);
        const auto to = cut(columns[i]);
        for (const size_t part : { 0, 2 })
            addQuad(triangles, corner(from[part], color), corner(to[part], color),
                corner(to[part + 1], color), corner(from[part + 1], color));
    }
}

}
