#include "core/design/gradient_box.h"

#include "core/design/color_scheme.h"
#include "core/design/shapes.h"

#include <QGuiApplication>

namespace palindorvex {

GradientBox::GradientBox()
{
    setFlag(ItemHasContents);
    connect(this, &GradientBox::changed, this, &QQuickItem::update);
}

void GradientBox::geometryChange(const QRectF& now, const QRectF& before)
{
    QQuickItem::geometryChange(now, before);
    update();
}

QSGNode* GradientBox::updatePaintNode(QSGNode* old, UpdatePaintNodeData*)
{
    if (width() <= 0 || height() <= 0) {
        delete old;
        return nullptr;
    }
    const QPointF start(QGuiApplication::isRightToLeft() ? width() : 0, 0);
    const QPointF way = QPointF(width() - start.x(), height()) - start;
    const auto colorAt = [&](QPointF point) {
        const qreal progress
            = QPointF::dotProduct(point - start, way) / QPointF::dotProduct(way, way);
        return mixed(m_from, m_to, progress);
    };
    Triangles triangles;
    RoundedShape(size(), m_radius).fill(triangles, colorAt);
    auto* node = old ? static_cast<ShapeNode*>(old) : new ShapeNode;
    node->show(triangles);
    return node;
}

}
