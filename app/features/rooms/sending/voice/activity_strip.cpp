#include "features/rooms/sending/voice/activity_strip.h"

#include <QPainter>

#include <cmath>
#include <numbers>

namespace palindorvex::rooms {

namespace {

constexpr qreal step = 5.6;
constexpr qreal thickness = 2.6;
constexpr qreal lowest = 3;

}

QList<qreal> activityBars(QSizeF size, qreal pulse, qreal level)
{
    QList<qreal> heights(int(size.width() / step));
    for (int i = 0; i < heights.size(); ++i) {
        const qreal wave = std::abs(std::sin(i * 0.55 + pulse * 2 * std::numbers::pi));
        const qreal taper = 1 - 0.35 * i / qreal(heights.size());
        heights[i] = std::max(lowest, wave * (level * 0.75 + 0.25) * size.height() * taper);
    }
    return heights;
}

ActivityStrip::ActivityStrip()
{
    setAntialiasing(true);
    connect(this, &ActivityStrip::changed, this, [this] { update(); });
}

void ActivityStrip::paint(QPainter* painter)
{
    painter->setPen({ m_color, thickness, Qt::SolidLine, Qt::RoundCap });
    // The first bar stands at the right, where the reading starts.
    qreal x = width() - thickness / 2;
    for (const qreal bar : activityBars(size(), m_pulse, m_level)) {
        // The line is shorter than the bar, since its round ends reach beyond it.
        const qreal half = (bar - thickness) / 2;
        painter->drawLine(QPointF(x, height() / 2 - half), QPointF(x, height() / 2 + half));
        x -= step;
    }
}

}
