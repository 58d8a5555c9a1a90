#include "core/design/gradient_box.h"

#include "core/design/color_scheme.h"

#include <QGuiApplication>

namespace palindorvex {

GradientBox::GradientBox()
    : GradientBox(1)
{
}

GradientBox::GradientBox(int columns)
    : m_columns(columns)
{
    connect(this, &GradientBox::changed, this, &QQuickItem::update);
}

QColor GradientBox::colorAt(qreal progress) const { return mixed(m_from, m_to, progress); }

Triangles GradientBox::draw() const
{
    const QPointF start(QGuiApplication::isRightToLeft() ? width() : 0, 0);
    const QPointF way = QPointF(width() - start.x(), height()) - start;
    std::vector<qreal> cuts;
    for (int column = 1; column < m_columns; ++column)
        cuts.push_back(width() * column / m_columns);
    const RoundedShape ground(size(), m_radius, std::move(cuts));
    Triangles triangles;
    ground.fill(triangles, [&](QPointF point) {
        return colorAt(QPointF::dotProduct(point - start, way) / QPointF::dotProduct(way, way));
    });
    decorate(triangles, ground);
    return triangles;
}

}
