#include "features/rooms/bubble/bubble_ground.h"

#include <array>
#include <numbers>

namespace palindorvex::rooms {

namespace {

constexpr qreal round = 18;
constexpr qreal tight = 5;
/// The radius of a square corner: the soft edge needs half a pixel to turn around it.
constexpr qreal square = 0.5;
constexpr int stepsOfCorner = 8;

struct EdgePoint {
    QPointF place;
    QPointF normal;

    QPointF at(qreal distance) const { return place + distance * normal; }
};

/// The points along the edge, clockwise. Both they and the radii begin at the upper right corner.
std::vector<EdgePoint> outline(QSizeF size, const std::array<qreal, 4>& radii)
{
    const std::array<QPointF, 4> corners { QPointF(size.width(), 0),
        QPointF(size.width(), size.height()), QPointF(0, size.height()), QPointF(0, 0) };
    const std::array<QPointF, 4> inwards { QPointF(-1, 1), { -1, -1 }, { 1, -1 }, { 1, 1 } };
    std::vector<EdgePoint> outline;
    for (std::size_t corner = 0; corner < 4; ++corner) {
        const qreal radius = std::min({ radii[corner], size.width() / 2, size.height() / 2 });
        const auto centre = corners[corner] + radius * inwards[corner];
        for (int step = 0; step <= stepsOfCorner; ++step) {
            const qreal angle
                = std::numbers::pi / 2 * (qreal(corner) - 1 + qreal(step) / stepsOfCorner);
            const QPointF normal(std::cos(angle), std::sin(angle));
            outline.push_back({ centre + radius * normal, normal });
        }
    }
    return outline;
}

/// Adds a strip along the edge, between two distances from it, that
/// fades from one opacity to the other.
void addStrip(Triangles& triangles, const std::vector<EdgePoint>& edge, const QColor& color,
    std::pair<qreal, qreal> distances, std::pair<qreal, qreal> opacities)
{
    for (std::size_t i = 0; i < edge.size(); ++i) {
        const auto& from = edge[i];
        const auto& to = edge[(i + 1) % edge.size()];
        addCorner(triangles, from.at(distances.first), color, opacities.first);
        addCorner(triangles, to.at(distances.first), color, opacities.first);
        addCorner(triangles, from.at(distances.second), color, opacities.second);
        addCorner(triangles, to.at(distances.first), color, opacities.first);
        addCorner(triangles, to.at(distances.second), color, opacities.second);
        addCorner(triangles, from.at(distances.second), color, opacities.second);
    }
}

void addFill(
    Triangles& triangles, const std::vector<EdgePoint>& edge, QPointF centre, const QColor& color)
{
    for (std::size_t i = 0; i < edge.size(); ++i) {
        addCorner(triangles, centre, color);
        addCorner(triangles, edge[i].at(-0.5), color);
        addCorner(triangles, edge[(i + 1) % edge.size()].at(-0.5), color);
    }
    addStrip(triangles, edge, color, { -0.5, 0.5 }, { 1, 0 });
}

}

BubbleGround::BubbleGround() { connect(this, &BubbleGround::changed, this, &QQuickItem::update); }

Triangles BubbleGround::draw() const
{
    const qreal top = m_isTopTight ? tight : round;
    const qreal bottom = m_isHead ? square : m_isBottomTight ? tight : round;
    const qreal other = m_isHead ? square : round;
    const auto edge = m_isMirrored ? outline(size(), { top, bottom, other, round })
                                   : outline(size(), { round, other, bottom, top });
    Triangles triangles;
    addFill(triangles, edge, QPointF(width() / 2, height() / 2), m_color);
    addStrip(triangles, edge, m_line, { -1.3, -0.4 }, { 0, 1 });
    addStrip(triangles, edge, m_line, { -0.4, 0.5 }, { 1, 0 });
    return triangles;
}

}
