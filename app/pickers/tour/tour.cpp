/*
 * Computes progress and scale for animated scenes.
 */
#include "pickers/tour/tour.h"

#include <QEasingCurve>
#include <QPointF>

namespace palindorvex::pickers {

namespace {

const QEasingCurve& easeOutBack()
{
    static const QEasingCurve curve = [] {
        QEasingCurve curve(QEasingCurve::BezierSpline);
        // The second control point lies above 1, which makes the overshoot.
        curve.addCubicBezierSegment({ 0.175, 0.885 }, { 0.32, 1.275 }, { 1, 1 });
        return curve;
    }();
    return curve;
}

}

qreal Tour::beat(qreal t, qreal start, qreal end)
{
    // At 0.5, a part from 0.4 to 0.8 is at 0.25.
    return std::clamp((t - start) / (end - start), 0.0, 1.0);
}

qreal Tour::popScale(qreal t)
{
    return 0.7 + 0.3 * easeOutBack().valueForProgress(std::clamp(t, 0.0, 1.0));
}

}
