#include "features/rooms/conversation/dotted_ground.h"

#include <QPainter>

namespace palindorvex::rooms {

namespace {

constexpr int distance = 26;
constexpr qreal radius = 1.4;

}

void DottedGround::setColor(const QColor& color)
{
    if (std::exchange(m_color, color) == color)
        return;
    update();
    Q_EMIT colorChanged();
}

void DottedGround::paint(QPainter* painter)
{
    painter->setRenderHint(QPainter::Antialiasing);
    painter->setPen(Qt::NoPen);
    painter->setBrush(m_color);
    for (int row = 0; row * distance <= height() + distance; ++row) {
        for (int x = row % 2 * distance / 2; x <= width() + distance; x += distance)
            painter->drawEllipse(QPointF(x, row * distance), radius, radius);
    }
}

}
