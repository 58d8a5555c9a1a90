#include "features/home/cards/backdrop.h"

#include "core/design/color_scheme.h"

#include <QGuiApplication>

namespace palindorvex::home {

Backdrop::Backdrop()
    : GradientBox(32)
{
}

QColor Backdrop::colorAt(qreal progress) const
{
    if (m_colors.isEmpty())
        return Qt::transparent;
    if (m_colors.size() < 3)
        return mixed(m_colors.first(), m_colors.last(), progress);
    return progress < m_middle
        ? mixed(m_colors[0], m_colors[1], progress / m_middle)
        : mixed(m_colors[1], m_colors.last(), (progress - m_middle) / (1 - m_middle));
}

void Backdrop::decorate(Triangles& triangles, const RoundedShape& ground) const
{
    if (!m_hasRings)
        return;
    const auto ring = [&](qreal fromEnd, qreal y, qreal radius) {
        constexpr qreal stroke = 18;
        const qreal x = QGuiApplication::isRightToLeft() ? fromEnd : width() - fromEnd;
        ground.fillCircle(triangles, { x, y }, radius, QColor(255, 255, 255, 30), radius - stroke);
    };
    ring(40, 30, 90);
    ring(100, height() + 10, 60);
}

}
