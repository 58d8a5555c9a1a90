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
    setFlag(ItemHasContents);
    connect(this, &GradientBox::changed, this, &QQuickItem::update);
}

void GradientBox::geometryChange(const QRectF& now, const QRectF& before)
{
    QQuickItem::geometryChange(now, before);
    update();
}

QColor GradientBox::colorAt(qreal progress) const { return mixed(m_from, m_to, progress); }

QSGNode* GradientBox::updatePaintNode(QSGNode* old, UpdatePaintNodeData*)
{
    if (width() <= 0 || height() <= 0) {
        delete old;
        return nullptr;
    }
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
    auto* node = old ? static_cast<ShapeNode*>(old) : new ShapeNode;
    node->show(triangles);
    return node;
}

}
