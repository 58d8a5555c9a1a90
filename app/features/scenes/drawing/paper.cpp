/*
 * Turns the progress of one tap into light, movement and the drawn finger. Up to 0.45 the finger
 * lands, up to 0.8 it presses, and from then on it rests.
 */
#include "features/scenes/drawing/paper.h"

#include <QEasingCurve>

#include <cmath>

namespace palindorvex::scenes {

namespace {

QColor indigo(int alpha) { return QColor(0x63, 0x66, 0xF1, alpha); }

}

qreal eased(qreal time, QPointF first, QPointF second)
{
    QEasingCurve curve(QEasingCurve::BezierSpline);
    curve.addCubicBezierSegment(first, second, { 1, 1 });
    return curve.valueForProgress(time);
}

qreal lit(qreal tap) { return std::clamp(tap / 0.45, 0.0, 1.0); }

void TgFinger::paint(QPainter& painter) const
{
    if (tap <= 0)
        return;
    const qreal appear = eased(lit(tap), { 0, 0 }, { 0.58, 1 });
    const qreal press = std::clamp((tap - 0.45) / 0.35, 0.0, 1.0);
    painter.save();
    painter.translate(centre);
    painter.setOpacity(appear);
    painter.setBrush(Qt::NoBrush);
    // The ring is there only during the press. It spreads from 13 to 30 while it fades: at a tap
    // of 0.625, `press` is 0.5 and the radius 21.5.
    if (press > 0 && press < 1) {
        const qreal radius = 13 + 17 * press;
        painter.setPen(QPen(indigo(qRound((1 - press) * 200)), 2));
        painter.drawEllipse(QPointF(), radius - 1, radius - 1);
    }
    painter.setPen(Qt::NoPen);
    painter.setBrush(indigo(46));
    painter.drawEllipse(QPointF(), 22, 22);

    // Landing shrinks the finger from 1.6 times its size to 1. The sine dips to 0.82 in mid-press
    // and is back at 1 afterwards.
    const qreal size = (1.6 - 0.6 * appear) * (1 - 0.18 * std::sin(M_PI * press));
    painter.scale(size, size);
    QRadialGradient shadow(QPointF(0, 3), 19);
    shadow.setColorAt(0.5, QColor(16, 20, 38, 64));
    shadow.setColorAt(1, QColor(16, 20, 38, 0));
    painter.setBrush(shadow);
    painter.drawEllipse(QPointF(0, 3), 19, 19);
    painter.setPen(QPen(indigo(255), 3));
    painter.setBrush(QColor(255, 255, 255, 110));
    painter.drawEllipse(QPointF(), 11.5, 11.5);
    painter.restore();
}

}
