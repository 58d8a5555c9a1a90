#include "features/autosend/dashboard/dashed_frame.h"

#include <QPainterPath>

#include <algorithm>

namespace palindorvex::autosend {

DashedFrame::DashedFrame() { connect(this, &DashedFrame::changed, this, &QQuickItem::update); }

Triangles DashedFrame::draw() const
{
    constexpr qreal thickness = 1.3;
    constexpr qreal dash = 5;
    constexpr qreal gap = 4;
    QPainterPath outline;
    outline.addRoundedRect(
        boundingRect().adjusted(thickness / 2, thickness / 2, -thickness / 2, -thickness / 2),
        m_radius, m_radius);
    const qreal length = outline.length();
    const auto pointAt = [&](qreal way) {
        return outline.pointAtPercent(outline.percentAtLength(std::min(way, length)));
    };
    Triangles triangles;
    for (qreal way = 0; way < length; way += dash + gap)
        addLine(triangles, { pointAt(way), pointAt(way + dash / 2), pointAt(way + dash) },
            thickness, m_color, m_color);
    return triangles;
}

}
