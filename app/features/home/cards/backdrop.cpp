#include "features/home/cards/backdrop.h"

#include <QGuiApplication>
#include <QPainter>
#include <QPainterPath>

namespace palindorvex::home {

Backdrop::Backdrop()
{
    setAntialiasing(true);
    connect(this, &Backdrop::changed, this, [this] { update(); });
}

void Backdrop::paint(QPainter* painter)
{
    if (m_colors.isEmpty())
        return;
    if (QGuiApplication::isRightToLeft()) {
        painter->translate(width(), 0);
        painter->scale(-1, 1);
    }
    QLinearGradient gradient({}, { width(), height() });
    gradient.setColorAt(0, m_colors.first());
    if (m_colors.size() > 2)
        gradient.setColorAt(m_middle, m_colors[1]);
    gradient.setColorAt(1, m_colors.last());
    painter->setPen(Qt::NoPen);
    painter->setBrush(gradient);
    painter->drawRoundedRect(boundingRect(), m_radius, m_radius);
    if (m_hasRings)
        paintRings(*painter);
}

void Backdrop::paintRings(QPainter& painter) const
{
    QPainterPath ground;
    ground.addRoundedRect(boundingRect(), m_radius, m_radius);
    const auto ring = [&](QPointF centre, qreal radius) {
        constexpr qreal stroke = 18;
        QPainterPath ring;
        ring.addEllipse(centre, radius, radius);
        ring.addEllipse(centre, radius - stroke, radius - stroke);
        painter.fillPath(ring.intersected(ground), QColor(255, 255, 255, 30));
    };
    ring({ width() - 40, 30 }, 90);
    ring({ width() - 100, height() + 10 }, 60);
}

}
