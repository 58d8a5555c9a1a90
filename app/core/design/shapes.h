#pragma once

#include <QColor>
#include <QList>
#include <QPointF>
#include <QSGGeometry>
#include <QSizeF>

#include <functional>
#include <vector>

// Smooth shapes, drawn straight in the scene graph. They can be what a Rectangle can't, and cost no
// more than one.
namespace palindorvex {

/// Triangles, three corners each, with a colour at every corner.
using Triangles = std::vector<QSGGeometry::ColoredPoint2D>;

void addCorner(Triangles& triangles, QPointF point, const QColor& color, qreal opacity = 1);

/// A line through the points, whose colour runs evenly from one end to the other.
void addLine(Triangles& triangles, const QList<QPointF>& points, qreal width, const QColor& from,
    const QColor& to);
/// A disc whose edge fades out over that distance, half of it on each side.
void addDisc(
    Triangles& triangles, QPointF centre, qreal radius, const QColor& color, qreal fading = 1);

/// A rectangle with round corners at the origin.
class RoundedShape {
public:
    using ColorAt = std::function<QColor(QPointF)>;

    /// `cuts` are the places along x where a gradient turns: colours run evenly only between the
    /// corners of each triangle.
    RoundedShape(QSizeF size, qreal radius, std::vector<qreal> cuts = {});

    void fill(Triangles& triangles, const ColorAt& colorAt) const;
    /// A line around the shape, at a distance from its edge.
    void ring(Triangles& triangles, qreal distance, qreal thickness, const QColor& color) const;
    /// The part of the shape that lies within the circle, and outside of its hole.
    void fillCircle(Triangles& triangles, QPointF centre, qreal radius, const QColor& color,
        qreal hole = 0) const;

private:
    struct EdgePoint {
        QPointF point;
        QPointF normal;
    };
    EdgePoint topAt(qreal x) const;
    EdgePoint bottomAt(qreal x) const;
    std::vector<EdgePoint> outline() const;

    QSizeF m_size;
    qreal m_radius;
    std::vector<qreal> m_columns;
};

}
